#include "gamehost/world/Honours.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/News.h"

#include <algorithm>

namespace {

Value rewardOf(const QString& type, double amount)
{
    return Value::record({{u"reward_type"_s, type}, {u"amount"_s, amount}});
}

Value leagueTrophy(int layer)
{
    return Value::record({{u"name"_s, u"league"},
                          {u"type"_s, u"league"},
                          {u"category"_s, u"officials"},
                          {u"kq_pic_url"_s, u"trophy_league_0%1.swf"_s.arg(layer)},
                          {u"v_asset_path"_s, u"trophies/officials/league/"}});
}

} // namespace

void Honours::rewardChampion() const
{
    const Value own = _host.rows.row(u"league.own"_s);
    if (own[u"pos"_s].toInt() != 1)
        return;
    const int layer = own[u"layer"_s].toInt();
    const Value awards = _host.rows.row(u"v_config_game"_s)[u"champ_awards"_s];
    // The values in the text of the news: money for the title and for going up, and experience for the footballers.
    Value locas = Value::record();
    for (const QString& kind : {u"mon_champ_bonus"_s, u"mon_asc_bonus"_s, u"xp_champ_bonus"_s})
        locas.set(kind, awards[kind].at(layer));
    for (Value player : _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, own[u"club_id"_s]}})))
        player.set(u"prop_experience"_s,
                   std::min(100, player[u"prop_experience"_s].toInt() + locas[u"xp_champ_bonus"_s].toInt()));
    const double money = locas[u"mon_champ_bonus"_s].toNumber() + locas[u"mon_asc_bonus"_s].toNumber();
    _news.tell(newsOf(
        {.name = u"league_champion"_s, .category = u"league"_s, .icon = u"MENU__AB_LEAGUE"_s, .sticky = UntilDone},
        locas,
        Value::record(
            {{u"v_rewards"_s, Value::list({rewardOf(u"money"_s, money), giveTrophy(leagueTrophy(layer), layer)})}})));
}

void Honours::rewardYouth(int place)
{
    if (place > 2)
        return;
    const Value awards = _host.rows.row(u"v_config_game"_s)[u"champ_awards"_s];
    const Value money = awards[place == 1 ? u"youthchampion"_s : u"youth_vice"_s].at(
        _host.rows.row(u"league.own"_s)[u"layer"_s].toInt());
    _purse.book(money.toNumber(), {u"misc"_s});
    _news.tell(newsOf({.name = u"youth_league_prize"_s,
                       .category = u"league"_s,
                       .icon = u"MENU__AB_LEAGUE"_s,
                       .place = u"youth_youthLeague"_s,
                       .label = u"league_caps"_s},
                      Value::record({{u"0"_s, place}, {u"currency"_s, money}})));
}

void Honours::tellOfSeason(int place) const
{
    const Value own = _host.rows.row(u"league.own"_s);
    _news.tell(newsOf({.name = u"season_over"_s,
                       .category = u"league"_s,
                       .icon = u"MENU__AB_LEAGUE"_s,
                       .place = u"games_league"_s,
                       .label = u"league_caps"_s},
                      Value::record({{u"0"_s, place}, {u"1"_s, own[u"layer"_s]}, {u"2"_s, own[u"division"_s]}})));
}

void Honours::rewardCup(const Value& match, int side)
{
    const bool isMasters = match[u"match_type"_s].toText() == u"masters";
    // Only matches of a cup's tree bring awards, not those of its groups.
    const bool isInTree = match.has(u"host_place"_s);
    if (!isInTree || (!isMasters && match[u"match_type"_s].toText() != u"cup"))
        return;
    const Value cup = _host.rows.byId(isMasters ? u"im_event"_s : u"national_cup"_s, match[u"v_cup_id"_s]);
    const Value rules = _host.rows.row(isMasters ? u"v_config_masters"_s : u"v_config_national_cup"_s);
    const QString type = cup[u"type"_s].toText();
    const int rounds = (isMasters ? rules[u"total_rounds_cnt"_s] : cup[u"v_max_rounds"_s]).toInt();
    const int roundsLeft = rounds - match[u"v_round"_s].toInt();
    const bool hasWon = leadOf(match, side) > 0;
    const bool goesOn = hasWon && roundsLeft > 0;
    // The host's leagues all play in the cup for the layers 1 to 6.
    const QList<Value> awards = (isMasters ? rules[u"awards"_s][type] : rules[u"awards_1_6"_s]).items();
    // The first award is the winner's, the second that of the club that has lost the final.
    const int rank = hasWon ? 0 : roundsLeft + 1;
    if (goesOn || rank >= awards.size())
        return;
    const double money = awards[rank].toNumber();
    if (hasWon)
        return isMasters ? winMasters(type, money) : winNationalCup(money);
    return isMasters ? leaveMasters(money) : leaveNationalCup(money);
}

