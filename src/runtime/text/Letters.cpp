#include "runtime/text/Letters.h"

#include <QTextBoundaryFinder>

namespace {

// Calls for each sign of a text, with its code and the one or two QChars that write it.
template <class F>
void eachSign(QStringView text, F&& function)
{
    for (qsizetype place = 0, size = 1; place < text.size(); place += size) {
        const QChar first = text[place], second = place + 1 < text.size() ? text[place + 1] : QChar();
        const bool isPair = first.isHighSurrogate() && second.isLowSurrogate();
        size = isPair ? 2 : 1;
        function(isPair ? QChar::surrogateToUcs4(first, second) : char32_t(first.unicode()), text.sliced(place, size));
    }
}

// Whether a text has no separate accents, no letters that are written from the right, and no marks of direction.
// All these have codes from that of the first accent on.
bool isPlain(QStringView text)
{
    static constexpr QChar FirstAccent(0x0300);
    return std::ranges::all_of(text, [](QChar letter) { return letter < FirstAccent; });
}

bool isRightToLeft(char32_t sign)
{
    const QChar::Direction direction = QChar::direction(sign);
    return direction == QChar::DirR || direction == QChar::DirAL || direction == QChar::DirAN;
}

bool isIsolate(char32_t sign) { return sign >= 0x2066 && sign <= 0x2069; }

// Whether a sign is invisible and turns what comes behind it.
bool isMarkOfDirection(char32_t sign)
{
    return sign == 0x061C || sign == 0x200E || sign == 0x200F || (sign >= 0x202A && sign <= 0x202E) || isIsolate(sign);
}

} // namespace

// Returns the places where letters begin, and the end of the text.
static QList<qsizetype> edgesOf(QStringView text)
{
    const auto isHalfFlag = [&](qsizetype place) {
        constexpr char32_t First = 0x1F1E6, Last = 0x1F1FF;
        if (place + 1 >= text.size() || !QChar::isSurrogate(text[place].unicode()))
            return false;
        const char32_t half = QChar::surrogateToUcs4(text[place], text[place + 1]);
        return half >= First && half <= Last;
    };
    constexpr qsizetype Half = 2;
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, text.data(), text.size());
    QList<qsizetype> edges = {0};
    for (qsizetype place = 0; place < text.size(); edges.append(place)) {
        if (isHalfFlag(place) && isHalfFlag(place + Half)) {
            // Steps over the flag here, since the finder would divide one that stands right behind another emoji.
            place += 2 * Half;
        } else {
            finder.setPosition(place);
            place = finder.toNextBoundary();
        }
    }
    return edges;
}

qsizetype Letters::count(QStringView text) { return edgesOf(text).size() - 1; }

QString Letters::first(const QString& text, qsizetype count)
{
    return text.first(edgesOf(text).value(count, text.size()));
}

bool Letters::areEnough(QStringView text, qsizetype fewest)
{
    constexpr qsizetype FewestInEastAsia = 2;
    const auto isEastAsian = [](char32_t letter) {
        const QChar::Script script = QChar::script(letter);
        return script == QChar::Script_Han || script == QChar::Script_Hiragana || script == QChar::Script_Katakana ||
               script == QChar::Script_Hangul;
    };
    const qsizetype letters = count(text);
    return letters >= fewest || (letters >= FewestInEastAsia && std::ranges::any_of(text.toUcs4(), isEastAsian));
}

qsizetype Letters::edgeBefore(QStringView text, qsizetype place)
{
    const QList<qsizetype> edges = edgesOf(text);
    return *std::prev(std::ranges::upper_bound(edges, place));
}

qsizetype Letters::edgeAfter(QStringView text, qsizetype place)
{
    const QList<qsizetype> edges = edgesOf(text);
    return *std::ranges::lower_bound(edges, place);
}

QString Letters::isolated(const QString& name)
{
    constexpr QChar FirstStrongIsolate(0x2068), PopDirectionalIsolate(0x2069);
    if (isPlain(name))
        return name;
    QString result;
    bool turns = false;
    eachSign(name, [&](char32_t sign, QStringView written) {
        if (isMarkOfDirection(sign))
            return;
        turns = turns || isRightToLeft(sign);
        result += written;
    });
    return turns ? FirstStrongIsolate + result + PopDirectionalIsolate : result;
}

QString Letters::drawable(const QString& text)
{
    // The most accents on a letter: to put thousands of them in their order takes a time that grows with their square.
    constexpr int MostAccents = 8;
    if (isPlain(text))
        return text;
    QString result;
    result.reserve(text.size());
    int accents = 0;
    eachSign(text, [&](char32_t sign, QStringView written) {
        accents = QChar::combiningClass(sign) ? accents + 1 : 0;
        // Keeps the marks that isolate names within this text.
        if (accents <= MostAccents && (!isMarkOfDirection(sign) || isIsolate(sign)))
            result += written;
    });
    // Joins each letter with its accent to one sign, where there is one.
    return result.normalized(QString::NormalizationForm_C);
}
