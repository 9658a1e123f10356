#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/controls/GUIButton.h"

#include <numbers>

class StyleGUI_KQ_Button : public Object {
public:
    static constexpr int BUTTON_HEIGHT_THICK = 32;
    static constexpr int BUTTON_HEIGHT_THIN = 26;

    ColorGradientDescriptor colorGradDescrBG = {{0xC0CA33, 0xAFB42B}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrEdge = {1, 0xFFFFFF, 0.7};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x9E9D24};

    // Whether the button casts a shadow, which is drawn only while the player has filters on.
    bool bEnableDropShadow = false;
    DropShadowFilter dropShadow = {
        .distance = 2, .angle = 90, .color = 0x000000, .alpha = 0.3, .blurX = 3, .blurY = 3, .quality = 2};
};

// The button of the game: green for what goes on, red for what can't be undone, grey for the way out.
class GUI_KQ_Button : public GUIButton {
public:
    using GUIButton::GUIButton;

    // Adds an icon; a null text takes it away. With GUI_Enum_Alignment::CENTER it stands beside the label in the middle
    // of the button, whatever the label becomes. bHideBG hides the button's background.
    void addIcon(const QString& sIcon, const QString& sAlign = GUI_Enum_Alignment::RIGHT,
                 bool bHideBG = false) override;

    void enable() override;
    // Disables the button. It fades, so its white letters turn black; only those of a red button stay white.
    void disable(const QString& sTooltipDisabled = {}) override;

    // Makes the button red, or green again. A red button also sounds different.
    void bRedColored(bool bRed) override;
    bool bRedColored() const { return _bRedColored; }
    void bGreyColored(bool bGrey);
    bool bGreyColored() const { return _bGreyColored; }

    // Starts or stops a flashing that draws the player's eye. It flashes nRepeatCount times; with 0 it goes on until it
    // is stopped. The colour 0 stands for white. Starting it again while it flashes changes nothing.
    void initFlash(bool bFlash = true, int nRepeatCount = 0, Rgb nColor = 0);

    const Ref<StyleGUI_KQ_Button>& styleGUI_KQ_Button() const { return _styleGUI_KQ_Button; }
    void styleGUI_KQ_Button(const Ref<StyleGUI_KQ_Button>& style) { _styleGUI_KQ_Button = style; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    void onLabelChanged() override;

private:
    void placeIconAndLabel();
    // Gives the button these colours, or without bRecolor the green ones.
    void recolor(bool bRecolor, const std::vector<Rgb>& aFace, Rgb nOutline);
    void hightlightFlashAnimation();
    void stopFlash();

    Ref<StyleGUI_KQ_Button> _styleGUI_KQ_Button = make<StyleGUI_KQ_Button>();
    bool _bIsIconCentered = false;
    bool _bRedColored = false;
    bool _bGreyColored = false;

    bool _bIsFlashing = false;
    int _nFlashCounter = 0;
    int _nFlashRepeatCount = 0;
    Rgb _nFlashColor = 0;
};
