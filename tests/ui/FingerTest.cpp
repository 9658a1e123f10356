/*
 * Drives one simulated finger through nested parts that compete for it and checks which of them
 * follows. The fixture lays out the parts once per test and keeps references to them. The first
 * test runs a table of gestures through the shared Pointer and compares the parts that moved with
 * the one expected, putting everything back after each round. The second drags an item onto a slot
 * that is first outside its list's view and then inside it. Time passes only through the gallery's
 * driver, so the waits decide whether a press counts as a hold.
 */
#include "runtime/input/Finger.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/container/GUISlideShow.h"
#include "core/ui/controls/behavior/PageTurner.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "game/records/DataCard.h"
#include "look/controls/GameLook.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// An item without a picture of its own; the tests care about its place and its data, not its look.
struct GUIPlainItem : GUIDragItem {
    using GUIDragItem::GUIDragItem;
    Ref<GUIDragItem> createItem(Sprite* spParent) const override { return make<GUIPlainItem>(spParent); }
    void update() override {}
};

struct GUIPlainSlot : GUIDragTargetSlot {
    using GUIDragTargetSlot::GUIDragTargetSlot;
    // The slot keeps its item in _item. Both slots of the fixture and the one added by the second
    // test get theirs here.
    void buildItem(KQSprite* spAnchorItem) override { _item = make<GUIPlainItem>(spAnchorItem); }
};

struct Slide : GUIElement {
    using GUIElement::GUIElement;
    void build() override {}
};

// Parts within each other that could all go with the finger: a card that turns sideways; on the card a long page; on
// the page slides; and on the first slide a list, with a slider and an item that can be lifted. Beside the card is
// another list, with an item too.
class FingerTest : public testing::Test {
protected:
    // The gallery and the drag manager are members with initializers, so they exist before this
    // body runs; slot() depends on that for the manager.
    FingerTest()
    {
        initGameLook();
        const Ref<KQSprite> ground = SpritePool::getSprite(gallery.root);
        Pen(ground).drawRect(0, 0, 500, 500, 0xDDDDDD);
        card = make<PageTurner>(ground, Callback<>(), Callback<int>());
        card->pageLength(500);
        // The page lies on the same sprite that the turner was given, which is how a swipe on the
        // page can reach the card.
        page = pane(ground, 500, 500, 1500);
        slides = make<GUISlideShow>(page->getContainer());
        slides->move(50, 100);
        slides->setSize(400, 300);
        // A swipe to the left needs a next slide to go to, hence more than one.
        for (int i = 0; i < 3; ++i)
            slides->addSlideElement(classOf<Slide>());
        list = pane(slides->getSlideElementAt(0), 300, 250, 800);
        // Leaves room to scroll both ways: 800 of content in a height of 250 goes from 0 to -550.
        // It also brings the slot at 250 to 50 below the list's upper edge, and the slider at 340
        // to 140 below it.
        list->scrollVertically(-200);
        listed = slot(list, 250);
        slider = make<GUIBaseThermometer>(list->getContainer());
        slider->setSize(200);
        slider->move(20, 340);
        slider->setRange(0, 50);
        // Hangs on the root and not on the ground, so the card, the page and the slides are not
        // around it. At x = 600 it is clear of the ground, which ends at 500.
        shelf = pane(gallery.root, 300, 300, 800);
        shelf->move(600, 0);
        shelved = slot(shelf, 100);
        gallery.driver.wait(1);
    }

    // Makes a scroll pane of w by h whose content is nContent high; what exceeds h is the way it
    // can scroll. The three panes share the counter nTaps, so it tells that a tap arrived, not
    // which pane got it.
    Ref<GUIBlittedScrollPane> pane(Sprite* parent, double w, double h, double nContent)
    {
        const auto pane = make<GUIBlittedScrollPane>(parent);
        pane->setSize(w, h);
        Pen(pane->getContainer()).drawRect(0, 0, w - 20, nContent, 0xEEEEEE);
        pane->addEventListener(PointerEvent::CLICK, {owner.get(), [this] { ++nTaps; }});
        pane->update();
        return pane;
    }
    // Puts a filled slot into the pane's content, so that it scrolls along, and registers it as a
    // place to drop on. The data is a new object for every slot, which lets a test tell by
    // comparing references whether a drop has replaced it.
    Ref<GUIPlainSlot> slot(GUIBlittedScrollPane* pane, double y)
    {
        const auto slot = make<GUIPlainSlot>(pane->getContainer());
        slot->move(20, y);
        slot->setSize(100, 60);
        slot->setItemData(make<Data_card>());
        manager->addTargetSlot(slot);
        return slot;
    }

    // Returns the names of the parts that are not where they were.
    QString moved()
    {
        // The places compared with here are those that the constructor sets and that the gesture
        // loop restores, such as -200 for the list; change them together. If two parts move, both
        // names are in the result, as in "page list", and the comparison with a single name fails.
        QStringList names;
        const auto add = [&](const QString& name, bool bHasMoved) {
            if (bHasMoved)
                names << name;
        };
        add(u"card"_s, card->position() != 0);
        add(u"page"_s, page->getContainer()->y() != 0);
        add(u"slides"_s, slides->getSlideElementAt(0)->parent()->x() != 0);
        add(u"list"_s, list->getContainer()->y() != -200);
        add(u"slider"_s, slider->currentValue() != 0);
        add(u"shelf"_s, shelf->getContainer()->y() != 0);
        // There is a current item only while one is being dragged, so this must be asked before
        // the finger is released.
        add(u"item"_s, manager->dragItemCurrent());
        return names.join(u' ');
    }

