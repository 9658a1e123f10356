#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/remoteservice/RemoteService.h"
#include "core/storage/Settings.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "gamehost/KnownCalls.h"
#include "play/Play.h"
#include "runtime/storage/StorageFile.h"

#include <QDir>

// Long ways through the client, for what no single screen shows: sessions that follow each other, orders of the server,
// and trouble before the game.
namespace {

struct RoadsTest : Play {
    void SetUp() override
    {
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
    }

    // Saves something, and lets the host put an order to the client into the answer. Returns whether it was saved.
    bool save(const std::function<void(const Call&, Answer&)>& order = nullptr)
    {
        onSave = order;
        // No screen sends this call: it is made up here, and the host is told of it.
        KnownCalls::ofClient().allowForTests(u"processData save"_s);
        host.gateway().on(u"processData save"_s, [this](const Call& call, Answer& answer) {
            if (onSave)
                std::exchange(onSave, nullptr)(call, answer);
        });
        std::optional<bool> isSaved;
        pending.start(RemoteService::getInstance()->processData(u"save"_s, u""_s),
                      {caller.get(), [&] { isSaved = true; }}, {caller.get(), [&] { isSaved = false; }});
        driver->waitFor([&] { return isSaved.has_value(); });
        pending.drop();
        return isSaved.value_or(false);
    }
    bool sees(const QString& text, double seconds = 5)
    {
        return driver->waitFor([&] { return driver->sees(text); }, seconds);
    }
    // Returns what client and gateway say to each other on the way into the game.
    QString talkOfLogin()
    {
        const qsizetype before = host.requests().size();
        EXPECT_TRUE(logIn());
        QStringList talk;
        for (const GameHost::Request& request : host.requests().mid(before)) {
            // The names of calls have several words, and those of files have one.
            if (request.name.contains(u' '))
                talk.append(request.name + u' ' + Value::list(request.arguments).dump());
        }
        return talk.join(u'\n');
    }
    static void askForTerms(const Call&, Answer& answer)
    {
        answer.meta.set(u"trigger"_s, Value::record({{u"terms_and_conditions"_s, true}}));
    }

    std::function<void(const Call&, Answer&)> onSave;
    Ref<Object> caller = make<Object>();
    PendingRead pending;
};

} // namespace

// A session ends in the middle of new terms, a call without an answer and maintenance. The next one begins like any
// other: with the same calls.
TEST_F(RoadsTest, ASessionLeavesNothingToTheNext)
{
    // The first login is no measure, since it also stores what is usual in the player's country.
    ASSERT_TRUE(logIn());
    game().logout();
    driver->wait(1);
    const QString talk = talkOfLogin();
    // What the player chooses stays his choice: the pound.
    constexpr int Pound = 2;
    Settings::CURRENCY_ID(Pound);
    ASSERT_TRUE(save(&askForTerms));
    ASSERT_TRUE(sees(u"ACCEPT"_s));
    host.fail(GameHost::Fault::Silence, u"processData save"_s);
    RemoteService::getInstance()->processData(u"save"_s, u""_s)->execute();
    driver->wait(1);
    host.fail(GameHost::Fault::Maintenance);
    // The news, which are asked for now, meet the maintenance.
    game().onMobileActivated();
    game().logout();
    host.fail(GameHost::Fault::None);
    // During maintenance the client asks once a minute whether it is over.
    constexpr double TwoMinutes = 130;
    ASSERT_TRUE(arrivesAt(u"login"_s, TwoMinutes));
    driver->wait(TwoMinutes);
    for (const QString& text : {u"ACCEPT"_s, u"MAINTENANCE"_s})
        EXPECT_FALSE(driver->sees(text)) << qPrintable(text);

    EXPECT_EQ(talkOfLogin().toStdString(), talk.toStdString());
    EXPECT_EQ(Settings::CURRENCY_ISO(), u"GBP");
    ASSERT_TRUE(save(&askForTerms));
    EXPECT_TRUE(sees(u"ACCEPT"_s));
}

