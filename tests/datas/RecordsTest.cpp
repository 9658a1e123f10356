#include "core/datas/DataImporter.h"

#include <gtest/gtest.h>

namespace {

// The columns that do not hold what the row says under their names, by the types of their records: the record computes
// them from others, or leaves them out.
const char* const computed = R"(
jersey_type: achievement_name
v_config_general: allowed_colors
v_config_torvel1on1: paymentTypes
formation_base: v_id
formation_preset: v_id
licenced_formation_base: v_id
im_league: club_name
v_im_league_live: club_name
match: v_live_goals_1 v_live_goals_2
keyevent: injury_time nSide
v_match_snipobject: nSide nCardSide
matchevent: nInjuryTime
player: v_id weekly_stat_experience weekly_stat_strength weekly_stat_def weekly_stat_kep weekly_stat_mid
    weekly_stat_off weekly_stat_wng weekly_stat_strength_trend
licenced_player: position talent_progress talent_activated wage v_training_pos
top_player: age talent_level strength talent_progress talent_activated wage
v_mobile_shop_products: oProducts
v_steam_shop_products: oProducts
v_stars_shop_products: oPackages
v_openx_banner: name filename url
transferplayer: v_id injury weekly_stat_experience weekly_stat_strength weekly_stat_def weekly_stat_kep
    weekly_stat_mid weekly_stat_off weekly_stat_wng
youthplayer: position talent_progress talent_activated wage v_id
youthmatch: v_formation_id_1 v_formation_id_2
)";

// Whether the column holds records. All others can take a number.
bool holdsRecords(const Column& column, const RecordClass& record) { return !column.write(*record.make(), 1); }

// Whether a column that holds records makes them from the row by itself. Into a plain COLUMN, which is "Merged", the
// fill() of the record class puts them, unless its name begins with "data_".
bool makesItsRecords(const Column& column)
{
    return column.kind != column::Kind::Merged || column.name.text().startsWith(u"data_");
}

// Returns a row with a value of its own for each column. Flags can only get 1.
Value rowFor(const RecordClass& record)
{
    Value row = Value::record();
    int number = 1;
    for (const auto& column : record.columns()) {
        const bool isFlag = column->read(*record.make()).type() == Value::Type::Boolean;
        if (!holdsRecords(*column, record)) {
            if (!row.has(column->key))
                row.set(column->key, isFlag ? 1 : ++number);
        } else if (makesItsRecords(*column)) {
            // This passes for the row of one record, and also for a list of one, since its key is a number.
            row.set(column->key, Value::record({{u"0"_s, Value::record()}}));
        }
    }
    return row;
}

// Whether the record has the row's value in the column.
bool readsBack(const Column& column, const Data& data, const Value& row)
{
    const Value value = data.get(column.name);
    if (!holdsRecords(column, data.recordClass()))
        return looselyEqual(value, row[column.key]);
    // The row has nothing for the records that a fill() makes.
    if (!makesItsRecords(column))
        return true;
    return value.isList() ? value.size() == 1 : !value.isNone();
}

} // namespace

// Gives each record a row that was made up from its columns, and collects those that have not taken their values.
TEST(Records, EveryTypeReadsItsRow)
{
    QString others;
    for (const RecordClass* record : registeredRecords()) {
        EXPECT_FALSE(record->type().isEmpty());
        const Value row = rowFor(*record);
        const Ref<Data> data = record->make();
        data->setData(row);
        QString names;
        for (const auto& column : record->columns())
            if (!readsBack(*column, *data, row))
                names += u' ' + column->name;
        if (!names.isEmpty())
            others += record->type() + u':' + names + u'\n';
    }
    EXPECT_EQ(others.simplified(), QString::fromUtf8(computed).simplified());
}

// These columns hold large numbers like all others, and also some below 0.
TEST(Records, SomeNumbersHaveASign)
{
    const std::pair<QString, QString> columns[] = {{u"formation_base"_s, u"card_id"_s},
                                                   {u"v_config_club"_s, u"login_marathon_preset_id"_s},
                                                   {u"youthplayer"_s, u"scout_card_id"_s},
                                                   {u"v_match_snipobject"_s, u"nHomeActorId"_s},
                                                   {u"bank"_s, u"amount"_s}};
    for (const auto& [type, name] : columns) {
        const RecordClass& record = *DataImporter::getInstance()->getClass(type);
        EXPECT_EQ(record.blank().get(name).toNumber(), 0) << qPrintable(name);
        for (const double number : {-1.0, 3e9}) {
            const Ref<Data> data = record.make();
            data->setData(Value::record({{record.column(name)->key, number}}));
            EXPECT_EQ(data->clone()->get(name).toNumber(), number) << qPrintable(name);
        }
    }
}
