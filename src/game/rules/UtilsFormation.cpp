#include "game/rules/UtilsFormation.h"

#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/records/DataFormation.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/LineUp.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsMatches.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/ConstantDataStorage.h"

QList<QString> UtilsFormation::getTactics()
{
    return {Rules::TACTIC_NONE,      Rules::TACTIC_PRESSING,  Rules::TACTIC_COUNTERATTACK, Rules::TACTIC_POWERPLAY,
            Rules::TACTIC_KICKNRUSH, Rules::TACTIC_OVER_WING, Rules::TACTIC_DEFENCE,       Rules::TACTIC_DEF_POWERPLAY};
}

QString UtilsFormation::getTacticLabel(const QString& sTactic)
{
    static constexpr Coded<Literal> Keys[] = {{u"", u"label_notactic"},
                                              {Rules::TACTIC_NONE, u"label_notactic"},
                                              {Rules::TACTIC_COUNTERATTACK, u"label_counterattack"},
                                              {Rules::TACTIC_DEFENCE, u"label_defence"},
                                              {Rules::TACTIC_DEF_POWERPLAY, u"label_defplay"},
                                              {Rules::TACTIC_KICKNRUSH, u"label_kickandrush"},
                                              {Rules::TACTIC_OVER_WING, u"label_overwings"},
                                              {Rules::TACTIC_POWERPLAY, u"label_powerplay"},
                                              {Rules::TACTIC_PRESSING, u"label_pressing"}};
    const Coded<Literal>* found = findCode(Keys, sTactic);
    return found ? GLocale::getLang(found->value) : u""_s;
}

int UtilsFormation::getOffensiveValue(const QString& sTactic)
{
    for (const Ref<Data_tactic>& tactic : ConstantDataStorage::dataVectTactic()->getElements<Data_tactic>())
        if (tactic->tactic_name == sTactic)
            return tactic->offensive_value;
    return 0;
}

QString UtilsFormation::getDrawing(const QString& sTacticOrMarking)
{
    // The two markings, "man" and "zone", share the pictures of tactics.
    static constexpr Coded<Literal> Drawings[] = {{Rules::TACTIC_COUNTERATTACK, u"field/tactics_counterattack.swf"},
                                                  {Rules::TACTIC_DEFENCE, u"field/tactics_defence.swf"},
                                                  {Rules::TACTIC_DEF_POWERPLAY, u"field/tactics_def_powerplay.swf"},
                                                  {Rules::TACTIC_KICKNRUSH, u"field/tactics_kicknrush.swf"},
                                                  {Rules::TACTIC_OVER_WING, u"field/tactics_over_wing.swf"},
                                                  {Rules::TACTIC_POWERPLAY, u"field/tactics_powerplay.swf"},
                                                  {Rules::TACTIC_PRESSING, u"field/tactics_pressing.swf"},
                                                  {u"man", u"field/tactics_defence.swf"},
                                                  {u"zone", u"field/tactics_pressing.swf"}};
    return lookup(Drawings, sTacticOrMarking, u"");
}

QString UtilsFormation::getFormationPresetTypeByMatch(const Data_v_match_master& match)
{
    static constexpr Coded<Literal> Types[] = {{u"relegation", u"cup"},
                                               {u"cup", u"cup"},
                                               {u"friendly", u"friendly"},
                                               {u"training", u"friendly"},
                                               {u"masters", u"masters"}};
    return UtilsMatches::isTorvelMatch(match) ? u"1on1"_s : lookup(Types, match.match_type, u"standard").text();
}

double UtilsFormation::calcTeamMatchStrength(const Data_v_formation_root* formation, const QList<Ref<Data>>& players)
{
    if (!formation || players.isEmpty())
        return 0;
    const Data* type = ConstantDataStorage::dataVectFormationTypes()->getElementByProps(
        Data_formation_type::DATA_ID, Value::record({{u"formation_type_id"_s, formation->formation_type_id}}));
    constexpr bool OnBench = true;
    double strength = 0;
    for (int place = 1; type && place <= NUM_FIELD_POS; ++place) {
        const qint64 playerId = LineUp::playerAt(*formation, place);
        const QString slotType = type->get(u"pos%1_slot_type"_s.arg(place)).toText();
        const int slotX = type->get(u"pos%1_x"_s.arg(place)).toInt();
        for (const Ref<Data>& entry : players)
            if (const auto* player = as<Data_player>(entry); player && playerId && player->player_id == playerId)
                strength += UtilsPlayer::calcMatchStrength(player, slotType, !OnBench, slotX);
    }
    return strength;
}

double UtilsFormation::calcTeamMatchStrengthFromPreset(const Data_formation_preset* preset,
                                                       const QList<Ref<Data>>& players)
{
    return calcTeamMatchStrength(preset, players);
}

int UtilsFormation::isPlayerNominated(const Data& formation, qint64 nPlayerId)
{
    const int nPlace = LineUp::placeOf(formation, nPlayerId);
    return nPlace == 0 ? NotNominated : nPlace <= NUM_FIELD_POS ? Starter : Substitute;
}
