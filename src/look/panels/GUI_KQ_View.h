#pragma once

#include "core/ui/view/GUIView.h"

class GUI_KQ_Screen;

// The base of the game's views.
class GUI_KQ_View : public GUIView {
public:
    using GUIView::GUIView;

    // Returns the screen that is shown; nullptr before the first one.
    GUI_KQ_Screen* getCurrentKQScreen() const;

protected:
    void init() override;
    void constructed() override;
    void applyDefaultScreenPosition(GUIScreen* screen) override;
    void applyDefaultScreenSize(GUIScreen* screen) override;
};
