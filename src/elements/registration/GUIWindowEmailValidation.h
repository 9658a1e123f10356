#pragma once

#include "look/panels/GUI_KQ_Window.h"

// Reminds the player of the letter with which he confirms his address, and lets him enter it again.
class GUIWindowEmailValidation : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void onAgain();
};