// Pays the money at once. All other rewards of cups lie in the news until the player collects them.
void Honours::leaveNationalCup(double money)
{
    _purse.book(money, {u"misc"_s});
    _news.tell(newsOf({.name = u"cup_eliminated"_s, .category = u"cup"_s, .icon = u"MENU__AB_CUP"_s},
                      Value::record({{u"currency"_s, money}})));
}

void Honours::leaveMasters(double money) const
{
    const Value figures =
        Value::list({Value::record({{u"label"_s, u"label_reward"}, {u"type"_s, u"currency"}, {u"value"_s, money}})});
    _news.tell(newsOf({.name = u"masters_eliminated"_s,
                       .category = u"masters"_s,
                       .icon = u"MENU__AB_INT_MASTERS"_s,
                       .sticky = UntilDone},
                      Value::record({{u"fields"_s, figures}}),
                      Value::record({{u"v_rewards"_s, Value::list({rewardOf(u"money"_s, money)})}})));
}

void Honours::winNationalCup(double money) const
{
    const Value trophy = giveTrophy(_host.rows.row(u"trophy_type.cup"_s), 1);
    _news.tell(
        newsOf({.name = u"trophy_won_cup"_s, .category = u"cup"_s, .icon = u"MENU__AB_CUP"_s, .sticky = UntilDone},
               Value::record(), Value::record({{u"v_rewards"_s, Value::list({rewardOf(u"money"_s, money), trophy})}})));
}

void Honours::winMasters(const QString& type, double money) const
{
    const double stars = _host.rows.row(u"v_config_masters"_s)[u"award_stars"_s][type].toNumber();
    const Value trophy = giveTrophy(_host.rows.row(u"trophy_type.masters_"_s + type), 1);
    const Value rewards = Value::list({rewardOf(u"money"_s, money), rewardOf(u"stars"_s, stars), trophy});
    _news.tell(newsOf({.name = u"masters_%1_won"_s.arg(type),
                       .category = u"masters"_s,
                       .icon = u"MENU__AB_INT_MASTERS"_s,
                       .sticky = UntilDone},
                      Value::record({{u"currency"_s, money}, {u"1"_s, stars}}),
                      Value::record({{u"v_rewards"_s, rewards}})));
}

void Honours::rewardOneOnOneCup(const Value& trophy) const
{
    // The trophy's name stands in that of its picture, as in "trophy_torvel_gold.swf".
    const QString picture = trophy[u"sUrl"_s].toText();
    const Value type = Value::record({{u"name"_s, picture.section(u'.', 0, 0).mid(picture.indexOf(u'_') + 1)},
                                      {u"type"_s, u"1on1_cup"},
                                      {u"category"_s, u"torvel1on1"},
                                      {u"kq_pic_url"_s, picture},
                                      {u"v_asset_path"_s, u"trophies/torvel1on1/"}});
    _news.tell(newsOf({.name = u"trophy_won_1on1cup"_s,
                       .category = u"torvel1on1"_s,
                       .icon = u"MENU__AB_SPECIAL_CUP"_s,
                       .sticky = UntilDone},
                      Value::record(), Value::record({{u"v_rewards"_s, Value::list({giveTrophy(type, 1)})}})));
}

Value Honours::giveTrophy(const Value& type, int layer) const
{
    const Value columns = Value::record({{u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]},
                                         {u"name"_s, type[u"name"_s]},
                                         {u"layer"_s, layer}});
    // The profile shows one trophy of each kind, with the number of those that the club has won.
    Value item = _host.rows.matching(u"trophy_item"_s, columns).value(0);
    if (!item.isRecord()) {
        item = _host.rows.add(u"trophy_item"_s, columns);
        item.set(u"trophy_id"_s, _host.rows.nextId(u"trophy_item"_s, u"trophy_id"_s));
        item.set(u"num_trophies"_s, 0);
        item.set(u"type"_s, type[u"type"_s]);
        item.set(u"label"_s, u"label_trophy_"_s + type[u"type"_s].toText());
        item.set(u"kq_pic_url"_s, type[u"kq_pic_url"_s]);
        item.set(u"asset_path"_s, type[u"v_asset_path"_s]);
    }
    grow(item, u"num_trophies"_s, 1);
    Value reward = rewardOf(u"trophy"_s, 1);
    reward.set(u"virtual_trophy_counter"_s, 0);
    reward.set(u"virtual_trophy_pic_ccode"_s, u"");
    reward.set(u"entity"_s, type);
    return reward;
}
