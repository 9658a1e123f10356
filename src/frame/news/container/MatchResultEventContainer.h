#pragma once

#include "frame/news/container/SimpleEventContainer.h"

// Tells that a match is over: its score, what it has brought, and a reward. The news of a top performance, such as the
// goal of the day, look the same but for the score board.
class MatchResultEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    void buildButtons() override;
    void placeButtons(GUIElement* jump, GUIElement* collect) override { addRow({collect, jump}); }
    // Whether there is something to collect. After a match of the club there is a button even without a reward: it also
    // ends the event.
    bool bHasCollect() const override;
    // Also collects the reward, unless the player has done so.
    void onJump() override;

private:
    void addScoreBoard();
    // Adds how many people were in the stadium, how full it was, and whether more or fewer come than before.
    void addVisitors();
    // Adds the income and the other figures of the match, and beside them a trophy if there is one.
    void addFigures();
    // Adds the first reward of a one-on-one or a top performance, and the points for the ladder.
    void addFirstReward();
    // Whether the club has played the match in a league or a cup, and not as a one-on-one.
    bool bIsClubMatch() const;
    bool bIsTopPerformance() const;
};
