#include "runtime/text/Letters.h"

#include <QTextBoundaryFinder>

// Where letters begin, and the end of the text.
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
            // The finder divides a flag that stands right behind another emoji.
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
    constexpr qsizetype FewestOfWords = 2;
    const auto isOfWords = [](char32_t letter) {
        const QChar::Script script = QChar::script(letter);
        return script == QChar::Script_Han || script == QChar::Script_Hiragana || script == QChar::Script_Katakana ||
               script == QChar::Script_Hangul;
    };
    const qsizetype letters = count(text);
    return letters >= fewest || (letters >= FewestOfWords && std::ranges::any_of(text.toUcs4(), isOfWords));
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
