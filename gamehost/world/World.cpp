#include "gamehost/world/World.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

World::World(const Ground& ground)
    : _ground(ground),
      _squads(ground),
      _playerFiles(ground),
      _matches(ground),
      _leagues(ground, _matches, _squads),
      _lineUps(ground, _squads, _matches),
      _masters(ground, _leagues, _matches),
      _ticker(ground, _squads, _lineUps, _leagues, _masters),
      _training(ground, _squads),
      _videoAds(ground, _training),
      _transfers(ground, _squads),
      _settings(ground),
      _rewards(ground),
      _packs(ground),
      _shop(ground),
      _cardPlays(ground, _squads),
      _youthLeagues(ground, _leagues),
      _youthAcademy(ground, _squads, _youthLeagues),
      _schedules(ground, _matches, _youthLeagues, _squads),
      _construction(ground),
      _stadium(ground),
      _nationalCup(ground, _leagues, _matches),
      _playOffs(ground, _leagues, _matches),
      _bank(ground),
      _sponsors(ground),
      _staff(ground),
      _merchandise(ground),
      _clubProfile(ground, _squads, _construction),
      _social(ground),
      _news(ground),
      _reporter(ground, _news),
      _quests(ground),
      _lottery(ground),
      _oneOnOne(ground, _matches, _leagues, _news)
{
    // The client asks every few seconds whether there is something new.
    ground.gateway.on(u"processData tick"_s, [this](const Call&, Answer& answer) { _transfers.tick(answer); });
}

void World::moveOn()
{
    _construction.moveOn();
    _youthAcademy.moveOn();
    _sponsors.moveOn();
    _staff.moveOn();
    _merchandise.moveOn();
    _social.moveOn();
    _lottery.moveOn();
    _quests.moveOn();
    _oneOnOne.moveOn();
    const Value own = _ground.rows.row(u"club.own"_s)[u"club_id"_s];
    const QList<Value> ended = _matches.moveOn();
    for (const Value& match : ended) {
        _leagues.recount(match);
        _cardPlays.finish(match);
        _nationalCup.finish(match);
        _masters.finish(match);
        _oneOnOne.finish(match);
        _ground.gateway.push(u"match"_s, match);
        if (sideOf(match, own) > 0) {
            _ground.gateway.push(u"v_match_report"_s, _ticker.report(match));
            _reporter.tellOfMatch(match, sideOf(match, own));
        }
    }
    _ticker.moveOn();
    _reporter.moveOn();
    if (!ended.isEmpty())
        _ground.gateway.outdate(u"getData"_s, u"matches"_s);
}
