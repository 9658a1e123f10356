#pragma once

#include "runtime/base/Single.h"
#include "runtime/value/Value.h"

// Keeps what the player has chosen in the settings until the server knows it. If the phone ends the game before that,
// his next login sends it. Settings calls add() for each choice, and remove() when the server has saved or refused it.
class UnsavedSettings : public Object {
public:
    static UnsavedSettings* getInstance() { return perLogin<UnsavedSettings>(); }

    // Sends what an earlier run could not save, now that the account's settings are there.
    void resume(qint64 nAccountId);
    // Notes a choice. oBefore is what the server had at its last answer.
    void add(const QString& sKey, const Value& oBefore, const Value& oNow);
    // Drops a choice that the server has answered, and keeps those that the player has made since. oSaved is what the
    // server has now.
    void remove(const QString& sKey, const Value& oAnswered, const Value& oSaved);

protected:
    void constructed() override;

private:
    void writeDown();

    // The key under which the choices lie in the preferences; empty until the account is known.
    QString _sStored;
    // The choices by the keys of their settings. Each is a list: what the server had at its last answer, then all that
    // the player has chosen since. The server may have any of these values by now.
    Value _oChoices = Value::record();
};
