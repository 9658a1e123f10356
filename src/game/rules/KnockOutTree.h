#pragma once

#include <QString>

// One screenful of a knock-out tree: a part ("division") of a round. Both count from 1.
struct KnockOutPage {
    int nRound = 0;
    int nDivision = 0;

    bool operator==(const KnockOutPage&) const = default;
};

// The pages of a tree, and the ways from one to the next.
struct KnockOutTree {
    enum Way { LEFT, TOP_LEFT, BOTTOM_LEFT, RIGHT, UP, DOWN };

    int nFirstRound = 1;
    // The number of the final, which is the last round.
    int nLastRound = 1;
    // The latest round that is drawn.
    int nReachedRound = 1;
    // The number of clubs in the first round.
    qint64 nClubs = 2;
    qint64 nMatchesPerPage = 1;

    // Returns the round's name, such as "Final" and "Semi-final", or its number.
    QString nameOf(int nRound) const;
    // Returns on how many pages the round is shown.
    int nDivisions(int nRound) const;
    // Whether there is a page that way.
    bool leads(Way way, const KnockOutPage& from) const;
    // Returns the page to which a way leads: to the matches whose winners meet on the page, to those that its winners
    // play next, or to its neighbours.
    KnockOutPage next(Way way, const KnockOutPage& from) const;
};
