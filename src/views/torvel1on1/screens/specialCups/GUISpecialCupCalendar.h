#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIVerticalScrollPane;
class GUI_KQ_Button;
class GUI_KQ_TextStepper;

// The matches of the national teams, one round at a time. The player picks the team that he backs in the panel beside
// it, and the calendar shows when that team plays next. A button starts his cup with the team.
// With bLooksBack he has begun the cup already. Then the button leads back to the introduction or, if the cup is over,
// on to a new one.
class GUISpecialCupCalendar : public GUI_KQ_Container {
public:
    // Makes the calendar. nCup is the index of the cup to start. oPick is the team that the player backs, a record of
    // SpecialCup::countries(): it has the team's "country", and the id of the team's next match.
    GUISpecialCupCalendar(Sprite* spParent, int nCup, const Value& oPick, bool bLooksBack)
        : GUI_KQ_Container(spParent),
          _nCup(nCup),
          _bLooksBack(bLooksBack),
          _oPick(oPick)
    {}

protected:
    void build() override;

private:
    void buildButton();
    void buildRounds();
    void showRound();
    // Adds the matches of a day in a table of the width w, and returns where the next day begins.
    double addDay(double y, double w, const QList<Value>& matches);
    // Adds the flag and the name of one of the two teams of a match.
    void addTeam(double y, double w, const Value& match, bool bHome);
    // Called when the player picks another team.
    void onPick(const ComponentMessageEvent& message);

    void onButton();
    void onStarted();
    void onRefused();

    const int _nCup;
    const bool _bLooksBack;
    Value _oPick;
    Ref<GUIVerticalScrollPane> _pane;
    Ref<GUIElement> _days;
    Ref<GUI_KQ_TextStepper> _rounds;
    Ref<GUI_KQ_Button> _button;
    PendingWrite _starting;
    ScreenBus _screenBus;
};
