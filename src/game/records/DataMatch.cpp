#include "game/records/DataMatch.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/records/DataOneOnOne.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTransfer.h"
#include "game/records/Gone.h"

namespace {

// Return the minute of a playing time, and that of its injury time: 45.3 is the third one after minute 45.
qint32 minuteOf(double playtime) { return wrapInt(std::floor(playtime)); }
qint32 injuryMinuteOf(double playtime) { return wrapInt(std::floor((playtime - std::floor(playtime)) * 10 + 0.5)); }

// Returns a side, which is sent as 1 or 2, as 0 or 1. A value that names no side counts for the home side.
qint64 sideOf(const Value& value) { return std::max<qint64>(value.toUInt(), 1) - 1; }

// Returns a side's live goals as the player reads them; "-" before there is a score.
QString goalsText(const Value& goals) { return goals.toText() == u"-1" ? u"-"_s : goals.toText(); }

// Puts a 0 where the table's first line lacks the value of a side.
void completeFirstLine(const Value& table)
{
    Value values = table.at(0)[u"values"_s];
    for (int side = 0; values.isList() && side < 2; ++side) {
        if (side >= values.size())
            values.append(0);
        else if (values.at(side).isNone())
            values.setAt(side, 0);
    }
}

// Returns how many seconds lie between two scenes of a match: fewer in a match that is played faster. Until its row has
// come, a match counts as one of normal speed.
int secondsPerScene(qint64 matchId)
{
    const auto match = as<Data_match>(matchId ? Data::getInstance(Data_match::DATA_ID, {}, matchId) : nullptr);
    return match && match->v_speedup > 1 ? 1 : 2;
}

// Returns the record of the first of these types that the row holds, or nullptr. A "club" stands under "club_000".
template <class Record>
Ref<Record> nested(const Value& row, std::initializer_list<QString> types)
{
    for (const QString& type : types)
        if (const Value value = row[type + u"_000"_s]; !value.isNone())
            return as<Record>(Data::getInstance(type, value));
    return nullptr;
}

// Returns the records of a type for these rows. All who hold a record with the same id share one object.
template <class Record>
QList<Ref<Record>> sharedRecords(const QString& type, const Value& rows)
{
    QList<Ref<Record>> records;
    for (const Ref<Data>& data : Data::getInstances(type, Value::list(rows.values())))
        if (Record* record = as<Record>(data))
            records.append(record);
    return records;
}

} // namespace

bool Data_v_match_master::is1on1() const { return match_type.contains(u"1on1"); }

void Data_v_match_master::fill(const Value& row)
{
    played = row[u"played"_s].toNumber() > 0;
    Gone::completeClub(club_1_id, club_1_name, v_club_1_name_full);
    Gone::completeClub(club_2_id, club_2_name, v_club_2_name_full);
}

void Data_match::fill(const Value& row)
{
    Data_v_match_master::fill(row);
    // If the server has sent the row before the last goal that was counted here, the row's score lacks that goal. A row
    // that brings v_fe_last_update counts as newer: it has replaced the time of the goal.
    const bool hasLiveScore = !v_live_goals_1.isEmpty() && !row.has(u"v_fe_last_update"_s);
    const bool lacksGoal = hasLiveScore && !played && v_delivered_stamp > 0 && v_delivered_stamp < v_fe_last_update;
    v_fe_last_update = std::max(v_fe_last_update, v_delivered_stamp);
    // An empty list is no score. The one that was known before stays.
    const Value score = row[u"v_live_goals"_s];
    const bool isEmpty = score.isList() && score.size() == 0;
    if (lacksGoal || isEmpty) {
        // The row has replaced the numbers of the score. The texts still have the right one.
        const auto goals = [](const QString& text) { return text == u"-" ? -1 : text.toInt(); };
        v_live_goals = Value::list({goals(v_live_goals_1), goals(v_live_goals_2)});
    } else if (!score.isNone()) {
        v_live_goals_1 = v_live_goals.at(0).toText();
        v_live_goals_2 = v_live_goals.at(1).toText();
    }
    v_live_goals_1 = goalsText(v_live_goals_1);
    v_live_goals_2 = goalsText(v_live_goals_2);
}

void Data_match::liveGoals(int home, int away)
{
    v_live_goals = Value::list({home, away});
    v_live_goals_1 = goalsText(home);
    v_live_goals_2 = goalsText(away);
}

