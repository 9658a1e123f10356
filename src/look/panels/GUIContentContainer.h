#pragma once

#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Container.h"

class GUI_KQ_Content;

class StyleGUIContentContainer : public Object {
public:
    ColorGradientDescriptor colorGradDescrBG = {{0xFAF9F7}, {1}, {0}};
    LineStyleDescriptor lineStyleDescrOutline = {1, UtilsColor::COLOR_CONTAINER_LINE};
    Rounding rounding;
    // Whether the edge glows inwards, which is shown only while the player has filters on.
    bool bInnerGlow = false;
    GlowFilter glowFilterBG = {
        .color = 0x000000, .alpha = 0.2, .blurX = 12, .blurY = 12, .strength = 2, .quality = 2, .inner = true};
};

// The game's titled panel with another one inset in its body, which takes the content.
class GUIContentContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    KQSprite* getContainer() const override;
    double getContainerWidth() const override;
    double getContainerHeight() const override;

    // Returns the style, which can be replaced before setSize().
    const Ref<StyleGUIContentContainer>& styleGUIContentContainer() const { return _styleGUIContentContainer; }
    void styleGUIContentContainer(const Ref<StyleGUIContentContainer>& style) { _styleGUIContentContainer = style; }

protected:
    void build() override;
    void doResize() override;

private:
    QSizeF innerSize() const;

    Ref<StyleGUIContentContainer> _styleGUIContentContainer = make<StyleGUIContentContainer>();
    Ref<GUI_KQ_Content> _contInner;
};
