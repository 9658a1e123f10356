#include "controller/GameLayer.h"
#include "datas/DataCard.h"
#include "datas/DataPlayer.h"
#include "elements/cardDeck/GUICardDeck.h"
#include "elements/cardDeck/GUICardDeckCardSlot.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "play/Play.h"
#include "storage/DataStorage.h"
#include "utils/UtilsCard.h"

namespace {

class CardsTest : public Play {
protected:
    explicit CardsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
    }

    static GUICardDeck& deck() { return *game().gameLayer()->cardDeck(); }
    static GUICardMaskWindow* mask() { return GUICardMaskManager::getInstance()->currCardMaskWindow(); }
    static GUICardMaskRegisterCard& tab() { return *mask()->currentTab(); }

    // In the book, on the page that is shown.
    Ref<GUICardDeckCardSlot> slotOf(const QString& sName)
    {
        for (const Ref<GUICardDeckCardSlot>& slot : parts<GUICardDeckCardSlot>()) {
            if (slot->bIsVisible() && slot->card() && slot->card()->name == sName)
                return slot;
        }
        return nullptr;
    }
    static int held(const QString& sName) { return int(UtilsCard::getStackByName(sName)->getPlayableCardAmount()); }
};

class WideCardsTest : public CardsTest {
protected:
    WideCardsTest() : CardsTest({2400, 1080}) {}
};

} // namespace

TEST_F(CardsTest, AreKeptInABook)
{
    deck().openPageFromCategory(u"player"_s);
    shot(u"cards-player"_s);
    deck().openPageFromCategory(u"training"_s);
    shot(u"cards-training"_s);
    deck().hide();
    GUICardMaskManager::getInstance()->triggerMask(u"condition"_s);
    shot(u"cards-condition"_s);
}

TEST_F(CardsTest, ArePlayedOnAPlayer)
{
    deck().openPageFromCategory(u"player"_s);
    const int nHeld = held(u"form_1"_s);
    ASSERT_TRUE(slotOf(u"form_1"_s));
    driver->tap(slotOf(u"form_1"_s));
    driver->wait(1);
    ASSERT_TRUE(mask());
    shot(u"cards-laid-in"_s);
    ASSERT_GT(tab().nUnplayedCardId(), 0);
    // The one in the mask is not in the book.
    EXPECT_EQ(slotOf(u"form_1"_s)->nAmount(), nHeld - 1);
    driver->tap(u"REDEEM"_s);
    driver->wait(1);
    EXPECT_EQ(held(u"form_1"_s), nHeld - 1);
    EXPECT_EQ(slotOf(u"form_1"_s)->nAmount(), nHeld - 1);
    shot(u"cards-played"_s);
}
