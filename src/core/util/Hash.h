#pragma once

#include <QString>

class Hash {
public:
    // Returns the MD5 digest of a text, as 32 hexadecimal digits. Only the low byte of each character counts, as the
    // gateway has it.
    static QString calculate(const QString& text);
};
