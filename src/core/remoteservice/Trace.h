#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>
#include <optional>

template <class F>
concept GivesValue = std::is_invocable_r_v<Value, F>;

// The trace that an order leaves behind. When the answer is lost, the client finds out by it whether the order was
// done. It is either a value in the client's stores that the order changes:
//
//     [] { return DataStorage::dataAccount()->package_duration; }
//
// or a question to rows that only the screen reads:
//
//     {BankGateway::deals(), [n](const DataVect& rows) { return rows.length() > n; }}
//
// No other order of the player comes in between, but time may pass until the connection is back: what was ordered
// may have ended, and the server does much by itself. So choose what only this order changes, and for good. Where there
// is nothing like that, the trace names the text of a place, such as "text_look_packs": "your packs". Then the player
// reads that he should look there before he tries again.
//
// The screen may be gone when the trace is asked, so its functions capture values, and never "this".
class Trace {
public:
    // Makes the trace of an order that only sets what the player has chosen: sent again, it does nothing twice.
    static Trace sendAgain() { return Trace(AMFPHPRequest::WhenLost::SendAgain); }
    // Makes a trace that says nothing, as before the login. The player reads that something went wrong.
    static Trace none() { return Trace(AMFPHPRequest::WhenLost::AskPlayer); }

    // Makes a trace that says nothing, while the player can look at a place to see what became of his order.
    static Trace look(const QString& sPlace)
    {
        return {nullptr, [](const DataVect&) { return std::nullopt; }, sPlace};
    }

    // Makes a trace of a value in the stores, which the order changes.
    template <GivesValue F>
    Trace(const F& value) : _value(value)
    {}
    // Makes a trace of a stock from which only the order takes, such as the club's stars. If there is more in it than
    // before, the server has added something, and nobody can tell.
    static Trace taken(const std::function<double()>& stock, const QString& sPlace)
    {
        Trace trace([=] { return Value(stock()); });
        trace._bIsStock = true;
        trace._sPlace = sPlace;
        return trace;
    }
    // Makes a trace in rows: reads them, and lets isDone look at them. Without a read, isDone looks into the stores. It
    // returns std::nullopt if it can't tell.
    Trace(const Ref<RPCRequest>& read, const std::function<std::optional<bool>(const DataVect& rows)>& isDone,
          const QString& sPlace = {})
        : _read(read),
          _isDone(isDone),
          _sPlace(sPlace)
    {}

    // Also hands the rows that are read for this trace to a function. It can show them, since the news of the order are
    // lost with its answer.
    Trace shownBy(const std::function<void(const DataVect& rows)>& reader) const;

    AMFPHPRequest::WhenLost whenLost() const { return _whenLost; }
    // Notes how things stand before the order.
    void begin();
    // Returns the read that this trace needs; nullptr if it asks the stores.
    const Ref<RPCRequest>& read() const { return _read; }
    // Returns whether the order was done; std::nullopt where the player has to look himself.
    std::optional<bool> isDone(const DataVect& rows) const;
    const QString& sPlace() const { return _sPlace; }

private:
    explicit Trace(AMFPHPRequest::WhenLost whenLost) : _whenLost(whenLost) {}

    // What becomes of the order when its answer is lost. With LeaveToCaller isDone() tells whether it was done.
    AMFPHPRequest::WhenLost _whenLost = AMFPHPRequest::WhenLost::LeaveToCaller;
    std::function<Value()> _value;
    bool _bIsStock = false;
    // What _value returned before the order.
    QString _before;
    Ref<RPCRequest> _read;
    std::function<std::optional<bool>(const DataVect&)> _isDone;
    QString _sPlace;
};
