/*
 * Tests lists of tiles: where the tiles stand and how large they get, how taps and calls change
 * the selection, when a tactic can be chosen, and how all this looks. The tests get their lists
 * from list() of the fixture, which styles a list before it is sized and connects it to an Owner.
 * They then add tiles, tap or select, and compare the geometry or the indices that the Owner
 * collected from change events. The last test expects nothing itself and takes a picture.
 */
#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUITacticTile.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        // The cast is unchecked, so this listener may only be added to a GUITileList. The index is
        // read while the event is handled, and is -1 after a deselection.
        const auto* list = static_cast<const GUITileList*>(event.element().get());
        aSelected += list->getSelectedIndex();
    }
    void onClear(const ElementEvent& event) { static_cast<GUITileList*>(event.element().get())->clearAllTiles(); }
    QList<int> aSelected;
};

// A tile of any tactic.
class TestTacticTile : public GUITacticTile {
public:
    using GUITacticTile::GUITacticTile;
    // The name serves twice: "pressing" gives the text key label_pressing and the picture
    // field/tactics_pressing.swf. NaN as the development means that nobody knows it.
    void show(const QString& sTactic, double nDevelopment)
    {
        updateLabel(u"label_"_s + sTactic);
        updateTacticImage(u"field/tactics_%1.swf"_s.arg(sTactic));
        updateDevelopment(nDevelopment);
    }
    void putHeadlineOnTop()
    {
        styleGUITacticTile()->sHeadlinePosition = GUI_Enum_Alignment::TOP;
        setSize(300, 160);
        setState(SELECTABLE);
    }
};

class TileTest : public testing::Test {
protected:
    TileTest() { initGameLook(); }

    // Hands the style to change before setSize() and before there are tiles, so that columns, gaps
    // and scroll pane are settled when the first tile is laid out.
    Ref<GUITileList> list(const QString& caption, double w, double h, auto&& change)
    {
        const auto list = make<GUITileList>(gallery.place(caption, w, h));
        change(*list->styleGUITileList());
        list->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        list->setSize(w, h);
        return list;
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

void scrolls(StyleGUITileList& style) { style.bHasScrollPane = true; }

} // namespace

TEST_F(TileTest, StandInColumns)
{
    const auto plain = list(u"plain"_s, 300, 200, [](StyleGUITileList&) {});
    for (int i = 0; i < 3; ++i)
        plain->addTile<GUITile>();
    const auto at = [](const GUITileList* list, int i) { return list->getTileAt(i)->getPosition(); };
    // The tiles stand 6 from the edges of the list and 4 apart, so two of them are (300 - 2 * 6 - 4) / 2 wide.
    EXPECT_EQ(plain->nTileWidth(), 142);
    // Without a scroll pane a tile fills the height between the margins: 200 - 2 * 6 = 188. The
    // second column then starts at 6 + 142 + 4 = 152, and the second row at 6 + 188 + 4 = 198.
    EXPECT_EQ(plain->getTileAt(0)->height(), 188);
    EXPECT_EQ(at(plain, 1), QPointF(152, 6));
    EXPECT_EQ(at(plain, 2), QPointF(6, 198));

    const auto fitting = list(u"fitting"_s, 300, 400, [](StyleGUITileList& style) { style.nSpace = 8; });
    // Eight tiles in two columns fill the height of the list, so each is (400 - 2 * 6 - 3 * 8) / 4 high.
    fitting->setFittingTileHeight(8);
    // The height follows from the announced number of tiles and not from those present: one tile
    // alone is already 364 / 4 = 91 high.
    EXPECT_EQ(fitting->addTile<GUITile>()->height(), 91);

    const auto scrolling = list(u"scrolling"_s, 300, 200, scrolls);
    for (int i = 0; i < 5; ++i) {
        const bool bIsLast = i == 4;
        scrolling->addTile<GUITile>(bIsLast);
    }
    // In a list that scrolls, a tile is as high as it is wide instead of filling the list.
    EXPECT_EQ(scrolling->getTileAt(0)->height(), scrolling->nTileWidth());
    // Three rows, with gaps of 4 between them and margins of 6.
    EXPECT_NEAR(scrolling->scrollPane()->getScrollHeight(), 3 * scrolling->nTileWidth() + 2 * 4 + 2 * 6, 1);
    // Tile 2 is the first of the second row, at y = 6 + tile width + 4. After scrolling, its row
    // keeps the margin of 6 to the upper edge, so the content has moved up by one tile and one
    // gap.
    scrolling->selectTile(2);
    scrolling->scrollToSelection();
    EXPECT_NEAR(scrolling->scrollPane()->getScrollContentY(), 6 - at(scrolling, 2).y(), 1);
}

TEST_F(TileTest, AreSelectedByFinger)
{
    const auto tiles = list(u"tiles"_s, 300, 200, [](StyleGUITileList&) {});
    for (int i = 0; i < 2; ++i)
        tiles->addTile<GUITile>();
    gallery.driver.tap(tiles->getTileAt(1));
    gallery.driver.tap(tiles->getTileAt(1));
    EXPECT_EQ(owner->aSelected, (QList<int>{1}));
    // A selected tile takes no further tap, unless its style lets it. Then a tap deselects it.
    tiles->getTileAt(1)->styleGUIButtonBehavior()->bInteractionOnDisabled = true;
    constexpr bool Silent = true;
    // Takes the selection away from tile 1 without an event, so that the next tap can select it
    // anew. That is why no 0 is among the values below: the first 1 is from above, and the last
    // two taps add 1 and -1.
    tiles->selectTile(0, Silent);
    gallery.driver.tap(tiles->getTileAt(1));
    gallery.driver.tap(tiles->getTileAt(1));
    EXPECT_EQ(owner->aSelected, (QList<int>{1, 1, -1}));

    // The index of the selected tile outlives the tiles.
    tiles->selectTile(1, Silent);
    tiles->clearAllTiles();
    // The index is still 1 but has no tile any more. The lookup has to give null, and
    // scrollToSelection() has to cope with that.
    EXPECT_EQ(tiles->getSelectedTile(), nullptr);
    tiles->scrollToSelection();
    tiles->addTile<GUITile>();
    // Index 1 lies past the only tile, which has the index 0. Deselecting must reset the index
    // even so.
    tiles->deselectTile();
    EXPECT_EQ(tiles->getSelectedIndex(), -1);

    // The owner clears the list when he hears of a change.
    tiles->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onClear});
    // The tap selects tile 0, and the event of that change removes the very tile that was tapped.
    // The list has to get through the tap without it.
    gallery.driver.tap(tiles->getTileAt(0));
    EXPECT_EQ(tiles->getNumOfTiles(), 0);
}

