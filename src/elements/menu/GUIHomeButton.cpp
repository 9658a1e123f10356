#include "elements/menu/GUIHomeButton.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/Animate.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/menu/ClubClicks.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/menu/GlowFlash.h"
#include "look/controls/GUIIconButton.h"
#include "runtime/input/Pointer.h"

// The number of taps after which the player knows the button.
static constexpr int MAX_HOME_CLICKS = 1;

void GUIHomeButton::build()
{
    constexpr double RightOfPoint = 30, HouseWidth = 24, Arrow = 34;
    _menuPoint = make<GUIMenuPoint>(this);
    _menuPoint->nLabelColor = 0x6B6B6B;
    _menuPoint->setSize(_width - RightOfPoint, _height);
    _menuPoint->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIHomeButton::onClick});
    const Ref<GUIImage>& house = _menuPoint->img();
    house->resize(HouseWidth, HouseWidth);
    house->move((_menuPoint->width() - HouseWidth) / 2, (_height - HouseWidth) / 2);
    house->loadImage(u"menu/ab_home.swf"_s);

    _btnBackIcon = make<GUIIconButton>(_menuPoint->getContent());
    _btnBackIcon->styleGUIButton()->bDrawBG = false;
    _btnBackIcon->styleGUIIconButton()->lineStyleDescrIcon.nColor = 0x4E4E4E;
    _btnBackIcon->styleGUIIconButton()->glowFilterIcon = {
        .color = 0xFFFFFF, .alpha = 1, .blurX = 3, .blurY = 3, .strength = 3};
    _btnBackIcon->setSize(Arrow, Arrow);
    _btnBackIcon->move((_menuPoint->width() - Arrow) / 2, (_height - Arrow) / 2);
    _btnBackIcon->setIcon(GUIIconButton::ICON_ARROW_LEFT);
    // The icon takes no taps, so that they go to the menu point below it.
    _btnBackIcon->mouseEnabled(false);
    _btnBackIcon->mouseChildren(false);
    _arrowFlash = make<GlowFlash>(_btnBackIcon);
    setMode(MODE_HOME);
}

void GUIHomeButton::setMode(Mode nMode)
{
    _nMode = _nNextMode = nMode;
    _menuPoint->setPoint(nMode == MODE_HOME ? GUIMenuPoint::HOME : GUIMenuPoint::BACK);
    _menuPoint->img()->visible(nMode == MODE_HOME);
    _menuPoint->img()->alpha(1);
    _btnBackIcon->visible(nMode == MODE_BACK);
    _btnBackIcon->alpha(1);
}

void GUIHomeButton::changeMode(Mode nMode)
{
    constexpr double Seconds = 0.5, HouseDelay = 0.2;
    if (nMode == _nNextMode)
        return;
    stopFlash();
    Node* shown = nMode == MODE_HOME ? static_cast<Node*>(_menuPoint->img()) : _btnBackIcon;
    Node* hidden = nMode == MODE_HOME ? static_cast<Node*>(_btnBackIcon) : _menuPoint->img();
    _nNextMode = nMode;
    animateOrSet(hidden, Seconds / 2, {TweenTo::autoAlpha(0)});
    animateOrSet(shown, Seconds, {TweenTo::autoAlpha(1)},
                 {.delay = nMode == MODE_HOME ? HouseDelay : 0, .onComplete = {this, &GUIHomeButton::showMode}});
}

void GUIHomeButton::showMode()
{
    setMode(_nNextMode);
    // A tap on the arrow that comes too late must not lead home.
    Pointer::getInstance()->cameUp(_menuPoint);
    flash();
}

void GUIHomeButton::flash()
{
    // While the button fades into another mode, it does not flash yet: a flash would stop the fade, and comes at its
    // end.
    if (_nMode != _nNextMode)
        return;
    const int nRepeat = ClubClicks::count(ClubClicks::HOME_BUTTON) < MAX_HOME_CLICKS ? GlowFlash::UNTIL_STOPPED : 1;
    if (_nNextMode == MODE_HOME)
        _menuPoint->flash(nRepeat);
    else
        _arrowFlash->start(nRepeat);
}

void GUIHomeButton::stopFlash()
{
    _menuPoint->stopFlash();
    _arrowFlash->stop();
}

void GUIHomeButton::onClick()
{
    ClubClicks::add(ClubClicks::HOME_BUTTON, MAX_HOME_CLICKS);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIHomeButton::onDestroy()
{
    if (_arrowFlash)
        _arrowFlash->stop();
    GUIElement::onDestroy();
}
