#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

#include <functional>

// Sends the player's calls. While he is logged in they leave together, in one packet, every 250 ms, once all earlier
// ones have come back. After three seconds a slow call holds up nobody any more, unless it is a save: that is waited
// for to the end. Without a login calls leave at once. These are the rules for saves:
//
// - Saves leave before the reads of their packet, in the order in which the player has made them, and the gateway
//   carries out a packet in its order. So of two choices the later one counts, and neither waits for the other's
//   answer.
// - A read is asked again if a save is made or leaves while it is under way: its answer may show things as they were
//   before. Saves of the same packet do not count, nor those that follow from its answers, such as the next order in
//   line. So a screen waits for one answer more at most.
// - A save that is lost and will be sent again keeps its place. While the player is asked about it, later ones wait.
// - At logout all that waits is sent first.
// - In the background no timer ticks, and the phone may end the client at any time. So a call leaves at once there,
//   unless it might overtake a save that is under way. After three seconds Departure sends it all the same.
class RequestQueue : public Object {
public:
    static RequestQueue* getInstance();

    // Called at the login: from now on calls wait for each other.
    void startQueuing();
    // Called at the logout: sends the calls that wait. From now on calls leave at once.
    void stopQueuing();
    // Sends reads anew that were under way when the phone fell asleep, for their answers went nowhere.
    void wakeUp();
    // Sends at once what waits, unless it has to follow a save that is under way.
    void sendWaiting();
    // Sends at once what waits, for there may be no later. Saves that are under way and only set a value leave again
    // before it: if they were lost and repeated afterwards, they would undo what the player has chosen since.
    void sendAll();
    // Notes that the save only sets a value, and does nothing twice.
    void noteSetting(AMFPHPRequest* save);

    // Adds a call. A repeated one goes before those that were made after it.
    void add(AMFPHPRequest* request, bool isRepeated = false);
    // Tells that a call was answered, or has failed. Returns false if it is not under way.
    bool remove(AMFPHPRequest* request);
    // Keeps the place of a lost save while the player decides whether it is sent again. That ends by add() or remove().
    void awaitDecision(AMFPHPRequest* request) { _undecided.append(request); }

    // Returns a number that grows when a save comes here, and when it leaves. If it has grown since a read left, a save
    // has overtaken that read.
    int saves() const { return _saves; }
    bool isSaveWaiting() const;
    // Whether the gateway has not answered a save yet, which may be one of an ended session.
    bool isSaveOpen() const;
    // Whether the player decides about a lost save.
    bool awaitsDecision() const { return !_undecided.isEmpty(); }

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
    void insertRepeated(AMFPHPRequest* request);
    void noteSave(const Ref<AMFPHPRequest>& save);
    // Sends all that may leave now.
    void flush();
    // Takes the calls that may leave now out of _requests. Saves come first.
    QList<Ref<AMFPHPRequest>> takeWaiting();
    void send(const Ref<AMFPHPRequest>& request);
    void giveUpOverdueCalls();
    // Takes these calls out of _pending.
    std::vector<Sent> takePending(const std::function<bool(const Sent&)>& isMeant);
    static bool holdsUpOthers(const Sent& call);

    bool _isQueuing = false;
    int _saves = 0;
    // The calls that wait to leave. The first _numRepeated of them have left before, and were lost.
    QList<Ref<AMFPHPRequest>> _requests;
    qsizetype _numRepeated = 0;
    // The lost saves about which the player is being asked.
    QList<Ref<AMFPHPRequest>> _undecided;
    // The calls that are under way.
    std::vector<Sent> _pending;
    // The saves that only set a value, as long as they are needed.
    std::vector<Weak<AMFPHPRequest>> _settings;
    // The saves that were under way when their session ended.
    std::vector<Weak<AMFPHPRequest>> _ofEndedSessions;
};
