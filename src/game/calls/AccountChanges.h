#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Single.h"

// Changes the player's account, and does what the client must do then, also when he has closed the settings meanwhile.
class AccountChanges : public Object {
public:
    static AccountChanges* getInstance() { return perLogin<AccountChanges>(); }

    // Changes the account's password. The old one is empty as long as the player has none. The login window remembers
    // the new one once it counts.
    void setPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal);
    bool isSettingPassword() const { return _password.isRunning(); }

    // Changes the account's language, and builds the game anew in it.
    void setLanguage(const QString& sCode, const OnRefusal& onRefusal);

    // Leaves the club for another one of the player's, by AccountGateway::enterClub() or addClub(). The answer makes
    // the client build the game anew for it.
    void changeClub(const Order& order);

private:
    void sendPassword(const QString& sOld, const QString& sNew, const ResponseCallback& onDone,
                      const ResponseCallback& onRefused);
    void onLanguage();
    void onClub(const Ref<DataVect>& records);

    PendingWrite _password;
    PendingWrite _language;
    PendingWrite _club;
};
