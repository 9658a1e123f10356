#include "gamehost/world/World.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"

World::World(const Host& host)
    : _clock(host.time),
      _lastMoved(host.time()),
      _lastVisitDay(days::startOf(host.time())),
      _host({host.gateway, host.rows, [this] { return _pastHour.value_or(_clock()); }}),
      _beginnings(_host),
      _squads(_host),
      _news(_host),
      _fitness(_host, _news),
      _contracts(_host, _squads, _news),
      _otherClubs(_host, _squads),
      _playerFiles(_host, _squads),
      _matches(_host),
      _leagues(_host, _matches, _squads),
      _lineUps(_host, _squads, _matches),
      _kickOffs(_host, _lineUps, _matches),
      _appearances(_host, _squads, _lineUps),
      _masters(_host, _leagues, _matches),
      _ticker(_host, _squads, _lineUps, _leagues, _masters),
      _ownMatches(_host, _matches, _lineUps),
      _training(_host, _squads, _news),
      _trainingGround(_host),
      _videoAds(_host, _training),
      _transfers(_host, _squads, _news),
      _sponsors(_host, _news),
      _treasurer(_host, _sponsors),
      _licence(_host, _squads, _news),
      _settings(_host),
      _rewards(_host),
      _packs(_host),
      _shop(_host, _news),
      _shopOffers(_host, _news),
      _cardPlays(_host, _squads, _matches),
      _youthLeagues(_host, _leagues),
      _youthAcademy(_host, _squads, _youthLeagues),
      _schedules(_host, _matches, _youthLeagues, _squads),
      _construction(_host),
      _stadium(_host),
      _nationalCup(_host, _leagues, _matches),
      _playOffs(_host, _leagues, _matches),
      _promotions(_host, _leagues, _playOffs),
      _honours(_host, _news),
      _staff(_host),
      _merchandise(_host),
      _clubProfile(_host, _squads, _construction, _leagues),
      _clubFigures(_host, _squads, _matches),
      _social(_host, _news, _leagues),
      _invitations(_host, _news),
      _bank(_host, _news),
      _reporter(_host, _news),
      _quests(_host, _rewards, _news),
      _achievements(_host, _news),
      _lottery(_host, _news),
      _oneOnOne(_host, _matches, _leagues, _news, _honours)
{
    // Adds what follows from the rows and is not in their files: strengths, contracts on offer, and the cashbook.
    _squads.moveOn();
    _trainingGround.moveOn();
    _training.reportPast();
    _contracts.makeAllOffers();
    // Draws the matches of the masters before the cashbook is written, for that also has the income from those that are
    // over.
    _masters.beginDay();
    _treasurer.writePast();
}

void World::moveOn()
{
    constexpr int Hour = 3600;
    const double now = _clock();
    // Catches up with each full hour since the last call. Meanwhile all features take _pastHour for the present.
    for (double hour = (std::floor(_lastMoved / Hour) + 1) * Hour; hour <= now; hour += Hour) {
        _pastHour = hour;
        moveFeaturesOn();
        if (days::startOf(hour) == hour)
            beginDay();
    }
    _pastHour = {};
    _lastMoved = now;
    moveFeaturesOn();
    if (const double today = days::startOf(now); std::exchange(_lastVisitDay, today) != today) {
        _achievements.countVisit();
        _lottery.countVisit();
    }
}

void World::beginDay()
{
    const Value game = _host.rows.row(u"v_config_game"_s);
    if (game[u"season_start"_s].toNumber() + game[u"season_days"_s].toInt() * days::Day <= _host.time())
        changeSeason();
    _nationalCup.beginDay();
    _masters.beginDay();
    _playOffs.beginDay();
    _treasurer.beginDay();
    _sponsors.beginDay();
    _bank.beginDay();
    _licence.beginDay();
    _videoAds.beginDay();
    _fitness.beginDay();
    _contracts.beginDay();
    _otherClubs.beginDay();
    _social.beginDay();
    _invitations.beginDay();
    _quests.beginDay();
    _playerFiles.beginDay();
    // The report of the club's training also tells what the youth has gained.
    _training.beginDay(_youthAcademy.train());
    _rewards.beginDay();
}

