#include "views/games/screens/cup/GUICupDataModel.h"

#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"

CupView GUICupDataModel::view() const
{
    return {.nCupId = dataCurrentCup ? dataCurrentCup->national_cup_id : 0, .page = page()};
}

Value GUICupDataModel::loadOf(const CupView& view) const
{
    return Value::record({{u"doLoad"_s, GUI_Enum_Cup::CUP_DO_LOAD_FOREIGN_LEAGUE},
                          {u"cup_id"_s, view.nCupId},
                          {u"division"_s, view.page.nDivision},
                          {u"round"_s, view.page.nRound}});
}
