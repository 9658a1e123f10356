#pragma once

#include "runtime/base/Event.h"

// What the parts of the live ticker hear from their LiveTickerController, beside the events of the match.
class LivetickerMessage : public Event {
public:
    // Tells that another match was chosen, of which nothing is known yet.
    static constexpr Literal MATCH_DATA_REQUESTED_EVENT = u"LT_sel_match_data_requested_event";
    // Tells that the match has been read, or that its events come anew. Listeners must remove what they show of them:
    // all events so far follow.
    static constexpr Literal MATCH_DATA_READY_EVENT = u"LT_sel_match_data_ready_event";
    // Tells that the match's line-ups have changed. No events follow.
    static constexpr Literal MATCH_DATA_CHANGED_EVENT = u"LT_sel_match_data_changed_event";
    // Tells that there is no match to show.
    static constexpr Literal MATCH_EMPTY_EVENT = u"LT_match_empty_event";
    // Tells, right after MATCH_EMPTY_EVENT, that there is no match because the match or the list of bookings was
    // refused.
    static constexpr Literal MATCH_REFUSED_EVENT = u"LT_match_refused_event";
    // Tells that the player wants to read about a minute.
    static constexpr Literal SCROLL_TO_EVENT = u"LT_scroll_to_event";
    // Tells that the live table has changed.
    static constexpr Literal FLASH_TABLE_LOADED = u"LT_flash_table_loaded";
    // Tells that the booked matches are being read.
    static constexpr Literal REQUEST_BOOKED_MATCHES = u"LT_request_booked_matches";
    // Tells that the list of booked matches has changed, or could not be read.
    static constexpr Literal BOOKED_MATCHES_LOADED = u"LT_booked_matches_loaded";

    explicit LivetickerMessage(const QString& sType, int nMin = -1) : Event(sType), nMin(nMin) {}

    std::unique_ptr<Event> clone() const override { return std::make_unique<LivetickerMessage>(*this); }

    // The minute of a SCROLL_TO_EVENT; -1 for all others.
    const int nMin;
};
