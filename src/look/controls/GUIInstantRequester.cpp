#include "look/controls/GUIInstantRequester.h"

#include "core/events/ElementMouseEvent.h"
#include "look/controls/GUI_KQ_Button.h"
#include "runtime/input/Pointer.h"

static constexpr double Gap = 8;

void GUIInstantRequester::build()
{
    _btnAction = make<GUI_KQ_Button>(this);
    _btnAction->name(u"action"_s);
    _btnAction->bRedColored(true);
    _btnAction->setSize(_width, _height);
    _btnAction->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInstantRequester::onAction});
    _btnAccept = makeAnswer(0, u"confirmAction"_s, u"icons/checkmark_on.swf"_s, &GUIInstantRequester::onTick);
    _btnCancel =
        makeAnswer((_width + Gap) / 2, u"cancelAction"_s, u"icons/checkmark_off.swf"_s, &GUIInstantRequester::reset);
    _btnCancel->bRedColored(true);
    _btnCancel->redraw();
    ask(false);
}

Ref<GUI_KQ_Button> GUIInstantRequester::makeAnswer(double x, const QString& sName, const QString& sIcon,
                                                   void (GUIInstantRequester::*onClick)())
{
    Ref<GUI_KQ_Button> button = make<GUI_KQ_Button>(this);
    button->name(sName);
    button->setSize((_width - Gap) / 2, _height);
    button->move(x, 0);
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
    return button;
}

void GUIInstantRequester::setLocaLabel(const QString& sLocaId) { _btnAction->setLocaLabel(sLocaId); }
void GUIInstantRequester::setIcon(const QString& sIcon) { _btnAction->addIcon(sIcon, GUI_Enum_Alignment::CENTER); }

void GUIInstantRequester::ask(bool bAsk)
{
    _btnAction->bIsVisible(!bAsk);
    _btnAccept->bIsVisible(bAsk);
    _btnCancel->bIsVisible(bAsk);
    // Two quick taps are no answer.
    Pointer::getInstance()->cameUp(this);
}

void GUIInstantRequester::reset()
{
    _btnAccept->enable();
    _btnCancel->enable();
    ask(false);
}

void GUIInstantRequester::disable()
{
    reset();
    _btnAction->disable();
}

void GUIInstantRequester::onTick()
{
    _btnAccept->disable();
    _btnCancel->disable();
    dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this));
}
