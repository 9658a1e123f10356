#pragma once

#include "core/datas/Data.h"

// Staff: employees, their types and portraits, and the job advertisement. Data.h explains the COLUMN macros.

// The columns for an employee's portrait.
class Data_v_employee_portrait : public Data {
    RECORD(Data_v_employee_portrait, Data, "v_employee_portrait")
    COLUMN(bool, was_player)
    COLUMN(QString, v_pic_url)
    COLUMN(QString, training_state)
    COLUMN(QString, v_employee_type)
    COLUMN(QString, v_position)
};

// What a new employee of a type is like.
class KQ_Struct_EmployeeTypeCharacteristics : public Data {
    RECORD(KQ_Struct_EmployeeTypeCharacteristics, Data, "")
    COLUMN(qint32, skill)
    COLUMN(qint32, motivation)
    COLUMN(qint32, contract_duration)
    // For jobs of the fan shop the price of the contract, in stars.
    COLUMN(double, wage_init, 0)
    COLUMN(double, wage, 0)
    COLUMN(QString, mood)
    COLUMN(QString, coach_type)
    COLUMN(bool, buildingCondInfluenced)

protected:
    void fill(const Value& row) override;
};

// Somebody who works for the club, has applied there, or is a former footballer who can be trained for a job.
class Data_employee : public Data {
    RECORD(Data_employee, Data, "employee")
    COLUMN(qint64, employee_id)
    COLUMN(qint64, employee_type_id)
    COLUMN(QString, status)
    COLUMN(QString, firstname)
    COLUMN(QString, surname)
    COLUMN(QString, nickname)
    COLUMN(qint32, age)
    COLUMN(double, skill)
    COLUMN(double, motivation)
    COLUMN(qint32, contract_duration)
    COLUMN(QString, training_state)
    COLUMN(qint32, training_end)
    COLUMN(qint64, player_id)
    COLUMN(bool, was_player)
    COLUMN(double, wage)
    // For jobs of the fan shop the price of the contract, in stars.
    COLUMN(double, wage_init)
    COLUMN(qint32, wage_raise_stamp)
    COLUMN(qint32, bonus_stamp)
    COLUMN(qint32, stamp)
    COLUMN(QString, v_coach_type)
    // The efficiency in hundredths of a percent.
    COLUMN(double, v_efficiency)
    // The job, such as "coach"; empty for a former footballer who has learnt none.
    COLUMN(QString, v_employee_type)
    COLUMN(QString, v_pic_url)
    COLUMN(bool, v_wage_increase_allowed)
    COLUMN(bool, v_bonus_allowed)
    COLUMN(Value, v_wage_increase_values)
    COLUMN(Value, v_bonus_values)
    COLUMN(qint64, v_wage_increase_days)
    COLUMN(qint64, v_bonus_increase_days)
    COLUMN(Value, v_training_cost)
    COLUMN(QString, v_nature)
    COLUMN(bool, v_promoted_from_youth)
    COLUMN(QString, v_position)
    COLUMN_OF_ROW(Ref<Data_v_employee_portrait>, v_employee_portrait)
    COLUMN(double, v_motivation_tendency)
    COLUMN(double, v_wage_raise, 0)
};

// One employee type of the staff configuration.
class Data_employee_type : public Data {
    RECORD(Data_employee_type, Data, "employee_type")
    COLUMN_CLEARED(double, employee_type_id)
    COLUMN_CLEARED(QString, employee_type_name)
    COLUMN_CLEARED(Value, requirements)
    COLUMN_BUILT(Ref<KQ_Struct_EmployeeTypeCharacteristics>, characteristics, IfAbsent::Blank)
    COLUMN_CLEARED(qint32, wage_modifier)
    COLUMN_CLEARED(qint32, training_cost_modifier)
    COLUMN_CLEARED(qint32, num_portrait_variants)
};

// The club's job advertisement.
class Data_employee_job_ads : public Data {
    RECORD(Data_employee_job_ads, Data, "employee_job_ads")
    COLUMN(qint64, employee_job_ads_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, employee_type_name)
    COLUMN(qint32, skill)
    COLUMN(qint32, expired)
    COLUMN(qint32, stamp)
};
