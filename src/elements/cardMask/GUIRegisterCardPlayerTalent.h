#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIDigit;
class GUISlotMachine;
class GUITalentBar;
class GUIText;

// The base of tabs for cards on a footballer's talent. The talent shows as a bar of slots. A slot must be opened by a
// card before training can fill it.
class GUIRegisterCardPlayerTalent : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

protected:
    static constexpr int TALENT_SLOT_SIZE = 25;

    void buildTalentbar();
    double getTalentBarPosX() const;
    static double getTalentBarPosY() { return 16; }
    // Shows the talent that the footballer has.
    void updateTalentbar();
    // Returns the points of training that the footballer needs to fill his open slots.
    int getNeededTalentTrainingPoints() const;
    // Shows a text in the footer. It may name the needed points, and the talent level that they lead to.
    void showTalentStatus(const QString& sTextKey);

    const Ref<GUITalentBar>& talentBar() const { return _talentBar; }

private:
    Ref<GUITalentBar> _talentBar;
    Ref<GUIText> _txtTalent;
};

// The tab for cards that open the next talent slot. With the first slot the kind of talent becomes known: a reel turns
// in the slot, and stops at it.
class GUIRegisterCardPlayerTalentSlot : public GUIRegisterCardPlayerTalent {
public:
    using GUIRegisterCardPlayerTalent::GUIRegisterCardPlayerTalent;

    // Called again when the footballer has changed, as when a card has revealed his talent.
    void setData(const Value& oData) override;
    void leave() override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    // Called when a card was laid into the slot or taken out.
    void onCardChanged() override;
    // Called when the player plays the card.
    void onCardApplied() override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

private:
    void buildReel();
    void updateElements();
    // Lets the reel turn, or takes it away.
    void turnReel(bool bTurn);
    void onReelStopped();

    // The ground of the reel, with a question mark while the reel does not turn.
    Ref<GUIDigit> _digitTalents;
    Ref<GUISlotMachine> _slotMachineTalent;
    bool _bIsTurning = false;
    // Whether the card has been sent that makes the talent known. The reel turns until the talent is known.
    bool _bIsRevealing = false;
};

// The tab for cards that train the footballer's open talent slots.
class GUIRegisterCardPlayerTalentTraining : public GUIRegisterCardPlayerTalent {
public:
    using GUIRegisterCardPlayerTalent::GUIRegisterCardPlayerTalent;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardChanged() override;

private:
    // Shows how far the talent slots are filled, with what the card in the slot adds.
    void setDeltaProgress();
};
