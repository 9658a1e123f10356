#include "runtime/media/SvgNumbers.h"

#include <QtMath>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// The largest coordinate: far beyond any picture, and small enough to be painted.
constexpr double Largest = 1e6;

bool isDigit(QChar c) { return c >= u'0' && c <= u'9'; }

// Draws the commands of a path's "d".
class PathReader {
public:
    explicit PathReader(QStringView data) : _numbers(data) {}

    QPainterPath read()
    {
        while (const char16_t letter = _numbers.nextLetter()) {
            _relative = letter >= u'a';
            const char16_t command = _relative ? char16_t(letter - u'a' + u'A') : letter;
            if (_path.elementCount() == 0 && command != u'M')
                break;
            if (!draw(command))
                break;
        }
        return _path;
    }

private:
    // Draws one command with all its rounds of numbers. Returns whether the path makes sense so far.
    bool draw(char16_t command)
    {
        if (command == u'Z') {
            _path.closeSubpath();
            _position = _path.currentPosition();
            _control = _position;
            return true;
        }
        // Further points after a move are those of lines.
        int rounds = 0;
        while (drawOnce(rounds > 0 && command == u'M' ? u'L' : command))
            ++rounds;
        return rounds > 0;
    }

    bool drawOnce(char16_t command)
    {
        switch (command) {
        case u'M':
            return take(1) && moveTo(_points[0]);
        case u'L':
            return take(1) && drawLine(_points[0]);
        case u'H':
        case u'V':
            return drawStraight(command == u'H');
        case u'C':
            return take(3) && drawCubic(_points[0], _points[1], _points[2]);
        case u'S':
            return take(2) && drawCubic(mirrored(u'C'), _points[0], _points[1]);
        case u'Q':
            return take(2) && drawQuadratic(_points[0], _points[1]);
        case u'T':
            return take(1) && drawQuadratic(mirrored(u'Q'), _points[0]);
        case u'A':
            return drawArc();
        default:
            return false;
        }
    }

    // Reads so many points into _points. Returns false if there are fewer.
    bool take(int count)
    {
        for (int i = 0; i < count; ++i) {
            const auto x = _numbers.next(), y = _numbers.next();
            if (!x || !y)
                return false;
            _points[i] = QPointF(*x, *y) + (_relative ? _position : QPointF());
        }
        return true;
    }

    // Notes where a command has ended. Always returns true, as the commands do that were drawn.
    bool arrive(const QPointF& position, const QPointF& control, char16_t curve = 0)
    {
        _position = position;
        _control = control;
        _curve = curve;
        return true;
    }

    // Returns the first control point of a smooth curve. It lies opposite to the last one of the curve before, if that
    // was of the same kind.
    QPointF mirrored(char16_t curve) const { return _curve == curve ? 2 * _position - _control : _position; }

    bool moveTo(const QPointF& position)
    {
        _path.moveTo(position);
        return arrive(position, position);
    }

    bool drawLine(const QPointF& end)
    {
        _path.lineTo(end);
        return arrive(end, end);
    }

    bool drawStraight(bool horizontal)
    {
        const auto value = _numbers.next();
        if (!value)
            return false;
        QPointF end = _position;
        double& coordinate = horizontal ? end.rx() : end.ry();
        coordinate = *value + (_relative ? coordinate : 0);
        return drawLine(end);
    }

    bool drawCubic(const QPointF& first, const QPointF& second, const QPointF& end)
    {
        _path.cubicTo(first, second, end);
        return arrive(end, second, u'C');
    }

    bool drawQuadratic(const QPointF& control, const QPointF& end)
    {
        _path.quadTo(control, end);
        return arrive(end, control, u'Q');
    }

    bool drawArc()
    {
        const auto radiusX = _numbers.next(), radiusY = _numbers.next(), angle = _numbers.next();
        const auto large = _numbers.nextFlag(), clockwise = _numbers.nextFlag();
        if (!radiusX || !radiusY || !angle || !large || !clockwise || !take(1))
            return false;
        const QPointF end = _points[0];
        if (*radiusX == 0 || *radiusY == 0)
            _path.lineTo(end);
        else if (end != _position)
            addArc(std::abs(*radiusX), std::abs(*radiusY), *angle, *large, *clockwise, end);
        return arrive(end, end);
    }

