/*
 * Plays drags and taps with a pointer on slots, items and managers, then checks which card lies in
 * which slot and which events were sent. The fixture's listenTo() makes a manager current and
 * connects it to the log. slot() registers new slots with that manager, so a test that needs
 * another manager installs it before it makes slots. Reading the log empties it, which lets a
 * check cover just the steps since the last reading. Items take time to fly to a slot, so results
 * are read after a wait, except where a test steps in during the flight.
 */
#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "core/ui/text/GUIText.h"
#include "game/records/DataCard.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// An item that shows the id of its card. build() makes the text that update() fills, so update()
// needs both a finished build and a card in data().
struct GUICardItem : GUIDragItem {
    using GUIDragItem::GUIDragItem;
    // Passes on the parent but no card; whoever asks for the new item has to give it its data.
    Ref<GUIDragItem> createItem(Sprite* spParent) const override { return make<GUICardItem>(spParent); }
    void build() override
    {
        GUIDragItem::build();
        Pen(getContent()).drawRoundRect(0, 0, width(), height(), Rounding(), 0x3A6EA5);
        text = make<GUIText>(getContent());
        text->move(4, 4);
        text->setSize(width() - 8);
    }
    void update() override { text->setText(u"card %1"_s.arg(data()->id())); }

    Ref<GUIText> text;
};

// A slot that shows its state by the colour of its border. Each draw() keeps the colour, so that a
// test can ask bIsLit() instead of comparing pixels.
struct GUICardSlot : GUIDragTargetSlot {
    using GUIDragTargetSlot::GUIDragTargetSlot;
    void buildItem(KQSprite* spAnchorItem) override { _item = make<GUICardItem>(spAnchorItem); }
    void buildPreviewItem() override { _itemPreview = make<GUICardItem>(_spAnchorItem); }
    void highlight(bool bHighlight) override { draw(bHighlight ? 0x8DB600 : 0x333333); }
    void drawBackground() override { draw(0x333333); }
    void draw(Rgb nColor)
    {
        // The call names the base class because the override in this class calls draw() itself; a
        // plain drawBackground() would recurse without end.
        GUIDragTargetSlot::drawBackground();
        Pen pen(_spBG);
        pen.lineStyle(3, nColor);
        pen.drawRect(0, 0, width(), height(), {0xFFFFFF, 0.4});
        this->nColor = nColor;
    }
    // Has to be the same green as in highlight(), or a lit slot would count as dark.
    bool bIsLit() const { return nColor == 0x8DB600; }

    Rgb nColor = 0;
};

// Accepts the card with one id. An item without data is refused before its id would be read.
struct OnlyCard : DragItemPolicy {
    explicit OnlyCard(qint64 nId) : nId(nId) {}
    bool checkPolicy(const GUIDragItem* item) const override { return item->data() && item->data()->id() == nId; }
    qint64 nId;
};

// Makes a new record at each call, so two cards with the same id are different objects. The tests
// therefore compare ids.
Ref<Data> card(qint64 nId)
{
    const auto data = make<Data_card>();
    data->id(nId);
    return data;
}

// Writes down what a manager tells, with the names of the slots.
struct Log : Object {
    void onSlot(const DragManagerEvent& event)
    {
        // Gives entries such as "slotFound b", or "slotLost -" if the event has no slot.
        lines << event.type() + u' ' + (event.slot() ? event.slot()->name() : u"-"_s);
    }
    void onDrag(const DragEvent& event) { lines << event.type(); }
    void onClick(const ElementMouseEvent& event) { lines << event.type() + u' ' + event.element()->name(); }
    // Hands out the entries and empties the list in one step. Some tests call it just to throw
    // away what came before.
    QString taken() { return std::exchange(lines, {}).join(u", "_s); }
    QStringList lines;
};

class DragTest : public testing::Test {
protected:
    // Members are initialised before this body runs, so the log is there to be connected while the
    // manager is still null.
    DragTest() { listenTo(make<GUIDragManager>()); }
    // The setting is static and outlives the test; the picture test switches it on, and the next
    // test must not inherit that.
    ~DragTest() override { Settings::bHasEffects = false; }

