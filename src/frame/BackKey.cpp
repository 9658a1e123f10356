#include "frame/BackKey.h"

#include "core/Controller.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/util/GLocale.h"
#include "frame/MenuController.h"
#include "runtime/window/Application.h"

namespace {

template <class Element>
Ref<Element> frontOf(const Sprite* layer, bool (*counts)(const Element&))
{
    for (int i = layer->numChildren() - 1; i >= 0; --i) {
        const Ref<Element> element = as<Element>(layer->childAt(i));
        if (element && element->visible() && counts(*element))
            return element;
    }
    return nullptr;
}

bool hasCross(const GUIWindow& window) { return window.btnClose() && window.btnClose()->visible(); }
bool isInTheWay(const GUIWindow& window) { return hasCross(window) || window.styleGUIWindow()->bIsModal; }
bool isOpen(const GUISimpleContextContainer& bubble) { return bubble.bOpen(); }

// True also for one that waits for an answer, and stays.
bool closeFrontWindow(const Sprite* layer)
{
    const Ref<GUIWindow> window = frontOf<GUIWindow>(layer, &isInTheWay);
    if (!window)
        return false;
    // It is closed by its cross, which may have more to do, unless that takes no taps now.
    if (const Ref<GUIWindowCloseButton> cross = window->btnClose();
        hasCross(*window) && cross->bEnabled() && window->mouseChildren())
        cross->dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, cross));
    return true;
}

bool closeFrontBubble()
{
    const auto bubble = frontOf<GUISimpleContextContainer>(Controller::spContextBubbles(), &isOpen);
    if (bubble)
        bubble->close();
    return bubble;
}

// What lies below belongs to what he waits for, and his finger does not reach it either.
bool isWaiting() { return Controller::spLoading()->numChildren() + Controller::spLoaderOverlays()->numChildren() > 0; }

} // namespace

void BackKey::constructed()
{
    Application::getInstance()->addEventListener(Application::BACK, {this, &BackKey::onPressed});
}

void BackKey::onPressed()
{
    if (closeFrontWindow(Controller::spPopup()))
        return;
    if (isWaiting())
        return askToLeave();
    if (closeFrontBubble() || closeFrontWindow(Controller::spWindows()))
        return;
    if (ViewManager::getInstance()->bHasHistory())
        MenuController::getInstance()->goBack();
    else
        askToLeave();
}

void BackKey::askToLeave()
{
    // There is nothing to lose yet, and no text to ask with.
    if (!GLocale::getInstance()->bIsLoaded())
        return Application::getInstance()->leave();
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_leave_caps"_s;
    PopupManager::showDecisionPopup(GLocale::getLang(u"text_leave"_s), GLocale::getLang(u"label_leave_caps"_s),
                                    GUI_Enum_Alignment::CENTER, style)
        ->addEventListener(DecisionEvent::EVENT, {this, &BackKey::onDecided});
}

void BackKey::onDecided(const DecisionEvent& event)
{
    if (event.bYes())
        Application::getInstance()->leave();
}
