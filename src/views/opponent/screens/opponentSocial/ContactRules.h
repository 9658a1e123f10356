#pragma once

#include <QString>

class Data_account;
class Data_v_torvel1on1;

// Tells what the player can't do with another manager, and why. Each value is the language key of the reason; a null
// string if he can. The server has the last word.
struct ContactRules {
    // Judges what is possible. The state is that of the player's own one-on-ones; nullptr if it is unknown.
    ContactRules(const Data_account& manager, const Data_account& player, const Data_v_torvel1on1* state);

    QString sMail;
    QString sFriend;
    QString sIgnore;
    QString sOneOnOne;
    // What to say in place of sOneOnOne if that is null, but none of the manager's clubs is free. It is always set.
    QString sNoClubFree;
    QString sFriendly;
};
