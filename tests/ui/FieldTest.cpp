#include "look/controls/GUIField.h"

#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "game/records/DataFormation.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// A blade of grass that counts how often it is painted.
struct Blade : Node {
    void paint(Painter&) const override { ++nTimes; }
    QRectF ownBounds() const override { return {0, 0, 100, 100}; }
    mutable int nTimes = 0;
};

class FieldTest : public testing::Test {
protected:
    FieldTest() { initGameLook(); }

    Ref<GUIField> field(const QString& caption, double nHeight, double nWidth = 0)
    {
        if (nWidth == 0)
            nWidth = GUIField::getWidthByHeight(nHeight);
        const auto field = make<GUIField>(gallery.place(caption, nWidth, nHeight));
        field->setSize(nWidth, nHeight);
        return field;
    }
    // Makes a formation, in the units of the pitch: 7000 from left to right, 10000 from the own goal to the other one.
    static Ref<Data_formation_type> fourFourTwo()
    {
        constexpr std::array<std::pair<int, int>, 11> places = {{{3500, 0},
                                                                 {500, 2500},
                                                                 {2500, 2200},
                                                                 {4500, 2200},
                                                                 {6500, 2500},
                                                                 {500, 6000},
                                                                 {2500, 5500},
                                                                 {4500, 5500},
                                                                 {6500, 6000},
                                                                 {2500, 9500},
                                                                 {4500, 9500}}};
        const auto type = make<Data_formation_type>();
        for (int i = 1; const auto& [x, y] : places) {
            type->set(u"pos%1_x"_s.arg(i), x);
            type->set(u"pos%1_y"_s.arg(i), y);
            ++i;
        }
        return type;
    }

    Gallery gallery;
};

} // namespace

TEST_F(FieldTest, KnowsItsPlacesAtEverySize)
{
    EXPECT_NEAR(GUIField::getHeightByWidth(64), 87.43, 0.01);
    // This pitch is 192.5 points wide. A formation leaves a tenth of the size free at each edge.
    const auto large = field(u"large"_s, 263);
    const std::tuple<double, double, double, double> places[] = {
        {0, 0, 19.25, 236.7}, {3500, 5000, 96.26, 131.5}, {7000, 10000, 173.27, 26.3}};
    for (const auto& [xPos, yPos, x, y] : places) {
        EXPECT_NEAR(large->translatePositionX(xPos), x, 0.01);
        EXPECT_NEAR(large->translatePositionY(yPos), y, 0.01);
    }
    const auto small = field(u"small"_s, 90, 66);
    small->setFormationDots(fourFourTwo());
    gallery.driver.wait(0.1);
    // The goalkeeper stands in the middle of the width, a tenth of the height above the lower edge.
    const QRectF goalkeeper = small->spPositions()->childAt(0)->bounds(small);
    EXPECT_NEAR(goalkeeper.center().x(), 33, 0.01);
    EXPECT_NEAR(goalkeeper.center().y(), 81, 0.01);
}

TEST_F(FieldTest, IsNotDrawnAgainWhilePlayersMove)
{
    const auto pitch = field(u"pitch"_s, 263);
    const auto grass = make<Blade>();
    pitch->imgGround()->addChild(grass);
    const auto player = make<KQSprite>();
    player->graphics().beginFill(0xFFFFFF);
    player->graphics().drawRect(0, 0, 20, 20);
    pitch->spPositions()->addChild(player);
    gallery.driver.wait(1);
    gallery.driver.picture();
    const int nBefore = std::exchange(grass->nTimes, 0);
    for (int x = 0; x < 100; x += 10) {
        player->x(x);
        EXPECT_EQ(gallery.pixel(pitch, x + 10, 10), 0xFFFFFFFF);
    }
    EXPECT_GT(nBefore, 0);
    EXPECT_EQ(grass->nTimes, 0);
}

