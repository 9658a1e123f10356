#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_youthplayer;
class GUIYouthPlayerScoutingSlotMachineContainer;

// The tab for cards that scout a youth player. As soon as the card lies in the slot, reels turn in place of the youth
// player's unknown values.
class GUIRegisterCardYouthPlayerScoutingCard : public GUICardMaskRegisterCard {
public:
    // The events that tell that a card was laid in or has gone: while one lies here, the player can't step on to
    // another youth player.
    static constexpr Literal CARD_WAS_SET = u"YOUTH_SCOUTING_CARD_MASK_CARD_WAS_SET";
    static constexpr Literal CARD_WAS_REMOVED = u"YOUTH_SCOUTING_CARD_MASK_CARD_WAS_REMOVED";

    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;
    void leave() override;
    // Sets how many scoutings are left today, and whether a youth player is left who can be scouted. Returns whether
    // either has changed.
    bool setScoutedCounter(int nScoutingsLeftToday, bool bIsAnyHidden);

protected:
    void build() override;
    void addItemPolicy() override;
    QString getCardCategory() const override;
    Value getDefaultCardIdentifier() const override;
    Value getDataToApplyCard() const override;
    void updateFooter() override;
    void onCardChanged() override;
    void onCardApplied() override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

private:
    void onRevealed();
    void turnReels(bool bTurn);

    Ref<Data_youthplayer> _dataPlayer;
    Ref<GUIYouthPlayerScoutingSlotMachineContainer> _contSlotMachine;
    int _nScoutingsLeftToday = 0;
    bool _bIsAnyHidden = true;
    // Whether the card is being played, and the reels stop at what it finds out.
    bool _bIsRevealing = false;
};
