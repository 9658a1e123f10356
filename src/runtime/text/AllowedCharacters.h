#pragma once

#include <QString>

#include <vector>

// The characters that may be typed into a field, read from a pattern such as "A-Za-z0-9". What follows a caret is
// forbidden, and allowed again after the next caret. A pattern that begins with one allows all characters that it does
// not name. A backslash takes away the meaning of "^", "-" and "\".
class AllowedCharacters {
public:
    explicit AllowedCharacters(QStringView pattern);

    bool contains(QChar character) const;
    // Returns the characters as the player reads them, to whom small and capital letters are the same: "a-z 0-9 _".
    // Empty where a pattern only names what is forbidden.
    QString shown() const;

private:
    struct Range {
        QChar from;
        QChar to;
        bool allowed;
    };
    std::vector<Range> _ranges;
    bool _others = false;
};
