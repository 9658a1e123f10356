#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;

// One part of the reward of a day: its picture, and how much of it there is.
class GUIDailyLoginDataVizElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the picture and the value: in grey while the player can't get them yet.
    void setData(const QString& sPicture, double nValue, bool bEnabled = true);

protected:
    void build() override;

private:
    Ref<GUIImage> _picture;
    Ref<GUIText> _txtValue;
};
