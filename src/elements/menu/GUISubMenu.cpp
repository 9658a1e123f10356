#include "elements/menu/GUISubMenu.h"

#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/util/KQSound.h"
#include "elements/menu/ClubClicks.h"
#include "elements/menu/GUIMenuBar.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/menu/MenuShapes.h"
#include "game/messages/MenuMessage.h"
#include "game/rules/Navigation.h"
#include "runtime/time/Tween.h"

static constexpr double SlideSeconds = 0.25;

void GUISubMenu::build()
{
    constexpr double Flap = MenuShapes::FLAP_WIDTH;
    constexpr int Views = 7;
    // The view's point is nearly as wide as one of seven in the main menu, and has a flap at both ends.
    const double nViewWidth = std::floor(_width / Views + 2 * Flap + 0.5) - 6;
    _menuBar = make<GUIMenuBar>(this);
    _menuBar->nColorLabels = 0xF6F6F6;
    _menuBar->setSize(_width - nViewWidth + Flap, _height);
    _menuBar->move(nViewWidth - Flap, 0);
    _menuBar->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISubMenu::onScreen});

    _spViewPoint = SpritePool::getSprite(this);
    Pen pen(_spViewPoint);
    pen.lineStyle(1, 0xFFFFFF, 0.35);
    MenuShapes::drawFlap(pen, {0, 0, nViewWidth, _height - 2}, MenuShapes::bodyGradient());
    _menuPointView = make<GUIMenuPoint>(_spViewPoint);
    _menuPointView->setSize(nViewWidth - 2 * Flap, _height);
    _menuPointView->move(Flap, -1);
    _menuPointView->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISubMenu::onView});
    hideViewPoint();
    bIsVisible(false);
    move(xTargetOpen);
}

void GUISubMenu::setMenuPoints(const QString& sView, const ViewClass& classView, const QStringList& aContexts,
                               const QList<ScreenClass>& vectScreens)
{
    _classView = classView;
    _menuPointView->setPoint(sView);
    // More screens than the bar was made for still find room.
    constexpr int Usual = 6;
    _menuBar->numMaxMenuPoints = std::max(Usual, int(aContexts.size()));
    _menuBar->setMenuPoints(aContexts, vectScreens);
}

void GUISubMenu::open()
{
    _slide = nullptr;
    move(xTargetClosed);
    bIsVisible(true);
    if (!Settings::ANIMATIONS_ON()) {
        showViewPoint();
        move(xTargetOpen);
        return onOpened();
    }
    KQSound::getInstance()->play(u"sounds/sfx_mopen.mp3"_s);
    _slide = make<Timeline>();
    _slide->add(this, SlideSeconds * (1 - nShareLeftOfView()), {TweenTo::x(xViewToggle)})
        ->call({this, &GUISubMenu::showViewPoint})
        ->add(this, SlideSeconds * nShareLeftOfView(), {TweenTo::x(xTargetOpen)})
        ->call({this, &GUISubMenu::onOpened});
    _slide->restart();
}

double GUISubMenu::nShareLeftOfView() const { return xViewToggle / (xTargetClosed - xTargetOpen); }

void GUISubMenu::close()
{
    constexpr int NoPoint = -1;
    _slide = nullptr;
    _menuBar->select(NoPoint);
    if (!Settings::ANIMATIONS_ON())
        return onClosed();
    KQSound::getInstance()->play(u"sounds/sfx_mclose.mp3"_s);
    _slide = make<Timeline>();
    _slide->add(this, SlideSeconds * nShareLeftOfView(), {TweenTo::x(xViewToggle)})
        ->call({this, &GUISubMenu::hideViewPoint})
        ->add(this, SlideSeconds * (1 - nShareLeftOfView()), {TweenTo::x(xTargetClosed)})
        ->call({this, &GUISubMenu::onClosed});
    _slide->restart();
}

void GUISubMenu::showViewPoint() { _spViewPoint->visible(true); }
void GUISubMenu::hideViewPoint() { _spViewPoint->visible(false); }
void GUISubMenu::onOpened() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

void GUISubMenu::onClosed()
{
    hideViewPoint();
    bIsVisible(false);
    move(xTargetOpen);
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUISubMenu::onView()
{
    // Counts the taps on this point, since it flashes until there are three. Nobody needs to know of more than four.
    constexpr int MostClicks = 4;
    ClubClicks::add(ClubClicks::TOP_MENU, MostClicks);
    // The first message lets the home button lead home again, and no longer back to another screen. The second one
    // brings the main menu.
    ComponentMessenger* bus = Navigation::current().hudMessenger();
    bus->dispatchMessage({MenuMessage::SUB_MENU_CHANGED_ON_CLICK, _classView});
    bus->dispatchMessage(ComponentMessageEvent(MenuMessage::GO_BACK));
}

// Called when a screen's point is tapped, before the menu bar opens that screen: its view must be there by then.
void GUISubMenu::onScreen()
{
    Navigation::current().hudMessenger()->dispatchMessage({MenuMessage::SUB_MENU_CHANGED_ON_CLICK, _classView});
    Navigation::current().changeTo(_classView);
}

void GUISubMenu::onDestroy()
{
    _slide = nullptr;
    GUIElement::onDestroy();
}
