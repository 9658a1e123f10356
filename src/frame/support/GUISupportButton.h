#pragma once

#include "core/ui/controls/GUIButton.h"

// A large button that says below its name what it leads to.
class GUISupportButton : public GUIButton {
public:
    using GUIButton::GUIButton;

    // Sets the name and the text below it, by their language keys. Called once.
    void setAllLabel(const QString& sMainLabel, const QString& sSubLabel);

protected:
    void drawBackground() override;
};
