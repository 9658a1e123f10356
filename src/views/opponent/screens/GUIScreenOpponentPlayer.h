#pragma once

#include "core/util/UtilsColor.h"
#include "views/team/screens/player/GUIScreenPlayer.h"

// The squad of the club that is visited.
class GUIScreenOpponentPlayer : public GUIScreenPlayer {
public:
    using GUIScreenPlayer::GUIScreenPlayer;

protected:
    void init() override
    {
        GUIScreenPlayer::init();
        // The base class then shows the visited club in place of the player's own.
        bIsUser = false;
        nColorDecorationBar = UtilsColor::COLOR_OPPONENT_BLUE;
        // The team spirit is the other club's secret.
        sTeamSpirit = u"  ?"_s;
    }
};
