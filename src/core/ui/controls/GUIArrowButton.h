#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class StyleGUIArrowButton : public Object {
public:
    // The direction of the arrow: "left", "right", "up" or "down".
    QString sDirection = u"left"_s;
    // The size of the arrow. 0 makes it fit the button.
    double nArrowWidth = 0;
    double nArrowHeight = 0;
    LineStyleDescriptor arrowLineStyle = {4, 0xFFFFFF};

    // The shape of the button: "circle" or "rect".
    QString sGeometry = u"circle"_s;
    Rgb nColor = 0x666666;
    double nAlpha = 0.5;
};

// An arrow on a disc or a box, for turning the pages of a list.
class GUIArrowButton : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

    const Ref<StyleGUIArrowButton>& styleGUIArrowButton() const { return _styleGUIArrowButton; }

protected:
    void build() override;

private:
    Ref<StyleGUIArrowButton> _styleGUIArrowButton = make<StyleGUIArrowButton>();
};
