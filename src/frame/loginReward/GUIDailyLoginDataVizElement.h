#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;

// A tile for one part of the daily reward, such as the money: a picture, and below it how much the player gets.
class GUIDailyLoginDataVizElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the picture and the value. With bEnabled off the tile is grey: the player doesn't get this part.
    void setData(const QString& sPicture, double nValue, bool bEnabled = true);

protected:
    void build() override;

private:
    Ref<GUIImage> _picture;
    Ref<GUIText> _txtValue;
};
