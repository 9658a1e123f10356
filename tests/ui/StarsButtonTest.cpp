#include "core/datas/DataVect.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GameLook.h"
#include "runtime/value/Json.h"
#include "ui/Gallery.h"

#include <QCoreApplication>

#include <gtest/gtest.h>

namespace {

// Writes down what is opened in the shop, and "!" when the stars in the header blink.
struct Shop : ShopFront {
    void show(const QString& sCategory, const Value&) override { sShown += sCategory; }
    void blinkStars() override { sShown += u"!"_s; }
    QString sShown;
};

// Buys what the button sells, as a screen does. The test says when the payment has ended.
struct Buyer : Object {
    void onDecision(const DecisionEvent& event)
    {
        if (event.bYes())
            paid.push_back(button->nCurrStarsValue());
        else
            ++nRefused;
        if (bDestroys)
            button->destroy();
    }
    void onAbort() { ++nAborted; }

    Ref<GUISpendStarsButton> button;
    // The deal as the stores have it now.
    Deal deal;
    std::vector<qint64> paid;
    int nRefused = 0;
    int nAborted = 0;
    bool bDestroys = false;
};

class StarsButtonTest : public testing::Test {
protected:
    StarsButtonTest()
    {
        initGameLook();
        // The questions and reasons are texts of the gateway.
        const QString sTexts = qEnvironmentVariable("KQ_BIN", QCoreApplication::applicationDirPath());
        for (const QString& file : {u"shop"_s, u"start"_s, u"rules"_s}) {
            const Value texts = readJsonFile(sTexts + u"/gamehost.files/texts/"_s + file + u".json"_s);
            for (const QString& sKey : texts.keys())
                GLocale::setLangString(sKey, texts[sKey].toText());
        }
        const auto account = make<Data_account>();
        account->coins = 1500;
        DataStorage::getInstance()->setAccount(account);
        Settings::getInstance()->setData(make<DataVect>());
    }

    // Makes a button that sells a thing for so many stars; below 0 it is not told what it sells.
    Ref<GUISpendStarsButton> spending(qint64 nStars)
    {
        const auto button = make<GUISpendStarsButton>(gallery.place(u"spends"_s, 140, 30), BuildAtOnce);
        button->setLocaLabel(u"label_buy_caps"_s);
        buyer->deal = {u"a thing"_s, nStars};
        if (nStars >= 0)
            button->sells([buyer = buyer.get()] { return buyer->deal; });
        button->addEventListener(DecisionEvent::EVENT, {buyer.get(), &Buyer::onDecision});
        button->addEventListener(ElementEvent::ABORT_EVENT, {buyer.get(), &Buyer::onAbort});
        buyer->button = button;
        gallery.driver.wait(0.5);
        return button;
    }
    static bool bIsAsking() { return Controller::spPopup()->numChildren() > 0; }
    bool asksFor(qint64 nStars) const
    {
        const Value replace = Value::record({{u"0"_s, Conversion::number(double(nStars))}});
        return gallery.driver.sees(GLocale::getLang(u"text_use_stars_request"_s, replace));
    }

    Gallery gallery;
    Shop shop;
    Ref<Buyer> buyer = make<Buyer>();
};

} // namespace

TEST_F(StarsButtonTest, OneTapPaysOnce)
{
    const Ref<GUISpendStarsButton> button = spending(1500);
    const QPointF place = gallery.driver.placeOf(button.get());
    Settings::STARS_CONFIRMATION(false);
    gallery.driver.tap(place);
    gallery.driver.tap(place);
    EXPECT_EQ(buyer->paid, std::vector<qint64>{1500});
    // Whatever the owner does while the player pays, there is no second payment.
    button->enable();
    buyer->deal.nStars = 1000;
    gallery.driver.tap(place);
    gallery.driver.shot(u"paying with stars"_s);
    EXPECT_EQ(buyer->paid.size(), 1u);

    button->endPayment();
    // The button has just come back: this may be the second of two quick taps.
    gallery.driver.tap(place);
    EXPECT_EQ(buyer->paid.size(), 1u);
    gallery.driver.wait(2);
    gallery.driver.tap(place);
    EXPECT_EQ(buyer->paid, (std::vector<qint64>{1500, 1000}));
    button->disable(u"Sold out."_s);
    button->endPayment();
    gallery.driver.wait(1);
    gallery.driver.tap(place);
    EXPECT_EQ(buyer->paid.size(), 2u);
    EXPECT_TRUE(gallery.driver.sees(u"Sold out."_s));
}

