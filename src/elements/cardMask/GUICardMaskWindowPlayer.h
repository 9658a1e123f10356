#pragma once

#include "core/message/ScreenBus.h"
#include "elements/cardMask/GUICardMaskWindow.h"

class Data_player;
class GUIPlayerSelector;

// The base of masks for cards that are played on one of the club's footballers. The player steps through them, in the
// order of the squad list if that is open. A mask that is opened with a card and without a footballer chooses the one
// whose page is open in the squad, if the card helps him, or else the one who gains most from it. While a mask is open,
// GUICardMaskManager names the footballer on view as the target of each card, also if he can't take it: else the player
// would spend it on another one than he means.
class GUICardMaskWindowPlayer : public GUICardMaskWindowTargeting {
public:
    // Returns the id of the footballer on view, or 0.
    qint64 nShownPlayer() const { return _nShownPlayer; }

protected:
    void buildHeader() override;
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    void selectObjectWithBiggestEffect(const Data_card& card) override;
    void onCardTargetChanged() override;
    QString getDefaultCardDeckIdentifier() const override;

    // Returns the tab that a mask shows at first if it is opened without a card.
    virtual int nFirstTab(const Data_player& /*player*/) const { return 0; }
    // Whether the card helps the footballer, be it only after he has rested from the last one.
    virtual bool isCardHelpful(const Data_card& /*card*/, const Data_player& /*player*/) const { return true; }
    // Returns the context of UtilsPlayerCard in which he rests from such cards; a null text if he need not.
    virtual QString sCooldownContext(const Data_card& /*card*/) const { return {}; }
    // Whether "player" gains more from the card than "than". Without an override nobody does, and the mask chooses the
    // first footballer in the list on whom the card can be played.
    virtual bool gainsMore(const Data_card& /*card*/, const Data_player& /*player*/, const Data_player& /*than*/) const
    {
        return false;
    }

    Ref<Data_player> selectedPlayer() const;

private:
    void onSquadList(const ComponentMessageEvent& message);
    void onSquadSelection(const ComponentMessageEvent& message);

    const ScreenBus _screenBus;
    Ref<GUIPlayerSelector> _playerStepper;
    // Who is selected in the squad list; nullptr if none is open.
    Ref<Data_player> _selectedInSquad;
    qint64 _nShownPlayer = 0;
    // Whether the selector is being filled, and what it selects is not the player's choice.
    bool _bIsPreparing = false;
};

// For cards that raise form, stamina or freshness, heal an injury, or teach the other foot.
class GUICardMaskWindowPlayerCondition : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    int nFirstTab(const Data_player& player) const override;
    bool isCardHelpful(const Data_card& card, const Data_player& player) const override;
    QString sCooldownContext(const Data_card& card) const override;
    bool gainsMore(const Data_card& card, const Data_player& player, const Data_player& than) const override;
};

// For cards that open a slot for a talent, or train one.
class GUICardMaskWindowPlayerTalent : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardHelpful(const Data_card& card, const Data_player& player) const override;
    QString sCooldownContext(const Data_card& card) const override;
    bool gainsMore(const Data_card& card, const Data_player& player, const Data_player& than) const override;
};

class GUICardMaskWindowPlayerNickname : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
};

class GUICardMaskWindowPlayerTrainingFocus : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardHelpful(const Data_card& card, const Data_player& player) const override;
    bool gainsMore(const Data_card& card, const Data_player& player, const Data_player& than) const override;
};

class GUICardMaskWindowPlayerContract : public GUICardMaskWindowPlayer {
protected:
    void buildContent() override;
    bool isCardHelpful(const Data_card& card, const Data_player& player) const override;
    QString sCooldownContext(const Data_card& card) const override;
    // All footballers gain the same from such a card. The mask shall choose the last one in the list, so each is
    // preferred to those before him.
    bool gainsMore(const Data_card&, const Data_player&, const Data_player&) const override { return true; }
};
