#include "views/opponent/screens/GUIScreenOpponentProfile.h"

#include "core/datas/DataVect.h"
#include "core/util/UtilsColor.h"
#include "elements/menu/GUIMenu.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "frame/MenuController.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorageOpponent.h"
#include "views/home/screens/profile/GUIProfileTrophies.h"

void GUIScreenOpponentProfile::init()
{
    GUIScreenProfile::init();
    _bIsUser = false;
    _nColorDecorationBar = UtilsColor::COLOR_OPPONENT_BLUE;
}

void GUIScreenOpponentProfile::build()
{
    GUIScreenProfile::build();
    Quests::tellDone(u"tutorial_opponent_task1"_s, this);
}

void GUIScreenOpponentProfile::arrive(const Value& args)
{
    // There are arguments when the visit begins on this screen. When the player returns to it by the menu there are
    // none, and the trophies stand still, as they do at home.
    if (args.size() > 0)
        _profileTrophies->startSlideshow();
    _dataAccount = DataStorageOpponent::dataAccount();
    _dataClub = DataStorageOpponent::dataClub();
    if (!_dataClub)
        return stopContainerWaiting();
    _tileMap->setData(DataStorageOpponent::dataVectClubBuilding(), DataStorageOpponent::dataVectClubBuildingUpgrades());
    initData();
}

void GUIScreenOpponentProfile::loadMatches()
{
    _matchesRead.start([nId = _dataClub->club_id] { return MatchGateway::seasonOf(nId); },
                       {this, &GUIScreenOpponentProfile::onMatches}, {}, u"GetMatches"_s);
}

void GUIScreenOpponentProfile::onMatches(const Ref<DataVect>& rows)
{
    onMatchesLoaded(rows->getElements<Data_match>());
}

void GUIScreenOpponentProfile::onClickMap()
{
    if (const Ref<const DataVect>& buildings = _tileMap->dataVectClubBuilding(); buildings && buildings->length() > 0)
        MenuController::getInstance()->menu()->openByHotlink(
            UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentArena"_s));
}
