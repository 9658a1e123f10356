#pragma once

#include "runtime/base/Literal.h"

// Messages of the quests on the HUD's bus. A step that the tutorial waits for is told there under the name of its task.
struct QuestMessage {
    // Asks the header's match preview to move on by one match.
    static constexpr Literal SWITCH_MATCH = u"switch_match";
    // Tells that the player lets the game find his opponent in a one-on-one, a step of the tutorial. Data: the panel on
    // which he has tapped.
    static constexpr Literal OPPONENT_SEARCHED = u"tutorial_1on1_first_task2";
};
