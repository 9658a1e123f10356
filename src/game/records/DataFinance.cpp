/*
 * Registers the finance records, none of which adjusts its columns after reading.
 */
#include "game/records/DataFinance.h"

#include "core/datas/RecordClass.h"

RECORDS(financeRecords, Data_income, Data_income_daily, Data_v_income_season, Data_income_cashbook, Data_log_money,
        Data_bank, Data_sponsor_club)
