#pragma once

#include "core/ui/controls/GUITendencyMark.h"
#include "core/ui/controls/GUIValueCircle.h"

class StyleGUITendencyCircle : public StyleGUITendencyMark {
public:
    // The style of the circle within.
    Ref<StyleGUIValueCircle> styleGUIValueCircle = make<StyleGUIValueCircle>();
};

// A value circle with a mark that shows where the value is going.
class GUITendencyCircle : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Sets the value, and where it is going: 1 up, -1 down, 0 for a level one. With NoTendency there is no mark.
    void setValueAndTendency(double nValue, double nTendency = StyleGUITendencyMark::NoTendency);

    const Ref<GUIValueCircle>& valueCircle() const { return _valueCircle; }

    const Ref<StyleGUITendencyCircle>& styleGUITendencyCircle() const { return _styleGUITendencyCircle; }
    void styleGUITendencyCircle(const Ref<StyleGUITendencyCircle>& style) { _styleGUITendencyCircle = style; }

protected:
    void init() override;
    void build() override;

private:
    Ref<StyleGUITendencyCircle> _styleGUITendencyCircle = make<StyleGUITendencyCircle>();
    Ref<GUIValueCircle> _valueCircle;
    // The mark. Its origin is the centre of the circle.
    Ref<Shape> _shTendency;
};
