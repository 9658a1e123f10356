#pragma once

#include "core/remoteservice/PendingRead.h"
#include "frame/news/container/SimpleEventContainer.h"

// News that show things on tiles.

// Shows what builders or the factory have finished.
class FinishedEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
};

// Tells of a new career level: what the club may do from now on, and a bonus.
class LevelEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    void buildButtons() override;
    bool bHasJump() const override { return false; }
    bool bHasCollect() const override { return bIsQueue() && !rewards().isEmpty(); }

private:
    void onFeatures(const Ref<DataVect>& records);
    void complete();
    void buildBonus();

    PendingRead _asking;
    // Whether all parts are built. Bonus and buttons stand below what the gateway says of the level, and so come last.
    bool _bIsComplete = false;
};
