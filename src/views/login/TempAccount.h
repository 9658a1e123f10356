#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"

// Makes an account without a password, for a player who starts a new club. The answer brings the token that logs him
// in.
class TempAccount : public Object {
public:
    // Ends the present login, if there is one, and makes the account. If sAlias is a null string, the server chooses
    // the name.
    void create(const QString& sAlias, const ResponseCallback& onRegistered, const ResponseCallback& onFailed);

private:
    void onInfo(const Ref<DataVect>& records);
    void send();

    QString _sAlias;
    ResponseCallback _onRegistered;
    ResponseCallback _onFailed;
    PendingRead _infoCall;
    PendingWrite _registration;
};
