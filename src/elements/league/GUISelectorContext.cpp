#include "elements/league/GUISelectorContext.h"

#include "core/ui/controls/GUIButton.h"
#include "look/controls/MakeButton.h"

void GUISelectorContext::init()
{
    GUIContextContainer::init();
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUISelectorContext::buildButtons(double x, double y, double w, double h, const QString& sLocaBack)
{
    constexpr double Gap = 4;
    constexpr bool Red = true;
    const double nButton = (w - Gap) / 2;
    buildButton(x, y, nButton, h, sLocaBack, &GUISelectorContext::onBack);
    buildButton(x + nButton + Gap, y, nButton, h, u"label_show_caps"_s, &GUISelectorContext::onShow, Red);
}

void GUISelectorContext::buildButton(double x, double y, double w, double h, const QString& sLocaLabel,
                                     void (GUISelectorContext::*onClick)(), bool bRed)
{
    makeButton(getContainer(), {x, y, w, h}, sLocaLabel, {this, onClick})->bRedColored(bRed);
}
