#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFormation.h"
#include "game/records/DataLeague.h"
#include "game/records/DataLottery.h"
#include "game/records/DataMatch.h"
#include "game/records/DataNews.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/records/DataReward.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/records/DataTraining.h"
#include "game/records/DataTransfer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

// Tests of the values that records compute from their rows.
namespace {

class Rules : public testing::Test {
protected:
    ~Rules() override { endSingles(); }
};

Value row(std::initializer_list<Value::Member> members) { return Value::record(members); }

} // namespace

TEST_F(Rules, PlayersKnowTheirPositionAndTheirWeek)
{
    const auto player = newRecord<Data_player>(
        row({{u"player_id"_s, 7}, {u"position"_s, u"DEF"}, {u"wage"_s, 500}, {u"prop_def"_s, 60}}));
    EXPECT_EQ(player->position, u"def");
    EXPECT_EQ(player->v_id, 7);
    EXPECT_EQ(player->wage, 500);
    // Without weekly statistics the skill counts as unchanged.
    EXPECT_EQ(player->weekly_stat_def, 60);
    player->setData(row({{u"v_stats_weekly"_s, row({{u"prop_def"_s, 55}})}}));
    EXPECT_EQ(player->weekly_stat_def, 55);

    // A top player's row has columns of its own for these values, such as "v_age".
    const auto top = newRecord<Data_top_player>(row({{u"v_age"_s, 23}, {u"age"_s, 30}, {u"wage"_s, 500}}));
    EXPECT_EQ(top->age, 23);
    EXPECT_EQ(top->wage, 0);
    EXPECT_EQ(top->position, u"undefined");
}

// Whoever shows a footballer holds the same record of him, so that news reach them all. Only a clone has its own.
TEST_F(Rules, TransfersShareTheRecordOfTheirFootballer)
{
    const Value player = row({{u"player_id"_s, 7}});
    const auto history = newRecord<Data_transfer_history>(row({{u"v_player"_s, player}}));
    EXPECT_EQ(history->v_player, Data::getInstance(u"player"_s, {}, 7));
    EXPECT_EQ(as<Data_transfer_history>(history->copyForListener())->v_player, history->v_player);
    EXPECT_NE(as<Data_transfer_history>(history->clone())->v_player, history->v_player);
    // A list can't be a footballer's row.
    EXPECT_THROW(newRecord<Data_transfer_history>(row({{u"v_player"_s, Value::list()}})), Error);
}

TEST_F(Rules, LineUpsAndPresetsTurnIntoEachOther)
{
    const auto preset = newRecord<Data_formation_preset>(row({{u"formation_preset_id"_s, 3},
                                                              {u"player1_id"_s, 11},
                                                              {u"player16_id"_s, 26},
                                                              {u"captain"_s, 11},
                                                              {u"marking"_s, u"man"},
                                                              {u"card_id"_s, 5}}));
    EXPECT_EQ(preset->tactic, u"none");
    const auto formation = Data_formation_base::createFormationFromPreset(preset);
    EXPECT_EQ(formation->player16_id, 26);
    EXPECT_EQ(formation->captain, 11);
    EXPECT_EQ(formation->marking, u"man");
    // A card is played for one match only.
    EXPECT_EQ(formation->card_id, 0);
    EXPECT_EQ(formation->id(), 0);
    EXPECT_EQ(Data_formation_preset::createPresetFromFormation(formation)->player1_id, 11);

    // "id" counts only where the row has no formation_base_id.
    EXPECT_EQ(newRecord<Data_formation_base>(row({{u"formation_base_id"_s, 0}, {u"id"_s, 7}}))->v_id, 0);
    EXPECT_EQ(newRecord<Data_formation_base>(row({{u"id"_s, 7}}))->v_id, 7);
}

