#include "frame/cardDeck/CardDeckBoosterController.h"

#include "game/gateway/CardGateway.h"
#include "game/records/DataCard.h"
#include "game/rules/Quests.h"
#include "runtime/base/ResetSingles.h"

namespace {

// Returns the cards of a server's list. One that came out several times is there once, with its amount.
QList<CardDeckBoosterController::Card> cardsOf(const Value& list)
{
    QList<CardDeckBoosterController::Card> cards;
    for (const Value& card : list.values()) {
        const qint64 nCardId = card[u"id"_s].toUInt();
        const int nAmount = card[u"cnt"_s].toInt();
        const auto known = std::ranges::find(cards, nCardId, &CardDeckBoosterController::Card::nCardId);
        if (known != cards.end())
            known->nAmount += nAmount;
        else
            cards.append({nCardId, nAmount});
    }
    return cards;
}

} // namespace

void CardDeckBoosterController::constructed()
{
    EventDispatcher::constructed();
    forgetsWithReset({this, &CardDeckBoosterController::destroy});
}

void CardDeckBoosterController::destroy()
{
    _getBooster.drop();
    _unpackBooster = {};
    _reports.clear();
    _packs.clear();
    _unpackedCards.clear();
    _oRefusedCards = Value::list();
    _bIsUnpacking = false;
}

void CardDeckBoosterController::requestBooster()
{
    // If the packs can't be read, those that are known stay.
    _getBooster.start(CardGateway::packs(), {this, &CardDeckBoosterController::onPacks},
                      toldBy(this, [this] { dispatch(PACKS_REFUSED); }), u"getCardDeckBooster"_s);
}

void CardDeckBoosterController::onPacks(const Ref<DataVect>& rows)
{
    _packs = rows->getElements<Data_v_card_deck_booster>();
    // The player sees an opened pack burn away. Until that is over the list is not built anew, since the pack would be
    // missing in it.
    if (!_bIsUnpacking)
        dispatch(PACKS);
}

void CardDeckBoosterController::unpackBooster(qint64 nBoosterpackAccountId)
{
    unpack(nBoosterpackAccountId, CardGateway::openPack(nBoosterpackAccountId), u"unpackBooster"_s);
}

void CardDeckBoosterController::unpackAllBooster()
{
    unpack(AllPacks, CardGateway::openAllPacks(), u"unpackAllBooster"_s);
}

void CardDeckBoosterController::unpack(qint64 nPack, const Order& order, const QString& sLoading)
{
    if (_bIsUnpacking)
        return;
    sortCards();
    _bIsUnpacking = true;
    _nOpenedPack = nPack;
    dispatch(UNPACKING_CHANGED);
    _unpackBooster.start(order, {this, &CardDeckBoosterController::onUnpacked},
                         {this, &CardDeckBoosterController::onRefused}, sLoading);
}

void CardDeckBoosterController::onUnpacked(const Ref<DataVect>& rows)
{
    // Shows no cards if there are no rows: the answer was lost, and nobody can tell which cards were in the pack. The
    // club has them already.
    if (rows->length() == 0) {
        endUnpacking();
        requestBooster();
        return tellTutorial();
    }
    const auto* unpacked = rows->getElement<Data_v_unpacked_booster>();
    // Rows without cards are a refusal too: the player reads why, as after any other.
    if (!unpacked) {
        const OnRefusal tellRefusal(this, &CardDeckBoosterController::onRefused);
        return tellRefusal(rows);
    }
    _unpackedCards = cardsOf(unpacked->cards);
    reportCards(unpacked->cards);
    // Takes the opened packs out here, since the news that they are gone may come only after the player has seen the
    // cards.
    _packs.removeIf(
        [this](const auto& pack) { return bAllUnpacked() || pack->boosterpack_account_id == _nOpenedPack; });
    dispatch(UNPACKED);
    // The cards of all packs are shown at once. Those of a single one fly to their places first, and that ends the
    // unpacking.
    if (bAllUnpacked())
        endUnpacking();
    tellTutorial();
}

void CardDeckBoosterController::tellTutorial() { Quests::tellDone(u"tutorial_unwrap_task2"_s, this); }

// Reads the packs anew: the player may have opened them on another phone.
void CardDeckBoosterController::onRefused()
{
    endUnpacking();
    requestBooster();
}

void CardDeckBoosterController::endUnpacking()
{
    if (!std::exchange(_bIsUnpacking, false))
        return;
    dispatch(UNPACKING_CHANGED);
    // The packs may have come while one burned, when onPacks() did not show them.
    dispatch(PACKS);
}

void CardDeckBoosterController::sortCards()
{
    _unpackedCards.clear();
    dispatch(SORTED);
}

// Tells the server that these cards are filed, while the player still looks through them: he may log out meanwhile, or
// go to another club. What it refuses is told again with the next cards.
void CardDeckBoosterController::reportCards(const Value& oUnpacked)
{
    Value oCards = std::exchange(_oRefusedCards, Value::list());
    for (const Value& card : oUnpacked.values())
        oCards.append(card);
    if (oCards.values().isEmpty())
        return;
    const auto keepForNext = [=, this] {
        for (const Value& card : oCards.values())
            _oRefusedCards.append(card);
    };
    _reports.remove_if([](const PendingWrite& report) { return !report.isRunning(); });
    _reports.emplace_back().start(CardGateway::putIntoBook(oCards), {}, untold(this, keepForNext), u"sortCards"_s);
}
