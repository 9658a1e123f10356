#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

// Calls back when an answer that is shown is outdated: something has happened on the server, or the player has done
// something on another phone. The screen has it as a member:
//
//     _newAnswer.listen(u"sponsors", {this, &SponsorDeals::load});
class NewAnswer {
public:
    // Calls back whenever the gateway has another answer to the question, which is named by its context or its table.
    void listen(const Literal& sContext, const Callback<>& onNewAnswer);

private:
    // The listener, which ends with this member.
    const Ref<Object> _listener = make<Object>();
};
