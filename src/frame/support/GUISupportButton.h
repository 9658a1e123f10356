#pragma once

#include "core/ui/controls/GUIButton.h"

// A large button that says below its name what it leads to.
class GUISupportButton : public GUIButton {
public:
    using GUIButton::GUIButton;

    // Takes language keys, once.
    void setAllLabel(const QString& sMainLabel, const QString& sSubLabel);

protected:
    void drawBackground() override;
};
