#include "core/ui/window/GUIWindow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/Controller.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

namespace {

// The points by which a window rises to the finger that drags it.
constexpr double Lift = 4;

} // namespace

GUIWindow::GUIWindow(Sprite* spParent) : GUIElement(spParent ? spParent : Controller::spWindows()) {}

void GUIWindow::init()
{
    GUIElement::init();
    StyleGUIContainer& style = *_styleGUIWindow->styleGUIContainer;
    style.rounding.nTL = style.rounding.nTR = 0;
    style.nHeightTitleBar = TITLEBAR_HEIGHT;
}

void GUIWindow::build()
{
    GUIUtils::centerInStage(this);
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIWindow::toFront});
    castShadow(_styleGUIWindow->dropShadowFilterWindow);
    if (_styleGUIWindow->bIsModal)
        drawModal();
    _container = ComponentFactory::createContainer(getContent());
    _container->styleGUIContainer(_styleGUIWindow->styleGUIContainer);
    _container->setSize(_width, _height);
    if (_styleGUIWindow->bIsDraggable) {
        KQSprite* spTitleBar = _container->getTitleBar();
        spTitleBar->mouseEnabled(true);
        spTitleBar->buttonMode(true);
        spTitleBar->addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIWindow::onStartDrag});
    }
    if (_styleGUIWindow->bDrawCloseButton)
        drawCloseButton();
    if (_styleGUIWindow->bDrawOkButton)
        drawOkButton();
    // A tap that follows at once was meant for what the window covers now.
    Pointer::getInstance()->cameUp(this);
}

void GUIWindow::drawModal()
{
    _spModal = SpritePool::getSprite(parent());
    _spModal->mouseEnabled(true);
    // Draws the veil larger than any screen, whatever its shape and wherever the layer lies on it.
    const double w = Style::STAGE_WIDTH(), h = Style::STAGE_HEIGHT();
    Pen(_spModal).drawRect(-2 * w, -2 * h, 5 * w, 5 * h, _styleGUIWindow->colorDescrModal);
    parent()->childIndex(_spModal, parent()->childIndex(this));
}

void GUIWindow::drawCloseButton()
{
    constexpr double Size = 20;
    _btnClose = make<GUIWindowCloseButton>(getContent(), BuildLater);
    _btnClose->setSize(Size, Size);
    _btnClose->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindow::onClick});
    placeCloseButton();
}

void GUIWindow::drawOkButton()
{
    _btnOk = ComponentFactory::createButton(getContainer(), BuildAtOnce);
    _btnOk->setLocaLabel(u"label_ok_caps"_s);
    _btnOk->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindow::onClick});
    placeOkButton();
}

void GUIWindow::placeCloseButton()
{
    constexpr double FromRight = 6;
    const double nSize = _btnClose->width();
    _btnClose->move(_width - nSize - FromRight, std::floor((getTitleBarHeight() - nSize) / 2));
    // Ends a long title before the button.
    GUIText* const txtTitle = _container->txtTitle();
    txtTitle->setSize(_btnClose->x() - txtTitle->x() - FromRight);
}

void GUIWindow::placeOkButton()
{
    const double nMargin = nOkButtonMargin();
    _btnOk->move(_width - _btnOk->width() - nMargin, _container->getContainerHeight() - _btnOk->height() - nMargin);
}

void GUIWindow::doResize()
{
    _container->resize(_width, _height);
    if (_btnOk)
        placeOkButton();
    if (_btnClose)
        placeCloseButton();
}

void GUIWindow::show()
{
    GUIElement::show();
    Pointer::getInstance()->cameUp(this);
    if (_spModal)
        _spModal->visible(true);
}

void GUIWindow::hide()
{
    GUIElement::hide();
    if (_spModal)
        _spModal->visible(false);
}

void GUIWindow::toFront()
{
    Sprite* layer = parent();
    const int nTop = layer->numChildren() - 1;
    // Does nothing if the window is in front already: else each press would draw the whole screen anew.
    if (layer->childAt(nTop) == this)
        return;
    if (_spModal)
        // The window goes in front of its veil afterwards.
        layer->childIndex(_spModal, nTop);
    layer->childIndex(this, nTop);
}

void GUIWindow::disable()
{
    constexpr double Dimmed = 0.7;
    mouseChildren(false);
    getContainer()->alpha(Dimmed);
}

void GUIWindow::enable()
{
    mouseChildren(true);
    getContainer()->alpha(1);
}

void GUIWindow::onClick(const ElementMouseEvent&) { close(); }

void GUIWindow::onStartDrag()
{
    // Tells that the title bar was pressed.
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
    if (bIsDestroyed())
        return;
    x(x() - Lift);
    y(y() - Lift);
    // Keeps the place at which the finger holds the window, and does not centre it there.
    startDrag(false, dragArea());
    castShadow(_styleGUIWindow->dropShadowFilterWindowDragging);
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIWindow::onStopDrag});
}

void GUIWindow::onStopDrag()
{
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIWindow::onStopDrag});
    stopDrag();
    x(x() + Lift);
    y(y() + Lift);
    castShadow(_styleGUIWindow->dropShadowFilterWindow);
}

// Returns the area in which the window can be dragged: the view. A window that is too large for it, or was put
// elsewhere, must not jump when it is touched.
QRectF GUIWindow::dragArea() const
{
    const double nLeft = Style::VIEW_POS_X() - Lift, nTop = Style::VIEW_POS_Y() - Lift;
    return {QPointF(std::min(nLeft, x()), std::min(nTop, y())),
            QPointF(std::max(nLeft + Style::VIEW_WIDTH() - _width, x()),
                    std::max(nTop + Style::VIEW_HEIGHT() - _height, y()))};
}

void GUIWindow::castShadow(const DropShadowFilter& shadow)
{
    if (Settings::FILTER_ON())
        filters({shadow});
}

void GUIWindow::onDestroy()
{
    dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this));
    if (_spModal)
        giveBack(_spModal);
    GUIElement::onDestroy();
}
