#include "frame/cardDeck/CardDeckBoosterController.h"

#include "game/gateway/CardGateway.h"
#include "game/records/DataCard.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/ResetSingles.h"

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
    _oCardsToSort = _oCardsToReport = Value::list();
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

void CardDeckBoosterController::unpackBooster(qint32 nBoosterpackAccountId)
{
    unpack(Packs::One, CardGateway::openPack(nBoosterpackAccountId));
}

void CardDeckBoosterController::unpackAllBooster() { unpack(Packs::All, CardGateway::openAllPacks()); }

void CardDeckBoosterController::unpack(Packs packs, const Order& order)
{
    if (_bIsUnpacking)
        return;
    sortCards();
    _bIsUnpacking = true;
    _bAllUnpacked = packs == Packs::All;
    dispatch(UNPACKING_CHANGED);
    _unpackBooster.start(order, {this, &CardDeckBoosterController::onUnpacked},
                         {this, &CardDeckBoosterController::onRefused}, u"unpackBooster"_s);
}

void CardDeckBoosterController::onUnpacked(const Ref<DataVect>& rows)
{
    // No rows: the answer was lost, and nobody can tell which cards were in the pack. They are in the deck already.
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
    _oCardsToSort = unpacked->cards;
    _unpackedCards.clear();
    for (const Value& card : unpacked->cards.values()) {
        // A card that came out several times is shown once, with its amount.
        const qint64 nCardId = card[u"id"_s].toInt();
        const int nAmount = card[u"cnt"_s].toInt();
        const auto known = std::ranges::find(_unpackedCards, nCardId, &Card::nCardId);
        if (known != _unpackedCards.end())
            known->nAmount += nAmount;
        else
            _unpackedCards.append({nCardId, nAmount});
    }
    dispatch(UNPACKED);
    if (_bAllUnpacked)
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

// Tells the server at once, since the player may log out. Cards that it refuses are sent again with the next ones.
void CardDeckBoosterController::sortCards()
{
    _unpackedCards.clear();
    Value oCards = std::exchange(_oCardsToReport, Value::list());
    for (const Value& card : std::exchange(_oCardsToSort, Value::list()).values())
        oCards.append(card);
    if (!oCards.values().isEmpty()) {
        const auto keep = [=, this] {
            for (const Value& card : oCards.values())
                _oCardsToReport.append(card);
        };
        _reports.remove_if([](const PendingWrite& report) { return !report.isRunning(); });
        _reports.emplace_back().start(CardGateway::putIntoBook(oCards), {}, untold(this, keep), u"sortCards"_s);
    }
    dispatch(SORTED);
}
