#include "look/controls/GUIInstantRequester.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"

void GUIInstantRequester::build()
{
    _btnAction = make<GUI_KQ_Button>(this);
    if (bFillsCell) {
        _btnAction->styleGUI_KQ_Button()->colorGradDescrBG.aColor = {0xF2F2F2, 0xE3E3E3};
        _btnAction->styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = UtilsColor::COLOR_GRAY_LIGHT;
        _btnAction->styleGUIButton()->rounding.setAll(0);
        _btnAction->styleGUIButton()->styleGUIImage->bImageTinted = true;
    }
    setUpButton(*_btnAction, {.w = _width, .h = _height}, {}, {this, &GUIInstantRequester::onAction}, u"action"_s);
    if (!bFillsCell)
        _btnAction->bRedColored(true);
    _btnAccept = makeAnswer(0, u"confirmAction"_s, u"icons/checkmark_on.swf"_s, &GUIInstantRequester::onConfirm);
    _btnCancel = makeAnswer(1, u"cancelAction"_s, u"icons/checkmark_off.swf"_s, &GUIInstantRequester::reset);
    _btnCancel->bRedColored(true);
    showAnswers(false);
}

Ref<GUI_KQ_Button> GUIInstantRequester::makeAnswer(int nIndex, const QString& sName, const QString& sIcon,
                                                   void (GUIInstantRequester::*onClick)())
{
    // The cross is wider than the tick, and so also lies in the middle, where the player has just tapped: another tap
    // without a look gives the action up.
    constexpr double Middle = 8, Wider = 12;
    // In the cell of a table the tick and the cross keep away from its edges.
    const double x = bFillsCell ? 12 : 0, y = bFillsCell ? 8 : 0, nGap = bFillsCell ? 10 : Middle;
    const double w = (_width - Middle) / 2 - x;
    const TextBox place = nIndex == 0 ? TextBox{x, y, w - Wider, _height - 2 * y}
                                      : TextBox{x + w + nGap - Wider, y, w + Wider, _height - 2 * y};
    Ref<GUI_KQ_Button> button = makeButton<GUIOrderButton<>>(this, place, {}, {this, onClick}, sName);
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    return button;
}

void GUIInstantRequester::setLocaLabel(const QString& sLocaId) { _btnAction->setLocaLabel(sLocaId); }
void GUIInstantRequester::setIcon(const QString& sIcon) { _btnAction->addIcon(sIcon, GUI_Enum_Alignment::CENTER); }

void GUIInstantRequester::bRedColored(bool bRed) { _btnAction->bRedColored(bRed); }

void GUIInstantRequester::showAnswers(bool bShow)
{
    showIf(_btnAction, !bShow);
    showIf(_btnAccept, bShow);
    showIf(_btnCancel, bShow);
}

void GUIInstantRequester::reset()
{
    _btnAccept->enable();
    _btnCancel->enable();
    showAnswers(false);
}

void GUIInstantRequester::enable() { enableIf(_btnAction, true); }

void GUIInstantRequester::disable(const QString& sWhyNot)
{
    reset();
    _btnAction->disable(sWhyNot);
}

void GUIInstantRequester::onAction()
{
    showAnswers(true);
    dispatchEvent(ElementEvent(ElementEvent::OPEN_EVENT, this));
}

void GUIInstantRequester::onConfirm()
{
    _btnAccept->disable();
    _btnCancel->disable();
    dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this));
}
