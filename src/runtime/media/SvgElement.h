#pragma once

#include <QColor>
#include <QPen>
#include <QString>

#include <memory>
#include <optional>
#include <vector>

// An element of an SVG document.
struct SvgElement {
    // The depth beyond which data from outside is not read.
    static constexpr int MaxDepth = 64;

    QString name;
    // The element's values: first those of "style", which count more, then the attributes.
    std::vector<std::pair<QString, QString>> values;
    QString text;
    std::vector<std::unique_ptr<SvgElement>> children;
    // What it costs to read the element once more, as a "use" does: a step for each of its values, and for every few
    // letters.
    double weight = 1;

    // Returns a value's text; a null text if it is not given.
    QString value(QStringView name) const;
    // Returns a value as a number: 0.5 for "50%".
    std::optional<double> number(QStringView name) const;
    double number(QStringView name, double otherwise) const { return number(name).value_or(otherwise); }
};

// What it costs to read a text, in the steps that an element's weight counts.
inline double weightOf(const QString& text)
{
    constexpr double LettersAStep = 16;
    return double(text.size()) / LettersAStep;
}

// Returns the name in "#name" or "url(#name)"; a null text for all else, so that nothing outside the document can be
// referred to.
QString svgReference(QStringView text);

// Returns the document's root. If it is no SVG, it returns nullptr and says why.
std::unique_ptr<SvgElement> parseSvg(const QByteArray& data, QString& error);

// How elements are drawn. An element has the style of the one around it, but for what it sets itself.
struct SvgStyle {
    // The widest line that can be drawn.
    static constexpr double MaxWidth = 30'000;

    QString fill = QStringLiteral("black");
    QString stroke = QStringLiteral("none");
    // What "currentColor" stands for.
    QString color = QStringLiteral("black");
    double fillAlpha = 1;
    double strokeAlpha = 1;
    // The product of the alphas of all groups around.
    double alpha = 1;
    Qt::FillRule fillRule = Qt::WindingFill;
    QPen pen = QPen(Qt::NoBrush, 1, Qt::SolidLine, Qt::FlatCap, Qt::SvgMiterJoin);
    QString dashes;
    double dashOffset = 0;
    double fontSize = 16;
    bool bold = false;
    QString textAnchor;
    // Whether an animation begins anew after its last frame. This one is the game's own: data-loop.
    bool loops = true;

    // Takes over what the element sets itself.
    void apply(const SvgElement& element);
    // Returns the colour that a text names; std::nullopt if it names none.
    std::optional<QColor> colorOf(const QString& text) const;
};
