#pragma once

#include "core/message/ScreenBus.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/behavior/MouseWheelControl.h"
#include "core/ui/elements/GUIElement.h"

#include <numbers>

class DragEvent;
class GUIScrollBar;
class GUIText;
class PointerEvent;
class ScrollAxis;
class ScrollEvent;
class Shape;

class StyleGUIBlittedScrollPane : public Object {
public:
    bool bScrollHorizontally = false;
    bool bScrollVertically = true;
    // Whether a pane that scrolls in both directions moves only in the one in which the finger has begun to pull.
    bool bOneDirectionAtATime = false;
    // Whether the pane tells the screen's bus of moves and releases, so that a slide show around the pane keeps still
    // meanwhile.
    bool bDispatchMouseMoveEvents = false;
    // Whether the content still follows a finger that has left the pane.
    bool bContinueScrollingOutsideBox = false;
    // The seconds that the content runs on after a flick, and that the marks of an edge take to go.
    double nSwipeDuration = 0.4;
    // The alphas of the marks that show an end of the content, from the edge inwards.
    std::vector<double> aAlphaOverscroll = {0.5, 0.2, 0};
    // Whether the content waits until the finger has moved further than for a tap; else it follows from the first point
    // on. Nothing is cached any more: only the name is older than that.
    bool bUseBitmapCaching = true;
    int nPixelScrollPerDelta = 20;

    // Whether the pane does without scroll bars.
    bool bMobileUsage = false;
    double nScrollBarSize = Style::SCROLLBAR_SIZE();
    QString sAlignScrollBar = Style::RTL() ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT;

    // The free height below the content.
    double nMarginBottom = 0;
    // The left edge of what is seen: below 0 the content may stick out there.
    int nXPosMask = 0;

    bool bDrawBackground = false;
    ColorGradientDescriptor colorGradDescrBG = {{0xFFFFFF, 0xFFFFFF}, {0.2, 0.1}, {0, 255}, std::numbers::pi / 2};
    double lineThickness = 0;
    Rgb lineColor = 0;
    double lineAlpha = 0;
    Rounding rounding = Rounding(0, 0, 0, 0);
};

// A window on content of any size, which is moved by finger, wheel or scroll bar:
//
//     _scrollPane = make<GUIBlittedScrollPane>(getContainer());
//     _scrollPane->setSize(300, 200);
//     ... make elements in _scrollPane->getContainer(), getContainerWidth() wide ...
//     _scrollPane->update();
//
// While it moves, the content takes no taps. It is drawn as always: lists make and draw only what is seen, whatever
// their length. Events: ScrollEvent::SCROLL_X_EVENT and SCROLL_Y_EVENT, and DragEvent::START_DRAG_EVENT and
// STOP_DRAG_EVENT around the moves by finger or by a bar's thumb; a touch that moved nothing also ends with the latter.
class GUIBlittedScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* getContainer() const { return _spContainer; }
    // Returns the width beside the scroll bar, also while that is hidden.
    double getContainerWidth() const;
    // Returns the height above the scroll bar, or that of the pane while no bar is seen.
    double getContainerHeight() const;

    // Measures the content anew; call it after each change of the content. If the size has changed, the two flags show
    // the content from its end. nFixWidth and nFixHeight take the place of what would be measured; -1 measures.
    void update(bool bScrollToBottom = false, bool bScrollToRight = false, double nFixWidth = -1,
                double nFixHeight = -1);
    // Updates the pane for content of this size, instead of measuring it. An Unset side is measured.
    void setContentSize(double nWidth, double nHeight) { update(false, false, nWidth, nHeight); }

    // Puts the content at this offset, 0 or less. In a direction in which the pane scrolls, content that would go
    // beyond its end stops there, and only that is told by an event.
    void scrollVertically(double nY);
    void scrollHorizontally(double nX);

    // Begins a move for an owner who moves this pane along with another one. Until stopScroll() the content takes no
    // taps.
    void startScroll();
    void stopScroll();
    // Stops content that still runs on after a flick.
    void stopRun();

    // Returns the width of all the content.
    double getScrollWidth() const;
    double getScrollHeight() const;
    double getVisibleHeight() const { return _nVisibleHeight; }
    double getScrollContentY() const { return _spContainer->y(); }

    // Returns nullptr in a direction that does not scroll.
    GUIScrollBar* scrollBarX() const;
    GUIScrollBar* scrollBarY() const;
    bool isHorizontalScrollBarVisible() const;
    bool isVerticalScrollBarVisible() const;

    // Sets the area in which a finger between the content's elements can scroll, whatever size the pane has. Without it
    // that is the whole pane.
    void setHitArea(double nX, double nY, double nWidth, double nHeight);

    // Shows a text in the middle of a pane that has no other content.
    void setEmptyText(const QString& locaKey);

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIBlittedScrollPane() const { return _styleGUIBlittedScrollPane; }
    void styleGUIBlittedScrollPane(const Ref<StyleGUIBlittedScrollPane>& style) { _styleGUIBlittedScrollPane = style; }

protected:
    void build() override;
    void doResize() override;

    virtual QString scrollEventType(bool bVertical) const;
    // Returns nullptr in a direction that does not scroll.
    ScrollAxis* axisX() const { return _axisX; }
    ScrollAxis* axisY() const { return _axisY; }
    // Scrolls to a position, or up to the end. Sends an event if that moved the content.
    void scrollTo(ScrollAxis* axis, double nPosition);

private:
    Ref<ScrollAxis> makeAxis(Qt::Orientation direction);
    void drawFrame();
    void placeScrollBars();
    void fitContent();
    void drawHitArea(const QRectF& area);
    // Sends a scroll event if the content is no longer where it was before.
    void settle(ScrollAxis* axis, double nBefore);
    void dispatchScroll(const ScrollAxis* axis);

    void onScrollBar(const ScrollEvent& event);
    void onScrollBarDrag(const DragEvent& event);
    void onWheel(const PointerEvent& event);

    void onPress(const PointerEvent& event);
    void onMove();
    void onRelease();
    void forgetFinger();
    void chooseDirection();
    bool isScrolling() const { return !_spContainer->mouseChildren(); }
    void onRun();
    void onStop();

    Ref<StyleGUIBlittedScrollPane> _styleGUIBlittedScrollPane = make<StyleGUIBlittedScrollPane>();
    Ref<Shape> _shBG;
    // The window that shows the content, moved to the right where a scroll bar stands on the left.
    Ref<KQSprite> _spWindow;
    Ref<KQSprite> _spContainer;
    Ref<Shape> _shOutline;
    Ref<Shape> _shMask;
    Ref<KQSprite> _shHitArea;
    bool _bHasOwnHitArea = false;
    Ref<GUIText> _txtEmpty;
    MouseWheelControl _ctrMouseWheel;
    ScreenBus _screenBus;

    // The two directions; nullptr where the pane does not scroll.
    Ref<ScrollAxis> _axisX;
    Ref<ScrollAxis> _axisY;
    // The directions in which the pane scrolls.
    std::vector<ScrollAxis*> _axes;
    // The only direction in which the finger moves the content; nullptr for all.
    ScrollAxis* _onlyAxis = nullptr;
    int _nUsedWidth = 0;
    int _nUsedHeight = 0;
    double _nVisibleHeight = 0;

    // Where the finger came down.
    QPointF _pHeld;
    bool _bEnabled = true;
};
