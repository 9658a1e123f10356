#include "views/games/screens/schedule/GUIScreenSchedule.h"

#include "core/events/GameDataEvent.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataYouth.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "runtime/time/Tween.h"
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
    _list->addEventListener(GUIScheduleList::MATCH_TAPPED, {this, &GUIScreenSchedule::onTappedMatch});
    _list->addEventListener(GUIScheduleList::PAGE_SHOWN, {this, &GUIScreenSchedule::onPage});
    _list->addEventListener(GUIScheduleList::PAGE_RENEWED, {this, &GUIScreenSchedule::onPage});
    _list->addEventListener(GUIScheduleList::PAGE_READING, {this, [this] { _details->startWaiting(); }});
    _list->addEventListener(GUIScheduleList::PAGE_REFUSED, {this, [this] { _details->stopWaiting(); }});
    _details->addEventListener(GUIScheduleDetails::REPORT_READING, {this, &GUIScreenSchedule::blockList});
    _details->addEventListener(GUIScheduleDetails::REPORT_READ, {this, &GUIScreenSchedule::freeList});
}

// Blocks the list, since a tap on another match would only prolong the wait for a report. If the present report hangs,
// the player can choose another match after some seconds.
void GUIScreenSchedule::blockList()
{
    constexpr double MostSeconds = 3;
    _list->block(true);
    delayedCall(MostSeconds, {this, &GUIScreenSchedule::freeList});
}

void GUIScreenSchedule::freeList()
{
    cancelDelayedCall({this, &GUIScreenSchedule::freeList});
    _list->block(false);
}

void GUIScreenSchedule::arrive(const Value& args)
{
    preselect(args.at(0));
    if (std::exchange(_bIsLoaded, true))
        _list->reread();
    else
        _list->showFirstPage();
}

void GUIScreenSchedule::preselect(const Value& wish)
{
    // A piece of news names the match by a jump link.
    if (const auto* link = as<UserEventJumpLink>(wish.toObject<Data>())) {
        if (link->sContext == u"match")
            _list->preselect(Data_match::DATA_ID, link->nId, GUIScheduleList::KickoffUnknown);
        return;
    }
    // Other screens name it by its row, or by the columns that are read here.
    if (!wish.isRecord())
        return;
    const qint64 nKickoff = wish[u"gmt_time"_s].toUInt();
    if (const Value matchId = wish[u"match_id"_s]; !matchId.isNone())
        _list->preselect(Data_match::DATA_ID, matchId.toUInt(), nKickoff);
    else
        _list->preselect(Data_youthmatch::DATA_ID, wish[u"youthmatch_id"_s].toUInt(), nKickoff);
}

void GUIScreenSchedule::onTappedMatch(const GameDataEvent& event)
{
    constexpr bool IsChosen = true;
    const Ref<Data_v_match_master> match = as<Data_v_match_master>(event.data());
    _details->showMatch(match, IsChosen);
    // A tap on a youth match does not end the lesson, which is about the first team.
    if (as<Data_match>(match))
        endLesson(match);
}

void GUIScreenSchedule::onPage(const GameDataEvent& event)
{
    const Ref<Data_v_match_master> match = as<Data_v_match_master>(event.data());
    // A page that the list has read again by itself leaves the player at the tab that he has open.
    const bool bHasAskedForPage = event.type() == GUIScheduleList::PAGE_SHOWN;
    if (bHasAskedForPage)
        _details->openInfos();
    _details->showMatch(match, bHasAskedForPage);
    endLesson(match);
}

void GUIScreenSchedule::endLesson(const Data_v_match_master* match)
{
    // The tutorial asks the player to look at a match that is over. Before the first match day any page will do, also
    // an empty one.
    const auto& league = DataStorage::dataLeague();
    const bool bHasPlayed = league && league->played_games > 0;
    if (!bHasPlayed || (match && match->played))
        Quests::tellDone(u"tutorial_mymatches_task2"_s, this);
}
