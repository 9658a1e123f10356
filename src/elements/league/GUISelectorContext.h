#pragma once

#include "core/ui/context/GUIContextContainer.h"

// A bubble in which the player chooses what a screen shows. Below the selectors are two buttons: one leads to what he
// has chosen, the other one back to what is his own.
class GUISelectorContext : public GUIContextContainer {
public:
    using GUIContextContainer::GUIContextContainer;

protected:
    void init() override;

    // Build the two buttons side by side. Together they have the width w. The first one leads back at once, or only
    // resets the selectors; then the other one is red.
    void buildBackAndShow(double x, double y, double w, double h);
    void buildResetAndShow(double x, double y, double w, double h, double nGap = NarrowGap);
    virtual void onBack() = 0;
    virtual void onShow() = 0;

private:
    static constexpr double NarrowGap = 4;

    void buildButton(double x, double y, double w, double h, const QString& sLocaLabel,
                     void (GUISelectorContext::*onClick)(), bool bRed = false);
};
