#include "frame/loginReward/GUILoginDayElement.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "frame/loginReward/LoginReward.h"
#include "game/records/DataReward.h"

namespace {

constexpr double DateBelowDay = 17, StarSize = 16;

} // namespace

StyleGUILoginDayElement::StyleGUILoginDayElement()
    : colorGradDescrBGDefault{{Settings::ALPHA_ON() ? 0xF0F0F0u : 0xF5F5F5u}, {Settings::ALPHA_ON() ? 0.8 : 1}, {0}},
      colorGradDescrBGSelected{{UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {1}, {0}},
      lineStyleDescrOutlineDefault{1, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}
{}

void GUILoginDayElement::build()
{
    GUI_KQ_Content::build();
    if (_styleGUILoginDayElement->bIsLastDay) {
        constexpr double Line = 3;
        _shGold = ShapePool::getShape(getContainer());
        Pen pen(_shGold);
        pen.lineStyle(Line, UtilsColor::COLOR_GOLD);
        pen.drawRect(Line / 2, Line / 2, _width - Line, _height - Line, {UtilsColor::COLOR_GOLD, 0.2});
    }
    const Layout places = layout();
    _txtDay = makeText(getContainer(), {0, places.yDay, _width}, greyBoldText().center());
    _txtDate = makeText(getContainer(), {0, places.yDay + DateBelowDay, _width},
                        colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).center());
    _picture = make<GUIImage>(getContainer());
    _picture->styleGUIImage()->bImageCentered = true;
    _picture->setSize(places.picture.width(), places.picture.height());
    _picture->move(places.picture.x(), places.picture.y());
    if (_styleGUILoginDayElement->bDrawRewardText)
        buildRewardText();
    buildClickLayer();
}

GUILoginDayElement::Layout GUILoginDayElement::layout() const
{
    constexpr double Top = 10, Margin = 12, MarkY = 60;
    const double nSide = _width - 2 * Margin;
    return {Top, QRectF(Margin, 0.38 * _height, nSide, nSide), QPointF(_width / 2, MarkY)};
}

void GUILoginDayElement::buildRewardText()
{
    constexpr double FromBottom = 48, Margin = 2;
    // A reward's name may need two lines, as "Defensive power play" does.
    _txtReward = makeText(getContainer(), {Margin, _height - FromBottom, _width - 2 * Margin},
                          colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).wrapped(2).center());
}

void GUILoginDayElement::buildClickLayer()
{
    _clickLayer = make<GUIClickLayer>(getContainer());
    _clickLayer->setSize(_width, _height);
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILoginDayElement::onTap});
}

void GUILoginDayElement::setData(const Day& day)
{
    _day = day;
    const QString& sStatus = day.item->v_status;
    _bIsCompleted = sStatus == u"won";
    _bIsCollectable = sStatus == u"current";
    _bIsHidden = sStatus == u"hidden";
    _bIsLocked = sStatus == u"locked";
    _txtDay->setText(day.sDay);
    _txtDate->setText(day.sDate);
    // All other days were missed: they are locked, or can be bought back now.
    if (_bIsCompleted || _bIsCollectable || _bIsHidden)
        activate();
    else
        deactivate();
    if (_bIsCompleted)
        setCompleted();
    if (const QList items{day.item}; !_shownReward.are(items)) {
        _shownReward = items;
        if (_reward)
            _reward->destroy();
        _reward = make<GUIElement>(getContainer());
        showReward();
    }
    // The click layer stays above all that was added.
    getContainer()->childIndex(_clickLayer, getContainer()->numChildren() - 1);
}

void GUILoginDayElement::showReward()
{
    constexpr double PackShare = 0.5;
    const Data_login_marathon_item& item = *_day.item;
    const Layout places = layout();
    LoginReward::makeCardOrPack(item, _reward, places.picture, PackShare, places.nCardScale);
    // A card or a pack has no picture, and so takes the last one away.
    _picture->loadImage(LoginReward::picture(item));
    if (!_txtReward)
        return;
    _txtReward->setText(LoginReward::shortName(item));
    _star = nullptr;
    if (item.type == u"stars") {
        _star = make<GUIImage>(_reward);
        _star->styleGUIImage()->bImageCentered = true;
        _star->styleGUIImage()->tint(UtilsColor::COLOR_STADIUM_YELLOW);
        _star->setSize(StarSize, StarSize);
        _star->loadImage(u"icons/header_star.swf"_s);
    }
    placeStar();
}

// Puts the star at the right of the number of stars. Together they stand in the middle.
void GUILoginDayElement::placeStar()
{
    constexpr double Left = 8, Gap = 4, Higher = 2;
    if (!_txtReward)
        return;
    _txtReward->move((_width - _txtReward->width()) / 2 - (_star ? Left : 0));
    if (_star)
        _star->move(_width / 2 - Left + _txtReward->textWidth() / 2.0 + Gap, _txtReward->y() - Higher);
}

void GUILoginDayElement::setBold(bool bBold)
{
    _txtDate->setBold(bBold);
    if (_txtReward)
        _txtReward->setBold(bBold);
    placeStar();
}

void GUILoginDayElement::select()
{
    _bIsSelected = true;
    if (_shGold)
        _shGold->visible(false);
    redrawBackground();
    setBold(true);
}

