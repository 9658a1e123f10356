#pragma once

#include "core/ui/container/GUIBlittedScrollPane.h"

class StyleGUIOneWayScrollPane : public StyleGUIBlittedScrollPane {
public:
    explicit StyleGUIOneWayScrollPane(Qt::Orientation direction);
};

// A pane that scrolls only up and down, or only sideways. It shows no scroll bar, but has one that tells how far it is
// scrolled. Each move along that way is told by ScrollEvent::EVENT, whoever makes it.
class GUIOneWayScrollPane : public GUIBlittedScrollPane {
public:
    // Measures the content anew, which must follow each change of it. With bScrollToEnd, content that is longer than
    // the pane is shown from its end.
    void update(bool bScrollToEnd = false);

    GUIScrollBar* scrollBar() const { return scrollBarY() ? scrollBarY() : scrollBarX(); }

protected:
    GUIOneWayScrollPane(Sprite* spParent, const Ref<StyleGUIBlittedScrollPane>& style);
    QString scrollEventType(bool bVertical) const override;
};
