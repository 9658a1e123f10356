#include "core/ui/controls/GUISpinner.h"

#include "core/events/ElementEvent.h"
#include "core/style/ComponentFactory.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        selected << QString::number(as<GUISpinner>(event.element())->getSelectedIndex());
    }
    QString taken() { return std::exchange(selected, {}).join(u' '); }
    QStringList selected;
};

class SpinnerTest : public testing::Test {
protected:
    SpinnerTest()
    {
        // The wheel shows its items in a table.
        ComponentFactory::init({.datagrid = classOf<GUIDataGrid>()});
        wheel = make<GUISpinner>(gallery.root);
        wheel->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        wheel->move(100, 100);
        wheel->setSize(200, 110);
        wheel->addItemColumn(u"name"_s);
    }
    void fill(int nItems)
    {
        for (int i = 0; i < nItems; ++i)
            wheel->addItem(make<ItemData>(Value::record({{u"name"_s, u"item %1"_s.arg(i)}})));
    }
    // The rest for turn() with which the finger leaves while it still moves, so that the wheel runs on.
    static constexpr double Flick = 0.01;
    // Turns the wheel upwards by its middle, by these ways in pixels, one every 20 ms. Lets go after a rest in seconds.
    // A row is 22 pixels high, and the wheel goes on to the next one after half of that.
    void turn(std::initializer_list<double> ways, double nRest = 1)
    {
        QPointF place(200, 155);
        Pointer::getInstance()->press(place);
        for (const double nWay : ways) {
            gallery.driver.clock.advance(20);
            place.ry() -= nWay;
            Pointer::getInstance()->move(place);
        }
        gallery.driver.clock.advance(1000 * nRest);
        Pointer::getInstance()->release(place);
    }
    // Returns how far a row lies below the top of the wheel. The current one is at 45.
    double yOf(int nItem)
    {
        // From the text up to its row.
        return gallery.driver.find(u"item %1"_s.arg(nItem))->parent()->parent()->parent()->localToGlobal({}).y() - 100;
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUISpinner> wheel;
};

} // namespace

TEST_F(SpinnerTest, TurnsAllRound)
{
    fill(10);
    EXPECT_EQ(wheel->getSelectedIndex(), -1);
    wheel->selectItemAt(8);
    EXPECT_EQ(owner->taken(), u"8");
    EXPECT_EQ(yOf(8), 45);
    turn({12, 12, 20, 20});
    EXPECT_EQ(owner->taken(), u"9 0 1");
    gallery.driver.wait(1.1);
    EXPECT_EQ(yOf(1), 45);
    turn({-22, -22});
    EXPECT_EQ(owner->taken(), u"0 9");
    // One move may go round more than once.
    turn({-22 * 13});
    EXPECT_EQ(owner->taken(), u"6");
}

