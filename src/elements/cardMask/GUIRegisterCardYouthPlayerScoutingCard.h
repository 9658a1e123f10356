#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_youthplayer;
class GUIYouthPlayerScoutingSlotMachineContainer;

// The tab for cards that scout a youth player. All of them find out his strength, the best ones his age too. Reels turn
// in place of these values as soon as a card lies in the slot, and stop when the values are known.
class GUIRegisterCardYouthPlayerScoutingCard : public GUICardMaskRegisterCard {
public:
    // Tells that an unplayed card lies in the slot.
    static constexpr Literal CARD_WAS_SET = u"YOUTH_SCOUTING_CARD_MASK_CARD_WAS_SET";
    // Tells that no unplayed card lies there any more. It may have been played, or taken out.
    static constexpr Literal CARD_WAS_REMOVED = u"YOUTH_SCOUTING_CARD_MASK_CARD_WAS_REMOVED";

    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;
    void leave() override;
    // Sets how many scoutings are left today, and whether there is anybody to scout. Returns whether either has
    // changed.
    bool setScoutedCounter(int nScoutingsLeftToday, bool bIsAnybodyToScout);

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
    void onReelsStopped();
    // Lets the reels turn, or covers the values. Also sends CARD_WAS_SET or CARD_WAS_REMOVED.
    void turnReels(bool bTurn);

    Ref<Data_youthplayer> _dataPlayer;
    Ref<GUIYouthPlayerScoutingSlotMachineContainer> _contSlotMachine;
    int _nScoutingsLeftToday = 0;
    bool _bIsAnybodyToScout = true;
    // Whether the card has been sent, and the reels have not stopped yet at what it finds out.
    bool _bIsRevealing = false;
};
