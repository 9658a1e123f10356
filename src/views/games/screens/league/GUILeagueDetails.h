#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/gateway/LeagueId.h"

class ElementEvent;
class GUIContextTabSheet;
class GUIFlag;
class GUIScrollableTabSheet;
class GUI_KQ_Container;

// Shows a league. At the left are tabs with its table and its blog; at the right are its match days, its rewards and
// its play-offs.
class GUILeagueDetails : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the league that the screen's arguments name. A jump link leads to a tab of the own league. Without
    // arguments the league on view stays; if there is none, the own one is opened.
    void arrive(const Value& args);

protected:
    void build() override;

private:
    // The tabs at the left. Tab 0 is that of the three dots, which lead to other leagues.
    enum LeagueTab { TABLE = 1, BLOG };
    enum InfoTab { SCHEDULE, REWARDS, PLAYOFFS };

    // Shows a league by selecting its tabs. That builds their pages anew, also those that are open.
    void open(const LeagueId& league, int nLeagueTab = TABLE, int nInfoTab = SCHEDULE);
    void reread();
    void openInfoTab();
    // Build the page of a tab whenever it is selected, by the player or by open().
    void onLeagueTab();
    void onInfoTab();
    // Show and hide the strip below the right tabs, on which the dots of a slide show lie.
    void onSlides();
    void onNoSlides();

    LeagueId _league;
    // The right tab that openInfoTab() opens.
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
