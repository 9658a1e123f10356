/*
 * Turns an SVG document into a tree of elements and reads styles, colours and references out of
 * their values. One recursive pass over the XML stream copies names, values and text, so the tree
 * needs neither the reader nor the data afterwards. The order of an element's values matters
 * throughout: those of "style" stand before the attributes, value() takes the first match, and
 * SvgStyle::apply() walks from the back, so that "style" wins in both.
 */
#include "runtime/media/SvgElement.h"

#include "runtime/base/Literal.h"
#include "runtime/media/SvgNumbers.h"

#include <QXmlStreamReader>

#include <algorithm>

namespace {

class Parser {
public:
    explicit Parser(const QByteArray& data) : _xml(data)
    {
        // Ignores prefixes of names: drawing programs leave them undeclared, and they mean nothing here.
        _xml.setNamespaceProcessing(false);
    }

    std::unique_ptr<SvgElement> parse(QString& error)
    {
        std::unique_ptr<SvgElement> root = _xml.readNextStartElement() ? element(0) : nullptr;
        // The parser's own error goes first, since stopping at the depth limit leaves the XML
        // reader without one. A null text means success, and replaces whatever the caller's string
        // held.
        error = !_error.isNull()                             ? _error
                : _xml.hasError()                            ? _xml.errorString()
                : !root || root->name != QStringView(u"svg") ? u"This is no picture"_s
                                                             : QString();
        return error.isNull() ? std::move(root) : nullptr;
    }

private:
    // Expects the reader on the element's start tag and leaves it on the matching end tag. Each
    // child consumes its own end tag, so the first one that the loop meets belongs to this
    // element.
    std::unique_ptr<SvgElement> element(int depth)
    {
        auto result = std::make_unique<SvgElement>();
        // The root has depth 0, so depths 0 to 63 are read. Setting _error also ends the loops of
        // all callers, and parse() then drops the unfinished tree.
        if (depth >= SvgElement::MaxDepth) {
            _error = u"The picture is nested too deep"_s;
            return result;
        }
        readValues(*result);
        // A broken or cut-off document ends the loop too: atEnd() is true after an XML error,
        // which parse() then reports.
        while (_error.isNull() && !_xml.atEnd()) {
            const auto token = _xml.readNext();
            if (token == QXmlStreamReader::EndElement)
                break;
            if (token == QXmlStreamReader::Characters)
                result->text += _xml.text();
            else if (token == QXmlStreamReader::StartElement)
                result->children.push_back(element(depth + 1));
        }
        // Children are not counted in. A value fill="red" adds 1 + 4/16 + 3/16 = 1.4375.
        result->weight += weightOf(result->text);
        for (const auto& [name, value] : result->values)
            result->weight += 1 + weightOf(name) + weightOf(value);
        return result;
    }

    void readValues(SvgElement& element)
    {
        element.name = _xml.qualifiedName().toString();
        // Without namespace processing the prefix is part of the name: "svg:path" becomes "path".
        if (element.name.startsWith(u"svg:"))
            element.name.remove(0, 4);
        const QXmlStreamAttributes attributes = _xml.attributes();
        for (QStringView declaration : attributes.value(u"style"_s).split(u';', Qt::SkipEmptyParts)) {
            // Only the first colon splits, and a declaration without a colon or a name is left
            // out.
            const qsizetype colon = declaration.indexOf(u':');
            if (colon > 0)
                element.values.emplace_back(declaration.left(colon).trimmed().toString(),
                                            declaration.mid(colon + 1).trimmed().toString());
        }
        // "style" itself is stored here as well, so its text adds to the weight besides its single
        // declarations.
        for (const QXmlStreamAttribute& attribute : attributes)
            element.values.emplace_back(attribute.qualifiedName().toString(), attribute.value().trimmed().toString());
    }

    QXmlStreamReader _xml;
    QString _error;
};

} // namespace

QString SvgElement::value(QStringView name) const
{
    const auto found = std::find_if(values.begin(), values.end(), [&](const auto& pair) { return pair.first == name; });
    return found == values.end() ? QString() : found->second;
}