// The gateway may send any part of a table's row.
TEST_F(Rules, ColumnsThatARowLacksStay)
{
    const auto later = [](const QString& type, const Value& first, const Value& second) {
        // The record is held, so it is still known after freeInstances(), and takes the second row.
        const Ref<Data> known = Data::getInstance(type, first);
        Data::freeInstances();
        return Data::getInstance(type, second);
    };
    const auto club = as<Data_club>(later(u"club"_s,
                                          row({{u"club_id"_s, 3},
                                               {u"club_db"_s, u"de"},
                                               {u"v_logo_color1"_s, 255},
                                               {u"strength11"_s, 61},
                                               {u"v_career_level"_s, 7}}),
                                          row({{u"club_id"_s, 3}, {u"club_db"_s, u"de"}, {u"name"_s, u"FC"}})));
    EXPECT_EQ(club->dataAvatar->v_logo_color1, 255);
    EXPECT_EQ(club->dataAvatar->club_db, u"de");
    EXPECT_EQ(club->strength11Text(), u"61");
    EXPECT_EQ(club->v_career_level, 7);
    EXPECT_EQ(newRecord<Data_club>(row({{u"club_id"_s, 4}}))->strength11Text(), u"-");

    const auto player = as<Data_player>(later(u"player"_s,
                                              row({{u"player_id"_s, 7},
                                                   {u"position"_s, u"DEF"},
                                                   {u"wage"_s, 900},
                                                   {u"injury"_s, 2},
                                                   {u"matches_played"_s, 5},
                                                   {u"v_stats_weekly"_s, row({{u"strength"_s, 40}})}}),
                                              row({{u"player_id"_s, 7}, {u"injury"_s, nullptr}})));
    EXPECT_EQ(player->position, u"def");
    EXPECT_EQ(player->wage, 900);
    EXPECT_EQ(player->injury, 0);
    EXPECT_EQ(player->matches_played, 5);
    EXPECT_EQ(player->weekly_stat_strength, 40);

    const auto building =
        as<Data_club_building>(later(u"club_building"_s, row({{u"club_building_id"_s, 4}, {u"level"_s, 3}}),
                                     row({{u"club_building_id"_s, 4}, {u"condition"_s, 80}})));
    EXPECT_EQ(building->level, 3);
}

TEST_F(Rules, WhatHasEndedIsMissingFromARowThatBringsAllElse)
{
    const auto read = [](Value columns) {
        columns.set(u"building_upgrades_id"_s, 3);
        return as<Data_building_upgrades>(Data::getInstance(u"building_upgrades"_s, columns));
    };
    const Ref<Data_building_upgrades> upgrade =
        read(row({{u"name"_s, u"lawn"}, {u"active"_s, 1}, {u"upgrade_value"_s, 5}}));
    // This one brings only a part.
    read(row({{u"active"_s, 1}}));
    EXPECT_EQ(upgrade->upgrade_value, 5);
    read(row({{u"name"_s, u"lawn"}, {u"active"_s, 1}}));
    EXPECT_EQ(upgrade->upgrade_value, 0);
    EXPECT_EQ(upgrade->active, 1);
}

// The record of a nested row may have had newer rows of its own since, so that the old one must not be read again.
TEST_F(Rules, NestedRowsAreReadOnce)
{
    const Value transfer =
        row({{u"transfer_history_id"_s, 1}, {u"v_player"_s, row({{u"player_id"_s, 7}, {u"wage"_s, 900}})}});
    const auto history = as<Data_transfer_history>(Data::getInstance(u"transfer_history"_s, transfer));
    Data::getInstance(u"player"_s, row({{u"player_id"_s, 7}, {u"wage"_s, 1000}}));
    Data::getInstance(u"transfer_history"_s, row({{u"transfer_history_id"_s, 1}}));
    EXPECT_EQ(history->v_player->wage, 1000);
}

TEST_F(Rules, ABuildingsFormerStateStaysWithItsHolders)
{
    const Ref<Data> before = Data::getInstance(u"club_building"_s, row({{u"club_building_id"_s, 4}, {u"level"_s, 1}}));
    const Ref<Data> after = Data::getInstance(u"club_building"_s, row({{u"club_building_id"_s, 4}, {u"level"_s, 2}}));
    EXPECT_EQ(before->get(u"level"_s).toInt(), 1);
    EXPECT_EQ(after->get(u"level"_s).toInt(), 2);
    EXPECT_EQ(Data::getInstance(u"club_building"_s, {}, 4), after);
}

