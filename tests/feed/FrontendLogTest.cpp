#include "core/remoteservice/FrontendLog.h"

#include "gateway/Game.h"
#include "runtime/base/Error.h"

namespace {

class FrontendLogTest : public GatewayTest {
protected:
    FrontendLogTest() { UncaughtErrorHandler::init(); }
    ~FrontendLogTest() override { UncaughtErrorHandler::deinit(); }

    static void fail(const QString& message)
    {
        guard([&] { throw Error(message); });
    }
};

} // namespace

TEST_F(FrontendLogTest, ReportsAnErrorOncePerPlaceAndOnlyWhileLoggedIn)
{
    const auto reports = [this](int awaited) {
        flushUntil([&] { return host.count(u"processData log"_s) >= awaited; });
        return host.count(u"processData log"_s);
    };
    logIn();
    // The errors have different texts, but one place.
    for (int i = 0; i < 3; ++i)
        fail(u"no. "_s + QString::number(i));
    EXPECT_EQ(reports(1), 1);
    // Here is no view: its name is empty, and it has no screen.
    const Value place = host.requests().last().arguments.last()[u"info"_s];
    EXPECT_TRUE(place[u"view"_s].isText() && place[u"screen"_s].isNone()) << qPrintable(place[u"screen"_s].toText());
    constexpr bool ShowPopup = true;
    // The second text is the chain of calls. It is another one, and so another place.
    FrontendLog::getInstance()->log(u"elsewhere"_s, u"C:\\home"_s, ShowPopup);
    EXPECT_EQ(reports(2), 2);
    // The popup was shown, without the sound of showMessage().
    EXPECT_EQ(game.taken(), u"refusal");
    AMFPHPNetConnection::getInstance()->setLoggedOut();
    FrontendLog::getInstance()->log(u"later"_s, u"main"_s);
    // By the time of another answer a report would have come, too.
    const auto guest = make<Screen>();
    guest->start(RemoteServiceCache::getInstance()->getInfo(u"configInfo"_s, {}));
    flushUntil([&] { return !guest->endings.isEmpty(); });
    EXPECT_EQ(host.count(u"processData log"_s), 2);
}
