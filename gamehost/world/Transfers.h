#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Squads;
struct Call;

// The transfer market. Others bid as well, auctions end while one looks, and who has won gets his player.
//
//     getData "transferSearch" { offset, limit, filter: { ccode, talent, nature, type: { position },
//                                                         strength: { min, max }, age: { min, max } } }
//
// answers players on offer, and in its meta data how many there are: "foundRows".
class Transfers {
public:
    Transfers(const Ground& ground, Squads& squads);

    // The club has a new manager.
    void withdrawOwnBids();
    void moveOn();

private:
    void search(const Call& call, Answer& answer) const;
    void answerWatchlist(const Call& call, Answer& answer) const;
    void watch(const Call& call, Answer& answer, bool isSet);
    void bid(const Call& call, Answer& answer);

    void offer(int number, double secondsLeft);
    void offerFirstOnes();
    void makeHistory();
    // Lets another club bid, for up to that share of the footballer's value.
    void rivalBids(Value auction, double mostOfValue);
    // Keeps back what the own club's agent may pay while it leads, and says what comes back when it is outbid.
    double reserve(const Value& auction);
    void putBid(Value auction, const Value& club, double amount) const;
    void end(Value auction);
    double timeToBid() const;
    Value config() const;
    double minimumBid(const Value& auction) const;

    Ground _ground;
    Squads& _squads;
    Purse _purse;
    int _offers = 0;
    // When the others have last thought about their bids.
    double _turn = 0;
    // The most that anybody else would pay, by auction.
    QHash<quint32, double> _limits;
    // What the own club has laid aside, by auction.
    QHash<quint32, double> _reserved;
};
