#include "core/datas/DataFrame.h"
#include "core/datas/DataImporter.h"
#include "core/datas/DataVect.h"
#include "core/error/GameError.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataFinance.h"
#include "runtime/base/Single.h"
#include "support/Console.h"

#include <QRegularExpression>

#include <gtest/gtest.h>

namespace {

class DataTest : public testing::Test {
protected:
    ~DataTest() override { endSingles(); }
};

Value bankRow(int id, int amount) { return Value::record({{u"bank_id"_s, id}, {u"amount"_s, amount}}); }

QString textOfError(const std::function<void()>& function)
{
    try {
        function();
    } catch (const Error& error) {
        return (dynamic_cast<const IllegalOperationError*>(&error) ? u"illegal: "_s : QString()) + error.message();
    }
    return {};
}

// The ids in order; "-" for an empty slot.
QString ids(const DataVect& vect)
{
    QStringList ids;
    for (const Ref<Data>& data : vect.vectData())
        ids.append(data ? QString::number(data->id()) : u"-"_s);
    return ids.join(u' ');
}

} // namespace

TEST_F(DataTest, ConvertsWhatTheRowSends)
{
    const Ref<Data_bank> bank = newRecord<Data_bank>(Value::record({{u"bank_id"_s, u"12"},
                                                                    {u"duration"_s, u"abc"},
                                                                    {u"stamp"_s, -1},
                                                                    {u"type"_s, 5},
                                                                    {u"bank_db"_s, u"en"},
                                                                    {u"unheard_of"_s, 1},
                                                                    {u"sType"_s, u"club"}}));
    EXPECT_EQ(bank->id(), 12);
    EXPECT_EQ(bank->duration, 0);
    // The columns hold unsigned 32 bits, while their difference has a sign.
    EXPECT_EQ(bank->stamp, 4294967295);
    EXPECT_LT(bank->bank_id - bank->stamp, 0);
    EXPECT_EQ(bank->type, u"5");
    EXPECT_EQ(bank->db(), u"en");
    // The type is the record's own, whatever the row says.
    EXPECT_EQ(bank->sType(), u"bank");
    EXPECT_TRUE(std::isnan(bank->interest_rate));
    EXPECT_TRUE(newRecord<Data_bank>()->type.isNull());
}

// The server's numbers are exact up to 2^53, which a column of 32 bits would cut.
TEST_F(DataTest, EveryColumnOfMoneyHoldsWhatTheServerCanSend)
{
    const QRegularExpression money(
        u"money|price|cost|balance|wage|_bid$|^mv$|highestmv|team_value|loan$|investment$"_s);
    // The names that sound like money and hold something else.
    const QRegularExpression other(u"stars|lottery_booth|modifier|stamp|_id$|duration|max_bid_|type_|max_transfer"_s);
    constexpr double Most = 1LL << 53;
    int nColumns = 0;
    for (const RecordClass* table : registeredRecords())
        for (const auto& column : table->columns()) {
            const QString name = column->name;
            if (!money.match(name).hasMatch() || other.match(name).hasMatch())
                continue;
            const Ref<Data> record = table->make();
            column->write(*record, Most);
            const Value held = column->read(*record);
            if (!held.isNumber())
                continue;
            ++nColumns;
            EXPECT_EQ(held.toNumber(), Most) << qPrintable(table->type() + u'.' + name);
        }
    EXPECT_GT(nColumns, 50);
}

