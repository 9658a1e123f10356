#include "gamehost/Gateway.h"

#include "core/config/WireNames.h"
#include "gamehost/Rows.h"
#include "runtime/base/Error.h"

#include <algorithm>
#include <cmath>

namespace {

// How many seconds the client may keep an answer, unless the row files say otherwise.
constexpr int KeptFor = 300;
constexpr Literal CACHING = u"caching";

// Returns the filter with the values of this call: "?clubId" stands for that parameter, or else for that column of the
// caller's account.
Value filled(const Value& filter, const Call& call)
{
    Value columns = Value::record();
    for (const Value::Member& column : filter.members()) {
        const QString text = column.second.toText();
        if (!text.startsWith(u'?'))
            columns.set(column.first, column.second);
        else if (call.parameters.has(text.mid(1)))
            columns.set(column.first, call.parameters[text.mid(1)]);
        else
            columns.set(column.first, call.account[text.mid(1)]);
    }
    return columns;
}

bool isBefore(const Value& a, const Value& b)
{
    const double difference = a.toNumber() - b.toNumber();
    return std::isnan(difference) ? a.toText() < b.toText() : difference < 0;
}

} // namespace

Gateway::Gateway(Rows& rows, const Texts& texts, const BuildSettings& settings)
    : _rows(rows),
      _texts(texts),
      _accounts(rows, settings),
      _forms(rows, settings),
      _unheard(rows)
{
    openToGuests(u"getInfo"_s);
    openToGuests(u"processData register"_s);
    on(u"processData register"_s, &_accounts, &Accounts::registerAccount);
    on(u"getData main"_s, &_accounts, &Accounts::openSession);
    on(u"processData logout"_s, [this](const Call& call, Answer&) { _accounts.closeSession(call); });
    for (const QString& check : {u"checkManagername"_s, u"checkClubname"_s, u"checkEmail"_s})
        on(u"processData "_s + check, &_forms, &AccountForms::checkIsFree);
    on(u"getInfo passwordForgotten reset"_s, &_forms, &AccountForms::checkIdentity);
    on(u"processData checkPassword"_s, &_forms, &AccountForms::ratePassword);
    for (const QString& action : {u"registerTempAccount"_s, u"registerClubNameAlias"_s}) {
        on(u"processData accountSetup "_s + action, [this](const Call& call, Answer& answer) {
            _forms.registerTempAccount(call, answer);
            outdateAll();
        });
    }
    on(u"processData accountSetup registerEmail"_s, &_forms, &AccountForms::registerEmail);
    on(u"setElement account rename"_s, &_forms, &AccountForms::rename);
    // The call is named "redo", but undoes the deletion.
    on(u"setElement account redoDeletion"_s, &_forms, &AccountForms::undoDeletion);
    on(u"setElement account set_language"_s, [this](const Call& call, Answer& answer) {
        setElement(call, answer);
        // Marks the choice, since whoever has made none gets his phone's language when he logs in.
        Value account = call.account;
        account.set(u"host_chose_language"_s, true);
    });
    on(u"getElement v_league_allocation"_s, [this](const Call& call, Answer& answer) {
        // A league that is played in several languages is proposed in the manager's own.
        Value league = _rows.row(call.context)[u"suggestedLeague"_s];
        const Value lcode = call.account[u"lcode"_s];
        if (std::ranges::any_of(league[u"lcode"_s].items(),
                                [&](const Value& each) { return looselyEqual(each, lcode); }))
            league.set(u"bestLcode"_s, lcode);
        getElement(call, answer);
    });
    on(u"getElements"_s, this, &Gateway::getElements);
    on(u"getElement"_s, this, &Gateway::getElement);
    on(u"setElement"_s, this, &Gateway::setElement);
    on(u"setElement preferences"_s, [this](const Call& call, Answer&) { setPreference(call); });
    on(u"processData SetClubConfig"_s,
       [this](const Call& call, Answer& answer) { setClubConfig(call.action, call.parameters[u"val"_s], answer); });
}

void Gateway::answer(const QList<Call>& calls, QList<Answer>& answers)
{
    for (qsizetype index = 0; index < calls.size(); ++index) {
        // The host can be told to refuse a call, as by a test.
        if (answers[index].isOk() && calls[index].isRefused)
            answers[index].refuse(u"text_error_general"_s);
        else if (answers[index].isOk())
            run(calls[index], answers[index]);
        // Explains a refusal in the manager's language. That of a guest, who has no account, stands in "v_config_info".
        const Value account = calls[index].account;
        const Value speaker = account.isRecord() ? account : _rows.row(u"v_config_info"_s);
        answers[index].explainRefusal(_texts, speaker[u"lcode"_s].toText());
    }
}

Answer Gateway::reloadAnswer(Call call)
{
    call.operation = u"getData"_s;
    call.context = u"main"_s;
    call.action.clear();
    Answer answer;
    run(call, answer);
    answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
    return answer;
}

