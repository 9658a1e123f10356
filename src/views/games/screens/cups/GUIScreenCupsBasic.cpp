/*
 * Lays out a competition screen with the league container at the left, the schedule at the right
 * and a context button over the left one's top right corner. The controller is made last, when all
 * of these exist, and arrive() starts it.
 */
#include "views/games/screens/cups/GUIScreenCupsBasic.h"

#include "look/controls/GUIIconButtons.h"
#include "views/games/screens/cups/GUICupsBasicCont.h"
#include "views/games/screens/cups/GUIScreenCupsBasicCtr.h"

void GUIScreenCupsBasic::build()
{
    constexpr double LeagueWidth = 370, Gap = 12, ButtonSize = 21, ButtonMargin = 10, ButtonY = 2;
    _contLeague = createLeagueCont(getContainer());
    _contLeague->setSize(LeagueWidth, _height);

    _contextButton = make<GUIContextButton>(getContainer());
    _contextButton->setSize(ButtonSize, ButtonSize);
    _contextButton->move(LeagueWidth - ButtonMargin - ButtonSize, ButtonY);
    _contextButton->disable();

    _contSchedule = createScheduleCont(getContainer());
    // On a screen 980 wide, the schedule starts at 382 and is 598 wide.
    _contSchedule->setSize(_width - LeagueWidth - Gap, _height);
    _contSchedule->move(LeagueWidth + Gap, 0);
    _contSchedule->setLocaTitle(u"label_matchschedule_caps"_s);

    _ctr = createController();
}

void GUIScreenCupsBasic::arrive(const Value& /*args*/) { _ctr->initializeScreen(); }

void GUIScreenCupsBasic::onDestroy()
{
    _ctr = nullptr;
    GUI_KQ_Screen::onDestroy();
}
