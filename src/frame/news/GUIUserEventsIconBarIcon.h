#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class Data_club_user_event;
class GUIImage;

// An icon of the news strip: that of an event or, without an event, that of the log.
class GUIUserEventsIconBarIcon : public GUIButtonBehavior {
public:
    GUIUserEventsIconBarIcon(Sprite* spParent, const Ref<Data_club_user_event>& event);

    // Marks the icon while its bubble is open.
    void select(bool bSelect) { drawBackground(bSelect); }
    const Ref<Data_club_user_event>& event() const { return _event; }
    // Replaces the event by its latest row.
    void event(const Ref<Data_club_user_event>& event) { _event = event; }

protected:
    void build() override;

private:
    void drawBackground(bool bSelected);

    Ref<Data_club_user_event> _event;
};
