#include "container/GUI_KQ_Screen.h"
#include "core/events/ElementEvent.h"
#include "elements/buildingQueue/GUIBuildingList.h"
#include "handler/ArenaController.h"
#include "play/Play.h"

struct GUIScreenWithQueue : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
    void build() override
    {
        ArenaController::getInstance()->build();
        queue = make<GUIBuildingList>(getContainer());
        queue->move(20, 36);
        queue->setSize();
        queue->setLocaTitle(u"label_constructionqueue_caps"_s);
    }
    void onDestroy() override { ArenaController::getInstance()->destroy(); }
    Ref<GUIBuildingList> queue;
};

namespace {

class BuildingQueueTest : public Play {
protected:
    explicit BuildingQueueTest(const QSize& size = {1024, 768}) : Play(size) {}
};

class WideBuildingQueueTest : public BuildingQueueTest {
protected:
    WideBuildingQueueTest() : BuildingQueueTest({2400, 1080}) {}
};

} // namespace

TEST_F(BuildingQueueTest, Looks)
{
    open<GUIScreenWithQueue>();
    shot(u"queue"_s);
}
TEST_F(WideBuildingQueueTest, Looks)
{
    open<GUIScreenWithQueue>();
    shot(u"queue-2400"_s);
}
