#include "core/manager/viewManager/ViewManager.h"

#include "core/config/Config.h"
#include "core/events/ViewEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/view/GUIScreen.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

ViewManager* ViewManager::getInstance() { return single<ViewManager>(); }

void ViewManager::change(const Ref<ViewData>& viewData, const Ref<ScreenData>& screenData, bool bCreateHistory)
{
    const bool bHasView = _currentView && !_currentView->bIsDestroyed();
    const bool bOtherView =
        viewData && (!bHasView || viewData->bForceBuild || classIdOf(_currentView) != viewData->classView);
    forgetHistoryAtHome();
    // Remembers the way back only between the game's own views: nothing leads back to what was before the game.
    const bool bIsRemembered = bCreateHistory && bHasView && _viewData;
    if (bIsRemembered) {
        forgetHistory();
        // Within a view only the screen is kept, by showTargetScreen().
        _history = {bOtherView ? _currentView : nullptr, nullptr, _viewData, _screenData};
    }
    if (viewData)
        _viewData = viewData;
    _screenData = screenData;
    if (!bOtherView)
        return showTargetScreen(bIsRemembered);
    if (bIsRemembered) {
        _currentView->hide();
        // Ends all of its screens but the one to which the way back leads.
        _currentView->destroyScreens(_currentView->getCurrentScreen());
    } else {
        destroyCurrentView();
    }
    showTargetView();
    dispatchEvent(Event(CHANGE));
}

void ViewManager::showTargetView()
{
    if (!_viewData)
        return;
    _sClub = ViewOwner::current().sOwnClub();
    const Ref<GUIView> view = _viewData->classView.make(Controller::spViews());
    view->sIdentifier(_viewData->sIdentifier);
    _currentView = view;
    showTargetScreen();
    dispatchEvent(ViewEvent(ViewEvent::VIEW_ENTER, view->sIdentifier()));
}

void ViewManager::showTargetScreen(bool bKeepLast)
{
    const Ref<GUIView> view = _currentView;
    const Ref<ScreenData> target = _screenData;
    if (!view || !target)
        return;
    tellOfScreen(ViewEvent::SCREEN_LEAVE);
    if (bKeepLast && _history)
        _history->screen = view->keepScreen();
    const Value byTutorial = ViewOwner::current().checkScreenParams(view->sIdentifier(), target->sIdentifier);
    view->showScreen(target->sIdentifier, target->classScreen, target->nIndex,
                     byTutorial.isNone() ? target->arguments : byTutorial);
    tellOfScreen(ViewEvent::SCREEN_ENTER);
}

void ViewManager::tellOfScreen(const QString& sType)
{
    if (const GUIScreen* screen = _currentView ? _currentView->getCurrentScreen() : nullptr)
        dispatchEvent(ViewEvent(sType, screen->sIdentifier()));
}

void ViewManager::destroyCurrentView()
{
    if (!_currentView)
        return;
    tellOfScreen(ViewEvent::SCREEN_LEAVE);
    dispatchEvent(ViewEvent(ViewEvent::VIEW_LEAVE, _currentView->sIdentifier()));
    std::exchange(_currentView, nullptr)->destroy();
}

void ViewManager::reloadFromHistory()
{
    const std::optional<History> history = std::exchange(_history, std::nullopt);
    if (!history)
        return;
    const bool bOtherView = history->view || classIdOf(_currentView) != history->viewData->classView;
    if (bOtherView)
        destroyCurrentView();
    _viewData = history->viewData;
    _screenData = history->screenData;
    if (history->view) {
        _currentView = history->view;
        _currentView->show();
    } else if (bOtherView) {
        showTargetView();
    } else if (history->screen && !history->screen->bIsDestroyed() && _screenData) {
        tellOfScreen(ViewEvent::SCREEN_LEAVE);
        _currentView->returnTo(history->screen, _screenData->classScreen, _screenData->nIndex);
        tellOfScreen(ViewEvent::SCREEN_ENTER);
    } else {
        showTargetScreen();
    }
    tellOfScreen(ViewEvent::HISTORY_CLICKED);
}

void ViewManager::reloadCurrentView(const Value& arguments)
{
    if (!_currentView)
        return;
    // The view kept for the way back is as old as this one, and is built anew as well.
    destroyKept();
    const GUIScreen* const screen = _currentView->getCurrentScreen();
    if (_screenData && arguments.size() > 0)
        _screenData->arguments = arguments;
    else if (_screenData && screen)
        // A screen forgets the arguments that count only once, and the new one must not get them again.
        _screenData->arguments = screen->aScreenArgs();
    const Ref<Object> unsaved = _sClub == ViewOwner::current().sOwnClub() ? _currentView->unsaved() : nullptr;
    destroyCurrentView();
    showTargetView();
    if (_currentView)
        _currentView->takeUnsaved(unsaved);
}

// Forgets the way back, except on a visit: there the way home stays, wherever the player goes.
void ViewManager::forgetHistoryAtHome()
{
    if (ViewOwner::current().bUserMenu())
        forgetHistory();
}

void ViewManager::forgetHistory()
{
    destroyKept();
    _history.reset();
}

void ViewManager::destroyKept()
{
    if (!_history)
        return;
    if (const Ref<GUIView> view = std::exchange(_history->view, nullptr))
        view->destroy();
    // A screen that fails as it ends must not keep the player from the next one.
    if (const Ref<GUIScreen> screen = std::exchange(_history->screen, nullptr))
        guard([&] { screen->destroy(); });
}

void ViewManager::reset()
{
    // Empties the lists themselves, since the screens hold the same ones.
    for (const Ref<ScreenData>& data : {_screenData, _history ? _history->screenData : nullptr}) {
        while (data && data->arguments.size() > 0)
            data->arguments.removeAt(0);
    }
    // Leads home from the view of a visited club.
    if (_currentView && _currentView->sIdentifier() == u"opponent")
        ViewOwner::current().goToHome();
}

void ViewManager::clear()
{
    forgetHistory();
    _viewData = nullptr;
    _screenData = nullptr;
}

void ViewManager::destroy()
{
    clear();
    if (const Ref<GUIView> view = std::exchange(_currentView, nullptr))
        view->destroy();
    removeAllEventListeners();
}

QString ViewManager::currentView_Screen() const
{
    if (!_currentView || Config::SANDBOX_MODE())
        return u""_s;
    const GUIScreen* screen = _currentView->getCurrentScreen();
    return screen ? _currentView->sIdentifier() + u'_' + screen->sIdentifier() : _currentView->sIdentifier();
}
