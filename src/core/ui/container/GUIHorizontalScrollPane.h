#pragma once

#include "core/ui/container/GUIOneWayScrollPane.h"

class StyleGUIHorizontalScrollPane : public StyleGUIOneWayScrollPane {
public:
    StyleGUIHorizontalScrollPane() : StyleGUIOneWayScrollPane(Qt::Horizontal) {}
};

// A pane that scrolls sideways only.
class GUIHorizontalScrollPane : public GUIOneWayScrollPane {
public:
    explicit GUIHorizontalScrollPane(Sprite* spParent)
        : GUIOneWayScrollPane(spParent, make<StyleGUIHorizontalScrollPane>())
    {}

    // Scrolls to an offset, which is 0 at the start of the content and negative further on.
    void scrollHorizontally(double nX) { scrollTo(axisX(), nX); }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIHorizontalScrollPane() const { return styleGUIBlittedScrollPane(); }
};
