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
    // The node that stands in the line in place of a text. It lies in a box on the baseline.
    Ref<Node> graphic = nullptr;
    // The size of that box, whatever the node's own size.
    QSizeF box = {};
    // Hears by TextPointerEvent of the finger or mouse over this run.
    Ref<EventDispatcher> pointerListener = nullptr;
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

    // Makes the next line; returns nullptr at the end of the text. Each line has one character at least, however narrow
    // it is. Instead of a new line, one of an earlier text can be reused: it is drawn anew only if it looks different.
    Ref<TextLine> nextLine(double width = Unbounded, const Ref<TextLine>& reused = nullptr);
    // Makes the next line, but returns nullptr also when not even the next character fits.
    Ref<TextLine> nextLineThatFits(double width);

private:
    friend class TextLine;

    void layOut(QString text, LineBreak lineBreak);
    // Whether both texts look the same. One with a graphic never does: only the graphic itself knows how it looks.
    bool looksLike(const TextBlock& other) const;

    std::vector<TextRun> _runs;
    std::unique_ptr<QTextLayout> _layout;
};
