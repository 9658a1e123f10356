#pragma once

#include "frame/news/container/SimpleEventContainer.h"

// Tells that a match is over: the score board, what it has brought, and a reward. The best of a match day get news of
// this kind without a board.
class MatchResultEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    bool bHasCollect() const override;
    // Collects the reward too: a player who goes to see more of the match takes along what is his.
    void onJump() override;

private:
    void addScoreBoard();
    void addVisitors();
    void addResult();
    void addTorvelResult();
    bool bIsClubMatch() const;
};
