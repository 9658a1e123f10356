#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class GUITextHtml;

// A tab for coupons on a value of the club, which it shows with the card's gain.
class GUIRegisterCardSquadValue : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;
    void enter() override;

protected:
    QString getCardCategory() const override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;

    // Builds a label and a panel with the value, centred together.
    void buildValue(const QString& sLabel, double y, double nPanelWidth);
    void showValue(const QString& sText) const;
    void showInfo(const QString& sTextKey, const Value& oReplace = {});

    // Whether no card can help any more, or be played.
    virtual bool bIsFull() const = 0;
    // Shows the value, with the gain of the card in the slot.
    virtual void update() = 0;

private:
    Ref<GUITextHtml> _txtValue;
};

// The tab for coupons that lift the team spirit. A played card stays in the slot for a moment.
class GUIRegisterCardSquadTeamSpirit : public GUIRegisterCardSquadValue {
public:
    using GUIRegisterCardSquadValue::GUIRegisterCardSquadValue;

    void setData(const Value& oData) override;
    void leave() override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
    bool bIsFull() const override;
    void update() override;

private:
    void release();

    // Whether a played card is still shown, so that news must not empty the slot.
    bool _bIsHeld = false;
};
