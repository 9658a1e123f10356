#include "core/datas/RowLog.h"

#include "core/datas/RecordClass.h"
#include "runtime/base/PerRun.h"
#include "runtime/net/ServerLog.h"

#include <QSet>

#include <cmath>

namespace {

// The keys that checkName() has looked at, with their tables.
PerRun<QSet<std::pair<const RecordClass*, QString>>> checked;

// Returns a name without underscores and capitals: "gmtTime" is then the same as "gmt_time".
QString lettersOf(const QString& name)
{
    QString letters;
    for (const QChar unit : name) {
        if (unit != u'_')
            letters += unit.toLower();
    }
    return letters;
}

// Whether two names differ by one letter only, or by two that have changed places. Digits must be the same, since
// "player1" is not "player2", and so must the first letter: "aTable" is not "table".
bool isNearlySame(const QString& a, const QString& b)
{
    if (std::abs(a.size() - b.size()) > 1 || !a.startsWith(b.left(1)))
        return false;
    // Compares what is left of both from the first difference on.
    const auto [atA, atB] = std::ranges::mismatch(a, b);
    const QStringView restA = QStringView(a).sliced(atA - a.begin()), restB = QStringView(b).sliced(atB - b.begin());
    if (restA.isEmpty() && restB.isEmpty())
        return true;
    // One name has a letter more at its end.
    if (restA.isEmpty() || restB.isEmpty())
        return !(restA.isEmpty() ? restB : restA).front().isDigit();
    if (restA.front().isDigit() || restB.front().isDigit())
        return false;
    // One name has a letter more before the rest.
    if (a.size() != b.size())
        return a.size() > b.size() ? restA.sliced(1) == restB : restA == restB.sliced(1);
    const bool haveSwapped = restA.size() > 1 && restA[0] == restB[1] && restA[1] == restB[0];
    return restA.sliced(1) == restB.sliced(1) || (haveSwapped && restA.sliced(2) == restB.sliced(2));
}

} // namespace

void RowLog::checkName(const RecordClass& table, const QString& key, const Value& row)
{
    if (checked->contains({&table, key}))
        return;
    checked.change().insert({&table, key});
    // Names shorter than this are alike by chance.
    constexpr qsizetype ShortestName = 5;
    const QString letters = lettersOf(key);
    for (const auto& column : table.columns()) {
        // If the row has the column as well, the key is something else.
        const QString name = column->key;
        if (name.size() >= ShortestName && !row.has(name) && isNearlySame(letters, lettersOf(name)))
            return ServerLog::tellOnce(u"%1 has no column \"%2\". Is \"%3\" meant?"_s.arg(table.type(), key, name));
    }
}

void RowLog::checkValue(const RecordClass& table, const Column& column, const Value& value)
{
    const bool isNoNumber = value.isText() && std::isnan(value.toNumber());
    // A blank record has a number in each column that takes one.
    if (isNoNumber && column.read(table.blank()).isNumber())
        ServerLog::tellOnce(
            u"%1: the column \"%2\" takes a number, and a text has come"_s.arg(table.type(), column.key.text()));
}
