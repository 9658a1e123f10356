#pragma once

#include "core/remoteservice/RPCRequest.h"

class RemotingConnection;

// A call to the game gateway. The player is told first of a call that is lost on its way. Its listeners hear an answer
// in the end, or a failure: nobody sends a call again that changes something and may have arrived.
class AMFPHPRequest : public RPCRequest {
public:
    // Says who takes care of a call that is lost on its way.
    enum class WhenLost {
        // The player is asked. What changes something and may have arrived ends in a failure.
        AskPlayer,
        // The call does nothing twice, though it changes something: it is sent again as a read is, at first without a
        // word.
        SendAgain,
        // The player is not asked about a read, nor about a write that may have arrived. Its maker finds out.
        LeaveToMaker,
    };

    AMFPHPRequest(const Ref<RemotingConnection>& connection, const QString& sCommand, const QList<Value>& aArguments);

    // Ends the request once it is answered. While somebody listens, or the request cache keeps it, nothing happens.
    void destroy() override;
    void bReleasedForDestroy(bool value) { _bReleasedForDestroy = value; }
    bool bIsDestroyed() const { return !_connection; }
    // Whether the player has logged out since the call was sent.
    bool isOfEndedSession() const;
    // Whether the call is the feed's regular question for news.
    bool isTick() const;
    // Whether the call asks for rows, by an operation that changes nothing.
    bool isRead() const;
    // Whether the call's operation may change something, though some of them only answer a question.
    bool isWrite() const { return !isRead() && !isTick(); }
    // Whether the call sends something that the player has done, and takes for saved. Whatever was read before may be
    // different by now.
    bool isSave() const { return _isSave; }
    void isSave(bool value) { _isSave = value; }
    // Whether the player has saved something since the call was sent, so that the answer may be from before.
    bool isOvertaken() const { return _isOvertaken; }
    // Whether the answer has come after all, once the call was given up. Others have taken care of it since, and know
    // better how things stand.
    bool isLate() const { return _isLate; }
    // Whether the call does nothing twice when it is sent once more.
    bool isRepeatable() const;
    void whenLost(WhenLost value) { _whenLost = value; }
    // Whether the call is lost, and its maker takes care of that.
    bool isLeftToMaker() const;
    // Whether the call may have arrived, and is sent again without asking, as is done once.
    bool isSentAgain() const { return _whenLost == WhenLost::SendAgain && _mayHaveArrived && _losses == 1; }
    // Returns how often the call was lost since the last answer.
    int losses() const { return _losses; }

    // Whether somebody still waits for the answer. A write is always needed: it goes its way even if nobody waits.
    bool isNeeded() const;

    // Sends the call now. Only the request queue does so.
    void call();
    // Ends the wait for the answer. Only the request queue decides that.
    void giveUp();
    // Sends the call once more, before the calls that were made after it.
    void repeat();

    // Gives up the answer: the listeners hear of a failure, and whether the player has been told of it.
    void abandon(bool bIsTold = false);

protected:
    void send() override;

private:
    void onResult(const Value& answer, int call, int nSavesBefore);
    void onFault();
    void onFailure(int call, const QString& description, bool hasLeft);
    // Hands the lost call to its maker, or to those who ask the player.
    void lose(bool bNoInternet);
    void finish();
    void checkPendingDestroy();
    void endTransfer();

    Ref<RemotingConnection> _connection;
    bool _bReleasedForDestroy = true;
    // Whether the call was executed, and is not answered yet; it may have failed meanwhile.
    bool _isInProgress = false;
    bool _isDestroyCalled = false;
    // How often the call was sent.
    int _calls = 0;
    int _losses = 0;
    WhenLost _whenLost = WhenLost::AskPlayer;
    bool _mayHaveArrived = false;
    bool _isRepeated = false;
    bool _isSave = false;
    bool _isOvertaken = false;
    bool _isLate = false;
    // Ends the wait for the answer.
    Callback<> _endTransfer;
    // The session in which it was sent.
    int _session = 0;
};
