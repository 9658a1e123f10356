#pragma once

#include "core/datas/Data.h"

// The records that the application frame itself needs.

// One setting of the account that the server keeps.
class Data_preferences : public Data {
    RECORD(Data_preferences, Data, "preferences")
    COLUMN_CLEARED(qint32, preferences_id)
    COLUMN_CLEARED(QString, key)
    COLUMN_CLEARED(Value, value)
};

// Names the answers that are out of date by now: those of a call, about a table. The call "all" means every answer.
class Data_v_cache_control : public Data {
    RECORD(Data_v_cache_control, Data, "v_cache_control")
    COLUMN_CLEARED(QString, call)
    // The table, and the id of its row; 0 means all rows.
    COLUMN_CLEARED(QString, context)
    COLUMN_FROM("id", qint32, context_id)
    COLUMN_CLEARED(QString, action)

    // Whether the row names one of these actions. A row without an action means all of them.
    bool isAbout(std::initializer_list<Literal> actions) const;
    QString toString() const override;

protected:
    void fill(const Value& row) override;
};

// An error on the server.
class Data_exception : public Data {
    RECORD(Data_exception, Data, "exception")
    COLUMN_CLEARED(QString, message)
    // The server's functions that led to the error, each a record of "file", "class", "type", "function" and "line".
    COLUMN_CLEARED(Value, backtrace)

    QString toString() const override;
};

// Any error that is none of the following ones.
class Data_exception_error : public Data_exception {
    RECORD(Data_exception_error, Data_exception, "exception_error")
};

// The gateway does not know the call's session any more.
class Data_exception_loggedout : public Data_exception {
    RECORD(Data_exception_loggedout, Data_exception, "exception_loggedout")
};

class Data_exception_timeout : public Data_exception {
    RECORD(Data_exception_timeout, Data_exception, "exception_timeout")
};

// The gateway wants a newer client.
class Data_exception_clientmismatch : public Data_exception {
    RECORD(Data_exception_clientmismatch, Data_exception, "exception_clientmismatch")
    COLUMN(QString, new_client_version)
};

// The gateway's reason for a refusal, in words for the player. A call that was merely lost brings no such row.
class Data_exception_showclient : public Data_exception {
    RECORD(Data_exception_showclient, Data_exception, "exception_showclient")
    COLUMN_CLEARED(QString, code)
    COLUMN_CLEARED(QString, err_message_full)
    COLUMN_CLEARED(QString, err_header)
    // What was refused, such as the field "password" of a form, which then shows the reason.
    COLUMN_CLEARED(QString, err_failed_action)
    COLUMN_CLEARED(bool, show_as_popup)

    QString toString() const override;
};

// The account's language and formats.
class Data_v_config_lang : public Data {
    RECORD(Data_v_config_lang, Data, "v_config_lang")
    static constexpr Literal DEFAULT_LCODE = u"en_US";
    static constexpr Literal DEFAULT_CURRENCY = u"EUR";
    // The gateway's code for where the symbol stands. This client always puts it before the amount.
    static constexpr Literal DEFAULT_CURRENCY_POSITION = u"rs";
    static constexpr Literal DEFAULT_CURRENCY_SYMBOL = u"€";
    static constexpr Literal DEFAULT_DATE_FORMAT = u"M j, Y";
    static constexpr Literal DEFAULT_DECIMAL_POINT = u",";
    static constexpr Literal DEFAULT_LOCAL_NAME = u"english";
    static constexpr Literal DEFAULT_MEASUREMENT_SYSTEM = u"metric";
    static constexpr Literal DEFAULT_NAME = u"english";
    static constexpr Literal DEFAULT_TEXT_DIRECTION = u"ltr";
    static constexpr Literal DEFAULT_TIME_FORMAT = u"h:mm a";

    COLUMN(qint64, tick_interval)
    COLUMN_CLEARED(QString, lcode, DEFAULT_LCODE)
    COLUMN_CLEARED(QString, currency, DEFAULT_CURRENCY)
    COLUMN_CLEARED(QString, currency_position, DEFAULT_CURRENCY_POSITION)
    COLUMN_CLEARED(QString, currency_symbol, DEFAULT_CURRENCY_SYMBOL)
    COLUMN_CLEARED(QString, date_format, DEFAULT_DATE_FORMAT)
    COLUMN_CLEARED(QString, decimal_point, DEFAULT_DECIMAL_POINT)
    COLUMN_CLEARED(QString, local_name, DEFAULT_LOCAL_NAME)
    COLUMN_CLEARED(QString, measurement_system, DEFAULT_MEASUREMENT_SYSTEM)
    COLUMN_CLEARED(QString, name, DEFAULT_NAME)
    COLUMN_CLEARED(QString, text_direction, DEFAULT_TEXT_DIRECTION)
    COLUMN_CLEARED(QString, time_format, DEFAULT_TIME_FORMAT)

protected:
    void fill(const Value& row) override;
};

// How often the client asks for news, in seconds.
class Data_v_tick_interval : public Data {
    RECORD(Data_v_tick_interval, Data, "v_tick_interval")
    COLUMN(qint64, tick_interval)
};
