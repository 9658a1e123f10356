#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Single.h"

class DecisionEvent;
class ElementMouseEvent;
class GUIElement;

// Decides by the status of an account whether its player may play. If not, he learns why, finishes his registration, or
// chooses another name.
class KQAccountStatusHandler : public Object {
public:
    static KQAccountStatusHandler* getInstance() { return single<KQAccountStatusHandler>(); }

    // Does what the status asks for; nothing if the player may play.
    void handleState(const QString& sState);
    static bool mayPlay(const QString& sState) { return sState == u"active" || sState == u"temp"; }
    // Called when a player has been logged in once more: goes on by the new status of his account, or logs him out.
    void onLoggedInAgain(bool bSuccessful, const QString& sErrorCode);

    // Keeps the digest of the password with which the player has logged in; his registration logs him in again with it.
    // It is as good as the password, and forgotten at the logout.
    void encryptedPassword(const QString& sDigest);

    // Asks the server to delete the account, and then logs the player out, whatever he does meanwhile.
    void deleteAccount();
    // Whether the player has asked for the deletion of his account, and is on his way out.
    bool bIsLogOutRequested() const { return _bIsLogOutRequested; }
    void bIsLogOutRequested(bool bIsRequested);

private:
    static bool isPlaying();
    // Shows a message, and calls `then` once the player has closed it. Without a width it has the usual one.
    void tell(const QString& sTitle, const QString& sMessage, void (KQAccountStatusHandler::*then)(),
              double nWidth = 0);
    void logout();
    void goToRegistration();

    void onNotDeleted();
    void askWhetherToStay();
    void onStayDecided(const DecisionEvent& event);
    void onDeletionUndone();
    void onDeletionNotUndone();

    void askForNewName(const QString& sError = {});
    void onNameEntered(const ElementMouseEvent& event);
    void onRenameFailed(const Ref<DataVect>& records);

    // Has onLoggedOut() called at the logout.
    void forgetAtLogout();
    void onLoggedOut();

    PendingWrite _call;
    // The message or question about the status. It closes when the status changes.
    Weak<GUIElement> _popup;
    // The status with which the player has gone to his registration.
    QString _sUnfinishedState;
    QString _encryptedPassword;
    QString _sNewName;
    bool _bIsLogOutRequested = false;
};
