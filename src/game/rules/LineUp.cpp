#include "game/rules/LineUp.h"

#include "core/datas/DataVect.h"
#include "core/datas/RecordClass.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/PlayerCards.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

#include <span>

static QString placeColumn(int nPlace) { return u"player%1_id"_s.arg(nPlace); }

static bool starts(const Data& formation, qint64 nPlayerId)
{
    return UtilsFormation::isPlayerNominated(formation, nPlayerId) == UtilsFormation::Starter;
}

qint64 LineUp::playerAt(const Data& formation, int nPlace) { return formation.get(placeColumn(nPlace)).toUInt(); }

bool LineUp::hasGap(const Data& formation)
{
    for (int nPlace = 1; nPlace <= Starters; ++nPlace)
        if (playerAt(formation, nPlace) == 0)
            return true;
    return false;
}

void LineUp::put(Data& formation, int nPlace, qint64 nPlayerId)
{
    if (const int nOldPlace = placeOf(formation, nPlayerId))
        formation.set(placeColumn(nOldPlace), 0);
    formation.set(placeColumn(nPlace), nPlayerId);
}

int LineUp::placesOf(const Data& formation)
{
    // A youth line-up has no columns for a bench.
    return formation.recordClass().column(placeColumn(Places)) ? Places : Starters;
}

int LineUp::placeOf(const Data& formation, qint64 nPlayerId)
{
    // Empty places hold the id 0, which is nobody's.
    if (nPlayerId <= 0)
        return 0;
    for (int nPlace = 1; nPlace <= placesOf(formation); ++nPlace)
        if (playerAt(formation, nPlace) == nPlayerId)
            return nPlace;
    return 0;
}

void LineUp::dropLostRoles(Data& formation)
{
    for (const Literal& sRole : Roles)
        if (!starts(formation, formation.get(sRole).toUInt()))
            formation.set(sRole, 0);
}

void LineUp::noteRoles(const Data& formation, RolePlaces& places)
{
    for (std::size_t i = 0; i < places.size(); ++i)
        if (const qint64 nHolder = formation.get(Roles[i]).toUInt(); starts(formation, nHolder))
            places[i] = placeOf(formation, nHolder);
}

void LineUp::passRolesOn(Data& formation, const RolePlaces& places)
{
    for (std::size_t i = 0; i < places.size(); ++i) {
        const qint64 nHolder = formation.get(Roles[i]).toUInt();
        const qint64 nNext = places[i] > 0 ? playerAt(formation, places[i]) : 0;
        if (nHolder != 0 && nNext != 0 && !starts(formation, nHolder))
            formation.set(Roles[i], nNext);
    }
}

void LineUp::takePlayers(Data& formation, const Data& from)
{
    for (int nPlace = 1; nPlace <= placesOf(formation); ++nPlace)
        formation.set(placeColumn(nPlace), playerAt(from, nPlace));
}

Value LineUp::choicesOf(const Data& formation)
{
    // The columns that the player chooses. The youth team plays without most of them.
    static constexpr Literal Choices[] = {u"engagement",   u"formation_type_id", u"tactic",
                                          u"offside_trap", u"marking",           u"youth_formation_type_id"};
    Value choices = Value::record();
    for (int nPlace = 1; nPlace <= placesOf(formation); ++nPlace)
        choices.set(placeColumn(nPlace), playerAt(formation, nPlace));
    for (const std::span<const Literal> columns : {std::span<const Literal>(Roles), std::span<const Literal>(Choices)})
        for (const Literal& sColumn : columns)
            if (formation.recordClass().column(sColumn))
                choices.set(sColumn, formation.get(sColumn));
    return choices;
}

void LineUp::takeChoices(Data& formation, const Value& choices)
{
    for (const auto& [sColumn, value] : choices.members())
        formation.set(sColumn, value);
}

static const Data_player* footballer(qint64 nPlayerId)
{
    return DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId);
}

static QString positionOf(qint64 nPlayerId)
{
    const Data_player* player = footballer(nPlayerId);
    return player ? player->position : QString();
}

