#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/records/CardEnums.h"

class Data_card;
class GUICardAnimationLayer;
class GUICardBackgroundLayer;

// A card of the catalogue, in one of the sizes of KQ_Enum_CardType:
//
//     _card = make<GUICard>(getContent(), GUICard::STANDARD);
//     _card->setData(dataCard);
//
// ElementEvent::COMPLETE_EVENT tells that all its pictures are there.
class GUICard : public GUIElement, public KQ_Enum_CardType {
public:
    explicit GUICard(Sprite* spParent = nullptr, const QString& sType = PREVIEW);

    void setData(const Ref<Data_card>& dataCard);
    const Ref<Data_card>& dataCard() const { return _dataCard; }

    // Lets the card take taps: each sends ElementMouseEvent::CLICK_EVENT.
    void enableMouse();
    void disableMouse();

    // Sets whether the card is kept as a picture, as it is at first. For a card that keeps changing that does not pay.
    void bConvertToBitmap(bool bConvert);

    static QSizeF sizeOf(const QString& sType);

protected:
    void init() override;
    void build() override;

private:
    void onClick();
    void onPicturesLoaded();

    const QString _sType;
    Ref<Data_card> _dataCard;
    // All that is printed on the card, its picture too.
    Ref<GUICardBackgroundLayer> _background;
    // The light that runs over a DETAIL card once its pictures are there; nullptr for the smaller ones.
    Ref<GUICardAnimationLayer> _animation;
};
