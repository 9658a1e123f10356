#include "Game.h"

#include "core/error/KQ_Enum_ErrorHandling.h"
#include "core/message/ScreenBus.h"
#include "runtime/base/Error.h"

namespace {

// The gateway answers the call "order" by whatever a test composes. `screen` makes the call, and `game` notes what the
// client then asks of the rest of the game: taken() returns the notes since the last time. sample() is a read, always
// the same one.
class AnswerTest : public GatewayTest {
protected:
    AnswerTest()
    {
        host.gateway().on(u"processData order"_s, [this](const Call&, Answer& answer) { compose(answer); });
    }

    // Sends the call, and returns how it ends.
    QString call(const std::function<void(Answer&)>& composition)
    {
        compose = composition;
        screen->start(RemoteService::getInstance()->processData(u"order"_s));
        return endOf(screen);
    }
    static Value record(const QString& key, const Value& value) { return Value::record({{key, value}}); }

    std::function<void(Answer&)> compose;
};

} // namespace

TEST_F(AnswerTest, BringsNewsAfterTheCallerAndOrdersAfterTheNews)
{
    logIn();
    screen->then = [&] { game.log.append(u"caller"_s); };
    call([](Answer& answer) {
        answer.notify(u"v_tick_interval"_s, record(u"tick_interval"_s, 5));
        answer.meta.set(u"trigger"_s, record(u"terms_and_conditions"_s, true));
    });
    EXPECT_EQ(game.taken(), u"caller, news v_tick_interval, terms"_s);

    // A rebuild comes before the news: new parts read the stores anyway, and the others hear of the news.
    call([](Answer& answer) {
        answer.notify(u"v_tick_interval"_s, record(u"tick_interval"_s, 6));
        answer.meta.set(u"trigger"_s, record(u"reload"_s, u"hud"));
    });
    EXPECT_EQ(game.taken(), u"rebuild hud, news v_tick_interval"_s);
    EXPECT_EQ(game.news[u"v_tick_interval"_s]->get(u"tick_interval"_s).toInt(), 6);
    // The news wait only until the rebuild is done.
    EXPECT_FALSE(game.isSilenced);
}

TEST_F(AnswerTest, WaitsWhileTheStoresAreReset)
{
    logIn();
    // Equal reads share one request until the cache is emptied.
    const Ref<AMFPHPRequest> kept = sample();
    compose = [](Answer& answer) { answer.meta.set(u"trigger"_s, record(u"reload"_s, u"reset")); };
    screen->start(RemoteService::getInstance()->processData(u"order"_s));
    flush();
    waitUntil([&] { return !game.log.isEmpty(); });
    EXPECT_EQ(game.taken(), u"reset"_s);
    // The reset has emptied the cache, so the question gets a new request.
    EXPECT_NE(sample(), kept);
    EXPECT_TRUE(screen->endings.isEmpty());
    // Tells the client that the stores are full again.
    game.storagesLoaded();
    EXPECT_EQ(screen->endings.join(u' '), u"result"_s);
    EXPECT_EQ(game.taken(), u"reset GUI"_s);
}

TEST_F(AnswerTest, ReplacesTheLoginToken)
{
    logIn();
    const QString token = Config::TOKEN();
    call([](Answer& answer) { answer.meta.set(u"token"_s, u"new"); });
    EXPECT_EQ(Config::TOKEN(), u"new"_s);
    // The host knows only the real token, and answers no call with another one.
    Config::TOKEN(token);
    call([](Answer& answer) {
        answer.meta.set(u"token"_s, u"newer");
        answer.meta.set(u"token_delete"_s, true);
    });
    EXPECT_TRUE(Config::TOKEN().isNull());
}

// One odd reward must not stop a login.
TEST_F(AnswerTest, LeavesOutRowsThatNobodyKnows)
{
    logIn();
    QStringList errors;
    setErrorHandler([&](const QString& message, const QString&) { errors.append(message); });
    call([](Answer& answer) {
        answer.add(u"unheard_of"_s, Value::record());
        answer.add(u"unheard_of"_s, Value::record());
        answer.add(u"v_tick_interval"_s, record(u"tick_interval"_s, 5));
    });
    // One report stands for all rows of a type.
    setErrorHandler(nullptr);
    EXPECT_EQ(errors.size(), 1);
    EXPECT_EQ(errors.value(0), u"No class definition found for unheard_of!");
    EXPECT_TRUE(screen->records->getElement<Data_v_tick_interval>());
}

TEST_F(AnswerTest, ShowsThePlayerWhatConcernsHim)
{
    const auto messenger = make<ComponentMessenger>();
    // Static, since source() takes a function that carries nothing.
    static ComponentMessenger* bus;
    bus = messenger;
    ScreenBus::source([] { return bus; });
    struct Hearer : Object {
        void onMessage(const ComponentMessageEvent& message) { heard.append(message.type()); }
        QStringList heard;
    };
    const auto hearer = make<Hearer>();
    for (const Literal& type : {KQ_Enum_ErrorHandling::ERROR_POPUP_OPENING, KQ_Enum_ErrorHandling::ERROR_POPUP_CLOSED})
        messenger->addEventListener(type, {hearer.get(), &Hearer::onMessage});

    logIn();
    const auto exception = [&](const QString& type, const Value& row) {
        call([&](Answer& answer) { answer.add(type, row); });
        return game.taken();
    };
    const QString type = u"exception_showclient"_s;
    Value row = Value::record({{u"err_header"_s, u"Sorry"}, {u"err_message_full"_s, u"No money"}});
    // Without "show_as_popup" the caller tells the player in its own way.
    EXPECT_EQ(exception(type, row), QString());
    row.set(u"show_as_popup"_s, true);
    EXPECT_EQ(exception(type, row), u"Sorry\nNo money"_s);
    EXPECT_EQ(hearer->heard.join(u' '), u"ERROR_POPUP_OPENING"_s);
    game.closePopup();
    EXPECT_EQ(hearer->heard.last(), u"ERROR_POPUP_CLOSED"_s);
    row.set(u"err_header"_s, u"");
    EXPECT_EQ(exception(type, row), u"No money"_s);
    // The gateway wants a newer client.
    EXPECT_EQ(exception(u"exception_clientmismatch"_s, Value::record()), u"update"_s);
    EXPECT_EQ(exception(u"exception_timeout"_s, record(u"message"_s, u"slow")), u"exception_timeout: slow"_s);
    ScreenBus::source(nullptr);
}
