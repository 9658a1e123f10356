#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/rules/Torvel1on1State.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_v_torvel1on1;
class GUIAccordionTabSheet;
class GUITorvel1on1BuddyList;
class GUITorvel1on1Options;

// The form for the challenge of a club. First the player chooses the club, and the server says whether it can be
// challenged. Then he sets the rules and the stake.
class GUITorvel1on1MatchSetup : public GUI_KQ_Container {
public:
    GUITorvel1on1MatchSetup(Sprite* spParent, Torvel1on1State::Contest contest)
        : GUI_KQ_Container(spParent),
          _contest(contest)
    {}

    // Chooses the club, a record of club_id, club_db and club_name. Without a club the game looks for an opponent.
    void choose(const Value& oClub);
    // Leads from the rules back to the choice of a club. Returns false if the player is there already.
    bool stepBack();

protected:
    void build() override;

private:
    enum Tab { Clubs, Options };

    // Makes the page of a tab.
    template <class Page, class... Args>
    Ref<Page> makePage(Tab tab, const Args&... args);
    void onChosen();
    void onClubState(const Ref<DataVect>& rows);
    void onRefused();
    // Opens the form, with the language key of the reason why it can't be sent, or a null string.
    void openOptions(const QString& sObstacle);
    // Returns the language key of the reason why the club can't be challenged; a null string for none.
    QString sObstacle(const Ref<Data_v_torvel1on1>& rival) const;

    // Whether the challenge is for a single match, or for the next round of the player's cup.
    const Torvel1on1State::Contest _contest;
    Value _oClub;
    Ref<GUIAccordionTabSheet> _tabs;
    Ref<GUITorvel1on1BuddyList> _clubs;
    Ref<GUITorvel1on1Options> _options;
    PendingRead _reading;
};