    // Replaces the current manager and ends the one before. Slots made earlier are not registered
    // with the new one.
    void listenTo(const Ref<GUIDragManager>& newManager)
    {
        if (manager)
            manager->destroy();
        manager = newManager;
        for (const QString& type :
             {QString(DragManagerEvent::SLOT_SELECTED), QString(DragManagerEvent::SLOT_FOUND),
              QString(DragManagerEvent::SLOT_LOST), QString(DragManagerEvent::SLOT_FILLED),
              QString(DragManagerEvent::START_DRAG_DETECTION), QString(DragManagerEvent::ABORT_DRAG_DETECTION)})
            manager->addEventListener(type, {log.get(), &Log::onSlot});
        manager->addEventListener(DragEvent::START_DRAG_EVENT, {log.get(), &Log::onDrag});
        manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {log.get(), &Log::onDrag});
        manager->addEventListener(ElementMouseEvent::CLICK_EVENT, {log.get(), &Log::onClick});
    }
    // Makes the next slot in a row, 80 wide and 60 apart: empty, with the card of that id, or with a stack of them.
    Ref<GUICardSlot> slot(const QString& name, qint64 nCard = 0, int nAmount = 0)
    {
        const auto slot = make<GUICardSlot>(gallery.root);
        slot->name(name);
        // The amount also decides the kind of slot: an amount of 1 makes a stack of one card,
        // while the default of 0 makes a plain slot, even if a card is given.
        slot->styleGUIDragTargetSlot()->bIsStackable = nAmount > 0;
        // A border of 5 on both sides leaves 70 by 90 of the 80 by 100 for the item, the size that
        // later tests count on.
        slot->styleGUIDragTargetSlot()->nSpaceBorderX = 5;
        slot->styleGUIDragTargetSlot()->nSpaceBorderY = 5;
        // The first slots get x = 100, 240 and 380. With a width of 80, that leaves gaps of 60.
        slot->move(100 + 140 * nSlots++, 200);
        slot->setSize(80, 100);
        // A plain slot comes here with the amount 0 but still has to get one card, hence the lower
        // limit of 1.
        if (nCard)
            slot->setItemData(card(nCard), std::max(1, nAmount));
        manager->addTargetSlot(slot);
        return slot;
    }
    // Returns the id of the card in a slot; 0 for none.
    static int cardIn(const Ref<GUICardSlot>& slot) { return slot->itemData() ? int(slot->itemData()->id()) : 0; }
    // Half of the 80 by 100 that slot() sets. The conversion takes in the scale of the parents, so
    // it also holds for slots in scaled panels.
    static QPointF middle(const Ref<GUICardSlot>& slot) { return slot->getContent()->localToGlobal({40, 50}); }
    void drag(const Ref<GUICardSlot>& from, const QPointF& to)
    {
        gallery.driver.drag(middle(from), to);
        // Outlasts the flight of the item, so the caller finds the cards at rest.
        gallery.driver.wait(0.4);
    }
    void drag(const Ref<GUICardSlot>& from, const Ref<GUICardSlot>& to) { drag(from, middle(to)); }
    // Takes the item out of a slot, and holds it where no slot is.
    void lift(const Ref<GUICardSlot>& slot)
    {
        // The finger stays down after this; a drop() or a release has to follow.
        Pointer::getInstance()->press(middle(slot));
        Pointer::getInstance()->move(nowhere);
        gallery.driver.wait(0.1);
    }
    // Lets the item go. It flies from there for less than 0.4 seconds.
    static void drop(const QPointF& place)
    {
        // The move comes before the release, so that the item is already over the place when the
        // finger lifts.
        Pointer::getInstance()->move(place);
        // No wait follows, which lets a test destroy a slot or the manager while the item is in
        // the air.
        Pointer::getInstance()->release(place);
    }
    void tap(const Ref<GUICardSlot>& slot)
    {
        gallery.driver.tap(middle(slot));
        gallery.driver.wait(0.4);
    }

    Gallery gallery{0xC8CCCE};
    Ref<Log> log = make<Log>();
    Ref<GUIDragManager> manager;
    int nSlots = 0;
    // A place without a slot.
    const QPointF nowhere{500, 600};
};

} // namespace

