/*
 * Chooses the tab to open from how the own club stands, and fills a tab from the model when asked
 * to. If a list that a tab needs is nullptr, it is requested, and the tab is still filled at once
 * with what is there. keep() has to come first, as the other methods dereference the model it
 * stores.
 */
#include "views/games/screens/masters/GUIMastersLeagueCtr.h"

#include "game/records/DataLeague.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "views/games/screens/masters/GUIMastersAttendeeTab.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/GUIMastersKOTab.h"
#include "views/games/screens/masters/GUIMastersLeagueCont.h"
#include "views/games/screens/masters/GUIMastersPrelimTab.h"
#include "views/games/screens/masters/GUIMastersRewardTab.h"

using Cont = GUIMastersLeagueCont;
using Masters = GUI_Enum_Masters;

// The container must have its tab sheet by now, and must outlive this controller, which keeps a
// plain pointer to it.
GUIMastersLeagueCtr::GUIMastersLeagueCtr(GUIMastersLeagueCont* cont)
    : GUICupsLeagueController(cont, cont->tabSheet()),
      _cont(cont)
{}

void GUIMastersLeagueCtr::keep(const Value& dataModel) { _dataModel = dataModel.toObject<GUIMastersDataModel>(); }

int GUIMastersLeagueCtr::nFirstTab() const
{
    // Without the config nothing has been read yet, so no tab can be chosen; -1 stands for that.
    if (!_dataModel->config)
        return -1;
    // A club that plays in its group or takes no part starts with the groups, one still in the
    // tree with the knock-out, and one that went out with the rewards.
    switch (_dataModel->club_cup_state) {
    case Masters::MASTERS_CLUB_STATE_1_A:
    case Masters::MASTERS_CLUB_STATE_1_B:
    case Masters::MASTERS_CLUB_STATE_2:
        return Cont::TAB_PRELIM;
    case Masters::MASTERS_CLUB_STATE_4:
        return Cont::TAB_KNOCKOUT;
    case Masters::MASTERS_CLUB_STATE_3:
    case Masters::MASTERS_CLUB_STATE_5:
        return Cont::TAB_REWARDS;
    default:
        return -1;
    }
}

void GUIMastersLeagueCtr::fillTab(int nTab)
{
    switch (nTab) {
    case Cont::TAB_PRELIM:
        return fillPrelimTab();
    case Cont::TAB_KNOCKOUT:
        return fillKOTab();
    case Cont::TAB_REWARDS:
        return _cont->tabReward()->setData(*_dataModel);
    case Cont::TAB_ATTENDEE:
        return fillAttendeeTab();
    }
}

void GUIMastersLeagueCtr::fillPrelimTab()
{
    const GUIMastersDataModel& model = *_dataModel;
    _cont->tabPrelim()->setData(_dataModel);
    // Before the masters begin there is no table to ask for, and the tab tells of the own club
    // whichever class is chosen.
    if (model.nCurrentCupState == Masters::MASTERS_STATE_NONE)
        return _cont->tabPrelim()->showClubState();
    if (!model.vectCurrentLeagueGroup)
        loadOnce(model.loadOf(Masters::MASTERS_DO_LOAD_LEAGUE_GROUP));
    if (model.bCurrentLeagueGroupIsOwn)
        _cont->tabPrelim()->showClubState();
    else
        _cont->tabPrelim()->showCupState();
}

void GUIMastersLeagueCtr::fillKOTab()
{
    const GUIMastersDataModel& model = *_dataModel;
    _cont->tabKO()->setData(_dataModel);
    // In the group phase the own group is what counts, later the own class. With the own class but
    // a foreign group on view, this is false during the groups and true in the knock-out.
    const bool bOwn = model.nCurrentCupState == Masters::MASTERS_STATE_PRELIM_ROUND ? model.bCurrentLeagueGroupIsOwn
                                                                                    : model.bCurrentCupIsOwn;
    // The states are in ascending order, so this takes in both a club still in the tree and one
    // that went out there. A club that never reached the tree has no matches in it to load.
    if (model.nCurrentCupState == Masters::MASTERS_STATE_KO_ROUND && bOwn && !model.vectKOMatchesOfClub &&
        model.club_cup_state >= Masters::MASTERS_CLUB_STATE_4)
        loadOnce(model.loadOfTree());
    if (model.nCurrentCupState == Masters::MASTERS_STATE_NONE || bOwn)
        _cont->tabKO()->showClubState();
    else
        _cont->tabKO()->showCupState();
}

void GUIMastersLeagueCtr::fillAttendeeTab()
{
    const GUIMastersDataModel& model = *_dataModel;
    // The clubs are not requested before the class has begun; the tab gets the model in either
    // case.
    if (model.nCurrentCupState != Masters::MASTERS_STATE_NONE && !model.vectCurClassAttendeesList)
        loadOnce(model.loadOf(Masters::MASTERS_DO_LOAD_ATTENDEES));
    _cont->tabAttendee()->setData(model);
}