TEST_F(Rules, MatchesKnowTheirScoreAndWinner)
{
    const auto match = newRecord<Data_match>(row({{u"v_live_goals"_s, Value::list({-1, 2})}, {u"played"_s, u"0"}}));
    EXPECT_EQ(match->v_live_goals_1, u"-");
    EXPECT_EQ(match->v_live_goals_2, u"2");
    EXPECT_FALSE(match->played);
    match->liveGoals(1, 2);
    EXPECT_EQ(match->v_live_goals_1, u"1");
    match->setData(row({{u"v_live_goals"_s, nullptr}, {u"v_live_goals_1"_s, u"3"}}));
    EXPECT_EQ(match->v_live_goals_1, u"3");
    // After the row with 2 : 0 comes one that the server has sent before it, with 1 : 0.
    match->setData(row({{u"v_live_goals"_s, Value::list({2, 0})}, {u"v_delivered_stamp"_s, 200}}));
    match->setData(row({{u"v_live_goals"_s, Value::list({1, 0})}, {u"v_delivered_stamp"_s, 100}}));
    EXPECT_EQ(match->v_live_goals_1, u"2");
    EXPECT_EQ(match->v_live_goals.at(0).toInt(), 2);
    match->setData(row({{u"v_live_goals"_s, Value::list()}, {u"v_delivered_stamp"_s, 300}}));
    EXPECT_EQ(match->v_live_goals_1, u"2");
    EXPECT_EQ(match->v_live_goals.at(0).toInt(), 2);

    // A pair of matches has a winner if the same club has won both.
    const auto leg = [](int home, int away, int goals1, int goals2, bool played = true) {
        return row({{u"club_1_id"_s, home},
                    {u"club_2_id"_s, away},
                    {u"goals_1"_s, goals1},
                    {u"goals_2"_s, goals2},
                    {u"played"_s, played}});
    };
    const auto winner = [](const Value& first, const Value& second) {
        return newRecord<Data_v_match_pair>(row({{u"dataMatch_1"_s, first}, {u"dataMatch_2"_s, second}}))
            ->v_oPairWinnerClub[u"club_id"_s]
            .toInt();
    };
    EXPECT_EQ(winner(leg(5, 6, 2, 1), leg(6, 5, 0, 1)), 5);
    EXPECT_EQ(winner(leg(5, 6, 2, 1), leg(6, 5, 1, 0)), 0);
    EXPECT_EQ(winner(leg(5, 6, 2, 1), leg(6, 5, 0, 1, false)), 0);
}

TEST_F(Rules, MatchEventsAreTimedAndSided)
{
    // 45.3 is the third minute of injury time after minute 45. Scenes follow each other by two seconds.
    const auto event = newRecord<Data_matchevent>(
        row({{u"playtime"_s, 45.3},
             {u"gmt_time"_s, 1000},
             {u"info_table"_s, Value::list({row({{u"values"_s, Value::list({nullptr})}})})},
             {u"v_snippets"_s, Value::list({row({{u"side"_s, 2}, {u"card"_s, 1}, {u"card_id"_s, 9}}),
                                            row({{u"card_id"_s, 9}, {u"talent"_s, u"x"}})})}}));
    EXPECT_EQ(event->nPlayTime, 45);
    EXPECT_EQ(event->nInjuryTime, 3);
    // A table has a value for each side, and one that is missing is 0.
    EXPECT_EQ(event->aInfoTable.dump(), u"[{values: [0, 0]}]");
    const auto& scenes = event->vDataSnippets;
    EXPECT_EQ(scenes[1]->nGMTTime, 1002);
    // The row counts sides from 1, the record from 0. "card" is the side that plays the card.
    EXPECT_EQ(scenes[0]->nSide, 1);
    EXPECT_EQ(scenes[0]->nCardSide, 0);
    EXPECT_EQ(scenes[0]->nCardId, 9);
    // Without a side that plays it there is no card, and without a footballer no talent.
    EXPECT_EQ(scenes[1]->nSide, 0);
    EXPECT_EQ(scenes[1]->nCardSide, -1);
    EXPECT_EQ(scenes[1]->nCardId, 0);
    EXPECT_TRUE(scenes[1]->sTalent.isNull());
}

