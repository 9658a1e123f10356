#pragma once

#include "runtime/value/Value.h"

// The ways in which a call can end. Exactly one of the functions is called, in a later turn.
struct RemotingListeners {
    // Called with what the method answered.
    Callback<const Value&> onResult = {};
    // Called if the method refused, or the answer can't be read.
    Callback<const Value&> onFault = {};
    // Called when there is no answer, with "HTTP: Status 503" for the status that came in its place, or with "HTTP:
    // Failed". The flag tells whether the call has left all the same, and may have been done.
    Callback<const QString&, bool> onFailure = {};
};

// Calls methods of a gateway by name. All calls of one turn of the event loop travel together, in their order. They
// leave at the end of the turn, with the headers as they are then, and fail together. The connection may be dropped at
// any time: what was called is still sent and answered.
class RemotingConnection : public Object {
public:
    explicit RemotingConnection(const QString& url) : _url(url) {}

    // Sets a header that goes with every call from now on, until one of the same name replaces it.
    void setHeader(const QString& name, const Value& value) { _headers.set(name, value); }

    // Calls a method. The returned callback gives the call up: no listener hears of its answer. Once all calls that
    // travel together are given up, their transfer is stopped.
    Callback<> call(const QString& method, const QList<Value>& arguments, const RemotingListeners& listeners);

private:
    class Exchange;

    QString _url;
    Value _headers = Value::record();
    // The exchange that leaves at the end of this turn.
    Ref<Exchange> _next;
};