static double strengthOf(qint64 nPlayerId)
{
    const Data_player* player = footballer(nPlayerId);
    return player ? player->strength : 0;
}

static double strengthAt(int nPlace, const Data_player* player, const Data_formation_type& type)
{
    const bool bOnBench = nPlace > LineUp::Starters;
    const QString sSlotType = bOnBench ? LineUp::Bench[nPlace - LineUp::Starters - 1].text()
                                       : type.get(u"pos%1_slot_type"_s.arg(nPlace)).toText();
    const int nSlotX = bOnBench ? 0 : type.get(u"pos%1_x"_s.arg(nPlace)).toInt();
    return UtilsPlayer::calcMatchStrength(player, sSlotType, bOnBench, nSlotX);
}

static bool canPlay(const Data_player& player, const QString& sMatchType)
{
    return !UtilsPlayer::isInjured(player) &&
           PlayerCards::icon(player, competitionOf(sMatchType)) != PlayerCards::red();
}

bool LineUp::needsOthers(const Data& formation, const QString& sMatchType)
{
    for (int nPlace = 1; nPlace <= Starters; ++nPlace) {
        const Data_player* const player = footballer(playerAt(formation, nPlace));
        if (!player || !canPlay(*player, sMatchType))
            return true;
    }
    return false;
}

// Returns who is strongest in that place, of those who can play and are free for it; 0 for nobody. For the pitch a
// substitute is free, too.
static qint64 strongestFor(int nPlace, const Data_formation_base& formation, const Data_formation_type& type,
                           const QString& sMatchType)
{
    const bool bOnBench = nPlace > LineUp::Starters;
    qint64 nStrongest = 0;
    double nMost = -1;
    for (const Ref<Data_player>& player : DataStorage::dataVectPlayer()->getElements<Data_player>()) {
        const int nPlaceNow = LineUp::placeOf(formation, player->player_id);
        const bool bIsFree = nPlaceNow == 0 || (nPlaceNow > LineUp::Starters && !bOnBench);
        const double nStrength = strengthAt(nPlace, player, type);
        if (!bIsFree || !canPlay(*player, sMatchType) || nStrength <= nMost)
            continue;
        nStrongest = player->player_id;
        nMost = nStrength;
    }
    return nStrongest;
}

void LineUp::changeType(Data_formation_base& formation, const Data_formation_type& from, const Data_formation_type& to,
                        const QString& sMatchType)
{
    // The share of his strength that is worth another place.
    constexpr double Much = 0.07;
    const auto slotType = [&](int nPlace) { return to.get(u"pos%1_slot_type"_s.arg(nPlace)).toText().toLower(); };
    const Ref<Data> before = formation.clone();
    formation.formation_type_id = qint64(to.formation_type_id);
    QList<qint64> starters, displaced;
    for (int nPlace = 1; nPlace <= Starters; ++nPlace) {
        if (const qint64 nPlayerId = playerAt(formation, nPlace))
            starters.append(nPlayerId);
        formation.set(placeColumn(nPlace), 0);
    }
    // The strongest chooses first, so that no weaker one keeps a place that he needs.
    std::ranges::stable_sort(starters, std::greater(), strengthOf);
    for (const qint64 nPlayerId : std::as_const(starters)) {
        const Data_player* const player = footballer(nPlayerId);
        const QString sPosition = positionOf(nPlayerId);
        const int nFormer = placeOf(*before, nPlayerId);
        const double nFormerStrength = strengthAt(nFormer, player, from);
        // He stays unless he is much weaker there now, as a winger on the wrong side. A place that he shares with another
        // position comes last: others may need it.
        const auto worth = [&](int nPlace) {
            const double nStrength = strengthAt(nPlace, player, to);
            const bool bStays = nPlace == nFormer && nStrength >= (1 - Much) * nFormerStrength;
            return std::tuple(bStays, slotType(nPlace) == sPosition, nStrength);
        };
        int nBest = 0;
        for (int nPlace = 1; nPlace <= Starters; ++nPlace) {
            const bool bSuits = playerAt(formation, nPlace) == 0 &&
                                Rules::getPositionsOfDoublePosition(slotType(nPlace)).contains(sPosition);
            if (bSuits && (nBest == 0 || worth(nPlace) > worth(nBest)))
                nBest = nPlace;
        }
        if (nBest > 0)
            put(formation, nBest, nPlayerId);
        else
            displaced.append(nPlayerId);
    }
    // Those who are left over compete with the substitutes for their positions, whose places go to the strongest.
    for (int nPlace = Starters + 1; nPlace <= Places; ++nPlace)
        if (std::ranges::find(displaced, Bench[nPlace - Starters - 1].text(), positionOf) != displaced.end())
            put(formation, nPlace, 0);
    // A place that was empty before stays so. The pitch comes first, since it may take somebody from the bench.
    for (int nPlace = 1; nPlace <= Places; ++nPlace)
        if (playerAt(*before, nPlace) != 0 && playerAt(formation, nPlace) == 0)
            put(formation, nPlace, strongestFor(nPlace, formation, to, sMatchType));
}