TEST_F(Rules, TheLiveTickerFindsBothSides)
{
    const auto ticker = newRecord<Data_v_liveticker_match>(
        row({{u"id"_s, 3},
             {u"match"_s, row({{u"match_000"_s, row({{u"match_id"_s, 3}})}})},
             {u"home"_s,
              row({{u"licenced_club_000"_s, row({{u"name"_s, u"Home"}})},
                   {u"players"_s, row({{u"player_000"_s, row({{u"player_id"_s, 8}, {u"trikot_number"_s, 10}})}})},
                   {u"sold_players"_s, Value::list({row({{u"surname"_s, u"Berg"}})})}})}}));
    EXPECT_EQ(ticker->id(), 3);
    EXPECT_EQ(ticker->dMatch, Data::getInstance(u"match"_s, {}, 3));
    EXPECT_EQ(ticker->oHome->dClub->name, u"Home");
    EXPECT_EQ(ticker->getPlayerTrikotNumber(8), 10);
    constexpr bool AtHome = true;
    EXPECT_EQ(ticker->getPlayerTrikotNumber(8, !AtHome), -1);
    ASSERT_EQ(ticker->oHome->vdTransferHist.size(), 1);
    EXPECT_EQ(ticker->oHome->vdTransferHist[0]->surname, u"Berg");
}

TEST_F(Rules, TablesListTheirEntriesInOrder)
{
    const auto table = newRecord<Data_v_live_table>(row({{u"id"_s, 9},
                                                         {u"league_001"_s, row({{u"pos"_s, 2}, {u"league_id"_s, 5}})},
                                                         {u"league_000"_s, row({{u"pos"_s, 1}})}}));
    ASSERT_EQ(table->vectVLeagueMaster.size(), 2);
    EXPECT_EQ(table->vectVLeagueMaster[1]->pos, 2);
    EXPECT_EQ(table->vectVLeagueMaster[1]->sType(), u"league");
    EXPECT_EQ(table->vectVLeagueMaster[1]->id(), 5);
    // The row of a live league has its id in the same column as the league's own row.
    EXPECT_EQ(newRecord<Data_v_league_live>(row({{u"league_id"_s, 5}}))->id(), 5);

    // The leagues that have come count, and not the number that the row names.
    const auto allocation = newRecord<Data_v_league_allocation>(
        row({{u"num_otherLeagues"_s, 3}, {u"otherLeague_000"_s, row({{u"bestLcode"_s, u"de"}})}}));
    EXPECT_EQ(allocation->aOtherLeagues.size(), 1);
}

TEST_F(Rules, QuestsComeInTheOrderOfTheirKeys)
{
    const auto quest = [](int param) { return row({{u"param"_s, param}}); };
    const auto list = newRecord<Data_v_quest_list>(
        row({{u"b"_s, quest(2)}, {u"a"_s, quest(1)}, {u"id"_s, 4}, {u"no_more_quests"_s, true}, {u"z"_s, quest(3)}}));
    // "no_more_quests" ends the list.
    ASSERT_EQ(list->cue_list.size(), 2);
    EXPECT_EQ(list->cue_list[0]->param, 1);
    EXPECT_EQ(list->id(), 4);
}

TEST_F(Rules, RewardsHoldWhatTheyHandOut)
{
    const auto reward = [](const char16_t* type, const Value& entity) {
        return newRecord<Data_reward>(row({{u"reward_type"_s, QString::fromUtf16(type)}, {u"entity"_s, entity}}));
    };
    const auto card = reward(u"card", row({{u"card_id"_s, 5}}));
    EXPECT_EQ(card->v_dataEntity, Data::getInstance(u"card"_s, {}, 5));
    EXPECT_FALSE(reward(u"stars", row({{u"card_id"_s, 5}}))->v_dataEntity);
    try {
        reward(u"trophy", Value::list());
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_EQ(error.message(), u"Error, parse entity in 'Data_reward' failed. table: trophy_type");
    }
}

