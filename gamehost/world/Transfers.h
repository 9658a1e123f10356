#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Squads;
struct Call;

// The transfer market. Other clubs bid as well, auctions end all day, and the winner gets the footballer.
//
//     getData "transferSearch" { offset, limit, filter: { ccode, talent, nature, type: { position },
//                                                         strength: { min, max }, age: { min, max } } }
//
// answers with footballers on offer, and tells in its meta data how many there are: "foundRows".
class Transfers {
public:
    Transfers(const Ground& ground, Squads& squads);

    // Takes back the club's bids, and clears its list of auctions, for a new manager.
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
    // Lays aside the highest bid that the own club's agent may make, as long as the club leads. Returns what the club
    // gets back, or below 0 what is laid aside.
    double reserve(const Value& auction);
    void putBid(Value auction, const Value& club, double amount) const;
    void end(Value auction);
    double timeToBid() const;
    Value config() const;
    double minimumBid(const Value& auction) const;

    Ground _ground;
    Squads& _squads;
    Purse _purse;
    // The number of auctions up to now. It seeds the next footballer on offer.
    int _offers = 0;
    // When the others have last thought about their bids.
    double _turn = 0;
    // The most that anybody else would pay, by auction.
    QHash<quint32, double> _limits;
    // What the own club has laid aside, by auction.
    QHash<quint32, double> _reserved;
};
