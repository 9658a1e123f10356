#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class Data_player;
class GUIPlayerList;
class GUISquadDetails;

// The squad, in one of two forms. The wide form is a list with all columns. The narrow form has fewer columns, and the
// profile of one footballer beside them. Opened for a footballer, the screen begins with his profile.
class GUIScreenPlayer : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    // Returns the form that is shown.
    const Ref<GUISquadDetails>& squadList() const { return _bIsWide ? _wideForm : _narrowForm; }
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
    Ref<GUISquadDetails> buildForm(bool bWide);
    void showList();
    void showNarrowForm(const Ref<Data_player>& player);
    Ref<Data_player> playerOf(const Value& arg) const;
    // Called when the player wants the list to contract, to the narrow form, or to expand, to the wide one.
    void onContract();
    void onExpand();

    bool _bIsWide = true;
    // The two forms, each made when it is first wanted.
    Ref<GUISquadDetails> _wideForm;
    Ref<GUISquadDetails> _narrowForm;
};
