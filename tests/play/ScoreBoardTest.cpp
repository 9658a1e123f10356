#include "core/manager/viewManager/ViewManager.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/view/GUIScreen.h"
#include "elements/scoreBoard/GUIScoreBoard.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataMatch.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "look/controls/GUIVersusBar.h"
#include "play/Play.h"

namespace {

// Counts how often a board has told that the line-up is closed.
struct Hearer : Object {
    void onPreparationDone() { ++told; }
    int told = 0;
};

class ScoreBoardTest : public Play {
protected:
    ScoreBoardTest() : Play({1024, 768}) {}
    void begin()
    {
        startAndLogIn();
        sheet = SpritePool::getSprite(ViewManager::getInstance()->currentView()->getCurrentScreen());
    }

    // Makes a board for the match of that row on the host. The boards stand beside each other by twos.
    template <class Board = GUIVersusScoreMatches>
    Ref<Board> board(const QString& row)
    {
        const auto board = make<Board>(sheet);
        board->setSize(400, 120);
        board->move(place % 2 * 420.0, place / 2 * 140.0);
        ++place;
        board->setMatch(newRecord<Data_match>(host.rows().row(row)));
        return board;
    }
    static QString time(const Ref<GUIVersusScoreMatches>& board)
    {
        return board->scoreBoard()->txtMatchTime()->sText();
    }

    Ref<KQSprite> sheet;
    int place = 0;
};

} // namespace

TEST_F(ScoreBoardTest, ShowsAMatchInEachOfItsStates)
{
    begin();
    const auto live = board(u"match.live"_s);
    const auto later = board(u"match.next"_s);
    const auto unfollowed = board<GUIVersusScoreMatchesStatic>(u"match.live"_s);
    EXPECT_EQ(time(board(u"match.last"_s)), u"Full time");
    // The host's live match has begun 25 minutes ago.
    EXPECT_EQ(time(live), u"Minute 26");
    EXPECT_TRUE(time(later).contains(u" | ")) << qPrintable(time(later));
    shot(u"score-boards"_s);

    const QString before = time(unfollowed);
    driver->wait(5 * 60);
    // Not 31, and that is meant: when it opens, a board names the minute that is being played, and from then on it
    // counts those that are over.
    EXPECT_EQ(time(live), u"Minute 30");
    EXPECT_EQ(time(unfollowed), before);
}

// The screen of the challenges waits for this message, and then offers the live ticker in place of the line-up.
TEST_F(ScoreBoardTest, TellsWhenTheLineupCanNoLongerBeSet)
{
    // The kick-off is in 62 minutes, and the line-up closes an hour before it.
    host.world().matches().kickOff(host.rows().row(u"match.next"_s), -62);
    begin();
    const auto hearer = make<Hearer>();
    game().componentMessenger()->addEventListener(Torvel1on1Message::PREPARATION_DONE,
                                                  {hearer.get(), &Hearer::onPreparationDone});
    const auto countdown = board(u"match.next"_s);
    driver->wait(2);
    // Nearly two minutes are left until the line-up closes.
    EXPECT_TRUE(time(countdown).contains(u"01:5")) << qPrintable(time(countdown));
    EXPECT_EQ(hearer->told, 0);
    driver->wait(3 * 60);
    EXPECT_TRUE(time(countdown).startsWith(u"Kick-off in 58:")) << qPrintable(time(countdown));
    EXPECT_EQ(hearer->told, 1);
    driver->wait(59 * 60 + 10);
    EXPECT_EQ(time(countdown), u"Minute 01");
}
