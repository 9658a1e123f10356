#include "frame/news/GUIUserEventsIconBar.h"

#include "core/events/ElementMouseEvent.h"
#include "frame/news/BaseUserEventBubble.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "frame/news/GUIWindowUsereventLog.h"
#include "game/gateway/NewsGateway.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

namespace {

constexpr int Size = IconStripFrame::ELEMENT_SIZE;

// Returns where the icon at a place begins: the button for the log is above the first one.
double yOf(int nPlace) { return (nPlace + 1) * Size; }

bool isSame(const Ref<Data_club_user_event>& a, const Ref<Data_club_user_event>& b)
{
    return a && b && a->club_user_event_id == b->club_user_event_id;
}

// Whether an event stays until the player has dealt with it, also when its bubble is closed.
bool isKept(const Data_club_user_event& event) { return event.data_user_event->sticky > 1; }

} // namespace

void GUIUserEventsIconBar::init()
{
    _width = GameStyle::QUEUE_WIDTH;
    _height = IconStripFrame::height(MAX_ICONS);
}

void GUIUserEventsIconBar::build()
{
    _btnLog = make<GUIUserEventsIconBarIcon>(this, nullptr);
    _btnLog->setSize(Size, Size);
    _btnLog->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIUserEventsIconBar::onLog});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventUserEventList::TYPE,
                                                        {this, &GUIUserEventsIconBar::onNews});
    redraw();
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_EVENT_QUEUE_BUILT);
}

void GUIUserEventsIconBar::onDestroy()
{
    if (_bubble)
        _bubble->destroy();
    GUIElement::onDestroy();
}

// The icons

QList<GUIUserEventsIconBar::Event> GUIUserEventsIconBar::events()
{
    const Ref<Data_v_user_event_list>& list = DataStorage::UserEventList();
    QList<Event> events = list ? list->cue_list : QList<Event>();
    events.removeIf([](const Event& event) { return !event->data_user_event; });
    return events;
}

bool GUIUserEventsIconBar::isListed(const Event& event)
{
    return std::ranges::any_of(events(), [&](const Event& listed) { return isSame(listed, event); });
}

void GUIUserEventsIconBar::onNews()
{
    // While the icon of the last event is fading away, nothing else moves. onFaded() looks at the news afterwards.
    const bool bIsFading = _current && !_bubble;
    if (bIsFading)
        return;
    const bool bIsDone = _bubble && !isListed(_current);
    if (bIsDone)
        closeOutdatedBubble();
    const std::vector<Ref<GUIUserEventsIconBarIcon>> before = _icons;
    redraw();
    // A tap that comes at once is not meant for an icon that has moved to another place. But whoever is done with an
    // event expects the next one there.
    for (std::size_t i = 0; i < _icons.size() && !bIsDone; ++i)
        if (_icons[i] && i < before.size() && _icons[i] != before[i])
            Pointer::getInstance()->cameUp(_icons[i]);
    if (!_current)
        openNext();
}

// Closes the bubble of an event that is gone: it was collected or answered, or it is over.
void GUIUserEventsIconBar::closeOutdatedBubble()
{
    const Event gone = forgetCurrent();
    const Ref<BaseUserEventBubble> bubble = std::exchange(_bubble, nullptr);
    // The server does not know yet whether the player has ticked that he wants no more events of this kind.
    constexpr bool DontShow = true;
    if (bubble->bDontShow())
        markViewed(*gone, DontShow);
    bubble->destroy();
}

QList<GUIUserEventsIconBar::Event> GUIUserEventsIconBar::eventsByPlace() const
{
    QList<Event> shown = events();
    if (_current) {
        // The current event keeps its place, and the others fill those around it.
        shown.removeIf([&](const Event& event) { return isSame(event, _current); });
        while (shown.size() < _nCurrentPlace)
            shown.append(nullptr);
        shown.insert(_nCurrentPlace, _current);
    }
    return shown.mid(0, MAX_ICONS);
}

// Draws the icons anew. An icon stays as long as its event does: the player may just have put his finger on it.
void GUIUserEventsIconBar::redraw()
{
    std::vector<Ref<GUIUserEventsIconBarIcon>> old = std::exchange(_icons, {});
    for (const Event& event : eventsByPlace()) {
        Ref<GUIUserEventsIconBarIcon> icon;
        const auto known =
            std::ranges::find_if(old, [&](const auto& other) { return other && isSame(other->event(), event); });
        if (known != old.end()) {
            icon = std::exchange(*known, nullptr);
            icon->event(event);
        } else if (event) {
            icon = makeIcon(event);
        }
        if (icon)
            icon->move(0, yOf(int(_icons.size())));
        _icons.push_back(icon);
    }
    for (const Ref<GUIUserEventsIconBarIcon>& icon : old) {
        if (icon)
            icon->destroy();
    }
    _frame.draw(this, Size, int(_icons.size()), events().size() > MAX_ICONS);
}

