#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

#include "game/records/DataCard.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/Torvel1on1State.h"
#include "game/rules/UtilsLoca.h"

static Value cup()
{
    const Ref<Data_v_torvel1on1> state = Torvel1on1State().row();
    return state ? state->v_special_cup : Value();
}

static qint64 idOf(const Value& match) { return match[SpecialCup::MATCH_ID].toUInt(); }

QList<Value> SpecialCup::rounds() { return cup()[u"schedule"_s].values(); }
QList<Value> SpecialCup::countries() { return cup()[u"country_list"_s].values(); }

int SpecialCup::currentRound()
{
    return std::clamp(cup()[u"schedule_index"_s].toInt(), 0, std::max(0, int(rounds().size()) - 1));
}

bool SpecialCup::isOver()
{
    // The final's index among the rounds.
    constexpr int Final = 6;
    const Value match = rounds().value(Final)[u"matches"_s].values().value(0);
    return currentRound() >= Final && match.isRecord() && secondsLeft(match[u"start_stamp"_s].toUInt()) < 0;
}

int SpecialCup::roundOf(qint64 nMatchId)
{
    // The chain is the cup that the player plays, or his last one.
    if (!Torvel1on1State().chain())
        return currentRound();
    const QList<Value> all = rounds();
    for (int nRound = 0; nRound < all.size(); ++nRound)
        for (const Value& match : all[nRound][u"matches"_s].values())
            if (idOf(match) == nMatchId)
                return nRound;
    return currentRound();
}

QString SpecialCup::team(const QString& sCcode) { return UtilsLoca::getFullCountryName(sCcode, UtilsLoca::Translated); }

// Returns the name under which the cups list their bonus for the match.
static QString bonusFor(qint64 nMatchId)
{
    for (const Value& round : SpecialCup::rounds()) {
        for (const Value& match : round[u"matches"_s].values()) {
            const QString sType = match[u"type"_s].toText();
            if (idOf(match) == nMatchId && (sType == u"ko" || sType == u"final"))
                return sType;
        }
    }
    // All matches before the knockout rounds share one bonus.
    return u"preliminary"_s;
}

Ref<Data_boosterpack> SpecialCup::reward(int nCup, qint64 nMatchId)
{
    const Value prize = cup()[u"cup_config"_s][u"v_trophies"_s].values().value(nCup);
    const Value pack = prize[u"rewards"_s][bonusFor(nMatchId)][u"entBoosterpack"_s];
    return pack.isRecord() ? newRecord<Data_boosterpack>(pack) : nullptr;
}
