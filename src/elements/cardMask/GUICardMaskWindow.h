#pragma once

#include "core/message/ComponentMessenger.h"
#include "look/panels/GUIRegisterContainer.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_card;
class GUICardMaskCardSlot;
class GUICardMaskRegisterCard;

// A card mask: the window beside the card book in which a card is played on something. Each kind of card has a tab, and
// what it is played on is chosen above them. A concrete mask overrides:
//
//     buildHeader()       builds the control that chooses the target
//     buildContent()      calls buildRegister(), and addTab() for each tab
//     prepareCardMask()   sets the target and selects a tab, and calls ready() once all has been loaded
class GUICardMaskWindow : public GUI_KQ_Window {
public:
    static constexpr int WIDTH = 390;

    // Opens the mask for a target, or turns an open one to it. Without a target the mask finds one by itself that suits
    // the card, if there is one.
    void openCardMask(const Value& oTarget, const Ref<Data_card>& clickedCard);

    // Returns the bus on which the mask tells what has become of a card: see CardMaskMessage.
    ComponentMessenger* compMessenger() const { return _compMessenger; }
    // Returns the selected tab; nullptr before there is one.
    GUICardMaskRegisterCard* currentTab() const;

protected:
    void init() override;
    void build() override;
    void drawOkButton() override {}
    void onDestroy() override;

    virtual void buildHeader() {}
    virtual void buildContent() = 0;
    // Builds the container for the tabs, in the window.
    void buildRegister(double x, double y, double w, double h);
    template <class Tab>
    void addTab(const QString& sIcon)
    {
        addTab(sIcon, classOf<Tab>());
    }

    virtual void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) = 0;
    // Shows the window, and lays in the card that it was opened for.
    void ready();
    // Selects, among several targets, the one that gains most from that card.
    virtual void selectObjectWithBiggestEffect(const Data_card& /*card*/) {}
    // Returns the slot into which the card goes, or nullptr if it fits nowhere.
    virtual GUICardMaskCardSlot* updateMaskByClickedCard(const Data_card& card);
    // Names the book's category that stands beside a mask without a card.
    virtual QString getDefaultCardDeckIdentifier() const = 0;

    // Sets what a tab is about. The selected tab shows it at once.
    void setTabData(int nTab, const Value& oData) { _registerContainer->addRegisterCardData(oData, nTab); }
    // Gives all tabs another target.
    void setTarget(const Value& oData);
    // Gives all tabs news of the same target. A card that the player has laid in stays.
    void updateTarget(const Value& oData);
    void selectTab(int nTab) { _registerContainer->select(nTab); }
    int nCurrentTab() const { return _registerContainer->nCurrentTabIndex(); }
    const Ref<GUIRegisterContainer>& registerContainer() const { return _registerContainer; }

private:
    void addTab(const QString& sIcon, const RegisterCardClass& classTab);
    void onTabChanged();

    Ref<ComponentMessenger> _compMessenger = make<ComponentMessenger>();
    Ref<GUIRegisterContainer> _registerContainer;
    // The card that ready() will lay in.
    Ref<Data_card> _clickedCard;
};

// A mask whose target the player can choose.
class GUICardMaskWindowTargeting : public GUICardMaskWindow {
protected:
    void prepareCardMask(const Value& oTarget, bool /*bTriggeredByCard*/) override
    {
        _bCardTargetKnown = _bCardTargetKnown || !oTarget.isNone();
    }
    virtual void onCardTargetChanged() { _bCardTargetKnown = true; }
    // Whether the target was given or chosen, so that a card has to go there.
    bool bCardTargetKnown() const { return _bCardTargetKnown; }

private:
    bool _bCardTargetKnown = false;
};
