#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"
#include "views/torvel1on1/screens/torvelLadder/GUIScreenTorvelLadder.h"

namespace {

class LadderTest : public Play {
protected:
    explicit LadderTest(const QSize& size = {1280, 720}) : Play(size) { open<GUIScreenTorvelLadder>(); }

    void tap(const QString& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    // What the last read of a page has asked for.
    Value asked() const
    {
        for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request)
            if (isCalled(request->name, u"getData torvel1on1Ladder"_s) && !request->name.endsWith(u"userRank"))
                return request->arguments.last();
        return {};
    }
};

class WideLadderTest : public LadderTest {
protected:
    WideLadderTest() : LadderTest({2400, 1080}) {}
};

} // namespace

TEST_F(LadderTest, Looks) { shot(u"ladder"_s); }
TEST_F(WideLadderTest, Looks) { shot(u"ladder-2400"_s); }

TEST_F(LadderTest, PagesKeepWhatTheirListWasAskedFor)
{
    tap(u"filter_period"_s);
    shot(u"ladder-period"_s);
    tap(u"This week"_s);
    tap(u"search"_s);
    EXPECT_EQ(asked()[u"type"_s].toText(), u"weekly");
    // The field has changed since, but not the list.
    tap(u"filter_period"_s);
    tap(u"This season"_s);
    driver->swipe(QPointF(600, 400), 0, -1);
    driver->wait(1);
    shot(u"ladder-end"_s);
}

TEST_F(LadderTest, AClubIsFoundByItsName)
{
    driver->tap(u"Friends only"_s);
    driver->tap(u"At least 3 characters"_s);
    driver->type(u"nordv\n"_s);
    driver->wait(3);
    shot(u"ladder-search"_s);
    tap(u"Nordvik BK"_s);
    tap(u"search"_s);
    shot(u"ladder-found"_s);
    EXPECT_EQ(asked()[u"action"_s].toText(), u"byClubId");
}