TEST_F(SpinnerTest, RunsOnAfterAFlick)
{
    fill(10);
    wheel->selectItemAt(5);
    owner->taken();
    turn({60}, Flick);
    EXPECT_EQ(owner->taken(), u"8 4") << "at 3,000 points a second the wheel goes on by six items";
    gallery.driver.wait(0.2);
    EXPECT_FALSE(yOf(4) == 45);
    gallery.driver.wait(1);
    EXPECT_EQ(yOf(4), 45);

    turn({-20}, Flick);
    EXPECT_EQ(owner->taken(), u"3 1") << "at 1,000 points a second by two";
    gallery.driver.wait(0.2);
    // The finger holds the wheel while it still turns.
    turn({});
    EXPECT_EQ(yOf(1), 45) << "the wheel stays at the item to which it was turning";
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(SpinnerTest, StaysWithTheChosenItemWhenMoreCome)
{
    fill(10);
    wheel->selectItemAt(8);
    turn({15}, Flick);
    gallery.driver.wait(0.1);
    const int nSelected = wheel->getSelectedIndex();
    wheel->addItem(make<ItemData>(Value::record({{u"name"_s, u"one more"_s}})));
    gallery.driver.wait(1.1);
    EXPECT_EQ(wheel->getSelectedIndex(), nSelected);
    EXPECT_EQ(yOf(nSelected), 45);
}

TEST_F(SpinnerTest, CanBeHeldBetweenTheLastAndTheFirst)
{
    fill(5);
    // Puts the middle of the wheel at a height of 0, where the finger can move by the tiniest way.
    wheel->move(100, -55);
    Pointer::getInstance()->press({200, 0});
    // Turns the wheel back from the first item, by a hair more than half a row. Rounding makes this item 5, which does
    // not exist: the first one is chosen in its place.
    Pointer::getInstance()->move({200, 11.000000000000007});
    EXPECT_EQ(owner->taken(), u"0");
    Pointer::getInstance()->move({200, 12});
    EXPECT_EQ(owner->taken(), u"4");
    Pointer::getInstance()->release({200, 12});
}

TEST_F(SpinnerTest, NeedsItemsToTurn)
{
    // An empty wheel has nothing to choose.
    turn({30});
    fill(5);
    wheel->selectItemAt(4);
    wheel->disable();
    owner->taken();
    turn({30});
    EXPECT_EQ(owner->taken(), QString());
    wheel->enable();
    turn({22});
    EXPECT_EQ(owner->taken(), u"0");
    wheel->deleteAllItems();
    turn({30});
    EXPECT_EQ(owner->taken(), QString());
    fill(1);
    turn({30});
    EXPECT_EQ(owner->taken(), u"0");

    // The wheel ends while the finger turns it.
    Pointer::getInstance()->press({200, 155});
    Pointer::getInstance()->move({200, 140});
    owner->taken();
    wheel->destroy();
    EXPECT_EQ(owner->taken(), QString());
    Pointer::getInstance()->move({200, 110});
    Pointer::getInstance()->release({200, 110});
}

TEST_F(SpinnerTest, TurnsAllRoundWithTwoItems)
{
    fill(2);
    wheel->selectItemAt(1);
    owner->taken();
    turn({22});
    EXPECT_EQ(owner->taken(), u"0");
    turn({-22, -22});
    EXPECT_EQ(owner->taken(), u"1 0");
    gallery.driver.wait(1.1);
    EXPECT_EQ(yOf(0), 45);
    // Two items fill the wheel. A single one is seen three times, so the uppermost row is bare.
    const auto upper = [&](int nRow) { return gallery.pixel(wheel->getContent(), 190, 10 + 22 * nRow); };
    const QRgb first = upper(0), second = upper(1);
    wheel->deleteItemAt(1);
    gallery.driver.wait(0.1);
    EXPECT_NE(upper(0), first);
    EXPECT_EQ(upper(1), second);
}

TEST(SpinnerGallery, Wheels)
{
    Gallery gallery;
    ComponentFactory::init({.datagrid = classOf<GUIDataGrid>()});
    const auto add = [&](const QString& caption, int nItems, int nSelected) {
        const auto wheel = make<GUISpinner>(gallery.place(caption, 180, 110));
        wheel->setSize(180, 110);
        wheel->addItemColumn(u"name"_s, 0.7);
        wheel->addItemColumn(u"code"_s, 0.3);
        for (int i = 0; i < nItems; ++i)
            wheel->addItem(make<ItemData>(Value::record({{u"name"_s, u"Country %1"_s.arg(i)}, {u"code"_s, i}})));
        if (nSelected >= 0)
            wheel->selectItemAt(nSelected);
        return wheel;
    };
    add(u"empty"_s, 0, -1);
    add(u"the first of ten"_s, 10, 0);
    add(u"the sixth of ten"_s, 10, 5);
    add(u"the last of ten"_s, 10, 9);
    add(u"one"_s, 1, 0);
    add(u"two"_s, 2, 1);
    const auto turned = add(u"half a row on, from the last to the first"_s, 10, 9);
    const QPointF place = turned->getContent()->localToGlobal({90, 55});
    Pointer::getInstance()->press(place);
    Pointer::getInstance()->move(place - QPointF(0, 14));
    gallery.driver.wait(0.2);
    gallery.shot(u"spinners"_s);
}