TEST_F(DragTest, SlotsKnowWhatTheyAccept)
{
    const auto item = make<GUICardItem>(gallery.root);
    item->setSize(10, 10);
    item->setData(card(1));

    const auto plain = slot(u"plain"_s);
    // An empty slot has an item too, but a hidden one.
    EXPECT_FALSE(plain->item()->bIsVisible());
    EXPECT_TRUE(plain->checkPolicy(item));
    // Announces an item without delivering it. The delivery in setItemData() below settles the
    // announcement, after which the slot accepts again.
    plain->incVirtualAmount();
    EXPECT_FALSE(plain->checkPolicy(item)) << "another item is on its way to it";
    plain->setItemData(card(2));
    EXPECT_TRUE(plain->item()->bIsVisible());
    EXPECT_TRUE(plain->checkPolicy(item)) << "the item in it would be replaced";
    // Now a slot that is full refuses, whatever the card.
    plain->styleGUIDragTargetSlot()->bIsReplaceable = false;
    EXPECT_FALSE(plain->checkPolicy(item));
    // Without arguments, the call takes one card out.
    plain->setItemData();
    // Taking out more than there is does no harm.
    plain->setItemData();
    EXPECT_FALSE(plain->item()->bIsVisible());
    EXPECT_TRUE(plain->checkPolicy(item));
    plain->itemPolicy(make<OnlyCard>(2));
    EXPECT_FALSE(plain->checkPolicy(item));
    // With the policy gone the empty slot would accept again, so the refusal below comes from its
    // destruction alone.
    plain->itemPolicy(nullptr);
    plain->destroy();
    EXPECT_FALSE(plain->checkPolicy(item));

    // A stack takes any number of its own card.
    const auto stack = slot(u"stack"_s, 1, 2);
    // An announced item blocks a plain slot, but not a stack.
    stack->incVirtualAmount();
    EXPECT_TRUE(stack->checkPolicy(item));
    // Three removals from a stack of two: 2 becomes 1, then 0, and the third leaves it at 0.
    for (const int nLeft : {1, 0, 0}) {
        stack->setItemData();
        EXPECT_EQ(stack->nAmount(), nLeft);
        EXPECT_EQ(stack->item()->bIsVisible(), nLeft > 0);
    }
}

