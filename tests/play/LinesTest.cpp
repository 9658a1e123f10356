#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "elements/player/GUIPlayerProfile.h"
#include "game/records/DataPlayer.h"
#include "game/rules/ServerDay.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/World.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "play/Play.h"
#include "views/career/screens/achievements/GUIScreenAchievements.h"
#include "views/career/screens/tombola/GUIScreenTombola.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/club/screens/sponsors/GUIScreenSponsors.h"
#include "views/games/screens/cup/GUIScreenCup.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/games/screens/masters/GUIScreenMasters.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/home/screens/profile/GUIProfileStats.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/opponent/screens/opponentSocial/GUIScreenOpponentSocial.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

#include <QTimeZone>

#include <algorithm>

namespace {

struct LinesTest : Play {
    LinesTest() : Play({1024, 768}) {}

    // The functions of the figures below play the game by these.
    using Play::driver;
    using Play::host;
    using Play::open;
    using Play::parts;
    using Play::tap;

    // Returns each line that begins with this text, with all that stands to its right: "Tickets | 400 | 20".
    QStringList linesFrom(const QString& sFirst) const
    {
        struct Place {
            double x, y;
            QString sText;
        };
        constexpr double SameLine = 7;
        std::vector<Place> places;
        for (const Ref<GUIText>& text : parts<GUIText>()) {
            const QPointF middle = text->rectTo(nullptr, {0, 0, 0, double(text->textHeight())}).center();
            if (!text->sText().isEmpty())
                places.push_back({middle.x(), middle.y(), text->sText()});
        }
        std::ranges::sort(places, {}, &Place::x);
        QStringList lines;
        for (const Place& first : places) {
            if (first.sText != sFirst)
                continue;
            QStringList line;
            for (const Place& place : places)
                if (place.x >= first.x && std::abs(place.y - first.y) < SameLine)
                    line.append(place.sText);
            lines.append(line.join(u" | "_s));
        }
        return lines;
    }
    Value first(const QString& sTable, const Value& columns = Value::record())
    {
        return host.rows().matching(sTable, columns).value(0);
    }
};

QString money(const Value& nAmount) { return Conversion::currency(nAmount.toNumber()); }
QString joined(const QStringList& texts) { return texts.join(u" | "_s); }

// What the fan shop has made and sold.
struct Sales {
    double produced = 0, sold = 0, revenue = 0, profit = 0;
    void add(const Sales& more)
    {
        produced += more.produced;
        sold += more.sold;
        revenue += more.revenue;
        profit += more.profit;
    }
    QString line(const QString& sHead) const
    {
        return joined({sHead, Conversion::number(produced), Conversion::number(sold), Conversion::currency(revenue),
                       Conversion::currency(profit)});
    }
};

// A place where a figure means something only by its line and column. Figures that are not set here are those that the
// game host begins with.
struct Figure {
    const char* name;
    // Opens the place, and returns the lines that must stand there, as linesFrom() writes them.
    QString (*open)(LinesTest&);
};

struct ShownFigureTest : LinesTest, testing::WithParamInterface<Figure> {};

const Figure Figures[] = {
    {"TransfersOfTheWeek",
     [](LinesTest& play) {
         for (Value week : play.host.rows().table(u"income"_s)) {
             week.set(u"players_sold"_s, 1111);
             week.set(u"players_bought"_s, 2222);
             week.set(u"wages_employees"_s, 3000);
             week.set(u"employee_training"_s, 300);
             week.set(u"job_ad"_s, 30);
         }
         play.open<GUIScreenFinances>();
         play.tap(u"BALANCE"_s);
         play.tap(u"PLAYERS"_s);
         // One line adds up all that the staff has cost.
         return joined({u"Transfers"_s, money(1111), money(2222)}) + u'\n' +
                joined({u"STAFF"_s, money(0), money(3330)});
     }},
    {"AWeekOfTheFanShop",
     [](LinesTest& play) {
         play.open<GUIScreenMerchandising>();
         play.tap(u"CASHBOOK"_s);
         // The host has a row for each day and product. The cashbook has a line for each of the last seven days.
         QMap<double, Sales> days;
         for (const Value& row : play.host.rows().table(u"mdse_stats"_s))
             days[row[u"stamp"_s].toNumber()].add({row[u"produced"_s].toNumber(), row[u"sold"_s].toNumber(),
                                                   row[u"revenue"_s].toNumber(), row[u"profit"_s].toNumber()});
         Sales total;
         QStringList lines;
         for (const double nDay : days.keys().last(7)) {
             total.add(days[nDay]);
             lines.append(days[nDay].line(ServerDay::text(qint64(nDay))));
         }
         lines.append(total.line(u"Total"_s));
         return lines.join(u'\n');
     }},
    {"WhatASponsorPaysForAVictory",
     [](LinesTest& play) {
         // Beside a contract its terms stand twice, and beside offers once.
         play.host.rows().remove(u"sponsor_club"_s, play.host.rows().row(u"sponsor_club.own"_s));
         for (Value offer : play.host.rows().table(u"sponsor_club"_s))
             for (const auto& [sColumn, nAmount] :
                  {std::pair(u"inc_base"_s, 1234), std::pair(u"inc_league_victory"_s, 4321)})
                 offer.set(sColumn, nAmount);
         play.open<GUIScreenSponsors>();
         return joined({u"Each day"_s, money(1234)}) + u'\n' + joined({u"Each league victory"_s, money(4321)});
     }},
    {"EndOfTheCoachsContract",
     [](LinesTest& play) {
         constexpr int Day = 24 * 60 * 60;
         play.open<GUIScreenEmployees>();
         const Value game = play.host.rows().row(u"v_config_game"_s);
         const double nSeasons = play.first(u"employee"_s)[u"contract_duration"_s].toNumber();
         const double nDays = nSeasons * game[u"season_days"_s].toNumber() - 1;
         return u"Contract until "_s + ServerDay::text(qint64(game[u"season_start"_s].toNumber() + nDays * Day));
     }},
    {"TakingsOfAPastMatch",
     [](LinesTest& play) {
         for (Value match : play.host.rows().table(u"match"_s)) {
             match.set(u"ticketprice"_s, 13);
             match.set(u"visitor_seating"_s, 1000);
         }
         play.open<GUIScreenFinances>();
         play.tap(u"PRICES"_s);
         return joined({money(13), money(13000)});
     }},
    {"ABookingInTheNight",
     [](LinesTest& hand) {
         // Half past eleven in the evening by the server's clock, on the 13th.
         constexpr int LateOnThe13th = 1'699'914'600;
         hand.driver->clock.setTimeZone(QTimeZone("Asia/Tokyo"));
         Value(hand.host.rows().table(u"income_cashbook"_s).last()).set(u"stamp"_s, LateOnThe13th);
         hand.open<GUIScreenFinances>();
         hand.tap(u"CASHBOOK"_s);
         return u"14.11.2023 | 7:30"_s;
     }},
    {"ForeignersInTheSquad",
     [](LinesTest& play) {
         play.open<GUIScreenProfile>();
         // Turns to the last page.
         for (int nPage = 0; nPage < 4; ++nPage) {
             play.driver->swipe(play.parts<GUIProfileStats>().front().get(), -1);
             play.driver->wait(1);
         }
         const Value club = play.host.rows().row(u"club.own"_s);
         const QString sHome = play.host.rows().row(u"account.own"_s)[u"reg_ccode"_s].toText();
         const QList<Value> squad =
             play.host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}}));
         const auto nForeign =
             std::ranges::count_if(squad, [&](const Value& player) { return player[u"ccode"_s].toText() != sHome; });
         return u"Players from abroad: | %1 (%2%)"_s.arg(nForeign).arg(nForeign * 100 / squad.size());
     }},
    {"PlaceInTheLeague",
     [](LinesTest& play) {
         play.open<GUIScreenProfile>();
         return u"League: | 2.1, place %1"_s.arg(play.host.rows().row(u"league.own"_s)[u"pos"_s].toInt());
     }},
    {"WhatPlacesAreWorth",
     [](LinesTest& play) {
         play.open<GUIScreenLeague>();
         play.tap(u"REWARDS"_s);
         return u"2 - 3 | Promotion play-offs\n"_s + joined({u"Season bonus"_s, money(3000000)}) + u'\n' +
                joined({u"Promotion bonus"_s, money(1000000)});
     }},
    {"GoalsOfATeam",
     [](LinesTest& play) {
         play.open<GUIScreenLeague>();
         play.tap(u"REWARDS"_s);
         const QPointF middle = play.driver->placeOf(u"REWARDS"_s) + QPointF(0, 250);
         // Turns the page, from the rewards to the goals by team.
         play.driver->drag(middle, middle + QPointF(-200, 0));
         play.driver->wait(1);
         const Value club = play.host.rows().row(u"league.own"_s);
         return joined({club[u"club_name"_s].toText(), club[u"goals_shot"_s].toText()});
     }},
    {"GoalsOfAScorer",
     [](LinesTest& play) {
         play.open<GUIScreenLeague>();
         Value player = play.first(u"player"_s);
         player.set(u"goals_league"_s, 43);
         // The list must show the league's goals, and not those of the whole season.
         player.set(u"goals_season"_s, 57);
         play.tap(u"REWARDS"_s);
         const QPointF middle = play.driver->placeOf(u"REWARDS"_s) + QPointF(0, 250);
         // Turns two pages, from the rewards to the goals by player.
         for (int nSlide = 0; nSlide < 2; ++nSlide) {
             play.driver->drag(middle, middle + QPointF(-200, 0));
             play.driver->wait(1);
         }
         return u"43"_s;
     }},
    {"FiguresOfTheFirstInTheTable",
     [](LinesTest& play) {
         play.open<GUIScreenLeague>();
         const Value own = play.host.rows().row(u"league.own"_s);
         const Value club = play.first(u"league"_s, Value::record({{u"ccode"_s, own[u"ccode"_s]},
                                                                   {u"layer"_s, own[u"layer"_s]},
                                                                   {u"division"_s, own[u"division"_s]},
                                                                   {u"pos"_s, 1}}));
         const int nShot = club[u"goals_shot"_s].toInt(), nGot = club[u"goals_get"_s].toInt();
         return joined({u"%1 : %2"_s.arg(nShot).arg(nGot), QString::number(nShot - nGot), club[u"points"_s].toText(),
                        club[u"wins"_s].toText(), club[u"ties"_s].toText(), club[u"losses"_s].toText()});
     }},
    {"LastDayInTheGroup",
     [](LinesTest& play) {
         play.open<GUIScreenMasters>();
         play.driver->wait(2);
         // The sixth match day begins at noon by the server's clock, which is an hour ahead of the player's.
         return u"6 | 23.11. 11:00"_s;
     }},
    {"ASoldPlayer",
     [](LinesTest& play) {
         play.open<GUIScreenTransfers>();
         play.tap(u"TRANSFERS"_s);
         const Value own = play.host.rows().row(u"club.own"_s)[u"club_id"_s];
         const Value sale =
             play.first(u"transfer_history"_s, Value::record({{u"club_id"_s, own}, {u"status"_s, u"sold"}}));
         return joined({sale[u"firstname"_s].toText() + u' ' + sale[u"surname"_s].toText(), sale[u"age"_s].toText(),
                        money(sale[u"price"_s]), money(sale[u"sv"_s])});
     }},
    {"WhatFriendsHaveBrought",
     [](LinesTest& play) {
         Value score = play.first(u"friend_invitation_highscore"_s);
         score.set(u"gained_promopacks"_s, 4);
         score.set(u"earned_sq_spots"_s, 5);
         play.open<GUIScreenTellAFriend>();
         QStringList lines;
         for (const auto& [sText, sColumn] :
              {std::pair(u"Invitations sent by e-mail: "_s, u"v_send_email_invitations"_s),
               {u"Friends who have joined: "_s, u"invited_friends"_s},
               {u"Packs won: "_s, u"gained_promopacks"_s},
               {u"Stars won: "_s, u"gained_stars"_s},
               {u"Squad places won: "_s, u"earned_sq_spots"_s},
               {u"Packs for both: "_s, u"v_friend_packs_earned"_s}})
             lines.append(sText + score[sColumn].toText());
         return lines.join(u'\n');
     }},
    {"FriendsLevel",
     [](LinesTest& play) {
         for (Value club : play.host.rows().table(u"club"_s))
             club.set(u"v_career_level"_s, 43);
         play.open<GUIScreenFriendList>();
         return u"43"_s;
     }},
    {"PointsForAnAchievement",
     [](LinesTest& play) {
         for (Value achievement : play.host.rows().table(u"club_achievement"_s))
             for (const auto& [sColumn, nValue] :
                  {std::pair(u"v_points"_s, 43), std::pair(u"v_counter"_s, 17), std::pair(u"v_value_max"_s, 29)})
                 achievement.set(sColumn, nValue);
         play.open<GUIScreenAchievements>();
         return u"43\n17/29"_s;
     }},
    {"TicketsForThePrizeDraw",
     [](LinesTest& play) {
         play.host.rows().row(u"v_tombola_ticket_amount"_s).set(u"amount"_s, 43);
         play.open<GUIScreenTombola>();
         play.tap(u"PRIZE DRAW"_s);
         return u"43"_s;
     }},
    {"PriceOfAShorterTraining",
     [](LinesTest& play) {
         const Value coach = play.first(u"employee"_s);
         play.open<GUIScreenEmployees>();
         play.tap(u"TRAINING"_s);
         play.driver->drag(u"train%1"_s.arg(coach[u"employee_id"_s].toInt()), u"trainingSlot"_s);
         play.driver->wait(1);
         // The stepper's arrow leads to the second of three durations.
         const auto duration = play.parts<GUI_KQ_TextStepper>().back();
         play.tap(duration->getContent()->localToGlobal({duration->width() - 10, duration->height() / 2}));
         return joined({u"Cost"_s, money(coach[u"v_training_cost"_s][u"coach"_s].at(1))});
     }},
    {"LevelForAnotherMachine",
     [](LinesTest& play) {
         play.open<GUIScreenMerchandising>();
         const Value places = play.host.rows().row(u"v_config_mdse"_s)[u"factory_job_slots_unlock_map"_s];
         return u"Machine 4: from career level "_s + places[u"4"_s][u"career_level"_s].toText();
     }},
    {"PrizeOfALowerCup",
     [](LinesTest& play) {
         play.open<GUIScreenCup>();
         play.tap(u"REWARDS"_s);
         return u"Your club plays in <strong>league 2</strong>.\n"_s +
                joined({u"Winner"_s, money(play.host.rows().row(u"v_config_national_cup"_s)[u"awards_7_8"_s].at(0))});
     }},
    {"SkillOfAYouthPlayer",
     [](LinesTest& play) {
         for (Value player : play.host.rows().table(u"youthplayer"_s))
             player.set(u"prop_def"_s, 3.4);
         play.open<GUIScreenYouthSquad>();
         play.tap(u"CONDITION"_s);
         // Around the bar stand the whole values below and above.
         return u"Tackling | 3 | 4"_s;
     }},
    {"ClubOfAManager",
     [](LinesTest& play) {
         play.open<GUIScreenOpponentSocial>();
         const Value club = play.first(u"club"_s, Value::record({{u"name"_s, u"Real Costaluna"}}));
         return u"%1    Strength: %2"_s.arg(club[u"v_career_level"_s].toInt()).arg(club[u"strength11"_s].toInt());
     }},
    {"GoalsAndCardsOfAFootballer",
     [](LinesTest& play) {
         constexpr int Delacour = 31015;
         play.open<GUIScreenPlayer>();
         openScreen(classOf<GUIScreenPlayer>(), DataStorage::dataVectPlayer()->getElementById<Data_player>(Delacour));
         play.driver->wait(1);
         play.parts<GUIUserPlayerProfile>().front()->selectProfileTab(GUIUserPlayerProfile::HISTORY);
         play.driver->wait(1);
         // First comes the season, then the whole career.
         return u"Matches | 11 | Yellow cards | 2\nGoals | 3 | Red cards | 1\n"
                u"Matches | 78 | Yellow cards | 9\nGoals | 13 | Red cards | 4"_s;
     }},
    {"MinuteOfACard",
     [](LinesTest& play) {
         // The screen begins with the last match that was played, and shows its cards.
         play.open<GUIScreenSchedule>();
         play.driver->wait(2);
         Value last = Value::record();
         for (const Value& match : play.host.world().matches().of(play.host.rows().row(u"club.own"_s)[u"club_id"_s]))
             if (match[u"played"_s].toBool())
                 last = match;
         const QList<Moment> moments = momentsOf(last);
         return u"Minute %1"_s.arg(std::ranges::find(moments, u"ycard"_s, &Moment::type)->playtime);
     }},
};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, ShownFigureTest, testing::ValuesIn(Figures),
                         [](const testing::TestParamInfo<Figure>& test) { return std::string(test.param.name); });

TEST_P(ShownFigureTest, HasEachFigureInItsPlace)
{
    const QString sLines = GetParam().open(*this);
    shot(u"line-"_s + QString::fromLatin1(GetParam().name));
    for (const QString& sLine : sLines.split(u'\n')) {
        const QStringList wanted = sLine.split(u" | "_s), lines = linesFrom(wanted.first());
        // Another panel may have texts on the same height, so others may stand between those that are wanted.
        const auto hasAllInOrder = [&](const QString& sRead) {
            QStringList missing = wanted;
            for (const QString& sText : sRead.split(u" | "_s)) {
                if (!missing.isEmpty() && sText == missing.first())
                    missing.removeFirst();
            }
            return missing.isEmpty();
        };
        EXPECT_TRUE(std::ranges::any_of(lines, hasAllInOrder)) << qPrintable(sLine) << "\nreads:\n"
                                                               << qPrintable(lines.join(u'\n'));
    }
}
