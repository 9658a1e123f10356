#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Pen;

// A panel to choose in a GUI_KQ_ScrollableSelector. Chosen, it has a thick outline with a notch in its upper edge. The
// item itself only tells of a tap, by ElementMouseEvent::CLICK_EVENT. The selector then selects it.
class GUI_KQ_ScrollableSelectorItem : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void select();
    void deselect();
    bool bSelected() const { return _bSelected; }

    void enable();
    // Disables the item, and deselects it.
    void disable();
    bool bEnabled() const { return _bEnabled; }

    // The outline of a selected item.
    LineStyleDescriptor lineStyleDescriptor = {3, 0x79C1E5};
    // The shadow of that outline, if it has one.
    std::optional<DropShadowFilter> dropShadowSelected;

protected:
    void build() override;

    virtual void setSelectState(bool bSelected);
    // Draws the outline of a selected item or, with bDrawMask, the shape to which the background is cut.
    virtual void drawSelectionShape(Pen& pen, bool bDrawMask);

private:
    void onTap();
    void onPress();

    Ref<Shape> _shSelectionMark;
    Ref<Shape> _shBGMask;
    bool _bSelected = false;
    bool _bEnabled = true;
};
