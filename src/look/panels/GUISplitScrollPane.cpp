#include "look/panels/GUISplitScrollPane.h"

#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"

#include <numbers>

void GUISplitScrollPane::init()
{
    // The pane itself takes no taps. Otherwise the shadows would keep them from the rows.
    mouseEnabled(false);
}

void GUISplitScrollPane::build()
{
    const StyleGUISplitScrollPane& style = *_styleGUISplitScrollPane;
    const double nLeft = style.nWidthLeft;
    _rightPane = make<GUIBlittedScrollPane>(this);
    drawShadows();
    _leftPane = make<GUIBlittedScrollPane>(this);

    StyleGUIBlittedScrollPane& left = *_leftPane->styleGUIBlittedScrollPane();
    left.bScrollVertically = style.bVerticalScrollable;
    left.nXPosMask = style.nXPosMask;
    // The scroll bar stands on the right. On the left it would push the sections into each other.
    left.sAlignScrollBar = GUI_Enum_Alignment::RIGHT;
    _leftPane->setSize(_width, _height);
    _leftPane->setHitArea(0, 0, nLeft, _height);

    StyleGUIBlittedScrollPane& right = *_rightPane->styleGUIBlittedScrollPane();
    right.bScrollVertically = style.bVerticalScrollable;
    right.bScrollHorizontally = true;
    right.bOneDirectionAtATime = true;
    right.bContinueScrollingOutsideBox = true;
    // The scroll bar for the way up and down is that of the left pane.
    right.bOnlyBarXOverContent = true;
    _rightPane->setSize(_leftPane->getContainerWidth() - nLeft, _height);
    _rightPane->move(nLeft, 0);

    _leftPane->addEventListener(ScrollEvent::SCROLL_Y_EVENT, {this, &GUISplitScrollPane::alignRightPane});
    _rightPane->addEventListener(ScrollEvent::SCROLL_Y_EVENT, {this, &GUISplitScrollPane::alignLeftPane});
    _rightPane->addEventListener(ScrollEvent::SCROLL_X_EVENT, {this, &GUISplitScrollPane::onScrolledSideways});
    for (GUIBlittedScrollPane* const pane : {_leftPane.get(), _rightPane.get()}) {
        pane->addEventListener(DragEvent::START_DRAG_EVENT, {this, &GUISplitScrollPane::onDrag});
        pane->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUISplitScrollPane::onDrag});
        pane->addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUISplitScrollPane::onPress});
    }
}

void GUISplitScrollPane::drawShadows()
{
    constexpr double TopHeight = 12;
    const StyleGUISplitScrollPane& style = *_styleGUISplitScrollPane;
    const double w = _width - style.nWidthLeft, nHeight = _height + style.nShadowAbove + style.nShadowBelow;
    // The shadows lie at the left, the right and the upper edge. Each is a shape of its own: one picture of all three
    // would be as large as the list.
    const auto shadow = [&](double x) {
        const Ref<Shape> shDarken = ShapePool::getShape(this);
        shDarken->x(style.nWidthLeft + x);
        shDarken->y(-style.nShadowAbove);
        shDarken->alpha(0.5);
        return Pen(shDarken);
    };
    shadow(0).drawRect(0, 0, style.nShadowWidth, nHeight,
                       ColorGradientDescriptor{{0, 0, 0}, {0.75, 0.25, 0}, {0, 150, 255}});
    shadow(w - style.nShadowWidth)
        .drawRect(0, 0, style.nShadowWidth, nHeight,
                  ColorGradientDescriptor{{0, 0, 0}, {0, 0.25, 0.75}, {0, 105, 255}});
    shadow(0).drawRoundRect(0, 0, w, TopHeight, Rounding(0, Style::ROUNDING(), 0, 0),
                            ColorGradientDescriptor{{0, 0}, {0.3, 0}, {0, 255}, std::numbers::pi / 2});
}

KQSprite* GUISplitScrollPane::leftContainer() const { return _leftPane->getContainer(); }
KQSprite* GUISplitScrollPane::rightContainer() const { return _rightPane->getContainer(); }

void GUISplitScrollPane::update(double nHeight)
{
    _leftPane->setContentSize(Unset, nHeight);
    _rightPane->setContentSize(_styleGUISplitScrollPane->nWidthHorizontalContent, nHeight);
    alignRightPane();
}

// Scroll positions

double GUISplitScrollPane::getScrollHeight() const { return _leftPane->getScrollHeight(); }
double GUISplitScrollPane::getVisibleHeight() const { return _leftPane->getVisibleHeight(); }
double GUISplitScrollPane::getVerticalScrollContentY() const { return _leftPane->getScrollContentY(); }
bool GUISplitScrollPane::isVerticalScrollBarVisible() const { return _leftPane->isVerticalScrollBarVisible(); }

void GUISplitScrollPane::setScrollPosition(double nY)
{
    _leftPane->scrollVertically(nY);
    alignRightPane();
}

void GUISplitScrollPane::alignRightPane() { _rightPane->scrollVertically(getVerticalScrollContentY()); }

void GUISplitScrollPane::alignLeftPane() { _leftPane->scrollVertically(_rightPane->getScrollContentY()); }

void GUISplitScrollPane::onScrolledSideways()
{
    dispatchEvent(ScrollEvent(ScrollEvent::SCROLL_X_EVENT, this, rightContainer()->x()));
}

// Keeps the content of the other pane from taking taps while the finger moves this one.
void GUISplitScrollPane::onDrag(const DragEvent& event)
{
    const Ref<GUIBlittedScrollPane>& other = event.target() == _leftPane ? _rightPane : _leftPane;
    if (event.type() == DragEvent::START_DRAG_EVENT)
        other->startScroll();
    else
        other->stopScroll();
}

// Stops both panes when the finger is put on one that is still moving. Neither takes a tap until the finger is lifted.
void GUISplitScrollPane::onPress()
{
    // A pane that is still moving has taken the finger at once.
    const Finger& finger = *Finger::getInstance();
    const bool bWasMoving = finger.holds(_leftPane) || finger.holds(_rightPane);
    if (!bWasMoving)
        return;
    _leftPane->stopRun();
    _rightPane->stopRun();
}

void GUISplitScrollPane::enable()
{
    _bEnabled = true;
    _leftPane->enable();
    _rightPane->enable();
}

void GUISplitScrollPane::disable()
{
    _bEnabled = false;
    _leftPane->disable();
    _rightPane->disable();
}
