#pragma once

#include "core/message/ScreenBus.h"
#include "elements/cardMask/GUICardMaskWindow.h"

class Data_player;
class GUIPlayerSelector;

// A mask for cards that are played on one of the own footballers, in the order of the squad list if that is open. A
// mask that is opened without a footballer takes the one who gains most from the card.
class GUICardMaskWindowPlayer : public GUICardMaskWindowTargeting {
protected:
    void buildHeader() override;
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    void selectObjectWithBiggestEffect(const Data_card& card) override;
    void onCardTargetChanged() override;
    QString getDefaultCardDeckIdentifier() const override;

    // Returns the first tab of a mask without a card.
    virtual int nFirstTab(const Data_player& /*player*/) const { return 0; }
    virtual bool isCardAssignable(const Data_card& /*card*/, const Data_player& /*player*/) const { return true; }
    // Whether the first footballer gains more by the card than the other one. By default none does, so that the first
    // in the list is chosen.
    virtual bool gainsMore(const Data_card& /*card*/, const Data_player& /*player*/, const Data_player& /*than*/) const
    {
        return false;
    }

    Ref<Data_player> selectedPlayer() const;

private:
    void onSquadList(const ComponentMessageEvent& message);

    const ScreenBus _screenBus;
    Ref<GUIPlayerSelector> _playerStepper;
    // The id of the footballer on view, or 0.
    qint64 _nShownPlayer = 0;
    // Whether the mask itself is just filling the selector.
    bool _bIsPreparing = false;
};

class GUICardMaskWindowPlayerCondition : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    int nFirstTab(const Data_player& player) const override;
    bool isCardAssignable(const Data_card& card, const Data_player& player) const override;
    bool gainsMore(const Data_card& card, const Data_player& player, const Data_player& than) const override;
};

class GUICardMaskWindowPlayerTalent : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardAssignable(const Data_card& card, const Data_player& player) const override;
    bool gainsMore(const Data_card& card, const Data_player& player, const Data_player& than) const override;
};

class GUICardMaskWindowPlayerNickname : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
};

class GUICardMaskWindowPlayerTrainingFocus : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardAssignable(const Data_card& card, const Data_player& player) const override;
};

class GUICardMaskWindowPlayerContract : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardAssignable(const Data_card& card, const Data_player& player) const override;
    // Always prefers the next footballer, so that the last one in the list is chosen.
    bool gainsMore(const Data_card&, const Data_player&, const Data_player&) const override { return true; }
};
