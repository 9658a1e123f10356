#include "look/controls/GUIInstantRequester.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

static constexpr double Gap = 8;

void GUIInstantRequester::build()
{
    _btnAction = makeButton(this, {.w = _width, .h = _height}, {}, {this, &GUIInstantRequester::onAction}, u"action"_s);
    _btnAction->bRedColored(true);
    _btnAccept = makeAnswer(0, u"confirmAction"_s, u"icons/checkmark_on.swf"_s, &GUIInstantRequester::onConfirm);
    _btnCancel =
        makeAnswer((_width + Gap) / 2, u"cancelAction"_s, u"icons/checkmark_off.swf"_s, &GUIInstantRequester::reset);
    _btnCancel->bRedColored(true);
    showAnswers(false);
}

Ref<GUI_KQ_Button> GUIInstantRequester::makeAnswer(double x, const QString& sName, const QString& sIcon,
                                                   void (GUIInstantRequester::*onClick)())
{
    Ref<GUI_KQ_Button> button = makeButton(this, {x, 0, (_width - Gap) / 2, _height}, {}, {this, onClick}, sName);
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

void GUIInstantRequester::onConfirm()
{
    _btnAccept->disable();
    _btnCancel->disable();
    dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this));
}
