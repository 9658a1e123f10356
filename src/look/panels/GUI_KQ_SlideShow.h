#pragma once

#include "core/ui/container/GUISlideShow.h"

// The plain slide show of the game, without a frame. Its slides are not cut off at its edges, but a little beyond them.
class GUI_KQ_SlideShow : public GUISlideShow {
public:
    using GUISlideShow::GUISlideShow;

    // How far beyond the edges slides are seen: at the left and right, and at the bottom. Changes count only before
    // setSize().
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
