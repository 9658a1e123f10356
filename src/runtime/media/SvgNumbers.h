#pragma once

#include <QPainterPath>
#include <QString>
#include <QTransform>

#include <optional>

// Reads the numbers of SVG attributes one after another, past the spaces and commas between them.
class SvgNumbers {
public:
    explicit SvgNumbers(QStringView text) : _text(text) {}

    std::optional<double> next();
    // Returns a flag of an arc: a single 0 or 1. The next number may follow it without a space.
    std::optional<bool> nextFlag();
    // Returns the letter that comes next; 0 if none does.
    char16_t nextLetter();

private:
    // A row of digits: what they are as a whole number, and ten to the power of how many there are.
    struct Digits {
        double number = 0;
        double scale = 1;

        bool isEmpty() const { return scale == 1; }
    };

    void skipSeparators();
    Digits digits();

    QStringView _text;
    qsizetype _at = 0;
};

// Returns the path that the data of an SVG outline describe, up to the first mistake.
QPainterPath svgPath(QStringView data);
QTransform svgTransform(QStringView list);
