#include "game/calls/KQRequestHandler.h"

#include "Game.h"
#include "core/util/Loading.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

// Writes down which messages come, how many records each brings, and "…" while a loading state is still open.
struct Listening : Object {
    explicit Listening(KQRequestHandler* handler)
    {
        for (const Literal& type :
             {KQRequestHandler::RH_RESPONSE_DATA, KQRequestHandler::RH_RESPONSE_DATA_FAILED,
              KQRequestHandler::RH_RESPONSE_GET_ELEMENTS, KQRequestHandler::RH_RESPONSE_GET_ELEMENTS_FAILED,
              KQRequestHandler::RH_RESPONSE_AD_SRV})
            handler->addEventListener(type, {this, &Listening::onMessage});
    }
    void onMessage(const ComponentMessageEvent& message)
    {
        const auto* const records = message.data().toObject<DataVect>();
        log.append(message.type().mid(12) + (records ? QString::number(records->length()) : u""_s) +
                   (Loading::getInstance()->isWaiting() ? u"…"_s : u""_s));
    }
    QString taken() { return std::exchange(log, {}).join(u' '); }

    QStringList log;
};

class KQRequestHandlerTest : public GatewayTest {
protected:
    void SetUp() override
    {
        logIn();
        host.gateway().on(u"getElements sample"_s, [this](const Call&, Answer& answer) {
            answer.add(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, ++samples}}));
        });
    }

    void read(int number)
    {
        handler->requestData(
            Value::record({{u"sContext"_s, u"sample"}, {u"oParams"_s, Value::record({{u"n"_s, number}})}}));
    }
    QString answers(qsizetype count)
    {
        flush();
        waitUntil([&] { return listening->log.size() >= count; });
        return listening->taken();
    }

    Ref<KQRequestHandler> handler = make<KQRequestHandler>(u"test"_s);
    Ref<Listening> listening = make<Listening>(handler);
};

} // namespace

TEST_F(KQRequestHandlerTest, TheLastReadClosesTheLoadingStates)
{
    Loading::getInstance()->show(u"another screen"_s);
    read(1);
    read(2);
    EXPECT_EQ(answers(2), u"DATA1… DATA1");
    EXPECT_EQ(handler->nCompletedRpcRequestData(), 2u);

    // Equal ones share a call, not its answer.
    read(3);
    read(3);
    EXPECT_EQ(answers(2), u"DATA1… DATA1");
    read(4);
    EXPECT_EQ(answers(1), u"DATA1");
    EXPECT_EQ(handler->nActiveRpcRequestData(), 5u);
}

TEST_F(KQRequestHandlerTest, EveryReadTellsHowItEnds)
{
    for (const QString& sCcode : {u"INT"_s, u"DE"_s})
        handler->requestElements(Value::record({{u"sTable"_s, u"sample"}, {u"sCcode"_s, sCcode}}));
    EXPECT_EQ(answers(2), u"GET_ELEMENTS1… GET_ELEMENTS1");
    host.fail(GameHost::Fault::Refusal);
    read(1);
    handler->requestElements(Value::record({{u"sTable"_s, u"sample"}}));
    EXPECT_EQ(answers(2), u"DATA_FAILED1 GET_ELEMENTS_FAILED1");
    host.fail(GameHost::Fault::None);
    read(1);
    EXPECT_EQ(answers(1), u"DATA1");
}

TEST_F(KQRequestHandlerTest, HearsNothingAfterItsEnd)
{
    read(1);
    handler->destroy();
    EXPECT_FALSE(Loading::getInstance()->isWaiting());
    EXPECT_EQ(endOf(sample()), u"result");
    EXPECT_EQ(listening->taken(), u"");
}

TEST_F(KQRequestHandlerTest, AsksForAdsInTheCountryOfTheAccount)
{
    Peer ads;
    ads.answer = [](const Peer::Request&) { return Peer::Answer(); };
    const BuildSettings before = BuildSettings::current();
    BuildSettings settings = before;
    settings.adHost = ads.url();
    BuildSettings::use(settings);
    const auto account = as<Data_account>(game.news[u"account"_s]);
    account->reg_ccode = u"PT"_s;
    DataStorage::getInstance()->setAccount(account);
    DataStorageStart::getInstance()->setConfigInfo(make<Data_v_config_info>());

    for (const QString& sCountry : {QString(), u"SE"_s})
        handler->requestAdSrvData(Value::record({{u"bannerid"_s, 5}}), sCountry);
    EXPECT_EQ(answers(2), u"AD_SRV0… AD_SRV0");
    EXPECT_TRUE(ads.requests[0].body.contains("PT"));
    EXPECT_TRUE(ads.requests[1].body.contains("SE"));
    BuildSettings::use(before);
}
