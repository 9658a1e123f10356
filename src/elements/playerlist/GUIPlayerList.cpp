#include "elements/playerlist/GUIPlayerList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/Utils.h"
#include "core/util/UtilsColor.h"
#include "elements/playerlist/GUIContextPlayerListSetup.h"
#include "elements/playerlist/GUIDataGridCell_Player.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIMultiList.h"

void GUIPlayerList::build()
{
    GUIPlayerListBase::build();
    const Ref<const DataVect> squad = bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    QList<Player> players;
    for (const Ref<Data_player>& player : squad->getElements<Data_player>())
        players.append(player);
    setPlayers(players);
    if (bInitSelection)
        selectPlayerRow(0, NO_SCROLLING);

    multiList()->addEventListener(ElementEvent::SORT_EVENT, {this, &GUIPlayerList::onOrder});
    multiList()->addEventListener(GameDataEvent::DATA_EVENT, {this, &GUIPlayerList::onSelect});
    if (!bIsUser)
        return;
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &GUIPlayerList::onPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventDataStoragePlayerUpdate::TYPE,
                                                        {this, &GUIPlayerList::onSquad});
    _bus.addEventListener(PlayerListMessage::ORDER_WANTED, {this, &GUIPlayerList::onOrderWanted});
}

double GUIPlayerList::rowHeight() const
{
    constexpr double NarrowRow = 24;
    return settings->has(PlayerListSettings::NarrowRows) ? NarrowRow : GUIPlayerListBase::rowHeight();
}

double GUIPlayerList::columnsWidth() const
{
    double nColumns = 0;
    for (const PlayerListColumn& column : PlayerListColumn::all())
        nColumns += settings->has(column.group) ? column.nWidth : 0;
    return nColumns;
}

void GUIPlayerList::buildColumns(double nWidth)
{
    double nFree = nWidth;
    for (const PlayerListColumn& column : PlayerListColumn::all()) {
        if (!settings->has(column.group))
            continue;
        multiList()->addRightSectionColumn(column.sName, column.nWidth, column.classCell,
                                           column.params(settings->has(PlayerListSettings::NarrowRows)));
        nFree -= column.nWidth;
    }
    if (nFree <= 1)
        return;
    // An empty column fills the rest of the width.
    ColumnParams empty;
    empty.bSortable = false;
    empty.nMargin = 0;
    multiList()->addRightSectionColumn(u"empty"_s, nFree, classOf<GUIDataGridCell_TextBold>(), empty);
}

Rgb GUIPlayerList::strengthColor(const Data_v_player_master& anyPlayer) const
{
    const auto& player = static_cast<const Data_player&>(anyPlayer);
    // The list beside a line-up shows no trends.
    if (bIsUser && !dragManager() && !player.v_stats_weekly.isNone()) {
        if (player.weekly_stat_strength_trend == u"down")
            return UtilsColor::COLOR_RED;
        if (player.weekly_stat_strength_trend == u"up")
            return UtilsColor::COLOR_KQ_GREEN;
    }
    return GUIPlayerListBase::strengthColor(player);
}

Value GUIPlayerList::rightRow(const Data_v_player_master& player) const
{
    Value row = Value::record();
    for (const PlayerListColumn& column : PlayerListColumn::all())
        if (settings->has(column.group))
            row.set(column.sName, column.value(static_cast<const Data_player&>(player)));
    return row;
}

QList<Ref<Data_player>> GUIPlayerList::getCurrentPlayerData() const
{
    QList<Ref<Data_player>> players;
    for (const Player& player : GUIPlayerListBase::getCurrentPlayerData())
        players.append(as<Data_player>(player));
    return players;
}

Ref<Data_player> GUIPlayerList::getSelectedPlayer() const
{
    return as<Data_player>(GUIPlayerListBase::getSelectedPlayer());
}

bool GUIPlayerList::isHeard()
{
    // A screen may have two lists. Only the one that is seen speaks.
    return bIsUser && !dragManager() && Utils::isVisible(getContent());
}

void GUIPlayerList::onOrderWanted()
{
    onOrder();
    if (isHeard())
        _bus.dispatchMessage({PlayerListMessage::SELECTED, getSelectedPlayer()});
}

void GUIPlayerList::tellOrder(const QString& sMessage)
{
    if (!isHeard())
        return;
    Value players = Value::list();
    for (const Ref<Data_player>& player : getCurrentPlayerData())
        players.append(player);
    _bus.dispatchMessage({sMessage, players});
}

// Tells the tutorial when the player selects a footballer who has no talent slot yet.
void GUIPlayerList::onSelect(const GameDataEvent& event)
{
    const auto* player = as<Data_player>(event.data());
    if (ComponentMessenger* bus = Navigation::current().hudMessenger(); bus && player && player->talent_activated == 0)
        bus->dispatchMessage({u"tutorial_talentslot_task2"_s, this});
}

void GUIPlayerList::onPlayer(const GameNotificationEventPlayer& event)
{
    if (updatePlayer(event.dataPlayer()))
        tellUpdate();
}

void GUIPlayerList::onSquad(const GameNotificationEventDataStoragePlayerUpdate& event)
{
    // Those who have left the squad lose their rows, then all others get their new values.
    for (const Ref<Data_player>& player : getCurrentPlayerData())
        updatePlayer(player);
    for (const Ref<Data_player>& player : event.vectPlayer()->getElements<Data_player>())
        updatePlayer(player);
    tellUpdate();
}

bool GUIPlayerList::updatePlayer(const Ref<Data_player>& player)
{
    return updateRow(player, DataStorage::dataVectPlayer()->getElementById<Data_player>(player->player_id));
}

void GUIPlayerList::tellUpdate()
{
    // The list is held: whoever hears the first message may destroy it.
    const Ref<GUIPlayerList> held = this;
    tellOrder(PlayerListMessage::UPDATED);
    if (!bIsDestroyed())
        tellOrder(PlayerListMessage::UPDATED_COMPLETE);
}

void GUIPlayerList::updatePlayersStatesWithMatchType(const QString& sMatchType)
{
    for (int i = 0; i < multiList()->getNumOfRows(); ++i)
        cellAt(i)->setPlayerStatusByMatchType(sMatchType);
}

void GUIPlayerList::openSetupContext(GUIElement* element, const QString& sAlign)
{
    if (_setupBubble && !_setupBubble->bIsDestroyed() && _setupBubble->bOpen())
        return;
    // The bubble changes a copy of the settings: until the list is built anew, its rows must fit the old columns.
    _setupBubble = make<GUIContextPlayerListSetup>(element, settings->saved(), sAlign);
    endWith(this, _setupBubble);
    _setupBubble->open(GUIContextContainer::Animated, element);
}
