#pragma once

#include <QString>

// One screenful of a knock-out tree: a part ("division") of a round. Rounds and their parts count from 1.
struct KnockOutPage {
    int nRound = 0;
    int nDivision = 0;

    bool operator==(const KnockOutPage&) const = default;
};

// The pages of a tree, and the ways from one to the next.
struct KnockOutTree {
    enum Way { LEFT, TOP_LEFT, BOTTOM_LEFT, RIGHT, UP, DOWN };

    // The number of the tree's first round. It is above 1 in a cup that begins with other rounds.
    int nFirstRound = 1;
    // The number of the final, which is the last round.
    int nLastRound = 1;
    // The latest round that is drawn.
    int nReachedRound = 1;
    // The number of clubs in the first round.
    qint64 nClubs = 2;
    qint64 nMatchesPerPage = 1;

    // Returns the round's name, such as "Final" and "Semi-final", or its number within the tree.
    QString nameOf(int nRound) const;
    // Returns the number of pages on which the round is shown.
    int nDivisions(int nRound) const;
    // Whether there is a page that way. A diagonal way is open where both of its directions are.
    bool leads(Way way, const KnockOutPage& from) const;
    // Returns the page to which a way leads. To the right are the matches that the winners of this page play next. To
    // the left are those whose winners meet here; if they fill two pages, LEFT leads to the upper one. TOP_LEFT and
    // BOTTOM_LEFT lead to the pages above and below that. Up and down are the neighbouring pages of the same round.
    KnockOutPage next(Way way, const KnockOutPage& from) const;
};
