#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "runtime/value/Value.h"

class TextBlock;
class TextLine;

// A text in one format. makeText() of MakeText.h makes one in a line:
//
//     _txtName = makeText(getContainer(), {10, 0, 200, 30}, greyText().large());
//     _txtName->setText(record->name);
//
// Where one is made by hand, as for a style record that others share, its style is set first, then the width if it has
// one, and the text last.
//
// Without a width it takes that of its text, and breaks only at line feeds.
class GUIText : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Further calls set another width and break the text anew.
    void setSize(double w = Unset, double h = Unset) override;
    double width() const override { return std::isnan(_width) ? textWidth() : _width; }
    double height() const override { return std::isnan(_height) ? textHeight() : _height; }

    // Shows the text, without "/-". "
    // " written as two letters is a line feed.
    void setText(const QString& sText = {});
    void setLocaText(const QString& sLocaId, const Value& oReplace = {});
    void appendText(const QString& sText);
    const QString& sText() const { return _sText; }
    const QString& sLocaId() const { return _sLocaId; }

    const Ref<StyleGUIText>& styleGUIText() const { return _styleGUIText; }
    void styleGUIText(const Ref<StyleGUIText>& style) { _styleGUIText = style; }

    // Changes by these functions show at once.
    void setBold(bool bBold);
    void setColor(Rgb nColor, double nAlpha = 1);
    void setTextSize(int nSize);
    // Sets the size of a text of one line, or a smaller one by which it fits the width.
    void fitTextSize(int nSize);
    // The text that is shown: smaller where it would be cut, or have more lines than there is room for. A shorter one
    // gets its size back.
    void fitInto(double nHeight);
    void setAlign(const QString& sAlign);
    void setVAlign(const QString& sVAlign);
    // Shows with the next text, or at once.
    void setTextFormat(quint32 nIdFormat, bool bChangeText = false);
    // Must follow other changes of the style.
    void changeFormat();
    int nSize() const;

    // The widest line, and the last baseline.
    int textWidth() const { return _textWidth; }
    double textHeight() const;
    int nTotalTextLines() const;
    TextLine* getTextLineByIndex(int nIndex) const;
    // Its children are the lines, in their order, and nothing else.
    KQSprite* spTextContainer() const { return _spTextContainer; }

    // Lets the text dim and come back every two seconds.
    void startFlashing();
    void stopFlashing();

    // Of a text that need not be shown, broken at a width.
    static int calcTextHeight(const QString& sText, const Ref<StyleGUIText>& style = nullptr, double width = Unset);
    static int calcTextWidth(const QString& sText, const Ref<StyleGUIText>& style = nullptr);
    // Where one line stands in the middle of that height.
    static int calcTextCenteredY(double height, quint32 nIdFormat);
    static double calcTextCenteredYBySize(double height, int nSize) { return (height - 0.7 * nSize) / 2; }
    // Where a line begins that leaves so much of its width free.
    static double alignedX(const QString& sAlign, double nRest);

protected:
    void build() override;
    void doResize() override;

    // Returns what is laid out: the text in its format. Texts with markup consist of several.
    virtual Ref<TextBlock> generateTextBlock();
    // How many letters are seen when it is shown whole.
    virtual qsizetype nLetters() const { return _sText.size(); }
    QString _sText;

private:
    void layOut();
    void placeLines();
    void placeContainer();
    bool isWholeIn(double nHeight) const;
    void markForEditing();
    void onEdit();
    void flash();

    Ref<StyleGUIText> _styleGUIText = make<StyleGUIText>();
    Ref<KQSprite> _spTextContainer;
    // Takes the taps of those who edit texts in place.
    Ref<KQSprite> _spEdit;
    QString _sLocaId;
    int _textWidth = 0;
    // The size before the text was made to fit; 0 if it was not.
    int _nFullSize = 0;
    bool _bFlashOn = false;
};
