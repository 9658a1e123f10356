#include "look/controls/GUIBuildingProgressBar.h"

void GUIBuildingProgressBar::setCurrentValue(double nValue)
{
    showStripes(false);
    styleGUISavingBar()->colorGradDesrValueBottom.aColor = {0xD2D2D2, 0xC1C1C1};
    setValue(nValue);
}

void GUIBuildingProgressBar::startProgress(double nSeconds, double nStartValue)
{
    const double nEnd = styleGUIValueBar()->nMaxValue;
    if (nStartValue >= nEnd)
        return;
    // Brings back the blue of a new style, in place of the grey of setCurrentValue().
    styleGUISavingBar()->colorGradDesrValueBottom = StyleGUISavingBar().colorGradDesrValueBottom;
    // Lets COMPLETE_EVENT tell of the end.
    styleGUISavingBar()->bDispatch = true;
    run(nSeconds, nStartValue, nEnd);
}
