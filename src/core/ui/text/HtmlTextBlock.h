#pragma once

#include "runtime/text/TextBlock.h"
#include "runtime/text/TextFormat.h"

// Reads a marked-up text into the runs of a text block:
//
//     <strong>bold</strong>  <i>slanted</i>  <br>  <size "18">large</size>
//     <color "#FF0000">red</color>, also as a decimal number
//     <link Object{id:terms}>terms</link>
//
// What is none of these tags is shown as it is written.
class HtmlTextBlock {
public:
    // Takes the format of what stands outside of all tags, and the object that hears of the pointer over the links. The
    // links' runs carry their data.
    HtmlTextBlock(const TextFormat& format, const Ref<EventDispatcher>& links);

    std::vector<TextRun> runs(const QString& sText);

private:
    // Reads a tag, or the text between two.
    void read(const QString& sPiece);
    bool readTag(const QString& sPiece);

    TextFormat _base;
    TextFormat _format;
    Ref<EventDispatcher> _links;
    std::vector<Rgb> _colorTagList;
    bool _bInLink = false;
    Value _linkData;
    std::vector<TextRun> _runs;
};