TEST_F(StarsButtonTest, ThePlayerIsAskedFirst)
{
    const Ref<GUISpendStarsButton> button = spending(1250);
    gallery.driver.tap(button);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"spend stars"_s);
    EXPECT_TRUE(asksFor(1250));
    // Whoever says no is asked the next time, too.
    gallery.driver.tap(u"Don't show again"_s);
    gallery.driver.tap(u"CANCEL"_s);
    EXPECT_FALSE(bIsAsking());
    EXPECT_EQ(buyer->nRefused, 1);
    EXPECT_TRUE(Settings::STARS_CONFIRMATION());

    gallery.driver.tap(button);
    gallery.driver.tap(u"Don't show again"_s);
    gallery.driver.tap(u"USE"_s);
    EXPECT_FALSE(bIsAsking());
    EXPECT_EQ(buyer->paid, std::vector<qint64>{1250});
    EXPECT_EQ(buyer->nRefused, 1);
    EXPECT_FALSE(Settings::STARS_CONFIRMATION());
}

// The player taps in the moment in which the price changes, or just when the new one has appeared.
TEST_F(StarsButtonTest, ThePlayerPaysWhatHeHasRead)
{
    spending(10);
    for (const bool bHasAppeared : {false, true}) {
        const auto change = [&](qint64 nStars) {
            buyer->deal.nStars = nStars;
            if (bHasAppeared)
                gallery.driver.waitFor([&] { return buyer->button->nCurrStarsValue() == nStars; });
        };
        // Without a question his tap would pay at once. It counts for nothing, and he sees the new price.
        Settings::STARS_CONFIRMATION(false);
        change(20);
        gallery.driver.tapAtOnce(gallery.driver.placeOf(buyer->button.get()));
        EXPECT_TRUE(buyer->paid.empty());
        EXPECT_EQ(buyer->button->nCurrStarsValue(), 20);
        gallery.driver.wait(1);

        // The price changes while he is asked. His "USE" pays nothing, and the question then names the new price.
        Settings::STARS_CONFIRMATION(true);
        gallery.driver.tap(buyer->button);
        gallery.driver.wait(1);
        const QPointF yes = gallery.driver.placeOf(u"USE"_s);
        change(10);
        gallery.driver.tapAtOnce(yes);
        EXPECT_TRUE(buyer->paid.empty());
        EXPECT_TRUE(asksFor(10));
        gallery.driver.wait(1);
        gallery.driver.tap(u"CANCEL"_s);
        gallery.driver.wait(1);
    }
    gallery.driver.tap(buyer->button);
    gallery.driver.tap(u"USE"_s);
    EXPECT_EQ(buyer->paid, std::vector<qint64>{10});
}

TEST_F(StarsButtonTest, AQuestionEndsWithWhatItAsksFor)
{
    spending(10);
    // Each time the button sells something else than when it was tapped, or nothing. The question is answered at once,
    // or when the button has had the time to look at the deal again.
    for (const double seconds : {0.0, 1.1}) {
        for (const QString& sNow : {u"another thing"_s, QString(), u"a thing"_s}) {
            gallery.driver.tap(buyer->button);
            buyer->deal.sWhat = sNow;
            gallery.driver.wait(seconds);
            if (bIsAsking())
                gallery.driver.tap(u"USE"_s);
            EXPECT_FALSE(bIsAsking());
            EXPECT_TRUE(buyer->paid.empty());
            gallery.driver.wait(2);
        }
    }
}

TEST_F(StarsButtonTest, AQuestionOutlivesAButtonThatIsBuiltAnew)
{
    // News have the owner build the button again, which sells the same.
    const Ref<GUISpendStarsButton> old = spending(10);
    gallery.driver.tap(old);
    old->destroy();
    spending(10);
    EXPECT_TRUE(bIsAsking());
    gallery.driver.tap(u"USE"_s);
    EXPECT_EQ(buyer->paid, std::vector<qint64>{10});
    EXPECT_FALSE(bIsAsking());
}

TEST_F(StarsButtonTest, WhatIsOverMeanwhileCostsNothing)
{
    spending(10);
    gallery.driver.tap(buyer->button);
    buyer->button->disable(u"It is finished."_s);
    gallery.driver.tap(u"USE"_s);
    EXPECT_FALSE(bIsAsking());
    EXPECT_TRUE(buyer->paid.empty());
    EXPECT_TRUE(gallery.driver.sees(u"It is finished."_s));
}

TEST_F(StarsButtonTest, AQuestionEndsWithItsButton)
{
    spending(10);
    gallery.driver.tap(buyer->button);
    buyer->button->destroy();
    gallery.driver.wait(0.1);
    EXPECT_FALSE(bIsAsking());
    EXPECT_EQ(buyer->nRefused, 0);

    // The owner may destroy the button as soon as he hears the answer.
    spending(10);
    buyer->bDestroys = true;
    gallery.driver.tap(buyer->button);
    gallery.driver.tap(u"USE"_s);
    EXPECT_FALSE(bIsAsking());
    EXPECT_EQ(buyer->paid.size(), 1u);
}

