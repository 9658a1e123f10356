#include "core/ui/container/GUIOneWayScrollPane.h"

#include "core/events/ScrollEvent.h"
#include "core/ui/container/ScrollAxis.h"

StyleGUIOneWayScrollPane::StyleGUIOneWayScrollPane(Qt::Orientation direction)
{
    bScrollVertically = direction == Qt::Vertical;
    bScrollHorizontally = direction == Qt::Horizontal;
    // Hides the scroll bar.
    bMobileUsage = true;
    nSwipeDuration = 0.6;
    // The marks at the ends of the content are stronger than in other panes.
    aAlphaOverscroll = {1, 0.7, 0};
}

GUIOneWayScrollPane::GUIOneWayScrollPane(Sprite* spParent, const Ref<StyleGUIBlittedScrollPane>& style)
    : GUIBlittedScrollPane(spParent)
{
    styleGUIBlittedScrollPane(style);
}

void GUIOneWayScrollPane::update(bool bScrollToEnd)
{
    GUIBlittedScrollPane::update();
    ScrollAxis* const axis = axisY() ? axisY() : axisX();
    if (bScrollToEnd && !bIsDestroyed())
        scrollTo(axis, axis->end());
}

QString GUIOneWayScrollPane::scrollEventType(bool) const { return ScrollEvent::EVENT; }
