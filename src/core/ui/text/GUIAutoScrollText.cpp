#include "core/ui/text/GUIAutoScrollText.h"

#include "core/commands/RepeatCommand.h"
#include "core/commands/SerialCommand.h"
#include "core/commands/TweenCommand.h"
#include "core/commands/WaitCommand.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/GUITextHtml.h"

void GUIAutoScrollText::init() { _styleGUIAutoScrollText->styleGUIText->sAlign = GUI_Enum_Alignment::CENTER; }

void GUIAutoScrollText::build()
{
    const Ref<StyleGUIText>& style = _styleGUIAutoScrollText->styleGUIText;
    style->bIsMultiline = false;
    _txtLabel = make<GUITextHtml>(this);
    _txtLabel->styleGUIText(style);
    _txtLabel->setSize(Unset, _height);
    _txtLabel->move(0, GUIText::calcTextCenteredY(_height, style->nIdFormat));
    const Ref<Shape> shMask = ShapePool::getShape(this);
    // The mask cuts the text at the sides only: a "g" may hang out below.
    Pen(shMask).drawRect(0, -_height / 2, _width, 2 * _height, 0x000000);
    mask(shMask);
}

void GUIAutoScrollText::setText(const QString& sText)
{
    stopScrolling();
    // The last text may have been fading out.
    _txtLabel->alpha(1);
    _txtLabel->setText(sText);
    const double nRest = _width - _txtLabel->width();
    _txtLabel->move(GUIText::alignedX(GUI_Enum_Alignment::CENTER, nRest));
    if (nRest < 0)
        startScrolling();
}

void GUIAutoScrollText::startScrolling()
{
    const StyleGUIAutoScrollText& style = *_styleGUIAutoScrollText;
    _txtLabel->setAlign(GUI_Enum_Alignment::LEFT);
    const double xBegin = style.nMarginScrolling, xEnd = _width - _txtLabel->width() - xBegin;
    const double nDuration = (xBegin - xEnd) / style.nAnimationSpeed;
    const auto move = [&](double x, double nSeconds) {
        return make<TweenCommand>(_txtLabel, nSeconds, std::vector{TweenTo::x(x)});
    };
    const auto fade = [&](double nAlpha) {
        return make<TweenCommand>(_txtLabel, style.nFadeInOutDuration, std::vector{TweenTo::alpha(nAlpha)});
    };
    const auto pause = [&] { return make<WaitCommand>(style.nPause); };
    _txtLabel->move(xBegin);
    _movement = make<RepeatCommand>(
        style.bDoFade ? make<SerialCommand>(move(xBegin, 0), fade(1), move(xEnd, nDuration), pause(), fade(0), pause())
                      : make<SerialCommand>(move(xEnd, nDuration), pause(), move(xBegin, nDuration), pause()));
    _movement->start();
}

void GUIAutoScrollText::stopScrolling()
{
    if (_movement)
        std::exchange(_movement, nullptr)->destroy();
}
