#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>

// While a player is logged in, his calls leave together, in one packet: every 250 ms, and only once all earlier ones have come
// back. Of those only a save is waited for to the end: a bid that stands behind a silent tick has no time. At other times calls are
// sent at once. These are the rules for what he saves:
//
// - Saves leave before what is read with them, in the order in which he has made them, and the gateway carries out a packet in its
//   order. So of two choices the later one counts, and nobody waits for the answer to the first. Who knows that only the last one
//   counts takes back those that have not left yet.
// - A read is overtaken by a save that leaves after it, and by one that comes here while it is on its way: a list that he changes would
//   show the old again. It is not overtaken by what left with it, nor by what follows from an answer in its own packet, such as the next
//   order in line. So the next screen waits for one answer more at most.
// - One that is lost and will be sent again keeps its place. While the player is asked about it, later ones wait.
// - Who logs out leaves nothing behind: all that waits goes out before that.
// - In the background no timer ticks, and the phone may end the client at any time. There a call waits for nothing but the answer to a
//   save that it might overtake.
class RequestQueue : public Object {
public:
    static RequestQueue* getInstance();

    void startQueuing();
    // Sends what waits.
    void stopQueuing();
    // The phone has slept: reads that were under way are asked anew, for their answers went nowhere.
    void wakeUp();
    // Sends at once what waits, unless it has to follow a save that is under way.
    void sendWaiting();

    // One that is repeated goes before those that were made after it.
    void add(AMFPHPRequest* request, bool isRepeated = false);
    // It was answered, or has failed. False when it is not under way.
    bool remove(AMFPHPRequest* request);
    // Whether this call still waits to leave.
    bool isWaiting(AMFPHPRequest* request) const { return _requests.contains(request); }
    // Takes back one that waits. Its maker hears of a failure, and nobody tells the player.
    void withdraw(AMFPHPRequest* request);
    // The player decides whether this save is sent again. Until then it is neither added nor removed.
    void awaitDecision(AMFPHPRequest* request) { _undecided.append(request); }

    // Grows when a save comes here, and when it leaves. What left before may come back without it.
    int saves() const { return _saves; }
    bool isSaveWaiting() const;

private:
    struct Sent {
        Ref<AMFPHPRequest> request;
        double time;
    };

    static constexpr int DEF_TIMEOUT_S = 60;
    static constexpr int PATIENCE_S = 3;
    static constexpr int FLUSH_INTERVAL = 250;

    bool isInBackground() const;
    void processQueue();
    void flush();
    void send(const Ref<AMFPHPRequest>& request);
    void giveUpCalls();
    std::vector<Sent> take(const std::function<bool(const Sent&)>& isMeant);
    static bool holdsUpOthers(const Sent& call);

    bool _isQueuing = false;
    int _saves = 0;
    QList<Ref<AMFPHPRequest>> _requests;
    qsizetype _numRepeated = 0;
    QList<Ref<AMFPHPRequest>> _undecided;
    std::vector<Sent> _pending;
    // The last one of the latest flush shows how long calls take.
    Weak<AMFPHPRequest> _timed;
};
