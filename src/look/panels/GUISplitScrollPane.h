#pragma once

#include "core/ui/elements/GUIElement.h"

class DragEvent;
class GUIBlittedScrollPane;
class ScrollEvent;

class StyleGUISplitScrollPane : public Object {
public:
    double nWidthLeft = 0;
    // The width of the right section's content.
    double nWidthHorizontalContent = 400;
    bool bVerticalScrollable = true;
    // Where the visible part of the left section begins. Below 0 its content may stick out of the pane.
    int nXPosMask = 0;

    // The shadows on the right section, which seems to lie deeper. They can go on above and below the pane.
    double nShadowWidth = 26;
    double nShadowAbove = 0;
    double nShadowBelow = 0;
};

// Content in two sections, which scroll up and down together. The right one also scrolls sideways, and tells of that by
// ScrollEvent::SCROLL_X_EVENT, with the offset of its content in points: 0 or below.
class GUISplitScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* leftContainer() const;
    KQSprite* rightContainer() const;

    // Sets the height of the content. Call it after each change of the content.
    void update(double nHeight);

    // Returns the height of all the content.
    double getScrollHeight() const;
    double getVisibleHeight() const;
    // Returns how far the content is moved: 0 or below. setScrollPosition() moves it there.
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
    void alignRightPane();
    void alignLeftPane();
    void onScrolledSideways();
    void onDrag(const DragEvent& event);
    void onPress();

    Ref<StyleGUISplitScrollPane> _styleGUISplitScrollPane = make<StyleGUISplitScrollPane>();
    // The panes of the two sections. The left one is as wide as this element, since it also holds the scroll bar at the
    // right edge; but it takes touches only on the left section.
    Ref<GUIBlittedScrollPane> _leftPane;
    Ref<GUIBlittedScrollPane> _rightPane;
    bool _bEnabled = true;
};
