#pragma once

#include "core/datas/Data.h"

#include <QHash>

class Data_employee;

// The words that the server uses about staff.
class GUI_Enum_Employee {
public:
    static constexpr Literal EMPLOYEE_TYPE_COACH = u"coach";
    static constexpr Literal EMPLOYEE_TYPE_ASSISTANT = u"assistant";
    static constexpr Literal EMPLOYEE_TYPE_GOALKEEPING = u"goalkeeping";
    static constexpr Literal EMPLOYEE_TYPE_YOUTH_COACH = u"youth";
    static constexpr Literal EMPLOYEE_TYPE_PHYSIOTHERAPIST = u"physiotherapist";
    static constexpr Literal EMPLOYEE_TYPE_FITNESS = u"fitness";
    static constexpr Literal EMPLOYEE_TYPE_MENTAL = u"mental";
    static constexpr Literal EMPLOYEE_TYPE_DOCTOR = u"doctor";
    static constexpr Literal EMPLOYEE_TYPE_ECONOMIST = u"economist";
    static constexpr Literal EMPLOYEE_TYPE_PRMANAGER = u"prmanager";
    static constexpr Literal EMPLOYEE_TYPE_SUPERVISOR = u"supervisor";
    static constexpr Literal EMPLOYEE_TYPE_SALESMANAGER = u"salesmanager";

    static constexpr Literal EMPLOYEE_STATE_APPLIED = u"applied";
    // An application that the player has looked at.
    static constexpr Literal EMPLOYEE_STATE_APPLICATION_NOTICED = u"application_noticed";
    static constexpr Literal EMPLOYEE_STATE_HIRED = u"hired";
    static constexpr Literal EMPLOYEE_STATE_FIRED = u"fired";
    static constexpr Literal EMPLOYEE_STATE_GONE = u"gone";
    static constexpr Literal EMPLOYEE_STATE_DENIED = u"denied";
    static constexpr Literal EMPLOYEE_STATE_ADVERTISEMENT = u"advertisement";
    // A former footballer who can be trained to staff.
    static constexpr Literal EMPLOYEE_STATE_ASPIRANT = u"aspirant";
    static constexpr Literal EMPLOYEE_STATE_EXPIRED = u"expired";
    // Staff of the fan shop, for as long as their contract runs.
    static constexpr Literal EMPLOYEE_STATE_UPGRADEABLE = u"upgradeable";

    static constexpr Literal TRAINING_STATE_UNTRAINED = u"untrained";
    static constexpr Literal TRAINING_STATE_TRAINED = u"trained";
    static constexpr Literal TRAINING_STATE_IN_TRAINING = u"in_training";

    static constexpr Literal COACH_TYPE_OFFENSIVE = u"offensive";
    static constexpr Literal COACH_TYPE_OFFENSIVE2 = u"offensive2";
    static constexpr Literal COACH_TYPE_BALANCED = u"balanced";
    static constexpr Literal COACH_TYPE_DEFENSIVE = u"defensive";
    static constexpr Literal COACH_TYPE_DEFENSIVE2 = u"defensive2";

    // The actions by which the server declares staff out of date, see checkCacheControlDirective().
    static constexpr Literal CACHE_CONTROL_REINITIALIZE = u"employee_reinitialize";
    static constexpr Literal CACHE_CONTROL_REFRESH_ASPIRANTS = u"employee_refresh_aspirants";
    static constexpr Literal CACHE_CONTROL_REFRESH_APPLICATIONS = u"employee_refresh_applications";

    static constexpr int MOTIVATION_TENDENCY_NONE = 0;
    static constexpr int MOTIVATION_TENDENCY_INC = 1;
    static constexpr int MOTIVATION_TENDENCY_DEC = -1;

    // The longest contract of merchandising staff, in days.
    static constexpr int CONTRACT_DURATION_MDSE_MAX = 730;
};

// The applications for one kind of job.
struct EmployeeApplications {
    QList<Ref<Data_employee>> vectData;
    // How many of them the player has looked at.
    int nViewed = 0;
};

// Rules about staff.
class UtilsEmployee {
public:
    // Returns the money that a PR manager adds to a sponsor's payment.
    static double getPRManagerBonus(double nBaseValue, double nEfficiency);
    // Groups applications by the kind of job, such as EMPLOYEE_TYPE_COACH.
    static QHash<QString, EmployeeApplications> groupEmpApplicationsByType(const QList<Ref<Data>>& employees);

    // Returns the employee who does that job at the club, or nullptr.
    static Ref<Data_employee> getHired(const QString& sEmployeeType);
    static bool worksHere(const Data_employee& employee);
    static bool hasApplied(const Data_employee& employee);
    static QString getCoachTypeLabel(const QString& sCoachType);
    // Returns the type of coach that goes with a footballer's position.
    static QString getCoachTypeByPosition(const QString& sPosition);
    static QString getPortraitURL(const QString& sEmployeeType, int nPicture = 1);
    // Returns the initial of the first name and the surname.
    static QString getShortedName(const Data_employee& employee);
    static QString getFullName(const Data_employee& employee);

    // Returns the job that suits a former footballer of that nature: a record with one member, which has the job's name
    // and is true. It is empty for other natures.
    static Value getPlayerTrainingBonusByNature(const QString& sNature);
    // Returns the name of the building that the club lacks for that kind of staff; an empty text if it lacks none, or a
    // question mark if the client does not know the building. Where one of several is enough, the first is named.
    static QString checkEmpTypeRequirements(qint64 nEmployeeTypeId);
    // Whether the club has the building in which former footballers are trained to staff.
    static bool fulfillsAspirantRequirements();
    // Whether staff of that kind work for the fan shop.
    static bool isMdseEmployee(const QString& sEmployeeType);
    // Whether nobody of that kind can be hired at present.
    static bool isDisabledType(const QString& sEmployeeType);

    // Removes from the store the staff that this CACHE_CONTROL action declares out of date.
    static void checkCacheControlDirective(const QString& sAction);
};
