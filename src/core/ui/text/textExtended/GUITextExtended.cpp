#include "core/ui/text/textExtended/GUITextExtended.h"

#include "core/config/Config.h"
#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/TextLine.h"

namespace {

QString withoutFirstBlank(const QString& sText) { return sText.startsWith(u' ') ? sText.mid(1) : sText; }

// Reads the attributes of a tag, which stand in it as "{id:1,width:20}".
Value attributesOf(const QString& sTag)
{
    Value attributes = Value::record();
    const qsizetype nBegin = sTag.indexOf(u'{') + 1, nEnd = sTag.lastIndexOf(u'}');
    if (nBegin == 0 || nEnd < nBegin)
        return attributes;
    for (const QString& sEntry : sTag.mid(nBegin, nEnd - nBegin).split(u',')) {
        const QStringList aPair = sEntry.split(u':');
        if (aPair.size() > 1)
            attributes.set(withoutFirstBlank(aPair[0]), withoutFirstBlank(aPair[1]));
    }
    return attributes;
}

void applyAttributes(TextFormat& format, const Value& attributes)
{
    if (attributes.has(u"fontSize"_s))
        format.size = attributes[u"fontSize"_s].toInt();
    if (attributes.has(u"color"_s))
        format.color = attributes[u"color"_s].toUInt();
    if (attributes.has(u"alpha"_s))
        format.alpha = attributes[u"alpha"_s].toNumber();
}

} // namespace

void GUITextExtended::init() { _shownSize = {_width = 100, _height = 20}; }

void GUITextExtended::build()
{
    _shownSize = {_width, _height};
    _spTextContainer = SpritePool::getSprite(this);
    _selectable = make<EventDispatcher>();
    _selectable->addEventListener(PointerEvent::ROLL_OVER, {this, &GUITextExtended::onHover});
    _selectable->addEventListener(PointerEvent::ROLL_OUT, {this, &GUITextExtended::onHover});
}

void GUITextExtended::onHover(const TextPointerEvent& event)
{
    event.line()->buttonMode(event.type() == PointerEvent::ROLL_OVER);
}

void GUITextExtended::setSize(double w, double h)
{
    if (w >= 0)
        _width = w;
    if (h >= 0)
        _height = h;
    if (bIsBuilt())
        doResize();
    else
        GUIElement::setSize();
}

void GUITextExtended::doResize()
{
    removeLines();
    for (const Part& part : _aParts)
        layOut(part);
    if (_bShowBorder)
        drawRect();
}

TextFormat GUITextExtended::format() const
{
    return {.family = Config::FONT,
            .size = StyleGUIText::getTextSize(_styleGUIText->nIdFormat),
            .bold = _styleGUIText->bBold,
            .hinted = !_styleGUIText->bAnimated,
            .color = _styleGUIText->nColor,
            .alpha = _styleGUIText->nAlpha};
}

void GUITextExtended::setText(const QString& sText)
{
    clear();
    appendText(sText);
}

void GUITextExtended::setLocaText(const QString& sLocaId, const Value& oReplace)
{
    setText(GLocale::getLang(sLocaId, oReplace));
}

void GUITextExtended::appendText(const QString& sText)
{
    const bool bIsFirst = _aParts.empty();
    add({.runs = {TextRun{.text = sText, .format = format()}}, .bTagged = false, .bInFull = !bIsFirst});
}

void GUITextExtended::setHtmlText(const QString& sText)
{
    clear();
    appendHtmlText(sText);
}

void GUITextExtended::appendHtmlText(const QString& sText)
{
    Part part = {.runs = {}, .bTagged = true};
    for (const QString& sPiece : sText.split(u'<'))
        part.runs.push_back(readPiece(sPiece));
    std::erase_if(part.runs, [](const TextRun& run) { return run.length() == 0; });
    add(part);
}

// Reads what follows a "<": a tag and the text after it, or only a text.
TextRun GUITextExtended::readPiece(const QString& sPiece)
{
    const qsizetype nTagEnd = sPiece.indexOf(u'>');
    TextRun run = {.text = nTagEnd < 0 ? sPiece : sPiece.mid(nTagEnd + 1), .format = format()};
    if (nTagEnd < 0 || sPiece.startsWith(u'/'))
        return run;
    const Value attributes = attributesOf(sPiece);
    applyAttributes(run.format, attributes);
    if (sPiece.startsWith(u"image ")) {
        const TextRun icon = iconRun(attributes);
        run.graphic = icon.graphic;
        run.box = icon.box;
    }
    if (attributes[u"selectable"_s].toText() == u"true")
        run.pointerListener = _selectable;
    return run;
}

