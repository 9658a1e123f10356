#pragma once

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"

// An object refuses an operation in its present state.
class IllegalOperationError : public Error {
public:
    using Error::Error;
};

// Raises programming errors with the texts that the whole client uses.
class GameError {
public:
    static constexpr Literal ERROR_ABSTRACT_CLASS = u"This class is abstract!";
    static constexpr Literal ERROR_ABSTRACT_FUNCTION = u"This method is abstract!";
    static constexpr Literal ERROR_INDEX_OUT_OF_RANGE = u"Index out of range!";
    static constexpr Literal ERROR_NOT_ALLOWED = u"Not allowed!";
    static constexpr Literal ERROR_UNKNOWN_IDENTIFIER = u"The identifier is not known in this context!";
    static constexpr Literal ERROR_WRITE_PROTECTED = u"Write protected!";
    static constexpr Literal ERROR_WRONG_TYPE = u"Variable is from a wrong type!";

    // Throws an IllegalOperationError for those of the texts above that stand for one, or else a plain Error.
    [[noreturn]] static void error(const QString& sError);
};

// Throws an error if the caller has broken a rule of the function.
class Precondition {
public:
    static constexpr Literal CHECK_BOOL_FAILED = u"Precondition check ('checkBool') failed!";

    static void checkBool(bool bExpression, const QString& sMessage = CHECK_BOOL_FAILED);
    static void checkIndex(qsizetype nIndex, qsizetype nLength);
};
