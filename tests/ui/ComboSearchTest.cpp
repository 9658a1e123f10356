#include "core/ui/controls/GUIComboSearch.h"

#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// A search that finds as many clubs as the test answers.
class GUIClubSearch : public GUIComboSearch {
public:
    using GUIComboSearch::GUIComboSearch;
    using GUIComboSearch::setSearchFailed;

    void answer(int nClubs)
    {
        nFound = nClubs;
        setSearchResult();
    }
    // Returns the texts that were searched for since the last call.
    QStringList searched() { return std::exchange(aSearched, {}); }

protected:
    void init() override
    {
        StyleGUIComboSearchMultiIconText& style = *styleGUIComboSearch()->styleComboSearchElement;
        style.aColumns = {{.nWidth = 0.65, .nPaddingLeft = 8, .nPaddingRight = 8},
                          {.bIsImage = true, .nWidth = 0.16, .nPaddingLeft = 8},
                          {.nWidth = 0.19, .nPaddingLeft = 2, .nPaddingRight = 8}};
        style.styleGUIText->sVAlign = GUI_Enum_Alignment::MIDDLE;
        style.styleGUIText->nColor = UtilsColor::COLOR_GRAY_DARK;
        style.styleGUIImage->bImageCentered = true;
        style.styleGUIImage->bImageTinted = true;
    }
    void search(const QString& sText) override { aSearched << sText; }
    void fillSearchResultElements() override
    {
        for (int i = 0; i < nFound; ++i) {
            const QString sName = u"club %1"_s.arg(i);
            addItem(make<ItemData>(Value::record(
                {{u"displayingData"_s,
                  Value::record({{u"0"_s, sName}, {u"1"_s, u"icons/strength_best11.swf"_s}, {u"2"_s, 70 + i}})},
                 {u"resultData"_s, sName}})));
        }
    }
    void setResultText() override { showResult(selectedItemData()->oItemData()[u"resultData"_s].toText()); }

private:
    QStringList aSearched;
    int nFound = 0;
};

struct Owner : Object {
    void onChange() { ++nChanges; }
    int nChanges = 0;
};

class ComboSearchTest : public testing::Test {
protected:
    ComboSearchTest()
    {
        field->move(100, 200);
        field->setSize(200, 26);
        field->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
    }
    // Types a text and closes the keyboard.
    void type(const QString& sText)
    {
        field->inputField()->setText(sText);
        field->inputField()->dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, field->inputField()));
    }
    void wait(double nSeconds) { gallery.driver.wait(nSeconds); }
    // Whether the results are shown, and no choice covers the field.
    bool isOpen() { return gallery.driver.sees(u"club 0"_s) && !field->txtResult()->parent()->visible(); }

    Gallery gallery;
    Ref<GUIClubSearch> field = make<GUIClubSearch>(gallery.root);
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ComboSearchTest, SearchesWhenThePlayerPauses)
{
    // Two letters are too few, and each change makes the search wait for another second.
    type(u"ab"_s);
    wait(2);
    type(u"abc"_s);
    wait(0.8);
    type(u"abcd"_s);
    wait(0.8);
    EXPECT_EQ(field->searched(), QStringList());
    wait(0.4);
    EXPECT_EQ(field->searched(), QStringList(u"abcd"_s));

    // What is typed while a search runs waits for its answer, and is then looked for at once.
    type(u"abcde"_s);
    wait(2);
    EXPECT_EQ(field->searched(), QStringList());
    field->answer(2);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(field->searched(), QStringList(u"abcde"_s)) << "without another second";
    field->answer(0);
    EXPECT_FALSE(isOpen());
    // The text for which nothing was found is not looked for again.
    type(u"abcde"_s);
    wait(2);
    EXPECT_EQ(field->searched(), QStringList());

    // A text that has become too short meanwhile doesn't want the results any more.
    type(u"xyz"_s);
    wait(2);
    EXPECT_EQ(field->searched(), QStringList(u"xyz"_s));
    type(u"xy"_s);
    field->answer(2);
    EXPECT_FALSE(isOpen());
    // After the short text the same one is looked for again.
    type(u"xyz"_s);
    wait(2);
    EXPECT_EQ(field->searched(), QStringList(u"xyz"_s));
    field->answer(2);
    EXPECT_TRUE(isOpen());
    type(u"xy"_s);
    EXPECT_FALSE(isOpen());
}