TEST_F(DragTest, ItemsMoveWithTheFinger)
{
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s), c = slot(u"c"_s);
    Pointer* const finger = Pointer::getInstance();
    // A press becomes a drag once the finger has moved by more than 20 points in one direction.
    finger->press(middle(a));
    EXPECT_EQ(log->taken(), u"slotSelected a, startDragDetection a");
    // Along the diagonal this is about 28 points, yet no drag begins: the directions count
    // separately, and exactly 20 is not more than 20.
    finger->move(middle(a) + QPointF(20, -20));
    gallery.driver.wait(0.1);
    EXPECT_EQ(log->taken(), QString());
    finger->move(middle(a) + QPointF(21, 0));
    gallery.driver.wait(0.05);
    EXPECT_EQ(log->taken(), u"slotFound a, startDragEvent");
    // The card leaves its slot as soon as the drag begins, not when it lands.
    EXPECT_EQ(cardIn(a), 0);
    EXPECT_TRUE(b->bIsLit());
    EXPECT_EQ(manager->dragItemCurrent()->data()->id(), 1);

    finger->move(middle(b));
    finger->move(middle(c));
    finger->move(nowhere);
    // Going straight from b to c reports no loss of b; "slotLost" comes when the finger leaves c
    // for a place without a slot.
    EXPECT_EQ(log->taken(), u"slotFound b, slotFound c, slotLost c");
    // Keeps the item alive beyond its flight, so that its destruction can be checked at the end.
    const Ref<GUIDragItem> item = manager->dragItemCurrent();
    // The finger holds the item, which is 70 wide and 90 high, by its middle.
    EXPECT_EQ(item->getContent()->localToGlobal({35, 45}), nowhere);

    finger->move(middle(b));
    // The slot that would take the item now is darker.
    EXPECT_EQ(b->getContent()->colorTransform().greenMultiplier, 0.7);
    // Throws away the "slotFound b" of the move above.
    log->taken();
    finger->release(middle(b));
    EXPECT_EQ(log->taken(), u"stopDragEvent");
    EXPECT_EQ(b->getContent()->colorTransform().greenMultiplier, 1);
    EXPECT_FALSE(b->bIsLit());
    EXPECT_FALSE(b->checkPolicy(item)) << "the item on its way to it needs the place";
    EXPECT_EQ(cardIn(b), 0);
    gallery.driver.wait(0.4);
    EXPECT_EQ(cardIn(b), 1);
    EXPECT_EQ(log->taken(), u"slotFilled b");
    EXPECT_TRUE(item->bIsDestroyed());
    // The three slots are left, and no item that flies.
    EXPECT_EQ(gallery.root->numChildren(), 3);
}

TEST_F(DragTest, ATapIsNoDragAndADragNoTap)
{
    const auto a = slot(u"a"_s, 1), empty = slot(u"empty"_s);
    tap(a);
    EXPECT_EQ(log->taken(), u"slotSelected a, startDragDetection a, abortDragDetection a, clickEvent a");
    // An empty slot has nothing to drag, so the detection is aborted without having started, but
    // the click still counts.
    tap(empty);
    EXPECT_EQ(log->taken(), u"slotSelected empty, abortDragDetection empty, clickEvent empty");

    // A tap leaves the colours in which the slot shows its item.
    a->item()->colorTransform(tint(0xFFFFFF, 0.4));
    tap(a);
    EXPECT_EQ(a->item()->colorTransform(), tint(0xFFFFFF, 0.4));
    log->taken();

    // A finger that rests for half a second begins a drag, even if it doesn't move.
    gallery.driver.hold(middle(a), 0.45);
    EXPECT_TRUE(log->taken().endsWith(u"clickEvent a"));
    gallery.driver.hold(middle(a), 0.6);
    // The item has been lifted and has to fly back to its own slot before "slotFilled a" is
    // written.
    gallery.driver.wait(0.4);
    EXPECT_EQ(log->taken(),
              u"slotSelected a, startDragDetection a, slotFound a, startDragEvent, stopDragEvent, slotFilled a");
    EXPECT_EQ(cardIn(a), 1);

    // The manager's own limit is 1.1 seconds.
    manager->styleGUIDragManager()->bUseCustomDragParams = true;
    gallery.driver.hold(middle(a), 1);
    EXPECT_TRUE(log->taken().endsWith(u"clickEvent a"));
}

TEST_F(DragTest, ADropCountsOnlyWhereASlotAcceptsIt)
{
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s, 2), c = slot(u"c"_s), d = slot(u"d"_s);
    // Both slots are full and b may be replaced, so the two cards change places.
    drag(a, b);
    EXPECT_EQ(cardIn(a), 2);
    EXPECT_EQ(cardIn(b), 1);
    EXPECT_TRUE(log->taken().endsWith(u"slotFilled a, slotFilled b")) << "the replaced item arrives first";
    drag(a, nowhere);
    EXPECT_EQ(cardIn(a), 2);

    // From here a holds card 2. Slot b is full and gives nothing up, and c is empty but wants card
    // 1, so both refuse it for different reasons.
    b->styleGUIDragTargetSlot()->bIsReplaceable = false;
    c->itemPolicy(make<OnlyCard>(1));
    drag(a, b);
    drag(a, c);
    EXPECT_EQ(cardIn(a), 2);
    EXPECT_EQ(cardIn(b), 1);
    EXPECT_EQ(cardIn(c), 0);

    d->hide();
    drag(a, d);
    EXPECT_EQ(cardIn(a), 2) << "a hidden slot takes nothing";
    d->show();
    // 10 points to the right of the slot's edge.
    const QPointF beside = middle(d) + QPointF(50, 0);
    drag(a, beside);
    EXPECT_EQ(cardIn(a), 2);
    // Widens the area in which the slot catches items by just the 10 points that were missing in
    // the same drop before.
    d->styleGUIDragTargetSlot()->nDragOffset = 10;
    drag(a, beside);
    EXPECT_EQ(cardIn(d), 2);
}

