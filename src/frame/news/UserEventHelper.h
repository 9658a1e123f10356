#pragma once

#include "runtime/value/Value.h"

class Data_club_user_event;

// The title and the text of a news event. An event can bring its own words. Otherwise they come from the language file,
// by the event's kind, and the event's values are put into them.
struct UserEventHelper {
    static QString title(const Data_club_user_event& event);
    // Returns the text with markup.
    static QString text(const Data_club_user_event& event);
    // Returns the event's values for other texts of its kind. Unlike in text(), money and dates stay numbers.
    static Value variables(const Data_club_user_event& event);
    // Returns the key of the event's text, such as "text_level_up".
    static QString getLocaKey(const QString& sPrefix, const Data_club_user_event& event);
};