TEST_F(Rules, AnOddRowInAListCostsOnlyItself)
{
    const Value odd = row({{u"reward_type"_s, u"card"}, {u"entity"_s, Value::list()}});
    const Value rewards = Value::list({odd, row({{u"amount"_s, 3}})});
    EXPECT_EQ(Data::getInstances(u"reward"_s, rewards).size(), 1);
    EXPECT_EQ(newRecord<Data_quest>(row({{u"data_reward"_s, rewards}}))->data_reward.size(), 1);

    const Value oddNews = row({{u"ent_table"_s, u"card"}, {u"ent"_s, Value::list()}});
    const auto news = newRecord<Data_v_user_event_list>(row({{u"0"_s, oddNews}, {u"1"_s, row({{u"param"_s, 2}})}}));
    ASSERT_EQ(news->cue_list.size(), 1);
    EXPECT_EQ(news->cue_list[0]->param, 2);
}

TEST_F(Rules, PastNewsCanBeShownLikeCurrentOnes)
{
    const auto past = newRecord<Data_club_user_event_history>(
        row({{u"club_user_event_history_id"_s, 6},
             {u"passed"_s, 100},
             {u"title"_s, u"Cup"},
             {u"ent_table"_s, u"card"},
             {u"ent"_s, row({{u"card_id"_s, 5}})},
             {u"data_user_event"_s, row({{u"user_event_id"_s, 2}, {u"_id"_s, 9}, {u"name"_s, u"won"}})},
             {u"v_rewards"_s, Value::list({row({{u"amount"_s, 3}}), nullptr})}}));
    const auto event = as<Data_club_user_event_history>(past->copyForListener())->getCUE();
    EXPECT_EQ(event->id(), 6);
    EXPECT_EQ(event->change_stamp, 100);
    EXPECT_EQ(event->title, u"Cup");
    EXPECT_EQ(event->dataEntity, past->dataEntity);
    EXPECT_EQ(event->data_user_event->event_id, 9);
    ASSERT_EQ(event->v_rewards.size(), 1);
    EXPECT_EQ(event->v_rewards[0]->amount, 3);
}

TEST_F(Rules, MissingFlagsOfMailsCountAsSet)
{
    const auto mail = newRecord<Data_private_message>(row({{u"new"_s, u"0"}, {u"deleted_by_1"_s, false}}));
    EXPECT_FALSE(mail->bNew);
    EXPECT_FALSE(mail->deleted_by_1);
    EXPECT_TRUE(mail->deleted_by_2);
}

TEST_F(Rules, LogosComeWithTheRowOfTheirClub)
{
    const auto club = newRecord<Data_club>(row({{u"club_id"_s, 3}, {u"club_db"_s, u"de"}, {u"v_logo_color1"_s, 255}}));
    EXPECT_EQ(club->dataAvatar->club_db, u"de");
    EXPECT_EQ(club->dataAvatar->v_logo_color1, 255);
    // Later rows may tell of something else, and a player who designs a new logo works on a copy.
    club->setData(row({{u"club_id"_s, 3}, {u"money"_s, 7}}));
    as<Data_club>(club->clone())->dataAvatar->v_logo_color1 = 1;
    EXPECT_EQ(club->dataAvatar->v_logo_color1, 255);
    // Only an empty avatar says that the friend has no logo.
    EXPECT_TRUE(newRecord<Data_friend_invitation>(row({}))->v_fa_dataAvatar);
    EXPECT_FALSE(newRecord<Data_friend_invitation>(row({{u"v_fa_avatar"_s, u""}}))->v_fa_dataAvatar);

    // A number in a column for yes or no: only 1 is yes.
    EXPECT_TRUE(newRecord<Data_club_config>(row({{u"editable"_s, u"1"}}))->editable);
    EXPECT_FALSE(newRecord<Data_club_config>(row({{u"editable"_s, 2}}))->editable);
}