TEST_F(DataTest, RowsWithOneIdAreOneRecord)
{
    const Ref<Data> first = Data::getInstance(u"bank"_s, bankRow(7, 100));
    first->set(u"type"_s, u"loan");
    EXPECT_EQ(Data::getInstance(u"bank"_s, bankRow(7, 200)), first);
    EXPECT_EQ(as<Data_bank>(first)->amount, 200);
    EXPECT_EQ(as<Data_bank>(first)->type, u"loan");
    EXPECT_EQ(Data::getInstance(u"bank"_s, {}, 7), first);

    Value elsewhere = bankRow(7, 300);
    elsewhere.set(u"bank_db"_s, u"de");
    EXPECT_NE(Data::getInstance(u"bank"_s, elsewhere), first);
    // The row of a bank may name its database as that of its club. Records are told apart by "bank_db" alone.
    EXPECT_EQ(Data::getInstance(u"bank"_s, Value::record({{u"bank_id"_s, 7}, {u"club_db"_s, u"it"}})), first);
    EXPECT_EQ(first->db(), u"it");

    // Rows without an id share no record.
    EXPECT_NE(Data::getInstance(u"bank"_s, bankRow(0, 1)), Data::getInstance(u"bank"_s, bankRow(0, 1)));
    constexpr bool Create = true;
    EXPECT_FALSE(Data::getInstance(u"bank"_s, bankRow(8, 1), 0, {}, !Create));
    EXPECT_FALSE(Data::getInstance(u"bank"_s, Value::list()));
    EXPECT_FALSE(Data::getInstance(u"bank"_s, {}, 8));
}

// The gateway sends an empty list where a record may be missing, and it also sends records as lists with named members.
TEST_F(DataTest, AnEmptyListIsNoRecordAndOneWithNamesIs)
{
    const auto advertisement = [](const Value& value) {
        return newRecord<Data_v_config_employee>(Value::record({{u"jobads_running_ad"_s, value}}))->jobads_running_ad;
    };
    EXPECT_FALSE(advertisement(Value::list()));
    Value named = Value::list();
    named.set(u"employee_job_ads_id"_s, 7);
    const Ref<Data_employee_job_ads> running = advertisement(named);
    ASSERT_TRUE(running);
    EXPECT_EQ(running->id(), 7);

    // A setting that is an empty list is set all the same.
    const Value row = Value::record({{u"key"_s, u"hidden"}, {u"value"_s, Value::list()}});
    EXPECT_TRUE(newRecord<Data_preferences>(row)->value.isList());
}

TEST_F(DataTest, RecordsAreKnownAsLongAsSomebodyHoldsThem)
{
    Ref<Data> held = Data::getInstance(u"bank"_s, bankRow(7, 100));
    Data::getInstance(u"bank"_s, bankRow(8, 100));
    // Nobody here holds bank 8, but it stays known until the client lets go of the banks. This does so with all other
    // types.
    Data::freeInstances({}, u"bank"_s);
    EXPECT_TRUE(Data::getInstance(u"bank"_s, {}, 8));
    Data::freeInstances();
    EXPECT_FALSE(Data::getInstance(u"bank"_s, {}, 8));
    EXPECT_EQ(Data::getInstance(u"bank"_s, bankRow(7, 200)), held);
    Data::freeInstances(u"bank"_s);
    held = nullptr;
    EXPECT_FALSE(Data::getInstance(u"bank"_s, {}, 7));

    held = Data::getInstance(u"bank"_s, bankRow(7, 100));
    endLoginSingles();
    EXPECT_FALSE(Data::getInstance(u"bank"_s, {}, 7));
}

TEST_F(DataTest, UnknownTypesRaiseAnError)
{
    constexpr bool ThrowError = true;
    EXPECT_FALSE(DataImporter::getInstance()->getClass(u"nonsense"_s, !ThrowError));
    // Also the second time.
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(textOfError([] { Data::getInstance(u"nonsense"_s, Value::record()); }),
                  u"No class definition found for nonsense!");
}

