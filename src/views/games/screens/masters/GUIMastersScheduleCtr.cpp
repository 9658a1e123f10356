#include "views/games/screens/masters/GUIMastersScheduleCtr.h"

#include "core/datas/DataVect.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "views/games/screens/cups/ComponentMessages_Cups.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/GUIMastersLeagueCont.h"
#include "views/games/screens/masters/GUIMastersScheduleCont.h"
#include "views/games/screens/masters/GUIMastersScheduleInfoPanel.h"
#include "views/games/screens/masters/GUIMastersScheduleKOPanel.h"
#include "views/games/screens/masters/GUIMastersSchedulePrelimPanel.h"

using Masters = GUI_Enum_Masters;

void GUIMastersScheduleCtr::constructed()
{
    GUICupsController::constructed();
    bus().addEventListener(ComponentMessages_Cups::TAB_CHANGED, {this, &GUIMastersScheduleCtr::onLeagueContTabChanged});
}

void GUIMastersScheduleCtr::onDataModelUpdate(const Value& dataModel)
{
    _dataModel = dataModel.toObject<GUIMastersDataModel>();
    applyTabSelection();
}

void GUIMastersScheduleCtr::onLeagueContTabChanged(const ComponentMessageEvent& message)
{
    const int nTab = message.data().toInt();
    if (std::exchange(_nCurrentLeagueTabSelected, nTab) != nTab && _dataModel)
        applyTabSelection();
}

void GUIMastersScheduleCtr::applyTabSelection()
{
    const Panel wished = wishedPanel(), panel = bIsLoaded(wished) ? wished : INFO;
    if (panel == PRELIM)
        _cont->panelPrelim()->setData(*_dataModel->vectCurClassGrpPrelimMatches);
    else if (panel == KNOCKOUT)
        _cont->panelKO()->setData(_dataModel);
    _cont->contIMInfo()->bIsVisible(panel == INFO);
    _cont->panelPrelim()->bIsVisible(panel == PRELIM);
    _cont->panelKO()->bIsVisible(panel == KNOCKOUT);
}

GUIMastersScheduleCtr::Panel GUIMastersScheduleCtr::wishedPanel() const
{
    const GUIMastersDataModel& model = *_dataModel;
    const bool bHasTree = model.nCurrentCupState >= Masters::MASTERS_STATE_KO_ROUND;
    if (_nCurrentLeagueTabSelected < 0 || model.nCurrentCupState == Masters::MASTERS_STATE_NONE)
        return INFO;
    if (_nCurrentLeagueTabSelected == GUIMastersLeagueCont::TAB_PRELIM)
        return PRELIM;
    if (_nCurrentLeagueTabSelected == GUIMastersLeagueCont::TAB_KNOCKOUT)
        return bHasTree ? KNOCKOUT : INFO;
    if (!model.bCurrentCupIsOwn)
        return bHasTree ? KNOCKOUT : PRELIM;
    return model.club_cup_state < Masters::MASTERS_CLUB_STATE_2   ? INFO
           : model.club_cup_state < Masters::MASTERS_CLUB_STATE_4 ? PRELIM
                                                                  : KNOCKOUT;
}

bool GUIMastersScheduleCtr::bIsLoaded(Panel panel)
{
    const GUIMastersDataModel& model = *_dataModel;
    if (panel == PRELIM && !model.vectCurClassGrpPrelimMatches) {
        loadOnce(model.loadOf(Masters::MASTERS_DO_LOAD_PRELIM_MATCHES));
        return false;
    }
    if (panel == KNOCKOUT && !model.bHoldsPageOf(model.dataCurrentCup->im_event_id)) {
        loadOnce(model.loadOfTree());
        return false;
    }
    return true;
}