    // Stays the first member: its constructor sets up styles and factories for what follows, and
    // as members go in reverse order it outlives the references below.
    Gallery gallery;
    Ref<Object> owner = make<Object>();
    int nTaps = 0;
    Ref<PageTurner> card;
    Ref<GUIBlittedScrollPane> page, list, shelf;
    Ref<GUISlideShow> slides;
    Ref<GUIBaseThermometer> slider;
    Ref<GUIDragManager> manager = make<GUIDragManager>();
    Ref<GUIPlainSlot> listed, shelved;
};

} // namespace

TEST_F(FingerTest, MovesOneThing)
{
    const auto at = [](const Node* node, double x, double y) { return node->localToGlobal({x, y}); };
    // These stage points are taken once, before the first gesture. They hold for later gestures
    // only because the end of the loop puts the parts back. The point at x = 200 in the list is
    // right of the slot, which ends at 120, and onPage is left of the slides, which begin at 50.
    const QPointF onPage = at(page, 20, 450), onList = at(list, 200, 100), onListed = at(listed->getContent(), 50, 30),
                  onShelf = at(shelf, 200, 150), onShelved = at(shelved->getContent(), 50, 30),
                  onSlider = at(slider, 2, 0);
    // The way is the whole path from the first touch. Most rows go 60 along one axis and 10 along
    // the other, so the main direction picks the part. A drag that starts on the slider stays with
    // it even when it goes further down than sideways. An item moves sideways at once on the
    // shelf, but on a slide the slides take that swipe, and the item has to be held first. The
    // trembling finger strays less than 16 in all and still taps.
    const struct {
        const char* what;
        QPointF from, way;
        QString moves;
        // The seconds for which the finger rests before it moves.
        double rest = 0;
        bool taps = false;
    } gestures[] = {
        {"up the list", onList, {10, -60}, u"list"_s},
        {"sideways over the list", onList, {-60, 10}, u"slides"_s},
        {"up the page", onPage, {10, -60}, u"page"_s},
        {"sideways over the page", onPage, {-60, 10}, u"card"_s},
        {"down the page, which is at its top", onPage, {0, 60}, u""_s},
        {"up an item in a list", onListed, {10, -60}, u"list"_s},
        {"sideways over an item on a slide", onListed, {-60, 10}, u"slides"_s},
        {"an item that was held", onListed, {10, -60}, u"item"_s, 0.6},
        {"along the slider", onSlider, {60, 0}, u"slider"_s},
        {"off the slider", onSlider, {30, 60}, u"slider"_s},
        {"up an item", onShelved, {0, -60}, u"shelf"_s},
        {"sideways over an item", onShelved, {-60, 10}, u"item"_s},
        {"sideways over a list alone", onShelf, {60, 10}, u""_s},
        {"a finger that trembles", onShelf, {10, -12}, u""_s, 0, true},
    };
    Pointer* const pointer = Pointer::getInstance();
    for (const auto& gesture : gestures) {
        nTaps = 0;
        pointer->press(gesture.from);
        gallery.driver.wait(gesture.rest);
        for (int i = 1; i <= 6; ++i) {
            // Goes in equal steps, as a real finger does, instead of one jump. For a way of (10,
            // -60) the first step is about (1.7, -10), and the sixth ends where the finger is
            // released.
            pointer->move(gesture.from + gesture.way * i / 6);
            gallery.driver.wait(0.05);
        }
        // Asked with the finger still down, so that whatever settles after the release does not
        // count.
        EXPECT_EQ(moved(), gesture.moves) << gesture.what;
        gallery.driver.wait(0.3);
        pointer->release(gesture.from + gesture.way);
        // The click comes with the release, so the taps are checked later than the movement.
        EXPECT_EQ(nTaps > 0, gesture.taps) << gesture.what;

        // Puts all parts back for the next gesture.
        gallery.driver.wait(1);
        card->position(0);
        slides->selectSlide(0);
        slider->currentValue(0);
        for (const auto& [pane, y] : {std::pair(page, 0), std::pair(list, -200), std::pair(shelf, 0)})
            pane->scrollVertically(y);
    }
}

TEST_F(FingerTest, DropsNothingOutOfSight)
{
    // The slot lies in the part of the list that is not in view.
    const Ref<GUIPlainSlot> below = slot(shelf, 320);
    // Kept as a reference to the original object, to see later whether another has taken its
    // place.
    const Ref<Data> data = below->itemData();
    // The target is the middle of the slot, 350 down the list, while the list shows only 300.
    // After the resize to 500 the same stage point lies in view, so it need not be computed again.
    const QPointF from = shelved->getContent()->localToGlobal({50, 30}),
                  to = below->getContent()->localToGlobal({50, 30});
    const auto drop = [&](const QPointF& place) {
        // The finger rests until it has lifted the item.
        Pointer::getInstance()->press(from);
        gallery.driver.wait(0.6);
        Pointer::getInstance()->move(place);
        Pointer::getInstance()->release(place);
        gallery.driver.wait(1);
    };
    drop(to);
    // The refused item has to be back in its first slot by now, since the second drop lifts it
    // from the same point.
    EXPECT_EQ(below->itemData(), data);
    // Now the list is high enough to show that slot.
    shelf->resize(300, 500);
    drop(to);
    EXPECT_NE(below->itemData(), data);
}
