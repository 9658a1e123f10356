#pragma once

#include "runtime/base/Literal.h"

// On the HUD's bus, which also carries each step of the tutorial under the name of its task. Behind each name stands its data.
struct QuestMessage {
    // The quest log opens at a quest. Data_club_quest
    static constexpr Literal OPEN_DETAILS = u"open_details";
    // The player wants to register.
    static constexpr Literal OPEN_REGISTER = u"open_reg";
    // The player wants to give his manager a name. Data_club_quest
    static constexpr Literal OPEN_MANAGERNAME = u"open_managername";
    // {nId: the club quest, nQuestId: its quest, from the bubble only}
    static constexpr Literal COLLECT_REWARD = u"collect_reward";
    // The header's match preview moves on by one match. The quest queue
    static constexpr Literal SWITCH_MATCH = u"switch_match";
    // The player lets the game find his opponent in a one-on-one. The panel
    static constexpr Literal OPPONENT_SEARCHED = u"tutorial_1on1_first_task2";
};
