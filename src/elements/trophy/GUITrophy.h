#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUIBitmapNumber;
class GUIFlag;
class GUIImage;
class GUIMovie;

// A trophy as its row describes it: the picture, a part that lies over it, a number and a country's flag. One that the game has no
// picture of shows as a neutral cup.
class GUITrophy : public GUIElement {
public:
    using GUIElement::GUIElement;

    // With a reset its pictures begin anew, also where they stay the same.
    void setTrophyItem(const Ref<Data_trophy_item>& item, bool bWithReset = false);
    const Ref<Data_trophy_item>& dataTrophyItem() const { return _dataTrophyItem; }

protected:
    void build() override;

private:
    void onPicture();
    void onOverlay();
    void showOverlay();
    void showNumber();
    void showFlag();

    Ref<Data_trophy_item> _dataTrophyItem;
    Ref<GUIMovie> _movie;
    Ref<GUIImage> _overlay;
    Ref<GUIBitmapNumber> _number;
    Ref<GUIFlag> _flag;
    bool _bIsKnown = false;
};
