#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/gateway/LeagueId.h"

class ElementEvent;
class GUIContextTabSheet;
class GUIFlag;
class GUIScrollableTabSheet;
class GUI_KQ_Container;

// Shows a league: its table and its blog, and beside them its match days, what there is to win, and its play-offs.
class GUILeagueDetails : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the league of a jump link, or of a country, a season, a layer and a division; with no arguments, the one
    // where the player was.
    void arrive(const Value& args);

protected:
    void build() override;
    void onDestroy() override;

private:
    enum LeagueTab { TABLE = 1, BLOG };
    enum InfoTab { SCHEDULE, REWARDS, PLAYOFFS };

    void open(const LeagueId& league, int nLeagueTab = TABLE, int nInfoTab = SCHEDULE);
    void reread();
    void openInfoTab();
    void onLeagueTab();
    void onInfoTab();
    void onSlides();
    void onNoSlides();

    LeagueId _league;
    int _nInfoTab = SCHEDULE;
    Ref<GUI_KQ_Container> _contLeagueList;
    Ref<GUI_KQ_Container> _contLeagueInformation;
    Ref<GUIFlag> _flag;
    Ref<GUIContextTabSheet> _tabSheetLeague;
    Ref<GUIScrollableTabSheet> _tabSheetInformation;
    // The pages of the tabs that are shown.
    Ref<GUIElement> _leaguePage;
    Ref<GUIElement> _infoPage;
};
