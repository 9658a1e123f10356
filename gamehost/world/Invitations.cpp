#include "gamehost/world/Invitations.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Beginnings.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"

#include <algorithm>
#include <cmath>

static constexpr Literal TABLE = u"friend_invitation", SCORE = u"friend_invitation_highscore";

Invitations::Invitations(const Host& host, const News& news) : _host(host), _news(news)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"setElement friend_invitation "_s + wire::INVITE_BY_EMAIL, this, &Invitations::invite);
    gateway.on(u"setElement friend_invitation deleteInvitation"_s, this, &Invitations::remove);
}

void Invitations::invite(const Call& call, Answer& answer)
{
    const Value address = call.parameters[u"friend_email_address"_s];
    if (!address.toText().contains(u'@') ||
        !_host.rows.matching(TABLE, Value::record({{u"friend_email_address"_s, address}})).isEmpty())
        return answer.refuse(u"text_error_general"_s);
    // The empty picture says that the friend has no club yet.
    const Value invitation = _host.rows.add(TABLE, Value::record({{u"invitation_state"_s, u"sent"},
                                                                  {u"friend_name"_s, call.parameters[u"friend_name"_s]},
                                                                  {u"friend_email_address"_s, address},
                                                                  {u"creation_stamp"_s, std::floor(_host.time())},
                                                                  {u"v_fa_avatar"_s, u""}}));
    count(u"v_send_email_invitations"_s, 1);
    answer.notify(TABLE, invitation);
}

void Invitations::remove(const Call& call, Answer& answer)
{
    const Value invitation = _host.rows.byId(TABLE, call.rowId());
    if (!invitation.isRecord())
        return answer.refuse(u"text_error_general"_s);
    _host.rows.remove(TABLE, invitation);
}

void Invitations::beginDay()
{
    constexpr int DaysUntilHeComes = 2, DaysPerLevel = 5;
    const auto daysSince = [this](const Value& stamp) {
        return int((_host.time() - days::startOf(stamp.toNumber())) / days::Day);
    };
    for (const Value& invitation : _host.rows.table(TABLE)) {
        const bool isSent = invitation[u"invitation_state"_s].toText() == u"sent";
        if (isSent && daysSince(invitation[u"creation_stamp"_s]) >= DaysUntilHeComes && comes(invitation))
            join(invitation);
        else if (!isSent && daysSince(invitation[u"accept_stamp"_s]) % DaysPerLevel == 0)
            promote(invitation);
        else
            continue;
        _host.gateway.push(TABLE, invitation);
        _host.gateway.outdate(u"getElements"_s, TABLE);
    }
}

bool Invitations::comes(const Value& invitation) const
{
    // Every other friend comes, but no two within a season: nobody can live on addresses that he makes up.
    constexpr int Percent = 50, Season = 28 * days::Day;
    const bool hasOneCome = std::ranges::any_of(_host.rows.table(TABLE), [this](const Value& other) {
        return _host.time() - other[u"accept_stamp"_s].toNumber() < Season;
    });
    // With this number in the dice the first one whom a new manager invites does come.
    return !hasOneCome && MixedDice(invitation[u"friend_invitation_id"_s].toUInt() + 15).happens(Percent);
}

