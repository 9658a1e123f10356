#include "views/opponent/screens/opponentSocial/ContactRules.h"

#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"

ContactRules::ContactRules(const Data_account& manager, const Data_account& player, const Data_v_torvel1on1* state,
                           bool bHasFreeClub)
{
    const auto eitherSays = [&](QStringView sStatus) {
        return manager.v_buddy_status == sStatus || manager.v_buddy_status_opponent == sStatus;
    };
    const bool bIgnores = manager.v_buddy_status == u"ignore",
               bIsIgnored = manager.v_buddy_status_opponent == u"ignore";
    // A player who has not registered yet may be gone tomorrow, so he has no lists of friends and ignored managers.
    const bool bIsGuest = player.name.isNull() || !player.v_allocation_ready;

    if (bIgnores)
        sMail = u"text_buddy_error_3"_s;
    else if (bIsIgnored)
        sMail = u"text_buddy_error_6"_s;

    if (bIsGuest)
        sFriend = u"text_lockedwhiletemp"_s;
    else if (eitherSays(u"buddy"))
        sFriend = u"text_buddy_error_1"_s;
    else if (eitherSays(u"request"))
        sFriend = u"text_buddy_error_2"_s;
    else if (eitherSays(u"ignore"))
        sFriend = u"text_buddy_error_3"_s;
    else if (manager.v_buddylist_status[u"buddylist_full"_s].toBool())
        sFriend = u"text_buddy_error_4"_s;
    else if (player.v_buddylist_status[u"buddylist_full"_s].toBool())
        sFriend = u"text_buddy_error_5"_s;

    if (bIsGuest)
        sIgnore = u"text_lockedwhiletemp"_s;
    else if (eitherSays(u"ignore"))
        sIgnore = u"text_ignore_error_1"_s;
    else if (player.v_buddylist_status[u"ignorelist_full"_s].toBool())
        sIgnore = u"text_ignore_error_2"_s;

    // Managers can't arrange friendlies. If one of the two ignores the other, that is said instead.
    sFriendly = u"text_no_friendlies"_s;
    if (bIsIgnored)
        sFriendly = u"text_buddy_error_6"_s;
    else if (bIgnores)
        sFriendly = u"text_ignore_error_1"_s;

    const bool bIsBusy = state && !state->is_available;
    if (bHasFreeClub && !bIsBusy)
        // The challenge is offered even if one of the two ignores the other: the server judges it then.
        sOneOnOne = manager.account_id == player.account_id ? u"text_1on1_error_6"_s : QString();
    else if (bIgnores || bIsIgnored)
        sOneOnOne = sFriendly;
    else if (bIsBusy)
        sOneOnOne = u"text_1on1_self_running"_s;
    else if (manager.account_id == player.account_id)
        sOneOnOne = u"text_1on1_error_6"_s;
    else
        // A chain is what the server calls a cup of one-on-ones.
        sOneOnOne = state && !state->club_allowed_for_chain ? u"text_1on1_error_3"_s : u"text_1on1_error_1"_s;
}
