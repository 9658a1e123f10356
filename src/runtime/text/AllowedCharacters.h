#pragma once

#include <QString>

#include <vector>

// The characters that may be typed into a field, read from a pattern such as "A-Za-z0-9". Characters behind a caret are
// forbidden; behind the next caret they are allowed again. A pattern that begins with a caret allows all characters
// that it does not name. A backslash takes away the meaning of "^", "-" and "\".
class AllowedCharacters {
public:
    explicit AllowedCharacters(QStringView pattern);

    bool contains(QChar character) const;

private:
    struct Range {
        QChar from;
        QChar to;
        bool allowed;
    };
    std::vector<Range> _ranges;
    // Whether characters are allowed that the pattern does not name.
    bool _allowsOthers = false;
};
