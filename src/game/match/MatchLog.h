#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/PerRun.h"
#include "runtime/value/Value.h"

// What the followed matches do, step by step, for whoever looks for a fault in them:
//
//     MatchLog::add(u"MiniTicker::initialise", nMatchId);
//
// While nobody listens, which is always so for players, it costs nothing.
class MatchLog {
public:
    using Receiver = Callback<const QString&>;

    // Sets the only receiver; an empty one ends the log.
    static void receiver(const Receiver& receiver) { _receiver = receiver; }

    template <class... Details>
    static void add(const Literal& sStep, const Details&... details)
    {
        if (!*_receiver)
            return;
        QString sText = sStep;
        ((sText += u' ' + Value(details).toText()), ...);
        // A copy is called, since the receiver may end the log meanwhile.
        const Receiver told = _receiver;
        told(sText);
    }

private:
    static inline PerRun<Receiver> _receiver;
};
