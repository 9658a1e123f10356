#pragma once

#include "runtime/text/TextBlock.h"
#include "runtime/text/TextFormat.h"

// Reads a marked-up text into the runs of a text block:
//
//     <strong>bold</strong>  <i>slanted</i>  <br> or <br/>  <size "18">large</size>
//     <color "#FF0000">red</color>, also as a decimal number
//     <link Object{id:terms}>terms</link>
//
// Any other tag is shown as it is written. Only <color> tags nest. All other closing tags lead back to the look outside
// of all tags, except that the text after </strong> is always thin.
class HtmlTextBlock {
public:
    // Takes the format of the text outside of all tags, and the object that gets the events of the pointer over links.
    // Each run of a link carries the link's data.
    HtmlTextBlock(const TextFormat& format, const Ref<EventDispatcher>& links);

    std::vector<TextRun> runs(const QString& sText);

private:
    // Reads a tag, or the text between two.
    void read(const QString& sPiece);
    // Takes over the format from a tag. Returns false if the piece is no such tag, but something to show.
    bool readFormatTag(const QString& sPiece);

    const TextFormat _outsideTags;
    // The format at the place that is being read.
    TextFormat _format;
    Ref<EventDispatcher> _links;
    // The colour outside of all tags, and then those of the open <color> tags, the innermost one last.
    std::vector<Rgb> _colors;
    bool _bInLink = false;
    Value _linkData;
    std::vector<TextRun> _runs;
};