void Gateway::run(const Call& call, Answer& answer)
{
    if (!call.account.isRecord() && !isOpenToGuests(call))
        return answer.refuse(wire::LOGIN_REFUSED);
    const QString operation = operationFor(call);
    if (operation.isEmpty() && _rows.answers(call.name()).isEmpty()) {
        const QString lack = u"The game host knows no "_s + call.name();
        reportError(lack);
        return answer.fail(u"exception_error"_s, lack);
    }
    // A manager who has not joined a league gets no rows of leagues, until "allocate" puts him into one.
    if (call.account[u"host_seeks_league"_s].toBool() && call.context != u"allocate")
        answer.withhold(u"league"_s);
    if (!operation.isEmpty())
        _operations[operation](call, answer);
    if (!answer.isOk())
        return;
    addFromFiles(call, answer);
    if (call.account.isRecord())
        _unheard.deliver(call, answer);
}

bool Gateway::isOpenToGuests(const Call& call) const
{
    return std::ranges::any_of(_openToGuests, [&](const QString& words) { return isCalled(call.name(), words); });
}

QString Gateway::operationFor(const Call& call) const
{
    QString words = call.name();
    while (!words.isEmpty() && !_operations.contains(words))
        words.truncate(std::max<qsizetype>(0, words.lastIndexOf(u' ')));
    return words;
}

void Gateway::addFromFiles(const Call& call, Answer& answer) const
{
    Value& meta = answer.meta;
    QList<Value> parts = _rows.answers(call.name());
    // A client that is told to forget everything needs it all again.
    if (meta[u"trigger"_s][u"reload"_s].toText() == u"reset")
        parts += _rows.answers(u"getData main"_s);
    for (const Value& part : parts) {
        addRows(part[u"rows"_s], call, answer, &Answer::add);
        addRows(part[u"notify"_s], call, answer, &Answer::notify);
        if (part.has(CACHING))
            meta.set(CACHING, part[CACHING]);
    }
    if (call.operation.startsWith(u"get") && !meta.has(CACHING))
        meta.set(CACHING, KeptFor);
}

void Gateway::addRows(const Value& names, const Call& call, Answer& answer,
                      void (Answer::*add)(const QString& table, const Value& row)) const
{
    for (const Value& entry : names.items()) {
        const QString name = entry.toText();
        // An entry names a row ("club.own") or a table, or it is a record of tables with the columns that their rows
        // must have.
        if (name.contains(u'.')) {
            (answer.*add)(name.section(u'.', 0, 0), _rows.row(name));
            continue;
        }
        const Value tables = entry.isText() ? Value::record({{name, Value::record()}}) : entry;
        for (const Value::Member& table : tables.members()) {
            for (const Value& row : _rows.matching(table.first, filled(table.second, call)))
                (answer.*add)(table.first, row);
        }
    }
}

bool Gateway::isKnown(const QString& table, Answer& answer) const
{
    if (_rows.hasTable(table))
        return true;
    const QString lack = u"The game host knows no table "_s + table;
    reportError(lack);
    answer.fail(u"exception_error"_s, lack);
    return false;
}

void Gateway::getElements(const Call& call, Answer& answer) const
{
    if (!isKnown(call.context, answer))
        return;
    sendElements(_rows.matching(call.context, call.parameters), call, answer);
}

void Gateway::sendElements(QList<Value> rows, const Call& call, Answer& answer) const
{
    // The arguments after the wanted columns: which rows, and how they are sorted.
    const quint32 from = call.arguments.value(3).toUInt();
    const quint32 count = call.arguments.value(4).toUInt();
    const QString column = call.arguments.value(5).toText();
    const bool isDescending = call.arguments.value(6).toText().toLower() == u"desc";
    if (!column.isEmpty()) {
        std::stable_sort(rows.begin(), rows.end(), [&](const Value& a, const Value& b) {
            return isDescending ? isBefore(b[column], a[column]) : isBefore(a[column], b[column]);
        });
    }
    answer.meta.set(u"found_rows"_s, rows.size());
    for (const Value& row : rows.mid(from, count > 0 ? count : -1))
        answer.add(call.context, row);
}

void Gateway::getElement(const Call& call, Answer& answer) const
{
    if (!isKnown(call.context, answer))
        return;
    const Value row = _rows.byId(call.context, call.rowId());
    if (row.isRecord())
        answer.add(call.context, row);
}

void Gateway::setElement(const Call& call, Answer& answer)
{
    if (!isKnown(call.context, answer))
        return;
    Value columns = Value::record();
    if (const Value id = call.rowId(); id.toBool())
        columns.set(call.context + u"_id"_s, id);
    setColumns(columns, call.parameters);
    answer.notify(call.context, _rows.write(call.context, columns));
}

void Gateway::setClubConfig(const QString& mark, const Value& value, Answer& answer)
{
    Value config = _rows.row(u"v_config_club"_s);
    const Value old = config[u"club_config"_s];
    Value club = old.isRecord() ? old.copyOfMembers() : Value::record();
    club.set(mark, value);
    config.set(u"club_config"_s, club);
    answer.notify(u"v_config_club"_s, config);
}

// The client knows a preference by its key, and names no id.
void Gateway::setPreference(const Call& call)
{
    Value columns =
        Value::record({{u"account_id"_s, call.account[u"account_id"_s]}, {u"key"_s, call.parameters[u"key"_s]}});
    const QList<Value> known = _rows.matching(call.context, columns);
    Value row = known.isEmpty() ? _rows.add(call.context, columns) : known.first();
    row.set(u"value"_s, call.parameters[u"value"_s]);
}
