#pragma once

#include "core/ui/container/GUIOneWayScrollPane.h"

class StyleGUIVerticalScrollPane : public StyleGUIOneWayScrollPane {
public:
    StyleGUIVerticalScrollPane() : StyleGUIOneWayScrollPane(Qt::Vertical) {}
};

// A pane that scrolls only up and down.
class GUIVerticalScrollPane : public GUIOneWayScrollPane {
public:
    explicit GUIVerticalScrollPane(Sprite* spParent) : GUIOneWayScrollPane(spParent, make<StyleGUIVerticalScrollPane>())
    {}

    // Scrolls to an offset, which is 0 at the start of the content and negative further on.
    void scrollVertically(double nY) { scrollTo(axisY(), nY); }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIVerticalScrollPane() const { return styleGUIBlittedScrollPane(); }
};
