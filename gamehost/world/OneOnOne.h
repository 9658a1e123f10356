#pragma once

#include "gamehost/world/Ladder.h"
#include "gamehost/world/Rewards.h"
#include "gamehost/world/Tournament.h"
#include "runtime/value/Value.h"

class Honours;
class Leagues;
class Matches;
class News;
struct Call;

// Lets one manager play against another: challenges, the search for an opponent, and cups, which the gateway calls
// chains. Of four clubs that the player challenges one refuses and one never answers (by their ids), the others accept
// within seconds.
class OneOnOne {
public:
    OneOnOne(const Ground& ground, Matches& matches, Leagues& leagues, const News& news, const Honours& honours);

    void moveOn();
    // Must follow the end of a match: a manager who has won a round of his cup goes on.
    void finish(const Value& match);
    // Challenges the player at once, for tests. Returns an undefined value where he is busy.
    Value challengePlayer(const Value& rival);

private:
    // The state row has its columns twice: those about a cup's match end with this suffix, the others with none ("").
    static constexpr Literal CUP = u"_cup";

    void invite(const Call& call, Answer& answer);
    void search(const Call& call, Answer& answer);
    void cancel(const Call& call, Answer& answer);
    void cancelSearch(const Call& call, Answer& answer);
    void accept(const Call& call, Answer& answer);
    void deny(const Call& call, Answer& answer);
    void startChain(const Call& call, Answer& answer);
    void cancelChain(const Call& call, Answer& answer);
    void answerState(const Call& call, Answer& answer) const;

    Value own() const;
    Value anyRival(quint32 seed) const;
    Value running(const QString& suffix) const { return _state[u"running_torvel_1on1"_s + suffix]; }
    // Returns the running search for an opponent; undefined if there is none, for which the row may also have id 0.
    Value queued(const QString& suffix) const;
    bool isBusy() const;
    // Returns what the next match costs, in stars and in match points.
    Value stake(const QString& suffix) const;
    bool pay(Answer& answer, const Value& costs, const QString& type, int times = 1);
    void giveBack(const Value& wish);

    Value arrange(const Value& first, const Value& second, const QString& type, const Value& options);
    void play(const QString& suffix, Value arrangement);
    void end(const QString& suffix);
    void forgetRequest();
    void moveOn(const QString& suffix);
    void finishRound(Value chain, bool isWon);
    void tell();
    // Gives the player a pack for having won more matches in a day than anybody else.
    void rewardDay() const;
    void tellEvent(const QString& name, const Value& arrangement);

    bool settleBets();
    void payBet(const Value& bet, const QString& kind);
    int tierOf(const Value& chain) const;

    Ground _ground;
    Matches& _matches;
    const News& _news;
    const Honours& _honours;
    Rewards _rewards;
    Ladder _ladder;
    Value _state;
    Tournament _tournament;
    // The special cups whose teams have not played yet.
    QList<Value> _bets;
    // When the player was there last.
    double _seen;
    double _nextChallenge;
};