std::optional<double> SvgElement::number(QStringView name) const
{
    const QString text = value(name);
    // A unit is ignored: "12px" gives 12. A missing value has no digits and gives std::nullopt.
    std::optional<double> result = SvgNumbers(text).next();
    if (result && text.endsWith(u'%'))
        *result /= 100;
    return result;
}

QString svgReference(QStringView text)
{
    // Takes what lies between the brackets: url("#a") leaves "#a" in its quotes, and the result is
    // a.
    if (text.startsWith(u"url("))
        text = text.mid(4, text.indexOf(u')') - 4).trimmed();
    // A lone quote must not enter the loop, as its new length would be -1.
    while (text.size() > 1 && (text.front() == u'"' || text.front() == u'\''))
        text = text.sliced(1, text.size() - 2);
    return text.startsWith(u'#') ? text.mid(1).toString() : QString();
}

std::unique_ptr<SvgElement> parseSvg(const QByteArray& data, QString& error) { return Parser(data).parse(error); }

void SvgStyle::apply(const SvgElement& element)
{
    // Walks over the values that the element has, since most have only two or three of all that there are. It walks
    // backwards, so that those that count more come last and replace the others.
    for (auto pair = element.values.rbegin(); pair != element.values.rend(); ++pair) {
        const QStringView name = pair->first;
        const QString& value = pair->second;
        const auto number = [&](double otherwise) { return SvgNumbers(value).next().value_or(otherwise); };
        // Leaves the field as it stands.
        if (value == u"inherit")
            continue;
        if (name == u"fill")
            fill = value;
        else if (name == u"stroke")
            stroke = value;
        else if (name == u"color")
            color = value;
        else if (name == u"fill-opacity")
            fillAlpha = number(1);
        else if (name == u"stroke-opacity")
            strokeAlpha = number(1);
        else if (name == u"fill-rule")
            fillRule = value == u"evenodd" ? Qt::OddEvenFill : Qt::WindingFill;
        else if (name == u"stroke-width")
            pen.setWidthF(std::clamp(number(1), 0.0, MaxWidth));
        else if (name == u"stroke-linecap")
            pen.setCapStyle(value == u"round" ? Qt::RoundCap : value == u"square" ? Qt::SquareCap : Qt::FlatCap);
        else if (name == u"stroke-linejoin")
            pen.setJoinStyle(value == u"round" ? Qt::RoundJoin : value == u"bevel" ? Qt::BevelJoin : Qt::SvgMiterJoin);
        else if (name == u"stroke-miterlimit")
            pen.setMiterLimit(number(4));
        else if (name == u"stroke-dasharray")
            dashes = value;
        else if (name == u"stroke-dashoffset")
            dashOffset = number(0);
        else if (name == u"font-size")
            fontSize = number(16);
        else if (name == u"font-weight")
            bold = value == u"bold" || number(400) >= 600;
        else if (name == u"text-anchor")
            textAnchor = value;
        else if (name == u"data-loop")
            loops = value != u"false";
    }
}

std::optional<QColor> SvgStyle::colorOf(const QString& text) const
{
    if (text.startsWith(u"rgb")) {
        SvgNumbers numbers(QStringView(text).mid(text.indexOf(u'(') + 1));
        // Each call takes the next number, so the order of the calls decides which channel gets
        // it.
        const auto channel = [&](double otherwise, double scale) {
            return std::clamp(qRound(numbers.next().value_or(otherwise) * scale), 0, 255);
        };
        const int red = channel(0, 1), green = channel(0, 1), blue = channel(0, 1);
        // Alpha runs from 0 to 1 in the text: 0.5 becomes 128, and a missing one 255.
        return QColor(red, green, blue, channel(1, 255));
    }
    // "none" is no valid colour and so ends as std::nullopt.
    const QColor result(text == u"currentColor" ? color : text);
    return result.isValid() ? std::optional(result) : std::nullopt;
}
