#include "core/datas/DataFrame.h"

#include "core/datas/RecordClass.h"

void Data_v_cache_control::fill(const Value&)
{
    // Clears the id, because the row's "id" is that of the record whose reads are meant.
    id(0);
}

bool Data_v_cache_control::isAbout(std::initializer_list<Literal> actions) const
{
    return action.isEmpty() || std::ranges::any_of(actions, [&](const Literal& other) { return action == other; });
}

QString Data_v_cache_control::toString() const { return u"call: "_s + call + u"\tcontext:"_s + context; }

QString Data_exception::toString() const
{
    QString text = u"Exception: "_s + message + u" \nbacktrace: \n"_s;
    for (const Value& frame : backtrace.values())
        text += u'\t' + frame[u"file"_s].toText() + u' ' + frame[u"class"_s].toText() + frame[u"type"_s].toText() +
                frame[u"function"_s].toText() + u"() line: "_s + frame[u"line"_s].toText() + u'\n';
    return text;
}

QString Data_exception_showclient::toString() const { return Data_exception::toString() + u" id: "_s + code; }

void Data_v_config_lang::fill(const Value& row)
{
    // Clears columns whose value is empty or 0, which stands for "not set" in this row.
    for (const auto& [key, value] : row.members())
        if (!value.toBool())
            clear(key);
}

RECORDS(frameRecords, Data_preferences, Data_v_cache_control, Data_exception, Data_exception_error,
        Data_exception_loggedout, Data_exception_showclient, Data_exception_timeout, Data_exception_clientmismatch,
        Data_v_config_lang, Data_v_tick_interval)
