#pragma once

#include "gamehost/world/Bank.h"
#include "gamehost/world/CardPlays.h"
#include "gamehost/world/ClubProfile.h"
#include "gamehost/world/ClubQuests.h"
#include "gamehost/world/Construction.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/LoginRewards.h"
#include "gamehost/world/Lottery.h"
#include "gamehost/world/Masters.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Merchandise.h"
#include "gamehost/world/NationalCup.h"
#include "gamehost/world/News.h"
#include "gamehost/world/OneOnOne.h"
#include "gamehost/world/Packs.h"
#include "gamehost/world/PlayOffs.h"
#include "gamehost/world/PlayerFiles.h"
#include "gamehost/world/PlayerSettings.h"
#include "gamehost/world/Reporter.h"
#include "gamehost/world/Schedules.h"
#include "gamehost/world/Shop.h"
#include "gamehost/world/Social.h"
#include "gamehost/world/Sponsors.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Stadium.h"
#include "gamehost/world/Staff.h"
#include "gamehost/world/Ticker.h"
#include "gamehost/world/Training.h"
#include "gamehost/world/Transfers.h"
#include "gamehost/world/VideoAds.h"
#include "gamehost/world/YouthAcademy.h"
#include "gamehost/world/YouthLeagues.h"

// What is alive in the host's world: each feature answers the calls that its row file alone cannot.
class World {
public:
    explicit World(const Ground& ground);

    // Time passes: before calls are answered.
    void moveOn();

    Matches& matches() { return _matches; }
    OneOnOne& oneOnOne() { return _oneOnOne; }

private:
    Ground _ground;
    Squads _squads;
    PlayerFiles _playerFiles;
    Matches _matches;
    Leagues _leagues;
    LineUps _lineUps;
    Masters _masters;
    Ticker _ticker;
    Training _training;
    VideoAds _videoAds;
    Transfers _transfers;
    PlayerSettings _settings;
    LoginRewards _rewards;
    Packs _packs;
    Shop _shop;
    CardPlays _cardPlays;
    YouthLeagues _youthLeagues;
    YouthAcademy _youthAcademy;
    Schedules _schedules;
    Construction _construction;
    Stadium _stadium;
    NationalCup _nationalCup;
    PlayOffs _playOffs;
    Bank _bank;
    Sponsors _sponsors;
    Staff _staff;
    Merchandise _merchandise;
    ClubProfile _clubProfile;
    Social _social;
    News _news;
    Reporter _reporter;
    ClubQuests _quests;
    Lottery _lottery;
    OneOnOne _oneOnOne;
};
