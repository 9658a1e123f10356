#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"

class Construction;
class Leagues;
class Squads;
struct Call;

// Presents the clubs: trophies, name, logo and shirts. The player changes those of his own.
class ClubProfile {
public:
    ClubProfile(const Host& host, Squads& squads, const Construction& construction, Leagues& leagues);

    // Copies the club's logo into the rows of its matches.
    static void showLogoInMatches(const Rows& rows, const Value& club);

private:
    // Gets another club ready to be shown, and answers with its manager. The row files say which of the club's rows are
    // added to the answer.
    void visit(const Call& call, Answer& answer);
    void answerTrophies(const Call& call, Answer& answer) const;
    void search(const Call& call, Answer& answer) const;
    void rename(const Call& call, Answer& answer);
    void chooseNickname(const Call& call, Answer& answer) const;
    void chooseLogo(const Call& call, Answer& answer) const;
    void chooseJersey(const Call& call, Answer& answer) const;

    Host _host;
    Squads& _squads;
    const Construction& _construction;
    Leagues& _leagues;
    Purse _purse;
};