TEST_F(RoadsTest, TheGameFollowsTheServer)
{
    ASSERT_TRUE(logIn());
    const QByteArray saved = secrets.read(u"token"_s);
    const Ref<Data_player> player = DataStorage::dataVectPlayer()->getElements<Data_player>().at(0);

    // The seed, by which calls are signed, changes with the first answer. The second call uses the new one.
    host.gateway().push(u"v_config_general"_s, Value::record({{u"seed"_s, u"another"}}));
    EXPECT_TRUE(save());
    EXPECT_TRUE(save());

    // A row without a club does not take the footballer out of his.
    Value older = host.rows().byId(u"player"_s, player->player_id).deepCopy();
    older.set(u"age"_s, 39);
    older.remove(u"club_id"_s);
    EXPECT_TRUE(save([&](const Call&, Answer& answer) { answer.notify(u"player"_s, older); }));
    const auto* changed = DataStorage::dataVectPlayer()->getElementById<Data_player>(player->player_id);
    ASSERT_TRUE(changed);
    EXPECT_EQ(changed->age, 39);

    // A whole squad takes the place of the one before.
    const Value bought = Value::record({{u"player_id"_s, 99}, {u"surname"_s, u"Newman"}});
    host.gateway().push(u"v_datastorageplayer"_s, Value::record({{u"player"_s, Value::list({bought})}}));
    EXPECT_TRUE(save());
    ASSERT_EQ(DataStorage::dataVectPlayer()->length(), 1);
    EXPECT_EQ(as<Data_player>(DataStorage::dataVectPlayer()->getElementAt(0))->surname, u"Newman");

    // A token that is renewed during the session does not replace the saved one, by which the next start logs in.
    EXPECT_TRUE(save([this](const Call& call, Answer& answer) { host.gateway().accounts().renewToken(call, answer); }));
    EXPECT_NE(Config::TOKEN().toUtf8(), saved);
    EXPECT_TRUE(save());
    EXPECT_EQ(secrets.read(u"token"_s), saved);
}

// At the start and during the login, the player's first new try fails as well.
TEST_F(RoadsTest, TroubleComesTwiceOnTheWayIntoTheGame)
{
    struct Trouble {
        GameHost::Fault fault;
        // What fails: the calls whose names begin so, or a file. Without words every call does.
        QString words;
        QString button;
    };
    const auto overcome = [this](const Trouble& trouble) {
        for (int nTime = 0; nTime < 2; ++nTime) {
            ASSERT_TRUE(sees(trouble.button, 70)) << qPrintable(trouble.words);
            if (nTime == 1)
                host.fail(GameHost::Fault::None);
            driver->tap(trouble.button);
        }
    };
    driver->expectErrors(u"Failed to loading file"_s);
    for (const Trouble& trouble : {Trouble{GameHost::Fault::Unreachable, {}, u"AGAIN"_s},
                                   {GameHost::Fault::Unavailable, u"getInfo"_s, u"AGAIN"_s},
                                   {GameHost::Fault::Unavailable, wire::LANGUAGE_FILE, u"AGAIN"_s}}) {
        host.fail(trouble.fault, trouble.words);
        // Removes the language file that the phone has kept, so that it must be loaded again.
        for (const QFileInfo& kept : QDir(StorageFile::folder()).entryInfoList({u"kept*"_s}, QDir::Files))
            QFile::remove(kept.filePath());
        restart();
        // The new client has a new driver, which expects no errors yet.
        driver->expectErrors(u"Failed to loading file"_s);
        overcome(trouble);
        ASSERT_TRUE(arrivesAt(u"login"_s)) << qPrintable(trouble.words);
    }
    for (const Trouble& trouble : {Trouble{GameHost::Fault::Unreachable, {}, u"AGAIN"_s},
                                   {GameHost::Fault::HangUp, u"getData main"_s, u"AGAIN"_s},
                                   {GameHost::Fault::ServerError, u"getElements"_s, u"OK"_s},
                                   {GameHost::Fault::Garbage, u"getElements"_s, u"OK"_s}}) {
        host.fail(trouble.fault, trouble.words);
        game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
        overcome(trouble);
        ASSERT_TRUE(isIn()) << qPrintable(trouble.words);
        game().logout();
    }
}

TEST_F(RoadsTest, TwoTapsAreOneCall)
{
    host.delayCalls(1500);
    const QPointF newClub = driver->placeOf(u"NEW CLUB"_s);
    driver->tap(newClub);
    driver->tap(newClub);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(host.count(u"processData register"_s), 1);

    ASSERT_TRUE(save(&askForTerms));
    ASSERT_TRUE(sees(u"ACCEPT"_s));
    const QPointF accept = driver->placeOf(u"ACCEPT"_s);
    driver->tap(accept);
    driver->tap(accept);
    driver->wait(5);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 1);
}
