#include "core/events/ElementEvent.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUIContextTabSheet.h"
#include "look/panels/GUIRegisterContainer.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        log.append(u"%1 %2"_s.arg(event.type()).arg(as<GUITabSheetBehavior>(event.element())->nCurrentTabIndex()));
    }
    void onPage(KQSprite* page)
    {
        ++pagesBuilt;
        const auto text = make<GUIText>(page);
        text->setText(u"The page of mails"_s);
        text->move(10, 10);
    }
    QString taken() { return std::exchange(log, {}).join(u", "_s); }
    QStringList log;
    int pagesBuilt = 0;
};

// For addTab(): the tab has an icon in place of a text, and its page has a slide show.
constexpr bool AsIcon = true, HasSlides = true;
constexpr bool AtOnce = GUITabSheetBehavior::AtOnce;
// For sheet(): the tabs stand below their pages.
constexpr bool AtBottom = true;

QStringList cardLog;

struct Card : GUIRegisterCard {
    using GUIRegisterCard::GUIRegisterCard;
    void setData(const Value& oData) override { cardLog.append(u"%1:"_s.arg(nRegisterCardIndex()) + oData.toText()); }
    void enter() override { cardLog.append(u"%1 enters"_s.arg(nRegisterCardIndex())); }
    void leave() override { cardLog.append(u"%1 leaves"_s.arg(nRegisterCardIndex())); }
};

class TabSheetTest : public testing::Test {
protected:
    TabSheetTest() { initGameLook(); }

