#pragma once

#include "core/ui/container/GUIBlittedScrollPane.h"

class StyleGUIOneWayScrollPane : public StyleGUIBlittedScrollPane {
public:
    explicit StyleGUIOneWayScrollPane(Qt::Orientation direction);
};

// The base of the panes that scroll in one direction only. The scroll bar is hidden, but tells how far the content is
// scrolled. ScrollEvent::EVENT tells of each move, by the player or by a call.
class GUIOneWayScrollPane : public GUIBlittedScrollPane {
public:
    // Measures the content anew; call it after each change of the content. bScrollToEnd also scrolls to the end.
    void update(bool bScrollToEnd = false);

    GUIScrollBar* scrollBar() const { return scrollBarY() ? scrollBarY() : scrollBarX(); }

protected:
    GUIOneWayScrollPane(Sprite* spParent, const Ref<StyleGUIBlittedScrollPane>& style);
    // Other panes have an event for each direction, this one has the same for both.
    QString scrollEventType(bool bVertical) const override;
};