void World::changeSeason()
{
    Value game = _host.rows.row(u"v_config_game"_s);
    const double length = game[u"season_days"_s].toInt() * days::Day;
    grow(game, u"season_start"_s, length);
    game[u"season_start_stamps"_s].append(game[u"season_start"_s]);
    const Value league = _host.rows.row(u"league.own"_s);
    // The club's place at the end of the season. It is read now, since the new season changes the row.
    const int place = league[u"pos"_s].toInt();
    _masters.qualify();
    _reporter.praiseScorer(_leagues.scorers(league));
    // A manager who has not joined a league has taken no part in the season.
    const bool hasPlayed = !_host.manager()[u"host_seeks_league"_s].toBool();
    if (hasPlayed) {
        _honours.rewardChampion();
        _honours.rewardYouth(_youthLeagues.placeOf(league));
    }
    _promotions.exchangeClubs();
    // Told only now, because the news name the league in which the club plays from now on.
    if (hasPlayed)
        _honours.tellOfSeason(place);
    if (hasPlayed && place == 1)
        _otherClubs.followChampion();
    startSeason(length);
    _host.gateway.push(u"v_config_game"_s, game);
    _host.gateway.push(u"league"_s, league);
    _host.gateway.outdateAll();
}

void World::startSeason(double later)
{
    _squads.beginSeason();
    _staff.beginSeason();
    _leagues.beginSeason(later);
    _matches.beginSeason();
    _nationalCup.beginSeason(later);
    _masters.beginSeason(later);
}

void World::beginClub()
{
    Value game = _host.rows.row(u"v_config_game"_s);
    // Today begins the new club's first season.
    const double later = days::startOf(_host.time()) - game[u"season_start"_s].toNumber();
    grow(game, u"season_start"_s, later);
    game[u"season_start_stamps"_s].append(game[u"season_start"_s]);
    _beginnings.gatherPeople(_squads);
    _beginnings.joinLeague(_leagues);
    startSeason(later);
    _beginnings.beginClub();
    _beginnings.arrangeMatch(_leagues, _matches);
    _transfers.withdrawOwnBids();
    _masters.beginClub();
    _sponsors.renewOffers();
    _construction.beginWith(_host.rows.row(u"host_beginner"_s)[u"buildings"_s]);
    _youthAcademy.endObservations();
    _rewards.beginClub();
    _news.beginClub();
    _quests.beginTutorial();
}

void World::moveFeaturesOn()
{
    _transfers.moveOn();
    _squads.moveOn();
    _reporter.tellOfBuilders(_construction.moveOn());
    _stadium.moveOn();
    _trainingGround.moveOn();
    _youthAcademy.moveOn();
    _sponsors.moveOn();
    _staff.moveOn();
    _bank.moveOn();
    _merchandise.moveOn();
    _shop.moveOn();
    _shopOffers.moveOn();
    _social.moveOn();
    _quests.moveOn();
    _lottery.moveOn();
    _oneOnOne.moveOn();
    _kickOffs.moveOn();
    const QList<Value> ended = _matches.moveOn();
    _leagues.recount(ended);
    for (const Value& match : ended)
        settle(match);
    _masters.goOnAfter(ended);
    // Tells the client how things stand only when the world has caught up: it need not know what was in between.
    if (!_pastHour) {
        _achievements.moveOn();
        _ownMatches.moveOn();
        _ticker.moveOn();
    }
    _reporter.moveOn();
    if (!ended.isEmpty())
        _host.gateway.outdate(u"getData"_s, u"matches"_s);
}

void World::settle(const Value& match)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    // 1 for a match at home, 2 for one away, 0 for a match of others.
    const int side = sideOf(match, own);
    const auto isThisMatch = [&](const Value& other) { return looselyEqual(other, match); };
    // Matches::of() leaves out matches that the club plays without its manager: they were drawn before his time, or he
    // has not joined a league yet. His footballers have not played in them.
    const bool isOwn = side > 0 && std::ranges::any_of(_matches.of(own), isThisMatch);
    constexpr int NeitherSide = 0;
    const int absentSide = isOwn ? NeitherSide : side;
    _appearances.count(match, absentSide);
    _cardPlays.finish(match);
    _nationalCup.goOnAfter(match);
    _oneOnOne.goOnAfter(match);
    _host.gateway.push(u"match"_s, match);
    if (!isOwn)
        return;
    _squads.pushOwnPlayers();
    _honours.rewardCup(match, side);
    _achievements.countMatch(match, side);
    if (side == 1)
        _treasurer.bookMatch(match);
    if (leadOf(match, side) > 0)
        _sponsors.payForVictory(match);
    _host.gateway.push(u"v_match_report"_s, _ticker.report(match));
    _reporter.tellOfMatch(match, side);
    if (match[u"match_type"_s].toText() == u"league")
        _reporter.praiseGoal(match, _appearances.scorers(match, side));
    // Wears the buildings down last: the news above tell what the match has brought, and worn buildings bring less.
    if (side == 1 && visitorsOf(match) > 0)
        _construction.wearDown();
}
