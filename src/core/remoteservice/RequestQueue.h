#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>

// While a player is logged in, his calls leave together: every 250 ms, and only once all earlier ones have come back. Of
// those only a save is waited for to the end: a bid that stands behind a silent tick has no time. At other times calls are sent
// at once. Saves leave first, so that what is read together with one holds it; those that set the same leave one by one.
// In the background, where no timer ticks and the phone may end the client at any time, nothing waits for the next 250 ms, nor for
// what does not set the same.
class RequestQueue : public Object {
public:
    static RequestQueue* getInstance();

    void startQueuing();
    // Sends what waits.
    void stopQueuing();
    // The phone has slept: reads that were under way are asked anew, for their answers went nowhere.
    void wakeUp();
    // Sends what waits, except for what has to follow a save that is under way.
    void flush();

    // One that is repeated goes before those that were made after it, so that the latest has the last word.
    void add(AMFPHPRequest* request, bool isRepeated = false);
    // It was answered, or has failed. False when it is not under way.
    bool remove(AMFPHPRequest* request);
    // How often the player has saved something. What left before the latest time may come back without it.
    int saves() const { return _saves; }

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
    void keepOrder(QList<Ref<AMFPHPRequest>>& requests);
    void send(const Ref<AMFPHPRequest>& request);
    void giveUpCalls();
    std::vector<Sent> take(const std::function<bool(const Sent&)>& isMeant);
    static bool holdsUpOthers(const Sent& call);

    bool _isQueuing = false;
    int _saves = 0;
    QList<Ref<AMFPHPRequest>> _requests;
    qsizetype _numRepeated = 0;
    std::vector<Sent> _pending;
    // The last one of the latest flush shows how long calls take.
    Weak<AMFPHPRequest> _timed;
};
