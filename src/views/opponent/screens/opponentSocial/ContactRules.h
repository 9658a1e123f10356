#pragma once

#include <QString>

class Data_account;
class Data_v_torvel1on1;

// Tells what the player can't do with another manager: each value is the language key of the reason, or a null string
// where he can. The server has the last word.
struct ContactRules {
    // Judges what is possible. The state is that of the player's own one-on-ones, where it is known.
    ContactRules(const Data_account& manager, const Data_account& player, const Data_v_torvel1on1* state);

    QString sMail;
    QString sFriend;
    QString sIgnore;
    QString sOneOnOne;
    // The reason to show when none of the manager's clubs is free for a one-on-one. It is always set.
    QString sNoClubFree;
    QString sFriendly;
};