bool LineUp::isSameTeam(const Data& a, const Data& b)
{
    for (int nPlace = 1; nPlace <= placesOf(a); ++nPlace)
        if (playerAt(a, nPlace) != playerAt(b, nPlace))
            return false;
    return true;
}

bool LineUp::isSameChoice(const Data_formation_base& a, const Data_formation_base& b)
{
    const auto choices = [](const Data_formation_base& formation) {
        return std::tie(formation.captain, formation.corner, formation.freekick, formation.penalty,
                        formation.engagement, formation.formation_type_id, formation.tactic, formation.offside_trap,
                        formation.marking);
    };
    return isSameTeam(a, b) && choices(a) == choices(b);
}

Data_formation_preset* LineUp::presetFor(const QList<Ref<Data_formation_preset>>& presets,
                                         const Data_v_match_master& match)
{
    const QString sLabel = UtilsFormation::getFormationPresetTypeByMatch(match);
    const auto found =
        std::ranges::find(presets, sLabel, [](const Ref<Data_formation_preset>& preset) { return preset->label; });
    if (found != presets.end())
        return found->get();
    return presets.isEmpty() ? nullptr : presets.last().get();
}

Ref<Data_match> LineUp::nextMatchOf(const QList<Ref<Data_match>>& matches)
{
    const qint64 nNow = RemoteServiceTime::getInstance()->getTime();
    // Goes backwards, since the gateway sends the next match behind the others.
    const auto found = std::find_if(matches.crbegin(), matches.crend(),
                                    [&](const Ref<Data_match>& match) { return match->gmt_time > nNow; });
    if (found != matches.crend())
        return *found;
    return matches.isEmpty() ? nullptr : matches.last();
}

QList<double> LineUp::zoneInfluences(const Data_v_formation_root& formation, const Data_v_match_influence& table,
                                     Influences influences)
{
    // What the table lacks, such as a tactic, changes nothing.
    const auto factor = [](const Value& factors, int nIndex) {
        const Value value = factors.isNone() ? Value() : factors.at(nIndex);
        return value.isNone() ? 1 : value.toNumber();
    };
    constexpr int HighestEffort = 4;
    const int nEffort = std::min(int(formation.engagement / Rules::ENGAGEMENT_STEPS), HighestEffort);
    QList<double> figures;
    // Zones count from 1, also in the table's lists, where place 0 means nothing. The effort counts from 0.
    for (int nZone = 1; nZone <= 9; ++nZone) {
        double nFactor = influences.bCoach ? factor(table.coach, nZone) : 1;
        if (influences.bTactic)
            nFactor *= factor(table.tactic[formation.tactic], nZone) * factor(table.marking[formation.marking], nZone);
        if (influences.bTactic || influences.bEffort)
            nFactor *= factor(table.engagement, nEffort);
        figures.append((nFactor - 1) * 100);
    }
    return figures;
}
