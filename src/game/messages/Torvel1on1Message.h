#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the one-on-one screens. Comments end with the message's data, if it has any.
struct Torvel1on1Message {
    // The player goes on from the introduction. Data: {sType: "adhoc" for a single match, or "cup"}
    static constexpr Literal CONTINUE_FROM_INTRO = u"continue_from_intro";
    // The game shall find the opponent.
    static constexpr Literal SELECT_AUTO = u"select_auto";
    // The player wants to choose the opponent himself.
    static constexpr Literal SELECT_DIRECT = u"select_direct";
    // A challenge or a search is on its way, or was refused. Data: {bIsSent: false after a refusal}
    static constexpr Literal FORM_SENT = u"form_sent";
    // The player cancels his challenge, his search or his cup, or that was refused. Data: {bIsLoading: false after a
    // refusal}
    static constexpr Literal LOADING = u"loading";
    // The player goes one step back.
    static constexpr Literal STEP_BACK = u"step_back";
    // The player goes back to the introduction.
    static constexpr Literal BACK_INTRO = u"back_intro";
    // The player has chosen a club that he has searched. Data: Data_search_result
    static constexpr Literal OPPONENT_SELECTED = u"opponent_selected";
    // The player has cleared that choice.
    static constexpr Literal OPPONENT_DESELECTED = u"opponent_deselected";
    // The player goes on with the cup that is shown. Data: {nIndex: its place in the list}
    static constexpr Literal CUP_SELECTION = u"cup_selection";
    // Another cup is shown. Data: {nIndex}
    static constexpr Literal CUP_CHANGED = u"cup_changed";
    // The player wants to see his last match again. Data: {sType}, as above
    static constexpr Literal SHOW_PREVIOUS_MATCH = u"show_previous_match";
    // The time to prepare for the match is over.
    static constexpr Literal PREPARATION_DONE = u"preparation_done";
    // The player picks the country that he backs in a new special cup. He can still pick another one. Data: the
    // country's row
    static constexpr Literal FAVORITE_PICK = u"favorite_pick";
    // The special cup has begun. The player can't change the country that he backs any more.
    static constexpr Literal FAVORITE_SELECTED = u"favorite_selected";
};
