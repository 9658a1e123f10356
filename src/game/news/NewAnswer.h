#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

// What the gateway answers anew to a question, in one member of whoever shows the answer. The gateway says so when
// something has happened there, or when the player has done something on another phone:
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
