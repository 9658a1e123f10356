#include "elements/youth/GUIYouthPlayerList.h"

#include "elements/youth/GUIDataGridCell_YouthPlayerValue.h"
#include "elements/youth/YouthAttribute.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "look/controls/GUIMultiList.h"

#include <span>

static std::span<const YouthAttribute> skills()
{
    return std::span(YouthAttribute::all()).first(YouthAttribute::Skills);
}

double GUIYouthPlayerList::columnsWidth() const
{
    double nWidth = 0;
    for (const YouthAttribute& attribute : skills())
        nWidth += attribute.nWidth;
    return nWidth;
}

void GUIYouthPlayerList::buildColumns(double nWidth)
{
    const double nStretch = nWidth / columnsWidth();
    for (const YouthAttribute& attribute : skills())
        multiList()->addRightSectionColumn(attribute.sName, attribute.nWidth * nStretch,
                                           classOf<GUIDataGridCell_YouthPlayerValue>(), attribute.head());
}

Value GUIYouthPlayerList::rightRow(const Data_v_player_master& player) const
{
    Value row = Value::record();
    for (const YouthAttribute& attribute : skills())
        row.set(attribute.sName, attribute.value(static_cast<const Data_youthplayer&>(player)));
    return row;
}

void GUIYouthPlayerList::setData(const QList<Ref<Data_youthplayer>>& players)
{
    setPlayers(QList<Player>(players.begin(), players.end()));
}

bool GUIYouthPlayerList::performPlayerDataUpdate(const Ref<Data_youthplayer>& player)
{
    return update(player, UtilsYouthPlayer::isInSquad(*player));
}

void GUIYouthPlayerList::markPositionSuggestion(const QString& sPosition)
{
    groupByPositions();
    const QList<Player> players = getCurrentPlayerData();
    int nFirst = -1, nLast = -1;
    for (int i = 0; i < players.size(); ++i) {
        if (players[i]->position != sPosition)
            continue;
        nFirst = nFirst < 0 ? i : nFirst;
        nLast = i;
    }
    if (nFirst >= 0)
        scrollToIndex((nFirst + nLast) / 2);
}
