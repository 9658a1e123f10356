#include "Game.h"
#include "core/loader/ImageLoader.h"

namespace {

class RequestHandlerTest : public GatewayTest {
protected:
    // Tells the handler that a call has failed, though the phone is connected. Returns what the player reads.
    QString ask(const Ref<AMFPHPRequest>& request)
    {
        constexpr bool NoInternet = true;
        RequestHandler::getInstance()->addFailedRequest(request, !NoInternet);
        return game.taken();
    }
    static Ref<AMFPHPRequest> tick() { return RemoteService::getInstance()->processData(u"tick"_s); }
};

} // namespace

TEST_F(RequestHandlerTest, AsksDevelopersInTechnicalTerms)
{
    game.isForDevelopers = true;
    RemoteServiceCache* const cache = RemoteServiceCache::getInstance();
    const std::pair<Ref<AMFPHPRequest>, QString> questions[] = {
        {cache->getData(u"login"_s), u"Login Failed!: getData(login)\nRetry login?"_s},
        {cache->getElements(u"club"_s, {}), u"Loading failed!: getElements(club)\nTry reloading?"_s},
        {RemoteService::getInstance()->setElement(u"club"_s, 1, u"set_logo"_s),
         u"Save failed!: setElement(club)\nTry save again?"_s},
        // For other calls the question and its title are empty. Only the colon between them is left.
        {cache->getInfo(u"gateway"_s, {}), u": "_s},
    };
    for (const auto& [request, question] : questions) {
        EXPECT_EQ(ask(request), question);
        // While a question is open, the player hears of no lost tick.
        EXPECT_EQ(ask(tick()), QString());
        game.decide(false);
    }
    EXPECT_EQ(host.requests().size(), 0);
}

// A tick is the call that asks for news. Each lost one ends in a failure: if it stayed open, the client would wait for
// its answer, and ask for no more news.
TEST_F(RequestHandlerTest, DevelopersHearOfTheFourthLostTick)
{
    game.isForDevelopers = true;
    for (int i = 0; i < 3; ++i) {
        const Ref<AMFPHPRequest> request = tick();
        screen->call.start(request, {}, untold(screen.get(), &Screen::onFailure));
        ask(request);
        EXPECT_EQ(screen->endings.takeLast(), u"failure"_s);
    }
    const Ref<AMFPHPRequest> fourth = tick();
    EXPECT_EQ(ask(fourth), u"Connection to server lost!: processData(tick)\nTry connecting again?"_s);
    game.decide(true);
    waitUntil([&] { return fourth->isComplete(); });
    game.taken();
    // The lost ticks are counted anew after an answer.
    EXPECT_EQ(ask(tick()), QString());
}

// A picture that can't be loaded while the phone wakes up must not be missing for the rest of the run.
TEST_F(RequestHandlerTest, MissedPicturesComeWithTheNextAnswer)
{
    logIn();
    Peer media;
    media.answer = [](const Peer::Request&) { return Peer::Answer{503, {}}; };
    const Ref<Object> viewer = make<Object>();
    QStringList log;
    ImageLoader::loadImage(media.url() + u"logo"_s, {viewer, [&] { log.append(u"there"_s); }},
                           {viewer, [&] { log.append(u"missing"_s); }});
    waitUntil([&] { return !log.isEmpty(); });
    media.answer = [](const Peer::Request&) {
        return Peer::Answer{200, R"(<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>)"};
    };
    // The answer to any call is no reason to ask for the picture again.
    endOf(sample());
    EXPECT_EQ(media.requests.size(), 1u);

    // The first answer after a lost tick is one: it tells that the connection is back.
    ask(tick());
    endOf(sample());
    flushUntil([&] { return log.size() > 1; });
    EXPECT_EQ(log.join(u' '), u"missing there"_s);
}