TEST_F(DragTest, TheOwnerSaysWhereAnItemBelongs)
{
    const auto a = slot(u"a"_s, 1), home = slot(u"home"_s), c = slot(u"c"_s, 3);
    // Card 1 gets a home, which goes before the slot it was taken from. For other cards the answer
    // is null: they have none.
    manager->funcGetDefaultSlot([&](const Data* data) { return data->id() == 1 ? home.get() : nullptr; });
    drag(a, nowhere);
    EXPECT_EQ(cardIn(home), 1);
    // The item that card 1 replaces can't go to "home", which takes only card 1, and belongs nowhere else.
    home->itemPolicy(make<OnlyCard>(1));
    drag(home, c);
    EXPECT_EQ(cardIn(c), 1);
    EXPECT_EQ(cardIn(home), 0);
    EXPECT_EQ(gallery.root->numChildren(), 3) << "the replaced item has faded away";
}

TEST_F(DragTest, StacksGiveOneAtATime)
{
    // As with the cards of the game: each stack takes back its own card only, and "mask" is where a card is played.
    const auto stack = slot(u"stack"_s, 1, 3), other = slot(u"other"_s, 2, 1), mask = slot(u"mask"_s);
    for (const auto& deck : {stack, other}) {
        deck->styleGUIDragTargetSlot()->bIsReplaceable = false;
        // Reads the card that lies in the stack now, so the stack must not be empty at this point:
        // 1 for "stack", 2 for "other".
        deck->itemPolicy(make<OnlyCard>(cardIn(deck)));
    }
    manager->funcGetDefaultSlot([&](const Data* data) { return data->id() == 1 ? stack : other; });
    drag(stack, mask);
    EXPECT_EQ(stack->nAmount(), 2);
    EXPECT_EQ(cardIn(mask), 1);
    // Card 2 replaces card 1 in the mask, and card 1 goes home: "stack" rises from 2 to 3 while
    // "other" falls from 1 to 0.
    drag(other, mask);
    EXPECT_EQ(cardIn(mask), 2);
    EXPECT_EQ(stack->nAmount(), 3);
    EXPECT_EQ(other->nAmount(), 0);
    // Card 1 is refused by the policy of "other" and returns, so the count is 3 again.
    drag(stack, other);
    EXPECT_EQ(stack->nAmount(), 3);

    manager->clearSlot(mask);
    EXPECT_EQ(cardIn(mask), 0);
    EXPECT_EQ(other->nAmount(), 1) << "the card is back without moving there";
    // A card that was played goes nowhere.
    drag(other, mask);
    // Gives the bare bool in the next call a name. Negated, it means that the card is not sent
    // back to its stack.
    constexpr bool ToDeck = true;
    manager->clearSlot(mask, !ToDeck);
    EXPECT_EQ(other->nAmount(), 0);
    // The three slots are left, and not the card.
    EXPECT_EQ(gallery.root->numChildren(), 3);
}

TEST_F(DragTest, AnItemThatIsDroppedOutsideTheWindowGoesBack)
{
    const auto a = slot(u"a"_s, 1);
    lift(a);
    EXPECT_EQ(cardIn(a), 0);
    drop({500, 5000});
    gallery.driver.wait(0.4);
    EXPECT_EQ(cardIn(a), 1);
    EXPECT_TRUE(log->taken().endsWith(u"stopDragEvent, slotFilled a"));
}

