#include "runtime/time/SideWork.h"

#include "runtime/base/Error.h"

#include <QCoreApplication>
#include <QPointer>
#include <QSemaphore>
#include <QThreadPool>

// Returns the one thread for all side work, which ends with the client.
static QThreadPool* thread()
{
    static QPointer<QThreadPool> pool;
    if (!pool) {
        pool = new QThreadPool(QCoreApplication::instance());
        pool->setMaxThreadCount(1);
    }
    return pool;
}

Ref<SideWork> SideWork::start(const std::function<void()>& work, const Callback<>& onDone)
{
    const Ref<SideWork> self = make<SideWork>();
    self->_onDone = onDone;
    self->_self = self;
    // Gives the second thread only the address, since it must not change the count of an object's holders.
    SideWork* const address = self.get();
    const auto workIfNeeded = [work, isNeeded = self->_isNeeded] {
        if (*isNeeded)
            work();
    };
    if (dynamic_cast<ManualClock*>(&Clock::current())) {
        // The timer waits for the work, so that its end always comes at the same moment.
        const auto isDone = std::make_shared<QSemaphore>();
        thread()->start([=] {
            workIfNeeded();
            isDone->release();
        });
        self->_finishing.start(0, {address, [=] {
                                       isDone->acquire();
                                       address->finish();
                                   }});
    } else {
        thread()->start([=] {
            workIfNeeded();
            QMetaObject::invokeMethod(
                QCoreApplication::instance(), [=] { address->finish(); }, Qt::QueuedConnection);
        });
    }
    return self;
}

void SideWork::finish()
{
    const Ref<SideWork> held = std::exchange(_self, nullptr);
    const Callback<> onDone = std::exchange(_onDone, {});
    guard([&] { onDone(); });
}
