#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"

// Makes an account without a password, whose name the server chooses when the player has not. The answer brings the
// token that logs him in. A login before that ends.
class TempAccount : public Object {
public:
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
