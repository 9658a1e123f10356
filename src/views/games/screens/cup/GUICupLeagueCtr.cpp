#include "views/games/screens/cup/GUICupLeagueCtr.h"

#include "container/GUI_KQ_TabSheet.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cup/GUICupKOTab.h"
#include "views/games/screens/cup/GUICupLeagueCont.h"
#include "views/games/screens/cup/GUICupRewardTab.h"

GUICupLeagueCtr::GUICupLeagueCtr(GUICupLeagueCont* cont) : GUICupsLeagueController(cont, cont->tabSheet()), _cont(cont)
{}

void GUICupLeagueCtr::keep(const Value& dataModel) { _dataModel = dataModel.toObject<GUICupDataModel>(); }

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
    _cont->tabKO()->setData(_dataModel);
    if (_dataModel->nCurrentCupState < GUI_Enum_Cup::CUP_STATUS_STARTED || _dataModel->bCurrentCupIsOwn)
        _cont->tabKO()->showClubState();
    else
        _cont->tabKO()->showCupState();
}
