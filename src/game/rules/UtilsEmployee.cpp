#include "game/rules/UtilsEmployee.h"

#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataStadium.h"
#include "game/rules/Rules.h"
#include "game/stores/DataStorage.h"
#include "runtime/text/Letters.h"

namespace {

using Enum = GUI_Enum_Employee;

bool ownsBuilding(qint64 arenaBuildingId)
{
    return DataStorage::dataVectClubBuilding()->getElementByProps(
        Data_club_building::DATA_ID, Value::record({{u"arena_building_id"_s, arenaBuildingId}}));
}

} // namespace

double UtilsEmployee::getPRManagerBonus(double nBaseValue, double nEfficiency)
{
    // This upgrade adds ten percent. Efficiency counts in hundredths of a percent.
    constexpr int PublicityUpgradeId = 3, PublicityEfficiency = 1000;
    const auto upgrades = DataStorage::dataVectClubBuildingUpgrades()->getElements<Data_club_building_upgrades>();
    if (std::ranges::any_of(upgrades, [](const Ref<Data_club_building_upgrades>& upgrade) {
            return upgrade->building_upgrades_id == PublicityUpgradeId && upgrade->v_is_valid;
        }))
        nEfficiency += PublicityEfficiency;
    // The bonus is 0.7 percent of the payment for each percent of efficiency.
    return std::floor(nBaseValue * nEfficiency * 7 / 100'000 + 0.5);
}

QHash<QString, EmployeeApplications> UtilsEmployee::groupEmpApplicationsByType(const QList<Ref<Data>>& employees)
{
    QHash<QString, EmployeeApplications> groups;
    for (const Ref<Data>& data : employees)
        if (Data_employee* employee = as<Data_employee>(data)) {
            EmployeeApplications& group = groups[employee->v_employee_type];
            group.vectData.append(employee);
            group.nViewed += employee->status == Enum::EMPLOYEE_STATE_APPLICATION_NOTICED;
        }
    return groups;
}

QString UtilsEmployee::getCoachTypeLabel(const QString& sCoachType)
{
    // The server has two words for each kind of coach.
    static constexpr Coded<Literal> Keys[] = {{u"off", u"label_coachtype_offensive"},
                                              {u"off+", u"label_coachtype_offensive2"},
                                              {u"def", u"label_coachtype_defensive"},
                                              {u"def+", u"label_coachtype_defensive2"},
                                              {Enum::COACH_TYPE_OFFENSIVE, u"label_coachtype_offensive"},
                                              {Enum::COACH_TYPE_OFFENSIVE2, u"label_coachtype_offensive2"},
                                              {Enum::COACH_TYPE_DEFENSIVE, u"label_coachtype_defensive"},
                                              {Enum::COACH_TYPE_DEFENSIVE2, u"label_coachtype_defensive2"}};
    return GLocale::getLang(lookup(Keys, sCoachType, u"label_coachtype_balanced"));
}

QString UtilsEmployee::getCoachTypeByPosition(const QString& sPosition)
{
    static constexpr Coded<Literal> Types[] = {{Rules::POSITION_WNG, Enum::COACH_TYPE_OFFENSIVE},
                                               {Rules::POSITION_OFF, Enum::COACH_TYPE_OFFENSIVE2},
                                               {Rules::POSITION_DEF, Enum::COACH_TYPE_DEFENSIVE},
                                               {Rules::POSITION_KEP, Enum::COACH_TYPE_DEFENSIVE2}};
    return lookup(Types, sPosition.toLower(), Enum::COACH_TYPE_BALANCED);
}

QString UtilsEmployee::getPortraitURL(const QString& sEmployeeType, int nPicture)
{
    return u"%1staff_%2_%3.swf"_s.arg(DataStorage::dataConfigEmployee()->employee_gfx_folder, sEmployeeType)
        .arg(nPicture);
}

QString UtilsEmployee::getShortedName(const Data_employee& employee)
{
    return Letters::first(employee.firstname) + u". "_s + employee.surname;
}

Ref<Data_employee> UtilsEmployee::getHired(const QString& sEmployeeType)
{
    const auto employees = DataStorage::dataVectEmployees()->getElements<Data_employee>();
    const auto found = std::ranges::find_if(employees, [&](const Ref<Data_employee>& employee) {
        return employee->v_employee_type == sEmployeeType && worksHere(*employee);
    });
    return found == employees.end() ? nullptr : *found;
}

bool UtilsEmployee::hasApplied(const Data_employee& employee)
{
    return employee.status == Enum::EMPLOYEE_STATE_APPLIED ||
           employee.status == Enum::EMPLOYEE_STATE_APPLICATION_NOTICED;
}

bool UtilsEmployee::worksHere(const Data_employee& employee)
{
    return employee.status == Enum::EMPLOYEE_STATE_HIRED || employee.status == Enum::EMPLOYEE_STATE_UPGRADEABLE;
}

QString UtilsEmployee::getFullName(const Data_employee& employee)
{
    const QString nickname = employee.nickname.isEmpty() ? u""_s : employee.nickname + u" "_s;
    return employee.firstname + u" "_s + nickname + employee.surname;
}

Value UtilsEmployee::getPlayerTrainingBonusByNature(const QString& sNature)
{
    static constexpr Coded<Literal> Types[] = {
        {u"leadership", Enum::EMPLOYEE_TYPE_COACH},     {u"aggressive", Enum::EMPLOYEE_TYPE_ASSISTANT},
        {u"ambitious", Enum::EMPLOYEE_TYPE_ASSISTANT},  {u"hard-working", Enum::EMPLOYEE_TYPE_PHYSIOTHERAPIST},
        {u"fair", Enum::EMPLOYEE_TYPE_MENTAL},          {u"strong-nerves", Enum::EMPLOYEE_TYPE_GOALKEEPING},
        {u"flexible", Enum::EMPLOYEE_TYPE_YOUTH_COACH}, {u"steady", Enum::EMPLOYEE_TYPE_YOUTH_COACH},
        {u"liked", Enum::EMPLOYEE_TYPE_PRMANAGER}};
    Value bonus = Value::record();
    if (const Coded<Literal>* found = findCode(Types, sNature))
        bonus.set(found->value, true);
    return bonus;
}

QString UtilsEmployee::checkEmpTypeRequirements(qint64 nEmployeeTypeId)
{
    const Ref<DataVect>& types = DataStorage::dataConfigEmployee()->employee_type_entities;
    const auto* type =
        types ? as<Data_employee_type>(types->getElementByProps(
                    Data_employee_type::DATA_ID, Value::record({{u"employee_type_id"_s, nEmployeeTypeId}})))
              : nullptr;
    const QString sUnknown = u"label_questionmark"_s;
    if (!type)
        return GLocale::getLang(sUnknown);
    if (!type->requirements.has(u"arena_building_ids"_s))
        return u""_s;
    QString missing;
    for (const Value& id : type->requirements[u"arena_building_ids"_s].values()) {
        if (ownsBuilding(id.toUInt()))
            return u""_s;
        const Data* building = DataStorage::dataVectArenaBuildings()->getElementByProps(
            Data_arena_building::DATA_ID, Value::record({{u"arena_building_id"_s, id}}));
        if (building && missing.isNull())
            missing = GLocale::getLang(u"label_buildingname_"_s + building->get(u"name"_s).toText());
    }
    return missing.isNull() ? GLocale::getLang(sUnknown) : missing;
}

bool UtilsEmployee::fulfillsAspirantRequirements()
{
    // The ids of the academy's two highest levels.
    constexpr int YouthAcademy4 = 328, YouthAcademy5 = 329;
    return ownsBuilding(YouthAcademy4) || ownsBuilding(YouthAcademy5);
}

bool UtilsEmployee::isMdseEmployee(const QString& sEmployeeType)
{
    return sEmployeeType == Enum::EMPLOYEE_TYPE_SUPERVISOR || sEmployeeType == Enum::EMPLOYEE_TYPE_SALESMANAGER;
}

bool UtilsEmployee::isDisabledType(const QString& sEmployeeType)
{
    const QList<Value> disabled = DataStorage::dataConfigEmployee()->employee_type_names_disabled.values();
    return std::ranges::any_of(disabled, [&](const Value& type) { return type.toText() == sEmployeeType; });
}

void UtilsEmployee::checkCacheControlDirective(const QString& sAction)
{
    const bool all = sAction == Enum::CACHE_CONTROL_REINITIALIZE;
    const bool aspirants = sAction == Enum::CACHE_CONTROL_REFRESH_ASPIRANTS;
    // With the aspirants the applications are out of date, too.
    const bool applications = aspirants || sAction == Enum::CACHE_CONTROL_REFRESH_APPLICATIONS;
    for (const auto& employee : DataStorage::dataVectEmployees()->getElements<Data_employee>())
        if (all || (aspirants && employee->was_player) || (applications && hasApplied(*employee)))
            DataStorage::getInstance()->removeEmployee(employee);
}
