#include "elements/player/selector/GUIPlayerSelector.h"

#include "core/datas/DataVect.h"
#include "core/error/GameError.h"
#include "core/events/ElementEvent.h"
#include "elements/player/selector/GUIPlayerSelectorItem.h"
#include "game/gateway/YouthGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataYouth.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "runtime/time/Tween.h"

static GUIPlayerSelector::Players playersOf(const DataVect& rows)
{
    GUIPlayerSelector::Players players;
    for (const Ref<Data>& row : rows.vectData())
        if (auto* player = as<Data_v_player_master>(row))
            players.append(player);
    return players;
}

void GUIPlayerSelector::init()
{
    _width = 348;
    _height = 105;
}

void GUIPlayerSelector::build()
{
    _playerStepper = make<GUI_KQ_ViewStepper>(this);
    _playerStepper->setSize(_width, _height);
    _playerStepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIPlayerSelector::onChange});
}

// An arrow can also be tapped while there are no footballers. That is no change.
void GUIPlayerSelector::onChange()
{
    if (getSelectedPlayer())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

Ref<Data_v_player_master> GUIPlayerSelector::getSelectedPlayer() const
{
    return _vSortedPlayerData.value(getSelectedIndex());
}

int GUIPlayerSelector::getSelectedIndex() const { return _playerStepper->getSelectedIndex(); }

void GUIPlayerSelector::selectIndex(int nIndex)
{
    Precondition::checkBool(nIndex >= 0 && nIndex < _vSortedPlayerData.size(), u"Invalid index"_s);
    _playerStepper->selectItemAt(nIndex);
}

void GUIPlayerSelector::selectPlayer(qint64 nId)
{
    for (int i = 0; i < _vSortedPlayerData.size(); ++i)
        if (_vSortedPlayerData[i]->v_id == nId)
            return selectIndex(i);
}

void GUIPlayerSelector::resetIndex() { _playerStepper->resetIndex(); }

void GUIPlayerSelector::updatePlayerList(const Players& vectPlayers)
{
    if (!_bUseServerData)
        createPlayerItems(vectPlayers);
}

void GUIPlayerSelector::bUseServerData(bool bUseServerData)
{
    if (std::exchange(_bUseServerData, bUseServerData) == bUseServerData)
        return;
    auto* news = NotificationSystem::getInstance();
    for (const QString& sType : aNews()) {
        if (bUseServerData)
            news->addEventListener(sType, {this, &GUIPlayerSelector::onNews});
        else
            news->removeEventListener(sType, {this, &GUIPlayerSelector::onNews});
    }
    if (bUseServerData)
        loadPlayers();
    else
        cancelDelayedCall({this, &GUIPlayerSelector::loadPlayers});
}

// After a day of training the news of all footballers come one by one. The call below runs once, after the last of
// them.
void GUIPlayerSelector::onNews() { delayedCall(0, {this, &GUIPlayerSelector::loadPlayers}); }

QStringList GUIPlayerSelector::aNews() const
{
    return {GameNotificationEventPlayer::TYPE, GameNotificationEventDataStoragePlayerUpdate::TYPE};
}

void GUIPlayerSelector::loadPlayers() { createPlayerItems(playersOf(*DataStorage::dataVectPlayer())); }

void GUIPlayerSelector::createPlayerItems(const Players& vectPlayers)
{
    const Ref<Data_v_player_master> selected = getSelectedPlayer();
    // The stepper shows nothing before selectIndex() below.
    int nSelected = 0;
    _playerStepper->deleteAllItems();
    _vSortedPlayerData = vectPlayers;
    for (int i = 0; i < vectPlayers.size(); ++i) {
        const Ref<Data_v_player_master>& player = vectPlayers[i];
        _playerStepper->addItem(make<ItemDataView>(classOf<GUIPlayerSelectorItem>(), player),
                                !AGUIItemControl::UpdateNow);
        as<GUIPlayerSelectorItem>(_playerStepper->getViewAt(i))->setData(player);
        if (selected && selected->v_id == player->v_id)
            nSelected = i;
    }
    if (!vectPlayers.isEmpty())
        selectIndex(nSelected);
}

Ref<Data_youthplayer> GUIYouthPlayerSelector::getSelectedYouthPlayer() const
{
    return as<Data_youthplayer>(getSelectedPlayer());
}

QString GUIYouthPlayerSelector::getPlayerPosition() const { return getSelectedYouthPlayer()->position; }

QStringList GUIYouthPlayerSelector::aNews() const { return {GameNotificationEventYouthPlayer::TYPE}; }

void GUIYouthPlayerSelector::loadPlayers()
{
    // If the read fails, the selector keeps the footballers that it has.
    _getPlayers.start(YouthGateway::activeSquad(), {this, &GUIYouthPlayerSelector::onPlayers}, {}, u"getYouthPlayer"_s);
}

void GUIYouthPlayerSelector::onPlayers(const Ref<DataVect>& players)
{
    // The owner may have set other footballers meanwhile.
    if (bUseServerData())
        createPlayerItems(playersOf(*players));
}
