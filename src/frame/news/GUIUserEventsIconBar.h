#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"
#include "frame/iconStrip/IconStripFrame.h"

class BaseUserEventBubble;
class Data_club_user_event;
class ElementMouseEvent;
class GUIUserEventsIconBarIcon;

// Shows the club's news at the right edge of the stage: a button for the log of the past events, and below it an icon
// for each of the first new ones, which opens its bubble. When the player has read an event, its icon goes.
class GUIUserEventsIconBar : public GUIElement {
public:
    static constexpr int MAX_ICONS = 6;

    using GUIElement::GUIElement;

    // Opens the first challenge to a one-on-one match that waits for an answer. Returns false when there is none.
    bool openChallenge();

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    using Event = Ref<Data_club_user_event>;

    static QList<Event> events();
    // Whether the event is still among the news.
    static bool isListed(const Event& event);
    void onNews();
    void closeOutdatedBubble();
    void redraw();
    // Returns the events whose icons are shown, by their places; nullptr for a place that stays empty.
    QList<Event> eventsByPlace() const;
    Ref<GUIUserEventsIconBarIcon> makeIcon(const Event& event);

    void onLog();
    void onIconPressed(const ElementMouseEvent& event);
    void onIconClicked(const ElementMouseEvent& event);
    void choose(const Event& event);
    void open(const Event& event);

    void onBubbleClosed();
    // Tells the server that the player has read the event. With bDontShow he wants no more of this kind.
    void markViewed(const Data_club_user_event& event, bool bDontShow);
    void onFaded();
    // Leaves no event current, and returns the one that was.
    Event forgetCurrent();
    void openNext();

    IconStripFrame _frame;
    Ref<GUIUserEventsIconBarIcon> _btnLog;
    // The icons by their places; nullptr for an empty one.
    std::vector<Ref<GUIUserEventsIconBarIcon>> _icons;
    // The event whose bubble is open or, if there is none, whose icon is just fading away; otherwise nullptr. Its icon
    // keeps its place when news come.
    Event _current;
    int _nCurrentPlace = -1;
    Ref<BaseUserEventBubble> _bubble;
    // The event that the player wants to read as soon as the current one is gone.
    Event _next;
    // Whether the last press was on the icon of the event that was current then.
    bool _bHasPressedCurrent = false;
    PendingWrite _viewing;
};
