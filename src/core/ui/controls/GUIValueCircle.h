#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/types/ValueBands.h"
#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"

class GUIText;
class Shape;

class StyleGUIValueCircle : public Object, public ValueBands {
public:
    int nRadius = 10;
    double nMinValue = 0;
    double nMaxValue = 100;
    // The share of the range below which bIsUnderRatioLimit() is true.
    double nRatioLimit = 0.7;

    // Whether the colour tells if the value is low, fair or high.
    bool bAdjustColorByValue = true;
    // The colour of the dot. With bAdjustColorByValue each value sets it anew.
    ColorGradientDescriptor colorGradDesrValue = gradient(GREEN_LIGHT, GREEN_DARK);
    LineStyleDescriptor lineStyleDesc = {1, 0xFFFFFF};

    bool bDrawLabel = true;
    Ref<StyleGUIText> styleGUIText = make<StyleGUIText>();
};

// A dot whose colour tells how high a value is, with the value beside it.
class GUIValueCircle : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Shows a value. A value outside the range raises an error.
    void setValue(double nValue);
    // Returns whether the last value was below the style's nRatioLimit. This works only with bAdjustColorByValue.
    bool bIsUnderRatioLimit() const { return _bIsUnderRatioLimit; }

    // Returns the text with the value; nullptr before the first value.
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    Shape* shValue() const { return _shValue; }

    const Ref<StyleGUIValueCircle>& styleGUIValueCircle() const { return _styleGUIValueCircle; }
    void styleGUIValueCircle(const Ref<StyleGUIValueCircle>& style) { _styleGUIValueCircle = style; }

protected:
    void init() override;
    void build() override;

private:
    void showLabel(double nValue);

    Ref<StyleGUIValueCircle> _styleGUIValueCircle = make<StyleGUIValueCircle>();
    Ref<Shape> _shValue;
    Ref<GUIText> _txtLabel;
    bool _bIsUnderRatioLimit = false;
};
