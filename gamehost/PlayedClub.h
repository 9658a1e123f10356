#pragma once

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"

// A club that somebody plays, and the world around it. What happens there reaches no other club that is played here.
struct PlayedClub {
    PlayedClub(const Rows& read, const Texts& texts, const BuildSettings& settings, const std::function<double()>& time)
        : rows(read),
          gateway(rows, texts, settings),
          world({gateway, rows, time})
    {}
    PlayedClub(const PlayedClub&) = delete;

    // Returns the club's id.
    Value clubId() const { return rows.row(u"club.own"_s)[u"club_id"_s]; }

    Rows rows;
    Gateway gateway;
    World world;
};