TEST_F(TileTest, TacticsThatWereHardlyTrainedCannotBeChosen)
{
    const auto tactics = list(u"tactics"_s, 600, 120, [](StyleGUITileList& style) { style.numColumns = 3; });
    // A tactic can be chosen from 70 per cent on, and as long as nobody knows how well it is trained.
    const std::pair<double, bool> cases[] = {{69.9, false}, {70, true}, {std::nan(""), true}};
    // Every ordered comparison with NaN is false. A check for "at least 70" would therefore
    // disable the tile of unknown development, while one for "below 70" leaves it enabled.
    for (const auto& [nDevelopment, bEnabled] : cases) {
        const auto tile = tactics->addTile<TestTacticTile>();
        tile->show(u"pressing"_s, nDevelopment);
        EXPECT_EQ(tile->bEnabled(), bEnabled) << nDevelopment;
    }
}

TEST_F(TileTest, Pictures)
{
    // show() builds its text keys from the names of the tactics, so these entries must be there
    // before the tactic tiles are filled.
    GLocale::setLangString(u"label_pressing"_s, u"Pressing"_s);
    GLocale::setLangString(u"label_over_wing"_s, u"Over the wings and back again"_s);
    GLocale::setLangString(u"label_defence"_s, u"دفاع"_s);
    // Returns the tile, so that a caller can still change it, for example lock it.
    const auto tile = [&](const QString& sState, const QString& sLabel, bool bTwoColours = false) {
        const auto tile = make<GUIImageLabelTile>(gallery.place(sState, 120, 100));
        tile->styleGUIImageLabelTile()->bIsBlackAndWhite = bTwoColours;
        tile->setSize(120, 100);
        tile->setState(sState);
        tile->setData(u"icons/strength_best11.swf"_s, sLabel);
        return tile;
    };
    const auto states = {GUITile::SELECTABLE, GUITile::SELECTED, GUITile::UNAVAILABLE, GUITile::NORMAL};
    for (const Literal& sState : states)
        tile(sState, u"4-4-2"_s);
    tile(GUITile::SELECTABLE, u"A label that is longer"_s)->setLocked(true, u"Level 12"_s);
    tile(GUITile::SELECTABLE, u"A label that is longer than its tile"_s);
    tile(GUITile::SELECTABLE, u"تشكيلة الفريق"_s);
    constexpr bool TwoColours = true;
    for (const Literal& sState : {GUITile::SELECTABLE, GUITile::SELECTED})
        tile(sState, u"Two colours"_s, TwoColours);

    const auto onTop = make<TestTacticTile>(gallery.place(u"tactic, headline on top"_s, 300, 160));
    onTop->putHeadlineOnTop();
    onTop->show(u"over_wing"_s, 82);
    const auto tactics = list(u"tactics"_s, 600, 230, [](StyleGUITileList& style) { style.nSpace = 8; });
    // Four tiles in two columns make two rows, each (230 - 2 * 6 - 8) / 2 = 105 high.
    tactics->setFittingTileHeight(4);
    for (const auto& [sTactic, nDevelopment] :
         {std::pair(u"pressing"_s, 100.), {u"over_wing"_s, 75.}, {u"defence"_s, 30.}, {u"pressing"_s, std::nan("")}})
        tactics->addTile<TestTacticTile>()->show(sTactic, nDevelopment);
    // This is over_wing with 75 per cent, which is enough to be chosen. The tile after it, with
    // 30, is not.
    tactics->selectTile(1);

    const auto scrolling = list(u"scrolling"_s, 320, 200, [](StyleGUITileList& style) {
        scrolls(style);
        style.numColumns = 3;
    });
    for (int i = 1; i <= 10; ++i) {
        const bool bIsLast = i == 10;
        scrolling->addTile<GUIImageLabelTile>(bIsLast)->setData(u"icons/strength_best11.swf"_s, u"Cup %1"_s.arg(i));
    }
    // With three tiles in a row, index 4 is the middle of the second row, "Cup 5".
    scrolling->selectTile(4);
    scrolling->scrollToSelection();
    // Until a language says otherwise, the game's look runs from right to left, and so do all lists above.
    Style::TEXT_DIRECTION(u"ltr"_s);
    const auto leftToRight = list(u"left to right"_s, 120, 100, scrolls);
    for (int i = 1; i <= 6; ++i)
        leftToRight->addTile<GUIImageLabelTile>()->setData(u"icons/strength_best11.swf"_s, u"%1"_s.arg(i));
    // Other tests share this setting, and TextTest expects a text without filters while it is off.
    // So it is on only for these tiles and the picture, and is put back at the end.
    Settings::bHasEffects = true;
    for (const Literal& sState : states)
        tile(sState, u"With effects"_s);
    gallery.driver.wait(1);
    gallery.shot(u"tiles"_s);
    Settings::bHasEffects = false;
}
