#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class StyleGUI_KQ_TabSheetButton : public Object {
public:
    ColorGradientDescriptor colorGradDescrHighlight = {
        {UtilsColor::COLOR_KQ_GREEN, UtilsColor::COLOR_KQ_GREEN}, {1, 1}, {0, 255}, std::numbers::pi / 2};
};

// The game's tab: grey, or white on green when it is selected.
class GUI_KQ_TabSheetButton : public GUITabSheetButton {
public:
    using GUITabSheetButton::GUITabSheetButton;

    const Ref<StyleGUI_KQ_TabSheetButton>& styleGUI_KQ_TabSheetButton() const { return _styleGUI_KQ_TabSheetButton; }

protected:
    void init() override;
    void drawHighlight(KQSprite* spBgHighlight) override;
    // Lets what lies behind the selected tab glow inside, while the player has filters on.
    static void glow(KQSprite* spBgHighlight);

private:
    Ref<StyleGUI_KQ_TabSheetButton> _styleGUI_KQ_TabSheetButton = make<StyleGUI_KQ_TabSheetButton>();
};
