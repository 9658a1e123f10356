#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class Data_player;
class GUIPlayerList;
class GUISquadDetails;

// The squad: a list of all footballers, and beside it or in its place all about one of them. Opened at a footballer it
// begins with him.
class GUIScreenPlayer : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    // Returns the list in the form that is shown.
    const Ref<GUISquadDetails>& squadList() const { return _bExpandedList ? _expanded : _details; }
    const Ref<GUIPlayerList>& playerList() const;

protected:
    void arrive(const Value& args) override;
    // Whether it is the player's own club. Set in init() for a visited one.
    bool bIsUser = true;
    // The colour of the panels' upper edge; below 0 their own.
    int nColorDecorationBar = -1;
    // What stands in place of the team spirit; empty for the player's own club.
    QString sTeamSpirit;

private:
    Ref<GUISquadDetails> buildForm(bool bExpanded);
    void showList();
    void showDetails(const Ref<Data_player>& player);
    Ref<Data_player> playerOf(const Value& arg) const;
    void onContract();
    void onExpand();

    bool _bExpandedList = true;
    // The screen's two forms, each made when it is first wanted.
    Ref<GUISquadDetails> _expanded;
    Ref<GUISquadDetails> _details;
};
