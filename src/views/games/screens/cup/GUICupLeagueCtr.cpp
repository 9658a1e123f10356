/*
 * Fills the two tabs of the cup screen's left half from the model that keep() has stored. The
 * knock-out tab first gets the model, and then shows either how the cup stands or how the own club
 * does.
 */
#include "views/games/screens/cup/GUICupLeagueCtr.h"

#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cup/GUICupKOTab.h"
#include "views/games/screens/cup/GUICupLeagueCont.h"
#include "views/games/screens/cup/GUICupRewardTab.h"
#include "views/games/screens/cup/GUICupScheduleKOPanel.h"

GUICupLeagueCtr::GUICupLeagueCtr(GUICupLeagueCont* cont) : GUICupsLeagueController(cont, cont->tabSheet()), _cont(cont)
{}

void GUICupLeagueCtr::keep(const Value& dataModel) { _dataModel = dataModel.toObject<GUICupDataModel>(); }

// Gives -1 instead of a tab as long as the model has no config.
int GUICupLeagueCtr::nFirstTab() const { return _dataModel->config ? GUICupLeagueCont::TAB_KNOCKOUT : -1; }

void GUICupLeagueCtr::fillTab(int nTab)
{
    if (nTab == GUICupLeagueCont::TAB_KNOCKOUT)
        fillKOTab();
    else
        _cont->tabReward()->setData(*_dataModel);
}

void GUICupLeagueCtr::fillKOTab()
{
    const GUICupDataModel& model = *_dataModel;
    _cont->tabKO()->setData(_dataModel);
    const bool bIsRunning = model.nCurrentCupState >= GUI_Enum_Cup::CUP_STATUS_STARTED;
    if (bIsRunning && !model.bCurrentCupIsOwn)
        return _cont->tabKO()->showCupState();
    // Only a null list leads to a load: an empty one counts as an answer, so a club without
    // matches is not asked for again.
    if (bIsRunning && model.club_cup_state >= GUI_Enum_Cup::CUP_CLUB_STATE_2 && !model.vectKOMatchesOfClub)
        loadOnce(GUICupScheduleKOPanel::loadOfClub(model));
    _cont->tabKO()->showClubState();
}
