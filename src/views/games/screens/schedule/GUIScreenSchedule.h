#pragma once

#include "look/panels/GUI_KQ_Screen.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class GUIScheduleDetails;
class GUIScheduleList;
class GameDataEvent;

// The matches of the own club, and all about the one that is chosen. The arguments can name the match to begin with.
// The screens of other clubs derive from this one.
class GUIScreenSchedule : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    void comeHome() override;

protected:
    void arrive(const Value& args) override;
    void build() override;
    virtual ScheduleClub club() const;
    // Returns the colour over both panels; std::nullopt for that of the view.
    virtual std::optional<Rgb> decoration() const { return std::nullopt; }

private:
    void onMatch(const GameDataEvent& event);

    Ref<GUIScheduleList> _list;
    Ref<GUIScheduleDetails> _details;
    // Whether the player has been here before, so that the list stays as he left it.
    bool _bIsLoaded = false;
};
