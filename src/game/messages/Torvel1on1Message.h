#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the one-on-one screens. Each comment ends with the message's data.
struct Torvel1on1Message {
    // The player goes on from the introduction. Data: {sType: "adhoc" or "cup"}
    static constexpr Literal CONTINUE_FROM_INTRO = u"continue_from_intro";
    // The opponent is found by the game, or chosen by the player.
    static constexpr Literal SELECT_AUTO = u"select_auto";
    static constexpr Literal SELECT_DIRECT = u"select_direct";
    // A challenge or a search is on its way, or was refused. Data: {bIsSent}
    static constexpr Literal FORM_SENT = u"form_sent";
    static constexpr Literal BACK_INTRO = u"back_intro";
    // A club was chosen in the search, or the choice was cleared. Data: Data_search_result, or an empty record
    static constexpr Literal OPPONENT_SELECTED = u"opponent_selected";
    static constexpr Literal OPPONENT_DESELECTED = u"opponent_deselected";
    // A cup was chosen, or another one is shown. Data: {nIndex: its place in the list}
    static constexpr Literal CUP_SELECTION = u"cup_selection";
    static constexpr Literal CUP_CHANGED = u"cup_changed";
    // The match before is wanted. Data: {sType}
    static constexpr Literal SHOW_PREVIOUS_MATCH = u"show_previous_match";
    // The time to prepare for the match is over.
    static constexpr Literal PREPARATION_DONE = u"preparation_done";
    // A special cup has begun.
    static constexpr Literal FAVORITE_SELECTED = u"favorite_selected";
    // The country that the player backs in a new special cup.
    static constexpr Literal FAVORITE_PICK = u"favorite_pick";
};
