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

    // The token by which the game's server knows the phone; a null text before the first registration of a run. The
    // phone may have got another one since.
    QString _sSentToken;
    // How often the phone's service was tried again since the program has begun.
    int _nRetries = 0;
    // The call that registers the phone. It is no PendingWrite: the player has not asked for it, and need not hear that
    // it was lost.
    PendingRead _registration;
};
