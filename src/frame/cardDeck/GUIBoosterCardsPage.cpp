#include "frame/cardDeck/GUIBoosterCardsPage.h"

#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIElementScrollList.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "frame/cardDeck/CardPopup.h"
#include "frame/cardDeck/GUIBoosterSlide.h"
#include "frame/cardDeck/GUICardAmount.h"
#include "frame/cardDeck/GUICardDetailView.h"
#include "game/records/DataCard.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/MakeButton.h"
#include "look/controls/card/GUICard.h"

static constexpr int CardsPerSlide = 9;
// How far the list reaches beyond the page at the left and at the right, for its arrows. The cards stand on the page.
static constexpr double Beyond = 40;

GUIBoosterCardsPage::GUIBoosterCardsPage(Sprite* spParent)
    : GUICardDeckPage(spParent, KQ_Enum_CardDeckContext::BOOSTER),
      _popup(make<CardPopup>())
{}

QString GUIBoosterCardsPage::getPageName() const { return GLocale::getLang(u"label_boosterpack_caps"_s); }

void GUIBoosterCardsPage::build()
{
    constexpr double Width = WIDTH + 2 * Beyond, Height = 420;
    GUICardDeckPage::build();
    _list = make<GUIElementScrollList>(this);
    _list->styleGUIElementScrollList()->nNumVisibleElements = 1;
    _list->styleGUIElementScrollList()->nElementWidth = Width;
    _list->styleGUIElementScrollList()->nElementHeight = Height;
    _list->setSize(Width, Height);
    _list->move(-Beyond, 0);
    _btnSort = makeButton(this, {}, u"label_sortcards_caps"_s, {this, &GUIBoosterCardsPage::onSort});
    _btnSort->move((WIDTH - _btnSort->width()) / 2, Height);
    CardDeckBoosterController::getInstance()->addEventListener(CardDeckBoosterController::UNPACKING_CHANGED,
                                                               {this, &GUIBoosterCardsPage::enableSorting});
    clear();
}

void GUIBoosterCardsPage::show()
{
    GUICardDeckPage::show();
    _bSeen = true;
    Quests::tellDone(u"tutorial_unwrap_task1"_s, this);
}

// Files the cards that the player has seen, now that he turns the page or closes the book.
void GUIBoosterCardsPage::hide()
{
    GUICardDeckPage::hide();
    onCardDeckHide();
}

void GUIBoosterCardsPage::onCardDeckHide()
{
    _popup->close();
    if (!_cards.isEmpty() && _bSeen)
        onSort();
}

void GUIBoosterCardsPage::clear()
{
    _popup->close();
    _cards.clear();
    _amounts.clear();
    _list->clearAllElements();
    _list->hide();
    _btnSort->hide();
}

void GUIBoosterCardsPage::setCards(QList<CardDeckBoosterController::Card> cards, bool bShown, bool bSeen)
{
    clear();
    _bSeen = bSeen;
    cards.removeIf([](const CardDeckBoosterController::Card& entry) { return !UtilsCard::getCard(entry.nCardId); });
    for (qsizetype nFirst = 0; nFirst < cards.size(); nFirst += CardsPerSlide) {
        const auto slide = make<GUIBoosterSlide>(_list->width(), _list->height());
        slide->setSize();
        _list->addElement(slide.get());
        // The last card lies on top of the stack from which they are dealt, and so takes the first place.
        QList<CardDeckBoosterController::Card> onSlide = cards.mid(nFirst, CardsPerSlide);
        std::ranges::reverse(onSlide);
        for (const CardDeckBoosterController::Card& entry : onSlide)
            addCard(slide, entry, bShown);
    }
    _list->show();
    _btnSort->show();
    enableSorting();
}

// Adds a card at the next place of the slide, with its amount in a badge.
void GUIBoosterCardsPage::addCard(GUIElement* slide, const CardDeckBoosterController::Card& entry, bool bShown)
{
    constexpr double GapX = 26, GapY = 18, BadgeInside = 15.5, BadgeDown = 0.3;
    const QSizeF size = GUICard::sizeOf(GUICard::STANDARD);
    const QPointF place =
        UtilsCard::getCardPosition(int(_cards.size()) % CardsPerSlide, size.width(), size.height(), GapX, GapY);
    const auto card = make<GUICard>(slide, GUICard::STANDARD);
    card->move(Beyond + place.x(), place.y());
    card->setData(UtilsCard::getCard(entry.nCardId));
    if (Settings::FILTER_ON())
        card->filters({DropShadowFilter{.distance = 2, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 5, .blurY = 5}});
    card->enableMouse();
    card->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBoosterCardsPage::onCard});
    card->bIsVisible(bShown);
    _cards.append(card);
    const auto amount = make<GUICardAmount>(slide);
    amount->setSize();
    amount->move(card->x() + size.width() - BadgeInside, card->y() + size.height() * BadgeDown);
    amount->setAmount(entry.nAmount);
    amount->bIsVisible(bShown);
    _amounts.append(amount);
}

void GUIBoosterCardsPage::showCard(int nIndex)
{
    if (nIndex >= _cards.size())
        return;
    _cards[nIndex]->show();
    _amounts[nIndex]->show();
}

QList<Ref<GUICard>> GUIBoosterCardsPage::cardsInView() const
{
    return _cards.mid(_list->nMinScrollIndex() * CardsPerSlide, CardsPerSlide);
}

void GUIBoosterCardsPage::enableSorting()
{
    enableIf(_btnSort, !CardDeckBoosterController::getInstance()->bIsUnpacking());
}

void GUIBoosterCardsPage::onCard(const ElementEvent& event)
{
    const Ref<GUICard> card = as<GUICard>(event.element());
    _popup->open<GUICardDetailView>(card, GUI_Enum_Alignment::LEFT, card->dataCard());
}
