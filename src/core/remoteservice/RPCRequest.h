#pragma once

#include "core/remoteservice/ProcessResponse.h"

// A call to a server. The caller adds listeners to the response, executes the call, and takes the listeners away again
// when the answer comes:
//
//     request->processResponse()->addResponseListener({this, &Shop::onOffers}, {this, &Shop::onFailure});
//     request->execute();
//
// PendingRead does all of this.
class RPCRequest : public Object {
public:
    RPCRequest(const QString& sCommand, const QList<Value>& aArguments, const Ref<ProcessResponse>& processResponse)
        : _sCommand(sCommand),
          _aArguments(aArguments),
          _processResponse(processResponse)
    {}

    // Sends the call, unless it is under way. While an earlier answer still holds, the listeners get that one, before
    // this function returns.
    void execute();
    // Forgets that the call was sent and answered, so that execute() sends it again.
    virtual void reset() { _isPending = _isComplete = false; }
    // Takes all listeners away from the response.
    virtual void destroy();

    const QString& sCommand() const { return _sCommand; }
    const QList<Value>& aArguments() const { return _aArguments; }
    const Ref<ProcessResponse>& processResponse() const { return _processResponse; }
    bool isPending() const { return _isPending; }
    bool isComplete() const { return _isComplete; }

protected:
    virtual void send() = 0;
    // Notes that the call is over, by an answer or a failure. Derived classes call it before they tell the listeners.
    void complete();

private:
    QString _sCommand;
    QList<Value> _aArguments;
    Ref<ProcessResponse> _processResponse;
    bool _isPending = false;
    bool _isComplete = false;
};
