#include "elements/menu/GUIUserMenu.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/ViewEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/view/GUIView.h"
#include "core/util/KQSound.h"
#include "elements/menu/ClubClicks.h"
#include "elements/menu/GUIMenuBar.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/menu/GUISubMenu.h"
#include "elements/menu/GlowFlash.h"
#include "elements/menu/MenuShapes.h"
#include "game/messages/MenuMessage.h"
#include "game/records/DataConfig.h"
#include "game/rules/HotlinkController.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "runtime/net/ServerLog.h"

namespace {

// The number of taps after which the player knows the way back to the main menu.
constexpr int MAX_MAIN_CLICKS = 3;

// Whether two screens are opened with the same data. Only numbers and texts are compared, since objects are made anew
// for every jump.
bool isSameData(const Value& a, const Value& b)
{
    const auto isPlain = [](const Value& value) { return value.isNumber() || value.isText(); };
    return (a.isNone() && b.isNone()) || (isPlain(a) && isPlain(b) && looselyEqual(a, b));
}

// Gives a sub-menu its points. The entry comes from the server, and names a view and its screens.
void setScreens(GUISubMenu& subMenu, const Value& entry)
{
    const QString sView = entry[u"view"_s].toText();
    QStringList contexts;
    QList<ScreenClass> screens;
    for (const Value& sScreen : entry[u"screens"_s].values()) {
        contexts.append(sView + u'_' + sScreen.toText());
        screens.append(UtilsViewScreen::getScreenClass(sView, sScreen.toText()));
        if (!screens.last())
            ServerLog::tellOnce(
                u"v_config_game: \"user_menu_structure\" names \"%1\", and there is no such screen"_s.arg(
                    contexts.last()));
    }
    subMenu.setMenuPoints(sView, UtilsViewScreen::getViewClass(sView), contexts, screens);
}

} // namespace

void GUIUserMenu::build()
{
    GUIMenu::build();
    setHomeButtonInvisible();
}

void GUIUserMenu::createMenu()
{
    constexpr double BarY = 8, BarHeight = 62, ClipBelow = 2.5;
    const double xBar = _styleGUIMenu->nXOffsetLeft;
    const double nBarWidth = _width - xBar - _styleGUIMenu->nXOffsetRight - 1;
    _menuBar = make<GUIMenuBar>(this);
    _menuBar->bDrawBG = _menuBar->bShowHighlight = false;
    _menuBar->setSize(nBarWidth, BarHeight);
    _menuBar->move(xBar, BarY);
    _menuBar->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIUserMenu::onMainPoint});

    const Ref<KQSprite> layer = SpritePool::getSprite(this);
    layer->y(BarY + 1);
    // Cuts off the part of a sub-menu that has not slid in yet.
    const Ref<Shape> clip = ShapePool::getShape(this);
    clip->y(BarY + 1);
    Pen(clip).drawRect(xBar, 0, nBarWidth, BarHeight - ClipBelow, 0x000000);
    layer->mask(clip);

    const QList<Value> structure = DataStorage::dataConfigGame()->user_menu_structure.values();
    const double nPointWidth = (nBarWidth - MenuShapes::FLAP_WIDTH) / double(structure.size());
    QStringList views;
    for (const Value& entry : structure) {
        const auto subMenu = make<GUISubMenu>(layer);
        subMenu->xTargetOpen = xBar;
        subMenu->xTargetClosed = _width;
        subMenu->xViewToggle = xBar + std::round(double(views.size()) * nPointWidth);
        subMenu->setSize(nBarWidth, BarHeight);
        setScreens(*subMenu, entry);
        subMenu->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIUserMenu::onSlideEnd});
        _vectSubmenus.append(subMenu);
        views.append(entry[u"view"_s].toText());
    }
    // If there are more views than usual, all points get narrower.
    _menuBar->numMaxMenuPoints = std::max(FIXED_MENUPOINTS, int(views.size()));
    _menuBar->setMenuPoints(views);

    if (ComponentMessenger* bus = Navigation::current().hudMessenger()) {
        bus->addEventListener(MenuMessage::GO_BACK, {this, &GUIUserMenu::onGoBack});
        bus->addEventListener(MenuMessage::SUB_MENU_CHANGED_ON_CLICK, {this, &GUIUserMenu::onSubMenuClick});
        bus->addEventListener(MenuMessage::SHOW_HOME, {this, &GUIUserMenu::onShowHome});
    }
    ViewManager::getInstance()->addEventListener(ViewEvent::SCREEN_ENTER, {this, &GUIUserMenu::onScreenEntered});
    ViewManager::getInstance()->addEventListener(ViewEvent::HISTORY_CLICKED, {this, &GUIUserMenu::updateHomeButton});
}

