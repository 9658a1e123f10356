#include "runtime/text/TextBlock.h"

#include "runtime/text/FontFace.h"
#include "runtime/text/TextLine.h"

#include <QFontMetricsF>
#include <QTextLayout>

namespace {

// The character that stands for a graphic: it is laid out like a letter, and never drawn.
constexpr char16_t GraphicCharacter = QChar::Nbsp;

QTextOption optionFor(LineBreak lineBreak)
{
    QTextOption option;
    option.setWrapMode(lineBreak == LineBreak::Anywhere ? QTextOption::WrapAnywhere
                                                        : QTextOption::WrapAtWordBoundaryOrAnywhere);
    return option;
}

// Returns a font in which the graphic's character is as wide as its box: the letter itself is tiny, and the spacing
// after it makes up the rest.
QFont fontFor(const TextRun& graphic)
{
    TextFormat tiny;
    tiny.size = 1;
    QFont font = FontFace::of(tiny).alone;
    font.setLetterSpacing(QFont::AbsoluteSpacing,
                          graphic.box.width() - QFontMetricsF(font).horizontalAdvance(QChar(GraphicCharacter)));
    return font;
}

// Returns the parts of the text that need another font than the usual one, which is that of the first run.
QList<QTextLayout::FormatRange> formats(const std::vector<TextRun>& runs, const FontFace& usual)
{
    QList<QTextLayout::FormatRange> result;
    int start = 0;
    for (const TextRun& run : runs) {
        const int length = run.length();
        const FontFace& face = FontFace::of(run.format);
        if (run.graphic || &face != &usual) {
            QTextCharFormat format;
            format.setFont(run.graphic ? fontFor(run) : face.fontFor(run.text));
            result.append({start, length, format});
        }
        start += length;
    }
    return result;
}

} // namespace

TextBlock::TextBlock(const QString& text, const TextFormat& format, LineBreak lineBreak)
{
    _runs.push_back({text, format});
    layOut(text, lineBreak);
}

TextBlock::TextBlock(std::vector<TextRun> runs, LineBreak lineBreak) : _runs(std::move(runs))
{
    QString text;
    for (const TextRun& run : _runs)
        text += run.graphic ? QString(QChar(GraphicCharacter)) : run.text;
    layOut(text, lineBreak);
}

TextBlock::~TextBlock() = default;

void TextBlock::layOut(QString text, LineBreak lineBreak)
{
    if (text.isEmpty())
        return;
    if (text.contains(u'\n'))
        text.replace(u'\n', QChar::LineSeparator);
    const FontFace& first = FontFace::of(_runs.front().format);
    _layout = std::make_unique<QTextLayout>(text, first.fontFor(text));
    _layout->setTextOption(optionFor(lineBreak));
    if (_runs.size() > 1 || _runs.front().graphic)
        _layout->setFormats(formats(_runs, first));
    // Stays open, since nextLine() asks for the lines one by one.
    _layout->beginLayout();
}

Ref<TextLine> TextBlock::nextLine(double width, const Ref<TextLine>& reused)
{
    if (!_layout)
        return nullptr;
    QTextLine line = _layout->createLine();
    // A line feed at the very end would make an empty line after it.
    if (!line.isValid() || line.textStart() == _layout->text().size())
        return nullptr;
    line.setLineWidth(width);
    // Puts the baseline at 0.
    line.setPosition({0, -line.ascent()});
    const Ref<TextLine> result = reused ? reused : make<TextLine>();
    result->show(this, line);
    return result;
}

Ref<TextLine> TextBlock::nextLineThatFits(double width)
{
    const Ref<TextLine> line = nextLine(width);
    return line && line->width() <= width ? line : nullptr;
}

bool TextBlock::looksLike(const TextBlock& other) const
{
    return std::equal(_runs.begin(), _runs.end(), other._runs.begin(), other._runs.end(),
                      [](const TextRun& a, const TextRun& b) {
                          return !a.graphic && !b.graphic && a.text == b.text && a.format == b.format;
                      });
}
