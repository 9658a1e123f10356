#include "core/ui/controls/GUIComboBox.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1State.h"
#include "play/Play.h"
#include "views/torvel1on1/screens/specialCups/GUIScreenSpecialCups.h"

namespace {

class SpecialCupTest : public Play {
protected:
    explicit SpecialCupTest(const QSize& size = {1280, 720}) : Play(size) { open<GUIScreenSpecialCups>(); }

    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    void shotAll(const QString& size)
    {
        shot(u"special"_s + size);
        tap(u"choose_cup"_s);
        shot(u"special-cups"_s + size);
        tap(u"cup1"_s);
        tap(u"startCup"_s);
        shot(u"special-calendar"_s + size);
    }
};

class WideSpecialCupTest : public SpecialCupTest {
protected:
    WideSpecialCupTest() : SpecialCupTest({2400, 1080}) {}
};

} // namespace

TEST_F(SpecialCupTest, Looks) { shotAll({}); }
TEST_F(WideSpecialCupTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(SpecialCupTest, BeginsWithTheTeamThatThePlayerBacks)
{
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    const Ref<GUIComboBox> countries = parts<GUIComboBox>().front();
    tap(parts<GUIComboBoxButton>(countries).front().get());
    shot(u"special-countries"_s);
    for (const auto& row : parts<GUIComboBoxTextFlagElement>(countries))
        if (row->getDisplayingData()[u"sText"_s].toText() == u"Denmark")
            tap(row.get());
    shot(u"special-denmark"_s);
    tap(u"calendar"_s);
    const Torvel1on1State state;
    ASSERT_TRUE(state.hasActiveChain(u"special"_s));
    EXPECT_EQ(state.chain()->rounds, 5);
    EXPECT_EQ(state.chain()->v_scFavTeam, u"DK");
    shot(u"special-opponent"_s);
    tap(u"auto"_s);
    tap(u"pay_mp"_s);
    shot(u"special-searching"_s);
}
