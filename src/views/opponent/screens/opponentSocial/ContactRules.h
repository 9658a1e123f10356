#pragma once

#include <QString>

class Data_account;
class Data_v_torvel1on1;

// Tells what the player can't do with another manager, and why. Each value is the language key of the reason; a null
// string if he can. The server has the last word.
struct ContactRules {
    // Judges what is possible. The state is that of the player's own one-on-ones; nullptr if it is unknown.
    // bHasFreeClub says whether at least one of the manager's clubs can be challenged; false as long as that is not
    // known.
    ContactRules(const Data_account& manager, const Data_account& player, const Data_v_torvel1on1* state,
                 bool bHasFreeClub);

    QString sMail;
    QString sFriend;
    QString sIgnore;
    QString sOneOnOne;
    QString sFriendly;
};
