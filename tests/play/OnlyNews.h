#pragma once

#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/news/NotificationSystem.h"
#include "gamehost/Rows.h"
#include "play/Play.h"

// Makes these events the player's only current news, and tells the client. In all auctions another club leads,
// so that no news come of them meanwhile.
inline void tellOnly(GameHost& host, const QList<Value>& events)
{
    for (Value auction : host.rows().table(u"transferplayer"_s))
        auction.set(u"bidder_club_id"_s, 7003);
    for (const Value& old : host.rows().table(u"club_user_event"_s))
        host.rows().remove(u"club_user_event"_s, old);
    Value list = host.rows().row(u"v_user_event_list"_s);
    for (const QString& key : list.keys())
        list.remove(key);
    for (const Value& event : events)
        list.set(u"event_%1"_s.arg(list.keys().size()), host.rows().add(u"club_user_event"_s, event));
    host.gateway().push(u"v_user_event_list"_s, list);
    NotificationSystem::getInstance()->forceTick();
}

// Returns the icons of the news that are shown, from the top.
inline std::vector<Ref<GUIUserEventsIconBarIcon>> newsIcons(const Driver& driver)
{
    auto icons = driver.parts<GUIUserEventsIconBarIcon>();
    std::erase_if(icons, [](const auto& icon) { return !icon->event(); });
    std::ranges::sort(icons, {}, [](const auto& icon) { return icon->y(); });
    return icons;
}

// Makes a row of the current news out of one of the past news, to tell the same once more.
inline Value newsAgain(const Value& past)
{
    Value event = past.copyOfMembers();
    event.remove(u"host_collected"_s);
    event.set(u"club_user_event_id"_s, past[u"club_user_event_history_id"_s]);
    event.set(u"active_stamp"_s, past[u"active"_s]);
    return event;
}
