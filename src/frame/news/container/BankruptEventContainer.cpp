#include "frame/news/container/BankruptEventContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/news/UserEventHelper.h"
#include "frame/news/container/TextContainer.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

#include <numbers>

namespace {

constexpr Rgb TextColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;

// What the player can do against the bankruptcy.
struct WayOut {
    Literal picture;
    Literal label;
    // The screen to which the button leads; empty for none.
    Literal target;
};

constexpr WayOut WaysOut[] = {{u"menu/ab_personal.swf", u"label_bankrupt_firestaff", u"club_employees"},
                              {u"icons/building_construction.swf", u"label_bankrupt_changebuilding", u"club_arena"},
                              {u"menu/ab_team.swf", u"label_bankrupt_sellplayer", u"team_player"},
                              {u"menu/ab_stadium.swf", u"label_luxuryswap", u""}};

enum class Tint { None, Standard };

Ref<GUIImage> makeImage(Sprite* spParent, const QString& sPath, double x, double y, double nSize, Tint tint)
{
    const auto image = make<GUIImage>(spParent);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->bImageTinted = tint == Tint::Standard;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(nSize, nSize);
    image->move(x, y);
    image->loadImage(sPath);
    return image;
}

class WayOutButton : public GUIButtonBehavior {
public:
    WayOutButton(Sprite* spParent, const WayOut& way) : GUIButtonBehavior(spParent), _wayOut(way) {}

    QString sTarget() const { return _wayOut.target; }

protected:
    void build() override
    {
        constexpr double Frame = 55, Picture = 32, Margin = 10;
        GUIButtonBehavior::build();
        const ColorGradientDescriptor gradient = {
            {UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT,
             UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT},
            {1, 1, 1},
            {0, 125, 255},
            std::numbers::pi / 2};
        const double y = (_height - Frame) / 2;
        Pen pen(getContent());
        pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
        pen.drawRoundRect(0, 0, _width, _height, Rounding(5, 5, 5, 5), gradient);
        pen.drawRoundRect(Margin, y, Frame, Frame, Rounding(2, 2, 2, 2));
        makeImage(getContent(), _wayOut.picture, Margin + (Frame - Picture) / 2, y + (Frame - Picture) / 2, Picture,
                  Tint::Standard);
        const double x = Frame + 2 * Margin;
        const auto label = makeText(getContent(), {x, 0, _width - x - Margin / 2, _height},
                                    colorText(UtilsColor::COLOR_GRAY_DARK).bold().wrapped(3), _wayOut.label);
        label->fitInto(_height);
    }

private:
    const WayOut& _wayOut;
};

} // namespace

void BankruptEventContainer::init()
{
    constexpr double Width = 398;
    SimpleEventContainer::init();
    if (bIsInBubble())
        _width = Width;
}

QString BankruptEventContainer::text(int nPart) const
{
    // Only the first two parts have placeholders.
    return GLocale::getLang(u"text_%1%2"_s.arg(sName()).arg(nPart),
                            nPart < 3 ? UserEventHelper::variables(event()) : Value());
}

void BankruptEventContainer::buildContent()
{
    constexpr double AboveMoney = 8, BelowLine = 12;
    showMoney();
    _money->move(xText(), below(AboveMoney), Rounded);
    endAt(_money->y() + _money->height());
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &BankruptEventContainer::showMoney});
    const auto paragraph =
        makeText(this, {xText(), below(), _width - xText() - Margin}, greyText().pixels(TextSize).wrapped());
    paragraph->setText(text(2));
    endAt(paragraph->y() + paragraph->textHeight());
    addLine(Margin);
    const auto subtitle =
        makeText(this, {Gap, below(BelowLine), _width - 2 * Gap}, colorText(TextColor).wrapped().center());
    subtitle->setText(text(4));
    endAt(subtitle->y() + subtitle->textHeight());
    addWaysOut();
    addCalendar();
}

void BankruptEventContainer::showMoney()
{
    const EventFigure money = {.sCaption = text(3),
                               .sValue = Conversion::currency(DataStorage::dataClub()->money),
                               .nValueColor = UtilsColor::COLOR_RED,
                               .nCaptionColor = UtilsColor::COLOR_RED,
                               .bIsCaptionBold = false};
    const Ref<TextContainer> before = std::exchange(_money, make<TextContainer>(this, QList{money}));
    _money->setSize(nTextWidth());
    if (!before)
        return;
    _money->move(before->x(), before->y());
    before->destroy();
}

void BankruptEventContainer::addWaysOut()
{
    constexpr double Width = 185, Height = 75, Gap = 8;
    // In the log there is less room.
    const double w = std::min(Width, (_width - 3 * Gap) / 2), y = below(Gap);
    for (int i = 0; i < int(std::size(WaysOut)); ++i) {
        const WayOut& way = WaysOut[i];
        const auto button = make<WayOutButton>(this, way);
        button->setSize(w, Height);
        button->move(Gap + i % 2 * (w + Gap), y + i / 2 * (Height + Gap));
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &BankruptEventContainer::onWayOut});
        if (way.target.text().isEmpty())
            button->disable(GLocale::getLang(u"text_not_implemented"_s));
    }
    endAt(y + 2 * Height + Gap);
}

void BankruptEventContainer::onWayOut(const ElementMouseEvent& event)
{
    UserEventJumpLink::create(as<WayOutButton>(event.element())->sTarget(), this->event().param)->jump();
}

// Adds the days that are left. The gateway has them under the key "30".
void BankruptEventContainer::addCalendar()
{
    constexpr double Picture = 64, Width = 175, Height = 85, X = 8, DayTop = 10;
    constexpr QPointF PicturePlace(20, 10), TextPlace(84, 32);
    const double y = below(), xPicture = X + PicturePlace.x(), yPicture = y + PicturePlace.y();
    Pen(ShapePool::getShape(this)).drawRect(X, y, Width, Height, {0x000000, 0.05});
    makeImage(this, u"images/calendar_bg.swf"_s, xPicture, yPicture, Picture, Tint::None);
    makeText(this, {xPicture, yPicture + DayTop, Picture, Picture - DayTop},
             colorText(UtilsColor::COLOR_RED).bold().size(StyleGUIText::STD_XXL).center())
        ->setText(eventValue(u"30"_s).toText());
    makeText(this, {X + TextPlace.x(), y + TextPlace.y(), Picture}, colorText(TextColor).wrapped().center(),
             u"text_bankrupt_days"_s, Value::record({{u"days"_s, eventValue(u"30"_s)}}))
        ->fitInto(Height - TextPlace.y());
    endAt(y + Height);
}
