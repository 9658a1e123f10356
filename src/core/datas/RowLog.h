#pragma once

class Column;
class QString;
class RecordClass;
class Value;

// Logs what is odd about a server's row, each thing once a run.
namespace RowLog {

// Logs a key that is no column of the table, if it looks like a misspelt one.
void checkName(const RecordClass& table, const QString& key, const Value& row);
// Logs a text in a column of numbers, where it would be read as 0.
void checkValue(const RecordClass& table, const Column& column, const Value& value);

} // namespace RowLog
