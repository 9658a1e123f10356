#pragma once

#include "core/util/UtilsColor.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"

// The matches of the club that is visited. The player can book them for his live ticker.
class GUIScreenOpponentGames : public GUIScreenSchedule {
public:
    using GUIScreenSchedule::GUIScreenSchedule;

protected:
    ScheduleClub club() const override;
    // Returns the colour over the panels, which is the same on all screens of a visit.
    std::optional<Rgb> decoration() const override { return UtilsColor::COLOR_OPPONENT_BLUE; }
};
