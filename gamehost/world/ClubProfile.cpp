#include "gamehost/world/ClubProfile.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Construction.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Social.h"
#include "gamehost/world/Squads.h"

ClubProfile::ClubProfile(const Host& host, Squads& squads, const Construction& construction, Leagues& leagues)
    : _host(host),
      _squads(squads),
      _construction(construction),
      _leagues(leagues),
      _purse(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData foreignClub"_s, this, &ClubProfile::visit);
    gateway.on(u"getData trophyItems"_s, this, &ClubProfile::answerTrophies);
    gateway.on(u"getData clubSearch"_s, this, &ClubProfile::search);
    gateway.on(u"setElement club club_name"_s, this, &ClubProfile::rename);
    gateway.on(u"setElement club set_nickname"_s, this, &ClubProfile::chooseNickname);
    gateway.on(u"setElement club set_logo"_s, this, &ClubProfile::chooseLogo);
    gateway.on(u"setElement club set_jersey"_s, this, &ClubProfile::chooseJersey);
}

void ClubProfile::visit(const Call& call, Answer& answer)
{
    const Value club = _host.rows.byId(u"club"_s, call.parameters[u"club_id"_s]);
    if (!club.isRecord())
        return answer.refuse(u"text_error_general"_s);
    // A club gets its footballers and its buildings when somebody first looks at it.
    _squads.of(club[u"club_id"_s]);
    _construction.giveBuildings(club);
    // The league gets its matches then, too, since the club's place in it follows from them.
    _leagues.entryOf(club[u"club_id"_s]);
    answer.add(u"account"_s, Social::withContact(_host, _host.rows.byId(u"account"_s, club[u"account_id"_s])));
}

void ClubProfile::answerTrophies(const Call& call, Answer& answer) const
{
    const Value columns = Value::record({{u"club_id"_s, call.parameters[u"club_id"_s]}});
    for (const Value& trophy : _host.rows.matching(u"trophy_item"_s, columns))
        answer.add(u"trophy_item"_s, trophy);
}

// Marks the part of a name that the player has searched for.
static QString marked(QString text, const QString& part)
{
    const qsizetype place = text.indexOf(part, 0, Qt::CaseInsensitive);
    return place < 0 ? text : text.insert(place + part.size(), u"</b>"_s).insert(place, u"<b>"_s);
}

void ClubProfile::search(const Call& call, Answer& answer) const
{
    const QString name = call.parameters[u"name"_s].toText();
    // The type "club" or "account" limits the search to names of clubs or of managers. The type "all" searches both.
    const QString type = call.parameters[u"type"_s].toText();
    const auto fits = [&](const Value& text) {
        return !name.isEmpty() && text.toText().contains(name, Qt::CaseInsensitive);
    };
    QList<Value> hits;
    for (const Value& club : _host.rows.table(u"club"_s)) {
        if (hits.size() >= call.parameters[u"limit"_s].toInt())
            break;
        const Value account = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
        const bool fitsClub = type != u"account" && fits(club[u"name"_s]);
        const bool fitsManager = type != u"club" && fits(account[u"alias"_s]);
        if (!fitsClub && !fitsManager)
            continue;
        const Value place = _leagues.entryOf(club[u"club_id"_s]);
        const Value sameManager = Value::record({{u"account_id"_s, club[u"account_id"_s]}});
        const bool leadsSeveral = _host.rows.matching(u"club"_s, sameManager).size() > 1;
        hits.append(Value::record(
            {{u"account_alias"_s, marked(account[u"alias"_s].toText(), name)},
             {u"account_id"_s, account[u"account_id"_s]},
             {u"club_db"_s, club[u"club_db"_s]},
             {u"club_id"_s, club[u"club_id"_s]},
             {u"club_name"_s, marked(club[u"name"_s].toText(), name)},
             {u"match"_s, fitsClub ? u"club"_s : u"account"_s},
             {u"is_topmanager"_s, leadsSeveral},
             {u"career_level"_s, club[u"v_career_level"_s]},
             {u"league_layer"_s, place[u"layer"_s]},
             {u"league_position"_s, place[u"pos"_s]},
             {u"league_pos"_s, place[u"pos"_s]},
             {u"league_flag"_s, place[u"ccode"_s]},
             {u"league_name"_s, place[u"ccode"_s].toText() == u"INT" ? Value(u"International") : place[u"ccode"_s]},
             {u"strength11"_s, club[u"strength11"_s]},
             {u"reg_ccode_geoIp"_s, account[u"reg_ccode"_s]}}));
    }
    answer.add(u"search_meta"_s, Value::record({{u"foundRows"_s, hits.size()}, {u"status"_s, u"ok"}}));
    for (const Value& hit : hits)
        answer.add(u"search_result"_s, hit);
}

