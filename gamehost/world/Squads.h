#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

#include <QSet>

// Keeps the footballers of all clubs. The row files have only a few of them. The others are made up here.
class Squads {
public:
    explicit Squads(const Host& host) : _host(host) {}

    // Returns the club's footballers. It has 25, most of whom are made up when somebody first asks for them.
    QList<Value> of(const Value& clubId);

    // Returns how many more footballers the club may sign. Each auction that it leads takes a place, since it may bring
    // one.
    int freePlaces(const Value& club);
    // Returns the auctions in which the club's bid is the highest.
    QList<Value> auctionsLedBy(const Value& club) const;
    // Whether the footballer's club would have enough others without him, and a keeper among them. Borrowed ones don't
    // count, since they go home some day.
    bool canSpare(const Value& player);
    // Returns a shirt number that nobody in the club wears.
    int freeNumber(const Value& clubId);

    // Clears the figures of the last season.
    void beginSeason() const;
    // Called whenever the world's time goes on. Tells the client how strong the own club is, if the strength of one of
    // its footballers has changed.
    void moveOn();
    // Makes the footballer a little better at "def", "off" … If that is his own position, he also becomes stronger.
    void improveSkill(Value player, const QString& skill) const;
    // Changes the strength of all footballers of another manager's club by so much. Nobody gets stronger than the game
    // allows.
    void train(const Value& club, double change);
    // Writes how strong the club's best footballers are into its row, and into those of its coming matches.
    void tellStrength(Value club);
    // Makes the footballer as good with one foot as with the other.
    static void learnOtherFoot(Value player);
    // Sends the client all own footballers.
    void pushOwnPlayers();
    // Returns the wages for which a footballer would sign: higher ones for longer contracts.
    static Value contractOffers(double strength);
    // Sends the footballer to any other club. He gets another number if somebody wears his there. In the line-ups of the
    // club that he leaves, the best of the others takes his place.
    void leaveClub(Value player) const;
    // Sends the footballer to the club with that id.
    void joinClub(Value player, const Value& clubId) const;
    // Sells the footballer to another club, and returns what that pays.
    double sell(const Value& player) const;

    // Returns a new footballer of the club, for the caller to add to the rows. The seed decides all else about him.
    Value newPlayer(const Value& club, const QString& position, double strength, int number, quint32 seed) const;

private:
    // Makes up footballers until the club has as many as it needs in each position.
    void signMissing(const Value& club);
    // Gives the footballer's places and tasks to somebody else, in the presets of that club and for its coming matches.
    void replaceInLineUps(const Value& player, const Value& club) const;
    // Writes the club's strength into the rows of its coming matches.
    void tellInMatches(const Value& club) const;

    // The host's rows, gateway and clock.
    Host _host;
    // The ids of the clubs that have all their footballers.
    QSet<quint32> _completeClubs;
    // The strengths of the own footballers when the world moved on last.
    QList<double> _lastStrengths;
};