Value Data_match::winner() const
{
    if (goals_1 == goals_2)
        return nullptr;
    const bool isHome = goals_1 > goals_2;
    return Value::record({{u"club_id"_s, isHome ? club_1_id : club_2_id},
                          {u"club_db"_s, isHome ? club_1_db : club_2_db},
                          {u"pos"_s, isHome ? 1 : 2}});
}

void Data_v_match_pair::fill(const Value&)
{
    if (!dataMatch_1->played || !dataMatch_2->played)
        return;
    const Value first = dataMatch_1->winner();
    const Value second = dataMatch_2->winner();
    const bool isSame = !first.isNone() && looselyEqual(first[u"club_id"_s], second[u"club_id"_s]) &&
                        looselyEqual(first[u"club_db"_s], second[u"club_db"_s]);
    v_oPairWinnerClub = isSame ? first : nullptr;
}

static QList<Ref<Data>> playersOf(const Value& side)
{
    QList<Ref<Data>> players;
    for (const auto& player : newRecords<Data_player>(side[u"player"_s]))
        players.append(player);
    for (const auto& player : newRecords<Data_licenced_player>(side[u"licenced_player"_s]))
        players.append(player);
    for (const auto& player : newRecords<Data_transfer_history>(side[u"transfer_player"_s]))
        players.append(player);
    return players;
}

void Data_v_match_report::fill(const Value& row)
{
    player_home = playersOf(row[u"player_home"_s]);
    player_away = playersOf(row[u"player_away"_s]);
}

void Data_keyevent::fill(const Value& row)
{
    playtime = minuteOf(playtime_raw);
    injury_time = injuryMinuteOf(playtime_raw);
    nSide = sideOf(row[u"side"_s]);
}

void Data_v_match_snipobject::fill(const Value& row)
{
    nSide = sideOf(row[u"side"_s]);
    // The side whose card works in the scene is sent as 1 or 2, and 0 stands for no card.
    const qint32 card = row[u"card"_s].toInt();
    nCardSide = card - 1;
    if (!card)
        nCardId = 0;
    if (!nTalentActorId) {
        sTalent = QString();
        nTalentSide = -1;
    }
}

void Data_matchevent::fill(const Value& row)
{
    nPlayTime = minuteOf(nRawPlayTime);
    nInjuryTime = injuryMinuteOf(nRawPlayTime);
    if (const Value infos = row[u"infos"_s]; !infos.isNone())
        oInfo = infos;
    if (const Value table = row[u"info_table"_s]; !table.isNone()) {
        aInfoTable = table.deepCopy();
        completeFirstLine(aInfoTable);
    }
    const int spacing = secondsPerScene(nMatch_id);
    for (qsizetype i = 0; i < vDataSnippets.size(); ++i)
        vDataSnippets[i]->nGMTTime = nGMTTime + i * spacing;
}

void LivetickerSide::fill(const Value& row)
{
    dClub = nested<Data_v_club_master>(row, {u"club"_s, u"licenced_club"_s});
    dFormation =
        nested<Data_v_formation_root>(row, {u"formation_base"_s, u"formation_preset"_s, u"licenced_formation_base"_s});
    const Value players = row[u"players"_s];
    vdPlayers = sharedRecords<Data_v_player_master>(
        players.has(u"licenced_player_000"_s) ? u"licenced_player"_s : u"player"_s, players);
    vdTransferHist = sharedRecords<Data_transfer_history>(u"transfer_history"_s, row[u"sold_players"_s]);
}

void Data_v_liveticker_match::fill(const Value& row)
{
    if (const Value match = row[u"match"_s]; !match.isNone())
        dMatch = nested<Data_match>(match, {u"match"_s});
}

int Data_v_liveticker_match::getPlayerTrikotNumber(qint64 playerId, bool isHome) const
{
    for (const Ref<Data_v_player_master>& player : (isHome ? oHome : oAway)->vdPlayers)
        if (player->v_id == playerId)
            return int(player->trikot_number);
    return -1;
}

// Says nothing for debugging: with the rows of two whole teams it would fill the log.
QString Data_v_liveticker_match::toString() const { return u""_s; }

PRIVATE_RECORDS(Data_v_match_master, Data_v_match_schedule, LivetickerSide)
RECORDS(matchRecords, Data_match, Data_booked_match, Data_v_match_pair, Data_v_match_report, Data_v_match_influence,
        Data_result, Data_keyevent, Data_v_match_snipobject, Data_matchevent, Data_v_snip_actor,
        Data_v_liveticker_match)
