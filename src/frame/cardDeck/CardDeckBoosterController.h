#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <list>

class Data_v_card_deck_booster;

// The club's packs, and the cards that came out of them and are not filed in the book yet. While packs are being
// opened, and their cards shown, no others can be opened.
class CardDeckBoosterController : public EventDispatcher {
public:
    // The event that tells that packs() are to be shown anew.
    static constexpr Literal PACKS = u"packs";
    // The event that tells that the packs could not be read.
    static constexpr Literal PACKS_REFUSED = u"packsRefused";
    // Tells that the opening begins or ends.
    static constexpr Literal STATE = u"state";
    static constexpr Literal UNPACKED = u"unpacked";
    // The event that tells that the cards are on their way into the book.
    static constexpr Literal SORTED = u"sorted";

    struct Card {
        qint64 nCardId;
        int nAmount;
    };

    static CardDeckBoosterController* getInstance() { return single<CardDeckBoosterController>(); }
    // Forgets all packs and cards. Called at the end of the game.
    void destroy();

    void requestBooster();
    const QList<Ref<Data_v_card_deck_booster>>& packs() const { return _packs; }

    // Open one pack, or all of them. Cards that are still on view are filed first. A single pack counts as being opened
    // until its cards have been shown and endUnpacking() is called.
    void unpackBooster(qint32 nBoosterpackAccountId);
    void unpackAllBooster();
    void endUnpacking();
    bool bIsUnpacking() const { return _bIsUnpacking; }

    const QList<Card>& unpackedCards() const { return _unpackedCards; }
    // Whether all packs were opened together, which is not shown card by card.
    bool bAllUnpacked() const { return _bAllUnpacked; }
    void sortCards();

protected:
    void constructed() override;

private:
    void unpack(bool bAll, const Order& order);
    void onPacks(const Ref<DataVect>& rows);
    void onUnpacked(const Ref<DataVect>& rows);
    void tellTutorial();
    void onRefused();
    void dispatch(const QString& sType) { dispatchEvent(Event(sType)); }

    QList<Ref<Data_v_card_deck_booster>> _packs;
    QList<Card> _unpackedCards;
    // The unpacked cards as the server lists them: those on view, and filed ones of which the server could not be told
    // yet.
    Value _oCardsToSort = Value::list();
    Value _oCardsToReport = Value::list();
    bool _bIsUnpacking = false;
    bool _bAllUnpacked = false;

    PendingRead _getBooster;
    PendingWrite _unpackBooster;
    std::list<PendingWrite> _reports;
};
