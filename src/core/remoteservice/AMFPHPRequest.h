#pragma once

#include "core/remoteservice/RPCRequest.h"

class RemotingConnection;

// A call to the game gateway. If it is lost on its way, the player is asked whether to send it again, and its listeners
// hear only the end: an answer, or a failure. A call that changes something and may have arrived is not sent again.
class AMFPHPRequest : public RPCRequest {
public:
    // Says what happens to a call that is lost on its way.
    enum class WhenLost {
        // The player is asked whether to send the call again. A write that may have arrived ends in a failure instead.
        AskPlayer,
        // The call changes something, but sent twice it does no more than once. So it is sent again like a read, the
        // first time without asking.
        SendAgain,
        // The player is not asked about a read, nor about a write that may have arrived. The caller hears of the
        // failure, and finds out what became of the call.
        LeaveToCaller,
    };

    AMFPHPRequest(const Ref<RemotingConnection>& connection, const QString& sCommand, const QList<Value>& aArguments);

    // Ends the request once it is answered. While somebody listens, or the request cache keeps it, nothing happens.
    void destroy() override;
    // Sets whether destroy() may end the request. The request cache does not allow it for those that it keeps.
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
    // Whether the call saves something that the player has done. Whatever was read before may be different by now.
    bool isSave() const { return _isSave; }
    void isSave(bool value) { _isSave = value; }
    // Whether the player has saved something since the call was sent, so that the answer may be from before.
    bool isOvertaken() const { return _isOvertaken; }
    // Whether the answer came only after the call was given up. What the client has read meanwhile is newer.
    bool isLate() const { return _isLate; }
    // Whether the lost call can be sent once more without doing anything twice.
    bool isRepeatable() const;
    void whenLost(WhenLost value) { _whenLost = value; }
    // Whether the lost call ends in a failure of which its caller takes care (WhenLost::LeaveToCaller).
    bool isLeftToCaller() const;
    // Whether the lost call must be sent again without asking the player, which happens once.
    bool mustBeSentAgain() const { return _whenLost == WhenLost::SendAgain && _mayHaveArrived && _losses == 1; }
    // Returns how often the call was lost since the last answer.
    int losses() const { return _losses; }

    // Whether somebody still waits for the answer. A write is always needed: it goes its way even if nobody waits.
    bool isNeeded() const;

    // Sends the call now. Only the request queue does so.
    void call();
    // Treats the call as lost, since its answer takes too long. Only the request queue does so.
    void giveUp();
    // Sends the call once more, before the calls that were made after it.
    void repeat();

    // Ends a call for which nothing more is tried: its listeners hear of a failure. With bIsTold the player has read of
    // it already.
    void endInFailure(bool bIsTold = false);

protected:
    void send() override;

private:
    // Each of the next three functions ends a try. nTry is its number, which may not be the latest one.

    // Takes an answer. nSavesBefore is what RequestQueue::saves() was when the try left.
    void onResult(const Value& answer, int nTry, int nSavesBefore);
    // Called if no answer came. hasLeft says whether the call may have reached the gateway all the same.
    void onFailure(int nTry, const QString& description, bool hasLeft);
    // Called after an error of the gateway, or an answer that can't be read.
    void onFault(int nTry);
    // Whether the call has been sent again since that try. How the earlier one failed does not matter any more.
    bool isOfEarlierTry(int nTry) const { return nTry != _tries; }
    // Hands the lost call back to its caller, or to those who ask the player.
    void lose(bool bNoInternet);
    void finish();
    // Carries out a destroy() that was called before the answer came.
    void checkPendingDestroy();

    Ref<RemotingConnection> _connection;
    bool _bReleasedForDestroy = true;
    // Whether the call was sent and has not ended yet. Meanwhile it may be lost and sent again.
    bool _isInProgress = false;
    // Whether destroy() was called meanwhile, and has to follow at the end.
    bool _isDestroyCalled = false;
    // How often the call was sent: the number of its latest try.
    int _tries = 0;
    int _losses = 0;
    WhenLost _whenLost = WhenLost::AskPlayer;
    // Whether the gateway may have carried out the latest try, though no answer says so.
    bool _mayHaveArrived = false;
    // Whether the next try goes before the calls that were made after this one.
    bool _isRepeated = false;
    bool _isSave = false;
    bool _isOvertaken = false;
    bool _isLate = false;
    // Ends the wait for the answer.
    Callback<> _endTransfer;
    // The session in which the call was sent.
    int _session = 0;
};
