#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIDigit;
class GUISlotMachine;
class GUITalentBar;
class GUIText;

// A tab for cards on a footballer's talent, which it shows as a bar of slots.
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
    // Returns the points that the footballer's open slots still lack.
    int getNeededTalentTrainingPoints() const;
    // Shows a text in the footer, which can name those points and the number of open slots.
    void showTalentStatus(const QString& sTextKey);

    const Ref<GUITalentBar>& talentBar() const { return _talentBar; }

private:
    Ref<GUITalentBar> _talentBar;
    Ref<GUIText> _txtTalent;
};

// The tab for cards that open the next talent slot. A talent that nobody knew yet is revealed by a reel.
class GUIRegisterCardPlayerTalentSlot : public GUIRegisterCardPlayerTalent {
public:
    using GUIRegisterCardPlayerTalent::GUIRegisterCardPlayerTalent;

    void setData(const Value& oData) override;
    void leave() override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardChanged() override;
    void onCardApplied() override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

private:
    void buildReel();
    void updateElements();
    void turnReel(bool bTurn);
    void onReelStopped();

    Ref<GUIDigit> _digitTalents;
    Ref<GUISlotMachine> _slotMachineTalent;
    bool _bIsTurning = false;
    // Whether the card is being played on a hidden talent: the reel then stops at what it reveals.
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
    // Shows how far the card in the slot would fill the talent slots.
    void setDeltaProgress();
};
