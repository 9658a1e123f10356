#include "views/games/screens/masters/GUIMastersScheduleKOPanel.h"

#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "views/games/screens/cups/GUICupsScheduleKORoundFinalMatchTree.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/MastersTrophies.h"

KnockOutTree GUIMastersScheduleKOPanel::tree() const { return model<GUIMastersDataModel>().tree(); }

bool GUIMastersScheduleKOPanel::bClubIsInTree() const
{
    return model<GUIMastersDataModel>().club_cup_state >= GUI_Enum_Masters::MASTERS_CLUB_STATE_4;
}

Value GUIMastersScheduleKOPanel::loadOf(const KnockOutPage& page, bool) const
{
    return model<GUIMastersDataModel>().loadOf(page);
}

void GUIMastersScheduleKOPanel::fillFinal(GUICupsScheduleKORoundFinalMatchTree& final)
{
    const GUIMastersDataModel& model = this->model<GUIMastersDataModel>();
    final.setData(model.dataFinalMatch, mastersTrophyOf(model),
                  model.config->awards[model.dataCurrentCup->type].at(0).toNumber());
}
