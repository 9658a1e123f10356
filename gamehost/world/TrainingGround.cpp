#include "gamehost/world/TrainingGround.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Perks.h"

TrainingGround::TrainingGround(const Host& host) : _host(host), _wasPremium(host.manager()[u"v_is_premium"_s].toBool())
{}

void TrainingGround::moveOn()
{
    rate();
    const int level = perks::buildingLevel(_host.rows, u"training"_s);
    const int careerLevel = _host.rows.row(u"club.own"_s)[u"v_career_level"_s].toInt();
    const bool hasNewLevel = std::exchange(_lastLevel, level) != level;
    const bool hasNewCareerLevel = std::exchange(_lastCareerLevel, careerLevel) != careerLevel;
    if (hasNewLevel || hasNewCareerLevel)
        openSessions();
    const bool isMember = _host.manager()[u"v_is_premium"_s].toBool();
    if (std::exchange(_wasPremium, isMember) != isMember)
        boostMember(isMember);
}

void TrainingGround::rate() const
{
    Value rating = _host.rows.table(u"v_trainingplan_efficiency"_s).first();
    rating.set(u"buildingLevelModifier"_s, perks::buildingEffect(_host.rows, u"training"_s) - 1);
    Value upgrades = Value::record();
    for (const Value& position : _host.rows.row(u"v_config_player"_s)[u"positions"_s].items()) {
        const QString skill = position.toText();
        upgrades.set(u"prop_"_s + skill, perks::upgradeEffect(_host.rows, u"training_"_s + skill) > 0);
    }
    rating.set(u"buildingUpgrades"_s, upgrades);
}

void TrainingGround::openSessions() const
{
    for (const Value& plan : _host.rows.table(u"v_trainingplan"_s))
        openSessionsOf(plan);
    for (const Value& preset : _host.rows.table(u"v_trainingplan_preset"_s)) {
        for (const Value& plan : preset.values())
            openSessionsOf(plan);
    }
    for (const QString& context : {u"trainingplanWeek"_s, u"trainingplanDay"_s, u"trainingplanPreset"_s})
        _host.gateway.outdate(u"getData"_s, context);
}

void TrainingGround::openSessionsOf(const Value& plan) const
{
    for (const Value& session : plan.values()) {
        for (const QString& place : {u"slot1"_s, u"slot2"_s}) {
            Value slot = session[place];
            if (!slot.isRecord())
                continue;
            const Value building = _host.rows.byId(u"arena_building"_s, slot[u"requiredBuildingId"_s]);
            const bool hasCareer = _lastCareerLevel >= slot[u"requiredManagerLevel"_s].toInt();
            const bool hasBuilding = _lastLevel >= building[u"level"_s].toInt();
            slot.set(u"state"_s, !hasCareer ? u"locked"_s : !hasBuilding ? u"unlockable"_s : u"unlocked"_s);
        }
    }
}

void TrainingGround::boostMember(bool isMember) const
{
    constexpr int Boost = 10;
    Value club = _host.rows.row(u"club.own"_s);
    grow(club, u"v_training_boost"_s, isMember ? Boost : -Boost);
    _host.gateway.push(u"club"_s, club);
}
