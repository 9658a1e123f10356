#pragma once

#include "core/drawing/Fill.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/text/TextBlock.h"

class GUIImage;
class TextPointerEvent;

class StyleGUITextExtended : public Object {
public:
    // The size class, one of StyleGUIText's.
    quint32 nIdFormat = 0;
    bool bBold = false;
    Rgb nColor = Style::TEXT_COLOR();
    double nAlpha = 1;
    // Whether the text may move or grow while it is shown, so that its letters must keep their shapes.
    bool bAnimated = true;

    bool bIsMultiline = false;
    int nLeading = 1;
    // Where the text stands in its element: "center", "right", or else left; vertically "start", "end", or else in the
    // middle.
    QString TextHAlignMode = u"center"_s;
    QString TextVAlignMode = u"center"_s;
    // Whether the element's size follows its text.
    bool bAutoSize = false;

    // The part of the element that shall stand at its position: across "left", "center" or "right", and down "start",
    // "center" or "end". The element is moved there by hElementAlign() and vElementAlign().
    QString elementHAlignMode = u"left"_s;
    QString elementVAlignMode = u"start"_s;
};

// Icons and texts of several sizes and colours, side by side in one line or in more:
//
//     _txtStrength->setSize(90, 17);
//     _txtStrength->setHtmlText(GUITextExtended::ImageTagObject(1, u"icons/strength_best11.swf"_s, 13, 13) +
//                               _txtStrength->TextTagObject(u" 74"_s, 2, false, false, 10));
//
// It has its own tags, and knows none of GUITextHtml's. Their attributes must not contain "," ":" or "}".
class GUITextExtended : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the size, and lays the text out anew. A side that is left out, or negative, stays as it was.
    void setSize(double w = Unset, double h = Unset) override;
    // Return the size that is shown, and half of the borderOffset of a frame.
    double width() const override { return _shownSize.width() + _borderPadding / 2; }
    double height() const override { return _shownSize.height() + _borderPadding / 2; }

    void setHtmlText(const QString& sText);
    void setText(const QString& sText);
    void setLocaText(const QString& sLocaId, const Value& oReplace = {});
    // Shows one icon and one text behind it, as ImageTagObject() and TextTagObject() would. The text is not read for
    // tags.
    void setIconText(const QString& sIcon, double nIconSize, double nYplus, Rgb nIconColor, const QString& sText,
                     int nFontSize, Rgb nTextColor);
    // Adds a text below those that are shown.
    void appendHtmlText(const QString& sText);
    void appendText(const QString& sText);

    // Returns the tag of an icon. It stands nYplus below the baseline. With a nIconColor of -1 it keeps its own
    // colours. The tag's id changes nothing.
    static QString ImageTagObject(int nTagID, const QString& sUrl, double nWidth, double nHeight, double nYplus = 0,
                                  int nIconColor = -1, double nAlpha = 1, bool selectable = false, Rgb nBackColor = 0,
                                  double nBackAlpha = 0);
    // Returns the tag of a text. A size or colour of -1 is that of the style. The id and bBold change nothing: the
    // style says whether texts are bold.
    QString TextTagObject(const QString& sTagString, int nTagID, bool bBold = false, bool selectable = false,
                          int fontSize = -1, int fontColor = -1) const;

    // Changes all texts that are shown. The record has any of "fontSize", "color" and "alpha".
    void changeFormat(const Value& format);
    void setColor(Rgb color);

    // Draws a line below a line of the text. A colour or an alpha of -1 is the style's.
    void drawUnderline(int textLineID, double lineOffset = 0, bool clear = false, double lineThickness = 1,
                       int lineColor = -1, double lineAlpha = -1);
    // Draws a frame around the element, larger by borderOffset, or removes it. When the text is laid out anew, the
    // frame gets the defaults of these arguments.
    void drawRect(bool draw = true, double lineThickness = 1, int lineColor = -1, double lineAlpha = -1,
                  double borderOffset = 0, const Fill& fill = {}, const Rounding& rounding = Rounding(0, 0, 0, 0));

    // Move the element once, as elementHAlignMode and elementVAlignMode in the style say.
    void hElementAlign();
    void vElementAlign();

    int textWidth() const { return _textWidth; }
    int textHeight() const { return _textHeight; }
    TextLine* textLineByIndex(int textLineID) const;
    KQSprite* spTextContainer() const { return _spTextContainer; }

    const Ref<StyleGUITextExtended>& styleGUIText() const { return _styleGUIText; }

protected:
    void init() override;
    void build() override;
    void doResize() override;
    void onDestroy() override { clear(); }

private:
    // What was set or appended in one call. It begins in a new line.
    struct Part {
        std::vector<TextRun> runs;
        // Whether the part may have icons and several looks. Such a part ends where not even the next letter has room.
        bool bTagged;
        // Whether the part shows in full, also below the element's height. So does a plain text that was appended.
        bool bInFull = false;
    };

    TextFormat format() const;
    TextRun readPiece(const QString& sPiece);
    TextRun iconRun(const Value& attributes);
    Ref<Node> makeIcon(const Value& attributes);
    LineStyleDescriptor lineStyle(double nThickness, int nColor, double nAlpha) const;

    void add(const Part& part);
    void clear();
    void removeLines();
    void layOut(const Part& part);
    void placeContainer();
    void onHover(const TextPointerEvent& event);

    Ref<StyleGUITextExtended> _styleGUIText = make<StyleGUITextExtended>();
    Ref<KQSprite> _spTextContainer;
    std::vector<Part> _aParts;
    std::vector<Ref<GUIImage>> _aIcons;
    // Gets the events of the pointer over all icons and texts that are "selectable".
    Ref<EventDispatcher> _selectable;
    // The size that was set, or that of the text if that needs more, or less with bAutoSize.
    QSizeF _shownSize;
    int _textWidth = 0;
    int _textHeight = 0;
    // The borderOffset of the frame.
    double _borderPadding = 0;
    bool _bShowBorder = false;
};
