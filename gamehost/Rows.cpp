#include "gamehost/Rows.h"

#include "gamehost/Texts.h"
#include "gamehost/world/Days.h"
#include "runtime/base/Error.h"
#include "runtime/value/Json.h"

#include <QDir>
#include <QRegularExpression>

#include <algorithm>

namespace {

// The column that names a row within its table's files. The row of the name "*" has the defaults for new rows.
constexpr Literal NAME = u"#";
constexpr Literal NEW_ROW = u"*";

QString idColumn(const QString& table) { return table + u"_id"_s; }

// Whether both refer to one row. looselyEqual() does not compare the columns of rows.
bool isSameRow(const Value& a, const Value& b) { return looselyEqual(a, b); }

Error idTwice(const QString& table, const Value& id)
{
    return Error(u"The game host's table \"%1\" has two rows with the id %2"_s.arg(table, id.toText()));
}

// Reads a time such as "now-2d" or "today+1d+19h+30m"; std::nullopt for any other text.
std::optional<double> timeOf(const QString& text, double now)
{
    static const QRegularExpression form(u"^(now|today)((?:[+-]\\d+[smhdw])*)$"_s);
    static const QRegularExpression step(u"([+-]\\d+)([smhdw])"_s);
    const QRegularExpressionMatch match = form.match(text);
    if (!match.hasMatch())
        return {};
    static const QHash<QString, int> seconds{
        {u"s"_s, 1}, {u"m"_s, 60}, {u"h"_s, 3600}, {u"d"_s, days::Day}, {u"w"_s, days::Week}};
    double time = match.captured(1) == u"now" ? std::floor(now) : days::startOf(now);
    for (auto steps = step.globalMatch(match.captured(2)); steps.hasNext();) {
        const QRegularExpressionMatch one = steps.next();
        time += one.captured(1).toInt() * seconds[one.captured(2)];
    }
    return time;
}

// Rows may contain each other, so whoever searches them for others must end somewhere.
constexpr int DeepestWithin = 3;

// Renames what stands in a row, and in the rows within it, such as the bids of an auction.
void renameWithin(Value value, const QString& old, const QString& now, int depth = 0)
{
    if (depth > DeepestWithin)
        return;
    for (const Value& item : value.items())
        renameWithin(item, old, now, depth);
    for (const Value::Member& member : value.members()) {
        if (!member.second.isText())
            renameWithin(member.second, old, now, depth + 1);
        else if (member.first.contains(u"name") && member.second.toText() == old)
            value.set(member.first, now);
    }
}

// Corrects a row that names the club, or both clubs of a match, and the rows within it: beside "club_1_id" stands
// "club_1_db".
void moveWithin(Value row, const Value& club, const QString& database, int depth = 0)
{
    if (depth > DeepestWithin)
        return;
    for (const Value& item : row.items())
        moveWithin(item, club, database, depth);
    for (const Value::Member& member : row.members())
        moveWithin(member.second, club, database, depth + 1);
    for (const QString& name : {u"club"_s, u"club_1"_s, u"club_2"_s, u"buddy_club"_s}) {
        if (row.has(name + u"_db"_s) && looselyEqual(row[name + u"_id"_s], club))
            row.set(name + u"_db"_s, database);
    }
    // A footballer is in his club's database.
    for (const QString& column : {u"player_db"_s, u"v_player_db"_s}) {
        if (row.has(column) && looselyEqual(row[u"club_id"_s], club))
            row.set(column, database);
    }
}

} // namespace

Rows::Rows(const QString& folder, const QString& address, double now, const Value& own)
    : _address(address),
      _now(now),
      _own(own)
{
    QList<Value> files;
    const QDir directory(folder);
    for (const QString& name : directory.entryList({u"*.json"_s}, QDir::Files, QDir::Name))
        files.append(readJsonFile(directory.filePath(name)));
    // The defaults of a table count for its rows in all files, and so do the ids that are taken. Both are read first.
    for (const Value& file : files) {
        for (const Value::Member& table : file[u"tables"_s].members()) {
            readDefaults(table.first, table.second);
            for (const Value& row : table.second.items())
                _writtenIds[table.first].insert(row[idColumn(table.first)].toUInt());
        }
    }
    for (const Value& file : files) {
        for (const Value::Member& table : file[u"tables"_s].members())
            readTable(table.first, table.second);
        for (const Value::Member& answer : file[u"answers"_s].members())
            _answers[answer.first].append(answer.second);
    }
    for (const Table& rows : std::as_const(_tables)) {
        for (const Value& row : *rows)
            resolveWithin(row);
    }
    for (const QList<Value>& answers : std::as_const(_answers)) {
        for (const Value& answer : answers)
            resolveWithin(answer);
    }
    checkIds();
    _isRead = true;
}

