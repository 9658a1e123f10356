/*
 * Checks how the game's grid cells and value bars turn records into colours, pictures and words.
 * The fixture fills the shared stores with a player configuration and a few labels, which the
 * cells look up while they draw. One test measures the colours of double bars pixel by pixel. The
 * other fills a grid whose rows pair normal values with missing ones, looks for the resulting
 * words and writes a picture.
 */
#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIDoubleValueBar.h"
#include "look/controls/GUITalentBar.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GameLook.h"
#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"
#include "look/controls/datagrid/GUIDataGridCell_Tactic.h"
#include "look/controls/datagrid/GUIDataGridCell_TalentBar.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Lets a braced list of members stand where a Value is expected, which keeps the rows below short.
Value record(std::initializer_list<Value::Member> members) { return Value::record(members); }

// Makes a player with nothing but talent fields set, as the talent cells and icons read them from
// a player record.
Ref<Data_player> talented(const QString& sTalent, int nLevel, int nActivated, int nProgress)
{
    const auto player = make<Data_player>();
    player->talent = sTalent;
    player->talent_level = nLevel;
    player->talent_activated = nActivated;
    player->talent_progress = nProgress;
    return player;
}

class GameCellTest : public testing::Test {
protected:
    // The stores are shared by the whole process and not owned by the fixture, so each test sets
    // them again. This has to happen before any talent is shown.
    GameCellTest()
    {
        initGameLook();
        const auto config = make<Data_v_config_player>();
        config->max_talent_slots = 5;
        // One entry per talent slot; keep the length equal to max_talent_slots.
        config->talent_points_per_talent_level = Value::list({100, 100, 100, 100, 100});
        DataStorage::getInstance()->setConfigPlayer(config);
        // Fixed words replace those of the gallery's text files, so the test can search for them
        // whatever the files say.
        for (const auto& [sKey, sText] : {std::pair(u"label_CC_de"_s, u"Germany"_s),
                                          {u"label_talentcorner"_s, u"Corners"_s},
                                          {u"label_pressing"_s, u"Pressing"_s},
                                          {u"label_notactic"_s, u"No tactic"_s},
                                          {u"label_nocard"_s, u"No card"_s},
                                          {u"label_card_camp_short"_s, u"Camp"_s}})
            GLocale::setLangString(sKey, sText);
    }

    Gallery gallery{0xD8D8D8};
};

} // namespace

TEST_F(GameCellTest, DoubleBarsTellGrowthFromLoss)
{
    struct Case {
        // Whether the bar has the colour of the band in which the new value lies.
        bool bAdjusted;
        // The new value and the old one.
        double nCurr, nStat;
        // The colours of the part that both values have, and of the part between them.
        Rgb nBoth, nBetween;
    };
    // The plain bar keeps one blue for the common part and tells the direction by the part
    // between: pale blue for growth, as from 50 to 70, and red for loss, as from 60 to 40. The
    // adjusted bar takes its colour from the new value alone, green at 80, yellow at 55 and red at
    // 30, with a paler shade between, whether the value rose or fell.
    const Case cases[] = {
        {false, 70, 50, 0x5293B4, 0xA3C5D9}, {false, 40, 60, 0x5293B4, 0xB83133}, {true, 80, 30, 0xAAB02C, 0xCDCF90},
        {true, 30, 80, 0xAA0525, 0xCD7B84},  {true, 55, 65, 0xCFA503, 0xDFCA7A},
    };
    const Ref<GUIDoubleValueBar> plain = make<GUIDoubleValueBar>(gallery.root);
    plain->setSize(200);
    const Ref<GUIDoubleValueBar> adjusted = make<GUIDoubleValueBarColorAdjusted>(gallery.root);
    adjusted->setSize(200);
    adjusted->move(0, 100);
    // The same two bars serve all cases in turn, so a bar must also clear what an earlier case has
    // drawn. The trace names the values when a colour is wrong.
    for (const Case& one : cases) {
        SCOPED_TRACE(testing::Message() << one.nCurr << " after " << one.nStat);
        const Ref<GUIDoubleValueBar>& bar = one.bAdjusted ? adjusted : plain;
        bar->setValues(BarValues{.nStat = one.nStat, .nCurr = one.nCurr});
        // The bar is 200 wide and goes up to 100.
        const auto expectColor = [&](double nValue, Rgb nColor) {
            // At two units per point, the value 20 is read at x = 40. For 70 after 50 the middle
            // of the difference is 60, read at x = 120. The 7 goes down into the bar, away from
            // its upper edge.
            const QColor seen = gallery.pixel(bar->getContent(), 2 * nValue, 7), wanted = QColor::fromRgb(nColor);
            // Each channel may be off by 8, which allows for slight shading but still separates
            // the colours in the table.
            EXPECT_NEAR(seen.red(), wanted.red(), 8) << qPrintable(seen.name());
            EXPECT_NEAR(seen.green(), wanted.green(), 8) << qPrintable(seen.name());
            EXPECT_NEAR(seen.blue(), wanted.blue(), 8) << qPrintable(seen.name());
        };
        // All values of the cases are above 20.
        expectColor(20, one.nBoth);
        expectColor((one.nCurr + one.nStat) / 2, one.nBetween);
    }
    // A negative old value is refused even though the new one is valid.
    EXPECT_THROW(plain->setValues(BarValues{.nStat = -5, .nCurr = 30}), Error);
}

