#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class Matches;
class Squads;
struct Call;

// The column that marks a line-up whose match has begun, so that it stays as it is.
constexpr Literal KICKED_OFF = u"host_kicked_off";

// The places of a line-up: first those of the starters, then the bench.
constexpr int Starters = 11;
constexpr int Places = 16;
// Returns the column with the id of the footballer in that place. The first place is 1.
QString placeColumn(int number);

// Whether the footballer is neither barred from matches of that type nor injured. Whoever is only bruised can play.
bool canPlay(const Rows& rows, const Value& player, const QString& matchType);

// Keeps the line-ups with which clubs play. A line-up is a row with the ids of its footballers, the captain, the
// tactics and a card. Clubs are named by their ids.
class LineUps {
public:
    // Answers the calls about line-ups from now on.
    LineUps(const Host& host, Squads& squads, const Matches& matches);

    // Returns the line-up that a club has chosen for a match; undefined while it has none.
    Value chosen(const Value& match, const Value& club) const;
    // Returns the preset that a club has for matches of this kind; undefined for a club without presets.
    Value preset(const Value& match, const Value& club) const;
    // Returns the line-up with which a club plays a match, with all places filled. A club that has chosen none gets one.
    Value of(Value match, const Value& club);

    // Returns the strength of the eleven on the pitch, each in his place. `fitness` can say which share of his strength
    // a footballer shows today.
    double strength(const Value& lineUp, const std::function<double(const Value& player)>& fitness = {}) const;

private:
    // Answers with a club's line-ups: that for the match that was asked for, and those of its last matches.
    void answerLineUps(const Call& call, Answer& answer);
    // Answers with a club's line-ups for the matches that the call names.
    void answerLinked(const Call& call, Answer& answer);
    // Adds the club's line-up for a match. One that is still to come has a line-up only if the club has chosen it.
    void addLineUp(const Value& match, const Value& club, Answer& answer);
    // Answers with the line-up that the call brings, filled. Nothing is saved.
    void answerFilled(const Call& call, Answer& answer);
    // Saves the player's line-up for a match, in some of his presets, or both.
    void save(const Call& call, Answer& answer);
    // Saves the choices in those presets of the club.
    void savePresets(const Value& club, const Value& slots, const Value& choices) const;
    // Returns the line-up with which a club plays that has chosen none for the match. If the club plays a card, the
    // match is marked.
    Value usual(Value match, const Value& club);
    // Returns the line-up without those who can't play, and with the best of the others in all empty places.
    Value filled(const Value& lineUp, const QString& matchType);
    // Saves the choices as the club's line-up for that match, and returns it. The row also tells of the match, for the
    // lists of line-ups.
    Value write(Value match, const Value& club, const Value& choices);

    Host _host;
    Squads& _squads;
    const Matches& _matches;
};
