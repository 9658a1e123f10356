/*
 * Turns broken rules into exceptions: the checks pass their message to error(), whose text alone
 * decides the type thrown.
 */
#include "core/error/GameError.h"

void GameError::error(const QString& sError)
{
    // ERROR_ABSTRACT_CLASS and ERROR_WRONG_TYPE are not listed, so they end in a plain Error.
    for (const Literal& text : {ERROR_ABSTRACT_FUNCTION, ERROR_INDEX_OUT_OF_RANGE, ERROR_NOT_ALLOWED,
                                ERROR_UNKNOWN_IDENTIFIER, ERROR_WRITE_PROTECTED})
        if (sError == text)
            throw IllegalOperationError(sError);
    throw Error(sError);
}

void Precondition::checkBool(bool bExpression, const QString& sMessage)
{
    if (!bExpression)
        GameError::error(sMessage);
}

void Precondition::checkIndex(qsizetype nIndex, qsizetype nLength)
{
    checkBool(nIndex >= 0 && nIndex < nLength, GameError::ERROR_INDEX_OUT_OF_RANGE);
}
