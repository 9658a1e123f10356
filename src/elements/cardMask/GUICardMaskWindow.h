#pragma once

#include "core/message/ComponentMessenger.h"
#include "look/panels/GUIRegisterContainer.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_card;
class GUICardMaskCardSlot;
class GUICardMaskRegisterCard;

// A card mask: the window beside the card book in which the player plays cards. Each kind of card has a tab. Above the
// tabs he chooses the target, which is what the card is played on: a footballer, a match or a day. A derived mask
// overrides:
//
//     buildHeader()       builds the control that chooses the target
//     buildContent()      calls buildRegister(), and addTab() for each tab
//     prepareCardMask()   loads what it needs, sets the target, selects a tab, and calls finishOpening()
class GUICardMaskWindow : public GUI_KQ_Window {
public:
    static constexpr int WIDTH = 390;

    // Opens the mask, or turns an open one to another target. The clicked card is laid into the mask; nullptr stands
    // for none. Without a target the mask chooses one that suits the card.
    void openCardMask(const Value& oTarget, const Ref<Data_card>& clickedCard);

    // Returns the bus on which the mask tells that a card was played or refused: see CardMaskMessage.
    ComponentMessenger* compMessenger() const { return _compMessenger; }
    // Returns the selected tab; nullptr before there is one.
    GUICardMaskRegisterCard* currentTab() const;

protected:
    void init() override;
    void build() override;
    // A mask has no OK button.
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

    // bTriggeredByCard says whether the mask is opened for a card.
    virtual void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) = 0;
    // Shows the window, and lays in the card for which it was opened.
    void finishOpening();
    // Selects the target that gains most from the card, unless the player has chosen one.
    virtual void selectObjectWithBiggestEffect(const Data_card& /*card*/) {}
    // Selects a target and the tab for the card. Returns the slot of the tab, or nullptr if it doesn't take the card.
    virtual GUICardMaskCardSlot* updateMaskByClickedCard(const Data_card& card);
    // Returns the category of the card book that opens beside a tab for which there is no card.
    virtual QString getDefaultCardDeckIdentifier() const = 0;

    // Returns what a tab gets as its data if there is no target. It then locks its slot. An empty Value would leave the
    // old target there.
    static Value noTarget() { return Value(false); }
    // Sets the target of one tab, which takes it over when it is selected next.
    void setTabData(int nTab, const Value& oData) { _registerContainer->addRegisterCardData(oData, nTab); }
    // Gives all tabs another target, or none for an empty Value.
    void setTarget(const Value& oData);
    // Gives all tabs news of their target. A card that the player has laid in stays in its slot.
    void updateTarget(const Value& oData);
    void selectTab(int nTab) { _registerContainer->select(nTab); }
    int nCurrentTab() const { return _registerContainer->nCurrentTabIndex(); }
    const Ref<GUIRegisterContainer>& registerContainer() const { return _registerContainer; }

private:
    void addTab(const QString& sIcon, const RegisterCardClass& classTab);
    void onTabChanged();

    Ref<ComponentMessenger> _compMessenger = make<ComponentMessenger>();
    Ref<GUIRegisterContainer> _registerContainer;
    // The card that finishOpening() will lay in.
    Ref<Data_card> _clickedCard;
};

// A mask that remembers whether somebody has chosen its target. If nobody has, the mask chooses the target that gains
// most from the card.
class GUICardMaskWindowTargeting : public GUICardMaskWindow {
protected:
    void prepareCardMask(const Value& oTarget, bool /*bTriggeredByCard*/) override
    {
        _bCardTargetKnown = _bCardTargetKnown || !oTarget.isNone();
    }
    // Called when the player has chosen another target.
    virtual void onCardTargetChanged() { _bCardTargetKnown = true; }
    // Whether the mask was opened for a target, or the player has chosen one in it.
    bool bCardTargetKnown() const { return _bCardTargetKnown; }

private:
    bool _bCardTargetKnown = false;
};
