#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUIBitmapNumber;
class GUIFlag;
class GUIImage;
class GUIMovie;

// A trophy as its row describes it: the picture, what lies on it, its number and the flag of its country. One that the
// client has no picture of looks like any cup.
class GUITrophy : public GUIElement {
public:
    using GUIElement::GUIElement;

    // With a reset the picture loads again, though it is the same.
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

// Some pictures have a place for a flag, with one of their own in it that is shown when there is no country. Answers
// the new flag, if there is one.
Ref<GUIFlag> putFlag(const Sprite* picture, const QString& sCcode);
