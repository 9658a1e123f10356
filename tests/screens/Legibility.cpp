#include "screens/Legibility.h"

#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "elements/player/jersey/GUIJersey.h"
#include "gamehost/Texts.h"
#include "runtime/display/Stage.h"
#include "runtime/text/TextLine.h"

#include <QCoreApplication>
#include <QRegularExpression>

namespace {

struct Line {
    Ref<TextLine> node;
    const GUIText* text;
    // The screen, window or bubble in which it stands.
    const Node* sheet;
    // The box of its small letters, as far as it is seen.
    QRectF box;
};

// Returns the node, or the next one around it, that is of one of these classes; nullptr if there is none.
template <class... T>
const Node* nearest(const Node* node)
{
    while (node && !(as<const T>(node) || ...))
        node = node->parent();
    return node;
}

// Returns where on the stage the line's small letters are seen.
QRectF seenOf(const TextLine& line)
{
    constexpr double ShareOfAscent = 0.45;
    const double h = ShareOfAscent * line.ascent();
    QRectF box = line.rectTo(nullptr, {0, -h, line.width(), h}) & QRectF({}, Stage::getInstance()->size());
    for (const Node* node = &line; node; node = node->parent()) {
        if (const auto window = node->scrollRect())
            box &= node->rectTo(nullptr, *window);
        if (const Node* const mask = node->mask())
            box &= mask->bounds(nullptr);
    }
    return box;
}

std::vector<Line> shownLines(const Driver& driver)
{
    std::vector<Line> lines;
    for (const Ref<TextLine>& line : driver.parts<TextLine>()) {
        const QRectF box = seenOf(*line);
        if (const auto* const text = as<const GUIText>(nearest<GUIText>(line)); text && !box.isEmpty())
            lines.push_back({line, text, nearest<GUIScreen, GUIWindow, GUISimpleContextContainer>(line), box});
    }
    return lines;
}

// Whether the line is the last one that its text shows, and the text goes on after it.
bool isCutAfter(const Line& line)
{
    const GUIText& text = *line.text;
    if (line.node != text.getTextLineByIndex(text.nTotalTextLines() - 1))
        return false;
    const auto* const html = as<const GUITextHtml>(&text);
    const QString sText = html ? html->getDisplayedText() : text.sText();
    return !sText.mid(line.node->firstCharacter() + line.node->characterCount()).trimmed().isEmpty();
}

// Whether the line is the number on a shirt, over which a pitch may write what it says of its zones.
bool isOnShirt(const Line& line) { return nearest<GUIJersey>(line.node); }

bool liesOver(const Line& line, const Line& other)
{
    constexpr double Touching = 2;
    const QRectF common = line.box & other.box;
    // A text whose colour changes halfway consists of two in the same place, each of which shows a part.
    const bool isSame = line.node->shownText() == other.node->shownText();
    return line.text != other.text && !isSame && line.sheet == other.sheet && common.width() > Touching &&
           common.height() > Touching;
}

// Whether the line is covered in that box by what lies in front of it, such as an open list. Then the picture is the
// same without the line.
bool isCovered(Driver& driver, const Line& line, const QRectF& box)
{
    const QRect area = box.toAlignedRect();
    const QImage with = driver.picture().copy(area);
    line.node->visible(false);
    const QImage without = driver.picture().copy(area);
    line.node->visible(true);
    return with == without;
}

} // namespace

QStringList illegibleTexts(Driver& driver)
{
    QStringList faults;
    const std::vector<Line> lines = shownLines(driver);
    // Each line is held against all those behind it.
    for (auto line = lines.begin(); line != lines.end(); ++line) {
        const QString sText = line->node->shownText();
        if (isCutAfter(*line) && !isCovered(driver, *line, line->box))
            faults.append(u"\"%1\" is cut from \"%2\""_s.arg(sText, line->text->sText()));
        for (auto other = lines.begin(); other != line; ++other)
            if (liesOver(*line, *other) && !isOnShirt(*other) && !isCovered(driver, *other, line->box & other->box))
                faults.append(u"\"%1\" lies over \"%2\""_s.arg(sText, other->node->shownText()));
    }
    return faults;
}

QStringList rawTexts(const Driver& driver)
{
    static const QRegularExpression raw(uR"(##|\$\$|!!|\\n|\w_\w|\b(null|undefined|NaN)\b)"_s);
    QStringList found;
    for (const Ref<TextLine>& line : driver.parts<TextLine>()) {
        if (const QString sText = line->shownText(); raw.match(sText).hasMatch())
            found.append(u"\"%1\" is shown"_s.arg(sText));
    }
    return found;
}

void lengthenTexts()
{
    // Doubles vowels, but not in variables and tags, and none that stands alone.
    static const QRegularExpression vowel(
        u"(##.*?##|\\$\\$.*?\\$\\$|<[^>]*>|&\\w+;)|((?<=\\w)[aeiou]|[aeiou](?=\\w))"_s,
        QRegularExpression::CaseInsensitiveOption);
    const Texts texts(QCoreApplication::applicationDirPath() + u"/gamehost.files/texts"_s);
    for (const auto& [key, text] : texts.all().asKeyValueRange())
        GLocale::setLangString(key, QString(text).replace(vowel, u"\\1\\2\\2"_s));
}
