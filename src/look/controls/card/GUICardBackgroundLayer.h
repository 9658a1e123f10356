#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_card;
class GUIImage;
class GUIText;

// The print on a card: the frame in the colour of its rarity, its texts and its picture. The frame's file says by its
// named parts where they go.
class GUICardBackgroundLayer : public GUIElement {
public:
    // The type is a KQ_Enum_CardType. It says how large the card is, and so which texts have room on it.
    GUICardBackgroundLayer(Sprite* spParent, const QString& sType) : GUIElement(spParent), _sType(sType) {}

    // Shows the card. ElementEvent::COMPLETE_EVENT follows when all its pictures are there.
    void setData(const Ref<Data_card>& dataCard);

protected:
    void build() override;

private:
    void printCard();
    void printTexts(const Sprite* frame);
    void printDetails(const Sprite* frame);
    void buildPictures(Sprite* pictureArea);
    void loadPictures();
    // Sends COMPLETE_EVENT if the last picture has come.
    void checkPictures();

    const QString _sType;
    Ref<Data_card> _dataCard;
    Ref<GUIImage> _frame;
    Ref<GUIImage> _imgBackground;
    Ref<GUIImage> _imgPicture;
    Ref<GUIImage> _imgForeground;
    Ref<GUIText> _txtCareer;
    Ref<GUIText> _txtTitle;
    Ref<GUIText> _txtDescription;
    Ref<GUIText> _txtRarity;
    // Whether COMPLETE_EVENT is still to be sent for the present card.
    bool _bIsLoading = false;
};
