#pragma once

#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;

// A label in the corner of a tile, for how far a formation or a tactic leans to attack or to defence.
class GUIPlaystyleLabel : public GUIElement {
public:
    static constexpr double Width = 38, Height = 18;

    using GUIElement::GUIElement;

    // Shows the value. It is above 0 for attack, and below 0 for defence. An inactive label is grey.
    void setValue(int nValue, bool bActive = true);

    // Rounds the label's corners, so that it fits into the corner of its tile. Counts only before setSize().
    Rounding rounding;

protected:
    void build() override;

private:
    Ref<GUIImage> _imgStyle;
    Ref<GUIText> _txtValue;
};
