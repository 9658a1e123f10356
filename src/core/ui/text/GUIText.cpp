#include "core/ui/text/GUIText.h"

#include "core/config/Config.h"
#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/timer/GameTimer.h"
#include "core/ui/popup/GUIPopupEditText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/Letters.h"
#include "runtime/text/TextBlock.h"
#include "runtime/text/TextFormat.h"
#include "runtime/text/TextLine.h"
#include "runtime/time/Tween.h"

#include <map>

namespace {

// The most letters that are laid out in a line: no line has room for more, and a name of thousands would take time in
// each place that shows it.
constexpr qsizetype LongestLine = 1000;

// Makes the text block. A text that may have several lines breaks between words. A text of one line is cut after the
// last letter that fits.
Ref<TextBlock> blockOf(const QString& sText, StyleGUIText& style)
{
    return style.bIsMultiline ? make<TextBlock>(sText, style.format(), LineBreak::BetweenWords)
                              : make<TextBlock>(sText.left(LongestLine), style.format(), LineBreak::Anywhere);
}

// The smallest size that letters get to fit.
constexpr int SmallestFitting = 8;

// Shows the whole text in the line, with narrower letters. Returns false, and leaves the line as it is, if the text has
// no room even then. A text with line feeds never has.
bool squeeze(const Ref<TextLine>& line, const QString& sText, StyleGUIText& style, double width)
{
    constexpr double Narrowest = 0.75;
    const Ref<TextLine> all = blockOf(sText, style)->nextLine(TextBlock::Unbounded);
    const double whole = all->width();
    if (all->characterCount() < sText.size() || whole * Narrowest > width)
        return false;
    blockOf(sText, style)->nextLine(TextBlock::Unbounded, line);
    line->scaleX(width / whole);
    return true;
}

// Shows as much of a text as has room in the line together with dots at its end.
void endInDots(const Ref<TextLine>& line, const QString& sText, StyleGUIText& style, double width)
{
    for (qsizetype nEnd = line->characterCount(); nEnd > 0; nEnd = Letters::edgeBefore(sText, nEnd - 1)) {
        if (blockOf(sText.first(nEnd).trimmed() + u'…', style)->nextLine(TextBlock::Unbounded, line)->width() <= width)
            return;
    }
}

double lineWidth(double width) { return std::isnan(width) ? TextBlock::Unbounded : width; }

} // namespace

void GUIText::build()
{
    _spTextContainer = SpritePool::getSprite(this);
    _spTextContainer->mouseEnabled(_styleGUIText->bMouseEnabled);
}

void GUIText::setSize(double w, double h)
{
    if (!bIsBuilt())
        return GUIElement::setSize(w, h);
    if (!std::isnan(w))
        _width = w;
    doResize();
}

void GUIText::doResize()
{
    if (!_sText.isEmpty())
        layOut();
}

void GUIText::setText(const QString& sText)
{
    // Gives the letters their full size again if the last text was made to fit. An nSize of -1 says that the owner has
    // gone back to the size class since then.
    if (_nFullSize && _styleGUIText->nSize != -1)
        _styleGUIText->nSize = _nFullSize;
    _nFullSize = 0;
    _sText = Letters::drawable(sText);
    // Switches to several lines when the text has line feeds, as some of the game's own texts do.
    if (_sText.contains(QChar::LineSeparator))
        _styleGUIText->bIsMultiline = true;
    else if (!_styleGUIText->bIsMultiline)
        _sText = inOneLine(_sText);
    layOut();
}

void GUIText::setLocaText(const QString& sLocaId, const Value& oReplace)
{
    _sLocaId = sLocaId;
    setText(GLocale::getLang(sLocaId, oReplace));
    // Makes a text of one line smaller when it has no room, since it may be longer in another language. The style is
    // copied first, so that other texts with the same style keep their size.
    const bool bIsLine = !_styleGUIText->bIsMultiline && !std::isnan(_width);
    if (bIsLine && !isWholeInOneLine()) {
        _styleGUIText = _styleGUIText->copy();
        fitIntoLine();
    }
}

void GUIText::appendText(const QString& sText)
{
    _sText += sText;
    layOut();
}

Ref<TextBlock> GUIText::generateTextBlock() { return blockOf(_sText, *_styleGUIText); }

void GUIText::layOut()
{
    // A text to which nobody has given a size is built now.
    if (!bIsBuilt())
        setSize(_width, _height);
    breakIntoLines();
    placeLines();
    placeContainer();
    const bool bShadow = _styleGUIText->bEnableDropShadow && Settings::FILTER_ON();
    filters(bShadow ? std::vector<Filter>{_styleGUIText->dropShadow} : std::vector<Filter>());
    if (Config::TEXT_EDITING_ON())
        markForEditing();
}

