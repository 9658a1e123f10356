#include "core/datas/DataImporter.h"
#include "runtime/value/Json.h"

#include <QCoreApplication>
#include <QDir>

#include <gtest/gtest.h>

// A misspelt column of a row file would just never be read.
TEST(ColumnsTest, TheRowFilesNameOnlyWhatTheRecordsRead)
{
    // By some the host finds its rows, and a club's logo is made of the whole row.
    const QStringList known = {u"login"_s,
                               u"preferences.account_id"_s,
                               u"card.active"_s,
                               u"league.ccode"_s,
                               u"league.season"_s,
                               u"match.ccode"_s,
                               u"match.season"_s,
                               u"club.standard_logo_active"_s,
                               u"club.v_logo_color1"_s,
                               u"club.v_logo_color2"_s,
                               u"club.v_logo_filename"_s,
                               u"club.v_logo_type_id"_s};
    QStringList unknown;
    const QDir rows(QCoreApplication::applicationDirPath() + u"/gamehost.files/rows"_s);
    for (const QString& file : rows.entryList({u"*.json"_s})) {
        for (const auto& [table, list] : readJsonFile(rows.filePath(file))[u"tables"_s].members()) {
            const RecordClass* const record = DataImporter::getInstance()->getClass(table, false);
            if (!record && !known.contains(table))
                unknown += table;
            for (const Value& row : record ? (list.isList() ? list.items() : QList<Value>{list}) : QList<Value>()) {
                for (const QString& name : row.keys()) {
                    const auto reads = [&](const auto& column) { return column->name == name || column->key == name; };
                    const bool isKey = name == u"#" || name == table + u"_id"_s || name == table + u"_db"_s;
                    const QString place = table + u'.' + name;
                    if (!isKey && !std::ranges::any_of(record->columns(), reads) && !known.contains(place))
                        unknown += place;
                }
            }
        }
    }
    unknown.removeDuplicates();
    EXPECT_TRUE(unknown.isEmpty()) << qPrintable(unknown.join(u", "_s));
}
