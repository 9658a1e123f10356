#include "views/games/screens/schedule/GUIScreenSchedule.h"

#include "core/events/GameDataEvent.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataYouth.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/schedule/GUIScheduleDetails.h"
#include "views/games/screens/schedule/GUIScheduleList.h"

ScheduleClub GUIScreenSchedule::club() const
{
    const Data_club& own = *DataStorage::dataClub();
    return {.nClubId = own.club_id, .sClubDb = own.club_db, .nFirstSeason = own.v_first_season};
}

void GUIScreenSchedule::build()
{
    constexpr double ListWidth = 502, DetailsWidth = 374;
    const ScheduleClub shown = club();
    const auto decorate = [&](GUI_KQ_Container& panel) {
        if (const std::optional<Rgb> nColor = decoration())
            panel.styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = *nColor;
    };
    _list = make<GUIScheduleList>(getContainer(), shown);
    decorate(*_list);
    _list->setSize(ListWidth, getContainerHeight());
    _details = make<GUIScheduleDetails>(getContainer(), shown.bIsUser);
    decorate(*_details);
    _details->setSize(DetailsWidth, getContainerHeight());
    _details->move(getContainerWidth() - DetailsWidth, 0);
    _list->addEventListener(GUIScheduleList::MATCH_SELECTED, {this, &GUIScreenSchedule::onMatch});
}

void GUIScreenSchedule::arrive(const Value& args)
{
    // A piece of news names a match by a jump link, and others by its row, of the first team or of the youth.
    const Value wish = args.at(0);
    if (const auto* link = as<UserEventJumpLink>(wish.toObject<Data>())) {
        if (link->sContext == u"match")
            _list->preselect(Data_match::DATA_ID, link->nId, GUIScheduleList::KickoffUnknown);
    } else if (wish.isRecord()) {
        const bool bIsYouth = wish[u"match_id"_s].isNone();
        _list->preselect(bIsYouth ? Data_youthmatch::DATA_ID : Data_match::DATA_ID,
                         wish[bIsYouth ? u"youthmatch_id"_s : u"match_id"_s].toUInt(), wish[u"gmt_time"_s].toUInt());
    }
    if (std::exchange(_bIsLoaded, true))
        _list->reread();
    else
        _list->showFirstPage();
}

// Called when the player taps the screen's own menu entry. Shows the present season, since he may have left the screen
// open over the end of the last one.
void GUIScreenSchedule::backToOwn()
{
    forgetArguments();
    buildAnew();
}

void GUIScreenSchedule::onMatch(const GameDataEvent& event)
{
    const Ref<Data_v_match_master> match = as<Data_v_match_master>(event.data());
    _details->showMatch(match);
    // The tutorial asks the player to look at a match that is over. Before the first match day any match will do.
    const auto& league = DataStorage::dataLeague();
    if (match && (match->played || !league || league->played_games == 0))
        Quests::tellDone(u"tutorial_mymatches_task2"_s, this);
}
