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
    // Whether the screen's bus hears when the finger moves the content, and when it is lifted.
    bool bDispatchMouseMoveEvents = false;
    // Whether the content still follows a finger that has left the pane.
    bool bContinueScrollingOutsideBox = false;
    // The seconds for which the content runs on after a flick. The marks of aAlphaOverscroll take as long to vanish.
    double nSwipeDuration = 0.4;
    // Who pulls the content beyond its end sees a mark at the edge. These are its alphas, from the edge inwards.
    std::vector<double> aAlphaOverscroll = {0.5, 0.2, 0};
    // Whether the content waits until the finger has moved further than for a tap. Otherwise it follows from the first
    // point on. (The name is older than this rule: nothing is cached any more.)
    bool bUseBitmapCaching = true;
    // How far a step of the wheel scrolls.
    int nPixelScrollPerDelta = 20;

    // Whether the pane does without scroll bars.
    bool bMobileUsage = false;
    // Whether only the horizontal scroll bar is shown, and takes no room from the content: it lies over its lower edge.
    bool bOnlyBarXOverContent = false;
    double nScrollBarSize = Style::SCROLLBAR_SIZE();
    QString sAlignScrollBar = Style::RTL() ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT;

    // The free height below the content.
    double nMarginBottom = 0;
    // The left edge of what is seen. Below 0 the content may stick out of the pane there.
    int nXPosMask = 0;

    bool bDrawBackground = false;
    ColorGradientDescriptor colorGradDescrBG = {{0xFFFFFF, 0xFFFFFF}, {0.2, 0.1}, {0, 255}, std::numbers::pi / 2};
    double lineThickness = 0;
    Rgb lineColor = 0;
    double lineAlpha = 0;
    Rounding rounding = Rounding(0, 0, 0, 0);
};

// The scroll pane: a window on content of any size, which is moved by finger, wheel or scroll bar. (Nothing is blitted
// any more.)
//
//     _scrollPane = make<GUIBlittedScrollPane>(getContainer());
//     _scrollPane->setSize(300, 200);
//     ... make elements in _scrollPane->getContainer(), getContainerWidth() wide ...
//     _scrollPane->update();
//
// While it moves, the content takes no taps. ScrollEvent::SCROLL_X_EVENT and SCROLL_Y_EVENT tell of each move.
// DragEvent::START_DRAG_EVENT comes when the finger begins to pull the content or the thumb of a scroll bar, and
// STOP_DRAG_EVENT when all rests again. A touch that has moved nothing also ends with STOP_DRAG_EVENT.
class GUIBlittedScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* getContainer() const { return _spContainer; }
    // Returns the width that the vertical scroll bar leaves, even while the bar is hidden.
    double getContainerWidth() const;
    // Returns the height that the horizontal scroll bar leaves; while the bar is hidden, that of the pane.
    double getContainerHeight() const;

    // Measures the content anew; call it after each change of the content. If the size has changed, the two flags
    // scroll to the end. nFixWidth and nFixHeight are sizes to use instead of measuring; -1 measures.
    void update(bool bScrollToBottom = false, bool bScrollToRight = false, double nFixWidth = -1,
                double nFixHeight = -1);
    // Updates the pane for content of this size, instead of measuring it. An Unset side is measured.
    void setContentSize(double nWidth, double nHeight) { update(false, false, nWidth, nHeight); }

    // Moves the content to this offset, which is 0 at its start and negative further on. In a direction in which the
    // pane scrolls, the content stops at its ends. A ScrollEvent is sent only if the offset lies beyond them, so that
    // two panes which follow each other's events come to rest. Only the vertical offset is rounded.
    void scrollVertically(double nY);
    void scrollHorizontally(double nX);

    // Keeps taps from the content until stopScroll(), for an owner who moves this pane along with another one.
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

    // Sets the area in which the finger can scroll also where the content is empty. Without this call that is the whole
    // pane, also after a resize().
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
    // Scrolls to a position, but not beyond the ends. Sends a ScrollEvent if the content has moved.
    void scrollTo(ScrollAxis* axis, double nPosition);

private:
    Ref<ScrollAxis> makeAxis(Qt::Orientation direction);
    void drawFrame();
    void placeScrollBars();
    // Returns what a scroll bar takes of the room for the content.
    double nBarRoom() const;
    void fitToContent();
    void drawHitArea(const QRectF& area);
    // Sends a ScrollEvent unless the content is at this position.
    void dispatchScrollUnlessAt(ScrollAxis* axis, double nPosition);
    void dispatchScroll(const ScrollAxis* axis);

    void onScrollBar(const ScrollEvent& event);
    void onScrollBarDrag(const DragEvent& event);
    void onWheel(const PointerEvent& event);

    void onPress(const PointerEvent& event);
    void onMove();
    void onRelease();
    void forgetFinger();
    // Notes how far the finger has moved since the press, and lets the marks at the edges grow. The content stays.
    void pull(const QPointF& way);
    // Moves the content as far as it was pulled.
    void followPull();
    // Whether the finger must still show in which one direction it moves the content.
    bool isDirectionOpen() const;
    void chooseDirection();
    // Returns the part of a way that goes along the axis; 0 if the finger moves only the other one.
    double wayAlong(const ScrollAxis* axis, const QPointF& way) const;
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
    Ref<KQSprite> _spHitArea;
    bool _bHasOwnHitArea = false;
    Ref<GUIText> _txtEmpty;
    MouseWheelControl _ctrMouseWheel;
    ScreenBus _screenBus;

    // The two directions; nullptr where the pane does not scroll.
    Ref<ScrollAxis> _axisX;
    Ref<ScrollAxis> _axisY;
    // The directions in which the pane scrolls.
    std::vector<ScrollAxis*> _axes;
    // The only direction in which the finger moves the content; nullptr if it moves it in all.
    ScrollAxis* _onlyAxis = nullptr;
    // The size of the content at the last update().
    int _nUsedWidth = 0;
    int _nUsedHeight = 0;
    double _nVisibleHeight = 0;

    // Where the finger came down.
    QPointF _pHeld;
    bool _bEnabled = true;
};
