#pragma once

#include "core/message/ComponentMessenger.h"

#include <QStringList>

// Hears of the steps of the start-up, which end all over the client and in no fixed order, and counts those of the
// running phase. The loading bar listens.
class PreloadObserver : public ComponentMessenger {
public:
    static constexpr Literal PHASE1 = u"phase1";
    static constexpr Literal PHASE2 = u"phase2";

    static PreloadObserver* getInstance();

    // Counts a step of the start-up, for whoever has finished it. A step of another phase, or one that comes again,
    // counts for nothing.
    static void passStep(const QString& sStep);

    static QStringList buildPhase1Steps();
    // Returns the steps of the second phase. Those of the home screen are among them when the player arrives there.
    static QStringList buildPhase2Steps();

    // Begins a phase.
    void addSteps(const QStringList& aSteps);
    void dispatchMessage(const ComponentMessageEvent& message) override;

    double getCurrentProgress() const;
    bool isPreloadingCompleted() const;

    // Forgets the listeners and the phase.
    void destroy();

private:
    void checkSteps() const;

    QStringList _aSteps;
    QStringList _aPassedSteps;
};
