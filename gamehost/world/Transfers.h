#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class News;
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
    Transfers(const Host& host, Squads& squads, const News& news);

    // Takes back the club's bids, and clears its list of auctions, for a new manager.
    void withdrawOwnBids();
    // Ends the auctions that are due, begins new ones, and lets other clubs bid.
    void moveOn();

private:
    void answerSearch(const Call& call, Answer& answer) const;
    void answerWatchlist(const Call& call, Answer& answer) const;
    // Puts an auction on the player's list, or takes it off.
    void setFollowed(const Call& call, Answer& answer, bool isFollowed);
    void bid(const Call& call, Answer& answer);

    void startAuction(int number, double secondsLeft);
    void startFirstAuctions();
    // Makes up the past transfers of all clubs.
    void makeUpHistory();
    // Returns the player's footballers whom none of his line-ups names.
    QList<Value> withoutPlace() const;
    // Returns a club that can outbid the leader. It is not the one that sells the footballer.
    Value rivalIn(const Value& auction) const;
    // Lets another club bid, up to what the footballer is worth to the others.
    void letRivalBid(Value auction);
    // Tells the player that another club has bid more than his agent may.
    void tellOutbid(const Value& auction) const;
    // Makes room for a new auction on the player's list: one that is over goes.
    void dropEndedAuction(int mostFollowed);
    // Brings up to date what the own club has laid aside for an auction: the highest bid that its agent may make, as
    // long as the club leads. Returns what the club gets back; below 0, the club has to pay that.
    double updateReserve(const Value& auction);
    // Enters a club's bid. Its agent may go on bidding up to `limit`.
    void enterBid(Value auction, const Value& club, double amount, double limit) const;
    void enterBid(Value auction, const Value& club, double amount) const { enterBid(auction, club, amount, amount); }
    void endAuction(Value auction);
    // Pays for the footballer whose auction the own club has won, and takes him into the squad.
    void takeOver(Value auction);
    double nextDuration() const;
    // Whether the club's office can sign somebody so strong.
    bool canSign(const Value& player) const;
    // Returns the rules of the market, with the auctions that the player follows and how many more bids he may make.
    Value presentRules() const;
    // Returns the least that another club must bid to take the lead.
    double nextBid(const Value& auction) const;
    // Returns the least that the player may bid. If he leads, he can only raise his agent's limit.
    double minimumBid(const Value& auction) const;
    // Returns the bid that follows one of this amount: each is higher by the same factor.
    double raised(double amount) const;

    Host _host;
    Squads& _squads;
    const News& _news;
    Purse _purse;
    // The number of auctions up to now. It seeds the next footballer on offer.
    int _auctionCount = 0;
    // When other clubs last had the chance to bid.
    double _lastRivalTurn = 0;
    // For each auction, the most that one of the other clubs in it would pay.
    QHash<quint32, double> _rivalLimits;
    // The strength of the best footballer whom the club's present office can sign.
    double _strongestSigning = 0;
    // What the own club has laid aside, by auction.
    QHash<quint32, double> _reserved;
};
