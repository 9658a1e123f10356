#pragma once

#include "runtime/base/Event.h"

// What the parts of the live ticker hear from their controller, beside all that happens in the match that it shows.
class LivetickerMessage : public Event {
public:
    // Tells that another match was chosen, of which nothing is known yet.
    static constexpr Literal MATCH_DATA_REQUESTED_EVENT = u"LT_sel_match_data_requested_event";
    // Tells that the match is there. All that has happened in it is told next, from the beginning: what was shown of it
    // is void.
    static constexpr Literal MATCH_DATA_READY_EVENT = u"LT_sel_match_data_ready_event";
    // Tells that line-ups and footballers of the match are new, and nothing else.
    static constexpr Literal MATCH_DATA_CHANGED_EVENT = u"LT_sel_match_data_changed_event";
    // Tells that there is no match to show.
    static constexpr Literal MATCH_EMPTY_EVENT = u"LT_match_empty_event";
    // Tells, right after MATCH_EMPTY_EVENT, that the match could not be read.
    static constexpr Literal MATCH_REFUSED_EVENT = u"LT_match_refused_event";
    // Tells that the player wants to read about a minute.
    static constexpr Literal SCROLL_TO_EVENT = u"LT_scroll_to_event";
    static constexpr Literal FLASH_TABLE_LOADED = u"LT_flash_table_loaded";
    // Tell that the list of booked matches is asked for, and that it has changed.
    static constexpr Literal REQUEST_BOOKED_MATCHES = u"LT_request_booked_matches";
    static constexpr Literal BOOKED_MATCHES_LOADED = u"LT_booked_matches_loaded";

    explicit LivetickerMessage(const QString& sType, int nMin = -1) : Event(sType), nMin(nMin) {}

    std::unique_ptr<Event> clone() const override { return std::make_unique<LivetickerMessage>(*this); }

    const int nMin;
};
