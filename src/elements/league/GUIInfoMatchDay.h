#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_match_master;
struct LeagueId;

// The matches of one day of a league: who met whom, and how it ended or when it begins. A tap leads to a club or to a
// report, though not in the league of the youth.
class GUIInfoMatchDay : public GUI_KQ_Content {
public:
    // The number of matches on a day.
    static constexpr int Matches = 6;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows the match day of that number.
    void setData(int nNumber, const QList<Ref<Data_v_match_master>>& matches, const LeagueId& league);
    // Marks the day as the next one to be played, or takes the mark away.
    void bIsActive(bool bIsActive);

protected:
    void init() override;

private:
    // Adds the row of a match. For one of the player's own club the names are bold.
    void addMatch(const Data_v_match_master& match, double y, bool bOwn);
    void onTap();

    QList<Ref<Data_v_match_master>> _matches;
    Ref<KQSprite> _spTexts;
    Ref<GUIElement> _links;
};
