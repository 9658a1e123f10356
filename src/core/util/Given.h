#pragma once

#include "runtime/value/Value.h"

#include <optional>

// One field of a plain struct, by the name that it has in the struct's record.
class GivenField {
public:
    GivenField(const QString& sKey, const Value& value) : sKey(sKey), value(value) {}
    GivenField(const QString& sKey, const QString& sText) : sKey(sKey), value(sText.isNull() ? Value() : Value(sText))
    {}
    template <class T>
    GivenField(const QString& sKey, const std::optional<T>& value) : sKey(sKey),
                                                                     value(value ? Value(*value) : Value())
    {}

    QString sKey;
    Value value;
};

// Returns the record of a struct, with only those fields that are set. A struct that travels as a Value calls this in
// its operator Value(). Then its users write
//
//     CellText{.sText = club.name, .nColor = UtilsColor::COLOR_WHITE}
//
// and a misspelt name does not compile.
Value recordOfGiven(std::initializer_list<GivenField> fields);
