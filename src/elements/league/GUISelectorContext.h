#pragma once

#include "core/ui/context/GUIContextContainer.h"

// The bubble in which the player chooses what a screen shows. Buttons below the selectors lead back to what is his own,
// or to what he has chosen.
class GUISelectorContext : public GUIContextContainer {
public:
    using GUIContextContainer::GUIContextContainer;

protected:
    void init() override;

    // Builds two buttons, side by side.
    void buildButtons(double x, double y, double w, double h, const QString& sLocaBack = u"label_back_caps"_s);
    virtual void onBack() = 0;
    virtual void onShow() = 0;

private:
    void buildButton(double x, double y, double w, double h, const QString& sLocaLabel,
                     void (GUISelectorContext::*onClick)(), bool bRed = false);
};
