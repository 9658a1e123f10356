#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIDoubleValueBar;

// A tab for cards on a footballer's condition. After one of them the footballer can't get another for a while.
class GUIRegisterCardPlayerConditionCard : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void updateFooter() override;
    void onCardChanged() override;

    // Shows what the card in the slot does.
    virtual void updateCondition() = 0;
    // Whether the footballer has any use for such a card.
    virtual bool canHelp() const = 0;
};

// A tab for a card that raises a value between 0 and 100: it shows the value with and without the card.
class GUIRegisterCardPlayerValueCard : public GUIRegisterCardPlayerConditionCard {
public:
    // What the cards of one value have: their subcategory and the slot's policy, the tab's texts, the value itself, and
    // whether it has an arrow that tells where it is going.
    struct Kind {
        Literal sSubcategory;
        Literal sPolicyKey;
        Literal sInfoText;
        Literal sLabel;
        double (*value)(const Data_player& player);
        bool bHasTendency;
    };

    GUIRegisterCardPlayerValueCard(KQSprite* spParent, int nIndex, const Kind& kind)
        : GUIRegisterCardPlayerConditionCard(spParent, nIndex),
          _kind(kind)
    {}

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateCondition() override;
    bool canHelp() const override;

private:
    const Kind& _kind;
    Ref<GUIDoubleValueBar> _bar;
};

class GUIRegisterCardPlayerMentalCard : public GUIRegisterCardPlayerValueCard {
public:
    GUIRegisterCardPlayerMentalCard(KQSprite* spParent, int nIndex);
};

class GUIRegisterCardPlayerEnduranceCard : public GUIRegisterCardPlayerValueCard {
public:
    GUIRegisterCardPlayerEnduranceCard(KQSprite* spParent, int nIndex);
};

class GUIRegisterCardPlayerEnergyCard : public GUIRegisterCardPlayerValueCard {
public:
    GUIRegisterCardPlayerEnergyCard(KQSprite* spParent, int nIndex);
};