Ref<GUIUserEventsIconBarIcon> GUIUserEventsIconBar::makeIcon(const Event& event)
{
    const auto icon = make<GUIUserEventsIconBarIcon>(this, event);
    icon->setSize(Size, Size);
    icon->addEventListener(ElementMouseEvent::PRESS_EVENT, {this, &GUIUserEventsIconBar::onIconPressed});
    icon->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIUserEventsIconBar::onIconClicked});
    return icon;
}

// What the player wants to read

void GUIUserEventsIconBar::onLog() { make<GUIWindowUsereventLog>(); }

// Notes which event the player wants to read: the press itself ends the bubble that is open, and until the finger is
// lifted the icons may have moved up.
void GUIUserEventsIconBar::onIconPressed(const ElementMouseEvent& event)
{
    const Event pressed = as<GUIUserEventsIconBarIcon>(event.element())->event();
    _bHasPressedCurrent = isSame(pressed, _current);
    if (_current && !_bHasPressedCurrent)
        _next = pressed;
}

void GUIUserEventsIconBar::onIconClicked(const ElementMouseEvent& event)
{
    const Event tapped = as<GUIUserEventsIconBarIcon>(event.element())->event();
    // The event may have opened while the finger rested on its icon. Then the end of that tap must not close it.
    if (!isSame(tapped, _current) || _bHasPressedCurrent)
        choose(tapped);
}

bool GUIUserEventsIconBar::openChallenge()
{
    const QList<Event> all = events();
    const auto challenge = std::ranges::find_if(all, [](const Event& event) {
        return event->data_user_event->category == u"torvel1on1" && event->data_user_event->name == u"1on1_challenged";
    });
    if (challenge == all.end())
        return false;
    choose(*challenge);
    return true;
}

// Opens the event, or closes it if it is open already and need not stay until the player has dealt with it.
void GUIUserEventsIconBar::choose(const Event& event)
{
    if (!_current)
        return open(event);
    if (isSame(event, _current)) {
        if (_bubble && !isKept(*event))
            _bubble->close();
        return;
    }
    // If another event is open, it closes first. Once its icon has faded away, onFaded() opens the next one.
    _next = event;
    if (_bubble)
        _bubble->close();
    // The icon of a kept event does not fade away, so there is nothing to wait for.
    if (!_current)
        open(event);
}

void GUIUserEventsIconBar::open(const Event& event)
{
    const auto shown =
        std::ranges::find_if(_icons, [&](const auto& icon) { return icon && isSame(icon->event(), event); });
    _current = event;
    // An event without an icon gets one below the others, or in the place of the last one.
    _nCurrentPlace = std::min(int(shown - _icons.begin()), MAX_ICONS - 1);
    if (shown == _icons.end())
        redraw();
    const Ref<GUIUserEventsIconBarIcon> icon = _icons[std::size_t(_nCurrentPlace)];
    icon->select(true);
    _bubble = make<BaseUserEventBubble>(icon, event);
    _bubble->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIUserEventsIconBar::onBubbleClosed});
}

// What becomes of a read event

void GUIUserEventsIconBar::onBubbleClosed()
{
    const Ref<BaseUserEventBubble> bubble = std::exchange(_bubble, nullptr);
    const Ref<GUIUserEventsIconBarIcon> icon = _icons[std::size_t(_nCurrentPlace)];
    if (isKept(*_current) && !bubble->bIsDone()) {
        forgetCurrent();
        icon->select(false);
        // No icon moves here. If another one is pressed just now, its own click opens the event.
        _next = nullptr;
        return;
    }
    markViewed(*_current, bubble->bDontShow());
    tween(icon, IconStripFrame::FADE_TIME, {TweenTo::scaleX(0), TweenTo::scaleY(0)},
          {.ease = Ease::BackIn, .onComplete = {this, &GUIUserEventsIconBar::onFaded}});
}

GUIUserEventsIconBar::Event GUIUserEventsIconBar::forgetCurrent()
{
    _nCurrentPlace = -1;
    return std::exchange(_current, nullptr);
}

void GUIUserEventsIconBar::markViewed(const Data_club_user_event& event, bool bDontShow)
{
    // A refusal is not told, since the player is done with the event.
    _viewing.start(NewsGateway::view(event, bDontShow), {}, untold());
}

void GUIUserEventsIconBar::onFaded()
{
    const Event read = forgetCurrent();
    if (const Ref<Data_v_user_event_list>& list = DataStorage::UserEventList())
        list->cue_list.removeIf([&](const Event& event) { return isSame(event, read); });
    redraw();
    openNext();
}

void GUIUserEventsIconBar::openNext()
{
    const Event next = std::exchange(_next, nullptr);
    if (next && isListed(next))
        open(next);
}
