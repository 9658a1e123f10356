#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A bubble in which the player chooses what a screen shows. Below the selectors are two buttons: one leads to what he
// has chosen, the other one back to what is his own.
class GUISelectorContext : public GUIContextContainer {
public:
    using GUIContextContainer::GUIContextContainer;

protected:
    void init() override;

    // Builds the two buttons side by side. Together they have the width w.
    void buildButtons(double x, double y, double w, double h, const QString& sLocaBack = u"label_back_caps"_s);
    virtual void onBack() = 0;
    virtual void onShow() = 0;

private:
    void buildButton(double x, double y, double w, double h, const QString& sLocaLabel,
                     void (GUISelectorContext::*onClick)(), bool bRed = false);
};
