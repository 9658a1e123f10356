#include "views/career/screens/tombola/GUIScratchCardField.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "game/records/DataCard.h"
#include "game/records/DataLottery.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/ConstantDataStorage.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

#include <cmath>
#include <numbers>

namespace {

// How many pixels of the cover make a point, in each direction.
constexpr int Fineness = 2;
// The radius of what the finger rubs off, in points.
constexpr double BrushRadius = 12;

using Prize = Data_lottery_booth_prize;

QString pictureOf(const Prize& prize)
{
    if (prize.type == Prize::TYPE_MONEY)
        return u"images/league_award_money_bottom.swf"_s;
    if (prize.type == Prize::TYPE_STARS)
        return u"tutorial/star_package_s.swf"_s;
    return prize.type == Prize::TYPE_CARD ? u"icons/cd_unpack.swf"_s : u"icons/header_level.swf"_s;
}

QString textOf(const Prize& prize)
{
    if (prize.type == Prize::TYPE_MONEY)
        return Conversion::currency(prize.amount);
    if (prize.type == Prize::TYPE_STARS)
        return GLocale::getLang(u"label_starsamount"_s, Value::record({{u"0"_s, prize.amount}}));
    // The gateway counts the gain of a skill in hundredths.
    if (prize.type == Prize::TYPE_UPVALUATION)
        return u"+%1 %2"_s.arg(Conversion::number(prize.amount / 100.0),
                               GLocale::getLang(u"label_"_s + UtilsLoca::getUpvaluationTypeString(prize.subtype)));
    const auto* card = ConstantDataStorage::dataVectCards()->getElementById<Data_card>(prize.foreign_id);
    return card ? GLocale::getLang(u"label_card_"_s + card->name + u"_short"_s) : QString();
}

} // namespace

void GUIScratchCardField::build()
{
    _spPrize = SpritePool::getSprite(this);
    _cover = make<BitmapNode>();
    _cover->scaleX(1.0 / Fineness);
    _cover->scaleY(1.0 / Fineness);
    addChild(_cover);
    // An invisible area takes taps also where the cover is gone.
    Pen(this).drawRect(0, 0, _width, _height, {0x000000, 0});
    mouseChildren(false);
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIScratchCardField::onPress});
    cover();
}

void GUIScratchCardField::setData(const Data_lottery_booth_ticket& ticket)
{
    constexpr double Margin = 6;
    const Prize& prize = *ticket.v_dataLotteryBoothPrize;
    const auto ground = make<GUIImage>(_spPrize);
    ground->setSize(_width, _height);
    ground->loadImage(prize.type == Prize::TYPE_MONEY ? u"lottery/scratched_bg.swf"_s
                                                      : u"lottery/scratched_bg_for_good_prize.swf"_s);
    const double nIcon = _height - 2 * Margin;
    const auto picture = make<GUIImage>(_spPrize);
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(nIcon, nIcon);
    picture->move(Margin, Margin);
    picture->loadImage(pictureOf(prize));
    const double x = nIcon + 2 * Margin;
    const auto text = makeText(_spPrize, {x, Margin, _width - x - Margin, nIcon},
                               greyBoldText().wrapped(2).center().vAlign(GUI_Enum_Alignment::MIDDLE));
    text->setText(textOf(prize));
    text->fitInto(nIcon);
}