// Marks the screen that is shown. The menu is not the only way from screen to screen.
void GUIUserMenu::onScreenEntered()
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    if (view && _subMenuCurrent && !_bClosing && _subMenuCurrent->classView() == classIdOf(view))
        mark(view->getCurrentScreenClass());
    updateHomeButton();
}

bool GUIUserMenu::bLeadsBack() const
{
    const ViewManager* views = ViewManager::getInstance();
    return views->bHasHistory() || (_subMenuCurrent && !_bClosing) ||
           classIdOf(views->currentView()) != UtilsViewScreen::getViewClass(u"home"_s);
}

// Lets the home button lead back as long as there is a way.
void GUIUserMenu::updateHomeButton()
{
    homeButton()->changeMode(ViewManager::getInstance()->bHasHistory() ? GUIHomeButton::MODE_BACK
                                                                       : GUIHomeButton::MODE_HOME);
}

bool GUIUserMenu::isShown(const ScreenClass& screen, const Value& oScreenData) const
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    if (!view || !(view->getCurrentScreenClass() == screen))
        return false;
    // A screen that has gone on to another match or league has forgotten what it was opened with.
    const GUIScreen* shown = view->getCurrentScreen();
    const bool bHasGoneBack = !shown || shown->aScreenArgs().size() == 0;
    return isSameData(oScreenData, bHasGoneBack ? Value() : _oDataCurrentScreen);
}

void GUIUserMenu::openByHotlink(const ScreenClass& screen, const Value& oScreenData)
{
    if (screen && isShown(screen, oScreenData))
        return;
    // The club's profile is no point of the menu, so home is opened.
    if (!screen || screen == UtilsViewScreen::getScreenClass(u"home"_s, u"profile"_s))
        return Navigation::current().goToHome();
    const ViewClass view =
        UtilsViewScreen::getViewByScreenClass(screen, DataStorage::dataConfigGame()->user_menu_structure);
    if (!view)
        return;
    constexpr bool CreateHistory = true;
    jumpToMenuPoint(view, screen, oScreenData, CreateHistory);
    // Set last, since the jump may reset the menu, which forgets the data.
    _oDataCurrentScreen = oScreenData;
    // The arrow may have been there already.
    homeButton()->flash();
}

// Never builds the view anew, whatever the caller wants. Only the menu of a visited club does so.
void GUIUserMenu::jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                                  bool bCreateHistory, bool /*bForceViewBuild*/)
{
    constexpr bool ForceViewBuild = true;
    highlight(view, screen);
    Navigation::current().changeTo(view, screen, bCreateHistory, !ForceViewBuild,
                                   UtilsViewScreen::argumentsOf(oScreenData));
}

void GUIUserMenu::updateMenuHighlighting()
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    if (view)
        highlight(classIdOf(view), view->getCurrentScreenClass());
    else
        resetMenu();
    updateHomeButton();
}

void GUIUserMenu::highlight(const ClassId& view, const ClassId& screen)
{
    const auto found =
        std::ranges::find_if(_vectSubmenus, [&](const auto& subMenu) { return view == subMenu->classView(); });
    if (found == _vectSubmenus.end())
        return resetMenu();
    const Ref<GUISubMenu> subMenu = *found;
    if (subMenu != _subMenuCurrent || _bClosing) {
        if (const Ref<GUISubMenu> old = std::exchange(_subMenuCurrent, nullptr))
            old->close();
        openSubmenuByIndex(int(found - _vectSubmenus.begin()));
    }
    mark(screen);
}

