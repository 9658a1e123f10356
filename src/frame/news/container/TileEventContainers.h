#pragma once

#include "core/remoteservice/PendingRead.h"
#include "frame/news/container/SimpleEventContainer.h"

// News that show things on tiles.

// Shows the buildings or the fan articles that are finished.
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
    // A level was not reached at any place to which a button could lead.
    bool bHasJump() const override { return false; }
    bool bHasCollect() const override { return bIsInBubble() && !rewards().isEmpty(); }

private:
    // Shows what the club may do from this level on.
    void onFeatures(const Ref<DataVect>& records);
    // Builds what stands below the features: the bonus and the buttons.
    void buildRest();
    void buildBonus();

    PendingRead _featuresCall;
    // Whether the features are there, or none will come. Until then nothing is built below them.
    bool _bFeaturesAreRead = false;
};
