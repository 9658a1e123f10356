#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "runtime/value/Value.h"

class TextBlock;
class TextLine;

// A text in one format. Most are made by makeText(), see MakeText.h:
//
//     _txtName = makeText(getContainer(), {10, 0, 200, 30}, greyText().large());
//     _txtName->setText(record->name);
//
// A text that shares its style record with others is made without makeText(): it gets its style first, then its width
// if it has one, and the text last.
//
// Without a width the element is as wide as its text, which breaks only at line feeds.
class GUIText : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the width, at which the text is broken, and the height, in which it may stand in the middle or at the
    // bottom. Further calls change only the width, and break the text anew.
    void setSize(double w = Unset, double h = Unset) override;
    double width() const override { return std::isnan(_width) ? textWidth() : _width; }
    double height() const override { return std::isnan(_height) ? textHeight() : _height; }

    // Shows the text. Where the language file breaks it, the element gets several lines. Line feeds that a player has
    // typed show only if the style allows several lines.
    void setText(const QString& sText = {});
    void setLocaText(const QString& sLocaId, const Value& oReplace = {});
    void appendText(const QString& sText);
    const QString& sText() const { return _sText; }
    const QString& sLocaId() const { return _sLocaId; }

    const Ref<StyleGUIText>& styleGUIText() const { return _styleGUIText; }
    void styleGUIText(const Ref<StyleGUIText>& style) { _styleGUIText = style; }

    // Makes the text bold or not. This change and those below show at once.
    void setBold(bool bBold);
    void setColor(Rgb nColor, double nAlpha = 1);
    void setTextSize(int nSize);
    // Sets the size of the letters, and then fits the text into its line.
    void fitTextSize(int nSize);
    // Makes the letters smaller until the lines have room in this height, and nothing of the text is cut. One line
    // always has room. The next text begins with the full size again.
    void fitInto(double nHeight);
    // Makes the letters smaller, and in the end narrower, until the text has room in one line.
    void fitIntoLine() { fitInto(0); }
    void setAlign(const QString& sAlign);
    void setVAlign(const QString& sVAlign);
    // Sets the size class. It counts from the next text on, or AtOnce.
    static constexpr bool AtOnce = true;
    void setTextFormat(quint32 nIdFormat, bool bChangeText = false);
    // Shows changes of the style for which there is no function here.
    void changeFormat();
    int nSize() const;

    // Returns the width of the widest line.
    int textWidth() const { return _textWidth; }
    // Returns the distance from the top to the last baseline.
    double textHeight() const;
    int nTotalTextLines() const;
    TextLine* getTextLineByIndex(int nIndex) const;
    // Returns the sprite whose children are the lines of the text, in their order, and nothing else.
    KQSprite* spTextContainer() const { return _spTextContainer; }

    // Lets the text dim for a second and come back for a second, again and again.
    void startFlashing();
    void stopFlashing();

    // Returns how high a text would be, broken at this width.
    static int calcTextHeight(const QString& sText, const Ref<StyleGUIText>& style = nullptr, double width = Unset);
    static int calcTextWidth(const QString& sText, const Ref<StyleGUIText>& style = nullptr);
    // Returns the y at which a single line stands in the middle of a height.
    static int calcTextCenteredY(double height, quint32 nIdFormat);
    // Returns the y at which a line of that size in pixels stands in the middle of a height. Capitals are 0.7 times as
    // high as the size.
    static double calcTextCenteredYBySize(double height, int nSize) { return (height - 0.7 * nSize) / 2; }
    // Returns where a line begins if nRest of the width is left over.
    static double alignedX(const QString& sAlign, double nRest);

protected:
    void build() override;
    void doResize() override;

    // Returns the text in its format, ready to be broken into lines. In a text with markup there are several formats.
    virtual Ref<TextBlock> generateTextBlock();
    // Returns the number of letters without those of the markup.
    virtual qsizetype nLetters() const { return _sText.size(); }
    QString _sText;

private:
    void layOut();
    // Breaks the text into as many lines as the style allows. Lines that are there already are used again.
    void breakIntoLines();
    void placeLines();
    void placeContainer();
    // Whether nothing of the text is cut, and its lines have room in this height. One line always has room.
    bool isWholeIn(double nHeight) const;
    bool isWholeInOneLine() const { return isWholeIn(0); }
    void markForEditing();
    void onEdit();
    void flash();

    Ref<StyleGUIText> _styleGUIText = make<StyleGUIText>();
    Ref<KQSprite> _spTextContainer;
    // The area that takes the taps of developers who edit texts in place.
    Ref<KQSprite> _spEdit;
    QString _sLocaId;
    int _textWidth = 0;
    // The letters' size before the text was made to fit; 0 if it was not.
    int _nFullSize = 0;
    // Whether a flashing text dims next.
    bool _bFlashOn = false;
};