TEST_F(ComboSearchTest, FindsNamesFromEverywhere)
{
    // A hyphen can be typed, and two Chinese signs are enough.
    for (const QString& name : {u"Jean-Luc"_s, u"北京"_s}) {
        type({});
        // Taps the field, which opens the keyboard.
        gallery.driver.tap(QPointF(150, 213));
        gallery.driver.type(name + u'\n');
        wait(2);
        EXPECT_EQ(field->searched(), QStringList(name));
        field->answer(0);
    }
}

TEST_F(ComboSearchTest, CanBeTriedAgainAfterAFailure)
{
    type(u"abcd"_s);
    wait(2);
    field->setSearchFailed();
    wait(2);
    EXPECT_EQ(field->searched(), QStringList(u"abcd"_s));
    type(u"abcd"_s);
    wait(2);
    EXPECT_EQ(field->searched(), QStringList(u"abcd"_s));
    field->answer(1);
    EXPECT_TRUE(isOpen());
}

TEST_F(ComboSearchTest, KeepsTheChoiceUntilItIsTakenBack)
{
    const auto choose = [&] { gallery.driver.tap(u"club 1"_s); };
    // Taps the cross at the end of the choice.
    const auto takeBack = [&] { gallery.driver.tap(QPointF(284, 213)); };
    type(u"abcd"_s);
    wait(2);
    field->answer(5);
    choose();
    EXPECT_EQ(owner->nChanges, 1);
    EXPECT_EQ(field->txtResult()->sText(), u"club 1");
    EXPECT_FALSE(gallery.driver.sees(u"club 0"_s));
    takeBack();
    EXPECT_TRUE(isOpen());
    EXPECT_TRUE(field->selectedItemData());
    choose();
    EXPECT_EQ(owner->nChanges, 2);
    EXPECT_FALSE(gallery.driver.sees(u"club 0"_s));

    field->styleGUIComboSearch()->bDeleteResultOnUndo = true;
    takeBack();
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(field->selectedItemData());
    EXPECT_EQ(field->inputField()->sText(), QString());
    field->searched();
    type(u"abcd"_s);
    wait(2);
    EXPECT_EQ(field->searched().size(), 1);
    field->resetSelection();
    field->answer(2);
    EXPECT_FALSE(isOpen()) << "the search was given up before";

    type(u"abcd"_s);
    field->destroy();
    wait(2);
    EXPECT_EQ(field->searched(), QStringList());
}

TEST_F(ComboSearchTest, LeavesNothingBehind)
{
    field->destroy();
    const auto live = [&] {
        field = make<GUIClubSearch>(gallery.root);
        field->setSize(200, 26);
        type(u"abcd"_s);
        wait(1.1);
        field->answer(2);
        field->selectItemAt(1);
        field->destroy();
        field = nullptr;
    };
    live();
    // From here on elements are counted.
    GUIElement::bDebugging(true);
    const quint32 nSprites = SpritePool::nIndex(), nShapes = ShapePool::nIndex();
    for (int i = 0; i < 100; ++i)
        live();
    EXPECT_EQ(SpritePool::nIndex(), nSprites);
    EXPECT_EQ(ShapePool::nIndex(), nShapes);
    EXPECT_EQ(GUIElement::nCreationCounter(), 0);
}

TEST(ComboSearchGallery, States)
{
    Gallery gallery;
    GLocale::setLangString(u"label_notenoughchars"_s, u"At least ##min## characters"_s);
    const auto add = [&](const QString& caption) {
        const auto field = make<GUIClubSearch>(gallery.place(caption, 200, 130));
        field->move(0, 4);
        field->setSize(200, 26);
        return field;
    };
    const auto type = [](GUIClubSearch& field) {
        field.inputField()->setText(u"club"_s);
        field.inputField()->dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, field.inputField()));
    };
    add(u"empty"_s);
    const auto waiting = add(u"searching"_s), open = add(u"results"_s), chosen = add(u"chosen"_s);
    for (const Ref<GUIClubSearch>& field : {waiting, open, chosen})
        type(*field);
    gallery.driver.wait(1.5);
    chosen->answer(4);
    gallery.driver.tap(u"club 1"_s);
    open->answer(4);
    gallery.driver.wait(1);
    gallery.shot(u"comboSearches"_s);
}
