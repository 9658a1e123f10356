#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_v_player_base;
class GUIDataGrid;
class GUIPlayerPortraitAndName;

// The base of tabs for coupons that bring a footballer into the squad. It shows his portrait, and a table of facts.
class GUIRegisterCardSquadPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

protected:
    void build() override;
    QString getCardCategory() const override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

    // Shows a footballer, in the shirt of his club or else in that of the player's own.
    void showPlayer(const Ref<Data_v_player_base>& player, bool bInHisShirt);
    // Shows a footballer of whom only the position is known, and how strong he can be.
    void showUnnamedPlayer(const QString& sPosition, const QString& sStrength);

private:
    void setFact(int nRow, const Value& oValue);

    Ref<GUIPlayerPortraitAndName> _contPortraitAndName;
    Ref<GUIDataGrid> _dgStats;
};