void Rows::share(const Rows& other, const QStringList& tables)
{
    for (const QString& table : tables)
        _tables[table] = other._tables[table];
    for (const auto& [name, row] : other._named.asKeyValueRange()) {
        if (tables.contains(name.section(u'.', 0, 0)))
            _named[name] = row;
    }
}

QList<Value> Rows::table(const QString& table) const
{
    const Table known = _tables.value(table);
    return known ? *known : QList<Value>();
}

QList<Value>& Rows::rowsOf(const QString& table)
{
    Table& rows = _tables[table];
    if (!rows)
        rows = std::make_shared<QList<Value>>();
    return *rows;
}

Value Rows::row(const QString& name) const
{
    const auto named = _named.find(name);
    if (named == _named.end())
        throw Error(u"No row of the game host is called "_s + name);
    return *named;
}

Value Rows::onlyRow(const QString& table) const
{
    const Value row = _named.value(table);
    return row.has(idColumn(table)) ? Value() : row;
}

Value Rows::byId(const QString& table, const Value& id) const
{
    const QString column = idColumn(table);
    const Value number = id.toNumber();
    const QList<Value> rows = this->table(table);
    qsizetype& remembered = _places[table][id.toUInt()];
    if (remembered < rows.size() && looselyEqual(rows[remembered][column], number))
        return rows[remembered];
    const auto found = std::ranges::find_if(rows, [&](const Value& row) {
        const bool isWithoutId = row[column].isUndefined();
        return isWithoutId || looselyEqual(row[column], number);
    });
    if (found == rows.end())
        return {};
    remembered = found - rows.begin();
    return *found;
}

QList<Value> Rows::matching(const QString& table, const Value& columns) const
{
    QList<Value::Member> wanted;
    for (const Value::Member& column : columns.members())
        wanted.append(column);
    const auto hasAll = [&wanted](const Value& row) {
        return std::ranges::all_of(
            wanted, [&](const Value::Member& column) { return looselyEqual(row[column.first], column.second); });
    };
    QList<Value> found;
    const QList<Value> all = this->table(table);
    std::ranges::copy_if(all, std::back_inserter(found), hasAll);
    return found;
}

bool Rows::hasIds(const QString& table) const
{
    // A table without ids says so in its defaults, by an id of null.
    const Value defaults = _defaults.value(table);
    const bool isWithoutByDefault = defaults.has(idColumn(table)) && defaults[idColumn(table)].isNone();
    return !table.startsWith(u"v_") && !isWithoutByDefault;
}

Value Rows::add(const QString& table, const Value& columns)
{
    Value row = Value::record();
    const QString idKey = idColumn(table);
    const Value given = columns[idKey];
    if (hasIds(table))
        row.set(idKey, columns.has(idKey) ? given : Value(newId(table)));
    // While files are read, an id may be a reference. Then checkIds() comes after them.
    if (_isRead && given.toBool() && looselyEqual(byId(table, given)[idKey], given))
        throw idTwice(table, given);
    setColumns(row, _defaults.value(table).deepCopy());
    setColumns(row, columns);
    rowsOf(table).append(row);
    // While files are read, references wait until all rows are there.
    if (!_isRead)
        return row;
    // Later only defaults are resolved: what a player writes is a text, even if it looks like a reference.
    for (const QString& key : _defaults.value(table).keys()) {
        if (!columns.has(key))
            resolveMember(row, key);
    }
    return row;
}

qint64 Rows::newId(const QString& table)
{
    // No id is given twice: the client would take the new row for the one that had it before.
    qint64& last = _lastIds[table];
    last = std::max(last + 1, nextId(table, idColumn(table)));
    while (_writtenIds[table].contains(last))
        ++last;
    return last;
}

void Rows::checkIds() const
{
    for (const auto& [table, rows] : _tables.asKeyValueRange()) {
        QSet<qint64> ids;
        for (const Value& row : *rows) {
            const Value id = row[idColumn(table)];
            if (!id.toBool())
                continue;
            if (ids.contains(qint64(id.toNumber())))
                throw idTwice(table, id);
            ids.insert(qint64(id.toNumber()));
        }
    }
}

qint64 Rows::nextId(const QString& table, const QString& column) const
{
    qint64 lastId = 0;
    for (const Value& row : this->table(table))
        lastId = std::max<qint64>(lastId, row[column].toUInt());
    return lastId + 1;
}

Value Rows::write(const QString& table, const Value& columns)
{
    // The caller may have changed the row itself, and hand in that.
    if (std::ranges::any_of(this->table(table), [&](const Value& row) { return isSameRow(row, columns); }))
        return columns;
    const Value known = byId(table, columns[idColumn(table)]);
    if (!known.isRecord())
        return add(table, columns);
    setColumns(known, columns);
    return known;
}

