#include "core/ui/popup/GUIPopUp.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/Controller.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/controls/GUIButton.h"
#include "core/util/GLocale.h"
#include "runtime/input/Pointer.h"

StyleGUIPopUp::StyleGUIPopUp()
{
    styleGUIWindow->bIsModal = true;
    styleGUIWindow->styleGUIContainer->nHeightTitleBar = GUIWindow::TITLEBAR_HEIGHT;
    styleGUIWindow->styleGUIContainer->rounding = Rounding(0, 0, 4, 4);
}

QString StyleGUIPopUp::positiveLabel() const
{
    return sButtonPosLabelText.isEmpty() ? GLocale::getLang(sButtonPosLabelKey) : sButtonPosLabelText;
}

QString StyleGUIPopUp::negativeLabel() const
{
    return sButtonNegLabelText.isEmpty() ? GLocale::getLang(sButtonNegLabelKey) : sButtonNegLabelText;
}

GUIPopUp::GUIPopUp() : GUIElement(Controller::spPopup()) {}

void GUIPopUp::build()
{
    _win = ComponentFactory::createWindow(Controller::spPopup());
    _win->styleGUIWindow(_styleGUIPopUp->styleGUIWindow);
    _win->setSize(_width, _height);
    _win->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIPopUp::onWindowClosed});
    btnNo()->setLabel(_styleGUIPopUp->negativeLabel());

    _btnYes = ComponentFactory::createButton(getContainer(), BuildAtOnce);
    _btnYes->move(Style::MARGIN_STD(), btnNo()->y());
    _btnYes->setLabel(_styleGUIPopUp->positiveLabel());
    _btnYes->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPopUp::onClick});
    GUIUtils::centerInStage(this);
}

// Moves the window along with the popup.
void GUIPopUp::doMove()
{
    GUIElement::doMove();
    if (_win)
        _win->move(getPosition().x(), getPosition().y());
}

void GUIPopUp::doResize()
{
    _win->resize(_width, _height);
    GUIUtils::centerInStage(this);
}

void GUIPopUp::close()
{
    if (_win)
        _win->close();
}

void GUIPopUp::onClick()
{
    // Whoever has opened the popup by a quick series of taps has not read yet what it asks.
    if (Pointer::getInstance()->mayOrder())
        answer(true);
}

void GUIPopUp::onWindowClosed() { answer(false); }

void GUIPopUp::answer(bool bYes)
{
    if (std::exchange(_bIsAnswered, true))
        return;
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, this, bYes));
    destroy();
}

void GUIPopUp::onDestroy()
{
    // Keeps a popup that its owner ends from answering: the end of its window would count as a no.
    _bIsAnswered = true;
    dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this));
    if (_win)
        _win->destroy();
    GUIElement::onDestroy();
}
