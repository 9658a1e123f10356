#pragma once

#include "core/ui/controls/GUIScrollBar.h"

// The game's scroll bar: grey on grey, with a rounded thumb.
class GUI_KQ_ScrollBar : public GUIScrollBar {
public:
    using GUIScrollBar::GUIScrollBar;

protected:
    void init() override;
    void drawBackground(KQSprite* spBG) override;
    void drawThumb(KQSprite* spThumb) override;
};
