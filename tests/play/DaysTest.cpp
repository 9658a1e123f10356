#include "core/ui/text/GUIText.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "play/Play.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/training/TrainingPlanner.h"

#include <QDateTime>
#include <QTimeZone>

namespace {

// A time zone, and the hour that it is there.
using Whereabouts = std::tuple<const char*, int>;

// The zone of the host's clock, by its seconds ahead of UTC.
const QTimeZone ServerZone(days::ahead);

QString placeOf(const Whereabouts& where) { return QString::fromLatin1(std::get<0>(where)).section(u'/', 1); }

// A player far from the server, late in his evening or soon after his midnight.
class DaysTest : public Play, public testing::WithParamInterface<Whereabouts> {
protected:
    DaysTest() : Play({1024, 768})
    {
        const auto [sPlace, nHour] = GetParam();
        const QTimeZone zone(sPlace);
        const QDateTime now = QDateTime::fromMSecsSinceEpoch(qint64(driver->clock.wallTime()), zone);
        QDateTime then(now.date(), QTime(nHour, 0), zone);
        if (then <= now)
            then = then.addDays(1);
        driver->clock.setTimeZone(zone);
        driver->clock.advance(double(then.toMSecsSinceEpoch()) - driver->clock.wallTime());
        server = then.toTimeZone(ServerZone);
        // Without premium the player can plan the training of two days only.
        host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    }
    static QString dateOf(const Value& stamp, const QString& sFormat = u"dd.MM.yyyy"_s)
    {
        return QDateTime::fromSecsSinceEpoch(qint64(stamp.toNumber()), ServerZone).toString(sFormat);
    }
    // Whether a text on the screen is this date. The header doesn't count, since it has the date of a match.
    bool reads(const QString& sDate) const
    {
        const std::vector<Ref<GUIText>> texts = parts<GUIText>(currentScreen());
        return std::ranges::any_of(texts, [&](const Ref<GUIText>& text) { return text->sText() == sDate; });
    }
    // Returns the latest stamp in a table.
    Value newest(const QString& sTable)
    {
        double nNewest = 0;
        for (const Value& row : host.rows().table(sTable))
            nNewest = std::max(nNewest, row[u"stamp"_s].toNumber());
        return nNewest;
    }
    static QString nameOf(const QDate& day) { return QLocale::c().dayName(day.dayOfWeek()).toLower(); }

    // What the server's clock shows when the player begins.
    QDateTime server;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Far, DaysTest,
                         testing::Combine(testing::Values("Pacific/Honolulu", "America/Los_Angeles", "Asia/Kolkata",
                                                          "Pacific/Auckland"),
                                          testing::Values(1, 23)),
                         [](const auto& test) {
                             return placeOf(test.param).remove(u'_').toStdString() +
                                    std::to_string(std::get<1>(test.param));
                         });

TEST_P(DaysTest, AreTheServersOnEveryScreen)
{
    const QString sToday = nameOf(server.date()), sTomorrow = nameOf(server.date().addDays(1));
    // The window with the daily rewards opens after the login. The host has one such marathon, with the id 81.
    Value config = host.rows().row(u"v_config_club"_s);
    config.set(u"login_marathon_preset_id"_s, 81);
    config.set(u"login_marathon_type"_s, u"normal");
    ASSERT_TRUE(startAndLogIn());
    driver->wait(2);
    EXPECT_NEAR(driver->placeOf(u"today"_s).x(), driver->placeOf(UtilsLoca::getDayShort(sToday)).x(), 5);
    shot(u"days-reward-"_s + placeOf(GetParam()));
    // The window can be closed also while a missed day is chosen.
    tap(u"yesterday"_s);
    tap(u"closeWindow"_s);

    // Today and tomorrow can be planned, as the server counts them. Its sessions begin at 10, 12, 14 o'clock and so on.
    const TrainingPlanner& planner = *open<GUIScreenTraining>()->planner();
    QStringList planned;
    for (const Ref<Data_v_training>& day : planner.days())
        if (planner.bIsEditable(*day))
            planned += day->weekday;
    EXPECT_EQ(planned, (QStringList{sToday, sTomorrow}));
    EXPECT_EQ(planner.sSelectedDay(), sToday);
    EXPECT_EQ(UtilsTutorial::getTomorrowLabel(), UtilsLoca::getDay(sTomorrow));
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession)
        EXPECT_EQ(GUITrainingUtils::hasStarted(nSession), server.time().hour() >= 8 + 2 * nSession) << nSession;
    const QDateTime first(server.date(), QTime(10, 0), ServerZone);
    EXPECT_TRUE(driver->sees(first.toTimeZone(driver->clock.timeZone()).toString(u"H:mm"_s)));
    shot(u"days-training-"_s + placeOf(GetParam()));

    open<GUIScreenMerchandising>();
    tap(u"BALANCE"_s);
    EXPECT_TRUE(reads(dateOf(newest(u"mdse_stats"_s), u"dd.MM."_s)));
    tap(u"CASHBOOK"_s);
    EXPECT_TRUE(reads(dateOf(newest(u"mdse_stats"_s))));

    const Ref<Data_player> player = DataStorage::dataVectPlayer()->getElements<Data_player>().first();
    constexpr bool WithAge = true;
    EXPECT_EQ(UtilsPlayer::getBirthday(*player, !WithAge), dateOf(player->v_birthday_stamp, u"dd.MM."_s));
}
