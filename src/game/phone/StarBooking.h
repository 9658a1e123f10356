#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"

class DataVect;
struct PendingPurchase;

// Asks the game's server to credit the stars that the phone's store has sold.
class StarBooking : public Object {
public:
    enum class Answer : quint8 {
        // The player has his stars, and sees them.
        Booked,
        // The server will never credit the stars.
        Refused,
        // Nobody knows whether the stars were credited. Asked again about the same receipt, the server credits nothing
        // twice.
        Failed,
    };

    void deviceId(const QString& sDeviceId) { _sDeviceId = sDeviceId; }

    virtual void send(const PendingPurchase& pending, const Callback<Answer>& done);
    // Drops the booking, for which nobody waits any more.
    virtual void drop();

private:
    void onAnswer(const PendingPurchase& pending, const DataVect& records, const Callback<Answer>& done);

    QString _sDeviceId;
    PendingWrite _call;
    PendingRead _stars;
    qint64 _nStarsBefore = 0;
};
