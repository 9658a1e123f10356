#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "runtime/base/Error.h"

#include <gtest/gtest.h>

namespace {

class Storage : public testing::Test {
protected:
    ~Storage() override { endSingles(); }

    DataStorage* store = DataStorage::getInstance();
};

Ref<Data_player> player(int id, const QString& surname)
{
    return newRecord<Data_player>(Value::record({{u"player_id"_s, id}, {u"surname"_s, surname}}));
}

} // namespace

TEST_F(Storage, RowsOfListsReplaceTheirFormerSelves)
{
    const Ref<const DataVect> squad = DataStorage::dataVectPlayer();
    store->updatePlayer(player(7, u"Old"_s));
    store->updatePlayer(player(8, u"Other"_s));
    store->updatePlayer(player(7, u"New"_s));
    ASSERT_EQ(squad->length(), 2);
    EXPECT_EQ(squad->getElementAt(0)->get(u"surname"_s).toText(), u"New");
    store->removePlayer(player(8, {}));
    store->removePlayer(player(9, {}));
    EXPECT_EQ(squad->length(), 1);

    // A stack has no id. It is known by its card, the first of these numbers.
    const auto stack = [&](int card, int amount) {
        store->updateCardStack(
            newRecord<Data_v_card_stack>(Value::record({{u"card_id"_s, card}, {u"amount"_s, amount}})));
    };
    stack(3, 1);
    stack(4, 1);
    stack(3, 5);
    EXPECT_EQ(DataStorage::dataVectCardStack()->length(), 2);
    EXPECT_EQ(DataStorage::dataVectCardStack()->getElementAt(0)->get(u"amount"_s).toInt(), 5);
}

TEST_F(Storage, AResetForgetsTheClubAndKeepsTheClientsConfiguration)
{
    const auto quests = make<Data_v_quest_list>();
    quests->cue_list.append(make<Data_club_quest>());
    store->setQuestList(quests);
    store->setClub(make<Data_club>());
    store->updatePlayer(player(7, u"Gone"_s));
    DataStorageStart::getInstance()->setConfigInfo(make<Data_v_config_info>());
    store->setConfigMatch(make<Data_v_config_match>());

    store->reset();
    EXPECT_TRUE(quests->cue_list.isEmpty());
    EXPECT_FALSE(DataStorage::QuestList());
    EXPECT_FALSE(DataStorage::dataClub());
    EXPECT_THROW(DataStorage::dataClub()->money = 1, Error);
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 0);
    EXPECT_TRUE(DataStorage::dataConfigInfo());
    EXPECT_TRUE(DataStorage::dataConfigMatch());

    // What the client was told before the login outlives it.
    endLoginSingles();
    EXPECT_FALSE(DataStorage::dataConfigMatch());
    EXPECT_TRUE(DataStorage::dataConfigInfo());
}

TEST_F(Storage, TheVisitedClubIsKeptApart)
{
    DataStorageOpponent::getInstance()->updatePlayer(player(7, u"Visited"_s));
    DataStorageOpponent::getInstance()->setClub(make<Data_club>());
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 0);
    EXPECT_FALSE(DataStorage::dataClub());
    DataStorageOpponent::getInstance()->reset();
    EXPECT_EQ(DataStorageOpponent::dataVectPlayer()->length(), 0);
    EXPECT_FALSE(DataStorageOpponent::dataClub());
}
