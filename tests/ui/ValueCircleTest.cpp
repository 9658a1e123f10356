#include "core/style/ComponentFactory.h"
#include "core/ui/controls/GUITendencyBar.h"
#include "core/ui/controls/GUITendencyCircle.h"
#include "core/ui/controls/GUIValueBar.h"
#include "core/ui/text/GUIText.h"
#include "runtime/base/Error.h"
#include "runtime/display/Shape.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

TEST(ValueCircleTest, TellsTheBandOfItsValue)
{
    Gallery gallery;
    const auto circle = make<GUIValueCircle>(gallery.root, BuildAtOnce);
    const auto light = [&](double nValue) {
        circle->setValue(nValue);
        return circle->styleGUIValueCircle()->colorGradDesrValue.aColor.front();
    };
    // The bands end at 40, 75 and 100.
    EXPECT_EQ(light(40), ValueBands::RED_LIGHT);
    EXPECT_EQ(light(40.5), ValueBands::YELLOW_LIGHT);
    EXPECT_EQ(light(75), ValueBands::YELLOW_LIGHT);
    EXPECT_EQ(light(76), ValueBands::GREEN_LIGHT);
    EXPECT_EQ(light(100), ValueBands::GREEN_LIGHT);
    // The limit lies at 70.
    circle->setValue(69);
    EXPECT_TRUE(circle->bIsUnderRatioLimit());
    circle->setValue(73.5);
    EXPECT_FALSE(circle->bIsUnderRatioLimit());
    EXPECT_EQ(circle->txtLabel()->sText(), u"73.5");
    // The text begins 8 pixels beside the circle, which is 21 wide with its outline, and ends with the element at 140.
    EXPECT_EQ(circle->txtLabel()->getPosition(), QPointF(29, 4));
    EXPECT_EQ(circle->txtLabel()->width(), 111);
    EXPECT_THROW(circle->setValue(101), Error);
    // Two ends are too few for the three bands of colour.
    circle->styleGUIValueCircle()->aCueValuePoints = {0.4, 0.75};
    EXPECT_THROW(circle->setValue(50), Error);
}

TEST(ValueCircleGallery, ValuesAndTendencies)
{
    constexpr double Tendencies[] = {1, 0, -1, StyleGUITendencyMark::NoTendency};
    // The tendency bars have their value bars made by the factory.
    ComponentFactory::init({.valueBar = classOf<GUIValueBar>()});
    Gallery gallery(0xE8E8E8);
    for (const double nValue : {12.0, 50.0, 98.5})
        make<GUIValueCircle>(gallery.place(u"value"_s, 140, 20), BuildAtOnce)->setValue(nValue);
    for (const double nTendency : Tendencies)
        make<GUITendencyCircle>(gallery.place(u"tendency %1"_s.arg(nTendency), 140, 26), BuildAtOnce)
            ->setValueAndTendency(60, nTendency);
    for (const double nTendency : Tendencies)
        make<GUITendencyBar>(gallery.place(u"tendency %1"_s.arg(nTendency), 200, 26), BuildAtOnce)
            ->setValueAndTendency(60, nTendency);
    gallery.shot(u"value circles and tendencies"_s);
}