TEST_F(DragTest, AnItemEndsWithTheSlotThatItComesFrom)
{
    const auto source = slot(u"source"_s, 1), other = slot(u"other"_s);
    lift(source);
    // The item in the hand loses the slot to which a drop in an empty place would return it.
    source->destroy();
    drop(nowhere);
    gallery.driver.wait(0.4);
    EXPECT_EQ(gallery.root->numChildren(), 1) << "only the other slot is left";
}

TEST_F(DragTest, AnItemEndsWithTheSlotToWhichItFlies)
{
    const auto source = slot(u"source"_s, 1), target = slot(u"target"_s);
    lift(source);
    drop(middle(target));
    // Follows the drop at once, while the item is still on its way.
    target->destroy();
    gallery.driver.wait(0.4);
    EXPECT_EQ(gallery.root->numChildren(), 1) << "only the source is left";
}

// Otherwise the slot would wait for the item for ever.
TEST_F(DragTest, AnItemThatFliesArrivesAlsoWhenTheManagerEnds)
{
    const auto source = slot(u"source"_s, 1), target = slot(u"target"_s);
    lift(source);
    drop(middle(target));
    // The card has left the source and not yet reached the target; ending the manager here must
    // not lose it.
    manager->destroy();
    gallery.driver.wait(0.4);
    EXPECT_EQ(cardIn(target), 1);
}

TEST_F(DragTest, ASlotThatEndsUnderTheFingerGivesNothingToDrag)
{
    const auto pressed = slot(u"pressed"_s, 1);
    Pointer::getInstance()->press(middle(pressed));
    pressed->destroy();
    // Long enough for a resting finger to begin a drag, had the slot still been there.
    gallery.driver.wait(1);
    EXPECT_FALSE(manager->dragItemCurrent());
    drop(nowhere);
    EXPECT_EQ(manager->vectorSlots().size(), 0);
}

TEST_F(DragTest, SwitchedOffItDropsWhatItHas)
{
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s);
    Pointer::getInstance()->press(middle(a));
    Pointer::getInstance()->move(middle(b));
    gallery.driver.wait(0.1);
    // The finger is still down over b. Switching off ends the drag as if the item had been let go
    // there.
    manager->disableDragging();
    gallery.driver.wait(0.4);
    EXPECT_EQ(cardIn(b), 1);
    log->taken();
    Pointer::getInstance()->release(middle(b));
    // While dragging is off, a press still selects the slot, but no detection starts and the card
    // stays.
    drag(b, a);
    EXPECT_EQ(cardIn(b), 1);
    EXPECT_EQ(log->taken(), u"slotSelected b");
    manager->enableDragging();
    drag(b, a);
    EXPECT_EQ(cardIn(a), 1);

    // Blocked slots can be switched off, but not on again.
    manager->setAllTargetSlotsStatesBlock(true);
    // Under the block this call works and the next one is ignored, so the slots stay off and the
    // drag below finds no slot.
    manager->setAllTargetSlotsStates(false);
    manager->setAllTargetSlotsStates(true);
    log->taken();
    drag(a, b);
    EXPECT_EQ(log->taken(), u"abortDragDetection -");
    manager->setAllTargetSlotsStatesBlock(false);
    manager->setAllTargetSlotsStates(true);
    drag(a, b);
    EXPECT_EQ(cardIn(b), 1);
    // Concerns this one slot; the manager and the other slot stay switched on.
    b->bIsItemDraggable(false);
    drag(b, a);
    EXPECT_EQ(cardIn(b), 1);
}

