#pragma once

#include "frame/news/container/SimpleEventContainer.h"

// News that bring a reward.

// Shows the figures of a reward. It can be collected in the log as well.
class SimpleRewardEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    bool bHasCollect() const override { return !rewards().isEmpty(); }
    void placeButtons(GUIElement* jump, GUIElement* collect) override;
};

// Tells of the reward for a friend who has come to the game.
class TafRewardedEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    double nTextWidth() const override;
    void buildContent() override;
    bool bHasCollect() const override { return bIsInBubble() && !rewards().isEmpty(); }
    bool bCollectsInContent() const override { return true; }
};

// Tells of a cup or a league that the club has won: prize money and bonuses, and the trophy.
class CupsWonEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    bool bHasJump() const override { return false; }
    // A title without a reward is collected too: that ends the event.
    bool bHasCollect() const override { return bIsInBubble(); }
};

// Shows the trophy of a one-on-one cup, with the text beside it.
class TrophyEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
    QString getEventText() const override;
    bool bHasCollect() const override { return bIsInBubble() && !rewards().isEmpty(); }
    bool bCollectsInContent() const override { return true; }
};
