#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_v_trainingplan_card;
class GUIDataGrid;
class GUIDoubleValueBar;
class GUIField;
class GUIText;

struct UtilsTrainingCard {
    // Whether the card of a weekday can still be changed. That is so until the first session of the day begins. An
    // empty place, whose card has the id 0, can always be filled.
    static bool isCardChangeable(qint64 nCardId, const QString& sWeekday);
};

// The base of tabs for cards that are played on a day of the training plan. The target of a tab is the place that the
// plan has there for its cards.
class GUIRegisterCardTrainingCard : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    QString getCardCategory() const override;
    Value getDataToApplyCard() const override;
    void updateFooter() override;
    void onCardChanged() override;

    // Shows the values that the cards raise, as they are with all cards of the week and the one in the slot.
    virtual void update() = 0;
    // Returns what this week's cards add to a value, with an unplayed one in the slot. Takes only those cards for which
    // `counts` returns true.
    double sumOfCards(const std::function<bool(const Data_card&)>& counts) const;

private:
    Ref<Data_v_trainingplan_card> _trainingCardData;
};

// The tab for cards that raise the stamina, the form or the freshness of the whole squad.
class GUIRegisterCardTrainingCardPlayer : public GUIRegisterCardTrainingCard {
public:
    using GUIRegisterCardTrainingCard::GUIRegisterCardTrainingCard;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void update() override;

private:
    Ref<GUIDataGrid> _dgConditions;
};

// The tab for cards by which the team learns to play a tactic better.
class GUIRegisterCardTrainingCardTactic : public GUIRegisterCardTrainingCard {
public:
    using GUIRegisterCardTrainingCard::GUIRegisterCardTrainingCard;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void update() override;

private:
    Ref<GUIField> _field;
    Ref<GUIText> _txtTactic;
    Ref<GUIDoubleValueBar> _bar;
};
