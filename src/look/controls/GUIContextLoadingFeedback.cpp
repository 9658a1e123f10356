#include "look/controls/GUIContextLoadingFeedback.h"

#include "core/ui/text/MakeText.h"
#include "look/controls/GUISavingBar.h"
#include "runtime/time/Clock.h"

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
    _nStarted = Clock::current().elapsedTime();
}

void GUIContextLoadingFeedback::forceFinish()
{
    // The full bar is seen for a moment, and the text can be read however quickly the server has answered.
    constexpr double MillisecondsToSee = 1000, MillisecondsToRead = 2000;
    if (bIsDestroyed())
        return;
    _savingBar->completeProgress();
    const double nShown = Clock::current().elapsedTime() - _nStarted;
    closeAfter(int(std::max(MillisecondsToSee, MillisecondsToRead - nShown)));
}

void GUIContextLoadingFeedback::finishWith(const QString& sText)
{
    constexpr int MillisecondsToRead = 5000;
    if (bIsDestroyed())
        return;
    _txtInfo->hide();
    _savingBar->hide();
    const double yTop = _txtInfo->y(), nHeight = _savingBar->y() + _savingBar->height() - yTop;
    const auto text =
        makeText(inlayContainer(), {_txtInfo->x(), yTop, _txtInfo->width()}, greyText().wrapped().center());
    text->setText(sText);
    text->fitInto(nHeight);
    text->move(Unset, yTop + (nHeight - text->textHeight()) / 2, Rounded);
    closeAfter(MillisecondsToRead);
}
