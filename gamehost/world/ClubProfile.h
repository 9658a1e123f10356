#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"

class Construction;
class Leagues;
class Matches;
class Squads;
struct Call;

// Presents the clubs: figures, trophies, name, logo and shirts. The player changes those of his own.
class ClubProfile {
public:
    ClubProfile(const Host& host, Squads& squads, const Construction& construction, const Matches& matches,
                Leagues& leagues);

    // Copies the club's logo into the rows of its matches.
    static void showLogoInMatches(const Rows& rows, const Value& club);

private:
    // Gets another club ready to be shown, and answers with its manager. The club's own rows are added to the answer as
    // the row files say.
    void visit(const Call& call, Answer& answer);
    void answerFigures(const Call& call, Answer& answer);
    Value figuresOfStaff(const Value& club) const;
    // Adds to the club's figures its transfers and records from before the host's start, which are made up.
    void inventPast(Value row, const QList<Value>& squad) const;
    void answerTrophies(const Call& call, Answer& answer) const;
    void search(const Call& call, Answer& answer) const;
    void rename(const Call& call, Answer& answer);
    void chooseNickname(const Call& call, Answer& answer) const;
    void chooseLogo(const Call& call, Answer& answer) const;
    void chooseJersey(const Call& call, Answer& answer) const;

    Host _host;
    Squads& _squads;
    const Construction& _construction;
    const Matches& _matches;
    Leagues& _leagues;
    Purse _purse;
    // When the host started.
    const double _hostStart;
};
