#pragma once

#include "look/panels/GUI_KQ_Screen.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class GUIScheduleDetails;
class GUIScheduleList;
class GameDataEvent;

// The matches of a club, and all about the one that is chosen. It can be opened at a match.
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
    bool _bIsLoaded = false;
};
