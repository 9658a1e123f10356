#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUIBitmapNumber;
class GUIFlag;
class GUIImage;
class GUIMovie;

// A trophy as its row describes it: its picture with an overlay, a number and the flag of a country. If the client does
// not have the picture, a plain cup is shown.
class GUITrophy : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a trophy. With bWithReset its picture is loaded anew even if it is shown already.
    void setTrophyItem(const Ref<Data_trophy_item>& row, bool bWithReset = false);
    const Ref<Data_trophy_item>& dataTrophyItem() const { return _dataTrophyItem; }

protected:
    void build() override;

private:
    void onPicture();
    void showOverlay();
    void onOverlay();
    void showNumber();
    void showFlag();

    Ref<Data_trophy_item> _dataTrophyItem;
    Ref<GUIMovie> _movie;
    Ref<GUIImage> _overlay;
    Ref<GUIBitmapNumber> _number;
    Ref<GUIFlag> _flag;
};

// Puts a country's flag at the place that a picture has for one, and returns the flag; nullptr if there is no such
// place. Without a country it returns nullptr too, and the flag that is part of the picture is shown.
Ref<GUIFlag> putFlag(const Sprite* picture, const QString& sCcode);