// On a device the stage is scaled, and slots lie in panels that may be scaled too.
TEST_F(DragTest, ItemsFlyExactlyToTheirPlace)
{
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s);
    const auto panel = SpritePool::getSprite(gallery.root);
    panel->addChild(b);
    panel->scaleX(0.5);
    panel->scaleY(0.5);
    panel->x(100);
    panel->y(100);
    // Together with the panel's scale, b is shown at 0.5 * 1.2 = 0.6 of its size and a at 1.2, so
    // the item has to change its size in flight.
    gallery.root->scaleX(1.2);
    gallery.root->scaleY(1.2);

    QRectF last;
    // Notes where the item is that flies above all slots. Returns whether it has arrived.
    const auto follow = [&] {
        // The last child lies on top. If it is no card item, the place noted before is kept, so
        // "last" ends up as the last one seen in flight.
        if (auto* item = as<GUICardItem>(gallery.root->childAt(gallery.root->numChildren() - 1)))
            last = item->getContent()->rectTo(nullptr, {0, 0, 70, 90});
        return cardIn(b) == 1;
    };
    manager->styleGUIDragManager()->nScaleDragged = 1.5;
    manager->styleGUIDragManager()->nTimeItemMoveAnimation = 1;
    // Calls the driver directly, because the wait in the fixture's drag() would let part of the
    // flight pass unseen.
    gallery.driver.drag(middle(a), middle(b));
    ASSERT_TRUE(gallery.driver.waitFor(follow));
    const QRectF end = b->item()->getContent()->rectTo(nullptr, {0, 0, 70, 90});
    // The sum of both distances must stay below 2 points. Checking two opposite corners covers the
    // size as well as the place.
    EXPECT_LT((last.topLeft() - end.topLeft()).manhattanLength(), 2);
    EXPECT_LT((last.bottomRight() - end.bottomRight()).manhattanLength(), 2);
}

TEST_F(DragTest, TwoTapsMoveAnItem)
{
    constexpr bool Highlighting = true;
    // The manager's callback holds this by reference, so changing it later changes the answer.
    bool bAllowed = true;
    const auto click =
        make<GUIDragManagerClick>(GUIDragManager::DefaultSlot(), Highlighting,
                                  [&](const GUIDragTargetSlot*, const GUIDragTargetSlot*) { return bAllowed; });
    // Has to come before the slots, which register with the current manager.
    listenTo(click);
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s, 2), c = slot(u"c"_s);
    // Taps a slot. Returns the name of the slot that is selected then.
    const auto selectedAfterTapOn = [&](const Ref<GUICardSlot>& slot) {
        // Cleared before the tap, so that the log afterwards tells of this tap alone.
        log->taken();
        tap(slot);
        return click->slotCurrent() ? click->slotCurrent()->name() : u"-"_s;
    };
    EXPECT_EQ(selectedAfterTapOn(a), u"a");
    EXPECT_TRUE(a->bIsSelected());
    EXPECT_EQ(selectedAfterTapOn(a), u"-");
    EXPECT_FALSE(a->bIsSelected());
    EXPECT_EQ(log->taken(), u"startDragDetection a, abortDragDetection a, slotSelected -, clickEvent a");

    EXPECT_EQ(selectedAfterTapOn(a), u"a");
    Pointer::getInstance()->press(middle(b));
    EXPECT_EQ(click->slotCurrent(), a) << "the player may only want to scroll";
    // Ends the press without a tap; a stays selected for the exchange that follows.
    Pointer::getInstance()->cancel();
    EXPECT_EQ(selectedAfterTapOn(b), u"-");
    // The events name the selected slot, which is a until the items have changed places.
    EXPECT_EQ(log->taken(),
              u"startDragDetection b, abortDragDetection a, slotSelected -, clickEvent b, "
              "slotFilled b, slotFilled a");
    EXPECT_EQ(cardIn(a), 2);
    EXPECT_EQ(cardIn(b), 1);

    EXPECT_EQ(selectedAfterTapOn(c), u"c");
    EXPECT_EQ(selectedAfterTapOn(a), u"-") << "the empty slot that was selected takes the tapped item";
    EXPECT_EQ(cardIn(c), 2);
    // With the exchange forbidden, a tap on a second slot moves the selection there, and the cards
    // stay.
    bAllowed = false;
    EXPECT_EQ(selectedAfterTapOn(c), u"c");
    EXPECT_EQ(selectedAfterTapOn(b), u"b");
    EXPECT_EQ(cardIn(b), 1);

    // Naming a slot that isn't selected changes nothing; without a name, the selection is dropped
    // whatever it is.
    click->unselectSlot(c);
    EXPECT_EQ(click->slotCurrent(), b);
    click->unselectSlot();
    EXPECT_FALSE(click->slotCurrent());
    click->bClickSwitchEnabled(false);
    log->taken();
    drag(b, a);
    EXPECT_EQ(log->taken(), u"abortDragDetection -");
}

