#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUIBitmapNumber;
class GUIFlag;
class GUIImage;
class GUIMovie;

// A trophy as its row describes it: the picture, what lies on it, its number and the flag of its country. A trophy of
// which the client has no picture looks like any cup.
class GUITrophy : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a trophy. With a reset the picture loads again, though it is the same.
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

// Puts the country's flag into a picture that has a place for one, and returns it; nullptr if there is none. The
// picture has a flag of its own there, which is shown when there is no country.
Ref<GUIFlag> putFlag(const Sprite* picture, const QString& sCcode);
