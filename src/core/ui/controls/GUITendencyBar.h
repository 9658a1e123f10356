#pragma once

#include "core/ui/controls/GUITendencyMark.h"
#include "core/ui/elements/GUIElement.h"

class GUIValueBar;

class StyleGUITendencyBar : public StyleGUITendencyMark {};

// A value bar with an arrow over its middle that shows where the value is going.
class GUITendencyBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // A tendency of 1 means that the value rises, -1 that it falls, 0 that it stays level. With NoTendency the arrow
    // stays as it is.
    void setValueAndTendency(double nValue, double nTendency = StyleGUITendencyMark::NoTendency);

    const Ref<StyleGUITendencyBar>& styleGUITendencyBar() const { return _styleGUITendencyBar; }
    void styleGUITendencyBar(const Ref<StyleGUITendencyBar>& style) { _styleGUITendencyBar = style; }

protected:
    void init() override;
    void build() override;

private:
    Ref<StyleGUITendencyBar> _styleGUITendencyBar = make<StyleGUITendencyBar>();
    Ref<GUIValueBar> _valueBar;
    Ref<Shape> _shTendency;
};
