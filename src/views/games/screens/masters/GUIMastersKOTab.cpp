#include "views/games/screens/masters/GUIMastersKOTab.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/KnockOutTree.h"
#include "game/rules/Ownership.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/cups/GUICupsKOTabList.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

void GUIMastersKOTab::build()
{
    constexpr double Height = 208;
    GUIMastersBasicTab::build();
    _matches = make<GUICupsKOTabList>(getContent());
    addList(_matches, Height);
}

QString GUIMastersKOTab::roundInfo() const { return GLocale::getLang(u"text_koinfo"_s); }

void GUIMastersKOTab::showMatches(const Literal& sLocaTitle)
{
    _matches->updateData(model().vectKOMatchesOfClub, model().tree());
    showList(GLocale::getLang(sLocaTitle));
}

void GUIMastersKOTab::showStage()
{
    switch (model().club_cup_state) {
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_2:
        return showFooter(groupPosition(), GLocale::getLang(u"label_prelimround_running"_s));
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_3:
        return showFooter(GLocale::getLang(u"label_preterminated"_s), deadline(*model().config));
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_4:
        return showMatches(u"label_kotable");
    case GUI_Enum_Masters::MASTERS_CLUB_STATE_5:
        return showMatches(u"label_terminated");
    }
}

// Empty while the club has none.
QString GUIMastersKOTab::groupPosition() const
{
    const auto& table = model().vectCurrentLeagueGroup;
    for (const auto& entry : table ? table->getElements<Data_im_league>() : QList<Ref<Data_im_league>>())
        if (isOwnClub(entry->club_id, entry->club_db) && entry->pos > 0)
            return GLocale::getLang(u"label_prelimround_position"_s,
                                    Value::record({{u"level"_s, DataStorage::dataClub()->v_career_level}})) +
                   u' ' + HTML::strong(GLocale::getLang(u"label_rank"_s, Value::record({{u"0"_s, entry->pos}})));
    return {};
}

void GUIMastersKOTab::showCupState()
{
    if (model().nCurrentCupState == GUI_Enum_Masters::MASTERS_STATE_PRELIM_ROUND)
        showFooter({}, GLocale::getLang(u"label_prelimround_running"_s));
}
