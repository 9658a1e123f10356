#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIContextMenuContainer.h"
#include "look/controls/GUIListButton.h"
#include "look/controls/GUI_KQ_ScrollableSelector.h"
#include "look/controls/GUI_KQ_ScrollableSelectorItem.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

constexpr bool Scrollable = true;

// Notes the element of each event.
struct Owner : Object {
    void onEvent(const ElementEvent& event) { elements.push_back(event.element()); }
    std::vector<Ref<GUIElement>> taken() { return std::exchange(elements, {}); }
    std::vector<Ref<GUIElement>> elements;
};

// The panel of a menu's entry. The menu opens and closes it, and keeps it.
class Panel : public GUIContextContainer {
public:
    Panel(GUIElement* entry, Sprite* spParent) : GUIContextContainer(entry, spParent) { ++nMade; }
    static inline int nMade = 0;

protected:
    void init() override
    {
        StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
        style.bOpeningOnBuild = style.bDestroyOnClose = false;
        styleGUIContextContainer()->bEnableBackgroundClickListener = false;
        GUIContextContainer::init();
        _width = 240;
        _height = 110;
    }
    void build() override
    {
        GUIContextContainer::build();
        setTitle(u"Panel"_s);
    }
};

class Page : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override
    {
        const auto text = make<GUIText>(this);
        text->styleGUIText()->nColor = 0x333333;
        text->move(10, 10);
        text->setText(u"Page %1"_s.arg(parent()->numChildren()));
    }
};

class SelectorTest : public testing::Test {
protected:
    SelectorTest()
    {
        initGameLook();
        GLocale::setLangString(u"label_language"_s, u"Language"_s);
        GLocale::setLangString(u"label_sound"_s, u"Sound"_s);
        GLocale::setLangString(u"label_export"_s, u"Export"_s);
    }