void GUIScratchCardField::cover()
{
    const auto foil = make<Shape>();
    Pen pen(foil);
    pen.drawRect(0, 0, _width, _height,
                 ColorGradientDescriptor{{0xD4D4D4, 0xA2A2A2}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    pen.lineStyle(4, 0xFFFFFF, 0.25);
    for (double x = -_height; x < _width; x += 16)
        pen.drawLine(x, _height, x + _height, 0);
    const auto bitmap = make<Bitmap>(int(_width) * Fineness, int(_height) * Fineness);
    bitmap->draw(foil, QTransform::fromScale(Fineness, Fineness));
    _cover->bitmap(bitmap);
    _cover->visible(true);
    _bIsOpen = false;
}

void GUIScratchCardField::open()
{
    _cover->visible(false);
    _bIsOpen = true;
}

void GUIScratchCardField::onPress()
{
    if (_bIsOpen || !Finger::getInstance()->take(this))
        return;
    Stage* const stage = Stage::getInstance();
    stage->addEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIScratchCardField::onMove});
    stage->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIScratchCardField::onRelease});
    _finger = mousePosition();
    rubTo(_finger);
}

void GUIScratchCardField::onMove()
{
    // The card can't be scratched any more, since another one has come to lie on it.
    if (!mouseEnabled())
        return onRelease();
    rubTo(mousePosition());
}

void GUIScratchCardField::onRelease()
{
    Stage* const stage = Stage::getInstance();
    stage->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIScratchCardField::onMove});
    stage->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIScratchCardField::onRelease});
}

void GUIScratchCardField::rubTo(const QPointF& to)
{
    constexpr double Enough = 0.6;
    constexpr int Sparks = 2;
    if (_bIsOpen)
        return;
    const QPointF way = to - std::exchange(_finger, to);
    const int nSteps = int(std::ceil(std::hypot(way.x(), way.y()) / (BrushRadius / 3)));
    for (int i = 0; i <= nSteps; ++i)
        clearSpot(to - way * (nSteps > 0 ? double(i) / nSteps : 0));
    for (int i = 0; i < Sparks; ++i)
        throwSpark(to);
    if (nOpenShare() < Enough)
        return;
    open();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIScratchCardField::clearSpot(const QPointF& centre)
{
    constexpr int Radius = int(BrushRadius) * Fineness;
    Bitmap* const bitmap = _cover->bitmap();
    const QPoint pixel = (centre * Fineness).toPoint();
    for (int y = -Radius; y <= Radius; ++y) {
        const int nHalf = int(std::sqrt(double(Radius * Radius - y * y)));
        bitmap->fill(QRect(pixel.x() - nHalf, pixel.y() + y, 2 * nHalf + 1, 1), 0);
    }
}

void GUIScratchCardField::throwSpark(const QPointF& from)
{
    constexpr double FlightTime = 0.7, FirstScale = 0.3;
    const auto between = [](double nMin, double nMax) { return MathUtils::random(nMin, nMax); };
    const double nAngle = between(0, 2 * std::numbers::pi), nDistance = between(20, 50);
    const Ref<Shape> spark = ShapePool::getShape(this);
    Pen(spark).drawCircle(0, 0, between(2, 4), SPARK_COLORS.at(std::size_t(between(0, SPARK_COLORS.size()))));
    spark->x(from.x());
    spark->y(from.y());
    spark->scaleX(FirstScale);
    spark->scaleY(FirstScale);
    tween(spark, FlightTime,
          {TweenTo::x(from.x() + std::cos(nAngle) * nDistance), TweenTo::y(from.y() + std::sin(nAngle) * nDistance),
           TweenTo::scaleX(1), TweenTo::scaleY(1)},
          {.ease = Ease::CircOut});
    tween(spark, FlightTime, {TweenTo::alpha(0)},
          {.ease = Ease::CubicIn, .onComplete = {this, [spark = spark]() mutable { giveBack(spark); }}});
}

double GUIScratchCardField::nOpenShare() const
{
    // One pixel in a square of this side tells enough.
    constexpr int Mesh = 8;
    int nOpen = 0, nAll = 0;
    const Bitmap& bitmap = *_cover->bitmap();
    for (int y = Mesh / 2; y < bitmap.height(); y += Mesh)
        for (int x = Mesh / 2; x < bitmap.width(); x += Mesh, ++nAll)
            nOpen += bitmap.pixel(x, y) == 0;
    return double(nOpen) / nAll;
}