TEST_F(DataTest, CopiesAreTheirOwn)
{
    const Ref<Data> bank = Data::getInstance(u"bank"_s, bankRow(7, 100));
    // A row without a database is of the same record.
    Data::getInstance(u"bank"_s, Value::record({{u"bank_id"_s, 7}, {u"bank_db"_s, QString()}, {u"type"_s, u"loan"}}));

    const Ref<Data> clone = bank->clone();
    EXPECT_EQ(clone->id(), 7);
    EXPECT_EQ(clone->get(u"amount"_s).toInt(), 100);
    EXPECT_TRUE(clone->oData().isNone());
    EXPECT_EQ(Data::getInstance(u"bank"_s, {}, 7), bank);

    Ref<DataVect> answer = make<DataVect>();
    answer->push(bank);
    answer->push(nullptr);
    answer->meta().set(u"found_rows"_s, 3);
    // Banks stay the same objects in this copy.
    constexpr bool Deep = true;
    EXPECT_EQ(answer->clone(Deep, u"bank"_s)->getElementAt(0), bank);
    const Ref<DataVect> copy = answer->clone();
    EXPECT_EQ(copy->meta()[u"found_rows"_s].toInt(), 3);
    EXPECT_EQ(copy->length(), 2);
    Data_bank* copied = copy->getElement<Data_bank>();
    EXPECT_NE(copied, bank);
    EXPECT_EQ(copied->amount, 100);
    EXPECT_EQ(copied->type, u"loan");
}

TEST_F(DataTest, VectorsFindReplaceAndRemove)
{
    // Begins with two empty slots.
    const Ref<DataVect> vect = make<DataVect>(2);
    EXPECT_TRUE(vect->setElement(newRecord<Data_bank>(bankRow(3, 30)), 1));
    EXPECT_FALSE(vect->setElement(nullptr, 2));
    vect->push(newRecord<Data_bank>(bankRow(4, 40)));
    vect->push(newRecord<Data_income>(Value::record({{u"income_id"_s, 4}})));

    EXPECT_EQ(vect->getElement(u"bank"_s)->id(), 3);
    EXPECT_EQ(vect->getElementById<Data_bank>(4)->amount, 40);
    // A number may be looked for as a text, and null finds a null text.
    EXPECT_EQ(vect->getElementByProps(u"bank"_s, Value::record({{u"amount"_s, u"40"}, {u"type"_s, nullptr}}))->id(), 4);
    EXPECT_FALSE(vect->getElementAt(9));
    EXPECT_EQ(ids(*vect->getElements(u"bank"_s)), u"3 4");
    EXPECT_EQ(vect->getElements<Data_income>().size(), 1);

    EXPECT_TRUE(vect->replaceElement(newRecord<Data_bank>(bankRow(4, 44))));
    EXPECT_EQ(vect->getElementById<Data_bank>(4)->amount, 44);
    EXPECT_FALSE(vect->replaceElement(newRecord<Data_bank>(bankRow(5, 0))));
    // With false the slot stays, and is empty.
    EXPECT_TRUE(vect->removeElement(vect->getElement(u"bank"_s), false));
    EXPECT_EQ(ids(*vect), u"- - 4 4");
    EXPECT_TRUE(vect->removeElementAt(0));
    EXPECT_EQ(ids(*vect), u"- 4 4");
    EXPECT_FALSE(vect->removeElementAt(3));
}

TEST_F(DataTest, SortsByAnyColumnWithMissingValuesLast)
{
    const Ref<DataVect> vect = make<DataVect>(1);
    for (const auto& [id, rate, type] : std::initializer_list<std::tuple<int, Value, Value>>{
             {1, 10, u"b"}, {2, {}, {}}, {3, 9, u"A"}, {4, 10, u"a"}}) {
        Value row = bankRow(id, 0);
        row.set(u"interest_rate"_s, rate);
        row.set(u"type"_s, type);
        vect->push(newRecord<Data_bank>(row));
    }
    constexpr bool Numeric = true, IgnoreCase = true;
    vect->sort(u"interest_rate"_s, u"ASC"_s, Numeric);
    EXPECT_EQ(ids(*vect), u"3 1 4 - 2");
    // As a text, "10" comes before "9".
    vect->sort(u"interest_rate"_s, u"asc"_s);
    EXPECT_EQ(ids(*vect).left(5), u"1 4 3");
    vect->sort(u"interest_rate"_s, u"Desc"_s, Numeric);
    EXPECT_EQ(ids(*vect).left(5), u"1 4 3");
    vect->sort(u"type"_s, u"asc"_s);
    EXPECT_EQ(ids(*vect).left(5), u"3 4 1");
    vect->sort(u"type"_s, u"desc"_s, !Numeric, IgnoreCase);
    EXPECT_EQ(ids(*vect).left(5), u"1 3 4");
}

