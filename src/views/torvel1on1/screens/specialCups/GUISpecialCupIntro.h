#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUIFlag;
class GUI_KQ_Content;

// The introduction to the special cup: at the left what it is about, at the right the panel that leads into it.
class GUISpecialCupIntro : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

protected:
    void init() override;
    void build() override;

private:
    void buildTrophies(KQSprite* panel, double w);
    // Builds a box with a picture beside a text. Returns the picture's frame, on which other things can lie.
    Ref<GUI_KQ_Content> buildBox(KQSprite* panel, double y, double w, double h, bool bPictureLeft,
                                 const QString& sPicture, const QString& sLocaText);
};
