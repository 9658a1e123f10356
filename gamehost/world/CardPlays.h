#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Rewards.h"

class Matches;
class Squads;
struct Call;

// Carries out cards that the club plays: on its footballers, its matches and itself.
class CardPlays {
public:
    CardPlays(const Host& host, Squads& squads, const Matches& matches);

    // Uses up the card that the club has played on a match, when the match has ended.
    void finish(const Value& match);

private:
    // Takes the card from the deck and gives career points for it. Refuses the call and returns false if the club has
    // no such card to play.
    bool use(Answer& answer, const Value& card);
    // Does the same for a card that brings another footballer, and also refuses while the squad has no room for him.
    bool useForNewcomer(Answer& answer, const Value& card);
    // Plays the call's card on a match. A call without one takes back the card that was played there.
    void playOnMatch(const Call& call, Answer& answer);
    // Changes how the match goes from now on, by the card that this side, 1 or 2, has played.
    void applyToMatch(Value match, const Value& card, int side) const;
    void playOnPlayer(const Call& call, Answer& answer);
    void playOnClub(const Call& call, Answer& answer);
    void hireLoanPlayer(const Call& call, Answer& answer);
    void buyTopPlayer(const Call& call, Answer& answer);

    // Whether a card of the same kind was played on the footballer too short a time ago.
    bool isResting(const Value& player, const Value& card) const;
    // Give the footballer what the card promises. Return false if the card would do nothing for him.
    bool applyToPlayer(Value player, const Value& card, const Value& parameters) const;
    bool applyToCondition(Value player, const Value& card) const;
    bool applyToInjury(Value player, const Value& card) const;
    bool applyToTalent(Value player, const Value& card) const;
    // Returns how strong the footballer is whom a usual loan card brings.
    double loanStrength();
    // Adds a new footballer to the squad, with these columns besides those that all have.
    Value sign(Answer& answer, const QString& position, double strength, const Value& columns);
    // Returns the card that the call names.
    Value card(const Call& call) const;

    Host _host;
    Squads& _squads;
    const Matches& _matches;
    Deck _deck;
    Rewards _rewards;
};
