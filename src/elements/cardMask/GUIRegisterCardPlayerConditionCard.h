#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIDoubleValueBar;

// The base of tabs for cards on a footballer's condition. After one of them the footballer can't get another one for
// a while.
class GUIRegisterCardPlayerConditionCard : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void updateFooter() override;
    void onCardChanged() override;

    // Shows the footballer's condition, as it is with the card in the slot.
    virtual void updateCondition() = 0;
    // Whether a card of this tab can help the footballer.
    virtual bool canHelp() const = 0;
};

// The base of tabs for cards that raise one value of a footballer. A bar shows the value with the card and without it.
class GUIRegisterCardPlayerValueCard : public GUIRegisterCardPlayerConditionCard {
public:
    // What such tabs differ in.
    struct Kind {
        // The subcategory of the cards, and the KQ_Enum_CardMasksPolicyKey that lets the slot take them.
        Literal sSubcategory;
        Literal sPolicyKey;
        // The keys of the text above the slot, and of the label beside the bar.
        Literal sInfoText;
        Literal sLabel;
        // Returns the value, which lies between 0 and 100.
        double (*value)(const Data_player& player);
        // Whether an arrow shows where the value is going.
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
    // One of the constants in the .cpp.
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
