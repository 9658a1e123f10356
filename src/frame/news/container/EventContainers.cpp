/*
 * Picks the container class for a news event by the event's name and builds it. Makers pairs each
 * name with an instance of build(), so several names can share one class, as the level and match
 * events do. makeEventContainer() first asks whether the name is that of an offer, then searches
 * the table, and falls back to a plain SimpleEventContainer. Nothing is kept between calls: the
 * table is constant, and what is made goes straight to the caller. A new kind of event needs a row
 * in the table unless the plain container is enough for it.
 */
#include "frame/news/container/EventContainers.h"

#include "core/util/Lookup.h"
#include "frame/news/container/BankruptEventContainer.h"
#include "frame/news/container/ChallengeEventContainers.h"
#include "frame/news/container/LotteryEventContainer.h"
#include "frame/news/container/MatchResultEventContainer.h"
#include "frame/news/container/NoticeEventContainers.h"
#include "frame/news/container/OfferEventContainer.h"
#include "frame/news/container/RewardEventContainers.h"
#include "frame/news/container/TileEventContainers.h"
#include "game/records/DataNews.h"

using UserEvent = Ref<Data_club_user_event>;
using ContainerMaker = Ref<SimpleEventContainer> (*)(Sprite*, const UserEvent&, bool);

// Gives all containers one signature, so that a pointer to an instance fits ContainerMaker and can
// stand in a constexpr table. The result is returned as a Ref to the base class, so Container must
// derive from SimpleEventContainer and be constructible from these three arguments.
template <class Container>
static Ref<SimpleEventContainer> build(Sprite* spParent, const UserEvent& event, bool bInBubble)
{
    return make<Container>(spParent, event, bInBubble);
}

// The elements by the names of the events.
static constexpr Coded<ContainerMaker> Makers[] = {
    {u"bankrupt_started", build<BankruptEventContainer>},
    {u"level_up", build<LevelEventContainer>},
    {u"level_up10", build<LevelEventContainer>},
    {u"level_up20", build<LevelEventContainer>},
    {u"level_up30", build<LevelEventContainer>},
    {u"level_up40", build<LevelEventContainer>},
    {u"level_up50", build<LevelEventContainer>},
    {u"level_up60", build<LevelEventContainer>},
    {u"level_up70", build<LevelEventContainer>},
    {u"level_up80", build<LevelEventContainer>},
    {u"match_won", build<MatchResultEventContainer>},
    {u"match_lost", build<MatchResultEventContainer>},
    {u"match_draw", build<MatchResultEventContainer>},
    {u"match_lost_cup", build<MatchResultEventContainer>},
    {u"match_lost_im", build<MatchResultEventContainer>},
    {u"torvel1on1_won", build<MatchResultEventContainer>},
    {u"torvel1on1_lost", build<MatchResultEventContainer>},
    {u"torvel1on1_draw", build<MatchResultEventContainer>},
    {u"event_topgoal", build<MatchResultEventContainer>},
    {u"event_topscorer", build<MatchResultEventContainer>},
    {u"construction_finished", build<FinishedEventContainer>},
    {u"construction_repair", build<FinishedEventContainer>},
    {u"construction_repair_multi", build<FinishedEventContainer>},
    {u"mdse_production_complete", build<FinishedEventContainer>},
    {u"league_champion", build<CupsWonEventContainer>},
    {u"masters_gold_won", build<CupsWonEventContainer>},
    {u"masters_silver_won", build<CupsWonEventContainer>},
    {u"trophy_won_cup", build<CupsWonEventContainer>},
    {u"1on1_extra_win", build<CupsWonEventContainer>},
    {u"trophy_won_1on1cup", build<TrophyEventContainer>},
    {u"1on1_challenged", build<OneOnOneChallengedEventContainer>},
    {u"1on1_accepted", build<OneOnOneAcceptedRejectedEventContainer>},
    {u"1on1_rejected", build<OneOnOneAcceptedRejectedEventContainer>},
    {u"friend_request", build<FriendRequestEventContainer>},
    {u"tombola_pull", build<LotteryEventContainer>},
    {u"bank_investment", build<SimpleRewardEventContainer>},
    {u"masters_eliminated", build<SimpleRewardEventContainer>},
    {u"taf_event_rewarded2", build<TafRewardedEventContainer>},
    {u"taf_event_rewarded17", build<TafRewardedEventContainer>},
    {u"taf_event_rewarded25", build<TafRewardedEventContainer>},
    {u"offer_present", build<PackageEventContainer>},
    {u"offer_general", build<PackageEventContainer>},
    {u"event_system", build<SystemNewsEventContainer>},
    {u"app_rating", build<AppRatingEventContainer>},
    {u"kq_vomo_teaser1", build<KqVomoTeaserEventContainer>},
    {u"kq_vomo_teaser2", build<KqVomoTeaserEventContainer>},
    {u"training_report", build<TrainingReportEventContainer>},
    {u"stuff_bought_arrived", build<StuffBoughtContainer>},
    {u"topmanager_available", build<TopManagerEventContainer>},
};

// The event and its data_user_event must be set, as the name is read through them without a test.
Ref<SimpleEventContainer> makeEventContainer(Sprite* spParent, const UserEvent& event, EventPlace place)
{
    const bool bInBubble = place == EventPlace::Bubble;
    // Offers are recognised by isOffer() and not by the table, and this test comes first. A name
    // that it accepts never gets to Makers, so "offer_present" and "offer_general" become a
    // PackageEventContainer only if it turns them down.
    if (OfferEventContainer::isOffer(event->data_user_event->name))
        return build<OfferEventContainer>(spParent, event, bInBubble);
    // The lookup yields a function, which is then called with the same three arguments.
    // "level_up20" gives build<LevelEventContainer>; a name without a row gives the last argument,
    // build<SimpleEventContainer>.
    return lookup(Makers, event->data_user_event->name, build<SimpleEventContainer>)(spParent, event, bInBubble);
}
