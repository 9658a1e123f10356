#include "core/datas/DataImporter.h"
#include "core/datas/RecordClass.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/ConstantDataStorage.h"
#include "gamehost/Rows.h"
#include "runtime/base/Single.h"
#include "runtime/value/Json.h"

#include <QCoreApplication>
#include <QDir>
#include <QRegularExpression>
#include <QSet>

#include <gtest/gtest.h>

// The game host's world, read with the client's own records and rules.
namespace {

QString rowsFolder() { return QCoreApplication::applicationDirPath() + u"/gamehost.files/rows"_s; }

bool hasColumn(const RecordClass& record, const QString& column)
{
    return std::ranges::any_of(record.columns(),
                               [&](const auto& known) { return column == known->name || column == known->key; });
}

bool isKnown(const QString& table, const QString& column)
{
    // "#" names a row in its file. The other columns are only there for the filters of calls.
    static const QSet<QString> More = {u"#"_s,      u"account_id"_s, u"active"_s,  u"ccode"_s,
                                       u"season"_s, u"club_db"_s,    u"club_id"_s, u"requestType"_s};
    // What records read under other names than their own.
    static const QRegularExpression Renamed(
        u"^(top_player\\.v_(age|strength|talent_level|wage)|v_league_allocation\\.otherLeague_.*|"
        "v_config_national_cup\\.trophy_types|v_disabled_views\\..*|v_mobile_shop_products\\..*|friend_invitation\\.v_fa_.*|club_user_event(_history)?\\.ent(_table)?)$"_s);
    constexpr bool ThrowError = true;
    const RecordClass* record = DataImporter::getInstance()->getClass(table, !ThrowError);
    // A club's row also holds its crest, which the client reads as a record of its own.
    const bool isOfCrest = table.endsWith(u"club") && hasColumn(Data_v_avatar::record(), column);
    // The host's own notes begin with its name.
    return !record || More.contains(column) || column.startsWith(u"host_") ||
           Renamed.match(table + u'.' + column).hasMatch() || column == table + u"_id"_s ||
           hasColumn(*record, column) || isOfCrest;
}

} // namespace

// A misspelt column would be missing from a screen without a word.
TEST(World, ItsColumnsAreThoseOfTheClientsRecords)
{
    QStringList unknown;
    for (const QFileInfo& file : QDir(rowsFolder()).entryInfoList({u"*.json"_s}))
        for (const auto& [table, rows] : readJsonFile(file.filePath())[u"tables"_s].members())
            for (const Value& row : rows.isRecord() ? QList<Value>{rows} : rows.items())
                for (const QString& column : row.keys())
                    if (!isKnown(table, column))
                        unknown.append(table + u'.' + column);
    unknown.removeDuplicates();
    EXPECT_TRUE(unknown.isEmpty()) << qPrintable(unknown.join(u' '));
}

TEST(World, ItsLineUpsAreAsStrongAsTheySay)
{
    const Rows rows(rowsFolder(), u"http://host/"_s, 1'700'000'000);
    const auto records = [&](const QString& table) {
        const Ref<DataVect> vect = make<DataVect>();
        for (const Value& row : rows.table(table))
            vect->push(Data::getInstance(table, row));
        return vect;
    };
    ConstantDataStorage::getInstance()->setTable(ConstantDataStorage::FormationTypes, records(u"formation_type"_s));
    const QList<Ref<Data>> players = records(u"player"_s)->vectData();
    const auto presets = records(u"formation_preset"_s)->getElements<Data_formation_preset>();
    EXPECT_EQ(presets.size(), 6);
    // The row file has whole numbers.
    for (const Ref<Data_formation_preset>& preset : presets)
        EXPECT_NEAR(UtilsFormation::calcTeamMatchStrengthFromPreset(preset, players), preset->v_strength, 0.51);
    Data::freeInstances();
    endSingles();
}
