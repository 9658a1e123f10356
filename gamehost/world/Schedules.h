#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class Matches;
class Squads;
class YouthLeagues;
struct Call;

// Answers two calls, for which the constructor enters it at the gateway: one for a club's season, page by page and with
// the matches of its youth, and one for the line-ups of a youth match.
class Schedules {
public:
    Schedules(const Host& host, const Matches& matches, YouthLeagues& youth, const Squads& squads);

private:
    void answerPage(const Call& call, Answer& answer);
    void answerYouthReview(const Call& call, Answer& answer) const;
    void answerYouthLineUp(const Value& club, Answer& answer) const;

    Host _host;
    const Matches& _matches;
    YouthLeagues& _youth;
    const Squads& _squads;
};
