#pragma once

#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"

class GUIImage;
class GUIText;

// How far a formation or a tactic leans to attack or to defence.
class GUIPlaystyleLabel : public GUIElement {
public:
    static constexpr double Width = 38, Height = 18;

    using GUIElement::GUIElement;

    // Shows the value, which is below 0 for a defensive style. An inactive label is grey.
    void setValue(int nValue, bool bActive = true);

    // The corner of the tile in which the label lies. Counts only before setSize().
    Rounding rounding;

protected:
    void build() override;

private:
    Ref<GUIImage> _imgStyle;
    Ref<GUIText> _txtValue;
};
