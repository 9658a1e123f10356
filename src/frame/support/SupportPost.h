#pragma once

#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/value/Value.h"

class DecisionEvent;

// Takes what a player writes to those who help him, one letter at a time. It goes on when he closes the form meanwhile:
// if it fails, he reads so wherever he is, and can send it again.
class SupportPost : public EventDispatcher {
public:
    static constexpr Literal SENT = u"supportSent";
    static constexpr Literal FAILED = u"supportFailed";

    // The length from which on a message is sent.
    static constexpr int MIN_CHAR_MSG = 15;

    // The names under which the messages of both forms wait.
    static constexpr Literal DRAFT = u"support", DRAFT_OF_RATING = u"support rating";

    static SupportPost* getInstance() { return perLogin<SupportPost>(); }

    // Sends the fields, and adds who writes. A file without a name is left out.
    void send(Value oFields, const HttpBody::File& file = {});
    bool isRunning() const { return bool(_transfer); }

    // Returns the text by which the other side knows that the letter comes from the client.
    static QString salt();

private:
    void post();
    void onSent();
    void onFailed();
    void onDecided(const DecisionEvent& event);
    void end();

    Value _letter;
    HttpBody::File _file;
    Ref<HttpTransfer> _transfer;
};