TEST_F(GameCellTest, ShowsPicturesOfValues)
{
    const auto grid = make<GUI_KQ_DataGrid>(gallery.place(u"cells with pictures"_s, 960, 400));
    // With rows of 130 the three rows take 390 of the grid's 400. The style is set before
    // setSize(), so that the layout uses it.
    grid->styleGUIDataGrid()->nCellHeight = 130;
    grid->styleGUIDataGrid()->bHasAdditionalCellSeperatorLines = true;
    grid->setSize(960, 400);
    // The widths are shares of the grid and add up to 1: four times 0.13, twice 0.1 and 0.28. The
    // names are the keys under which the cells find their values in a row.
    grid->addColumn(u"flag"_s, 0.13, classOf<GUIDataGridCell_Flag>());
    grid->addColumn(u"plain"_s, 0.13, classOf<GUIDataGridCell_DoubleValueBar>());
    grid->addColumn(u"adjusted"_s, 0.13, classOf<GUIDataGridCell_DoubleValueBarColorAdjusted>());
    grid->addColumn(u"trend"_s, 0.13, classOf<GUIDataGridCell_DoubleValueTendencyBar>());
    grid->addColumn(u"tactic"_s, 0.1, classOf<GUIDataGridCell_Tactic>());
    grid->addColumn(u"card"_s, 0.1, classOf<GUIDataGridCell_Card>());
    grid->addColumn(u"talent"_s, 0.28, classOf<GUIDataGridCell_TalentBar>());
    const auto cards = make<DataVect>();
    // Card 7 is the only one in the table, so that number 8 stands for a card that cannot be
    // found. The table is in place before the rows are added.
    cards->push(newRecord<Data_card>(record({{u"card_id"_s, 7}, {u"name"_s, u"camp"_s}, {u"rarity"_s, u"rare"_s}})));
    ConstantDataStorage::getInstance()->setTable(ConstantDataStorage::Cards, cards);

    // Gives one pair of values to the three kinds of bars, so that they can be compared side by
    // side in a row. The country's name is shown for new values above 50, which is true of the
    // first row with its 80 and not of the others with 30 and 50.
    const auto add = [&](double nCurr, double nStat, const Value& sTactic, const Value& nCard, const Value& oTalent) {
        const BarValues values{.nStat = nStat, .nCurr = nCurr};
        grid->addRow(record({{u"flag"_s, CellFlag{.country = u"de"_s, .showCountryName = nCurr > 50}},
                             {u"plain"_s, values},
                             {u"adjusted"_s, values},
                             {u"trend"_s, values},
                             {u"tactic"_s, sTactic},
                             {u"card"_s, nCard},
                             {u"talent"_s, oTalent}}));
    };
    // This row supplies the words "Germany", "Pressing" and "Camp"; the later ones supply "No
    // tactic" and "No card".
    add(80, 30, u"pressing"_s, 7,
        CellTalentBar{
            .dataPlayer = talented(u"corner"_s, 2, 1, 30), .showTalentName = true, .sTalentNameAlign = u"top"_s});
    // There is no card 8.
    add(30, 60, u"none"_s, 8,
        CellTalentBar{
            .dataPlayer = talented(u"corner"_s, 0, 1, 90), .showTalentName = true, .sTalentNameAlign = u"right"_s});
    // Equal values leave nothing between the two parts of a bar. The talent cell gets no wish for
    // a name here, so its defaults apply.
    add(50, 50, u"none"_s, 8, CellTalentBar{.dataPlayer = talented(u"corner"_s, 0, 0, 90)});
    // The levels stand for none, one and several; the last of them is what "3x" comes from.
    for (const int nLevel : {0, 1, 3})
        make<GUISimpleTalentIcon>(gallery.place(u"talent"_s, 36, 16))->setData(talented(u"corner"_s, nLevel, 1, 40));
    // The icon of a footballer with three full talent levels says "3x".
    for (const QString& sText :
         {u"Germany"_s, u"Pressing"_s, u"No tactic"_s, u"Camp"_s, u"No card"_s, u"Corners"_s, u"3x"_s})
        EXPECT_TRUE(gallery.driver.sees(sText)) << qPrintable(sText);
    // The words above are there without a wait, but the flags and other pictures need time to load
    // before the shot.
    gallery.driver.wait(1);
    gallery.shot(u"game_grid_cells"_s);
}
