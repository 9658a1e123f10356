#pragma once

class Column;
class QString;
class RecordClass;
class Value;

// Tells the log what is odd about a server's row, each thing once a run.
namespace RowLog {

// For a key that is no column: it may be a misspelt one.
void checkName(const RecordClass& table, const QString& key, const Value& row);
// For a value that a column takes: a text is no number, and would be read as 0.
void checkValue(const RecordClass& table, const Column& column, const Value& value);

} // namespace RowLog
