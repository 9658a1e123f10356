#include "Game.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "core/timer/RemoteServiceTime.h"
#include "runtime/base/Error.h"

// Each Screen sends calls and notes in its `endings` how they end: "result" or "failure". `screen` is there from the
// beginning. The calls are mostly sample(), a read whose answers are numbered by `samples`, and save(), a write.
//
// Once the player is logged in, calls wait in a queue, and these send them:
//  - flush() does nothing else.
//  - deliver() waits until they have reached the host. It is for calls whose answers a delay or a fault holds back.
//  - sendSlowly() starts a call and delivers it. The answer takes so many milliseconds.
//  - endOf() waits for the answer, and returns how the call ends.
//  - lose() starts a call, and waits until it has failed on its way.
//
// `game` stands in for the rest of the client. Its taken() returns what it was asked to do, such as to show a popup,
// and closePopup() is the player's tap on that. It keeps the `news` that came, and counts in `missed` how often news
// were lost.

using Fault = GameHost::Fault;

namespace {

// Returns the number in the answer that the caller has got, such as that of a sample().
qint64 numberIn(const Ref<Screen>& caller)
{
    return caller->records->getElement<Data_v_tick_interval>()->tick_interval;
}

} // namespace

TEST_F(GatewayTest, SignsCallsAndSendsThemTogether)
{
    logIn();
    const auto other = make<Screen>(), late = make<Screen>();
    // Signs a text and numbers that are easily taken for each other. The host refuses a call whose signature differs
    // from its own.
    const Value params = Value::record({{u"n"_s, 0.25},
                                        {u"id"_s, u"007"},
                                        {u"on"_s, true},
                                        {u"name"_s, u"Ann"},
                                        {u"x"_s, nullptr},
                                        {u"word"_s, u"12E4567"},
                                        {u"loss"_s, u"\u22125"}});
    const Ref<AMFPHPRequest> request = RemoteService::getInstance()->processData(u"save"_s, u"", params);
    screen->start(request);
    // A call that waits already is not sent twice.
    request->execute();
    other->start(sample());
    EXPECT_EQ(host.count(u"processData"_s), 0);

    // Both take 400 milliseconds to the host. A call that is made meanwhile waits until they are answered.
    host.delayCalls(400);
    deliver();
    late->start(save());
    flush();
    QCoreApplication::processEvents();
    EXPECT_EQ(host.waiting(), 1);
    clock.advance(100);
    waitUntil([&] { return !other->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
    EXPECT_EQ(other->endings.join(u' '), u"result"_s);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
    host.delayCalls(0);
    EXPECT_EQ(endOf(late), u"result"_s);
}

TEST_F(GatewayTest, EqualReadsShareAnAnswer)
{
    logIn();
    const auto other = make<Screen>();
    screen->start(sample());
    other->start(sample());
    EXPECT_EQ(endOf(other), u"result"_s);
    // Each caller has records of its own.
    screen->records->getElement<Data_v_tick_interval>()->tick_interval = 99;
    EXPECT_EQ(numberIn(other), 1);
    // The answer must not be kept, so that a later read asks again.
    other->start(sample());
    endOf(other);
    EXPECT_EQ(numberIn(other), 2);
}

TEST_F(GatewayTest, AnAnswerIsKeptForAsLongAsItHolds)
{
    logIn();
    host.gateway().on(u"getData sample kept"_s, [&](const Call&, Answer& answer) {
        answer.add(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, ++samples}}));
        answer.meta.set(u"caching"_s, 60);
    });
    // Reads, and returns the number of the answer. It is a new one if the client has asked the host.
    const auto read = [&](const Value& params) {
        screen->start(sample(params));
        // A kept answer comes at once.
        if (screen->call.isRunning())
            endOf(screen);
        return numberIn(screen);
    };
    const Value own = Value::record({{u"action"_s, u"kept"}, {u"club_id"_s, 7}});
    EXPECT_EQ(read(own), 1);
    EXPECT_EQ(read(own), 1);
    clock.advance(60'000);
    EXPECT_EQ(read(own), 2);

    // The server names the reads that do not hold any more. It means only those of the own club, 7, and if it names an
    // action, only those with that action.
    const Value rival = Value::record({{u"action"_s, u"kept"}, {u"club_id"_s, 8}});
    EXPECT_EQ(read(rival), 3);
    const auto invalidate = [](const Value& row) {
        RemoteServiceCache::getInstance()->cacheControl(newRecord<Data_v_cache_control>(row));
    };
    invalidate(Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"sample"}, {u"action"_s, u"another"}}));
    EXPECT_EQ(read(own), 2);
    invalidate(Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"sample"}}));
    EXPECT_EQ(read(rival), 3);
    EXPECT_EQ(read(own), 4);
    invalidate(Value::record({{u"call"_s, u"all"}}));
    EXPECT_EQ(read(rival), 5);
    // A save makes the client forget all answers, and readAnew() makes it forget this one.
    screen->start(save());
    EXPECT_EQ(read(rival), 6);
    readAnew(sample(rival));
    EXPECT_EQ(read(rival), 7);
}

