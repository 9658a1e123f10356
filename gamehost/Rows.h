#pragma once

#include "runtime/value/Value.h"

#include <QHash>

#include <memory>

// The tables of the host's little world, read from its row files and changed by what players do. Rows are shared: who
// changes one changes it for every row and answer that refers to it.
class Rows {
public:
    // Reads every file of the folder. Times in the files count from `now` (seconds since 1970), addresses from
    // `address`. The row "club.own" gets the columns of `own` in place of its file's.
    Rows(const QString& folder, const QString& address, double now, const Value& own = {});
    // Shares these tables with the other rows: from now on a change in one is a change in both.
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
    // Returns the row of that id, or the only row of a table without ids; undefined when there is none.
    Value byId(const QString& table, const Value& id) const;
    // Returns the rows that have all these columns.
    QList<Value> matching(const QString& table, const Value& columns) const;

    // Makes a row, with an id of its own where the table has ids; columns that are not given are as the table's file
    // says for new rows.
    Value add(const QString& table, const Value& columns);
    // Returns the first number above all those in that column.
    qint64 nextId(const QString& table, const QString& column) const;
    // Puts the columns into the row that byId() finds for them, or else into a new one.
    Value write(const QString& table, const Value& columns);

    void remove(const QString& table, const Value& row);
    // Changes the name of a club or its stadium, also where other rows carry it.
    void rename(const QString& old, const QString& now);

    // Returns the files' answers to a call. "getData matches schedule" is answered by what stands under that name, else
    // under "getData matches", else under "getData".
    QList<Value> answers(const QString& call) const;

private:
    // Shared, since several worlds may have the same table.
    using Table = std::shared_ptr<QList<Value>>;

    QList<Value>& rowsOf(const QString& table);
    void readDefaults(const QString& table, const Value& rows);
    void readTable(const QString& table, const Value& rows);
    bool hasIds(const QString& table) const;
    void resolveWithin(Value value);
    void resolveMember(Value value, const QString& key);
    // `within` is the row or list in which the text stands.
    Value resolve(const QString& text, const Value& within, int depth = 0) const;

    QString _address;
    double _now;
    Value _own;
    bool _isRead = false;
    QHash<QString, Table> _tables;
    // The highest id that each table has given out, also if its row is gone.
    QHash<QString, qint64> _lastIds;
    // The places where rows were found by their ids last. Most of the rows are still there.
    mutable QHash<QString, QHash<quint32, qsizetype>> _places;
    QHash<QString, Value> _defaults;
    QHash<QString, Value> _named;
    QHash<QString, QList<Value>> _answers;
};

// Adds to a number of a row, which may go below 0.
void grow(Value row, const QString& column, double by);