    Ref<GUI_KQ_ScrollableSelector> selector(int nItems, bool bScrollable)
    {
        const auto selector = make<GUI_KQ_ScrollableSelector>(gallery.place(u"selector"_s, 400, 110));
        selector->style()->bScrollable = bScrollable;
        selector->addEventListener(ElementEvent::SELECT_EVENT, {owner.get(), &Owner::onEvent});
        selector->setSize(400, 110);
        for (int i = 0; i < nItems; ++i) {
            const auto item = make<GUI_KQ_ScrollableSelectorItem>(selector->getScrollContainer());
            item->setSize(110, 104);
            const bool bIsLast = i == nItems - 1;
            selector->addSelectorItem(item, bIsLast);
        }
        return selector;
    }
    // Makes a menu with an entry for each flag, which says whether it can be chosen.
    Ref<GUIContextMenuContainer> menu(std::initializer_list<bool> enabled)
    {
        static constexpr Literal labels[] = {u"label_language", u"label_sound", u"label_export"};
        KQSprite* const ground = gallery.place(u"context menu"_s, 400, 150);
        Pen(ground).drawRect(0, 0, 400, 150, 0xE8E8E8);
        const auto menu = make<GUIContextMenuContainer>(ground);
        menu->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onEvent});
        menu->setSize(400, 150);
        int i = 0;
        for (const bool bEnabled : enabled)
            menu->addMenuItem(labels[i++], classOf<Panel>(), bEnabled ? QString() : u"Not yet."_s);
        return menu;
    }
    Ref<GUIListButton> row(const QString& caption, bool bIsEven)
    {
        const auto row = make<GUIListButton>(gallery.place(caption, 320, 50), BuildLater, bIsEven);
        row->setSize(320, 50);
        row->addLabelColumn(u"date"_s, 0.2);
        row->addLabelColumn(u"name"_s, 0.6);
        row->addLabelColumn(u"type"_s, 0.2);
        row->addLabelValues(Value::record({{u"date"_s, u"12.04."_s}, {u"type"_s, u"4-4-2"_s}}));
        row->initOptionalTextfield();
        row->txtOptional1()->styleGUIText()->nColor = 0x333333;
        row->txtOptional1()->move(80, 16);
        row->txtOptional1()->setText(u"League, FC Example"_s);
        return row;
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(SelectorTest, ATapChoosesAnItemOrLetsGoOfIt)
{
    const auto strip = selector(6, Scrollable);
    const auto& items = strip->vectSelectorItems();
    using Heard = std::vector<Ref<GUIElement>>;
    gallery.driver.tap(items[1].get());
    EXPECT_EQ(owner->taken(), (Heard{items[1]}));
    gallery.driver.tap(items[2].get());
    EXPECT_FALSE(items[1]->bSelected());
    EXPECT_EQ(owner->taken(), (Heard{items[2]}));
    gallery.driver.tap(items[2].get());
    EXPECT_EQ(owner->taken(), (Heard{nullptr})) << "the second tap lets go of the item";
    constexpr bool LetsGo = true;
    strip->select(2, !LetsGo);
    EXPECT_EQ(owner->taken(), (Heard{items[2]}));
    strip->select(2, !LetsGo);
    // There is no such item.
    strip->select(6);
    EXPECT_EQ(owner->taken(), Heard());

    // A drag scrolls the strip by an item's width, and chooses nothing.
    gallery.driver.drag(items[1].get(), items[0].get());
    EXPECT_LT(strip->getScrollContainer()->x(), -100);
    EXPECT_EQ(owner->taken(), Heard());
    strip->disableAllItems();
    EXPECT_EQ(strip->nSelectedIndex(), -1);
    gallery.driver.tap(items[2].get());
    items[2]->enable();
    gallery.driver.tap(items[2].get());
    EXPECT_EQ(owner->taken(), (Heard{items[2]}));
    constexpr bool Silent = true;
    strip->deSelectAllItems(Silent);
    strip->clear();
    strip->deSelectAllItems();
    EXPECT_EQ(owner->taken(), Heard());

    const auto fixed = selector(6, !Scrollable);
    gallery.driver.drag(fixed->vectSelectorItems()[1].get(), fixed->vectSelectorItems()[0].get());
    EXPECT_EQ(fixed->getScrollContainer()->x(), 0);
    gallery.driver.tap(fixed->vectSelectorItems()[1].get());
    EXPECT_EQ(fixed->nSelectedIndex(), 1);
}

TEST_F(SelectorTest, MenuOpensThePanelsOfItsEntries)
{
    Panel::nMade = 0;
    const auto settings = menu({true, true, false});
    // An index beyond the last entry stands for the first.
    settings->select(7);
    EXPECT_EQ(settings->nActiveItemID(), 0);
    gallery.driver.tap(u"Sound"_s);
    EXPECT_EQ(settings->nActiveItemID(), 1);
    gallery.driver.tap(u"Sound"_s);
    gallery.driver.tap(u"Export"_s);
    EXPECT_TRUE(gallery.driver.sees(u"Not yet."_s));
    // By then the reason no longer covers the entries above.
    gallery.driver.wait(4);
    gallery.driver.tap(u"Language"_s);
    // The second tap on "Sound" has changed nothing, and "Export" can't be chosen.
    EXPECT_EQ(owner->taken().size(), 2);
    EXPECT_EQ(Panel::nMade, 2) << "the panels are kept";
    settings->select(2);
    EXPECT_EQ(settings->nActiveItemID(), 0) << "the next one that can be chosen";

    const auto closed = menu({false, false});
    // Where no entry can be chosen, no panel opens.
    closed->select(1);
    EXPECT_EQ(Panel::nMade, 2);
    menu({})->select();
}

TEST_F(SelectorTest, StepsThroughTextsAndViews)
{
    const auto texts = make<GUI_KQ_TextStepper>(gallery.place(u"texts"_s, 180, 26));
    texts->setSize(180, 26);
    texts->addItems({u"one"_s, u"two"_s, u"three"_s}, 2);
    // There is no text 1 that could be selected.
    EXPECT_THROW(texts->addItems({u"four"_s}, 1), Error);
    EXPECT_EQ(texts->getSelectedText(), u"three");
    texts->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onEvent});
    // New texts replace the old ones, and the first of them is selected.
    texts->addItems({u"four"_s, u"five"_s});
    EXPECT_TRUE(gallery.driver.sees(u"four"_s));
    EXPECT_EQ(owner->taken().size(), 1);

    const auto views = make<GUI_KQ_ViewStepper>(gallery.place(u"views"_s, 240, 70));
    EXPECT_THROW(views->getViewAt(0), Error);
    views->setSize(240, 70);
    for (int i = 0; i < 3; ++i)
        views->addItem(make<ItemDataView>(classOf<Page>(), i));
    EXPECT_TRUE(gallery.driver.sees(u"Page 1"_s));
    EXPECT_FALSE(gallery.driver.sees(u"Page 2"_s));
    views->selectItemAt(1);
    EXPECT_TRUE(gallery.driver.sees(u"Page 2"_s));
    const Ref<GUIElement> last = views->getViewAt(2);
    views->deleteItemAt(1);
    EXPECT_EQ(views->getViewAt(1), last);
    // An index beyond the last view stands for the first.
    EXPECT_EQ(views->getViewAt(5), views->getViewAt(0));
}

TEST_F(SelectorTest, Pictures)
{
    row(u"light"_s, true);
    row(u"dark"_s, false);
    row(u"chosen"_s, true)->setClicked(true);
    row(u"too late"_s, true)->disableTimeout();
    selector(5, Scrollable)->select(1);
    menu({true, true, false})->select(1);
    const auto texts = make<GUI_KQ_TextStepper>(gallery.place(u"texts"_s, 180, 26));
    texts->setSize(180, 26);
    texts->addItems({u"Season 12"_s, u"Season 11"_s});
    const auto longTexts = make<GUI_KQ_TextStepper>(gallery.place(u"a long text"_s, 180, 26));
    longTexts->setSize(180, 26);
    longTexts->addItems({u"The first half of the season before"_s});
    const auto views = make<GUI_KQ_ViewStepper>(gallery.place(u"views"_s, 240, 70));
    views->setSize(240, 70);
    views->addItem(make<ItemDataView>(classOf<Page>(), 1));
    gallery.driver.wait(1);
    gallery.shot(u"selectors"_s);
}
