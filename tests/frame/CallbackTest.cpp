#include "core/datas/DataVect.h"
#include "game/calls/CallbackController.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

struct Controller : CallbackController {
    using CallbackController::triggerCallbacks;
};

struct Caller : Object {
    explicit Caller(const QString& name) : name(name) {}
    void onData(DataVect* dataVect, bool bFailed)
    {
        log.append(name + (dataVect ? u"+"_s : QString()) + (bFailed ? u"!"_s : QString()));
        if (then)
            then();
    }
    CallbackController::DataCallback callback() { return {this, &Caller::onData}; }

    QString name;
    std::function<void()> then;
    static inline QStringList log;
};

QString heard() { return std::exchange(Caller::log, {}).join(u' '); }

} // namespace

TEST(CallbackController, CallsByTypeAsOftenAsAdded)
{
    const auto controller = make<Controller>();
    const auto a = make<Caller>(u"a"_s), b = make<Caller>(u"b"_s);
    controller->addCallback(u"load"_s, a->callback());
    controller->addCallback(u"load"_s, b->callback());
    controller->addCallback(u"load"_s, a->callback());
    controller->triggerCallbacks(u"load"_s, make<DataVect>());
    controller->triggerCallbacks(u"save"_s);
    EXPECT_EQ(heard(), u"a+ b+ a+");

    controller->removeCallback(u"load"_s, a->callback());
    controller->triggerCallbacks(u"load"_s, nullptr, true);
    EXPECT_EQ(heard(), u"b! a!");

    controller->destroy();
    controller->triggerCallbacks(u"load"_s);
    EXPECT_EQ(heard(), u"");
}

TEST(CallbackController, MayChangeWhileItCalls)
{
    Ref<Controller> controller = make<Controller>();
    const auto a = make<Caller>(u"a"_s), b = make<Caller>(u"b"_s), d = make<Caller>(u"d"_s);
    Ref<Caller> c = make<Caller>(u"c"_s);
    for (Caller* caller : {a.get(), b.get(), c.get()})
        controller->addCallback(u"load"_s, caller->callback());
    // Who leaves takes nobody's turn; who comes is called as well, and who is gone is not.
    a->then = [&] {
        controller->removeCallback(u"load"_s, a->callback());
        controller->addCallback(u"load"_s, d->callback());
        c = nullptr;
    };
    controller->triggerCallbacks(u"load"_s);
    EXPECT_EQ(heard(), u"a b d");

    b->then = [&] {
        controller->destroy();
        controller = nullptr;
    };
    controller->triggerCallbacks(u"load"_s);
    EXPECT_EQ(heard(), u"b");
}
