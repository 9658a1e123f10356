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
#include "views/games/elements/cups/GUICupsKOTabList.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

void GUIMastersKOTab::build()
{
    constexpr double Height = 208;
    GUIMastersBasicTab::build();
    _matches = make<GUICupsKOTabList>(getContent());
    addList(_matches, Height);
}

QString GUIMastersKOTab::stageInfo(const GUIMastersDataModel&) const { return GLocale::getLang(u"text_koinfo"_s); }

void GUIMastersKOTab::fill(GUIMastersDataModel& model)
{
    const int nState = model.nCurrentCupState;
    // Before the masters begin, the player reads whether his club will take part, whichever class he looks at.
    if (nState == GUI_Enum_Masters::MASTERS_STATE_NONE)
        return showClubState(model);
    if (nState == GUI_Enum_Masters::MASTERS_STATE_PRELIM_ROUND) {
        if (model.bCurrentLeagueGroupIsOwn)
            return showClubState(model);
        return showFooter({}, GLocale::getLang(u"label_prelimround_running"_s));
    }
    // In the knock-out rounds the tab tells of the own club only. Its matches come with its page of the tree.
    if (!model.bCurrentCupIsOwn)
        return;
    if (nState == GUI_Enum_Masters::MASTERS_STATE_KO_ROUND && model.bClubIsInTree() && !model.vectKOMatchesOfClub)
        model.readOwnClubsPage();
    showClubState(model);
}

void GUIMastersKOTab::showOwnClub(const GUIMastersDataModel& model)
{
    const bool bPlaysInGroup = model.club_cup_state == GUI_Enum_Masters::MASTERS_CLUB_STATE_2;
    const bool bIsOutOfTree = model.club_cup_state == GUI_Enum_Masters::MASTERS_CLUB_STATE_5;
    if (bPlaysInGroup)
        return showFooter(groupPlaceInfo(model), GLocale::getLang(u"label_prelimround_running"_s));
    if (!model.bClubIsInTree())
        return showFooter(GLocale::getLang(u"label_preterminated"_s), firstMatchInfo(*model.config));
    _matches->updateData(model.vectKOMatchesOfClub, model.tree());
    showList(GLocale::getLang(bIsOutOfTree ? u"label_terminated"_s : u"label_kotable"_s));
}

// Returns a text with the own club's place in its group; an empty one while it has none.
QString GUIMastersKOTab::groupPlaceInfo(const GUIMastersDataModel& model)
{
    const auto& table = model.vectCurrentLeagueGroup;
    if (!table)
        return {};
    for (const auto& entry : table->getElements<Data_im_league>())
        if (isOwnClub(entry->club_id, entry->club_db) && entry->pos > 0)
            return GLocale::getLang(u"label_prelimround_position"_s,
                                    Value::record({{u"level"_s, DataStorage::dataClub()->v_career_level}})) +
                   u' ' + HTML::strong(GLocale::getLang(u"label_rank"_s, Value::record({{u"0"_s, entry->pos}})));
    return {};
}
