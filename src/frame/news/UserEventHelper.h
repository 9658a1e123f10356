#pragma once

#include "runtime/value/Value.h"

class Data_club_user_event;

// The title and the text of a news event: in its own words, or in those of its kind with its values in them.
struct UserEventHelper {
    static QString title(const Data_club_user_event& event);
    // Returns the text with markup.
    static QString text(const Data_club_user_event& event);
    // Returns the event's values as they are, for texts of its kind besides title and text.
    static Value variables(const Data_club_user_event& event);
    // Returns the key of the event's text, such as "text_level_up".
    static QString getLocaKey(const QString& sPrefix, const Data_club_user_event& event);
};
