#include "core/datas/DataImporter.h"
#include "runtime/value/Json.h"

#include <QCoreApplication>
#include <QDir>

#include <gtest/gtest.h>

// A misspelt column of a row file would just never be read.
TEST(ColumnsTest, TheRowFilesNameOnlyWhatTheRecordsRead)
{
    // By some the host finds its rows.
    const QStringList known = {u"preferences.account_id"_s, u"card.active"_s, u"league.ccode"_s,
                               u"league.season"_s,          u"match.ccode"_s, u"match.season"_s};
    // A club's logo is made of its whole row.
    const auto isOfLogo = [](const QString& name) {
        return name.startsWith(u"v_logo_") || name == u"standard_logo_active";
    };
    QStringList unknown;
    const QDir rows(QCoreApplication::applicationDirPath() + u"/gamehost.files/rows"_s);
    for (const QString& file : rows.entryList({u"*.json"_s})) {
        for (const auto& [table, list] : readJsonFile(rows.filePath(file))[u"tables"_s].members()) {
            // None for the host's own tables.
            const RecordClass* const record = DataImporter::getInstance()->getClass(table, false);
            for (const Value& row : record ? (list.isList() ? list.items() : QList<Value>{list}) : QList<Value>()) {
                for (const QString& name : row.keys()) {
                    const auto reads = [&](const auto& column) { return column->name == name || column->key == name; };
                    const bool isKey =
                        name == u"#" || name == table + u"_id"_s || name == table + u"_db"_s || name == u"club_db";
                    const QString place = table + u'.' + name;
                    if (!isKey && !isOfLogo(name) && !known.contains(place) &&
                        !std::ranges::any_of(record->columns(), reads))
                        unknown += place;
                }
            }
        }
    }
    unknown.removeDuplicates();
    EXPECT_TRUE(unknown.isEmpty()) << qPrintable(unknown.join(u", "_s));
}
