#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_v_trainingplan_card;
class GUIDataGrid;
class GUIDoubleValueBar;
class GUIField;
class GUIText;

struct UtilsTrainingCard {
    // Whether the card of a weekday can still be changed: until the first session of that day begins. An empty place,
    // with the id 0, can always be filled.
    static bool isCardChangeable(qint64 nCardId, const QString& sWeekday);
};

// A place for a card on a day of the training plan.
class GUIRegisterCardTrainingCard : public GUICardMaskRegisterCard {
public:
    using GUICardMaskRegisterCard::GUICardMaskRegisterCard;

    void setData(const Value& oData) override;

protected:
    QString getCardCategory() const override;
    Value getDataToApplyCard() const override;
    void updateFooter() override;
    void onCardChanged() override;

    // Shows what the cards of the week add up to, with the one in the slot.
    virtual void update() = 0;
    // Adds up what this week's cards bring, as far as the function counts them: at most one a day, and the one in the
    // slot that is not played yet.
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

// The tab for cards that raise how well the team plays a tactic.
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
