#pragma once

#include "elements/cardMask/GUIRegisterCardSquadPlayer.h"

// The tab for coupons that hire a footballer for a season. The player learns only afterwards who it is.
class GUIRegisterCardSquadLoanPlayer : public GUIRegisterCardSquadPlayer {
public:
    using GUIRegisterCardSquadPlayer::GUIRegisterCardSquadPlayer;

    void enter() override;
    // Returns how strong a loan player can be, such as "6.5 - 7.5". That depends on the three strongest footballers of
    // the squad.
    static QString getLoanPlayerStrengthRange();

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

private:
    // Shows what is known of the footballer whom the card in the slot would bring.
    void showPreview();
};