TEST_F(DataTest, RecordsOfTheFrameworkCompleteTheirRows)
{
    // The row's "id" is that of the record that was changed.
    const Ref<Data> control = Data::getInstance(
        u"v_cache_control"_s, Value::record({{u"call"_s, u"getElement"}, {u"context"_s, u"club"}, {u"id"_s, 12}}));
    EXPECT_EQ(as<Data_v_cache_control>(control)->context_id, 12);
    EXPECT_EQ(control->id(), 0);

    const Ref<Data_v_config_lang> lang = newRecord<Data_v_config_lang>(
        Value::record({{u"currency"_s, u""}, {u"decimal_point"_s, u"."}, {u"time_format"_s, 0}}));
    EXPECT_EQ(lang->currency, u"EUR");
    EXPECT_EQ(lang->decimal_point, u".");
    EXPECT_EQ(lang->time_format, u"h:mm a");
    // What this row lacks has its usual value again.
    lang->setData(Value::record({{u"currency"_s, u"GBP"}}));
    EXPECT_EQ(lang->decimal_point, u",");

    const Value frame = Value::record(
        {{u"file"_s, u"a"}, {u"class"_s, u"B"}, {u"type"_s, u"::"}, {u"function"_s, u"c"}, {u"line"_s, 3}});
    EXPECT_EQ(Data::getInstance(
                  u"exception_showclient"_s,
                  Value::record({{u"message"_s, u"No"}, {u"code"_s, u"E1"}, {u"backtrace"_s, Value::list({frame})}}))
                  ->toString(),
              u"Exception: No \nbacktrace: \n\ta B::c() line: 3\n id: E1");
}

TEST(GameError, TellsRefusedOperationsFromOtherErrors)
{
    // Only the framework's own words, nothing added, stand for a refused operation.
    EXPECT_EQ(textOfError([] { GameError::error(u"Not allowed!"_s); }), u"illegal: Not allowed!");
    EXPECT_EQ(textOfError([] { GameError::error(u"Not allowed! Only 1"_s); }), u"Not allowed! Only 1");
    EXPECT_EQ(textOfError([] { GameError::error(GameError::ERROR_WRONG_TYPE); }), GameError::ERROR_WRONG_TYPE);
    EXPECT_EQ(textOfError([] { Precondition::checkBool(false); }), Precondition::CHECK_BOOL_FAILED);
    EXPECT_EQ(textOfError([] { Precondition::checkBool(true); }), QString());
}

// The author of a server reads in the log which columns he has misspelt.
TEST_F(DataTest, TellsOfOddColumns)
{
    const auto logged = [](const QString& key, const Value& value) {
        const Console console;
        newRecord<Data_bank>(Value::record({{u"bank_id"_s, 1}, {u"club_id"_s, 2}, {key, value}}));
        return console.text().trimmed();
    };
    const QString number = u"Server: bank: the column \"%1\" takes a number, and a text has come"_s,
                  name = u"Server: bank has no column \"%1\". Is \"%2\" meant?"_s;
    EXPECT_EQ(logged(u"stamp"_s, u"2026-12-25T20:00:00Z"), number.arg(u"stamp"_s));
    EXPECT_EQ(logged(u"amount"_s, u"lots"), number.arg(u"amount"_s));
    EXPECT_EQ(logged(u"amout"_s, 5), name.arg(u"amout"_s, u"amount"_s));
    EXPECT_EQ(logged(u"interestRate"_s, 5), name.arg(u"interestRate"_s, u"interest_rate"_s));
    // Each column is told once. Others are not told if they hold a number as a text, or have a name that resembles
    // none.
    for (const QString& key : {u"amout"_s, u"amount"_s, u"type"_s, u"unheard_of"_s, u"bank_db"_s, u"amount2"_s})
        EXPECT_EQ(logged(key, u"5"), QString());
}
