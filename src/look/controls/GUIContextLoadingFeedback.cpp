#include "look/controls/GUIContextLoadingFeedback.h"

#include "core/ui/text/MakeText.h"
#include "look/controls/GUISavingBar.h"

void GUIContextLoadingFeedback::init()
{
    StyleGUIContextContainer& style = *styleGUIContextContainer();
    style.bTitleBar = style.bEnableCloseButton = style.bDrawSeperator = false;
    style.bDrawLightBG = style.bOnlyTells = true;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::TOP;
    GUIContextContainer::init();
    _width = 220;
    _height = 70;
}

void GUIContextLoadingFeedback::build()
{
    constexpr double Margin = 8, BarWidth = 144, BarHeight = 19;
    GUIContextContainer::build();
    const double nWidth = _width - 2 * INLAY_POS_X, nTextWidth = nWidth - Margin;
    _txtInfo = makeText(inlayContainer(), {(nWidth - nTextWidth) / 2, Margin, nTextWidth}, greyText().center());

    _savingBar = make<GUISavingBar>(inlayContainer());
    _savingBar->setSize(BarWidth, BarHeight);
    _savingBar->move((nWidth - BarWidth) / 2, _txtInfo->y() + _txtInfo->height() + Margin);
}

void GUIContextLoadingFeedback::startProgress(const QString& sText, int nDuration)
{
    _txtInfo->setText(sText);
    _txtInfo->fitInto(_savingBar->y() - _txtInfo->y());
    _savingBar->animateProgress(nDuration);
}

void GUIContextLoadingFeedback::forceFinish()
{
    constexpr int MillisecondsToSee = 1000;
    if (bIsDestroyed())
        return;
    _savingBar->completeProgress();
    closeAfter(MillisecondsToSee);
}