    template <class Sheet>
    Ref<Sheet> sheet(const QString& caption, double w, double h, int numTabs, bool bAtBottom = false)
    {
        const auto sheet = make<Sheet>(gallery.place(caption, w, h));
        sheet->styleGUITabSheetBehavior()->numTabs = numTabs;
        sheet->styleGUITabSheet()->bAlignTabButtonsAtBottom = bAtBottom;
        sheet->setSize(w, h);
        return sheet;
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(TabSheetTest, ShowsThePageOfTheTappedTab)
{
    const auto tabs = sheet<GUI_KQ_TabSheet>(u"texts, the last one off"_s, 400, 120, 4);
    for (const Literal text :
         std::initializer_list<Literal>{u"Friends", u"Mails", u"All the invitations that were sent", u"Off"})
        tabs->addTab(text);
    tabs->buildPageWhenShown(1, {owner.get(), &Owner::onPage});
    tabs->disableTabButton(3, u"Not in this season"_s);
    for (const Literal& type : {ElementEvent::CHANGE_EVENT, ElementEvent::SHOW_EVENT, ElementEvent::HIDE_EVENT})
        tabs->addEventListener(type, {owner.get(), &Owner::onChange});
    tabs->select(0, AtOnce);
    // The hideEvent tells that this page wants no background of a slide show.
    EXPECT_EQ(owner->taken(), u"hideEvent 0, changeEvent 0");
    EXPECT_EQ(owner->pagesBuilt, 0);

    gallery.driver.tap(u"Mails"_s);
    EXPECT_TRUE(gallery.driver.sees(u"The page of mails"_s));
    // The changeEvent comes a quarter of a second later, so that the page is seen before its owner begins to fill it.
    gallery.driver.wait(0.3);
    EXPECT_EQ(owner->taken(), u"hideEvent 1, changeEvent 1");
    gallery.driver.tap(u"Off"_s);
    EXPECT_EQ(tabs->nCurrentTabIndex(), 1);
    gallery.driver.tap(u"Friends"_s);
    gallery.driver.tap(u"Mails"_s);
    EXPECT_EQ(owner->pagesBuilt, 1);
    // There is no such tab.
    tabs->select(9);
    EXPECT_EQ(tabs->nCurrentTabIndex(), 1);

    const auto bottom = sheet<GUI_KQ_TabSheet>(u"icons, at the bottom"_s, 400, 120, 3, AtBottom);
    bottom->addTab(u"menu/ab_club.swf"_s, AsIcon);
    bottom->addTab(u"menu/ab_mail.swf"_s, AsIcon, !HasSlides, u"12"_s);
    bottom->addTab(u"menu/ab_live_ticker.swf"_s, AsIcon);
    bottom->select(1);
    const auto plain = sheet<GUI_KQ_TabSheet>(u"right to left"_s, 300, 80, 2);
    plain->addTab(u"الأصدقاء"_s);
    plain->addTab(u"الرسائل"_s);
    plain->select(0);

    for (const Literal& side :
         {GUI_Enum_Alignment::LEFT, GUI_Enum_Alignment::TOP, GUI_Enum_Alignment::RIGHT, GUI_Enum_Alignment::BOTTOM}) {
        const auto cards = make<GUIRegisterContainer>(gallery.place(side, 220, 160));
        cards->styleGUIRegisterContainer()->sTabBarAlignment = side;
        cards->setSize(220, 160);
        for (const Literal icon :
             std::initializer_list<Literal>{u"menu/ab_club.swf", u"menu/ab_mail.swf", u"menu/ab_live_ticker.swf"})
            cards->addRegisterCard(icon, classOf<Card>());
        cards->select(1);
    }
    gallery.driver.wait(1);
    gallery.shot(u"tab sheets"_s);
}

TEST_F(TabSheetTest, TellsRegisterCardsWhenTheyAreEnteredAndLeft)
{
    cardLog.clear();
    const auto cards = make<GUIRegisterContainer>(gallery.root);
    cards->setSize(300, 200);
    cards->addRegisterCard(u"menu/ab_club.swf"_s, classOf<Card>(), u"club"_s);
    cards->addRegisterCard(u"menu/ab_mail.swf"_s, classOf<Card>());
    // A card is made when it is first selected.
    EXPECT_FALSE(cards->card(0));
    cards->select(0);
    cards->addRegisterCardData(u"mail"_s, 1);
    // A card that is selected again is left and entered anew.
    cards->select(1);
    cards->select(1);
    EXPECT_EQ(cardLog.join(u", "_s), u"0:club, 0 enters, 0 leaves, 1:mail, 1 enters, 1 leaves, 1:mail, 1 enters");
    cardLog.clear();
    // There is no such card.
    cards->select(2);
    EXPECT_TRUE(cardLog.isEmpty());
    // Removes the first card of the class.
    cards->removeRegisterCard(ClassId(typeid(Card)));
    EXPECT_EQ(cards->getNumTabs(), 1);
}

namespace {

struct Bubble : GUIContextContainer {
    using GUIContextContainer::GUIContextContainer;
    void init() override
    {
        GUIContextContainer::init();
        _width = 200;
        _height = 90;
    }
};

} // namespace

TEST_F(TabSheetTest, HoldsMoreThanFitsIntoItsBar)
{
    const auto wide = sheet<GUIScrollableTabSheet>(u"five tabs, two of them seen"_s, 300, 60, 5);
    for (const Literal text : std::initializer_list<Literal>{u"Info", u"Line-up", u"One on one", u"Awards", u"Last"})
        wide->addTab(text);
    wide->select(0, AtOnce);
    gallery.driver.tap(wide->getTabButton(1));
    EXPECT_EQ(wide->nCurrentTabIndex(), 1);
    wide->select(4);
    gallery.driver.wait(1);
    EXPECT_TRUE(gallery.driver.sees(u"Last"_s));
    // Selecting a tab that can be seen does not move it away from the finger.
    const QPointF tapped = gallery.driver.placeOf(wide->getTabButton(3));
    gallery.driver.tap(wide->getTabButton(3));
    gallery.driver.wait(1);
    EXPECT_EQ(wide->nCurrentTabIndex(), 3);
    EXPECT_EQ(gallery.driver.placeOf(wide->getTabButton(3)), tapped);

    const auto steps = sheet<GUIAccordionTabSheet>(u"steps"_s, 300, 60, 3);
    const auto icons = sheet<GUIAccordionTabSheet>(u"steps with icons"_s, 300, 60, 3);
    for (const Literal text : std::initializer_list<Literal>{u"Formation", u"Players", u"Tactics"}) {
        steps->addTab(text);
        icons->addTab(u"menu/ab_club.swf"_s, AsIcon, !HasSlides, text);
    }
    steps->select(0, AtOnce);
    icons->select(2, AtOnce);
    // A tab that is not selected shows only its number.
    gallery.driver.tap(u"2."_s);
    gallery.driver.wait(1);
    EXPECT_EQ(steps->nCurrentTabIndex(), 1);
    EXPECT_TRUE(gallery.driver.sees(u"2. Players"_s));

    steps->showTabBar(false);
    EXPECT_FALSE(gallery.driver.sees(u"2. Players"_s));
    EXPECT_EQ(gallery.pixel(steps, 150, 14), gallery.pixel(steps, 150, 50)) << "nor is there an empty bar";
    steps->showTabBar(true);
    const auto untitled = sheet<GUIAccordionTabSheet>(u"icons alone"_s, 200, 60, 2);
    untitled->addTab(u"menu/ab_club.swf"_s, AsIcon);
    untitled->addTab(u"menu/ab_mail.swf"_s, AsIcon);
    untitled->select(1, AtOnce);
    EXPECT_EQ(untitled->nCurrentTabIndex(), 1);

    const auto context = make<GUIContextTabSheet>(gallery.place(u"with a bubble"_s, 300, 160), classOf<Bubble>());
    context->styleGUITabSheetBehavior()->numTabs = 2;
    context->setSize(300, 160);
    context->addTab(u"Table"_s);
    context->addTab(u"News"_s);
    // Tab 0 has three dots, and opens the bubble. The pages have the numbers 1 and 2.
    context->select(2, AtOnce);
    // Tabs of both kinds are equally high, since they stand side by side.
    EXPECT_EQ(wide->getTabButton(0)->height(), context->getTabButton(1)->height());
    const auto tapDots = [&] { gallery.driver.tap(context->getTabButton(0)); };
    const auto isSeen = [&](int nPage) { return context->getTabContent(nPage)->visible(); };
    tapDots();
    EXPECT_TRUE(isSeen(2)) << "the page stays while the bubble opens above it";
    gallery.driver.wait(1);
    EXPECT_TRUE(context->context()->bOpen());
    EXPECT_TRUE(isSeen(2));
    tapDots();
    gallery.driver.wait(1);
    EXPECT_FALSE(context->context()->bOpen());
    EXPECT_TRUE(isSeen(1)) << "the first page comes when the bubble has closed";
    tapDots();
    EXPECT_TRUE(isSeen(1));
    gallery.driver.wait(1);
    EXPECT_TRUE(context->context()->bOpen());
    EXPECT_TRUE(isSeen(1));
    gallery.shot(u"tab sheets, long"_s);

    // The third tap has left the bubble open.
    tapDots();
    gallery.driver.wait(1);
    // Two quick taps, on the dots and on another tab, open no bubble and one page only.
    tapDots();
    gallery.driver.tap(context->getTabButton(2));
    EXPECT_FALSE(isSeen(1));
    gallery.driver.wait(1);
    EXPECT_FALSE(context->context()->bOpen());
    EXPECT_TRUE(isSeen(2));
    // The owner selects a page while the bubble is open, which closes it.
    tapDots();
    gallery.driver.wait(1);
    context->select(1, AtOnce);
    EXPECT_FALSE(context->context()->bOpen());
    EXPECT_TRUE(isSeen(1));
    EXPECT_FALSE(isSeen(2));
}
