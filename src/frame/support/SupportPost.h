#pragma once

#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/value/Value.h"

class DecisionEvent;
class GUIElement;

// Sends the player's letters to the support, one at a time. He may close the form meanwhile. If the letter fails then,
// he reads so wherever he is, and can send it again.
class SupportPost : public EventDispatcher {
public:
    // Told whenever a letter leaves, also one that is sent again: until it has arrived or failed, no other can.
    static constexpr Literal STARTED = u"supportStarted";
    static constexpr Literal SENT = u"supportSent";
    static constexpr Literal FAILED = u"supportFailed";

    // A shorter message can't be sent.
    static constexpr int MIN_CHAR_MSG = 15;

    // The names of the drafts that hold what was typed and not sent yet: the message in the support form, what it is
    // about, and the message in the form for players who do not like the game.
    static constexpr Literal DRAFT = u"support", DRAFT_OF_TOPIC = u"support topic", DRAFT_OF_RATING = u"support rating";

    static SupportPost* getInstance() { return perLogin<SupportPost>(); }

    // Sends the fields of the form, and adds who writes. A file without a name is left out.
    void send(GUIElement* form, Value oFields, const HttpBody::File& file = {});
    bool isRunning() const { return bool(_transfer); }

    // Returns the text by which the support's server knows that a letter comes from the client.
    static QString salt();

private:
    void post();
    void onSent();
    void onFailed();
    void onDecided(const DecisionEvent& event);
    void end();

    // The form from which the letter comes. While it is open, the player can send the letter again there.
    Weak<GUIElement> _form;
    Value _letter;
    HttpBody::File _file;
    Ref<HttpTransfer> _transfer;
};