TextRun GUITextExtended::iconRun(const Value& attributes)
{
    return {.format = format(),
            .graphic = makeIcon(attributes),
            .box = {attributes[u"width"_s].toNumber(), attributes[u"height"_s].toNumber()}};
}

void GUITextExtended::setIconText(const QString& sIcon, double nIconSize, double nYplus, Rgb nIconColor,
                                  const QString& sText, int nFontSize, Rgb nTextColor)
{
    clear();
    Part part = {{iconRun(Value::record({{u"url"_s, sIcon},
                                         {u"width"_s, nIconSize},
                                         {u"height"_s, nIconSize},
                                         {u"yplus"_s, nYplus},
                                         {u"iconColor"_s, nIconColor}}))},
                 true};
    if (!sText.isEmpty()) {
        TextFormat label = format();
        label.size = nFontSize;
        label.color = nTextColor;
        part.runs.push_back({.text = sText, .format = label});
    }
    add(part);
}

Ref<Node> GUITextExtended::makeIcon(const Value& attributes)
{
    const double nWidth = attributes[u"width"_s].toNumber(), nHeight = attributes[u"height"_s].toNumber();
    const auto icon = make<KQSprite>();
    icon->y(attributes[u"yplus"_s].toNumber());
    Pen(icon).drawRect(0, 0, nWidth, nHeight,
                       {attributes[u"backColor"_s].toUInt(), attributes[u"backAlpha"_s].toNumber()});
    const auto image = make<GUIImage>(icon);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    if (const int nIconColor = attributes[u"iconColor"_s].toInt(); nIconColor != -1) {
        image->styleGUIImage()->tint(nIconColor);
    }
    image->setSize(nWidth, nHeight);
    image->loadImage(attributes[u"url"_s].toText());
    _aIcons.push_back(image);
    return icon;
}

void GUITextExtended::clear()
{
    for (const Ref<GUIImage>& icon : std::exchange(_aIcons, {}))
        icon->destroy();
    _aParts.clear();
    removeLines();
}

void GUITextExtended::removeLines()
{
    _shownSize = {_width, _height};
    _textWidth = _textHeight = 0;
    if (_spTextContainer)
        _spTextContainer->removeChildren();
}

void GUITextExtended::add(const Part& part)
{
    if (!bIsBuilt())
        GameError::error(u"No setText call before setSize !!!"_s);
    _aParts.push_back(part);
    layOut(part);
}

void GUITextExtended::layOut(const Part& part)
{
    const StyleGUITextExtended& style = *_styleGUIText;
    const auto block = make<TextBlock>(part.runs, style.bIsMultiline ? LineBreak::BetweenWords : LineBreak::Anywhere);
    const bool bEndsWithElement = !style.bAutoSize && !part.bInFull;
    do {
        const Ref<TextLine> line = part.bTagged ? block->nextLineThatFits(_width) : block->nextLine(_width);
        if (!line)
            break;
        _spTextContainer->addChild(line);
        _textWidth = std::max(_textWidth, int(line->width()));
        _textHeight += int(line->height()) + style.nLeading;
        line->x(GUIText::alignedX(style.TextHAlignMode, _width - line->width()));
        // A line's y is its baseline.
        line->y(_textHeight);
    } while (style.bIsMultiline && !(bEndsWithElement && _textHeight > _height));
    placeContainer();
}

void GUITextExtended::placeContainer()
{
    const StyleGUITextExtended& style = *_styleGUIText;
    TextLine* first = textLineByIndex(0);
    if (!first)
        return;
    if (style.bAutoSize || _textHeight > _height)
        _shownSize.setHeight(_textHeight + 2 * first->descent());
    if (style.bAutoSize) {
        // Makes the element narrower only for a text that is clearly shorter.
        constexpr int Tolerance = 20;
        if (_textWidth + Tolerance < _width)
            _shownSize.setWidth(_textWidth);
        // A single line begins at the edge, whatever the alignment: the width follows the text.
        if (_spTextContainer->numChildren() == 1)
            first->x(0);
        return;
    }
    // Each baseline is at the lower end of its line, so the letters stand too low by their descent. "start" and "end"
    // make up for that.
    const double nRest = _shownSize.height() - _textHeight;
    _spTextContainer->y(style.TextVAlignMode == u"start" ? -first->descent()
                        : style.TextVAlignMode == u"end" ? nRest - first->descent()
                                                         : nRest / 2 - style.nLeading);
}

