#include "frame/ViewScreenController.h"

#include "core/error/GameError.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "frame/GameController.h"
#include "frame/GameLayer.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "game/gateway/GameGateway.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

// Returns the place of the screen in the menu, which is also its slot in the view.
int slotOf(const QString& sView, const QString& sScreen)
{
    const Ref<Data_v_config_game>& config = DataStorage::dataConfigGame();
    if (!config)
        return 0;
    // On a visit to another club there is another menu.
    const bool bUserMenu = GameController::getInstance()->bUserMenu();
    for (const Value& entry : (bUserMenu ? config->user_menu_structure : config->opponent_menu_structure).values()) {
        if (entry[u"view"_s].toText() != sView)
            continue;
        const QList<Value> screens = entry[u"screens"_s].values();
        for (qsizetype i = 0; i < screens.size(); ++i) {
            if (screens[i].toText() == sScreen)
                return int(i);
        }
    }
    return 0;
}

} // namespace

void ViewScreenController::changeTo(const ViewClass& newClassView, const ScreenClass& newClassScreen,
                                    bool bCreateHistory, bool bForceViewBuild, const ScreenArguments& arguments)
{
    closeOverlays();
    ViewManager* views = ViewManager::getInstance();
    if (!newClassView && !views->currentView())
        GameError::error(u"View identifier couldn't detected!!!"_s);
    const QString sView =
        newClassView ? UtilsViewScreen::getViewIdentifier(newClassView) : views->currentView()->sIdentifier();
    Ref<ViewData> view;
    if (newClassView)
        view = make<ViewData>(newClassView, sView, bForceViewBuild);
    if (!newClassScreen)
        return views->change(view, nullptr, bCreateHistory);
    const QString sScreen = UtilsViewScreen::getScreenIdentifier(newClassScreen);
    views->change(view, make<ScreenData>(newClassScreen, slotOf(sView, sScreen), sScreen, Value::list(arguments)),
                  bCreateHistory);
    report(sView, sScreen);
}

void ViewScreenController::reloadCurrent(const ScreenArguments& arguments)
{
    closeOverlays();
    ViewManager::getInstance()->reloadCurrentView(Value::list(arguments));
}

void ViewScreenController::reloadFromHistory()
{
    closeOverlays();
    ViewManager::getInstance()->reloadFromHistory();
}

void ViewScreenController::closeOverlays() const
{
    if (const GameLayer* layer = GameController::getInstance()->gameLayer(); layer && layer->cardDeck())
        layer->cardDeck()->hide();
    GUICardMaskManager::getInstance()->closeCurrent();
}

void ViewScreenController::report(const QString& sView, const QString& sScreen)
{
    if (!GameController::getInstance()->bIsLoggedIn())
        return;
    GameGateway::reportScreen(sView, sScreen)->execute();
}