void ClubProfile::rename(const Call& call, Answer& answer)
{
    const Value name = call.parameters[u"name"_s];
    const Value club = _host.rows.row(u"club.own"_s);
    if (name.toText().trimmed().isEmpty() ||
        !_host.rows.matching(u"club"_s, Value::record({{u"name"_s, name}})).isEmpty())
        return answer.refuse(wire::NAME_TAKEN, u"clubname"_s);
    if (!_purse.pay(answer, _host.rows.row(u"v_config_game"_s)[u"cost_namechange"_s].toNumber(), Posting{u"misc"_s}))
        return;
    // Many rows carry the club's name, such as those of its matches.
    _host.rows.rename(club[u"name"_s].toText(), name.toText());
    _host.gateway.outdateAll();
    answer.notify(u"club"_s, club);
}

void ClubProfile::chooseNickname(const Call& call, Answer& answer) const
{
    const Value chosen = _host.rows.byId(u"nickname"_s, call.parameters[u"nickname_id"_s]);
    if (!chosen[u"v_unlocked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    for (Value other : _host.rows.table(u"nickname"_s))
        other.set(u"v_selected"_s, int(looselyEqual(other[u"nickname_id"_s], chosen[u"nickname_id"_s])));
    Value account = _host.manager();
    account.set(u"nickname_id"_s, chosen[u"nickname_id"_s]);
    account.set(u"v_nickname"_s, chosen[u"english_name"_s]);
    answer.notify(u"account"_s, account);
}

void ClubProfile::chooseLogo(const Call& call, Answer& answer) const
{
    const Value design = _host.rows.byId(u"logo_type"_s, call.parameters[u"logo_type_id"_s]);
    if (!design.isRecord() || design[u"locked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    Value club = _host.rows.row(u"club.own"_s);
    // In spite of its name the parameter is true when the club shows one of the game's designs.
    club.set(u"standard_logo_active"_s, int(call.parameters[u"set_custom_logo"_s].toBool()));
    club.set(u"v_logo_type_id"_s, design[u"logo_type_id"_s]);
    club.set(u"v_logo_filename"_s, design[u"pic_url"_s]);
    club.set(u"v_logo_color1"_s, call.parameters[u"logo_color1"_s]);
    club.set(u"v_logo_color2"_s, call.parameters[u"logo_color2"_s]);
    showLogoInMatches(_host.rows, club);
    answer.notify(u"club"_s, club);
}

void ClubProfile::showLogoInMatches(const Rows& rows, const Value& club)
{
    for (Value match : rows.table(u"match"_s)) {
        const int side = sideOf(match, club[u"club_id"_s]);
        if (side == 0)
            continue;
        match.set(u"club_%1_avatar"_s.arg(side), club[u"avatar"_s]);
        match.set(u"v_standard_logo_active_club%1"_s.arg(side), club[u"standard_logo_active"_s]);
        match.set(u"v_standard_logo_pic_url_club%1"_s.arg(side), club[u"v_logo_filename"_s]);
        match.set(u"v_standard_logo_color1_club%1"_s.arg(side), club[u"v_logo_color1"_s]);
        match.set(u"v_standard_logo_color2_club%1"_s.arg(side), club[u"v_logo_color2"_s]);
    }
}

void ClubProfile::chooseJersey(const Call& call, Answer& answer) const
{
    const Value design = _host.rows.byId(u"jersey_type"_s, call.parameters[u"jersey_type_id"_s]);
    if (!design.isRecord() || design[u"locked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    const QString stem = call.parameters[u"home"_s].toBool() ? u"v_jersey_home_"_s : u"v_jersey_away_"_s;
    const Value club = _host.rows.row(u"club.own"_s);
    // The rows of the footballers tell their club's shirts, too.
    QList<Value> wearers = _squads.of(club[u"club_id"_s]);
    wearers.prepend(club);
    for (Value& row : wearers) {
        row.set(stem + u"pic_url"_s, design[u"pic_url"_s]);
        row.set(stem + u"color1"_s, call.parameters[u"jersey_color1"_s]);
        row.set(stem + u"color2"_s, call.parameters[u"jersey_color2"_s]);
    }
    answer.notify(u"club"_s, club);
}
