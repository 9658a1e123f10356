#include "core/ui/controls/GUIValueBar.h"

#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "runtime/base/Error.h"
#include "runtime/display/Shape.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class ValueBarTest : public testing::Test {
protected:
    // Returns the length of the bar for a value, without half of its outline on each side.
    double length(double nValue)
    {
        bar->setValue(nValue);
        return bar->shValue()->bounds().width() - 1;
    }

    Gallery gallery;
    Ref<GUIValueBar> bar = make<GUIValueBar>(gallery.root);
};

} // namespace

TEST_F(ValueBarTest, FillsItsTrack)
{
    bar->styleGUIValueBar()->bShowPercentLabel = true;
    bar->setSize();
    // The bar is 200 pixels wide. It leaves 3.5 free at either end, so 193 are for the value.
    EXPECT_DOUBLE_EQ(length(50), 96.5);
    EXPECT_EQ(bar->percentLabel()->sText(), u"50%");
    // The label stands 8 pixels beside the bar.
    EXPECT_EQ(bar->percentLabel()->getPosition().x(), 208);
    EXPECT_DOUBLE_EQ(length(0.5), 0.965);
    EXPECT_DOUBLE_EQ(length(100), 193);
    // A value outside the range leaves the bar as it is.
    EXPECT_THROW(bar->setValue(100.5), Error);
    EXPECT_THROW(bar->setValue(std::nan("")), Error);
    EXPECT_DOUBLE_EQ(bar->shValue()->bounds().width(), 194);
    // A value below 0.5 is drawn as nothing.
    bar->setValue(0.4);
    EXPECT_TRUE(bar->shValue()->bounds().isEmpty());
    EXPECT_EQ(bar->percentLabel()->sText(), u"0%");
}

TEST_F(ValueBarTest, KnowsRangesOfItsOwn)
{
    bar->styleGUIValueBar()->nMinValue = 10;
    bar->styleGUIValueBar()->nMaxValue = 30;
    // That leaves 100 pixels for the value.
    bar->setSize(107, 16);
    EXPECT_DOUBLE_EQ(length(15), 25);
    // A range without an extent is full.
    bar->styleGUIValueBar()->nMaxValue = 10;
    EXPECT_DOUBLE_EQ(length(10), 100);
}

TEST(ValueBarGallery, ValueBars)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, double nValue, auto&& style, double h = 16) {
        const auto bar = make<GUIValueBar>(gallery.place(caption, 280, h + 16));
        style(*bar->styleGUIValueBar());
        const bool bLabelLeft = bar->styleGUIValueBar()->sLabelPlacement == GUI_Enum_Alignment::LEFT;
        bar->move(bLabelLeft ? 50 : 0);
        bar->setSize(200, h);
        bar->setValue(nValue);
    };
    const auto plain = [](StyleGUIValueBar&) {};
    for (const double nValue : {0, 1, 30, 99, 100})
        add(u"%1"_s.arg(nValue), nValue, plain);
    const auto straight = [](StyleGUIValueBar& style) { style.bStraightEdge = true; };
    for (const double nValue : {60, 98, 100})
        add(u"straight edge, %1"_s.arg(nValue), nValue, straight);
    for (const QString& sPlacement : {u"right"_s, u"left"_s, u"bottom"_s, u"top"_s})
        add(u"label "_s + sPlacement, 45, [&](StyleGUIValueBar& style) {
            style.bShowPercentLabel = true;
            style.sLabelPlacement = sPlacement;
        });
    add(u"ratio line"_s, 85, [](StyleGUIValueBar& style) { style.bShowRatioLine = true; });
    add(u"tall"_s, 50, plain, 40);
    Settings::bHasEffects = true;
    add(u"with effects"_s, 50, plain, 40);
    gallery.shot(u"value bars"_s);
    Settings::bHasEffects = false;
}
