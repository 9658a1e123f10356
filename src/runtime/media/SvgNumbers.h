#pragma once

#include <QPainterPath>
#include <QString>
#include <QTransform>

#include <optional>

// Reads the numbers of SVG attributes one after another, whatever stands between them.
class SvgNumbers {
public:
    explicit SvgNumbers(QStringView text) : _text(text) {}

    std::optional<double> next();
    // A single 0 or 1, which may touch what follows.
    std::optional<bool> nextFlag();
    // The letter that comes next, if one does.
    char16_t nextLetter();

private:
    void skipSeparators();
    double digits(double& scale);

    QStringView _text;
    qsizetype _at = 0;
};

// Up to the first mistake, as far as they make sense.
QPainterPath svgPath(QStringView data);
QTransform svgTransform(QStringView list);
