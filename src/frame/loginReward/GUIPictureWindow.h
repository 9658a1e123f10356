#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIImage;

// A window with a picture behind its content.
class GUIPictureWindow : public GUI_KQ_Window {
protected:
    // Makes the picture behind the content, for the derived window to load. It is cut off at the window's round
    // corners.
    Ref<GUIImage> makeBackground();
};
