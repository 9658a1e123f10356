#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "play/Play.h"
#include "views/club/screens/arena/GUIScreenArena.h"

namespace {

class StadiumTest : public Play {
protected:
    explicit StadiumTest(const QSize& size = {1024, 768}) : Play(size) { open<GUIScreenArena>(); }
};

class WideStadiumTest : public StadiumTest {
protected:
    WideStadiumTest() : StadiumTest({2400, 1080}) {}
};

} // namespace

TEST_F(StadiumTest, Looks) { shot(u"stadium"_s); }
TEST_F(WideStadiumTest, Looks) { shot(u"stadium-2400"_s); }
