#include "elements/cardMask/GUICardMaskFooter.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/MakeButton.h"

void GUICardMaskFooter::init()
{
    GUIElement::init();
    _height = HEIGHT;
}

void GUICardMaskFooter::build()
{
    constexpr double ButtonWidth = 108, ButtonHeight = 28, ApplyX = 28, Gap = 32, Inset = 2, BarHeight = 40;
    _statusBar = make<GUIStatusBar>(this);
    _statusBar->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _statusBar->styleGUIStatusBar()->styleGUITextLabel->bIsMultiline = true;
    _statusBar->styleGUIContent()->rounding = Rounding(0, 0, 4, 4);
    _statusBar->setSize(_width - 2 * Inset, BarHeight);
    _statusBar->move(Inset, Inset);
    _statusBar->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICardMaskFooter::onTimerComplete});
    _statusBar->hide();

    const double y = (HEIGHT - ButtonHeight) / 2;
    _btnApply = makeButton<GUIOrderButton<>>(this, {ApplyX, y, ButtonWidth, ButtonHeight}, u"label_redeem_caps"_s,
                                             {this, &GUICardMaskFooter::onApply});
    _btnDecline = makeButton(this, {ApplyX + ButtonWidth + Gap, y, ButtonWidth, ButtonHeight}, u"label_remove_caps"_s,
                             {this, &GUICardMaskFooter::onDecline});
    _btnDecline->bRedColored(true);
    hideButtons();
}

void GUICardMaskFooter::showButtons()
{
    _btnApply->show();
    _btnDecline->show();
    hideStatus();
}

void GUICardMaskFooter::hideButtons()
{
    _btnApply->hide();
    _btnDecline->hide();
}

void GUICardMaskFooter::setApplyButtonState(bool bIsEnabled) { enableIf(_btnApply, bIsEnabled); }
void GUICardMaskFooter::setDeclineButtonState(bool bIsEnabled) { enableIf(_btnDecline, bIsEnabled); }

void GUICardMaskFooter::setStatus(Rgb nColor, const QString& sIcon, const QString& sText, qint32 nCountdown)
{
    _bHasStatus = true;
    // Stops the countdown of the old status: if it ran out now, the card would be taken out of the slot.
    _statusBar->resetBar();
    _statusBar->setBar(qint32(nColor), sIcon, sText, !GUIStatusBar::Centered, nCountdown);
    showStatus();
}

void GUICardMaskFooter::textSize(quint32 nIdFormat)
{
    _statusBar->styleGUIStatusBar()->styleGUITextLabel->nIdFormat = nIdFormat;
}

void GUICardMaskFooter::resetStatus()
{
    _bHasStatus = false;
    _statusBar->resetBar();
    hideStatus();
}

void GUICardMaskFooter::showStatus()
{
    _statusBar->bIsVisible(_bHasStatus);
    hideButtons();
}

void GUICardMaskFooter::hideStatus() { _statusBar->hide(); }

void GUICardMaskFooter::onApply() { dispatchEvent(ElementEvent(ElementEvent::SAVE_REQUIRED, this)); }
void GUICardMaskFooter::onDecline() { dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this)); }

void GUICardMaskFooter::onTimerComplete()
{
    resetStatus();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}
