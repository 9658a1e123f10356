#pragma once

#include "core/remoteservice/ProcessResponse.h"
#include "runtime/time/Clock.h"

class AMFPHPRequest;

// One try of a call, on its way to the server and back. It lives for as long as an answer may come, so that others can
// tell by a Weak whether that is over.
struct Journey : Object {
    // When the call left, on the elapsed clock, in seconds.
    const double start = Clock::current().elapsedTime() / 1000;
};

// Works through an answer of the game gateway: the login token, the rows, whoever waits for them, the news for all of
// the client, the server's orders and its clock. Not every answer may be believed. It is late if its call was given up
// before, overtaken if the player has saved something since the call left, and of an ended session if he has logged out
// since then.
class GameProcessResponse : public ProcessResponse {
public:
    void rpcRequest(AMFPHPRequest* value) { _rpcRequest = value; }
    // Sets the journey: the latest one when the call leaves, and that of the answer before onResult().
    void journey(const Journey* value) { _journey = value; }
    const Journey* journey() const { return _journey; }

    void onResult(const Value& answer) override;

    // Whether the answer says that the server knows no session for the call.
    static bool isRefusedSession(const Value& answer);

private:
    // Does all that follows from an answer. If the server has ordered a reset, the stores are filled anew by then.
    void process(const Value& answer);
    void applyToken(const Value& meta) const;
    // Makes records of the rows, and hands them to whoever waits, or sends the call once more.
    void deliver(const Value& answer);
    bool takeNews(const Value& answer) const;
    bool mustAskAgain();
    // Whether the answer has just brought the client all that a login brings.
    bool hasRefreshedAll(const Value& answer) const;
    // Tells the player that the game has ended his session and, if the call was a save, that it is lost.
    void tellSessionEnded() const;
    Ref<DataVect> parse(const Value& answer) const;

    Weak<AMFPHPRequest> _rpcRequest;
    Weak<const Journey> _journey;
    // Whether the call was sent once more because the latest answer said that the session has ended.
    bool _isRepeated = false;
    // How many answers in a row a save has overtaken.
    int _overtaken = 0;
    // Whether the answer's news are ignored, because they would undo what the player has done, or newer ones.
    bool _areNewsOutdated = false;
};
