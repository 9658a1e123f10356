#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "gamehost/KnownCalls.h"
#include "play/Play.h"

// A screen that saves or reads something, and writes down how that ends: "done" or "refused". The calls "save" and
// "sample" are made up for tests.
struct Sender : Object {
    // Nobody can find out whether this was done if the answer is lost.
    void save()
    {
        order.start({RemoteService::getInstance()->processData(u"save"_s, u""_s), Trace::none()},
                    {this, &Sender::onDone}, onRefusal);
    }
    // Asks whether a name is free. The call looks like an order, but changes nothing.
    void check()
    {
        question.start(RemoteService::getInstance()->processData(u"checkClubname"_s, nullptr,
                                                                 Value::record({{u"clubname"_s, u"Otters"}})),
                       {this, &Sender::onDone}, onRefusal);
    }
    void read()
    {
        question.start(RemoteServiceCache::getInstance()->getData(u"sample"_s), {this, &Sender::onDone}, onRefusal);
    }
    void onDone() { ends.append(u"done"_s); }
    void onRefused() { ends.append(u"refused"_s); }

    PendingRead question;
    PendingWrite order;
    OnRefusal onRefusal = toldBy(this, &Sender::onRefused);
    QStringList ends;
};

// Begins at the login, with a host that counts the saves.
struct NetworkPlay : Play {
    void SetUp() override
    {
        KnownCalls::ofClient().allowForTests(u"processData save"_s);
        KnownCalls::ofClient().allowForTests(u"getData sample"_s);
        host.gateway().on(u"processData save"_s, [this](const Call&, Answer& answer) {
            ++nSaves;
            if (onSave)
                std::exchange(onSave, nullptr)(answer);
        });
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
    }
    // Whether the text appears in time.
    bool sees(const QString& text, double seconds = 2)
    {
        return driver->waitFor([&] { return driver->sees(text); }, seconds);
    }
    // Returns how the caller's call has ended.
    QString end()
    {
        driver->waitFor([&] { return !caller->ends.isEmpty(); });
        return std::exchange(caller->ends, {}).join(u' ');
    }

    // The saves that have reached the host.
    int nSaves = 0;
    // What the host does with the next save, and with no other.
    std::function<void(Answer&)> onSave;
    Ref<Sender> caller = make<Sender>();
};
