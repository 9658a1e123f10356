#include "elements/menu/GUIOpponentMenu.h"

#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/view/GUIView.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/menu/GUIMenuBar.h"
#include "elements/menu/MenuShapes.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

#include <numbers>

void GUIOpponentMenu::init()
{
    _styleGUIMenu->colorGradDescrMenu = {{0x000000, 0x456A7E, 0x0E3D58, 0x0F3142, 0x000000},
                                         {1, 1, 1, 1, 1},
                                         {0, 30, 100, 220, 255},
                                         std::numbers::pi / 2};
}

void GUIOpponentMenu::build()
{
    GUIMenu::build();
    homeButton()->flash();
}

void GUIOpponentMenu::createMenu()
{
    constexpr double AvatarSize = 38, AvatarFromFlap = 8, BarFromAvatar = 16, Rest = 25;
    const QRectF body = this->body();
    const double xAvatar = body.left() + MenuShapes::FLAP_WIDTH + AvatarFromFlap;

    const auto avatar = make<GUIAvatar>(this);
    avatar->setSize(AvatarSize, AvatarSize);
    avatar->move(xAvatar, (_height - AvatarSize) / 2, Rounded);
    const auto logo = make<Data_v_avatar>();
    logo->setData(_oData);
    avatar->setData(logo);

    _menuBar = make<GUIMenuBar>(this);
    _menuBar->bIsUserMenu = false;
    _menuBar->nColorLabels = 0xF6F6F6;
    _menuBar->numMaxMenuPoints = 6;
    _menuBar->oData = _oData;
    _menuBar->styleGUIMenuBar()->nColorFillLight = 0x628FAA;
    _menuBar->styleGUIMenuBar()->nColorFillDark = 0x456A7E;
    _menuBar->setSize(body.width() - MenuShapes::FLAP_WIDTH - AvatarSize - Rest, body.height());
    _menuBar->move(xAvatar + AvatarSize + BarFromAvatar, body.top());

    // A visited club has one view only, so the menu's points are its screens.
    const Value entry = DataStorage::dataConfigGame()->opponent_menu_structure.at(0);
    const QString sView = entry[u"view"_s].toText();
    QStringList contexts;
    QList<ScreenClass> screens;
    for (const Value& screen : entry[u"screens"_s].values()) {
        const QString sScreen = screen.toText();
        if (sScreen == u"opponentSocial" && !canBeWrittenTo())
            continue;
        contexts.append(sView + u'_' + sScreen);
        screens.append(UtilsViewScreen::getScreenClass(sView, sScreen));
    }
    _menuBar->setMenuPoints(contexts, screens);
}

// Whether the club has a manager who can be written to: nobody is behind a club of the computer, and nobody else behind
// the player's own ones.
bool GUIOpponentMenu::canBeWrittenTo() const
{
    const Ref<Data_club>& club = DataStorageOpponent::dataClub();
    const Ref<Data_account>& account = DataStorageOpponent::dataAccount();
    const Ref<Data_account>& own = DataStorage::dataAccount();
    return !(club && club->is_dummy) && !(account && own && account->account_id == own->account_id);
}

// Only turns the button's picture and meaning: the history of the views knows the way back.
void GUIOpponentMenu::rememberUserMenuState() { homeButton()->changeMode(GUIHomeButton::MODE_BACK); }

void GUIOpponentMenu::openByHotlink(const ScreenClass& screen, const Value& oScreenData)
{
    const Value& structure = DataStorage::dataConfigGame()->opponent_menu_structure;
    if (const ViewClass view = screen ? UtilsViewScreen::getViewByScreenClass(screen, structure) : ViewClass())
        jumpToMenuPoint(view, screen, oScreenData);
}

void GUIOpponentMenu::jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                                      bool bCreateHistory, bool bForceViewBuild)
{
    highlight(screen);
    Navigation::current().changeTo(view, screen, bCreateHistory, bForceViewBuild,
                                   UtilsViewScreen::argumentsOf(oScreenData));
}

void GUIOpponentMenu::updateMenuHighlighting()
{
    if (const GUIView* view = ViewManager::getInstance()->currentView())
        highlight(view->getCurrentScreenClass());
}

void GUIOpponentMenu::highlight(const ClassId& screen)
{
    if (const int nPoint = _menuBar->indexOf(screen); nPoint >= 0) {
        // Notes the point as the current one, and marks it.
        _menuBar->select(nPoint);
        _menuBar->highlightMenuPoint(nPoint);
    }
}

void GUIOpponentMenu::onBack()
{
    // Keeps the menu alive: the way back may end the visit, and the menu with it.
    const Ref<GUIOpponentMenu> held = this;
    GUIMenu::onBack();
    if (!bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::HIDE_EVENT, this));
}
