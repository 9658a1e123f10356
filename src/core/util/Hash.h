#pragma once

#include <QString>

class Hash {
public:
    // Returns the MD5 digest of a text's low bytes, as 32 hexadecimal digits.
    static QString calculate(const QString& text);
};
