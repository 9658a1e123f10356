#include "game/rules/KnockOutTree.h"

#include <gtest/gtest.h>

using Tree = KnockOutTree;

// A tree of 32 clubs. Its first round has four pages, the second one two, and all later ones have one page. The latest
// round that is drawn is the third.
static const Tree tree = {.nLastRound = 5, .nReachedRound = 3, .nClubs = 32, .nMatchesPerPage = 4};

TEST(KnockOutTree, HasAPageForEachColumnOfMatches)
{
    EXPECT_EQ(tree.nDivisions(1), 4);
    EXPECT_EQ(tree.nDivisions(2), 2);
    EXPECT_EQ(tree.nDivisions(3), 1);
    EXPECT_EQ(tree.nDivisions(5), 1);
    // Other rounds can come before the first knock-out round.
    const Tree late = {.nFirstRound = 7, .nLastRound = 10, .nReachedRound = 8, .nClubs = 16, .nMatchesPerPage = 4};
    EXPECT_EQ(late.nDivisions(7), 2);
    EXPECT_FALSE(late.leads(Tree::LEFT, {7, 1}));
    // Five clubs play in a tree for eight, whose first round has four matches.
    EXPECT_EQ((Tree{.nClubs = 5, .nMatchesPerPage = 1}.nDivisions(1)), 4);
    // Numbers that no server should send.
    EXPECT_EQ((Tree{.nClubs = 4, .nMatchesPerPage = 0}.nDivisions(1)), 2);
    EXPECT_EQ((Tree{.nClubs = 0}.next(Tree::RIGHT, {2000000000, 7})), (KnockOutPage{1, 1}));
}

// The winners on two pages of a round meet on one page of the next. From there LEFT leads to the upper one of the two,
// TOP_LEFT and BOTTOM_LEFT to the pages above and below that, but only where UP or DOWN leads somewhere, too.
TEST(KnockOutTree, LeadsOnlyToPagesThatExist)
{
    struct Case {
        Tree::Way way;
        // The round, and the number of the page within it.
        KnockOutPage from;
        bool bLeads;
        // The page that next() returns. Where the way leads nowhere, it is still a page of the tree.
        KnockOutPage next;
    };
    for (const Case& c : {
             Case{Tree::LEFT, {1, 2}, false, {1, 3}},
             {Tree::LEFT, {2, 2}, true, {1, 3}},
             {Tree::TOP_LEFT, {2, 2}, true, {1, 2}},
             {Tree::TOP_LEFT, {2, 1}, false, {1, 1}},
             {Tree::BOTTOM_LEFT, {2, 1}, true, {1, 2}},
             {Tree::BOTTOM_LEFT, {2, 2}, false, {1, 4}},
             {Tree::RIGHT, {1, 4}, true, {2, 2}},
             {Tree::RIGHT, {3, 1}, false, {4, 1}},
             {Tree::UP, {1, 1}, false, {1, 1}},
             {Tree::UP, {1, 3}, true, {1, 2}},
             {Tree::DOWN, {1, 3}, true, {1, 4}},
             {Tree::DOWN, {1, 4}, false, {1, 4}},
         }) {
        SCOPED_TRACE(testing::Message() << c.way << " from " << c.from.nRound << '/' << c.from.nDivision);
        EXPECT_EQ(tree.leads(c.way, c.from), c.bLeads);
        EXPECT_EQ(tree.next(c.way, c.from), c.next);
    }
}
