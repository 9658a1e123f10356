#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/container/GUIContainer.h"

#include <numbers>

class StyleGUI_KQ_Container : public Object {
public:
    static constexpr int CONTAINER_TITLEBAR_HEIGHT = 22;

    Rgb nColorTitleBarBrightBG = 0xFFFFFF;
    Rgb nColorTitleBarDarkBG = 0x4D4D4D;
    // The gloss over the title bar.
    ColorGradientDescriptor colorGradDescrTitleGlance = {{0xFFFFFF, 0x000000}, {0, 0.2}, {0, 255}, TopToBottom};
    // The line along the upper edge. Each area of the game has its colour.
    LineStyleDescriptor lineStyleDescrTitleDecorationBar = {3, 0xE2FA91};
    // The line between title bar and body.
    ColorDescriptor colorDescrSeperator = {0x000000, 0.5};
    int nGapTextToSlant = 16;

    Rgb nColorOutlineBG = 0xFFFFFF;
    double nThicknessOutline = 1;

    // Whether there is a dark strip for controls below the body, into which a flap hangs: for slide shows.
    bool bHasSliderBackground = false;
    double nHeightControlSection = 25;
    ColorGradientDescriptor colorGradientDescrFlap = {
        {0xF9F9F9, 0xD5D5D5, 0xB8B8B8}, {1, 1, 1}, {0, 127, 255}, TopToBottom};
    ColorGradientDescriptor colorGradientDescrBackground = {
        {0x6B6B6C, 0x818181, 0x575757}, {1, 1, 1}, {0, 127, 255}, TopToBottom};
    // The flap's shadow, cast only while the player has filters on.
    DropShadowFilter dropShadowFilterFlap = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.7, .blurX = 0, .blurY = 5, .quality = 2};

private:
    static constexpr double TopToBottom = std::numbers::pi / 2;
};

// The titled panel of the game: a white bar with slanted dark blocks over a light body.
class GUI_KQ_Container : public GUIContainer {
public:
    using GUIContainer::GUIContainer;

    // Show and hide the strip of bHasSliderBackground.
    void showSlidershowBG() { sliderBackground(true); }
    void hideSlidershowBG() { sliderBackground(false); }

    const Ref<StyleGUI_KQ_Container>& styleGUI_KQ_Container() const { return _styleGUI_KQ_Container; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    void drawTitleBar(KQSprite* spTitle) override;

private:
    void sliderBackground(bool bShow);
    void drawBody();
    void drawSliderBody();
    // Returns the y of a title in the middle of a bar of that height.
    double titleY(double nHeight) const;

    Ref<StyleGUI_KQ_Container> _styleGUI_KQ_Container = make<StyleGUI_KQ_Container>();
    // The strip of bHasSliderBackground, which lies behind the body.
    Ref<Shape> _shGradientBG;
};
