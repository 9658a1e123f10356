#include "program/PhoneClient.h"

#include "Game_KQ.h"
#include "frame/GameController.h"
#include "game/records/DataTraining.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/window/Client.h"
#include "views/team/screens/training/TrainingPlanner.h"

#include <QApplication>
#include <QTimer>

#include <csignal>

namespace {

// Holds back all timers of the main thread, as Qt for Android does once the player leaves the client.
struct NoTimers : QObject {
    bool eventFilter(QObject*, QEvent* event) override { return event->type() == QEvent::Timer; }
};

void goHome()
{
    qApp->installEventFilter(new NoTimers);
    for (const Qt::ApplicationState state : {Qt::ApplicationInactive, Qt::ApplicationSuspended})
        Q_EMIT qApp->applicationStateChanged(state);
    // Qt for Android stops the whole event loop then, unless this variable is "0".
    if (qEnvironmentVariable("QT_BLOCK_EVENT_LOOPS_WHEN_SUSPENDED") != u"0")
        std::raise(SIGSTOP);
}

// Plans one day after the other, as quickly as a finger can.
class Player : public QObject {
public:
    Player()
    {
        constexpr int Pause = 200;
        _next.callOnTimeout(this, &Player::goOn);
        _next.start(Pause);
    }

private:
    void goOn()
    {
        const GameController* const game = GameController::getInstance();
        if (!game->bIsLoggedIn() || !game->bPreloadingCompleted())
            return;
        if (!_planner) {
            _planner = make<TrainingPlanner>();
            return _planner->load();
        }
        QStringList days;
        for (const Ref<Data_v_training>& day : _planner->days()) {
            if (_planner->bIsEditable(*day))
                days.append(day->weekday);
        }
        if (days.isEmpty())
            return;
        constexpr int Days = 3;
        if (_numPlanned == Days) {
            _next.stop();
            return goHome();
        }
        // Begins with the last day: today's first session may be over.
        _planner->selectSlot({days.at(days.size() - ++_numPlanned), 1, 1});
        _planner->choose(_planner->selectedSlot()->programId == 2 ? 3 : 2);
    }

    QTimer _next;
    Ref<TrainingPlanner> _planner;
    int _numPlanned = 0;
};

} // namespace

int runPhoneClient(int argc, char** argv)
{
    // A phone's store for secrets answers at once, and a desktop's may not be there.
    const MemorySecretStore secrets;
    return runClient(argc, argv, [] {
        make<Game_KQ>();
        new Player;
    });
}