void GUIUserMenu::mark(const ClassId& screen)
{
    const Ref<GUIMenuBar> menuBar = _subMenuCurrent->menuBar();
    const int nPoint = menuBar->indexOf(screen);
    menuBar->select(nPoint);
    menuBar->highlightMenuPoint(nPoint);
}

void GUIUserMenu::openSubmenuByIndex(int nIndex)
{
    _subMenuCurrent = _vectSubmenus[nIndex];
    _bClosing = false;
    _bRemindsOfHome = true;
    _subMenuCurrent->open();
}

void GUIUserMenu::onMainPoint()
{
    // While a sub-menu slides in or out, taps on the main menu do not count.
    if (_subMenuCurrent)
        return;
    const Ref<GUISubMenu> subMenu = _vectSubmenus[_menuBar->nCurrentIndex()];
    openSubmenuByIndex(_menuBar->nCurrentIndex());
    // The player may still be on a screen of this menu.
    if (const GUIView* view = ViewManager::getInstance()->currentView())
        subMenu->menuBar()->highlightMenuPoint(subMenu->menuBar()->indexOf(view->getCurrentScreenClass()));
}

void GUIUserMenu::onSlideEnd(const ElementEvent& event)
{
    const Ref<GUISubMenu> subMenu = as<GUISubMenu>(event.element());
    if (subMenu == _subMenuCurrent && !_bClosing)
        onSubMenuOpened();
    else
        onSubMenuClosed(subMenu);
}

void GUIUserMenu::onSubMenuOpened()
{
    // The open sub-menu covers the main menu.
    _menuBar->hide();
    // The sub-menu's point for its view leads back. It flashes until the player knows that.
    const int nRepeat = ClubClicks::count(ClubClicks::TOP_MENU) < MAX_MAIN_CLICKS ? GlowFlash::UNTIL_STOPPED : 1;
    constexpr bool Inner = true;
    _subMenuCurrent->menuPointView()->flash(nRepeat, !Inner, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
}

void GUIUserMenu::onSubMenuClosed(const GUISubMenu* subMenu)
{
    subMenu->menuPointView()->stopFlash();
    // Another sub-menu may have been opened meanwhile.
    if (subMenu != _subMenuCurrent)
        return;
    _subMenuCurrent = nullptr;
    _bClosing = false;
}

void GUIUserMenu::showMainMenu()
{
    if (!_subMenuCurrent || _bClosing)
        return;
    _menuBar->show();
    _bClosing = true;
    _subMenuCurrent->close();
}

void GUIUserMenu::onGoBack(const ComponentMessageEvent&) { showMainMenu(); }

void GUIUserMenu::onSubMenuClick()
{
    _oDataCurrentScreen = {};
    if (homeButton()->nMode() == GUIHomeButton::MODE_HOME)
        return;
    // A screen that the player chooses in the menu ends the way back, and drops what was kept for it.
    homeButton()->changeMode(GUIHomeButton::MODE_HOME);
    HotlinkController::getInstance()->resetDictionary();
}

void GUIUserMenu::onShowHome(const ComponentMessageEvent& message)
{
    const bool bHome = message.data()[u"home"_s].toBool();
    showHomeButton(bHome);
    if (std::exchange(_bRemindsOfHome, false) && bHome && homeButton()->nMode() == GUIHomeButton::MODE_HOME)
        homeButton()->flash();
}

void GUIUserMenu::onBack()
{
    KQSound::getInstance()->play(u"sounds/sfx_klik2.mp3"_s);
    _oDataCurrentScreen = {};
    GUIMenu::onBack();
    if (!bIsDestroyed())
        updateMenuHighlighting();
}

void GUIUserMenu::resetMenu()
{
    _oDataCurrentScreen = {};
    showHomeButton(false);
    showMainMenu();
}
