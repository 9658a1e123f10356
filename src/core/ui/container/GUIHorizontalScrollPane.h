#pragma once

#include "core/ui/container/GUIOneWayScrollPane.h"

class StyleGUIHorizontalScrollPane : public StyleGUIOneWayScrollPane {
public:
    StyleGUIHorizontalScrollPane() : StyleGUIOneWayScrollPane(Qt::Horizontal) {}
};

// Scrolls sideways only. scrollVertically() still shifts the content, but sends no ScrollEvent.
class GUIHorizontalScrollPane : public GUIOneWayScrollPane {
public:
    explicit GUIHorizontalScrollPane(Sprite* spParent)
        : GUIOneWayScrollPane(spParent, make<StyleGUIHorizontalScrollPane>())
    {}

    // Scrolls to a place: 0 is the start of the content, what follows lies below 0.
    void scrollHorizontally(double nX) { scrollTo(axisX(), nX); }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIHorizontalScrollPane() const { return styleGUIBlittedScrollPane(); }
};
