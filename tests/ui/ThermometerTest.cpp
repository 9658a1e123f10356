#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "elements/thermometer/GUIThermometerBalloon.h"
#include "look/controls/GameLook.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        aValues.push_back(as<GUIBaseThermometer>(event.element())->currentValue());
    }
    std::vector<double> aValues;
};

// Sets prices from 0 to 50 on a tube of 250 points. The grip is 20 points wide and stays within the tube. So its
// middle, where the bar ends, goes from 10 to 240: at the value 10 it is at 56, at 20 at 102, and at 30 at 148.
class ThermometerTest : public testing::Test {
protected:
    ThermometerTest() { initGameLook(); }

    template <class T = GUIBaseThermometer>
    Ref<T> place(const QString& caption)
    {
        const auto slider = make<T>(gallery.place(caption, 260, 90));
        slider->styleGUIBaseThermometer()->showCurrency = true;
        slider->setSize(250);
        slider->move(5, 5);
        slider->setRange(0, 50);
        slider->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        return slider;
    }

    // Returns a point of the tube, so far from its left end.
    static QPointF at(const GUIBaseThermometer* slider, double x) { return slider->localToGlobal({x, 0}); }

    // Returns from where to where the bar goes; -1 for both if there is none.
    std::pair<int, int> bar(GUIBaseThermometer* slider)
    {
        // The grip lies over the bar's end, and is hidden.
        const auto balloon = gallery.driver.parts<GUIThermometerBalloon>(slider).front();
        balloon->alpha(0);
        int nFrom = -1, nTo = -1;
        for (int x = 0; x < slider->width(); ++x) {
            const QRgb pixel = gallery.pixel(slider, x, 1);
            // The bar is yellowish green, and the tube grey.
            const bool bIsBar = qGreen(pixel) - qBlue(pixel) >= 40;
            if (!bIsBar)
                continue;
            nFrom = nFrom < 0 ? x : nFrom;
            nTo = x + 1;
        }
        balloon->alpha(1);
        return {nFrom, nTo};
    }

    Gallery gallery{0xE8E8E8};
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ThermometerTest, FollowsTheFinger)
{
    const auto slider = place(u"price"_s);
    gallery.driver.tap(at(slider, 1));
    EXPECT_EQ(slider->currentValue(), 0);
    gallery.driver.tap(at(slider, 249));
    EXPECT_EQ(slider->currentValue(), 50);
    EXPECT_EQ(bar(slider), std::pair(0, 250));
    gallery.driver.drag(at(slider, 240), at(slider, 125));
    EXPECT_EQ(slider->currentValue(), 25);
    EXPECT_EQ(bar(slider), std::pair(0, 125));
    // The balloon above the tube is a handle too, and the finger may leave the tube.
    gallery.driver.drag(slider->localToGlobal({125, -25}), at(slider, 50) + QPointF(0, 300));
    EXPECT_EQ(slider->currentValue(), 9);
    // The owner hears of each move of the finger, and with the style below only of the last value.
    EXPECT_GT(owner->aValues.size(), 10);

    owner->aValues.clear();
    slider->styleGUIBaseThermometer()->bFireChangeOnMouseReleaseOnly = true;
    gallery.driver.drag(at(slider, 50), at(slider, 125));
    EXPECT_EQ(owner->aValues, std::vector{25.});
    slider->disable();
    gallery.driver.drag(at(slider, 125), at(slider, 240));
    EXPECT_EQ(owner->aValues, std::vector{25.});
    EXPECT_EQ(bar(slider), std::pair(-1, -1));
    slider->enable();
    gallery.driver.tap(at(slider, 240));
    EXPECT_EQ(slider->currentValue(), 50);
}

TEST_F(ThermometerTest, ALostTouchChangesNothing)
{
    const auto slider = place(u"price"_s);
    slider->currentValue(20);
    Pointer* const pointer = Pointer::getInstance();
    pointer->press(at(slider, 125));
    pointer->move(at(slider, 240));
    EXPECT_GT(slider->currentValue(), 40);
    pointer->cancel();
    EXPECT_EQ(slider->currentValue(), 20);
    EXPECT_EQ(owner->aValues.back(), 20);
}

TEST_F(ThermometerTest, KeepsItsValueWithinTheRange)
{
    const auto slider = place(u"price"_s);
    // All numbers are whole, as long as valuePrecision() asks for no decimals.
    slider->setRange(0.5, 50.9);
    EXPECT_EQ(slider->minValue(), 0);
    EXPECT_EQ(slider->maxValue(), 50);
    for (const auto& [set, got] : {std::pair(75., 50.), {-1., 0.}, {12.5, 13.}, {31., 31.}}) {
        slider->currentValue(set);
        EXPECT_EQ(slider->currentValue(), got);
    }
    slider->valuePrecision(2);
    for (int i = 0; i <= 5000; ++i) {
        slider->currentValue(i / 100.);
        ASSERT_EQ(slider->currentValue(), i / 100.);
    }
}

TEST_F(ThermometerTest, ShowsHowFarThePriceIsFromTheMarkedOne)
{
    const auto slider = place<GUIMarkedRangeThermometer>(u"price"_s);
    const auto markCenter = [&] { return int(slider->markLabel()->x() + slider->markLabel()->textWidth() / 2); };
    slider->setBothValues(30, 20);
    EXPECT_EQ(slider->markedValue(), 20);
    EXPECT_EQ(slider->currentValue(), 30);
    EXPECT_TRUE(slider->markLabel()->bIsVisible());
    EXPECT_NEAR(markCenter(), 102, 1);
    EXPECT_EQ(bar(slider), std::pair(markCenter(), 148));
    slider->currentValue(10);
    EXPECT_EQ(bar(slider), std::pair(56, markCenter()));
    slider->currentValue(0);
    EXPECT_EQ(bar(slider), std::pair(0, markCenter()));
    slider->currentValue(50);
    EXPECT_EQ(bar(slider), std::pair(markCenter(), 250));

    // A mark at an end needs no label, since the ends have their own.
    slider->setBothValues(20, 0);
    EXPECT_FALSE(slider->markLabel()->bIsVisible());
    EXPECT_EQ(bar(slider), std::pair(0, 102));
    slider->setBothValues(20, 50);
    EXPECT_FALSE(slider->markLabel()->bIsVisible());
    EXPECT_EQ(bar(slider), std::pair(102, 250));
    // Marks the value at which the grip is, so there is nothing between them.
    slider->setMarkedValue();
    EXPECT_EQ(bar(slider), std::pair(-1, -1));
}

TEST_F(ThermometerTest, Pictures)
{
    for (const double nValue : {0., 17., 50.})
        place(u"%1 of 50"_s.arg(nValue))->currentValue(nValue);
    const auto disabled = place(u"disabled"_s);
    disabled->currentValue(20);
    disabled->disable();
    place<GUIMarkedRangeThermometer>(u"from 20 to 35"_s)->setBothValues(35, 20);
    place<GUIMarkedRangeThermometer>(u"from 20 to 12"_s)->setBothValues(12, 20);
    const auto skill = place(u"with an icon"_s);
    skill->styleGUIBaseThermometer()->showCurrency = false;
    skill->styleGUIBaseThermometer()->valueIcon = u"\u00D8 "_s;
    skill->styleGUIBaseThermometer()->sValueIconAlign = GUI_Enum_Alignment::LEFT;
    skill->valuePrecision(1);
    skill->setRange(0, 100);
    skill->currentValue(62.5);
    gallery.shot(u"thermometers"_s);
}
