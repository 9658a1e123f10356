#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Rewards.h"

class Matches;
class Squads;
struct Call;

// Carries out cards that the club plays: on its footballers, its matches and itself.
class CardPlays {
public:
    CardPlays(const Ground& ground, Squads& squads, const Matches& matches);

    // Uses up the card that the club has played on a match, when the match has ended.
    void finish(const Value& match);

private:
    // Takes the card from the deck, if it is there, and gives career points for it.
    bool use(Answer& answer, const Value& card);
    // Hires somebody by a card. Refuses while the squad has no room for him.
    bool useForSomebodyNew(Answer& answer, const Value& card);
    // Plays the call's card on a match. A call without one takes back the card that was played there.
    void playOnMatch(const Call& call, Answer& answer);
    void urge(Value match, const Value& card, int side) const;
    void playOnPlayer(const Call& call, Answer& answer);
    void playOnClub(const Call& call, Answer& answer);
    void hireLoanPlayer(const Call& call, Answer& answer);
    void buyTopPlayer(const Call& call, Answer& answer);

    // Returns false if the card would do nothing for this footballer.
    bool affect(Value player, const Value& card, const Value& wishes) const;
    bool affectCondition(Value player, const Value& card) const;
    bool affectTalent(Value player, const Value& card) const;
    // Adds a new footballer to the squad.
    Value sign(Answer& answer, const QString& position, double strength, const Value& columns);
    Value card(const Call& call) const;

    Ground _ground;
    Squads& _squads;
    const Matches& _matches;
    Deck _deck;
    Rewards _rewards;
};
