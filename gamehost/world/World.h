#pragma once

#include "gamehost/world/Achievements.h"
#include "gamehost/world/Appearances.h"
#include "gamehost/world/Bank.h"
#include "gamehost/world/Beginnings.h"
#include "gamehost/world/CardPlays.h"
#include "gamehost/world/ClubFigures.h"
#include "gamehost/world/ClubProfile.h"
#include "gamehost/world/ClubQuests.h"
#include "gamehost/world/Construction.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Fitness.h"
#include "gamehost/world/Honours.h"
#include "gamehost/world/Invitations.h"
#include "gamehost/world/KickOffs.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Licence.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/LoginRewards.h"
#include "gamehost/world/Lottery.h"
#include "gamehost/world/Masters.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Merchandise.h"
#include "gamehost/world/NationalCup.h"
#include "gamehost/world/News.h"
#include "gamehost/world/OneOnOne.h"
#include "gamehost/world/OtherClubs.h"
#include "gamehost/world/OwnMatches.h"
#include "gamehost/world/Packs.h"
#include "gamehost/world/PlayOffs.h"
#include "gamehost/world/PlayerFiles.h"
#include "gamehost/world/PlayerSettings.h"
#include "gamehost/world/Promotions.h"
#include "gamehost/world/Reporter.h"
#include "gamehost/world/Schedules.h"
#include "gamehost/world/Shop.h"
#include "gamehost/world/ShopOffers.h"
#include "gamehost/world/Social.h"
#include "gamehost/world/Sponsors.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Stadium.h"
#include "gamehost/world/Staff.h"
#include "gamehost/world/Ticker.h"
#include "gamehost/world/Training.h"
#include "gamehost/world/TrainingGround.h"
#include "gamehost/world/Transfers.h"
#include "gamehost/world/Treasurer.h"
#include "gamehost/world/VideoAds.h"
#include "gamehost/world/YouthAcademy.h"
#include "gamehost/world/YouthLeagues.h"

// The living part of the host: each feature answers the calls that its row file alone can't.
class World {
public:
    explicit World(const Host& host);

    // Makes the club a new one, whose first season begins today.
    void beginClub();
    // Called before calls are answered. Lets all happen that has become due since the last ones, hour by hour.
    void moveOn();

    Matches& matches() { return _matches; }
    OneOnOne& oneOnOne() { return _oneOnOne; }

private:
    // Lets every feature do what is due by now.
    void moveFeaturesOn();
    void beginDay();
    // Ends the season with prizes and promotions, and begins the next one.
    void changeSeason();
    // Begins a season, whose match days come so many seconds after those of the last one.
    void startSeason(double later);
    // Does what must follow the end of a match.
    void settle(const Value& match);

    // The host's time. While the world catches up hour by hour, its features take _pastHour for the present instead.
    const std::function<double()> _clock;
    std::optional<double> _pastHour;
    double _lastMoved;
    // The midnight that began the last day on which the player came.
    double _lastVisitDay;
    Host _host;
    Beginnings _beginnings;
    Squads _squads;
    News _news;
    Fitness _fitness;
    Contracts _contracts;
    OtherClubs _otherClubs;
    PlayerFiles _playerFiles;
    Matches _matches;
    Leagues _leagues;
    LineUps _lineUps;
    KickOffs _kickOffs;
    Appearances _appearances;
    Masters _masters;
    Ticker _ticker;
    OwnMatches _ownMatches;
    Training _training;
    TrainingGround _trainingGround;
    VideoAds _videoAds;
    Transfers _transfers;
    Sponsors _sponsors;
    Treasurer _treasurer;
    Licence _licence;
    PlayerSettings _settings;
    LoginRewards _rewards;
    Packs _packs;
    Shop _shop;
    ShopOffers _shopOffers;
    CardPlays _cardPlays;
    YouthLeagues _youthLeagues;
    YouthAcademy _youthAcademy;
    Schedules _schedules;
    Construction _construction;
    Stadium _stadium;
    NationalCup _nationalCup;
    PlayOffs _playOffs;
    Promotions _promotions;
    Honours _honours;
    Staff _staff;
    Merchandise _merchandise;
    ClubProfile _clubProfile;
    ClubFigures _clubFigures;
    Social _social;
    Invitations _invitations;
    Bank _bank;
    Reporter _reporter;
    ClubQuests _quests;
    Achievements _achievements;
    Lottery _lottery;
    OneOnOne _oneOnOne;
};
