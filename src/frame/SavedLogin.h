#pragma once

#include "runtime/base/Callback.h"

#include <QString>

class Data_account;
class GUIElement;

// The login that this phone keeps. For a player without a password it is the only key to his club, so nothing takes its
// place before he has agreed.
namespace SavedLogin {

QString token();
void keep(const QString& sToken);
void forget();

bool isThere();
// Writes the login once more. Returns whether the phone will still have it at the next start.
bool writeAgain();

// Notes that the saved login belongs to the player who is logged in.
void note(const Data_account& account);
bool isOnlyKey();

// Asks before another login takes the place of the saved one. sText says what would happen, and the button sLabel lets
// it; by the other button the player goes to his club. The question ends with its owner.
void askBefore(GUIElement* owner, const QString& sText, const QString& sLabel, const Callback<>& replace);

} // namespace SavedLogin
