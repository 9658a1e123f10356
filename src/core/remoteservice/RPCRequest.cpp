#include "core/remoteservice/RPCRequest.h"

void RPCRequest::execute()
{
    if (_isPending)
        return;
    // A listener may let go of the last Ref to this call while it hears the answer.
    const Ref<RPCRequest> self = this;
    if (_isComplete && !_processResponse->isExpired()) {
        _processResponse->dispatchResponse();
        return;
    }
    _isComplete = false;
    _isPending = true;
    send();
}

void RPCRequest::destroy() { _processResponse->destroy(); }

void RPCRequest::complete()
{
    _isPending = false;
    _isComplete = true;
}