TEST_F(FieldTest, FiguresOfZonesStandFromTheBottomLeftAndGrowWithTheGain)
{
    const auto pitch = field(u"values"_s, 263);
    pitch->showInfluences(true);
    // The values of the nine zones, from the bottom left in rows. The tenth has no zone.
    pitch->showInfluences(true, {-5, -4.9, 0, 0.1, 9.9, 10, 24.9, 25, 99, 7});
    // Returns the size and the place of a figure. A zone is a third of the pitch: 64 points wide and 88 high. Its width
    // is 4.8 times the size of a figure for a great loss, 4 times for a small gain, and 3.6 times from 10 on.
    const auto value = [&](const QString& sText) {
        const Ref<Node> line = gallery.driver.find(sText);
        const auto* text = as<GUIText>(line->parent()->parent());
        return text ? std::tuple(text->nSize(), text->x(), text->y()) : std::tuple(0, 0., 0.);
    };
    EXPECT_EQ(value(u"-5.0%"_s), std::tuple(13, 0., 175.));
    EXPECT_EQ(value(u"0.1%"_s), std::tuple(16, 0., 88.));
    EXPECT_EQ(value(u"24.9%"_s), std::tuple(17, 0., 0.));
    EXPECT_GE(std::get<0>(value(u"25.0%"_s)), 17);
    // A shorter list changes the first zones only. Figures that come as texts all have the same size.
    pitch->showInfluences(true, QStringList{u"74%"_s});
    EXPECT_EQ(std::get<0>(value(u"74%"_s)), 17);
    EXPECT_FALSE(gallery.driver.sees(u"-5.0%"_s));
    EXPECT_TRUE(gallery.driver.sees(u"25.0%"_s));
    pitch->showInfluences();
    EXPECT_FALSE(gallery.driver.sees(u"74%"_s));
}

TEST_F(FieldTest, ColoursItsZones)
{
    const auto pitch = field(u"colours"_s, 263);
    pitch->imgQuadrantLines()->hide();
    const auto ground = gallery.pixel(pitch, 30, 200);
    // The first zone is strong, the fourth weak. -1 and 11 stand for no colour.
    pitch->showInfluenceColors(true, {10, -1, 11, 0});
    const QRgb strong = gallery.pixel(pitch, 30, 200), weak = gallery.pixel(pitch, 30, 115);
    EXPECT_GT(qGreen(strong), qGreen(ground));
    EXPECT_GT(qRed(weak), 180);
    EXPECT_LT(qGreen(weak), 100);
    pitch->showInfluenceColors(false);
    EXPECT_EQ(gallery.pixel(pitch, 30, 200), ground);
}

TEST_F(FieldTest, Pictures)
{
    field(u"plain"_s, 263);
    const auto marked = [&](const QString& sTactic) {
        const auto pitch = field(sTactic, 90, 66);
        pitch->setTacticsMarking(u"field/tactics_%1.swf"_s.arg(sTactic));
        return pitch;
    };
    const auto lineUp = field(u"offside trap, tactic, formation"_s, 263);
    lineUp->showOffsideTrapLine(true);
    // Each drawing takes the place of the one before, and of its colour.
    lineUp->setTacticsMarking(u"field/tactics_pressing.swf"_s, 0x000000);
    lineUp->setTacticsMarking({});
    lineUp->setTacticsMarking(u"field/tactics_over_wing.swf"_s);
    lineUp->setFormationDots(fourFourTwo());
    field(u"highlight"_s, 263)->shopFieldHighlight(true);
    const auto influences = field(u"influences"_s, 263);
    influences->showInfluences(true, {-12.5, -4, 0, 5, 9.9, 15, 24.9, 25, 133.3});
    const auto report = field(u"report"_s, 263);
    report->imgQuadrantLines()->hide();
    report->showInfluenceColors(true, {0, 1, 2, 4, 5, 6, 8, 9, 10});
    const auto unknown = field(u"unknown"_s, 263);
    unknown->setFormationUnknown(true);
    const auto ofAMatch = make<GUIField>(gallery.place(u"of a match"_s, 193, 263));
    ofAMatch->styleGUIField()->bRelocateStrengthText = true;
    ofAMatch->setSize(GUIField::getWidthByHeight(263), 263);
    ofAMatch->showInfluences(
        true, QStringList{u"7%"_s, u"74%"_s, u"100%"_s, u"8%"_s, u"9%"_s, u"10%"_s, u"11%"_s, u"12%"_s, u"13%"_s});
    for (const QString& sTactic : {u"counterattack"_s, u"defence"_s, u"def_powerplay"_s, u"kicknrush"_s, u"over_wing"_s,
                                   u"powerplay"_s, u"pressing"_s})
        marked(sTactic);
    field(u"formation"_s, 90, 66)->setFormationDots(fourFourTwo());
    const auto news = field(u"of a news tile"_s, 90, 72);
    news->FORMATION_DOT_SIZE = 5;
    news->setFormationDots(fourFourTwo());
    const auto training = make<GUIField>(gallery.place(u"training"_s, 66, 90));
    training->styleGUIField()->sFieldImage = u"icons/tac_skill_field.swf"_s;
    training->styleGUIField()->sLineImage = u"icons/tac_skills_lines.swf"_s;
    training->setSize(66, 90);
    training->changeLineImage(u"icons/tac_skill_lines_standards.swf"_s);
    gallery.driver.wait(1);
    gallery.shot(u"pitches"_s);
}
