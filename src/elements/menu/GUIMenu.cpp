#include "elements/menu/GUIMenu.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/Animate.h"
#include "elements/menu/MenuShapes.h"
#include "elements/menu/ScreenExit.h"
#include "game/rules/Navigation.h"

StyleGUIMenu::StyleGUIMenu() : colorGradDescrMenu(MenuShapes::bodyGradient()) {}

QRectF GUIMenu::body() const
{
    constexpr double Top = 9, Height = 60;
    return {_styleGUIMenu->nXOffsetLeft, Top, _width - _styleGUIMenu->nXOffsetLeft - _styleGUIMenu->nXOffsetRight,
            Height};
}

void GUIMenu::build()
{
    constexpr double HomeX = 4, HomeY = 10, HomeHeight = 58;
    createBG();
    createMenu();
    _homeButton = make<GUIHomeButton>(this);
    _homeButton->setSize(_styleGUIMenu->nHomeBtnWidth, HomeHeight);
    _homeButton->move(HomeX, HomeY);
    _homeButton->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMenu::leadBack});
}

void GUIMenu::createBG()
{
    // On wide and on high screens the background reaches beyond the stage.
    const double nBeyond = Style::BG_OFFSET_X();
    Pen background(this);
    background.drawRect(-nBeyond, 0, _width + 2 * nBeyond, _height, _styleGUIMenu->colorGradDescrBG);
    background.drawRect(-nBeyond, _height, _width + 2 * nBeyond, Style::BG_OFFSET_Y(), 0x909090);

    // The flap behind the home button begins outside the bar. It ends just before the strip, whose curve it follows.
    constexpr double Gap = 3;
    constexpr bool StraightRight = true;
    const QRectF body = this->body();
    const double xLeft = -MenuShapes::FLAP_WIDTH, xRight = body.left() + MenuShapes::FLAP_WIDTH - Gap;
    _shBGHomeButton = ShapePool::getShape(this);
    _shBGHomeButton->filters({_styleGUIMenu->homeBtnDropShadowFilter});
    Pen homeFlap(_shBGHomeButton);
    MenuShapes::drawFlap(homeFlap, {xLeft, body.top(), xRight - xLeft, body.height()},
                         _styleGUIMenu->colorGradDescrFlap);

    const Ref<Shape> flap = ShapePool::getShape(this);
    flap->filters({_styleGUIMenu->dropShadowFilter});
    Pen flapPen(flap);
    MenuShapes::drawFlap(flapPen, body, _styleGUIMenu->colorGradDescrFlap, StraightRight);
    Pen strip(ShapePool::getShape(this));
    strip.lineStyle(1);
    strip.lineGradient(_styleGUIMenu->colorGradDescrMenuOutline, body);
    MenuShapes::drawFlap(strip, body, _styleGUIMenu->colorGradDescrMenu, StraightRight);
}

void GUIMenu::setHomeButtonInvisible()
{
    _homeButton->hide();
    _shBGHomeButton->visible(false);
}

void GUIMenu::showHomeButton(bool bShow)
{
    if (bShow == _homeButton->bIsVisible())
        return;
    const double nSeconds = _styleGUIMenu->nHomeBtnTweenTime;
    for (Node* node : std::initializer_list<Node*>{_shBGHomeButton, _homeButton})
        animateOrSet(node, nSeconds, {TweenTo::autoAlpha(bShow)}, {.delay = bShow ? 0.1 : 0});
    if (bShow)
        _homeButton->flash();
    else
        _homeButton->stopFlash();
}

void GUIMenu::leadBack()
{
    leaveScreen({this, _homeButton->nMode() == GUIHomeButton::MODE_HOME ? &GUIMenu::goToHomeView : &GUIMenu::onBack});
}

void GUIMenu::onBack() { Navigation::current().goBack(); }

void GUIMenu::goToHomeView()
{
    // Keeps the menu alive: on the way home another menu may replace it.
    const Ref<GUIMenu> held = this;
    showHomeButton(false);
    Navigation::current().goToHome();
}
