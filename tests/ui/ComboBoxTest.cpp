/*
 * Drives a combo box with simulated taps and checks which options are seen, which index is chosen
 * and how often the owner hears of a change. The tests of the fixture share one box, and fill()
 * has to run before tapBox() and tapRow(), whose coordinates rely on the position and size it
 * sets. Whether the list is open is read from the texts on the stage. The last test checks nothing
 * itself and draws a picture of the box in several states.
 */
#include "core/ui/controls/GUIComboBox.h"

#include "core/error/GameError.h"
#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// The second argument of selectItemAt(): whether the owner hears of the choice.
constexpr bool TellsOwner = true;

// Counts the change events. takeChanges() also sets the count back to 0, so each check covers only
// what happened since the last one.
struct Owner : Object {
    void onChange() { ++nChanges; }
    int takeChanges() { return std::exchange(nChanges, 0); }
    int nChanges = 0;
};

Ref<ItemData> option(const Value& oDisplayingData, bool bSeparator = false)
{
    return make<ItemData>(Value::record({{u"displayingData"_s, oDisplayingData}, {u"bDrawSeparator"_s, bSeparator}}));
}

class ComboBoxTest : public testing::Test {
protected:
    ComboBoxTest() { box->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange}); }
    // The setting is static and would stay on for the tests that run after
    // SlidesWhereAnimationsAreOn.
    ~ComboBoxTest() override { Settings::bHasEffects = false; }

    void fill(int nOptions)
    {
        box->move(100, 200);
        box->setSize(200, 30);
        for (int i = 0; i < nOptions; ++i)
            box->addItem(option(u"option %1"_s.arg(i)));
        // Chosen without telling the owner, so a test starts with 0 changes and with option 0 in
        // the box.
        box->selectItemAt(0, !TellsOwner);
    }
    bool sees(int nOption) { return gallery.driver.sees(u"option %1"_s.arg(nOption)); }
    void tapBox() { gallery.driver.tap(QPointF(200, 215)); }
    // Taps a row, counted from the box downwards.
    void tapRow(int nPlace)
    {
        // The box is 30 high with its middle at 215, and each row is as high: place 2 gives y =
        // 275, the second row of a list below, and -1 gives 185, the row just above the box.
        gallery.driver.tap(QPointF(200, 215 + 30 * nPlace));
        gallery.driver.wait(0.5);
    }

    // The gallery comes first because the box is built in its root. The members end in reverse
    // order, so the box goes before its owner and the stage.
    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIComboBox> box = make<GUIComboBox>(gallery.root);
};

} // namespace

TEST_F(ComboBoxTest, OffersItsOptions)
{
    fill(5);
    EXPECT_TRUE(sees(0));
    EXPECT_FALSE(sees(1));
    tapBox();
    EXPECT_TRUE(sees(1));
    tapRow(2);
    EXPECT_EQ(box->getSelectedIndex(), 1);
    EXPECT_EQ(box->getSelectedElement()->getDisplayingData().toText(), u"option 1");
    EXPECT_EQ(owner->takeChanges(), 1);
    EXPECT_TRUE(sees(1));
    // Option 2 is never chosen here, so it is seen only while the list is open.
    EXPECT_FALSE(sees(2)) << "closed";
    tapRow(2);
    EXPECT_EQ(owner->takeChanges(), 0);
    tapBox();
    tapRow(2);
    EXPECT_EQ(owner->takeChanges(), 0) << "it was the current one already";
    EXPECT_FALSE(sees(2));

    tapBox();
    box->disable();
    EXPECT_FALSE(sees(2));
    tapBox();
    EXPECT_FALSE(sees(2));
    box->enable();
    tapBox();
    EXPECT_TRUE(sees(2));
    // The list shows three rows at a time. Below them the tap meets nothing, and the list stays open.
    tapRow(4);
    EXPECT_EQ(owner->takeChanges(), 0);
    tapBox();
    EXPECT_FALSE(sees(2));
}

TEST_F(ComboBoxTest, OpensForASingleOption)
{
    fill(1);
    // Without this, index 0 would already stand from fill() and the last check would prove
    // nothing.
    box->resetIndex();
    tapBox();
    tapRow(1);
    EXPECT_EQ(box->getSelectedIndex(), 0);
}

