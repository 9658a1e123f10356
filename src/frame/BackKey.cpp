#include "frame/BackKey.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/context/GUIContextExclusivityManager.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/view/GUIView.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIMenu.h"
#include "elements/menu/ScreenExit.h"
#include "frame/Departure.h"
#include "frame/GameController.h"
#include "frame/MenuController.h"
#include "runtime/time/Clock.h"
#include "runtime/window/Application.h"

namespace {

// Returns the front one of the layer's elements for which counts() is true; nullptr if there is none.
template <class Element>
Ref<Element> frontOf(const Sprite* layer, bool (*counts)(const Element&))
{
    for (int i = layer->numChildren() - 1; i >= 0; --i) {
        // The only screen in these layers is that of the maintenance. It covers all that lies behind it, so nothing
        // there counts.
        if (as<GUIScreen>(layer->childAt(i)))
            return nullptr;
        const Ref<Element> element = as<Element>(layer->childAt(i));
        if (element && element->visible() && counts(*element))
            return element;
    }
    return nullptr;
}

bool hasCross(const GUIWindow& window) { return window.btnClose() && window.btnClose()->visible(); }
bool isInTheWay(const GUIWindow& window) { return hasCross(window) || window.styleGUIWindow()->bIsModal; }
bool isOpen(const GUISimpleContextContainer& bubble) { return bubble.bOpen(); }

// Whether the Back key may answer a question with no: only a plain NO or CANCEL changes nothing. Any other answer does
// something, so the player has to choose it himself.
bool canBeDeclined(const GUIPopUpDecision& question)
{
    const QString& sNo = question.styleGUIPopUp()->sButtonNegLabelKey;
    return sNo == u"label_no_caps" || sNo == u"label_cancel_caps";
}

// Whether the question is shown in this window. Both lie side by side in the layer, and have a button in common: the
// window's OK button is the question's NO.
bool isWindowOf(const GUIPopUpDecision& question, const GUIWindow& window)
{
    return question.btnNo() == window.btnOk();
}

void tap(const Ref<GUIWindowCloseButton>& cross)
{
    if (cross->bEnabled())
        cross->dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, cross));
}

// Closes the front window. Returns whether there is one, also if it waits for an answer and stays.
bool closeFrontWindow(const Sprite* layer)
{
    const Ref<GUIWindow> window = frontOf<GUIWindow>(layer, &isInTheWay);
    if (!window)
        return false;
    // A disabled window waits for the server.
    if (!window->mouseChildren())
        return true;
    if (auto* const input = as<GUIWindowMobileInput>(window)) {
        input->endTyping();
        return true;
    }
    // Taps the cross instead of calling close(), since the cross may do more than that, or be disabled now. A question
    // may have no cross. Closing it answers no.
    if (hasCross(*window))
        tap(window->btnClose());
    else if (const Ref<GUIPopUpDecision> question = frontOf<GUIPopUpDecision>(layer, &canBeDeclined);
             question && isWindowOf(*question, *window))
        question->close();
    return true;
}

// Returns the front cross outside of windows that closes something, such as that of the card book or of a panel over a
// screen.
Ref<GUIWindowCloseButton> frontCross(const Sprite* layer)
{
    for (int i = layer->numChildren() - 1; i >= 0; --i) {
        const auto* const child = as<Sprite>(layer->childAt(i));
        if (!child || !child->visible())
            continue;
        if (const auto* const cross = as<const GUIWindowCloseButton>(child); cross && !cross->bOnlyEmpties)
            return as<GUIWindowCloseButton>(layer->childAt(i));
        if (const Ref<GUIWindowCloseButton> cross = frontCross(child))
            return cross;
    }
    return nullptr;
}

bool closeByCross(const Sprite* layer)
{
    const Ref<GUIWindowCloseButton> cross = frontCross(layer);
    if (cross)
        tap(cross);
    return cross;
}

// Closes a bubble in the way in which a tap of the player does, so that its owner hears of it.
bool close(const Ref<GUISimpleContextContainer>& bubble)
{
    if (auto* const context = as<GUIContextContainer>(bubble))
        context->abort();
    else if (bubble)
        bubble->close();
    return bubble;
}

bool closeFrontBubble(const Sprite* layer) { return close(frontOf<GUISimpleContextContainer>(layer, &isOpen)); }

// Closes the open bubble if it hangs in this layer: many belong to a screen or a window, and hang there.
bool closeBubbleIn(const Sprite* layer)
{
    const Ref<GUISimpleContextContainer> bubble = GUIContextExclusivityManager::getInstance()->current();
    return bubble && layer->contains(bubble) && close(bubble);
}

bool closeFront()
{
    // Goes through the layers from front to back. A window for typing lies above the bubble that needs it.
    return closeFrontWindow(Controller::spContextBubbles()) || closeFrontBubble(Controller::spContextBubbles()) ||
           closeBubbleIn(Controller::spWindows()) || closeFrontWindow(Controller::spWindows()) ||
           closeBubbleIn(Controller::spViews()) || closeByCross(Controller::spHUD()) ||
           closeByCross(Controller::spViews());
}

// Leads to the step before, on a screen that has several.
bool stepBack()
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    GUIScreen* screen = view ? view->getCurrentScreen() : nullptr;
    return screen && screen->stepBack();
}

// Whether the player waits for the server or for a loading screen. What lies below can't be tapped then, so the Back
// key must not close it either.
bool isWaiting()
{
    return GameController::getInstance()->bInMaintenance() ||
           Controller::spLoading()->numChildren() + Controller::spLoaderOverlays()->numChildren() > 0;
}

} // namespace

BackKey::BackKey(const Ref<Departure>& departure) : _departure(departure) {}

void BackKey::constructed()
{
    Application::getInstance()->addEventListener(Application::BACK, {this, &BackKey::onPressed});
}

void BackKey::onPressed()
{
    // Tooltips and popups lie above the loading screens.
    if (closeFrontBubble(Controller::spTooltips()) || closeFrontWindow(Controller::spPopup()))
        return;
    if (isWaiting())
        return askToLeave();
    if (closeFront() || stepBack())
        return;
    if (GUIMenu* menu = MenuController::getInstance()->menu(); menu && menu->bLeadsBack())
        menu->leadBack();
    else
        leaveScreen({this, &BackKey::askToLeave});
}

void BackKey::askToLeave()
{
    // The player has said yes already, and the last of his orders are still leaving.
    if (_departure->isLeaving())
        return;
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
    // Begins to leave in a later turn, once this question is gone, since Departure notes which popup is in front then.
    // If another one is there when all orders are answered, the player stays in the game to read it.
    if (event.bYes())
        callLater({this, [] { Application::getInstance()->leave(); }});
}
