#pragma once

#include "elements/cardMask/GUICardMaskRegisterCard.h"

class Data_v_trainingplan_card;
class GUIDataGrid;
class GUIDoubleValueBar;
class GUIField;
class GUIText;

struct UtilsTrainingCard {
    // Whether the card of that day can still be changed: until the day's training begins. An empty place can always be
    // filled.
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
    // Returns the sum of this week's cards for which the function is true, one a day. The card that is not played yet
    // counts too.
    double sumOfCards(const std::function<bool(const Data_card&)>& counts) const;

private:
    Ref<Data_v_trainingplan_card> _trainingCardData;
};

// The register card that raises how much training the whole squad can take.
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

// Raises how well the team plays one of its tactics.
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
