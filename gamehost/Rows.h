#pragma once

#include "runtime/value/Value.h"

#include <QHash>
#include <QSet>

#include <memory>

// The tables of the host's little world, read from its row files and changed by what players do. A row is a `Value`
// that everybody shares: whoever sets a column of a row that he has got here changes the table.
class Rows {
public:
    // Reads every file of the folder. Times in the files count from `now` (seconds since 1970), addresses from
    // `address`. The row "club.own" gets the columns of `own` in place of its file's.
    Rows(const QString& folder, const QString& address, double now, const Value& own = {});
    // Takes these tables over from the other rows. From now on both have the same ones.
    void share(const Rows& other, const QStringList& tables);

    // Returns the host's address: "http://127.0.0.1:8484/".
    const QString& address() const { return _address; }

    // Whether a file or a feature has made the table, even if it is empty.
    bool hasTable(const QString& table) const { return _tables.contains(table); }
    QStringList tables() const { return _tables.keys(); }
    // Returns all rows of a table, in the order of their file.
    QList<Value> table(const QString& table) const;
    // Returns the row with that name in its file, such as "club.own", or the only row of a table such as
    // "v_config_info". Throws when there is none.
    Value row(const QString& name) const;
    // Returns the row of a table that has only one and no ids, such as "v_config_game"; undefined for all others.
    Value onlyRow(const QString& table) const;
    // Returns the row of that id, or the only row of a table without ids; undefined when there is none.
    Value byId(const QString& table, const Value& id) const;
    // Returns the rows that have all these columns.
    QList<Value> matching(const QString& table, const Value& columns) const;

    // Adds a row and returns it. It gets the table's defaults for all columns that are not given, and a new id if the
    // table has ids and none is given. Throws when another row has the given one.
    Value add(const QString& table, const Value& columns);
    // Returns the first number above all those in that column.
    qint64 nextId(const QString& table, const QString& column) const;
    // Puts the columns into the row whose id is among them, or else into a new one. Returns the row.
    Value write(const QString& table, const Value& columns);

    void remove(const QString& table, const Value& row);
    // Changes a name, such as that of a club, in all rows that carry it.
    void rename(const QString& old, const QString& now);
    // Puts the club of that id into another country's database, in all rows that say where it stands.
    void moveClub(const Value& club, const QString& database);

    // Returns what the files say for a call. For "getData matches schedule" they are searched for that name first, then
    // for "getData matches", then for "getData".
    QList<Value> answers(const QString& call) const;

private:
    // Shared, since several worlds may have the same table.
    using Table = std::shared_ptr<QList<Value>>;

    QList<Value>& rowsOf(const QString& table);
    void readDefaults(const QString& table, const Value& rows);
    void readTable(const QString& table, const Value& rows);
    bool hasIds(const QString& table) const;
    // Returns an id that no row of the table has had yet.
    qint64 newId(const QString& table);
    // Throws when two rows of a table have the same id: the client would take them for one.
    void checkIds() const;

    // Replace references, such as "@club.own.name" or "@now-2d", by what they refer to.
    void resolveWithin(Value value);
    void resolveMember(Value value, const QString& key);
    // Returns what a text refers to, or the text itself. `within` is the row or list in which it stands.
    Value resolve(const QString& text, const Value& within, int depth = 0) const;
    Value resolveColumn(const QString& name, const Value& within, int depth) const;

    QString _address;
    double _now;
    Value _own;
    // Whether all files have been read.
    bool _isRead = false;
    QHash<QString, Table> _tables;
    // The highest id that each table has given out, also if its row is gone.
    QHash<QString, qint64> _lastIds;
    // The ids that stand in the files. Rows without one may be read first, and leave these to their owners.
    QHash<QString, QSet<qint64>> _writtenIds;
    // Where in its table each row was when somebody last asked for its id. Most rows are still there.
    mutable QHash<QString, QHash<quint32, qsizetype>> _places;
    // The columns of each table's new rows.
    QHash<QString, Value> _defaults;
    // The rows that have names in the files: "club.own".
    QHash<QString, Value> _named;
    QHash<QString, QList<Value>> _answers;
};

// Puts all these columns into the row. Its other columns stay.
void setColumns(Value row, const Value& columns);
// Adds to the number in a column, or takes from it if `by` is below 0.
void grow(Value row, const QString& column, double by);
