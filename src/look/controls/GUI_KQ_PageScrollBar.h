#pragma once

#include "core/ui/controls/GUIPageScrollBar.h"

// The bar that turns pages, in the game's look: light, with a green thumb.
class GUI_KQ_PageScrollBar : public GUIPageScrollBar {
public:
    using GUIPageScrollBar::GUIPageScrollBar;
    static Ref<StyleGUIPageScrollBar> createStyle();

protected:
    void init() override;
};
