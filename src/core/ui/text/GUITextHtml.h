#pragma once

#include "core/ui/text/GUIText.h"

class PointerEvent;
class TextPointerEvent;
struct TextRegion;

// A text with markup, see HtmlTextBlock; plain HTML from the server is understood as well. A link to an address opens
// it outside the client. Any other tells the element's listeners, by TextLinkEvent::CLICK_EVENT with the data that its
// tag carries.
//
// The letters are as large as the size class of the style says; its nSize can only make them smaller. Line breaks show
// where the style is set to several lines.
class GUITextHtml : public GUIText {
public:
    using GUIText::GUIText;

    // Returns a link for use inside a text. The data are a record of texts; "href" is an address.
    static QString createLinkTag(const QString& sLinkText, const Value& oLinkData = {});

    // Returns the text without its tags.
    QString getDisplayedText() const;

    // Sets whether the links take taps. Those of a new text always do at first.
    void enable() { _bEnabled = true; }
    void disable() { _bEnabled = false; }

protected:
    Ref<TextBlock> generateTextBlock() override;
    qsizetype nLetters() const override { return getDisplayedText().size(); }

private:
    class LinkRoom;

    const TextRegion* linkNear(const QPointF& position) const;
    void follow(const TextRegion& link);
    void onRoomClick(const PointerEvent& event);
    void onClick(const TextPointerEvent& event);
    void onRollOver(const TextPointerEvent& event);
    void onRollOut(const TextPointerEvent& event);

    Ref<EventDispatcher> _links;
    Ref<LinkRoom> _linkRoom;
    bool _bEnabled = true;
};
