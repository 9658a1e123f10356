#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Single.h"

// What the player changes about his account, and what follows from it for the client, also when he has closed the
// settings meanwhile.
class AccountChanges : public Object {
public:
    static AccountChanges* getInstance() { return perLogin<AccountChanges>(); }

    // Changes the account's password. The old one is empty as long as the player has none.
    void setPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal);
    bool isSettingPassword() const;

    // Changes the account's language, and builds the game anew in it.
    void setLanguage(const QString& sCode, const OnRefusal& onRefusal);

    // Changes to another of the player's clubs. The answer makes the client build the game anew for it.
    void changeClub(const Order& order);

private:
    void onLanguage();
    void onClub(const Ref<DataVect>& records);

    PendingWrite _language;
    PendingWrite _club;
};
