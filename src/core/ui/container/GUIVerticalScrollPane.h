#pragma once

#include "core/ui/container/GUIOneWayScrollPane.h"

class StyleGUIVerticalScrollPane : public StyleGUIOneWayScrollPane {
public:
    StyleGUIVerticalScrollPane() : StyleGUIOneWayScrollPane(Qt::Vertical) {}
};

class GUIVerticalScrollPane : public GUIOneWayScrollPane {
public:
    explicit GUIVerticalScrollPane(Sprite* spParent) : GUIOneWayScrollPane(spParent, make<StyleGUIVerticalScrollPane>())
    {}

    // Scrolls to a place: 0 is the start of the content, what follows lies below 0.
    void scrollVertically(double nY) { scrollTo(axisY(), nY); }

    const Ref<StyleGUIBlittedScrollPane>& styleGUIVerticalScrollPane() const { return styleGUIBlittedScrollPane(); }
};
