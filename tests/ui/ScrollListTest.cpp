#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUICoverFlow.h"
#include "core/ui/controls/GUICoverFlowElement.h"
#include "core/ui/controls/GUIInteractiveScrollItem.h"
#include "core/ui/controls/GUIInteractiveScrollList.h"
#include "core/ui/controls/GUISlideShowControl.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GameLook.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

void drawGround(GUIElement* element, Rgb nColor)
{
    Pen pen(element);
    pen.clear();
    pen.lineStyle(1, 0x999999);
    pen.drawRect(0.5, 0.5, element->width() - 1, element->height() - 1, nColor);
}

void drawCard(GUIElement* element, const QString& sName, Rgb nColor)
{
    drawGround(element, nColor);
    const auto text = make<GUIText>(element);
    text->styleGUIText()->nColor = 0x333333;
    text->move(8, 8);
    text->setText(sName);
}

class Item : public GUIInteractiveScrollItem {
public:
    using GUIInteractiveScrollItem::GUIInteractiveScrollItem;
    void select(bool bSelect, bool bDispatchChange) override
    {
        GUIInteractiveScrollItem::select(bSelect, bDispatchChange);
        if (!bIsDestroyed())
            drawGround(this, bSelect ? 0xC0E0A0 : 0xF4F4F4);
    }

protected:
    void buildContent() override { drawCard(this, u"Item %1"_s.arg(parent()->numChildren() - 1), 0xF4F4F4); }
};

class Card : public GUICoverFlowElement {
public:
    using GUICoverFlowElement::GUICoverFlowElement;
    void setData(const Value& data) override { drawCard(this, data.toText(), 0xFFE9B0); }
    void addListener() override { bIsAlive = true; }
    void removeListener() override { bIsAlive = false; }
    bool bIsAlive = false;

protected:
    void build() override {}
};

struct Owner : Object {
    void onChange() { ++nChanges; }
    // Returns how often a list has told of a change since the last call.
    int taken() { return std::exchange(nChanges, 0); }
    int nChanges = 0;
};

// How far the elements of a row lie apart: each is 100 wide, with a gap of 4.
constexpr double Step = 104;

class ScrollListTest : public testing::Test {
protected:
    ScrollListTest() { initGameLook(); }
    ~ScrollListTest() override { Settings::bHasEffects = false; }

