/*
 * Keeps the list of steps of the current phase and the list of those passed, and derives progress
 * and completion from their sizes. A step reported through passStep() goes through
 * dispatchMessage(), which filters it before listeners hear of it. addSteps() must come before any
 * question about progress.
 */
#include "game/loading/PreloadObserver.h"

#include "core/debugging/GUIDebugOutput.h"
#include "core/error/GameError.h"
#include "core/message/PreloaderMessage.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

// Holds the observer of the running start. destroy() ends it, and the next start gets a new one.
Ref<PreloadObserver>& current()
{
    struct Holder : Object {
        Ref<PreloadObserver> observer;
    };
    return single<Holder>()->observer;
}

template <std::size_t N>
void append(QStringList& steps, const Literal (&more)[N])
{
    steps.append(QStringList(std::begin(more), std::end(more)));
}

} // namespace

PreloadObserver* PreloadObserver::getInstance()
{
    // A reference to the holder's own field, so that the assignment below keeps the new observer
    // alive for later callers.
    Ref<PreloadObserver>& observer = current();
    if (!observer)
        observer = make<PreloadObserver>();
    return observer;
}

void PreloadObserver::passStep(const QString& sStep)
{
    getInstance()->dispatchMessage(ComponentMessageEvent(PreloaderMessage::STEP_PASSED, sStep));
}

QStringList PreloadObserver::buildPhase1Steps()
{
    QStringList steps;
    append(steps, Core_Enum_PreloaderSteps::BEFORE_LOGIN);
    return steps;
}

QStringList PreloadObserver::buildPhase2Steps()
{
    QStringList steps;
    append(steps, Core_Enum_PreloaderSteps::AFTER_LOGIN);
    // Only a sign-on with another view leaves the home screen's steps out. They would never be
    // passed there, and the phase could not complete.
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    // With a single sign-on (sso) the server names the view on which the game opens.
    if (!config || !config->sso || config->sso_view == u"home")
        append(steps, Core_Enum_PreloaderSteps::HOME_SCREEN);
    return steps;
}

void PreloadObserver::addSteps(const QStringList& aSteps)
{
    _aSteps = aSteps;
    _aPassedSteps.clear();
}

void PreloadObserver::dispatchMessage(const ComponentMessageEvent& message)
{
    const QString step = message.data().toText();
    // Keeps the passed steps a subset without duplicates, so progress can't exceed 1. The names
    // given to addSteps() must differ, too: one listed twice is passed once, and the sizes would
    // never be equal.
    if (!_aSteps.contains(step) || _aPassedSteps.contains(step))
        return;
    _aPassedSteps.append(step);
    ComponentMessenger::dispatchMessage(message);
}

void PreloadObserver::checkSteps() const
{
    // With no steps, progress would be 0 divided by 0, and a phase that never began would count as
    // completed.
    Precondition::checkBool(!_aSteps.isEmpty(), u"Preload steps not defined!"_s);
}

double PreloadObserver::getCurrentProgress() const
{
    checkSteps();
    if (!_aPassedSteps.isEmpty())
        GUIDebugOutput::addOutput(u"PreloadObserver: Progress %1/%2"_s.arg(_aPassedSteps.size()).arg(_aSteps.size()));
    // With 3 of 12 steps passed this gives 0.25; a division of whole numbers would give 0 until
    // the last step.
    return double(_aPassedSteps.size()) / double(_aSteps.size());
}

bool PreloadObserver::isPreloadingCompleted() const
{
    checkSteps();
    return _aPassedSteps.size() == _aSteps.size();
}

void PreloadObserver::destroy()
{
    // Clearing current() may drop the last other reference, so this one keeps the object alive
    // until the function returns.
    const Ref<PreloadObserver> self = this;
    ComponentMessenger::destroy();
    if (current() == self)
        current() = nullptr;
}
