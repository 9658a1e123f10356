#pragma once

#include "look/panels/GUI_KQ_Window.h"

// Reminds the player to confirm his address by the letter that he got, and lets him enter the address again.
class GUIWindowEmailValidation : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void onAgain();
};
