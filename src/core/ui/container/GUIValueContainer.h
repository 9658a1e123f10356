#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class Shape;

class StyleGUIValueContainer : public Object {
public:
    ColorGradientDescriptor colorGradDescrBG = {
        {UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {1}, {0}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrOutline = {1, UtilsColor::COLOR_GRAY_MIDDLE};
    Rounding rounding = Rounding(1, 1, 1, 1);
    // The shadow that owners may set on getBGContainer().
    DropShadowFilter dropShadowBG = {.distance = 1,
                                     .angle = 60,
                                     .color = 0,
                                     .alpha = 0.2,
                                     .blurX = 2,
                                     .blurY = 2,
                                     .strength = 1,
                                     .quality = 2,
                                     .inner = true};
};

// A small framed box for one value.
class GUIValueContainer : public GUIElement {
public:
    using GUIElement::GUIElement;

    virtual KQSprite* getContainer() const { return _spContainer; }
    virtual double getContainerWidth() const { return _width; }
    virtual double getContainerHeight() const { return _height; }
    KQSprite* getBGContainer() const { return _spBG; }

    void redrawBackground();

    const Ref<StyleGUIValueContainer>& styleGUIValueContainer() const { return _styleGUIValueContainer; }

protected:
    void build() override;
    void doResize() override { redrawBackground(); }

    virtual void drawBackground(KQSprite* spBG);
    virtual void drawOutline(Shape* shOutline);

private:
    Ref<StyleGUIValueContainer> _styleGUIValueContainer = make<StyleGUIValueContainer>();
    Ref<KQSprite> _spBG;
    Ref<Shape> _shOutline;
    Ref<KQSprite> _spContainer;
};
