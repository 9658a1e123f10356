#pragma once

#include "container/GUI_KQ_Window.h"

// Counts the days on which the player comes, for rewards.
class GUIWindowLoginCompetition : public GUI_KQ_Window {
public:
    explicit GUIWindowLoginCompetition(const QString& /*sType*/) {}

    // Whether a window of that type may still open in this session.
    static bool checkBuildCounter(const QString& /*sType*/) { return false; }
    static void resetBuildCounter() {}
};