TextLine* GUITextExtended::textLineByIndex(int textLineID) const
{
    return static_cast<TextLine*>(_spTextContainer->childAt(textLineID));
}

void GUITextExtended::changeFormat(const Value& format)
{
    if (format.isNone() || !textLineByIndex(0))
        GameError::error(u"format is null || textBlock containing no txtLine"_s);
    TextFormat own = this->format();
    applyAttributes(own, format);
    _styleGUIText->nColor = own.color;
    _styleGUIText->nAlpha = own.alpha;
    for (Part& part : _aParts) {
        for (TextRun& run : part.runs)
            applyAttributes(run.format, format);
    }
    doResize();
}

void GUITextExtended::setColor(Rgb color) { changeFormat(Value::record({{u"color"_s, color}})); }

LineStyleDescriptor GUITextExtended::lineStyle(double nThickness, int nColor, double nAlpha) const
{
    return {nThickness, nColor == -1 ? _styleGUIText->nColor : Rgb(nColor),
            nAlpha == -1 ? _styleGUIText->nAlpha : nAlpha};
}

void GUITextExtended::drawUnderline(int textLineID, double lineOffset, bool clear, double lineThickness, int lineColor,
                                    double lineAlpha)
{
    const Ref<TextLine> line = textLineByIndex(textLineID);
    const double y = line->y() + lineOffset;
    Pen pen(_spTextContainer);
    if (clear)
        pen.clear();
    pen.lineStyle(lineStyle(lineThickness, lineColor, lineAlpha));
    pen.drawLine(line->x(), y, line->x() + line->width(), y);
}

void GUITextExtended::drawRect(bool draw, double lineThickness, int lineColor, double lineAlpha, double borderOffset,
                               const Fill& fill, const Rounding& rounding)
{
    _borderPadding = borderOffset;
    _bShowBorder = draw;
    Pen pen(this);
    pen.clear();
    if (!draw)
        return;
    pen.lineStyle(lineStyle(lineThickness, lineColor, lineAlpha), LineCaps::Square, LineJoints::Miter);
    pen.drawRoundRect(-borderOffset / 2, -borderOffset / 2, _shownSize.width() + borderOffset,
                      _shownSize.height() + borderOffset, rounding, fill);
}

// A frame moves a centred element to the left, and in vElementAlign() down, by 3/4 of its borderOffset. That is meant.
void GUITextExtended::hElementAlign()
{
    const QString& sMode = _styleGUIText->elementHAlignMode;
    if (sMode == u"center")
        move(getPosition().x() - std::floor((width() + _borderPadding) / 2));
    else if (sMode == u"right")
        move(getPosition().x() - width());
}

void GUITextExtended::vElementAlign()
{
    const QString& sMode = _styleGUIText->elementVAlignMode;
    if (sMode == u"center")
        move(Unset, getPosition().y() - std::floor((height() - 2 * _borderPadding) / 2));
    else if (sMode == u"end")
        move(Unset, getPosition().y() - height());
}

QString GUITextExtended::ImageTagObject(int nTagID, const QString& sUrl, double nWidth, double nHeight, double nYplus,
                                        int nIconColor, double nAlpha, bool selectable, Rgb nBackColor,
                                        double nBackAlpha)
{
    return u"<image {id:%1,url:%2,width:%3,height:%4,yplus:%5,"
           u"iconColor:%6,alpha:%7,selectable:%8,backColor:%9,backAlpha:"_s.arg(
               QString::number(nTagID), sUrl, numberText(nWidth), numberText(nHeight), numberText(nYplus),
               QString::number(nIconColor), numberText(nAlpha), selectable ? u"true"_s : u"false"_s,
               QString::number(nBackColor)) +
           numberText(nBackAlpha) + u"}></image>"_s;
}

QString GUITextExtended::TextTagObject(const QString& sTagString, int nTagID, bool bBold, bool selectable, int fontSize,
                                       int fontColor) const
{
    const int nSize = fontSize == -1 ? StyleGUIText::getTextSize(_styleGUIText->nIdFormat) : fontSize;
    const Rgb nColor = fontColor == -1 ? _styleGUIText->nColor : Rgb(fontColor);
    return u"<text {text:%1,id:%2,bold:%3,selectable:%4,fontSize:%5,color:%6}>%1</text>"_s.arg(
        sTagString, QString::number(nTagID), bBold ? u"true"_s : u"false"_s, selectable ? u"true"_s : u"false"_s,
        QString::number(nSize), QString::number(nColor));
}
