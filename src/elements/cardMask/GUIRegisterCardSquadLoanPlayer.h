#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_v_player_base;
class GUIDataGrid;
class GUIPlayerPortraitAndName;

// A tab for a coupon that brings a footballer: shows his portrait, and a table with all that is known of him.
class GUIRegisterCardSquadPlayer : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

protected:
    void build() override;
    QString getCardCategory() const override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

    void showPlayer(const Ref<Data_v_player_base>& player, bool bInOwnShirt);
    // Shows what is known of a footballer before the card names him: his position and how strong he can be.
    void showNobody(const QString& sPosition, const QString& sStrength);

private:
    void setRow(int nRow, const Value& oValue);

    Ref<GUIPlayerPortraitAndName> _contPortraitAndName;
    Ref<GUIDataGrid> _dgStats;
};

// The tab for coupons that hire a footballer for the rest of the season. Who comes is seen only afterwards.
class GUIRegisterCardSquadLoanPlayer : public GUIRegisterCardSquadPlayer {
public:
    using GUIRegisterCardSquadPlayer::GUIRegisterCardSquadPlayer;

    void enter() override;
    // Returns how strong a loan player can be, such as "6.5 - 7.5": that depends on the squad's three strongest.
    static QString getLoanPlayerStrengthRange();

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
    void onApplyCardFailedOnServer(const DataVect& reason) override;

private:
    void showPreview();
};

// The tab for the coupon that hires the top player on offer for a while.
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
