#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

// Calls back when the gateway would answer a question otherwise than before: something has happened on the server, or
// the player has done something on another phone. Who shows the answer has this as a member, and asks again:
//
//     _newAnswer.listen(SponsorGateway::DEALS, {this, &SponsorDeals::load});
class NewAnswer {
public:
    // The question is named by its context or its table.
    void listen(const Literal& sContext, const Callback<>& onNewAnswer);

private:
    // The listener, which ends with this member.
    const Ref<Object> _listener = make<Object>();
};