TEST_F(ComboBoxTest, OpensUpwardsAndShowsItsLastOptions)
{
    box->styleGUIComboBox()->bIsScrolledDown = false;
    fill(5);
    tapBox();
    // Three of the five options are shown, 2 to 4, with the last one next to the box: place -1 is
    // option 4 and place -3 is option 2.
    tapRow(-1);
    EXPECT_EQ(box->getSelectedIndex(), 4);
    tapBox();
    tapRow(-3);
    EXPECT_EQ(box->getSelectedIndex(), 2);
}

TEST_F(ComboBoxTest, StaysOpenWhileItsOptionsChange)
{
    fill(3);
    tapBox();
    // Options 0 and 2 are left in two rows, so the tap at place 3 falls below them until another
    // option is added, which then has index 2.
    box->deleteItemAt(1);
    EXPECT_TRUE(sees(2));
    tapRow(3);
    EXPECT_EQ(owner->takeChanges(), 0) << "two rows are left";
    box->addItem(option(u"option 3"_s));
    tapRow(3);
    EXPECT_EQ(box->getSelectedIndex(), 2);
    EXPECT_TRUE(sees(3));
    // The closed box keeps the text of its choice. Only the list has the new one.
    box->replaceItem(2, option(u"option 4"_s));
    EXPECT_TRUE(sees(3));
    tapBox();
    EXPECT_TRUE(sees(4));

    // A list without options doesn't open.
    box->deleteAllItems();
    tapBox();
    box->addItem(option(u"option 5"_s));
    EXPECT_FALSE(sees(5));
    tapBox();
    EXPECT_TRUE(sees(5));
    EXPECT_THROW(box->getSelectedElement(), Error);
}

TEST_F(ComboBoxTest, SlidesWhereAnimationsAreOn)
{
    Settings::bHasEffects = true;
    fill(2);
    tapBox();
    gallery.driver.wait(0.2);
    EXPECT_TRUE(sees(1));
    // The list is seen until it has slid in.
    tapBox();
    EXPECT_TRUE(sees(1));
    gallery.driver.wait(1);
    EXPECT_FALSE(sees(1));
    // A box that ends while its list slides raises no error.
    tapBox();
    box->destroy();
    gallery.driver.wait(1);
}

TEST(ComboBoxGallery, ComboBoxes)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, auto&& change) {
        const auto box = make<GUIComboBox>(gallery.place(caption, 180, 140));
        box->move(0, 4);
        change(*box->styleGUIComboBox());
        box->setSize(180, 30);
        return box;
    };
    // Fills a box, and returns the place where a tap opens it.
    const auto fill = [&](const Ref<GUIComboBox>& box, const QStringList& texts) {
        for (const QString& text : texts)
            box->addItem(option(text, text == texts.last()));
        if (!texts.isEmpty())
            box->selectItemAt(0, !TellsOwner);
        return gallery.root->localToGlobal(box->getContent()->localToGlobal({20, 15}));
    };
    const auto plain = [](StyleGUIComboBox&) {};
    const QStringList texts{u"Payment"_s, u"A subject with a very long name indeed"_s, u"Others"_s};
    fill(add(u"empty"_s, plain), {});
    fill(add(u"closed"_s, plain), texts);
    fill(add(u"long text"_s, plain), texts.mid(1));
    gallery.driver.tap(fill(add(u"open"_s, plain), texts));
    const auto disabled = add(u"disabled"_s, plain);
    fill(disabled, texts);
    disabled->disable();

    const auto up = add(u"upwards, arrow on the left"_s, [](StyleGUIComboBox& style) {
        style.bIsScrolledDown = false;
        style.styleButton->sArrowPos = GUI_Enum_Alignment::LEFT;
    });
    up->move(0, 100);
    gallery.driver.tap(fill(up, texts) + QPointF(20, 0));

    const auto flags = add(u"flags; one can't be chosen"_s, [](StyleGUIComboBox& style) {
        style.classElement = classOf<GUIComboBoxTextFlagElement>();
        style.nMaxVisibleElements = 6;
    });
    for (const char16_t* country : {u"de", u"fr", u"br"}) {
        const QString sCode = QString::fromUtf16(country);
        // An option's data may be a record instead of a plain text, as for the flag element set
        // above. Only "fr" gets bAvailable false.
        flags->addItem(option(Value::record(
            {{u"sText"_s, u"Country "_s + sCode}, {u"sFlag"_s, sCode}, {u"bAvailable"_s, sCode != u"fr"}})));
    }
    flags->selectItemAt(0, !TellsOwner);
    gallery.driver.tap(gallery.root->localToGlobal(flags->getContent()->localToGlobal({20, 15})));

    gallery.driver.wait(1);
    gallery.shot(u"comboBoxes"_s);
}
