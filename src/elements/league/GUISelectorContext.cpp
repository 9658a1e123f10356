#include "elements/league/GUISelectorContext.h"

#include "look/controls/MakeButton.h"

void GUISelectorContext::init()
{
    GUIContextContainer::init();
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUISelectorContext::buildBackAndShow(double x, double y, double w, double h)
{
    const double nButton = (w - NarrowGap) / 2;
    buildButton(x, y, nButton, h, u"label_back_caps"_s, &GUISelectorContext::onBack);
    buildButton(x + nButton + NarrowGap, y, nButton, h, u"label_show_caps"_s, &GUISelectorContext::onShow);
}

void GUISelectorContext::buildResetAndShow(double x, double y, double w, double h, double nGap)
{
    constexpr bool Red = true;
    const double nButton = (w - nGap) / 2;
    buildButton(x, y, nButton, h, u"label_reset_caps"_s, &GUISelectorContext::onBack);
    buildButton(x + nButton + nGap, y, nButton, h, u"label_show_caps"_s, &GUISelectorContext::onShow, Red);
}

void GUISelectorContext::buildButton(double x, double y, double w, double h, const QString& sLocaLabel,
                                     void (GUISelectorContext::*onClick)(), bool bRed)
{
    makeButton(getContainer(), {x, y, w, h}, sLocaLabel, {this, onClick})->bRedColored(bRed);
}
