#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIImage;

// A window whose content lies on a picture, which ends at the window's round corners.
class GUIPictureWindow : public GUI_KQ_Window {
protected:
    // Makes the picture, without a path: its owner first listens to it, and then loads one.
    Ref<GUIImage> makeBackground();
};