void GUIText::breakIntoLines()
{
    const Ref<TextBlock> block = generateTextBlock();
    const int nAllowed = _styleGUIText->nMaxLines > 0 ? _styleGUIText->nMaxLines : std::numeric_limits<int>::max();
    const int nMaxLines = _styleGUIText->bIsMultiline ? nAllowed : 1;
    int nLines = 0;
    while (nLines < nMaxLines) {
        TextLine* shown = getTextLineByIndex(nLines);
        const Ref<TextLine> line = block->nextLine(lineWidth(_width), shown);
        if (!line)
            break;
        if (!shown)
            _spTextContainer->addChild(line);
        line->scaleX(1);
        ++nLines;
    }
    while (_spTextContainer->numChildren() > nLines)
        _spTextContainer->removeChildAt(nLines);
    // Once the letters of a cut line can't get any smaller, they get narrower, or the line ends in dots. Not so in a
    // text with markup, whose tags would show.
    const bool bIsPlain = nLetters() == _sText.size();
    if (nMaxLines != 1 || !bIsPlain || nSize() > SmallestFitting || isWholeInOneLine())
        return;
    TextLine* const line = getTextLineByIndex(0);
    if (!squeeze(line, _sText, *_styleGUIText, _width))
        endInDots(line, _sText.left(LongestLine), *_styleGUIText, _width);
}

void GUIText::markForEditing()
{
    if (!_spEdit) {
        _spEdit = SpritePool::getSprite(this);
        _spEdit->mouseEnabled(true);
        _spEdit->addEventListener(PointerEvent::CLICK, {this, &GUIText::onEdit});
    }
    _spEdit->x(std::isnan(_width) ? 0 : alignedX(_styleGUIText->sAlign, _width - _textWidth));
    Pen pen(_spEdit);
    pen.clear();
    if (!_sText.isEmpty())
        pen.drawRect(0, 0, _textWidth, textHeight(), {0xFF0000, 0.2});
}

void GUIText::onEdit() { make<GUIPopupEditText>(this); }

void GUIText::placeLines()
{
    _textWidth = 0;
    double y = 0;
    for (int i = 0; TextLine* line = getTextLineByIndex(i); ++i) {
        // The first baseline lies three quarters of a line below the top.
        if (i == 0)
            y = -0.25 * line->height();
        y += line->height() + _styleGUIText->nLineSpacing;
        const double nWidth = line->width() * line->scaleX(), nRest = std::isnan(_width) ? 0 : _width - nWidth;
        line->x(alignedX(_styleGUIText->sAlign, nRest));
        line->y(y);
        _textWidth = std::max(_textWidth, int(std::ceil(nWidth)));
    }
}

double GUIText::alignedX(const QString& sAlign, double nRest)
{
    if (sAlign == GUI_Enum_Alignment::CENTER)
        return std::floor(std::trunc(nRest) / 2);
    return sAlign == GUI_Enum_Alignment::RIGHT ? nRest : 0;
}

void GUIText::placeContainer()
{
    const QString& sVAlign = _styleGUIText->sVAlign;
    const bool bMiddle = sVAlign == GUI_Enum_Alignment::MIDDLE;
    if (!bMiddle && sVAlign != GUI_Enum_Alignment::BOTTOM) {
        // Moves a text down that has got smaller letters, so that its middle stays where it was in full size.
        constexpr double HalfCapital = 0.35;
        return _spTextContainer->y(_nFullSize ? std::round(HalfCapital * (_nFullSize - nSize())) : 0);
    }
    const QRectF lines = _spTextContainer->bounds();
    const double nRest = height() - lines.height();
    _spTextContainer->y((bMiddle ? nRest / 2 : nRest) - lines.top());
}

void GUIText::changeFormat()
{
    if (nTotalTextLines() > 0)
        layOut();
}

void GUIText::setBold(bool bBold)
{
    _styleGUIText->bBold = bBold;
    changeFormat();
}

void GUIText::setColor(Rgb nColor, double nAlpha)
{
    _styleGUIText->nColor = nColor;
    _styleGUIText->nAlpha = nAlpha;
    changeFormat();
}

void GUIText::setTextSize(int nSize)
{
    _nFullSize = 0;
    _styleGUIText->nSize = nSize;
    changeFormat();
}

void GUIText::setTextFormat(quint32 nIdFormat, bool bChangeText)
{
    _nFullSize = 0;
    _styleGUIText->nIdFormat = nIdFormat;
    _styleGUIText->nSize = -1;
    if (bChangeText)
        changeFormat();
}

