#pragma once

#include "core/ui/container/GUISlideShow.h"

// The plain slide show of the game, without a frame. Its slides can be seen a little beyond their place.
class GUI_KQ_SlideShow : public GUISlideShow {
public:
    using GUISlideShow::GUISlideShow;

    // The distances by which slides are seen beyond their place. Changes count only before setSize().
    double nAddMaskXOffset = 5;
    double nAddMaskHeight = 14;

protected:
    void init() override
    {
        GUISlideShow::init();
        bShowOutline(false);
    }
    QSizeF beyondPanel() const override { return {nAddMaskXOffset, nAddMaskHeight}; }
};
