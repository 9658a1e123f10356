#pragma once

#include "core/ui/elements/GUIElement.h"

class DragEvent;
class GUIBlittedScrollPane;
class ScrollEvent;

class StyleGUISplitScrollPane : public Object {
public:
    double nWidthLeft = 0;
    // The width of all that scrolls sideways.
    double nWidthHorizontalContent = 400;
    bool bVerticalScrollable = true;
    // The left edge of what is seen on the left: below 0 the content may stick out there.
    int nXPosMask = 0;

    // The shadows on the right section, which lies deeper. They can go on above and below the pane.
    double nShadowWidth = 26;
    double nShadowAbove = 0;
    double nShadowBelow = 0;
};

// Content in two sections, which a finger moves up and down as one. Only the right one also moves sideways, by a finger
// on it. Tells of the latter by ScrollEvent::SCROLL_X_EVENT, with the offset of the right content in points: 0 or
// below.
class GUISplitScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* leftContainer() const;
    KQSprite* rightContainer() const;

    // Fits the pane to a content of that height. Must follow a change of the content.
    void update(double nHeight);

    // Returns the height of all the content.
    double getScrollHeight() const;
    double getVisibleHeight() const;
    // Returns how far the content is moved: 0 or below.
    double getVerticalScrollContentY() const;
    void setScrollPosition(double nY);
    bool isVerticalScrollBarVisible() const;

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    const Ref<StyleGUISplitScrollPane>& styleGUISplitScrollPane() const { return _styleGUISplitScrollPane; }

protected:
    void init() override;
    void build() override;

private:
    void drawShadows();
    void onScrollVertically();
    void onScrollRight();
    void onScrollHorizontally();
    void onDrag(const DragEvent& event);
    void onPress();

    Ref<StyleGUISplitScrollPane> _styleGUISplitScrollPane = make<StyleGUISplitScrollPane>();
    // The panes of the two sections. Both reach over the full height and move up and down together. The vertical one
    // takes touches on the left, and holds the scroll bar on the right.
    Ref<GUIBlittedScrollPane> _scrollPaneVertical;
    Ref<GUIBlittedScrollPane> _scrollPaneHorizontal;
    bool _bEnabled = true;
};
