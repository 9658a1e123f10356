#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>

template <class F>
concept GivesValue = std::is_invocable_r_v<Value, F>;

// What a write leaves behind. When its answer is lost, the client finds out by it whether the write was done. Either something
// in the client's stores that is another afterwards:
//
//     [nCardId] { return UtilsCard::holding(nCardId); }
//
// or a question to rows that only the screen reads:
//
//     {RemoteServiceCache::getInstance()->getData(u"jobs"_s), [n](const DataVect& rows) { return rows.length() > n; }}
//
// The screen may be gone when it is asked: a trace knows its values, and never "this".
class Trace {
public:
    // The write sets what the player has chosen. Sent again, it does nothing twice.
    static Trace again() { return Trace(AMFPHPRequest::WhenLost::SendAgain); }
    // Nobody can tell, as before the login. The player reads that something went wrong.
    static Trace none() { return Trace(AMFPHPRequest::WhenLost::AskPlayer); }

    template <GivesValue F>
    Trace(const F& mark) : _mark(mark)
    {}
    Trace(const Ref<RPCRequest>& read, const std::function<bool(const DataVect& rows)>& isDone)
        : _read(read),
          _isDone(isDone)
    {}

    AMFPHPRequest::WhenLost whenLost() const { return _whenLost; }
    // Remembers how things stand before the write.
    void begin();
    // The rows to be read for it, or none.
    const Ref<RPCRequest>& read() const { return _read; }
    bool isDone(const DataVect& rows) const;

private:
    explicit Trace(AMFPHPRequest::WhenLost whenLost) : _whenLost(whenLost) {}

    AMFPHPRequest::WhenLost _whenLost = AMFPHPRequest::WhenLost::LeaveToMaker;
    std::function<Value()> _mark;
    QString _before;
    Ref<RPCRequest> _read;
    std::function<bool(const DataVect&)> _isDone;
};
