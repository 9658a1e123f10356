#pragma once

#include "core/message/ComponentMessenger.h"

#include <QStringList>

// Counts for the loading bar which steps of the start-up are done. There are two phases, before a login and after it.
// The steps end in many places of the client, and in no fixed order. Listeners hear of each by
// PreloaderMessage::STEP_PASSED.
class PreloadObserver : public ComponentMessenger {
public:
    // The names of the phases, for the loading screen.
    static constexpr Literal PHASE1 = u"phase1";
    static constexpr Literal PHASE2 = u"phase2";

    static PreloadObserver* getInstance();

    // Called by whoever has finished a step of the start-up. A step of another phase does not count, nor does one that
    // was counted already.
    static void passStep(const QString& sStep);

    static QStringList buildPhase1Steps();
    // Returns the steps of the second phase, with those of the home screen if the game opens there.
    static QStringList buildPhase2Steps();

    // Begins a phase with these steps.
    void addSteps(const QStringList& aSteps);
    // Counts the step that the message names, before the listeners hear of it.
    void dispatchMessage(const ComponentMessageEvent& message) override;

    double getCurrentProgress() const;
    bool isPreloadingCompleted() const;

    // Forgets the listeners and the phase.
    void destroy();

private:
    // Throws an error if no phase has begun.
    void checkSteps() const;

    QStringList _aSteps;
    QStringList _aPassedSteps;
};
