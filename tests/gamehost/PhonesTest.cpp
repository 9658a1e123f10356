#include "core/config/WireNames.h"
#include "gamehost/Caller.h"
#include "gamehost/world/Matches.h"

#include <gtest/gtest.h>

namespace {

class PhonesTest : public testing::Test {
protected:
    // Asks for news, as the client does by itself.
    static void tick(Caller& phone) { phone.call(u"processData"_s, {u"tick"}); }
    Value rename(Caller& phone, const QString& name)
    {
        phone.call(u"setElement"_s, {u"club", 0, u"club_name", Value::record({{u"name"_s, name}})});
        return phone.row(u"club"_s);
    }
    // Whether the last answer has told the phone that what it has read by this call is out of date.
    static bool isTold(const Caller& phone, const QString& call, const QString& context)
    {
        const QList<Value> rows = phone.news(u"v_cache_control"_s);
        return std::ranges::any_of(rows, [&](const Value& row) {
            return row[u"call"_s].toText() == call && row[u"context"_s].toText() == context;
        });
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> phone = make<Caller>(host);
    Ref<Caller> tablet = make<Caller>(host);
};

} // namespace

TEST_F(PhonesTest, WhatIsDoneOnOnePhoneTheOtherHears)
{
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    EXPECT_NE(phone->token.toText(), tablet->token.toText());
    rename(*phone, u"Harbour City"_s);
    tick(*tablet);
    EXPECT_EQ(tablet->row(u"club"_s)[u"name"_s].toText(), u"Harbour City");
    // The tablet must forget all answers that it has kept.
    EXPECT_TRUE(isTold(*tablet, u"all"_s, {}));
    const Value coach = host.rows().table(u"employee"_s).first()[u"employee_id"_s];
    phone->call(u"setElement"_s, {u"employee", coach, u"fire"});
    tick(*tablet);
    EXPECT_EQ(tablet->row(u"employee"_s)[u"status"_s].toText(), u"fired");

    // News come once, and no phone hears of what was done on it.
    tick(*tablet);
    EXPECT_FALSE(isTold(*tablet, u"all"_s, {}));
    tick(*phone);
    EXPECT_FALSE(isTold(*phone, u"getData"_s, u"club"_s));

    // What happens by itself is told to both phones. A logout on one leaves the other in the game.
    host.gateway().push(u"club"_s, host.rows().row(u"club.own"_s));
    for (const Ref<Caller>& each : {phone, tablet}) {
        tick(*each);
        EXPECT_EQ(each->row(u"club"_s)[u"name"_s].toText(), u"Harbour City");
    }
    phone->call(u"processData"_s, {u"logout", u"", Value::record({{u"hard"_s, true}})});
    tick(*phone);
    EXPECT_FALSE(phone->isOk());
    tick(*tablet);
    EXPECT_TRUE(tablet->isOk());
}

TEST_F(PhonesTest, EachManagerHasAClubOfHisOwn)
{
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    const Value robins = host.rows().row(u"club.own"_s);
    // The tablet belongs to Kim, who is new.
    tablet->beginClub();
    const Value kims = tablet->row(u"club"_s), alias = tablet->row(u"account"_s)[u"alias"_s];
    EXPECT_EQ(kims[u"v_career_level"_s].toInt(), 1);
    EXPECT_EQ(kims[u"account_id"_s].toInt(), tablet->accountId);
    EXPECT_NE(kims[u"club_id"_s].toInt(), robins[u"club_id"_s].toInt());
    rename(*tablet, u"Kim's Eleven"_s);
    ASSERT_TRUE(tablet->isOk());

    tick(*phone);
    ASSERT_TRUE(phone->isOk());
    EXPECT_NE(phone->row(u"club"_s)[u"name"_s].toText(), u"Kim's Eleven");
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    // The club is as the row files describe it.
    const Value still = phone->row(u"club"_s);
    EXPECT_EQ(still[u"name"_s].toText(), u"Harbour Rovers");
    EXPECT_EQ(still[u"v_career_level"_s].toInt(), 7);
    // A manager's name is taken for the managers of all clubs.
    phone->call(u"processData"_s, {u"checkManagername", nullptr, Value::record({{u"managername"_s, alias}})});
    EXPECT_FALSE(phone->isOk());
    tablet->logInByToken(tablet->token);
    EXPECT_EQ(tablet->row(u"club"_s)[u"name"_s].toText(), u"Kim's Eleven");
}

TEST_F(PhonesTest, AnotherClubOfTheSameManagerOpensOnBoth)
{
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    const Value first = host.rows().row(u"club.own"_s)[u"club_id"_s];
    const Value stars = tablet->row(u"v_club_resources"_s)[u"stars"_s];
    const auto enter = [&](const QString& name) {
        const Value club = host.rows().row(u"account_club."_s + name);
        phone->call(u"setElement"_s, {u"account_club", club[u"account_club_id"_s], u"activate"});
        EXPECT_EQ(phone->answer[u"meta"_s][u"trigger"_s][u"reload"_s].toText(), u"reset");
        EXPECT_EQ(phone->row(u"club"_s)[u"club_id"_s].toInt(), club[u"club_id"_s].toInt());
    };
    enter(u"second"_s);
    const Value second = phone->row(u"club"_s);
    EXPECT_EQ(second[u"name"_s].toText(), u"Lighthouse United");
    EXPECT_EQ(second[u"v_career_level"_s].toInt(), 4);
    // The stars are the manager's, and so the same in all his clubs.
    EXPECT_EQ(phone->row(u"v_club_resources"_s)[u"stars"_s].toInt(), stars.toInt());

    // The tablet has not heard of the change. Its order counts for the club that it still shows, and brings it to the
    // other one.
    rename(*tablet, u"Harbour City"_s);
    EXPECT_EQ(tablet->answer[u"meta"_s][u"trigger"_s][u"reload"_s].toText(), u"reset");
    EXPECT_EQ(tablet->row(u"club"_s)[u"name"_s].toText(), u"Lighthouse United");
    tick(*tablet);
    EXPECT_TRUE(tablet->answer[u"meta"_s][u"trigger"_s].isNone());
    enter(u"own"_s);
    EXPECT_EQ(phone->row(u"club"_s)[u"name"_s].toText(), u"Harbour City");
    EXPECT_EQ(phone->row(u"club"_s)[u"club_id"_s].toInt(), first.toInt());
}

// The host makes a club's buildings when somebody first looks at it.
TEST_F(PhonesTest, TheYouthAcademyOfAVisitedClubBringsNoSlots)
{
    phone->beginClub();
    const auto slots = [this] { return host.rows().row(u"v_config_youth"_s)[u"youth_observe_slots"_s].toInt(); };
    const int before = slots();
    for (const int visited : {7002, 7003}) {
        phone->call(u"getData"_s, {u"foreignClub", Value::record({{u"club_id"_s, visited}})});
        EXPECT_TRUE(phone->isOk());
    }
    tick(*phone);
    EXPECT_EQ(slots(), before);
}

TEST_F(PhonesTest, ANewClubIsInNoCup)
{
    phone->beginClub();
    phone->call(u"getData"_s, {u"nationalCup", Value::record({{u"action"_s, u"getInitial"}})});
    constexpr int NotInTheCup = 0;
    EXPECT_EQ(phone->row(u"result"_s)[u"value"_s][wire::CLUB_STATE].toInt(), NotInTheCup);
    for (const Value& match : host.world().matches().of(host.rows().row(u"club.own"_s)[u"club_id"_s]))
        EXPECT_NE(match[u"match_type"_s].toText(), u"cup");
}

TEST_F(PhonesTest, ABonusIsPaidOnceAndOrdersAreToldToBoth)
{
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    // The bonus of the day was not paid yet.
    host.rows().row(u"v_config_club"_s).set(u"club_config"_s, Value::record());
    const Value resources = host.rows().row(u"v_club_resources"_s);
    phone->call(u"processData"_s, {u"rewardLoginBonus", u"", Value::record()});
    const double paid = resources[u"money"_s].toNumber();
    tablet->call(u"processData"_s, {u"rewardLoginBonus", u"", Value::record()});
    EXPECT_TRUE(tablet->isOk());
    EXPECT_EQ(resources[u"money"_s].toNumber(), paid);

    const Value job = host.rows().table(u"mdse_job"_s).first();
    phone->call(u"setElement"_s, {u"mdse_job", job[u"mdse_job_id"_s], u"accelerate", Value::record()});
    ASSERT_TRUE(phone->isOk());
    phone->call(u"processData"_s, {u"buyLotteryBoothTicket", u"", Value::record({{u"amount"_s, 5}})});
    ASSERT_TRUE(phone->isOk());
    tick(*tablet);
    EXPECT_EQ(tablet->news(u"mdse_job"_s).size(), 1);
    EXPECT_EQ(tablet->news(u"lottery_booth_ticket"_s).size(), 5);
}

// The client takes a row without an id for the whole one. So what tells of career points also has the money that the
// club has by then.
TEST_F(PhonesTest, CareerPointsComeWithAllElseThatTheClubHas)
{
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    host.rows().row(u"v_config_club"_s).set(u"club_config"_s, Value::record());
    phone->call(u"processData"_s, {u"rewardLoginBonus", u"", Value::record()});
    const Value resources = host.rows().row(u"v_club_resources"_s);
    grow(resources, u"money"_s, -5);
    tick(*tablet);
    const QList<Value> told = tablet->news(u"v_club_resources"_s);
    const auto tellsOfPoints = [](const Value& row) { return row[u"career"_s][u"last_updates"_s].size() > 0; };
    EXPECT_EQ(std::ranges::count_if(told, tellsOfPoints), 1);
    for (const Value& row : told) {
        for (const QString& column : {u"money"_s, u"stars"_s, u"matchpoints"_s})
            EXPECT_EQ(row[column].toNumber(), resources[column].toNumber()) << qPrintable(column);
    }
}

TEST_F(PhonesTest, AMailReachesAManagerWhoPlaysHere)
{
    const auto write = [](Caller& from, qint64 to, const QString& body) {
        from.call(u"processData"_s,
                  {u"privateMessage", u"write",
                   Value::record({{u"recipient_account_id"_s, to}, {u"header"_s, u"Hello"}, {u"body"_s, body}})});
        ASSERT_TRUE(from.isOk());
    };
    const auto latest = [](Caller& reader) {
        reader.call(
            u"getData"_s,
            {u"privateMessage",
             Value::record({{u"action"_s, u"all_received_messages"}, {u"chunk_size"_s, 1}, {u"chunk_index"_s, 0}})});
        return reader.row(u"private_message"_s)[u"body"_s].toText();
    };
    tablet->beginClub();
    phone->logIn(u"Robin"_s, u"kickoff"_s);
    const QString before = latest(*phone);
    write(*phone, tablet->accountId, u"Do you play tonight?"_s);
    tick(*tablet);
    EXPECT_TRUE(isTold(*tablet, u"getData"_s, u"privateMessage"_s));
    EXPECT_EQ(latest(*tablet), u"Do you play tonight?");
    EXPECT_EQ(latest(*phone), before);
    write(*tablet, phone->accountId, u"At eight!"_s);
    EXPECT_EQ(latest(*phone), u"At eight!");
}
