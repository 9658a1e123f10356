#pragma once

#include "runtime/base/Single.h"
#include "runtime/value/Value.h"

// Keeps what the player has chosen in the settings until the server knows it. If the phone ends the game before that,
// his next login sends it.
class UnsavedSettings : public Object {
public:
    static UnsavedSettings* getInstance() { return perLogin<UnsavedSettings>(); }

    // Sends what an earlier run could not save, now that the account's settings are there.
    void resume(qint64 nAccountId);
    void add(const QString& sKey, const Value& oBefore, const Value& oNow);
    // Drops a choice that the server has answered, unless the player has chosen another one since.
    void remove(const QString& sKey, const Value& oAnswered);

protected:
    void constructed() override;

private:
    void writeDown();

    // The key under which the choices lie in the preferences; empty until the account is known.
    QString _sStored;
    // The choices by the keys of their settings, each as a record: "before" is what the server had, "now" the choice.
    Value _oChoices = Value::record();
};
