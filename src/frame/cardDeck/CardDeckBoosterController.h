#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <list>

class Data_v_card_deck_booster;

// Opens the club's packs. The cards that come out of them are shown until they are filed into the card book. While a
// pack is being opened, no other one can be.
class CardDeckBoosterController : public EventDispatcher {
public:
    // The event that tells that packs() are to be shown anew.
    static constexpr Literal PACKS = u"packs";
    // The event that tells that the packs could not be read.
    static constexpr Literal PACKS_REFUSED = u"packsRefused";
    // The event that tells that bIsUnpacking() has changed.
    static constexpr Literal UNPACKING_CHANGED = u"state";
    // The event that tells that unpackedCards() are there.
    static constexpr Literal UNPACKED = u"unpacked";
    // The event that tells that the unpacked cards are filed.
    static constexpr Literal SORTED = u"sorted";

    struct Card {
        qint64 nCardId;
        int nAmount;
    };

    static CardDeckBoosterController* getInstance() { return single<CardDeckBoosterController>(); }
    // Forgets all packs and cards, when the player logs out or the client begins anew. The object itself lives on.
    void destroy();

    // Reads the packs anew.
    void requestBooster();
    const QList<Ref<Data_v_card_deck_booster>>& packs() const { return _packs; }

    // Open one pack, named by the id of its row, or all of them. Cards that are still shown are filed first. A single
    // pack counts as being opened until endUnpacking() is called, once all of its cards have appeared.
    void unpackBooster(qint64 nBoosterpackAccountId);
    void unpackAllBooster();
    void endUnpacking();
    bool bIsUnpacking() const { return _bIsUnpacking; }

    const QList<Card>& unpackedCards() const { return _unpackedCards; }
    // Whether all packs were opened together, which is not shown card by card.
    bool bAllUnpacked() const { return _nOpenedPack == AllPacks; }
    // Files the unpacked cards into the book.
    void sortCards();

protected:
    void constructed() override;

private:
    static constexpr qint64 AllPacks = -1;

    void unpack(qint64 nPack, const Order& order, const QString& sLoading);
    void onPacks(const Ref<DataVect>& rows);
    void onUnpacked(const Ref<DataVect>& rows);
    void reportCards(const Value& oUnpacked);
    void tellTutorial();
    void onRefused();
    void dispatch(const QString& sType) { dispatchEvent(Event(sType)); }

    QList<Ref<Data_v_card_deck_booster>> _packs;
    QList<Card> _unpackedCards;
    // Cards of which the server did not want to hear that they are filed. They are sent again with the next ones.
    Value _oRefusedCards = Value::list();
    bool _bIsUnpacking = false;
    // The pack that was opened last, or AllPacks.
    qint64 _nOpenedPack = AllPacks;

    PendingRead _getBooster;
    PendingWrite _unpackBooster;
    // Tell the server which cards are filed. One may still be on its way when the next one leaves.
    std::list<PendingWrite> _reports;
};