    // Adds an arc of an ellipse. In a space where the ellipse is the unit circle, the arc's centre lies beside the
    // middle between its ends.
    void addArc(double radiusX, double radiusY, double angle, bool large, bool clockwise, const QPointF& end)
    {
        const QTransform toCircle = QTransform().rotate(-angle) * QTransform::fromScale(1 / radiusX, 1 / radiusY);
        const QPointF from = toCircle.map(_position), to = toCircle.map(end);
        const QPointF half = (to - from) / 2;
        const double length = std::hypot(half.x(), half.y());
        // Lets radii that are too short for the arc grow until they reach its end.
        const double radius = std::max(1.0, length);
        // How far the centre lies beside the middle, in lengths of `half`.
        const double aside = std::sqrt(std::max(0.0, radius * radius - length * length)) / length;
        const QPointF normal(-half.y(), half.x());
        const QPointF center = (from + to) / 2 + normal * (large == clockwise ? -aside : aside);

        const double start = std::atan2(from.y() - center.y(), from.x() - center.x());
        double sweep = std::atan2(to.y() - center.y(), to.x() - center.x()) - start;
        if (clockwise && sweep < 0)
            sweep += 2 * std::numbers::pi;
        else if (!clockwise && sweep > 0)
            sweep -= 2 * std::numbers::pi;

        // Draws the arc as curves of at most a quarter of the circle, which can't be told from it. A tiny rest beyond a
        // quarter comes from rounding, and needs no curve of its own.
        const QTransform back = toCircle.inverted();
        const int pieces = std::max(1, int(std::ceil(std::abs(sweep) / (std::numbers::pi / 2) - 1e-9)));
        const double step = sweep / pieces;
        // How far the control points of such a curve lie from its ends.
        const double reach = 4.0 / 3 * std::tan(step / 4) * radius;
        const auto at = [&](double a) { return center + radius * QPointF(std::cos(a), std::sin(a)); };
        const auto along = [&](double a) { return reach * QPointF(-std::sin(a), std::cos(a)); };
        for (int i = 0; i < pieces; ++i) {
            const double a = start + i * step, b = a + step;
            _path.cubicTo(back.map(at(a) + along(a)), back.map(at(b) - along(b)),
                          i == pieces - 1 ? end : back.map(at(b)));
        }
    }

    SvgNumbers _numbers;
    QPainterPath _path;
    QPointF _points[3];
    QPointF _position;
    // The last control point, and the command of the curve to which it belongs; 0 after anything else.
    QPointF _control;
    char16_t _curve = 0;
    bool _relative = false;
};

} // namespace

void SvgNumbers::skipSeparators()
{
    while (_at < _text.size() && (_text[_at].isSpace() || _text[_at] == u','))
        ++_at;
}

SvgNumbers::Digits SvgNumbers::digits()
{
    Digits all;
    for (; _at < _text.size() && isDigit(_text[_at]); ++_at) {
        all.number = all.number * 10 + (_text[_at].unicode() - u'0');
        all.scale *= 10;
    }
    return all;
}

// Reads the next number, digit by digit: pictures hold thousands of numbers, and QStringView::toDouble copies each.
std::optional<double> SvgNumbers::next()
{
    skipSeparators();
    const qsizetype start = _at;
    const auto skip = [&](char16_t c) {
        const bool isThere = _at < _text.size() && _text[_at] == c;
        if (isThere)
            ++_at;
        return isThere;
    };
    const bool negative = skip(u'-');
    if (!negative)
        skip(u'+');

    const Digits whole = digits();
    const Digits fraction = skip(u'.') ? digits() : Digits();
    if (whole.isEmpty() && fraction.isEmpty()) {
        _at = start;
        return {};
    }
    double value = whole.number + fraction.number / fraction.scale;
    const qsizetype exponentStart = _at;
    if (skip(u'e') || skip(u'E')) {
        const bool small = skip(u'-');
        if (!small)
            skip(u'+');
        const Digits exponent = digits();
        // Goes back before an "e" without digits, for "em" and "ex" are units.
        if (exponent.isEmpty())
            _at = exponentStart;
        else
            value *= std::pow(10, small ? -exponent.number : exponent.number);
    }
    value = std::isfinite(value) ? std::min(value, Largest) : Largest;
    return negative ? -value : value;
}

std::optional<bool> SvgNumbers::nextFlag()
{
    skipSeparators();
    if (_at >= _text.size() || (_text[_at] != u'0' && _text[_at] != u'1'))
        return {};
    return _text[_at++] == u'1';
}

char16_t SvgNumbers::nextLetter()
{
    skipSeparators();
    const char16_t c = _at < _text.size() ? _text[_at].unicode() : u'\0';
    if (!((c >= u'a' && c <= u'z') || (c >= u'A' && c <= u'Z')))
        return 0;
    ++_at;
    return c;
}

QPainterPath svgPath(QStringView data) { return PathReader(data).read(); }

QTransform svgTransform(QStringView list)
{
    QTransform all;
    while (!list.isEmpty()) {
        const qsizetype open = list.indexOf(u'('), close = list.indexOf(u')');
        if (open < 0 || close < open)
            break;
        QStringView name = list.left(open).trimmed();
        while (name.startsWith(u','))
            name = name.mid(1).trimmed();
        SvgNumbers numbers(list.mid(open + 1, close - open - 1));
        list = list.mid(close + 1);

        double v[6] = {};
        int count = 0;
        for (; count < 6; ++count) {
            const auto value = numbers.next();
            if (!value)
                break;
            v[count] = *value;
        }
        // The next transform of the list. Later transforms are applied first.
        QTransform one;
        if (name == u"matrix" && count == 6)
            one = QTransform(v[0], v[1], v[2], v[3], v[4], v[5]);
        else if (name == u"translate")
            one.translate(v[0], v[1]);
        else if (name == u"scale" && count > 0)
            one.scale(v[0], count > 1 ? v[1] : v[0]);
        else if (name == u"rotate")
            one.translate(v[1], v[2]).rotate(v[0]).translate(-v[1], -v[2]);
        else if (name == u"skewX")
            one.shear(std::tan(qDegreesToRadians(v[0])), 0);
        else if (name == u"skewY")
            one.shear(0, std::tan(qDegreesToRadians(v[0])));
        all = one * all;
    }
    return all;
}
