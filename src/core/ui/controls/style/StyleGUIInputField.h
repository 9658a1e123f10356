#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/text/StyleGUITextInput.h"
#include "core/util/UtilsColor.h"

// The look of a framed input field.
class StyleGUIInputField : public Object {
public:
    // The input within the frame: limits, password, and the look of the text and of the hint.
    Ref<StyleGUITextInput> styleGUITextInput = make<StyleGUITextInput>();
    Rgb nTextColorEnabled = UtilsColor::COLOR_WHITE;
    Rgb nTextColorDisabled = 0x676767;
    // The hint is dark, for the player must not take it for what he has typed.
    Rgb nTextColorHint = 0x333333;
    double nAlphaHintText = 1;
    // The space between the frame and either end of the text.
    double nTextSpace = Style::MARGIN_S();
    // Whether the text of a disabled field is centred; else it stands at the left.
    bool bCenterTextOnDisabled = false;

    Rounding rounding = Rounding(0, 0, 0, 0);
    Rgb nColorOutline = 0xC2C1C1;
    double nThicknessOutline = 1;
    ColorGradientDescriptor colorGradDescrEnabled = {{0x878787}, {1}, {0}};
    ColorGradientDescriptor colorGradDescrDisabled = {{0xF7F7F7}, {1}, {0}};
    // The size of the frame and of what fills it; -1 is the size of the field.
    double nMaxWidthBG = -1;
    double nMaxHeightBG = -1;

    // Whether a tap is also told by ElementEvent::ACTION_EVENT.
    bool bUseClickLayer = false;

    // The shadow of an enabled field, drawn only while the player has filters on.
    DropShadowFilter dropShadowEnabled = {
        .distance = 2, .angle = 90, .alpha = 0.5, .blurX = 3, .blurY = 3, .quality = 2, .inner = true};
};
