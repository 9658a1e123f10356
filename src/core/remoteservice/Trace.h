#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>
#include <optional>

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
// The best mark is one that only this order leaves, and that stays when the ordered thing has ended. Where the gateway gives none,
// the trace names the text of a place, such as "text_look_packs": "your packs". If the client can't tell whether it was done, the
// player reads to look there first, and not to try again.
//
// The screen may be gone when it is asked: a trace knows its values, and never "this".
class Trace {
public:
    // The write sets what the player has chosen. Sent again, it does nothing twice.
    static Trace again() { return Trace(AMFPHPRequest::WhenLost::SendAgain); }
    // Nobody can tell, as before the login. The player reads that something went wrong.
    static Trace none() { return Trace(AMFPHPRequest::WhenLost::AskPlayer); }

    // Nobody can tell, but the player can look.
    static Trace look(const QString& sPlace)
    {
        return {nullptr, [](const DataVect&) { return std::nullopt; }, sPlace};
    }

    // With a place, the mark is one that other orders change too: after one in between, it tells nothing.
    template <GivesValue F>
    Trace(const F& mark, const QString& sPlace = {}) : _mark(mark),
                                                       _sPlace(sPlace)
    {}
    // Without a read, isDone asks the stores. It answers true or false, or std::nullopt where it can't tell.
    Trace(const Ref<RPCRequest>& read, const std::function<std::optional<bool>(const DataVect& rows)>& isDone,
          const QString& sPlace = {})
        : _read(read),
          _isDone(isDone),
          _sPlace(sPlace)
    {}

    AMFPHPRequest::WhenLost whenLost() const { return _whenLost; }
    // Remembers how things stand before the write.
    void begin();
    // The rows to be read for it, or none.
    const Ref<RPCRequest>& read() const { return _read; }
    // None where the player has to look himself.
    std::optional<bool> isDone(const DataVect& rows, bool bWereOthers) const;
    const QString& sPlace() const { return _sPlace; }

private:
    explicit Trace(AMFPHPRequest::WhenLost whenLost) : _whenLost(whenLost) {}

    AMFPHPRequest::WhenLost _whenLost = AMFPHPRequest::WhenLost::LeaveToMaker;
    std::function<Value()> _mark;
    QString _before;
    Ref<RPCRequest> _read;
    std::function<std::optional<bool>(const DataVect&)> _isDone;
    QString _sPlace;
};