TEST_F(StarsButtonTest, AQuestionGrowsWithItsTexts)
{
    const QString sLong = u"النجوم هي ما تحتاجه لأهم الأشياء في اللعبة، ويمكنك شراؤها من المتجر. "_s;
    GLocale::setLangString(u"text_use_stars_1"_s, sLong.repeated(4));
    GLocale::setLangString(u"text_use_stars_2"_s, sLong.repeated(3));
    GLocale::setLangString(u"label_cancel_caps"_s, u"LIEBER DOCH NICHT AUSGEBEN"_s);
    spending(1250);
    gallery.driver.tap(buyer->button);
    gallery.driver.wait(0.5);
    gallery.driver.shot(u"spend stars, long texts"_s);
    const Ref<Node> box = gallery.driver.find(u"Don't show again"_s);
    const Node* const window = Controller::spPopup()->childAt(Controller::spPopup()->numChildren() - 1);
    const auto* const popup = dynamic_cast<const GUIElement*>(window);
    ASSERT_TRUE(popup);
    EXPECT_LT(box->bounds(window).bottom(), popup->height());
    // With short texts the window has a height of 411.
    EXPECT_GT(popup->height(), 450);
}

TEST_F(StarsButtonTest, TooFewStarsLeadToTheShop)
{
    GLocale::setLangString(u"text_nostars_shop"_s, u"You have too few stars"_s);
    // The player has 1500 stars.
    gallery.driver.tap(spending(1501));
    EXPECT_EQ(shop.sShown, u"stars!");
    EXPECT_EQ(buyer->nAborted, 1);
    // He reads why, and is asked nothing.
    EXPECT_TRUE(gallery.driver.sees(u"You have too few stars"_s));
    gallery.driver.tap(u"OK"_s);
    gallery.driver.wait(0.5);
    EXPECT_FALSE(bIsAsking());
    gallery.driver.expectErrors(u"Stars value not set."_s);
    gallery.driver.tap(spending(-1));
    EXPECT_FALSE(bIsAsking());
}

TEST_F(StarsButtonTest, Pictures)
{
    const auto add = [&](const QString& caption, double w, double h, const QString& sLabel, auto&& change) {
        const auto button = make<GUIStarsButton>(gallery.place(caption, w, h));
        change(*button->styleGUI_Stars_Button());
        button->setSize(w, h);
        button->setLabel(sLabel);
        return button;
    };
    const auto plain = [](StyleGUI_Stars_Button&) {};
    const auto price = [](StyleGUI_Stars_Button& style) { style.bShowStarsIcon = true; };
    const auto lines = [](StyleGUI_Stars_Button& style) { style.bTwoTextLines = true; };
    add(u"plain"_s, 140, 30, u"TO THE SHOP"_s, plain);
    add(u"long text"_s, 140, 30, u"ZUM EINKAUFSZENTRUM"_s, plain);
    add(u"right to left"_s, 140, 30, u"إلى المتجر"_s, plain);
    add(u"disabled"_s, 140, 30, u"TO THE SHOP"_s, plain)->disable();
    add(u"with a price"_s, 168, 32, u"USE"_s, price)->setValue(25);
    const auto changed = add(u"price first, then label"_s, 168, 32, {}, price);
    changed->setValue(1250);
    changed->setLabel(u"USE"_s);
    add(u"long text with a price"_s, 168, 32, u"JETZT EINLÖSEN UND FREUEN"_s, price)->setValue(12500);
    add(u"right to left, with a price"_s, 168, 32, u"استرداد"_s, price)->setValue(25);
    add(u"two lines"_s, 140, 50, u"3 CARDS"_s, lines)->setSecondLabel(u"label_buy_caps"_s);
    add(u"badge"_s, 140, 30, u"SHOP"_s, plain)->showBadge(u"%"_s, {}, false);
    const auto hidden = add(u"badge hidden"_s, 140, 30, u"SHOP"_s, plain);
    // The first call comes before there is a badge.
    hidden->hideBanderole();
    hidden->showBadge();
    hidden->hideBanderole();
    gallery.driver.wait(0.5);
    gallery.shot(u"stars buttons"_s);

    // The glint, for players with animations.
    Settings::bHasEffects = true;
    add(u"glint"_s, 140, 30, u"SHOP"_s, [](StyleGUI_Stars_Button& style) { style.bAnimatedStartEnabled = true; });
    gallery.driver.wait(60);
    Settings::bHasEffects = false;
}

// The player's finger may still hold the button, while the object that knew the price is gone.
TEST_F(StarsButtonTest, ADestroyedButtonAsksForNoPrice)
{
    const Ref<GUISpendStarsButton> button = spending(10);
    int nAsked = 0;
    button->sells([&] {
        ++nAsked;
        return Deal{u"a thing"_s, 10};
    });
    gallery.driver.wait(2);
    EXPECT_GT(nAsked, 1);
    button->destroy();
    nAsked = 0;
    gallery.driver.wait(2);
    EXPECT_EQ(nAsked, 0);
}
