#pragma once

#include "runtime/display/Node.h"
#include "runtime/text/TextFormat.h"
#include "runtime/value/Value.h"

class QTextLayout;
class TextLine;

// A stretch of text in one format, or a node that stands in the line like a letter.
struct TextRun {
    QString text = {};
    TextFormat format = {};
    // The node that stands in the line. It takes a box of its size on the baseline, and keeps its own place within
    // that.
    Ref<Node> graphic = nullptr;
    QSizeF box = {};
    // The object that hears of the pointer over this run, see TextPointerEvent.
    Ref<EventDispatcher> pointer = nullptr;
    // What the owner wants to find again, such as the data of a link.
    Value data = {};

    int length() const { return graphic ? 1 : int(text.size()); }
};

enum class LineBreak : quint8 {
    // Lines break between words, and inside a word only when it is wider than the line.
    BetweenWords,
    Anywhere
};

// A text that is broken into lines, one after another:
//
//     const auto block = make<TextBlock>(text, format);
//     while (const Ref<TextLine> line = block->nextLine(width))
//         ...
//
// Line feeds end a line in any case. A graphic counts as one character.
class TextBlock : public Object {
public:
    // A width greater than any text's, at which lines end only at line feeds.
    static constexpr double Unbounded = 1'000'000;

    TextBlock(const QString& text, const TextFormat& format, LineBreak lineBreak = LineBreak::BetweenWords);
    explicit TextBlock(std::vector<TextRun> runs, LineBreak lineBreak = LineBreak::BetweenWords);
    ~TextBlock() override;

    // Makes the next line; returns nullptr at the end of the text. At least one character goes into a line, however
    // narrow it is. A line of an earlier text can be used again; it marks itself for repaint only if it looks different
    // then.
    Ref<TextLine> nextLine(double width = Unbounded, const Ref<TextLine>& reused = nullptr);
    // Makes the next line, but returns nullptr also when not even the next character fits.
    Ref<TextLine> nextLineThatFits(double width);

private:
    friend class TextLine;

    void layOut(QString text, LineBreak lineBreak);
    bool looksLike(const TextBlock& other) const;

    std::vector<TextRun> _runs;
    std::unique_ptr<QTextLayout> _layout;
};