    Ref<GUIInteractiveScrollList> list(int nItems, int nVisible, const QString& sDirection = u"horizontal"_s)
    {
        const bool bVertical = sDirection == u"vertical";
        const auto list = make<GUIInteractiveScrollList>(
            gallery.place(u"%1, %2 of %3"_s.arg(sDirection).arg(nVisible).arg(nItems),
                          bVertical ? 100 : Step * nVisible, bVertical ? 64 * nVisible : 60));
        StyleGUIElementScrollList& style = *list->styleGUIElementScrollList();
        style.sDirection = sDirection;
        style.nNumVisibleElements = nVisible;
        style.nElementWidth = 100;
        style.nElementHeight = 60;
        style.nSpaceElements = 4;
        list->setSize(list->calcListWidth(), list->calcListHeight());
        for (int i = 0; i < nItems; ++i)
            list->addElement(classOf<Item>());
        list->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        return list;
    }
    Ref<GUICoverFlow> flow(int nItems, double w = 600)
    {
        const auto flow = make<GUICoverFlow>(gallery.place(u"cover flow of %1"_s.arg(nItems), w, w / 2));
        flow->styleGUICoverFlow()->bShowSlideshowControl = true;
        flow->setSize(w, w / 2);
        for (int i = 0; i < nItems; ++i) {
            // The ring is laid out once, with its last card.
            const bool bUpdate = i == nItems - 1;
            flow->addItem(make<ItemDataView>(classOf<Card>(), u"Card %1"_s.arg(i)), bUpdate);
        }
        // From now on the cards move to their places, and no longer jump.
        flow->bInitial(false);
        flow->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        return flow;
    }
    static QPointF middleOf(const GUIElement* element)
    {
        return element->parent()->localToGlobal(element->getPosition() +
                                                QPointF(element->width(), element->height()) / 2);
    }
    // Returns the first and the last index in view.
    static QString window(const GUIElementScrollList* list)
    {
        return u"%1-%2"_s.arg(list->nMinScrollIndex()).arg(list->nMaxScrollIndex());
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ScrollListTest, FollowsTheFingerAndItsButtons)
{
    const auto row = list(6, 2);
    EXPECT_EQ(row->calcListWidth(), 204);
    const QPointF middle = middleOf(row);
    const auto first = [&] { return row->getElementById(0)->localToGlobal({}).x(); };
    const double xStart = first();

    Pointer::getInstance()->press(middle);
    Pointer::getInstance()->move(middle - QPointF(60, 0));
    EXPECT_NEAR(first(), xStart - 60, 0.01);
    // A finger that rests before it goes up does not flick.
    gallery.driver.clock.advance(300);
    Pointer::getInstance()->release(middle - QPointF(60, 0));
    gallery.driver.wait(1);
    // The list goes on to the nearest element.
    EXPECT_NEAR(first(), xStart - Step, 0.01);
    EXPECT_EQ(window(row), u"1-2");
    EXPECT_EQ(row->getSelectedIndex(), -1) << "a drag selects nothing";

    // A finger catches the list while it runs on.
    gallery.driver.swipe(middle, -1);
    EXPECT_GE(row->nMinScrollIndex(), 2);
    Pointer::getInstance()->press(middle);
    const double xCaught = first();
    gallery.driver.wait(1);
    EXPECT_EQ(first(), xCaught);
    Pointer::getInstance()->release(middle);
    gallery.driver.wait(1);
    EXPECT_NEAR(first(), xStart - Step * row->nMinScrollIndex(), 0.01) << "the list goes on to a whole element";
    gallery.driver.swipe(middle, -1);
    gallery.driver.swipe(middle, -1);
    gallery.driver.wait(1);
    EXPECT_EQ(window(row), u"4-5");
    // The buttons lie at both edges. The one to the right is off at the end, so only the other one counts.
    gallery.driver.tap(middle + QPointF(85, 0));
    gallery.driver.tap(middle - QPointF(85, 0));
    EXPECT_EQ(window(row), u"3-4");

    const auto column = list(5, 2, u"vertical"_s);
    gallery.driver.swipe(middleOf(column), 0, -1);
    gallery.driver.wait(1);
    EXPECT_GE(column->nMinScrollIndex(), 1);
}

TEST_F(ScrollListTest, ItsButtonsWaitUntilTheStripRests)
{
    Settings::bHasEffects = true;
    const auto row = list(6, 2);
    const QPointF middle = middleOf(row);
    const auto tapNext = [&] { gallery.driver.tap(middle + QPointF(85, 0)); };
    tapNext();
    tapNext();
    EXPECT_EQ(window(row), u"1-2");
    gallery.driver.wait(0.6);
    tapNext();
    EXPECT_EQ(window(row), u"2-3");
    // A swipe still moves the strip, and from then on the buttons do so, too.
    gallery.driver.swipe(middle, 1);
    EXPECT_LT(row->nMinScrollIndex(), 2);
    const int nIndex = row->nMinScrollIndex();
    tapNext();
    EXPECT_EQ(row->nMinScrollIndex(), nIndex + 1);
}

TEST_F(ScrollListTest, KeepsItsWindowWithinTheElements)
{
    const auto row = list(6, 2);
    // The list shows one element more in the direction in which it scrolls, if there is one: 3 behind 2, 0 before 1.
    const std::pair<int, const char*> steps[] = {{2, "2-3"}, {5, "4-5"}, {5, "4-5"}, {1, "0-1"}, {9, "4-5"}};
    for (const auto& [nIndex, sWindow] : steps) {
        row->scrollToElement(nIndex);
        EXPECT_EQ(window(row), QLatin1String(sWindow)) << nIndex;
    }
    row->select(5);
    row->removeElement(row->getElementById(0));
    EXPECT_EQ(window(row), u"3-4");
    EXPECT_EQ(row->getSelectedIndex(), 4) << "follows its item";
    row->removeElement(row->getElementById(4));
    EXPECT_EQ(row->getSelectedIndex(), -1);
    while (row->getNumTabs() > 1)
        row->removeElement(row->getElementById(0));
    EXPECT_EQ(window(row), u"0-0");
    row->clearAllElements();
    EXPECT_EQ(row->getElementById(0), nullptr);

    const auto single = list(5, 1);
    single->scrollToElement(2);
    EXPECT_EQ(window(single), u"2-2");
}

TEST_F(ScrollListTest, SelectsOneItem)
{
    constexpr bool TellsChange = true, Anew = true;
    const auto row = list(5, 4);
    const auto tap = [&](int nIndex) {
        gallery.driver.tap(row->getElementById(nIndex));
        return owner->taken();
    };
    row->select(1);
    EXPECT_EQ(owner->taken(), 1);
    EXPECT_EQ(tap(2), 1);
    EXPECT_FALSE(row->getElementAt(1)->bIsSelected());
    EXPECT_EQ(tap(2), 0);
    row->select(2, TellsChange, Anew);
    EXPECT_EQ(owner->taken(), 1) << "the selected item was to be selected anew";
    // Neither indices outside the list nor the selected one change anything.
    for (const int nIndex : {-2, 2, 5})
        row->select(nIndex);
    row->select(1, !TellsChange);
    EXPECT_EQ(owner->taken(), 0);
    row->setInteraction(false);
    EXPECT_EQ(tap(2), 0);
    EXPECT_EQ(row->getSelectedIndex(), 1);
    row->setInteraction(true);
    EXPECT_EQ(tap(2), 1);
    row->clearAllElements();
    row->addElement(classOf<Item>());
    EXPECT_EQ(row->getSelectedIndex(), -1);
}

TEST_F(ScrollListTest, CoverFlowGoesRound)
{
    const auto cards = flow(4);
    const auto& elements = cards->vectCoverFlowElements();
    const auto place = [&](int i) { return elements[i]->getPosition(); };
    // The selected card is the large one in the middle; the third of four is hidden behind it. By the usual style it is
    // 468 x 260. Its neighbours have 0.8 times that size, stand at half its height, and lie 12 from the edges of the
    // ring, which is 600 x 300.
    const StyleGUICoverFlow& style = *cards->styleGUICoverFlow();
    const QPointF front(style.nMargin, style.nMarginTop);
    EXPECT_EQ(elements[0]->width(), 600 - 2 * style.nMargin);
    EXPECT_EQ(place(0), front);
    EXPECT_EQ(place(3), QPointF(12, 46));
    EXPECT_EQ(place(1), QPointF(213, 46));
    EXPECT_FALSE(elements[2]->bIsVisible());
    EXPECT_TRUE(as<Card>(elements[0])->bIsAlive);

    // Taps at the sides turn the ring.
    const QPointF middle = middleOf(cards);
    gallery.driver.tap(middle - QPointF(280, 0));
    EXPECT_EQ(cards->getSelectedIndex(), 3);
    EXPECT_EQ(place(3), front);
    EXPECT_FALSE(as<Card>(elements[0])->bIsAlive);
    gallery.driver.tap(middle + QPointF(280, 0));
    EXPECT_EQ(cards->getSelectedIndex(), 0);
    EXPECT_EQ(owner->taken(), 2);

    // The card goes with the finger, then to its place.
    Pointer::getInstance()->press(middle);
    Pointer::getInstance()->move(middle - QPointF(50, 0));
    EXPECT_NEAR(gallery.driver.placeOf(elements[0].get()).x(), middle.x() - 50, 1);
    Pointer::getInstance()->move(middle - QPointF(80, 0));
    gallery.driver.clock.advance(300);
    Pointer::getInstance()->release(middle - QPointF(80, 0));
    gallery.driver.wait(1);
    EXPECT_EQ(cards->getSelectedIndex(), 1);
    EXPECT_EQ(place(1), front);
    EXPECT_EQ(cards->slideShowControl()->nCurrentPos(), 1);
    gallery.driver.swipe(middle, 1);
    gallery.driver.wait(1);
    EXPECT_EQ(owner->taken(), 2);

    constexpr bool TellsChange = true;
    cards->selectItemAt(3, !TellsChange);
    EXPECT_EQ(owner->taken(), 0);
    EXPECT_EQ(place(3), front);
    cards->slideShowControl()->setPosition(1);
    EXPECT_EQ(owner->taken(), 1);
    EXPECT_EQ(place(1), front);
    cards->disable();
    gallery.driver.tap(middle + QPointF(280, 0));
    EXPECT_EQ(cards->getSelectedIndex(), 1);

    const auto none = flow(0);
    none->selectItemAt(-1);
    EXPECT_EQ(none->getSelectedIndex(), -1);
}

TEST_F(ScrollListTest, Pictures)
{
    list(6, 4)->select(1);
    list(2, 2);
    list(5, 2, u"vertical"_s)->select(2);
    for (const int nItems : {1, 2, 5})
        flow(nItems, 440);
    const auto dragged = flow(3, 440);
    const QPointF middle = middleOf(dragged);
    Pointer::getInstance()->press(middle);
    Pointer::getInstance()->move(middle - QPointF(45, 0));
    gallery.shot(u"scroll_lists"_s);
}
