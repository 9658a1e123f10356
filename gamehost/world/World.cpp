#include "gamehost/world/World.h"

#include "gamehost/Gateway.h"

World::World(const Ground& ground)
    : _squads(ground),
      _matches(ground),
      _lineUps(ground, _squads, _matches),
      _training(ground, _squads),
      _transfers(ground, _squads),
      _settings(ground)
{
    // The client asks every few seconds whether there is something new.
    ground.gateway.on(u"processData tick"_s, [this](const Call&, Answer& answer) { _transfers.tick(answer); });
}