void Invitations::join(Value invitation) const
{
    const Value inviter = _host.manager();
    QString name = invitation[u"friend_name"_s].toText();
    if (name.isEmpty())
        name = invitation[u"friend_email_address"_s].toText().section(u'@', 0, 0);
    Value account = _host.rows.add(
        u"account"_s,
        Value::record({{u"name"_s, name}, {u"reg_ccode"_s, inviter[u"reg_ccode"_s]}, {u"status"_s, u"active"}}));
    const Value id = account[u"account_id"_s];
    // Somebody may have that name already.
    const bool isTaken = !_host.rows.matching(u"account"_s, Value::record({{u"alias"_s, name}})).isEmpty();
    account.set(u"alias"_s, isTaken ? name + id.toText() : name);
    Value club = Beginnings::newClub(_host.rows, id);
    club.set(u"account_id"_s, id);
    for (const QString& column : {u"name"_s, u"v_name_full"_s})
        club.set(column, u"FC "_s + account[u"alias"_s].toText());
    club = _host.rows.add(u"club"_s, club);
    invitation.set(u"invitation_state"_s, u"accepted");
    invitation.set(u"friend_account_id"_s, id);
    invitation.set(u"accept_stamp"_s, _host.time());
    invitation.set(u"v_career_level"_s, club[u"v_career_level"_s]);
    // The columns with "v_fa_" tell of the friend's account.
    invitation.set(u"v_fa_alias"_s, account[u"alias"_s]);
    invitation.set(u"v_fa_activity_status"_s, 1);
    invitation.set(u"v_fa_last_login"_s, _host.time());
    for (const QString& look : {u"logo_color1"_s, u"logo_color2"_s, u"logo_filename"_s, u"logo_type_id"_s})
        invitation.set(u"v_fa_"_s + look, club[u"v_"_s + look]);
    count(u"invited_friends"_s, 1);
}

void Invitations::promote(Value invitation)
{
    // The first reward comes at a fixed level. The row in SCORE names those of the other two.
    constexpr int FirstLevel = 2, FirstStars = 2, LastStars = 25;
    const Value club =
        _host.rows.matching(u"club"_s, Value::record({{u"account_id"_s, invitation[u"friend_account_id"_s]}})).value(0);
    if (!club.isRecord())
        return;
    grow(club, u"v_career_level"_s, 1);
    const int level = club[u"v_career_level"_s].toInt();
    invitation.set(u"v_career_level"_s, level);
    // Return a reward, and count it among those that friends have brought.
    const auto earnStars = [&](int amount) {
        invitation.set(u"gained_stars"_s, true);
        // Despite its name, this column counts the stars that the friend has brought.
        grow(invitation, u"bought_stars"_s, amount);
        count(u"gained_stars"_s, amount);
        return Value::record({{u"reward_type"_s, u"stars"}, {u"amount"_s, amount}});
    };
    const auto earnPack = [&](const QString& counter) {
        count(counter, 1);
        return Value::record({{u"reward_type"_s, u"boosterpack"},
                              {u"amount"_s, 1},
                              {u"entity"_s, _host.rows.row(u"boosterpack.rare"_s)}});
    };
    const Value score = _host.rows.table(SCORE).first();
    if (level == FirstLevel) {
        tell(u"taf_event_rewarded2"_s, Value::record(), {earnStars(FirstStars)});
    } else if (looselyEqual(score[u"v_career_lvl_for_promopack"_s], level)) {
        invitation.set(u"gained_promopack"_s, true);
        tell(u"taf_event_rewarded17"_s, Value::record(), {earnPack(u"gained_promopacks"_s)});
    } else if (looselyEqual(score[u"v_career_lvl_for_fulfillment"_s], level)) {
        // The place in the squad is given at once; the other rewards the player collects from the news.
        const Value own = _host.rows.row(u"club.own"_s);
        grow(own, u"max_squad_size"_s, 1);
        _host.gateway.push(u"club"_s, own);
        invitation.set(u"earned_sq_spots"_s, true);
        invitation.set(u"fulfilled"_s, true);
        count(u"earned_sq_spots"_s, 1);
        tell(u"taf_event_rewarded25"_s, Value::record({{u"stars"_s, LastStars}, {u"club"_s, club[u"name"_s]}}),
             {earnStars(LastStars), earnPack(u"v_friend_packs_earned"_s)});
    }
}

void Invitations::tell(const QString& name, const Value& locas, const QList<Value>& rewards) const
{
    _news.tell(newsOf({.name = name, .category = u"social"_s, .icon = u"MENU__AB_TELL_A_FRIEND"_s, .sticky = UntilDone},
                      locas, Value::record({{u"v_rewards"_s, Value::list(rewards)}})));
}

void Invitations::count(const QString& column, int amount) const
{
    const Value score = _host.rows.table(SCORE).first();
    grow(score, column, amount);
    _host.gateway.push(SCORE, score);
}