void GUIText::fitTextSize(int nSize)
{
    // Spares a layout if the letters have this size already. If they have it only because the text was made to fit, its
    // full size stays, and fitIntoLine() begins with that.
    if (this->nSize() != nSize)
        setTextSize(nSize);
    fitIntoLine();
}

void GUIText::fitInto(double nHeight)
{
    if (_nFullSize)
        setTextSize(_nFullSize);
    const int nFull = nSize();
    for (int nFitting = nFull; nFitting > SmallestFitting && !isWholeIn(nHeight);) {
        _nFullSize = nFull;
        _styleGUIText->nSize = --nFitting;
        changeFormat();
    }
}

bool GUIText::isWholeIn(double nHeight) const
{
    const int nLines = nTotalTextLines();
    if (nLines == 0)
        return true;
    if (nLines > 1 && nLines * getTextLineByIndex(0)->height() > nHeight)
        return false;
    const TextLine& last = *getTextLineByIndex(nLines - 1);
    // Only the last line that the text may have can be cut: its only line, or the one with the number nMaxLines.
    const bool bMayBeCut = nLines == 1 || nLines == _styleGUIText->nMaxLines;
    return !bMayBeCut || last.firstCharacter() + last.characterCount() >= nLetters();
}

void GUIText::setAlign(const QString& sAlign)
{
    _styleGUIText->sAlign = sAlign;
    placeLines();
}

void GUIText::setVAlign(const QString& sVAlign)
{
    _styleGUIText->sVAlign = sVAlign;
    if (_spTextContainer)
        placeContainer();
}

int GUIText::nSize() const
{
    return _styleGUIText->nSize == -1 ? StyleGUIText::getTextSize(_styleGUIText->nIdFormat) : _styleGUIText->nSize;
}

double GUIText::textHeight() const
{
    const TextLine* last = getTextLineByIndex(nTotalTextLines() - 1);
    return last ? last->y() : StyleGUIText::getTextSize(_styleGUIText->nIdFormat);
}

int GUIText::nTotalTextLines() const { return _spTextContainer ? _spTextContainer->numChildren() : 0; }

TextLine* GUIText::getTextLineByIndex(int nIndex) const
{
    return _spTextContainer ? static_cast<TextLine*>(_spTextContainer->childAt(nIndex)) : nullptr;
}

void GUIText::startFlashing()
{
    // Lets the first second begin now, even if the text flashes already.
    GameTimer::getInstance()->removeCallback({this, &GUIText::flash});
    GameTimer::getInstance()->addCallback({this, &GUIText::flash}, 1000);
}

void GUIText::stopFlashing()
{
    GameTimer::getInstance()->removeCallback({this, &GUIText::flash});
    _bFlashOn = false;
    stopTweens(this);
    alpha(1);
}

void GUIText::flash()
{
    constexpr double Dimmed = 0.5;
    tween(this, 1, {TweenTo::alpha(_bFlashOn ? Dimmed : 1)});
    _bFlashOn = !_bFlashOn;
}

int GUIText::calcTextHeight(const QString& sText, const Ref<StyleGUIText>& style, double width)
{
    const Ref<StyleGUIText> used = style ? style : make<StyleGUIText>();
    const Ref<TextBlock> block = make<TextBlock>(sText, used->format());
    double nHeight = 0;
    Ref<TextLine> line;
    while ((line = block->nextLine(lineWidth(width), line)))
        nHeight += line->height() + used->nLineSpacing;
    return int(std::ceil(nHeight));
}

int GUIText::calcTextWidth(const QString& sText, const Ref<StyleGUIText>& style)
{
    const Ref<TextBlock> block = make<TextBlock>(sText, (style ? style : make<StyleGUIText>())->format());
    double nWidth = 0;
    Ref<TextLine> line;
    while ((line = block->nextLine(TextBlock::Unbounded, line)))
        nWidth = std::max(nWidth, line->width());
    return int(std::ceil(nWidth));
}

int GUIText::calcTextCenteredY(double height, quint32 nIdFormat)
{
    // Keeps the height of each size class, since nearly every element asks for it.
    static std::map<quint32, int> heights;
    int& nHeight = heights[nIdFormat];
    if (nHeight == 0) {
        const Ref<StyleGUIText> style = make<StyleGUIText>();
        style->nIdFormat = nIdFormat;
        nHeight = calcTextHeight(u"Dummy"_s, style);
    }
    return int(std::floor((height - nHeight) / 2));
}