void Rows::remove(const QString& table, const Value& row)
{
    rowsOf(table).removeIf([&](const Value& other) { return isSameRow(other, row); });
}

void Rows::rename(const QString& old, const QString& now)
{
    for (const auto& [table, rows] : std::as_const(_tables).asKeyValueRange()) {
        // A manager may have the same name as the club, and keeps it.
        if (table == u"account")
            continue;
        for (const Value& row : *rows)
            renameWithin(row, old, now);
    }
}

void Rows::moveClub(const Value& club, const QString& database)
{
    for (const Table& rows : std::as_const(_tables)) {
        for (const Value& row : *rows)
            moveWithin(row, club, database);
    }
}

QList<Value> Rows::answers(const QString& call) const
{
    QString name = call;
    while (!name.isEmpty() && !_answers.contains(name))
        name.truncate(std::max<qsizetype>(0, name.lastIndexOf(u' ')));
    return _answers.value(name);
}

void Rows::readDefaults(const QString& table, const Value& rows)
{
    for (const Value& columns : rows.items()) {
        if (columns[NAME].toText() != NEW_ROW)
            continue;
        Value& defaults = _defaults[table];
        if (!defaults.isRecord())
            defaults = Value::record();
        setColumns(defaults, columns);
        defaults.remove(NAME);
    }
}

void Rows::readTable(const QString& table, const Value& rows)
{
    // Makes the table, even if the file has no rows for it.
    rowsOf(table);
    if (rows.isRecord()) {
        // Several files may tell of the one row.
        if (const auto known = _named.find(table); known != _named.end())
            return setColumns(*known, rows);
        rowsOf(table).append(rows);
        _named.insert(table, rows);
        return;
    }
    for (Value columns : rows.items()) {
        const QString name = columns[NAME].toText();
        if (name == NEW_ROW)
            continue;
        columns.remove(NAME);
        if (table + u'.' + name == u"club.own")
            setColumns(columns, _own);
        const Value row = add(table, columns);
        if (!name.isNull())
            _named.insert(table + u'.' + name, row);
    }
}

void Rows::resolveWithin(Value value)
{
    for (const QString& key : value.keys())
        resolveMember(value, key);
    for (qsizetype index = 0; index < value.size(); ++index) {
        const Value item = value.at(index);
        if (item.isText())
            value.setAt(index, resolve(item.toText(), value));
        else
            resolveWithin(item);
    }
}

void Rows::resolveMember(Value value, const QString& key)
{
    const Value member = value[key];
    if (member.isText())
        value.set(key, resolve(member.toText(), value));
    else
        resolveWithin(member);
}

Value Rows::resolve(const QString& text, const Value& within, int depth) const
{
    if (!text.startsWith(u'@'))
        return text;
    const QString name = text.mid(1);
    // A doubled @ stands for the sign itself.
    if (name.startsWith(u'@'))
        return name;
    if (name.startsWith(u"host/"))
        return _address + name.mid(5);
    if (name.startsWith(u"text/"))
        return Texts::placeholder(name.mid(5));
    if (const std::optional<double> time = timeOf(name, _now))
        return *time;
    if (_named.contains(name))
        return _named[name];
    return resolveColumn(name, within, depth);
}

// Returns a column such as "club.own.name", or "club[club_1_id].name": the name of the club whose id stands in this
// row's column "club_1_id". The column may itself refer to another one.
Value Rows::resolveColumn(const QString& name, const Value& within, int depth) const
{
    constexpr int Deepest = 16;
    static const QRegularExpression link(u"^(\\w+)\\[(\\w+)\\]$"_s);
    const qsizetype point = name.lastIndexOf(u'.');
    const QString place = name.left(point);
    Value other;
    if (const QRegularExpressionMatch linked = link.match(place); linked.hasMatch()) {
        const Value id = resolve(within[linked.captured(2)].toText(), within, depth + 1);
        // Id 0 stands for nobody: the opponent of a club that goes on without a match.
        if (id.toText() == u"0")
            return nullptr;
        other = byId(linked.captured(1), id);
    } else {
        other = row(place);
    }
    const Value column = other[name.mid(point + 1)];
    if (column.isUndefined() || depth > Deepest)
        throw Error(u"The game host's rows refer to "_s + name + u", which is not there"_s);
    return column.isText() ? resolve(column.toText(), other, depth + 1) : column;
}

void setColumns(Value row, const Value& columns)
{
    for (const Value::Member& column : columns.members())
        row.set(column.first, column.second);
}

void grow(Value row, const QString& column, double by)
{
    const Value known = row[column];
    row.set(column, (known.isNone() ? 0 : known.toNumber()) + by);
}
