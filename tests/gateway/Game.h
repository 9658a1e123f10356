#pragma once

#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/error/ErrorPopups.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/util/Hash.h"
#include "game/calls/RequestHandler.h"
#include "game/news/KQExceptionHandler.h"
#include "gamehost/GameHost.h"
#include "gamehost/KnownCalls.h"
#include "net/Peer.h"
#include "runtime/base/Single.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/storage/StorageFile.h"

#include <QNetworkReply>
#include <QStringList>
#include <QTemporaryDir>

#include <gtest/gtest.h>

// What lies around the gateway client, reduced to a log of what it is asked: "maintenance", "rebuild hud" …
struct StandInGame : GatewayOwner, NotificationFeed, ErrorPopups {
    qint64 ownClubId() const override { return 7; }
    bool isDeveloperWorld() const override { return isForDevelopers; }
    void tokenCreate(const QString& token, bool) override { Config::TOKEN(token); }
    void tokenDelete() override { Config::TOKEN({}); }
    void logout(bool) override { log.append(u"logout"_s); }
    bool bInMaintenance() const override { return isInMaintenance; }
    void goToMaintenance(AMFPHPRequest* request) override
    {
        isInMaintenance = true;
        log.append(u"maintenance"_s);
        interrupted.append(request);
    }
    void resetStorages(const Callback<>& loaded) override
    {
        log.append(u"reset"_s);
        storagesLoaded = loaded;
    }
    void resetGUI() override { log.append(u"reset GUI"_s); }
    void rebuild(const QString& sScope) override { log.append(u"rebuild "_s + sScope); }
    void forceTermsAndConditionsUpdate() override { log.append(u"terms"_s); }
    void forceClientReload() override { log.append(u"update"_s); }

    void handleNotificationData(const Value& oData) override
    {
        for (const auto& [key, row] : oData.members()) {
            const QString type = key.section(u'_', 0, -2);
            news.insert(type, DataParser::parseDataObject(type, row).value(0));
            queued.append(type);
        }
    }
    void handleExceptionData(Data_exception* exception) override
    {
        KQExceptionHandler::getInstance()->handle(exception);
    }
    void dispatchAllNotifications() override
    {
        if (!isSilenced)
            for (const QString& type : std::exchange(queued, {}))
                log.append(u"news "_s + type);
    }
    void clearAllNotifications() override { queued.clear(); }
    void noteLostNews() override { ++missed; }
    bool silenced() const override { return isSilenced; }
    void silenced(bool value) override
    {
        isSilenced = value;
        dispatchAllNotifications();
    }

    void showNoInternet(const Callback<>& closed) override { show(u"no internet"_s, closed); }
    void showGeneralError(const Callback<>& closed) override { show(u"error"_s, closed); }
    void showDecision(const QString& sQuestion, const QString& sTitle, const Callback<bool>& decided) override
    {
        log.append(sTitle + u": "_s + sQuestion);
        decide = decided;
    }
    void showMessage(const QString& sMessage, const Callback<>& closed) override { show(sMessage, closed); }
    bool showTechnicalError(const QString& sMessage, const QString& sTitle, const Callback<>& closed) override
    {
        show(sTitle + u": "_s + sMessage, closed);
        return true;
    }

    void showRefusal(const DataVect&) override { log.append(u"refusal"_s); }

    void show(const QString& popup, const Callback<>& closed)
    {
        log.append(popup);
        closePopup = closed;
    }
    // Returns the log since the last call.
    QString taken() { return std::exchange(log, {}).join(u", "_s); }

    QStringList log;
    bool isForDevelopers = false;
    bool isInMaintenance = false;
    QList<Ref<AMFPHPRequest>> interrupted;
    Callback<> storagesLoaded;
    // The latest news of each table, and the tables of which nobody has been told yet.
    QHash<QString, Ref<Data>> news;
    QStringList queued;
    int missed = 0;
    bool isSilenced = false;
    Callback<> closePopup;
    Callback<bool> decide;
};

// A caller that writes down how its calls end.
struct Screen : Object {
    void start(const Ref<RPCRequest>& request)
    {
        const auto* const sent = as<AMFPHPRequest>(request.get());
        if (sent && sent->isWrite())
            write.start({request, Trace::none()}, {this, &Screen::onResult}, toldBy(this, &Screen::onFailure));
        else
            call.start(request, {this, &Screen::onResult}, toldBy(this, &Screen::onFailure));
    }
    void onResult(const Ref<DataVect>& records) { end(u"result"_s, records); }
    void onFailure(const Ref<DataVect>& records) { end(u"failure"_s, records); }
    void end(const QString& how, const Ref<DataVect>& data)
    {
        endings.append(how);
        records = data;
        if (then)
            std::exchange(then, nullptr)();
    }

