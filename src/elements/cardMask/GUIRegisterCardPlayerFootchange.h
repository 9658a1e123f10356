#pragma once

#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"

class GUIImage;

// The tab for the card by which a footballer learns to play with both feet.
class GUIRegisterCardPlayerFootchange : public GUIRegisterCardPlayerConditionCard {
public:
    using GUIRegisterCardPlayerConditionCard::GUIRegisterCardPlayerConditionCard;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void updateCondition() override;
    bool canHelp() const override;

private:
    // A box with the picture of one foot, or of both.
    struct Foot {
        Ref<GUI_KQ_Content> box;
        Ref<GUIImage> image;
    };
    Foot buildFoot(double x);
    void buildArrow(double x, double y);
    // Whether the club may play the card at all.
    bool isCardUsable() const;

    // The foot with which the footballer plays now, and both feet, as it will be with the card.
    Foot _foot;
    Foot _bothFeet;
    Ref<KQSprite> _spArrow;
};