TEST_F(Rules, JerseysNameTheAchievementThatUnlocksThem)
{
    GLocale::setLangString(u"label_achievement_marathon"_s, u"Marathon man"_s);
    const Value design = row({{u"jersey_type_id"_s, 3}, {u"achievement_name"_s, u"marathon"}});
    const Ref<Data> jersey = Data::getInstance(u"jersey_type"_s, design);
    EXPECT_EQ(as<Data_jersey_type>(jersey)->achievement_name, u"Marathon man");
    EXPECT_EQ(as<Data_jersey_type>(jersey->copyForListener())->achievement_name, u"Marathon man");
    EXPECT_TRUE(newRecord<Data_jersey_type>(row({{u"achievement_name"_s, u""}}))->achievement_name.isEmpty());
    EXPECT_EQ(newRecord<Data_logo_type>(design)->achievement_name, u"marathon");
}

TEST_F(Rules, SwitchedOffViewsNameTheirScreens)
{
    const auto views = newRecord<Data_v_disabled_views>(
        row({{u"v_disabled_views_id"_s, 1},
             {u"club"_s, row({{u"disable"_s, 1}, {u"action"_s, u"hide"}})},
             {u"games"_s, row({{u"cup"_s, row({{u"reason"_s, u"x"}})}, {u"league"_s, row({})}})}}));
    QStringList contexts;
    for (const Ref<DisabledView>& view : views->vectDisabled)
        contexts.append(view->sContext + u':' + view->sAction + view->sReason);
    EXPECT_EQ(contexts.join(u' '), u"club:hide games_cup:x games_league:");
}

TEST_F(Rules, TrainingDaysHaveSixSessions)
{
    const auto day = newRecord<Data_v_trainingplan>(
        row({{u"weekday"_s, u"monday"},
             {u"card1"_s, row({{u"cardId"_s, 4}})},
             {u"session2"_s,
              row({{u"video_count"_s, 2}, {u"slot1"_s, row({{u"programId"_s, 8}})}, {u"slot2"_s, row({})}})}}));
    ASSERT_EQ(day->sessions.size(), 6);
    EXPECT_EQ(day->sessions[1]->videoCount, 2);
    EXPECT_EQ(day->sessions[1]->slots.size(), 2);
    // The second slot is empty, and exists since the row names it.
    EXPECT_EQ(day->sessions[1]->slots[0]->programId, 8);
    EXPECT_EQ(day->sessions[1]->slots[1]->programId, -1);
    EXPECT_EQ(day->sessions[1]->slots[1]->sessionIndex, 2);
    EXPECT_EQ(day->cards->card1->cardId, 4);
    EXPECT_EQ(day->cards->card2->cardId, 0);
}

TEST_F(Rules, OffersEndAtAMomentOrAfterSoManySeconds)
{
    const ManualClock clock;
    constexpr qint64 Now = 1'700'000'000, Day = 86'400;
    // The offer's end is sent as a moment, or as the seconds that are left.
    RemoteServiceTime::getInstance()->timeStampServer(double(Now));
    for (const qint64 nEnd : {Day, Now + Day}) {
        const auto offer = newRecord<Data_v_mobile_shop_product>(
            Value::record({{u"v_isUserOffer"_s, true}, {u"v_userOfferExpireStamp"_s, double(nEnd)}}));
        EXPECT_NEAR(double(offer->nEndStamp), double(Now + Day), 1);
    }
}

// The effects of several cards are added up, so a card without one must count as 0.
TEST_F(Rules, ACardWithoutAnEffectHasNone)
{
    EXPECT_EQ(newRecord<Data_card>(Value::record({{u"card_id"_s, 1}}))->trigger_threshold, 0);
}

TEST_F(Rules, AScratchTicketKeepsItsPrize)
{
    const auto ticket =
        newRecord<Data_lottery_booth_ticket>(row({{u"v_dataLotteryBoothPrize"_s, row({{u"amount"_s, 5}})}}));
    ticket->setData(row({{u"status"_s, u"scratched"}, {u"v_dataLotteryBoothPrize"_s, row({{u"amount"_s, 9}})}}));
    EXPECT_EQ(ticket->v_dataLotteryBoothPrize->amount, 5);
    EXPECT_EQ(ticket->status, u"scratched");
}
