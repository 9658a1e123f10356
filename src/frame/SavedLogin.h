#pragma once

#include "runtime/base/Callback.h"

#include <QString>

class Data_account;
class GUIElement;

// The login that this phone keeps. For a player without a password it is the only key to his club, so nothing takes its
// place before he has agreed.
namespace SavedLogin {

// Returns the token of the saved login; empty if there is none.
QString token();
void keep(const QString& sToken);
// Forgets the saved login. If an older one was set aside for it, that one is the saved login again.
void forget();

bool isThere();
// Writes the login once more. Returns whether the phone will still have it at the next start.
bool writeAgain();

// Notes whether the player who is logged in has a password, if the saved login is his.
void noteWhetherHasPassword(const Data_account& account);
// Whether no password leads to the club of the saved login. True also if that is not known.
bool isOnlyKey();

// Asks the player before another login takes the place of the saved one. sText is the key of the text that says what
// would happen, sLabel that of the button that calls `replace`. The other button logs him in to his old club. The
// question ends with its owner.
void askBefore(GUIElement* owner, const QString& sText, const QString& sLabel, const Callback<>& replace);

} // namespace SavedLogin
