#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUIFlag;
class GUI_KQ_Content;

// What the special cup is about, beside the way into it.
class GUISpecialCupIntro : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

protected:
    void init() override;
    void build() override;

private:
    void buildTrophies(KQSprite* panel, double w);
    // Builds a box with a picture beside a text.
    Ref<GUI_KQ_Content> buildBox(KQSprite* panel, double y, double w, double h, bool bPictureLeft,
                                 const QString& sPicture, const QString& sLocaText);
};
