#pragma once

#include "core/remoteservice/PendingRead.h"

#include <QString>

// Lets the game's server send messages to this phone while somebody is logged in. Without it the game goes on all the
// same.
class PushNotificationController : public Object {
public:
    static PushNotificationController* getInstance();

    void registerDevice();
    // Ends the messages to this phone. Called before the logout is sent, so that they end with the player's session.
    void deregisterDevice();

private:
    void onRegistered(const QString& sError);

    // The number of retries, which counts through the whole run.
    int _nRetries = 0;
    // The registration for push messages. It is no write: the player has not asked for it, and need not hear that it
    // was lost.
    PendingRead _registration;
};