void GUILoginDayElement::reset()
{
    _bIsSelected = false;
    if (_shGold)
        _shGold->visible(true);
    redrawBackground();
    setBold(false);
}

void GUILoginDayElement::drawBackground()
{
    styleGUI_KQ_Content()->bDrawBackground = !_bIsSelected;
    styleGUI_KQ_Content()->colorGradDescrBG = _styleGUILoginDayElement->colorGradDescrBGDefault;
    styleGUI_KQ_Content()->lineStyleDescrOutline = _styleGUILoginDayElement->lineStyleDescrOutlineDefault;
    GUI_KQ_Content::drawBackground();
    if (_bIsSelected)
        drawSelected();
}

// Draws the ground of a selected day, with a notch at the upper edge.
void GUILoginDayElement::drawSelected()
{
    constexpr double Notch = 8;
    const StyleGUILoginDayElement& style = *_styleGUILoginDayElement;
    const double xMiddle = _width / 2;
    Pen pen(getBGContainer());
    pen.lineStyle(style.lineStyleDescrOutlineSelected, LineCaps::Round, LineJoints::Miter);
    pen.beginFill(style.colorGradDescrBGSelected, QRectF(0, 0, _width, _height));
    pen.moveTo(0, 0);
    pen.lineTo(xMiddle - Notch, 0);
    pen.lineTo(xMiddle, Notch);
    pen.lineTo(xMiddle + Notch, 0);
    pen.lineTo(_width, 0);
    pen.lineTo(_width, _height);
    pen.lineTo(0, _height);
    pen.lineTo(0, 0);
    pen.endFill();
    if (Settings::FILTER_ON())
        getBGContainer()->filters({style.glowFilterBG});
}

void GUILoginDayElement::activate()
{
    _bIsActive = true;
    colorTransform({});
    alpha(1);
    getBGContainer()->alpha(1);
    removeMark();
}

void GUILoginDayElement::deactivate()
{
    constexpr Rgb Tint = 0x333333;
    constexpr double TintAlpha = 0.15, Alpha = 0.7, GroundAlpha = 0.75;
    _bIsActive = false;
    colorTransform(ColorUtils::getColorTransform(Tint, TintAlpha));
    alpha(Alpha);
    getBGContainer()->alpha(GroundAlpha);
    setCompleted(false);
}

void GUILoginDayElement::setCompleted(bool bIsCompleted)
{
    removeMark();
    _mark = bIsCompleted ? makeCheckMark() : makeCross();
    if (bIsCompleted)
        _bIsCompleted = true;
}

Ref<Node> GUILoginDayElement::makeCheckMark()
{
    constexpr double Width = 24, Height = 18;
    const QPointF middle = layout().mark;
    const Ref<Shape> check = ShapePool::getShape(getContainer());
    Pen(check).drawCheckmark(middle.x() - Width / 2, middle.y() - Height / 2, Width, Height,
                             UtilsColor::COLOR_KQ_GREEN);
    return check;
}

Ref<Node> GUILoginDayElement::makeCross()
{
    constexpr double Size = 22;
    const QPointF middle = layout().mark;
    const auto cross = make<GUIImage>(getContainer());
    cross->styleGUIImage()->bImageCentered = true;
    cross->styleGUIImage()->tint(UtilsColor::COLOR_ERROR_RED_GLOW);
    cross->setSize(Size, Size);
    cross->move(middle.x() - Size / 2, middle.y() - Size / 2);
    cross->loadImage(u"icons/checkmark_off.swf"_s);
    return cross;
}

void GUILoginDayElement::removeMark()
{
    if (const Ref<Node> mark = std::exchange(_mark, nullptr))
        getContainer()->removeChild(mark);
}

void GUILoginDayElement::onTap()
{
    if (!_bIsSelected)
        dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUILoginDayElementSmall::init()
{
    GUILoginDayElement::init();
    styleGUILoginDayElement()->bDrawRewardText = false;
}

GUILoginDayElement::Layout GUILoginDayElementSmall::layout() const
{
    constexpr double Top = 16, MarkRight = 20, MarkTop = 15, CardScale = 0.85;
    const double nWidth = 0.65 * _width;
    return {Top, QRectF((_width - nWidth) / 2, 0.45 * _height, nWidth, _width / 2),
            QPointF(_width - MarkRight, MarkTop), CardScale};
}

void GUILoginDayElementSmall::showReward()
{
    constexpr double BubbleHeight = 24, BelowTop = 2;
    constexpr Rgb BubbleColor = 0xFBC342;
    const Data_login_marathon_item& item = *data().item;
    const QRectF box = layout().picture;
    GUILoginDayElement::showReward();
    if (item.amount <= 1)
        return;
    const double nBubbleWidth = item.amount > 1000 ? 36 : item.amount > 100 ? 30 : 26;
    const Ref<KQSprite> bubble = SpritePool::getSprite(reward());
    bubble->x(box.x() + 0.6 * box.width());
    bubble->y(box.y() + BelowTop);
    Pen(bubble).drawBubble(nBubbleWidth, BubbleHeight, BubbleColor);
    const auto text = makeText(bubble, {0, 0, nBubbleWidth, BubbleHeight}, greyBoldText().center());
    text->setText(QString::number(item.amount) + (item.type == u"card" ? u"x"_s : QString()));
    text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}
