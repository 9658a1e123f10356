#include "gamehost/world/World.h"

#include "gamehost/Gateway.h"

World::World(const Ground& ground)
    : _ground(ground),
      _squads(ground),
      _playerFiles(ground),
      _matches(ground),
      _leagues(ground, _matches),
      _lineUps(ground, _squads, _matches),
      _ticker(ground, _squads, _lineUps, _leagues),
      _training(ground, _squads),
      _transfers(ground, _squads)
{
    // The client asks every few seconds whether there is something new.
    ground.gateway.on(u"processData tick"_s, [this](const Call&, Answer& answer) { _transfers.tick(answer); });
}

void World::moveOn()
{
    for (const Value& match : _matches.moveOn()) {
        _leagues.recount(match);
        _ground.gateway.push(u"match"_s, match);
    }
}