TEST_F(DragTest, ClearingASlotKeepsTheSelection)
{
    const auto click = make<GUIDragManagerClick>();
    listenTo(click);
    const auto a = slot(u"a"_s, 1), b = slot(u"b"_s, 2), c = slot(u"c"_s);
    tap(a);
    click->clearSlot(c);
    EXPECT_EQ(click->slotCurrent(), a);
    click->clearSlot(b);
    EXPECT_EQ(cardIn(b), 0);
    EXPECT_EQ(click->slotCurrent(), a);
    // Clearing the selected slot itself does end the selection, unlike the two calls before.
    click->clearSlot(a);
    EXPECT_FALSE(click->slotCurrent());
    EXPECT_FALSE(a->bIsSelected());
}

TEST_F(DragTest, LeavesNothingBehind)
{
    const auto live = [&] {
        // Puts the slots of each round in the same places; otherwise the row would run on to the
        // right.
        nSlots = 0;
        const auto a = slot(u"a"_s, 1), b = slot(u"b"_s, 2);
        drag(a, b);
        // Leaves an item in the hand, so that slots and manager end in the middle of a drag.
        lift(a);
        a->destroy();
        b->destroy();
        manager->destroy();
        // The pointer outlives the manager, so the finger has to be lifted before the next round
        // presses again.
        Pointer::getInstance()->release(nowhere);
        gallery.driver.wait(0.4);
        listenTo(make<GUIDragManager>());
    };
    // The first round fills the pools. From then on nothing is added.
    live();
    GUIElement::bDebugging(true);
    // Taken after the first round, so that growth in the hundred rounds after it would show as a
    // higher index.
    const quint32 nSprites = SpritePool::nIndex();
    for (int i = 0; i < 100; ++i)
        live();
    EXPECT_EQ(SpritePool::nIndex(), nSprites);
    EXPECT_EQ(GUIElement::nCreationCounter(), 0);
    EXPECT_EQ(gallery.root->numChildren(), 0);
}

TEST_F(DragTest, Pictures)
{
    Settings::bHasEffects = true;
    manager->styleGUIDragManager()->nScaleTargetSlotOnOver = 1.1;
    gallery.place(u"card 1 held over the second slot, which marks itself; card 4 stays; card 5 belongs here"_s, 700,
                  320);
    const auto a = slot(u"a"_s, 1, 3), b = slot(u"b"_s), c = slot(u"c"_s, 3), d = slot(u"d"_s, 4);
    d->styleGUIDragTargetSlot()->bIsReplaceable = false;
    // A preview shows a card in a slot that doesn't hold it.
    slot(u"e"_s)->setPreviewItemData(card(5));
    Pointer::getInstance()->press(middle(a));
    // Off the middle but still inside b, whose edges are 40 and 50 points away.
    Pointer::getInstance()->move(middle(b) + QPointF(20, 30));
    gallery.driver.wait(0.5);
    gallery.shot(u"drag"_s);
    Pointer::getInstance()->move(middle(c));
    Pointer::getInstance()->release(middle(c));
    // Shorter than the flight, so that the picture shows the exchange under way.
    gallery.driver.wait(0.1);
    gallery.shot(u"drag-exchange"_s);
}
