#pragma once

#include "look/controls/GUI_KQ_Button.h"

class Shape;

class StyleGUIIconButton : public Object {
public:
    // How far a drawn arrow is moved from the middle of the button, in the direction in which it points.
    int nArrowOffset = 0;
    LineStyleDescriptor lineStyleDescrIcon = {5, 0xFFFFFF};
    // The icon's glow, drawn only while the player has filters on.
    GlowFilter glowFilterIcon = {.color = 0x000000, .alpha = 1, .blurX = 2, .blurY = 2};
};

// A button that is only an icon: a picture or a drawn arrow. It is hidden until setIcon() is called.
class GUIIconButton : public GUI_KQ_Button {
public:
    static constexpr Literal ICON_ARROW_LEFT = u"iconArrowLeft";
    static constexpr Literal ICON_ARROW_RIGHT = u"iconArrowRight";

    using GUI_KQ_Button::GUI_KQ_Button;

    // Sets the icon: one of the arrows, or the path of a picture.
    void setIcon(const QString& sIcon);

    const Ref<StyleGUIIconButton>& styleGUIIconButton() const { return _styleGUIIconButton; }

protected:
    void constructed() override;
    void init() override;

private:
    void drawArrow(const QString& sDirection);

    Ref<StyleGUIIconButton> _styleGUIIconButton = make<StyleGUIIconButton>();
    Ref<Shape> _shArrow;
};
