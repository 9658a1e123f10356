#pragma once

#include "core/ui/text/GUIText.h"

class PointerEvent;
class TextPointerEvent;
struct TextRegion;

// A text with markup, see HtmlTextBlock. Plain HTML from the server is understood as well. A tap on a link with an
// address opens that outside the client. A tap on any other link is told by TextLinkEvent::CLICK_EVENT, with the data
// from the link's tag.
//
// The letters are as large as the style's size class says. The style's nSize counts only if it is smaller, as it is for
// a text that was made to fit.
class GUITextHtml : public GUIText {
public:
    using GUIText::GUIText;

    // Returns a link for use inside a text. The data are a record of texts, in which "href" is an address.
    static QString createLinkTag(const QString& sLinkText, const Value& oLinkData = {});

    // Returns the text without its tags.
    QString getDisplayedText() const;

    // Sets whether the links take taps. Each new text enables them again.
    void enable() { _bEnabled = true; }
    void disable() { _bEnabled = false; }

protected:
    Ref<TextBlock> generateTextBlock() override;
    qsizetype nLetters() const override { return getDisplayedText().size(); }

private:
    class TapArea;

    const TextRegion* linkNear(const QPointF& position) const;
    void follow(const TextRegion& link);
    void onClickBesideLine(const PointerEvent& event);
    void onClick(const TextPointerEvent& event);
    void onRollOver(const TextPointerEvent& event);
    void onRollOut(const TextPointerEvent& event);

    // Gets the events of the pointer over all links.
    Ref<EventDispatcher> _links;
    Ref<TapArea> _tapArea;
    bool _bEnabled = true;
};
