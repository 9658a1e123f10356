#pragma once

#include "look/panels/GUI_KQ_Screen.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class Data_v_match_master;
class GUIScheduleDetails;
class GUIScheduleList;
class GameDataEvent;

// The matches of the own club, and beside them all about the selected one. The arguments can name the match to begin
// with. GUIScreenOpponentGames derives from this screen, for the club that the player visits.
class GUIScreenSchedule : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;
    virtual ScheduleClub club() const;
    // Returns the colour of the line along the upper edge of both panels; std::nullopt for that of the view.
    virtual std::optional<Rgb> decoration() const { return std::nullopt; }

private:
    // Has the list begin with the match that the argument names, if it names one.
    void preselect(const Value& wish);
    void onTappedMatch(const GameDataEvent& event);
    // Called when the list has shown a page, or shown the same one anew.
    void onPage(const GameDataEvent& event);
    // Keeps the player from choosing another match while a report is being read, but for some seconds only.
    void blockList();
    void freeList();
    // Ends the tutorial's lesson if it asks for a match like this one, which is selected. nullptr stands for an empty
    // page.
    void endLesson(const Data_v_match_master* match);

    Ref<GUIScheduleList> _list;
    Ref<GUIScheduleDetails> _details;
    // Whether the player has been here before. Then he finds the list as he has left it.
    bool _bIsLoaded = false;
};
