/*
 * Decides at each model update whether the tree can be drawn, and asks for a page if the model
 * holds none of the cup on view. The panels are switched afterwards, whichever way was taken.
 */
#include "views/games/screens/cup/GUICupScheduleCtr.h"

#include "game/records/DataLeague.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cup/GUICupScheduleCont.h"
#include "views/games/screens/cup/GUICupScheduleInfoPanel.h"
#include "views/games/screens/cup/GUICupScheduleKOPanel.h"

void GUICupScheduleCtr::onDataModelUpdate(const Value& dataModel)
{
    const Ref<GUICupDataModel> model = dataModel.toObject<GUICupDataModel>();
    const bool bHasTree =
        model->config && model->dataCurrentCup && model->nCurrentCupState != GUI_Enum_Cup::CUP_STATUS_NONE;
    const bool bShowsTree = bHasTree && model->bHoldsPageOf(model->dataCurrentCup->national_cup_id);
    // If the own club is in the tree, its own page is loaded, otherwise the first division of the
    // current round. An in_round of 0 is raised to 1, which asks for round 1, division 1.
    if (bShowsTree)
        _cont->panelKO()->setData(model);
    else if (bHasTree && model->bCurrentCupIsOwn && model->club_cup_state >= GUI_Enum_Cup::CUP_CLUB_STATE_2)
        loadOnce(GUICupScheduleKOPanel::loadOfClub(*model));
    else if (bHasTree)
        loadOnce(GUICupScheduleKOPanel::loadOf(model->dataCurrentCup->national_cup_id,
                                               {std::max(model->dataCurrentCup->in_round, 1), 1}));
    _cont->panelKO()->bIsVisible(bShowsTree);
    // Without a config both panels stay hidden.
    _cont->panelCupInfo()->bIsVisible(!bShowsTree && model->config);
}