    PendingRead call;
    PendingWrite write;
    QStringList endings;
    Ref<DataVect> records;
    std::function<void()> then;
};

class GatewayTest : public testing::Test {
protected:
    GatewayTest()
    {
        StorageFile::folder(folder.path());
        Config::init(host.address(), u"hash"_s);
        // Makes the object that asks the player about lost calls.
        RequestHandler::getInstance();
        // The host refuses calls that the client isn't known to make. These tests make some.
        for (const QString& words : {u"getData sample"_s, u"getData state"_s, u"getElements club"_s,
                                     u"getElements preferences"_s, u"processData"_s})
            KnownCalls::ofClient().allowForTests(words);
        // Each answer tells its number, in a row that any call may bring, and must not be kept.
        host.gateway().on(u"getData sample"_s, [this](const Call&, Answer& answer) {
            answer.add(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, ++samples}}));
            answer.meta.set(u"caching"_s, 0);
        });
        host.gateway().on(u"processData save"_s, [](const Call&, Answer&) {});
    }
    ~GatewayTest() override
    {
        endSingles();
        StorageFile::folder({});
    }

    // Logs in by the main call, which opens a session. From then on calls wait in a queue until flush() sends them.
    void logIn()
    {
        AMFPHPNetConnection* const connection = AMFPHPNetConnection::getInstance();
        connection->sAlias(u"Robin"_s);
        connection->sPass(Hash::calculate(u"kickoff"_s));
        const auto login = make<Screen>();
        login->start(RemoteServiceCache::getInstance()->getData(u"main"_s));
        waitUntil([&] { return !login->endings.isEmpty(); });
        ASSERT_EQ(login->endings.join(u' '), u"result"_s);
        connection->setLoggedIn(game.news[u"account"_s]->get(u"account_id"_s).toUInt(),
                                game.news[u"v_config_general"_s]->get(u"seed"_s).toText());
        game.taken();
    }
    // Sends what waits in the client's queue: winds the clock by the queue's interval and a little more.
    void flush() { clock.advance(300); }
    // Sends what waits. Returns when the host has so many requests that it has not answered yet.
    void deliver(int unanswered = 1)
    {
        flush();
        waitUntil([&] { return host.waiting() == unanswered; });
    }
    // Sends a call whose answer takes so many milliseconds on its way back. Answers to later calls come at once.
    void sendSlowly(const Ref<Screen>& caller, const Ref<RPCRequest>& request, double milliseconds)
    {
        host.delayAnswers(milliseconds);
        caller->start(request);
        deliver();
        host.delayAnswers(0);
    }
    // Flushes until the condition holds. The clock moves only while no answer is on its way, or the client would take
    // quick answers for slow ones.
    void flushUntil(const std::function<bool()>& isSo)
    {
        waitUntil([&] {
            const auto replies = qApp->findChildren<QNetworkReply*>();
            if (std::ranges::all_of(replies, &QNetworkReply::isFinished))
                flush();
            return isSo();
        });
    }
    // Sends what waits, and returns how the caller's next answer ends: "result" or "failure".
    QString endOf(const Ref<Screen>& screen)
    {
        const qsizetype before = screen->endings.size();
        flush();
        waitUntil([&] { return screen->endings.size() > before; });
        return screen->endings.value(before);
    }
    QString endOf(const Ref<RPCRequest>& request)
    {
        const auto caller = make<Screen>();
        caller->start(request);
        flush();
        waitUntil([&] { return !caller->endings.isEmpty(); });
        return caller->endings.value(0);
    }
    // Sends the call and lets it fail on its way.
    void lose(const Ref<Screen>& caller, const Ref<RPCRequest>& request)
    {
        caller->start(request);
        flush();
        waitUntil([&] { return !request->isPending(); });
    }

    static Ref<AMFPHPRequest> sample(const Value& params = nullptr)
    {
        return RemoteServiceCache::getInstance()->getData(u"sample"_s, params);
    }
    static Ref<AMFPHPRequest> save() { return RemoteService::getInstance()->processData(u"save"_s, u""); }

    const QTemporaryDir folder;
    ManualClock clock;
    MemorySecretStore secrets;
    GameHost host;
    StandInGame game;
    int samples = 0;
    Ref<Screen> screen = make<Screen>();
};
