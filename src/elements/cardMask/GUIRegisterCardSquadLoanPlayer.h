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

    // Shows a footballer, with bInOwnShirt in the shirt of the player's club.
    void showPlayer(const Ref<Data_v_player_base>& player, bool bInOwnShirt);
    // Shows a footballer of whom only the position is known, and how strong he can be.
    void showUnnamedPlayer(const QString& sPosition, const QString& sStrength);

private:
    void setFact(int nRow, const Value& oValue);

    Ref<GUIPlayerPortraitAndName> _contPortraitAndName;
    Ref<GUIDataGrid> _dgStats;
};

// The tab for coupons that hire a footballer for the rest of the season. The player learns only afterwards who it is.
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

// The tab for the coupon that hires the top player for a while. The server says who that is.
class GUIRegisterCardSquadTopPlayer : public GUIRegisterCardSquadPlayer {
public:
    using GUIRegisterCardSquadPlayer::GUIRegisterCardSquadPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
};
