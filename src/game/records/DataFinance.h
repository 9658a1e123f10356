#pragma once

#include "core/datas/Data.h"

// Money: finance sheets, the cash book, bank deals and sponsors. Amounts are whole units of the game's currency. Each
// COLUMN is read from the server's row; Data.h tells the kinds of columns. Some columns, such as credit or deviation,
// are sent but used by nobody here.

// The finance sheet of one week. Of two columns such as bank and bank_income the first has what the club paid, and the
// second what it got.
class Data_income : public Data {
    RECORD(Data_income, Data, "income")
    COLUMN(qint64, income_id)
    COLUMN(QString, income_db)
    COLUMN(qint64, club_id)
    COLUMN(qint64, wages_players)
    COLUMN(qint64, players_bought)
    COLUMN(qint64, players_sold)
    // The money set aside for the club's highest bids.
    COLUMN(qint64, reserved)
    // The money that came back from there when the club was outbid.
    COLUMN(qint64, v_reserved_back)
    COLUMN(qint64, youth)
    COLUMN(qint64, building)
    COLUMN(qint64, building_construction)
    COLUMN(qint64, building_construction_income)
    COLUMN(qint64, merchandise)
    COLUMN(qint64, merchandise_income)
    COLUMN(qint64, foodservice)
    // The money that visitors have paid for their tickets.
    COLUMN(qint64, visitors)
    COLUMN(qint64, wages_employees)
    COLUMN(qint64, employee_training)
    COLUMN(qint64, job_ad)
    COLUMN(qint64, sponsors)
    // The money that the club has paid for investments and loans.
    COLUMN(double, bank, 0)
    COLUMN(qint64, bank_income)
    COLUMN(qint64, bank_interest_income)
    COLUMN(qint64, bank_interest)
    // The fees for being in debt.
    COLUMN(double, debit, 0)
    COLUMN(qint64, misc)
    COLUMN(qint64, misc_income)
    COLUMN(qint64, credit)
    COLUMN(bool, is_current)
    COLUMN(qint64, season)
    COLUMN(qint64, stamp)
    COLUMN(qint64, v_debitrate)
    // The balance that is expected at the start of the next week.
    COLUMN(double, v_future, 0)
    COLUMN(qint32, v_week)
    COLUMN(double, balance_opening, 0)
    COLUMN(double, balance_closing, 0)
};

// The sheet of one day.
class Data_income_daily : public Data_income {
    RECORD(Data_income_daily, Data_income, "income_daily")
    COLUMN(qint64, income_daily_id)
    COLUMN(QString, income_daily_db)
};

// The sheet of one season.
class Data_v_income_season : public Data_income {
    RECORD(Data_v_income_season, Data_income, "v_income_season")
    COLUMN(qint64, v_income_season_id)
    COLUMN(qint64, season_start)
    COLUMN(qint64, season_end)
};

// An entry of the cash book.
class Data_income_cashbook : public Data {
    RECORD(Data_income_cashbook, Data, "income_cashbook")
    COLUMN(qint64, income_cashbook_id)
    COLUMN(qint64, club_id)
    // "income" for what the club got.
    COLUMN(QString, type)
    // The end of the key of the booking's text.
    COLUMN(QString, category)
    COLUMN(qint64, amount)
    // What the text names, such as a footballer or a kind of building.
    COLUMN(QString, info)
    COLUMN(qint64, stamp)
};

// A money transaction. This client does not ask for them: the player reads the cash book.
class Data_log_money : public Data {
    RECORD(Data_log_money, Data, "log_money")
    COLUMN(qint64, log_money_id)
    COLUMN(qint64, log_money_db)
    COLUMN(qint64, club_id)
    COLUMN(QString, transaction_type)
    COLUMN(qint64, amount)
    COLUMN(QString, category)
    COLUMN(QString, action)
    COLUMN(QString, info1)
    COLUMN(qint64, info1_id)
    COLUMN(qint64, stamp)
};

// An investment or a loan of the club.
class Data_bank : public Data {
    RECORD(Data_bank, Data, "bank")
    COLUMN(qint64, bank_id)
    COLUMN(QString, bank_db)
    COLUMN(qint64, club_id)
    // "investment" or "loan".
    COLUMN(QString, type)
    COLUMN(double, amount, 0)
    COLUMN(double, interest_rate)
    COLUMN(qint64, duration)
    COLUMN(qint64, stamp)
    // How many weeks the deal takes in all.
    COLUMN(qint64, v_weeks)
    // What an investment brings at its end, and what a loan costs each week.
    COLUMN(double, v_profit)
    COLUMN(double, v_weeklyCosts)
    COLUMN(qint64, slotIndex)
};

// A sponsor contract of the club, or an offer.
class Data_sponsor_club : public Data {
    RECORD(Data_sponsor_club, Data, "sponsor_club")
    COLUMN(qint64, sponsor_club_id)
    COLUMN(QString, sponsor_club_db)
    COLUMN(qint64, club_id)
    COLUMN(qint64, sponsor_id)
    COLUMN(qint32, contract_start)
    COLUMN(qint32, contract_end)
    // "contract" for the one that runs.
    COLUMN(QString, status)
    // What the sponsor pays regularly, and for each success.
    COLUMN(double, inc_base, 0)
    COLUMN(double, inc_league_victory, 0)
    COLUMN(double, inc_cup_victory, 0)
    COLUMN(double, inc_promotion, 0)
    COLUMN(double, inc_cup_winner, 0)
    COLUMN(qint32, deviation)
    COLUMN(qint32, offer_valid_until)
    COLUMN(qint32, duration)
    COLUMN(qint64, stamp)
    COLUMN(bool, v_can_swap)
    // Whether the player can cancel the contract.
    COLUMN(bool, v_can_be_chanceled)
    // How the sponsor pays: "base" for regularly, "award" for successes, or "mixed".
    COLUMN(QString, v_revenue_type)
    COLUMN(QString, v_sponsor_name)
    COLUMN(QString, v_href)
    COLUMN(QString, v_description)
    COLUMN(QString, v_pic_logo)
    COLUMN(QString, v_pic_logo_click_link)
    COLUMN(QString, v_pic_banner)
    COLUMN(QString, v_pic_banner_click_link)
    COLUMN(qint64, v_advertisement_id)
};