TEST_F(GatewayTest, WhatHasExpiredTakesNoRoom)
{
    logIn();
    host.gateway().on(u"getData sample kept"_s, [](const Call&, Answer& answer) { answer.meta.set(u"caching"_s, 60); });
    const Weak<AMFPHPRequest> kept = sample(Value::record({{u"action"_s, u"kept"}})).get();
    EXPECT_EQ(endOf(kept.get()), u"result"_s);
    // Each new read drops those whose answers have expired.
    sample();
    EXPECT_TRUE(kept);
    clock.advance(60'000);
    sample(Value::record({{u"number"_s, 2}}));
    EXPECT_FALSE(kept);
}

// If a refusal were kept, the button that tries again would do nothing for a minute.
TEST_F(GatewayTest, ARefusalIsNotKept)
{
    logIn();
    bool isBusy = true;
    host.gateway().on(u"getData sample busy"_s, [&](const Call&, Answer& answer) {
        answer.meta.set(u"caching"_s, 60);
        if (isBusy)
            answer.refuse(u"text_error_general"_s);
    });
    const Value busy = Value::record({{u"action"_s, u"busy"}});
    EXPECT_EQ(endOf(sample(busy)), u"failure"_s);
    isBusy = false;
    EXPECT_EQ(endOf(sample(busy)), u"result"_s);
}

TEST_F(GatewayTest, TellsReadsApartByTheirArguments)
{
    const Ref<AMFPHPRequest> request = sample(Value::record({{u"a"_s, 1}}));
    // A number equals its text, and null a member that is missing.
    EXPECT_EQ(sample(Value::record({{u"a"_s, u"1"}, {u"b"_s, nullptr}})), request);
    EXPECT_NE(sample(Value::record({{u"a"_s, 1}, {u"b"_s, 1}})), request);
    EXPECT_NE(sample(Value::record()), request);
    EXPECT_NE(sample(Value::list({1})), request);

    RemoteServiceCache* const cache = RemoteServiceCache::getInstance();
    const Ref<AMFPHPRequest> sorted = cache->getElements(u"club"_s, {}, nullptr, 0, 0, u"name"_s, u"DESC"_s);
    // All nine arguments are sent, also those that were left out.
    EXPECT_EQ(sorted->aArguments().size(), 9);
    EXPECT_THROW(cache->getElements(u"club"_s, {}, nullptr, 0, 0, u"name"_s, u"up"_s), Error);

    const Ref<AMFPHPRequest> club = cache->getElement(u"club"_s, 5);
    const auto invalidate = [&](const Value& id) {
        cache->cacheControl(newRecord<Data_v_cache_control>(
            Value::record({{u"call"_s, u"getElement"}, {u"context"_s, u"club"}, {u"id"_s, id}})));
    };
    invalidate(6);
    EXPECT_EQ(cache->getElement(u"club"_s, 5), club);
    // Without an id all clubs are meant.
    invalidate({});
    EXPECT_NE(cache->getElement(u"club"_s, 5), club);
}

TEST_F(GatewayTest, RepeatsWhatWasLostWithTheConnection)
{
    logIn();
    const auto other = make<Screen>();
    for (const Fault fault : {Fault::Unreachable, Fault::Unavailable}) {
        host.fail(fault);
        // A save that breaks off on the open connection may have arrived, and would not be repeated. So a read goes
        // first, and the save finds no connection at all.
        lose(other, sample());
        // One popup speaks for all.
        lose(screen, save());
        EXPECT_EQ(game.taken(), u"no internet"_s);

        // Saves go first, so that what is read holds them.
        host.fail(Fault::None);
        const qsizetype before = host.requests().size();
        game.closePopup();
        EXPECT_EQ(endOf(other), u"result"_s);
        EXPECT_EQ(screen->endings.takeLast(), u"result"_s);
        EXPECT_EQ(host.requests().value(before).name, u"processData save"_s);
    }
}

// The host takes the save and hangs up, so the client can't know whether it was carried out.
TEST_F(GatewayTest, RepeatsNoWriteThatMayHaveArrived)
{
    logIn();
    const auto other = make<Screen>();
    host.fail(Fault::HangUp);
    lose(other, sample());
    lose(screen, save());
    EXPECT_EQ(game.taken(), u"no internet"_s);
    host.fail(Fault::None);
    game.closePopup();
    EXPECT_EQ(screen->endings.takeLast(), u"failure"_s);
    // Without the error the player would take it for saved.
    EXPECT_EQ(game.taken(), u"error"_s);
    EXPECT_EQ(endOf(other), u"result"_s);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
}

TEST_F(GatewayTest, GivesUpCallsThatAreNotAnsweredForAMinute)
{
    logIn();
    host.fail(Fault::Silence, u"processData save"_s);
    const auto other = make<Screen>();
    screen->start(save());
    flush();
    waitUntil([&] { return host.count(u"processData save"_s) == 1; });
    other->start(sample());
    clock.advance(59'000);
    EXPECT_EQ(game.taken(), QString());
    clock.advance(2'000);
    EXPECT_EQ(game.taken(), u"error"_s);
    // Other calls go on.
    waitUntil([&] { return !other->endings.isEmpty(); });
    EXPECT_EQ(other->endings.join(u' '), u"result"_s);

    game.closePopup();
    EXPECT_EQ(screen->endings.join(u' '), u"failure"_s);
    EXPECT_EQ(endOf(sample()), u"result"_s);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
}

// The answer comes when the client has given the order up, and the player has gone on. Neither its news nor its token
// nor its time must count.
TEST_F(GatewayTest, AnAnswerThatComesTooLateUndoesNothing)
{
    logIn();
    const double before = RemoteServiceTime::getInstance()->getExactTime();
    host.gateway().on(u"processData save"_s, [](const Call&, Answer& answer) {
        answer.notify(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, 5}}));
        answer.meta.set(u"token"_s, u"old"_s);
    });
    sendSlowly(screen, save(), 63'000);
    clock.advance(61'000);
    EXPECT_EQ(game.taken(), u"error"_s);
    game.closePopup();
    EXPECT_EQ(screen->endings.join(u' '), u"failure"_s);
    Config::TOKEN(u"new"_s);
    game.news.clear();
    game.missed = 0;
    clock.advance(3'000);
    waitUntil([&] { return host.waiting() == 0 && game.missed > 0; });
    EXPECT_TRUE(game.news.isEmpty());
    EXPECT_EQ(Config::TOKEN(), u"new");
    EXPECT_EQ(screen->endings.size(), 1);
    // The clock was wound by 0.3 seconds in flush(), and then by 61 and 3.
    EXPECT_NEAR(RemoteServiceTime::getInstance()->getExactTime(), before + 64.3, 2);
}

// After a minute without an answer the client has sent the call again. Only then does the first try end, in a fault.
TEST_F(GatewayTest, AFaultOfAnEarlierTryEndsNothing)
{
    logIn();
    const QString sSave = u"processData save"_s;
    const auto awaitTry = [&](int number) {
        flush();
        waitUntil([&] { return host.count(sSave) == number; });
    };
    host.delayAnswers(62'500, {sSave});
    host.fail(Fault::BrokenCall, sSave);
    screen->write.start({save(), Trace::sendAgain()}, {screen.get(), &Screen::onResult},
                        untold(screen.get(), &Screen::onFailure));
    awaitTry(1);
    host.fail(Fault::None);
    host.delayAnswers(5'000, {sSave});
    clock.advance(61'000);
    awaitTry(2);
    // The fault of the first try arrives, and only the second one is still under way.
    clock.advance(1'500);
    waitUntil([] { return qApp->findChildren<QNetworkReply*>().size() == 1; });
    clock.advance(5'000);
    waitUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.join(u' '), u"result");
}

// Usually a call whose session was lost is sent again in a new one. This order was given up meanwhile, and to repeat it
// would do what the player no longer expects.
TEST_F(GatewayTest, ALateRefusalSendsNothingAgain)
{
    logIn();
    host.fail(Fault::LostSession, u"processData save"_s);
    sendSlowly(screen, save(), 63'000);
    host.fail(Fault::None);
    clock.advance(61'000);
    game.closePopup();
    game.taken();
    clock.advance(3'000);
    waitUntil([&] { return host.waiting() == 0; });
    // Gives the client time to send something.
    flushUntil([&] { return true; });
    EXPECT_EQ(endOf(sample()), u"result"_s);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
    EXPECT_EQ(game.taken(), QString());
}

// Calls wait for a tick that is under way, but no longer than three seconds: a bid has no time to lose.
TEST_F(GatewayTest, ASilentTickHoldsUpNobody)
{
    logIn();
    host.fail(Fault::Silence, u"processData tick"_s);
    const auto feed = make<Screen>();
    feed->start(RemoteService::getInstance()->processData(u"tick"_s));
    flush();
    waitUntil([&] { return host.count(u"processData tick"_s) == 1; });
    screen->start(save());
    clock.advance(1'000);
    QCoreApplication::processEvents();
    EXPECT_EQ(host.count(u"processData save"_s), 0);
    clock.advance(3'000);
    EXPECT_EQ(endOf(screen), u"result"_s);
    EXPECT_TRUE(feed->endings.isEmpty());
    clock.advance(57'000);
    EXPECT_EQ(feed->endings.join(u' '), u"failure"_s);
    EXPECT_EQ(game.taken(), QString());
}

// The screen has shown what the player saved, and must not show the former state again.
TEST_F(GatewayTest, AReadThatASaveHasOvertakenIsAskedAgain)
{
    logIn();
    int saved = 0;
    host.gateway().on(u"processData save"_s, [&](const Call&, Answer&) { ++saved; });
    host.gateway().on(u"getData state"_s, [&](const Call&, Answer& answer) {
        answer.add(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, saved}}));
        answer.meta.set(u"caching"_s, 60);
    });
    const auto state = [] { return RemoteServiceCache::getInstance()->getData(u"state"_s); };
    const auto writer = make<Screen>(), other = make<Screen>();
    const auto expectResult = [&](const Ref<Screen>& reader) {
        flushUntil([&] { return !reader->endings.isEmpty(); });
        EXPECT_EQ(std::exchange(reader->endings, {}).join(u' '), u"result"_s);
    };
    // A save that comes a second after the read waits for its answer. One that comes after four seconds overtakes the
    // read, since a call holds up others for three seconds only.
    for (const double pause : {1'000, 4'000}) {
        const int before = host.count(u"getData state"_s);
        screen->start(state());
        sendSlowly(other, state(), pause * 1.5);
        clock.advance(pause);
        writer->start(save());
        flush();
        clock.advance(pause);
        expectResult(screen);
        expectResult(other);
        expectResult(writer);
        EXPECT_EQ(numberIn(screen), saved) << pause;
        EXPECT_EQ(numberIn(other), saved) << pause;
        EXPECT_EQ(host.count(u"getData state"_s), before + 2) << pause;
        clock.advance(60'000);
    }
    // The read and the save leave together here, and the order that follows from the save's answer overtakes no read.
    const int before = host.count(u"getData state"_s);
    screen->start(state());
    writer->start(save());
    writer->then = [&] { other->start(save()); };
    expectResult(screen);
    EXPECT_EQ(numberIn(screen), saved);
    EXPECT_EQ(host.count(u"getData state"_s), before + 1);
}

// A save has overtaken the call, whose news may be out of date. The client drops them, and reads all anew.
TEST_F(GatewayTest, NewsOfAnOvertakenCallCountAsMissed)
{
    logIn();
    const auto writer = make<Screen>();
    for (const Ref<RPCRequest>& call :
         {Ref<RPCRequest>(RemoteService::getInstance()->processData(u"tick"_s)), Ref<RPCRequest>(sample())}) {
        game.news.clear();
        game.missed = 0;
        host.gateway().push(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, 5}}));
        sendSlowly(screen, call, 9'000);
        clock.advance(4'000);
        writer->start(save());
        EXPECT_EQ(endOf(writer), u"result"_s);
        clock.advance(5'000);
        flushUntil([&] { return !screen->endings.isEmpty(); });
        EXPECT_EQ(screen->endings.takeLast(), u"result"_s);
        EXPECT_EQ(game.missed, 1);
        EXPECT_TRUE(game.news.isEmpty());
    }
}

// On a slow connection one answer may overtake another.
TEST_F(GatewayTest, AnOlderAnswersNewsUndoNoNewerOnes)
{
    logIn();
    const auto tell = [this](int seconds) {
        host.gateway().push(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, seconds}}));
    };
    const auto told = [this] { return game.news[u"v_tick_interval"_s]->get(u"tick_interval"_s).toInt(); };
    const auto other = make<Screen>();
    tell(5);
    sendSlowly(screen, sample(u"slow"_s), 9'000);
    clock.advance(4'000);
    tell(6);
    other->start(sample());
    EXPECT_EQ(endOf(other), u"result"_s);
    EXPECT_EQ(told(), 6);
    EXPECT_EQ(game.missed, 0);
    clock.advance(5'000);
    waitUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(told(), 6);
    // The lost answers may have brought other news as well.
    EXPECT_EQ(game.missed, 1);
    tell(7);
    EXPECT_EQ(endOf(sample()), u"result"_s);
    EXPECT_EQ(told(), 7);
    // Two servers answer in turn, and the clock of the second one is an hour behind. Its news count all the same.
    for (const int ahead : {3600, 0}) {
        host.alter([=](const QString&, Value& answer) {
            for (const QString& stamp : {u"microstamp"_s, u"timestamp"_s})
                answer[u"meta"_s].set(stamp, answer[u"meta"_s][stamp].toNumber() + ahead);
        });
        tell(8 + ahead);
        EXPECT_EQ(endOf(sample()), u"result"_s);
        EXPECT_EQ(told(), 8 + ahead);
    }
    EXPECT_EQ(game.missed, 1);
}

// The game's clock tells which offers the player can still count on.
TEST_F(GatewayTest, ASingleSlowAnswerDoesNotPutTheClockBack)
{
    logIn();
    const auto other = make<Screen>();
    sendSlowly(screen, sample(u"slow"_s), 9'000);
    clock.advance(4'000);
    other->start(sample());
    EXPECT_EQ(endOf(other), u"result"_s);
    clock.advance(5'000);
    waitUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_NEAR(RemoteServiceTime::getInstance()->getExactTime(), host.time(), 1);
}

// The answer that came while the phone slept went nowhere, and the server tells its news only once.
TEST_F(GatewayTest, NewsThatThePhoneSleptOverCountAsMissed)
{
    logIn();
    host.fail(Fault::Silence);
    screen->start(sample());
    deliver();
    clock.sleep(40'000);
    host.fail(Fault::None);
    RequestQueue::getInstance()->wakeUp();
    EXPECT_EQ(endOf(screen), u"result"_s);
    EXPECT_EQ(game.missed, 1);
}

TEST_F(GatewayTest, AQuestionMakesNoReadOutOfDate)
{
    logIn();
    // Such a call looks like a save, but changes nothing.
    host.gateway().on(u"processData isFree"_s, [](const Call&, Answer&) {});
    const auto other = make<Screen>();
    sendSlowly(screen, sample(), 1'000);
    other->call.start(RemoteService::getInstance()->processData(u"isFree"_s), {other.get(), &Screen::onResult});
    clock.advance(1'000);
    flushUntil([&] { return !other->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
    EXPECT_EQ(samples, 1);
}

TEST_F(GatewayTest, AReadForWhichNobodyWaitsIsNotAskedAgain)
{
    logIn();
    const auto writer = make<Screen>();
    sendSlowly(screen, sample(), 1'000);
    screen->call.drop();
    writer->start(save());
    clock.advance(1'000);
    flushUntil([&] { return !writer->endings.isEmpty(); });
    EXPECT_EQ(samples, 1);
}

// The player saves faster than the gateway answers. The client asks three times more, and then takes an answer that may
// be old.
TEST_F(GatewayTest, AReadEndsThoughThePlayerSavesAllTheTime)
{
    logIn();
    const auto writer = make<Screen>();
    host.delayAnswers(4'000, {u"getData"_s});
    screen->start(sample());
    deliver();
    while (screen->endings.isEmpty() && samples < 9) {
        // What only sets a value waits for no other order.
        writer->write.start({save(), Trace::sendAgain()}, {writer.get(), &Screen::onResult});
        clock.advance(4'000);
        const int before = samples;
        flushUntil([&] { return !screen->endings.isEmpty() || (samples > before && host.waiting() == 1); });
    }
    EXPECT_EQ(samples, 4);
    EXPECT_GT(game.missed, 0);
}

// By the money that it reads anew, the client finds out whether the lost order was done. Saves overtake this read, but
// must not hold it up for good.
TEST_F(GatewayTest, ALostOrderIsFoundOutWhileThePlayerSavesOtherThings)
{
    logIn();
    const auto money = [this] { return game.news[u"v_club_resources"_s]->get(u"money"_s); };
    host.gateway().on(u"processData buy"_s,
                      [&](const Call&, Answer&) { host.rows().row(u"v_club_resources"_s).set(u"money"_s, 5); });
    const auto buyer = make<Screen>();
    host.fail(Fault::LostAnswer, u"processData buy"_s);
    buyer->write.start({RemoteService::getInstance()->processData(u"buy"_s), money}, {buyer.get(), &Screen::onResult},
                       toldBy(buyer.get(), &Screen::onFailure));
    host.delayAnswers(4'000, {u"getData"_s});
    const auto reads = [this] { return host.count(u"getData main"_s); };
    int before = reads();
    flushUntil([&] { return reads() > before && host.waiting() == 1; });
    for (int i = 0; i < 5 && buyer->endings.isEmpty(); ++i) {
        const auto setter = make<Screen>();
        setter->write.start({save(), Trace::sendAgain()}, {setter.get(), &Screen::onResult});
        clock.advance(4'000);
        before = reads();
        flushUntil([&] { return !buyer->endings.isEmpty() || (reads() > before && host.waiting() == 1); });
    }
    clock.advance(4'000);
    flushUntil([&] { return !buyer->endings.isEmpty(); });
    EXPECT_EQ(buyer->endings.join(u' '), u"result"_s);
    EXPECT_EQ(money().toNumber(), 5);
}

// The client reads something to find out about a lost order, and this read is refused. Then the order counts as failed:
// otherwise all later ones would wait until the next login.
TEST_F(GatewayTest, NoOrderWaitsForWhatTheServerRefusesToTell)
{
    logIn();
    for (const QString& refused : {u"getData main"_s, u"getData sample"_s}) {
        const auto buyer = make<Screen>(), next = make<Screen>();
        host.fail(Fault::Refusal, refused);
        host.fail(Fault::LostAnswer, u"processData save"_s);
        const int before = host.count(refused);
        buyer->write.start({save(), {sample(), [](const DataVect&) { return true; }}}, {buyer.get(), &Screen::onResult},
                           toldBy(buyer.get(), &Screen::onFailure));
        flushUntil([&] { return host.count(refused) > before; });
        host.fail(Fault::None, u"processData save"_s);
        next->write.start({save(), [] { return Value(1); }}, {next.get(), &Screen::onResult});
        flushUntil([&] { return !next->endings.isEmpty() || host.count(refused) > before + 9; });
        EXPECT_EQ(buyer->endings.join(u' '), u"failure"_s) << qPrintable(refused);
        EXPECT_EQ(next->endings.join(u' '), u"result"_s) << qPrintable(refused);
        host.fail(Fault::None, refused);
    }
}

// The player has taken the order for refused, and ordered something else. The money that the first one costs in the end
// tells nothing of the second.
TEST_F(GatewayTest, AnOrderThatArrivesAfterAllIsNoTraceOfTheNext)
{
    logIn();
    const auto money = [this] {
        return game.news.contains(u"v_club_resources"_s) ? game.news[u"v_club_resources"_s]->get(u"money"_s) : Value();
    };
    host.gateway().on(u"processData save"_s, [&](const Call&, Answer&) {
        Value resources = host.rows().row(u"v_club_resources"_s);
        resources.set(u"money"_s, resources[u"money"_s].toNumber() - 1000);
    });
    const auto next = make<Screen>();
    const auto buy = [&](const Ref<Screen>& buyer) {
        buyer->write.start({save(), money}, {buyer.get(), &Screen::onResult}, toldBy(buyer.get(), &Screen::onFailure));
    };
    endOf(RemoteServiceCache::getInstance()->getData(u"main"_s));
    // The first order arrives after 70 seconds, when the client has given it up.
    host.delayCalls(70'000);
    buy(screen);
    deliver();
    host.delayCalls(0);
    clock.advance(61'000);
    flushUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.join(u' '), u"failure"_s);

    // The second one never arrives. While the client tries to find out about it, the first one takes its money.
    host.fail(Fault::HangUp, u"getData main"_s);
    host.fail(Fault::HangUp, u"processData save"_s);
    buy(next);
    flush();
    waitUntil([&] { return host.count(u"processData save"_s) == 1; });
    // The player sets out for another of his clubs, and leaves the order behind. He is refused there and stays.
    OrderQueue::getInstance()->sendAll();
    host.fail(Fault::None, u"processData save"_s);
    clock.advance(10'000);
    waitUntil([&] { return host.count(u"processData save"_s) == 2; });
    host.fail(Fault::None);
    clock.advance(5'000);
    flushUntil([&] { return !next->endings.isEmpty(); });
    EXPECT_EQ(next->endings.join(u' '), u"failure"_s);
    EXPECT_TRUE(reasonOf(*next->records).startsWith(u"We can't tell"_s));
}

TEST_F(GatewayTest, NothingWaitsBehindReadsThatHang)
{
    logIn();
    host.fail(Fault::Silence, u"getData sample"_s);
    QList<Ref<Screen>> others;
    for (int i = 1; i <= 7; ++i) {
        others.append(make<Screen>());
        others.last()->start(sample(Value::record({{u"number"_s, i}})));
        flush();
        waitUntil([&] { return host.count(u"getData sample"_s) == i; });
        // After three seconds a call that hangs holds up no other one.
        clock.advance(3'100);
    }
    screen->start(save());
    EXPECT_EQ(endOf(screen), u"result"_s);

    // Five callers go away. Ten seconds later the client gives up their reads.
    EXPECT_EQ(host.waiting(), 7);
    others.resize(2);
    clock.advance(10'000);
    waitUntil([&] { return host.waiting() == 2; });
    EXPECT_EQ(host.waiting(), 2);
    // After a minute the other reads end as well. The connection of a save stays open, since its answer may still come.
    host.fail(Fault::Silence, u"processData save"_s);
    screen->start(save());
    deliver(3);
    clock.advance(61'000);
    waitUntil([&] { return host.waiting() == 1; });
    EXPECT_EQ(host.waiting(), 1);
}

// Once the gateway has renewed the token, it knows no other one.
TEST_F(GatewayTest, ACallLeavesWithTheNewestToken)
{
    logIn();
    host.gateway().on(u"processData renew"_s,
                      [this](const Call& call, Answer& answer) { host.gateway().accounts().renewToken(call, answer); });
    host.delayCalls(100);
    const auto other = make<Screen>();
    other->start(RemoteService::getInstance()->processData(u"renew"_s));
    deliver();
    screen->start(save());
    clock.advance(100);
    waitUntil([&] { return !other->endings.isEmpty(); });
    host.delayCalls(0);
    EXPECT_FALSE(host.received().contains(Config::TOKEN().toUtf8()));
    EXPECT_EQ(endOf(screen), u"result"_s);
    EXPECT_TRUE(host.received().contains(Config::TOKEN().toUtf8()));
}

TEST_F(GatewayTest, SendsNoWriteAgainThatWasAnsweredAfterAll)
{
    logIn();
    host.delayCalls(62'000);
    screen->start(save());
    deliver();
    clock.advance(61'500);
    EXPECT_EQ(game.taken(), u"error"_s);
    clock.advance(1'000);
    waitUntil([&] { return !screen->endings.isEmpty(); });
    host.delayCalls(0);
    game.closePopup();
    EXPECT_EQ(endOf(sample()), u"result"_s);
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
}

// The caller's listeners must not be left waiting for what will never come.
TEST_F(GatewayTest, TellsItsCallerWhenAnAnswerCannotBeUsed)
{
    logIn();
    for (const Fault fault : {Fault::Garbage, Fault::BrokenCall}) {
        host.fail(fault);
        screen->start(save());
        EXPECT_EQ(endOf(screen), u"failure"_s);
        EXPECT_EQ(screen->records->length(), 0);
        EXPECT_EQ(game.taken(), QString());
    }
    host.fail(Fault::Refusal);
    screen->start(save());
    EXPECT_EQ(endOf(screen), u"failure"_s);
    EXPECT_TRUE(as<Data_exception>(screen->records->getElementAt(0)));
}

TEST_F(GatewayTest, ContinuesAfterMaintenance)
{
    logIn();
    const auto other = make<Screen>();
    host.fail(Fault::Maintenance);
    lose(screen, save());
    // During the maintenance a broken connection counts as a part of it.
    host.fail(Fault::HangUp);
    lose(other, sample());
    EXPECT_EQ(game.taken(), u"maintenance, maintenance"_s);

    host.fail(Fault::None);
    game.isInMaintenance = false;
    for (const Ref<AMFPHPRequest>& request : game.interrupted)
        request->execute();
    EXPECT_EQ(endOf(other), u"result"_s);
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
}

TEST_F(GatewayTest, SendsWhatWaitsBeforeItLogsOut)
{
    logIn();
    const auto other = make<Screen>();
    host.delayCalls(100);
    screen->start(sample());
    deliver();
    other->start(save());
    RemoteService::getInstance()->processData(u"logout"_s, u"", Value::record({{u"hard"_s, false}}))->execute();
    AMFPHPNetConnection::getInstance()->setLoggedOut();
    Config::TOKEN({});
    // The start view already asks as a guest.
    const auto guest = make<Screen>();
    guest->start(RemoteServiceCache::getInstance()->getInfo(u"configInfo"_s, {}));
    host.gateway().push(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, 5}}));
    // The read, the packet with the save and the logout, and the guest's call.
    waitUntil([&] { return host.waiting() == 3; });
    clock.advance(100);
    waitUntil([&] { return !guest->endings.isEmpty() && !other->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
    EXPECT_EQ(other->endings.join(u' '), u"result"_s);
    EXPECT_EQ(guest->endings.join(u' '), u"result"_s);
    EXPECT_EQ(host.count(u"processData logout"_s), 1);
    // News and tokens of the session are none of the next player's.
    EXPECT_EQ(game.taken(), QString());
    EXPECT_FALSE(game.news.contains(u"v_tick_interval"_s));
    EXPECT_TRUE(Config::TOKEN().isNull());

    // Nothing that fails now is repeated for the next player.
    host.delayCalls(0);
    logIn();
    host.fail(Fault::HangUp);
    lose(screen, save());
    AMFPHPNetConnection::getInstance()->setLoggedOut();
    host.fail(Fault::None);
    logIn();
    game.closePopup();
    endOf(sample());
    // The save before the logout, and the one that was lost.
    EXPECT_EQ(host.count(u"processData save"_s), 2);
}

TEST_F(GatewayTest, TakesUpAnExpiredSessionUnnoticedOrEndsIt)
{
    logIn();
    host.gateway().accounts().closeAllSessions();
    screen->start(save());
    flushUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.takeLast(), u"result"_s);
    EXPECT_EQ(game.taken(), QString());

    // Now the gateway does not even know the session that the client opens in its place.
    host.fail(Fault::LostSession);
    screen->start(save());
    flushUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(screen->endings.takeLast(), u"failure"_s);
    EXPECT_EQ(game.taken(), u"exception_loggedout: The session has ended., logout"_s);
}

TEST_F(GatewayTest, ALateAnswerLeavesTheNextLoginAlone)
{
    logIn();
    host.gateway().on(u"processData late"_s,
                      [](const Call&, Answer& answer) { answer.meta.set(u"token_delete"_s, true); });
    host.delayCalls(100);
    screen->start(RemoteService::getInstance()->processData(u"late"_s));
    deliver();
    AMFPHPNetConnection::getInstance()->setLoggedOut();
    Config::TOKEN(u"of the next one"_s);
    clock.advance(100);
    waitUntil([&] { return !screen->endings.isEmpty(); });
    EXPECT_EQ(Config::TOKEN(), u"of the next one"_s);
}
