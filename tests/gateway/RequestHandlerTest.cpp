#include "Game.h"

namespace {

class RequestHandlerTest : public GatewayTest {
protected:
    QString ask(const Ref<AMFPHPRequest>& request)
    {
        RequestHandler::getInstance()->addFailedRequest(request, false);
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
        {cache->getInfo(u"gateway"_s, {}), u": "_s},
    };
    for (const auto& [request, question] : questions) {
        EXPECT_EQ(ask(request), question);
        EXPECT_EQ(ask(tick()), QString());
        game.decide(false);
    }
    EXPECT_EQ(host.requests().size(), 0);
}

// Otherwise the feed would wait for the lost one, and no news would come any more.
TEST_F(RequestHandlerTest, DevelopersHearOfTheFourthLostTick)
{
    game.isForDevelopers = true;
    for (int i = 0; i < 3; ++i) {
        const Ref<AMFPHPRequest> request = tick();
        screen->call.start(request, {}, {screen.get(), &Screen::onFailure});
        ask(request);
        EXPECT_EQ(screen->endings.takeLast(), u"failure"_s);
    }
    const Ref<AMFPHPRequest> fourth = tick();
    EXPECT_EQ(ask(fourth), u"Connection to server lost!: processData(tick)\nTry connecting again?"_s);
    game.decide(true);
    waitUntil([&] { return fourth->isComplete(); });
    game.taken();
    EXPECT_EQ(ask(tick()), QString());
}
