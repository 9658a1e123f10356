/*
 * Lays out one club as a row with avatar, name and career level, and with a rounded badge for what
 * is urgent. build() makes the parts once and leaves the texts empty; setData() fills them in
 * without checking that they exist, so build() must have run. showBadge() redraws the badge for
 * whichever message setData() has chosen.
 */
#include "frame/header/GUITopManagerClubInfoTile.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataClub.h"

namespace {

constexpr double AvatarX = 4, AvatarY = 6, Gap = 10;
constexpr double NameWidth = 200, LevelWidth = 100;
constexpr double BadgeWidth = 56, BadgeHeight = 16, BadgeRadius = 8, BadgeIcon = 14, BadgeGap = 2;

constexpr qint64 Hour = 3600, Day = 24 * Hour;

// Writes the time that is left in whole days, and in whole hours during the last two days. It is rounded down, so that
// nobody relies on time that he hasn't got.
QString timeLeft(qint64 nSeconds)
{
    // 172,799 seconds are still written as 47 hours, while 172,800 become 2 days. Less than an
    // hour gives 0 hours.
    if (nSeconds < 2 * Day)
        return QString::number(nSeconds / Hour) + GLocale::getLang(u"label_hours_short"_s);
    return QString::number(nSeconds / Day) + GLocale::getLang(u"label_days_short"_s);
}

} // namespace

void GUITopManagerClubInfoTile::build()
{
    GUITile::build();
    const double nAvatar = _height - 2 * AvatarY, nLevelIcon = std::floor((_height - 16) / 2);
    _avatar = make<GUIAvatar>(getContent());
    _avatar->setSize(nAvatar, nAvatar);
    _avatar->move(AvatarX, AvatarY);

    // The level stands beside the avatar's lower half. In a tile 60 high the avatar is 48, so x is
    // 62 and yLevel is 34.
    const double x = AvatarX + nAvatar + Gap, yLevel = Gap + nAvatar / 2;
    _txtName = makeText(getContent(), {x, Gap, NameWidth}, colorText(UtilsColor::COLOR_GRAY_DARK));
    const auto imgLevel = make<GUIImage>(getContent());
    imgLevel->styleGUIImage()->bImageCentered = true;
    imgLevel->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    imgLevel->setSize(nLevelIcon, nLevelIcon);
    imgLevel->move(x, yLevel);
    imgLevel->loadImage(u"icons/header_level.swf"_s);
    _txtLevel =
        makeText(getContent(), {x + nLevelIcon + Gap, yLevel, LevelWidth}, colorText(UtilsColor::COLOR_GRAY_DARK));

    _spBadge = SpritePool::getSprite(getContent());
    _spBadge->x(x + NameWidth + 20);
    _spBadge->y(Gap);
    _imgBadge = make<GUIImage>(_spBadge);
    _imgBadge->styleGUIImage()->bImageCentered = true;
    _imgBadge->setSize(BadgeIcon, BadgeIcon);
    _txtBadge = makeText(_spBadge, {}, whiteText().small().bold());
}

void GUITopManagerClubInfoTile::setData(const Ref<Data_account_club>& data)
{
    _data = data;
    // A club without an avatar record hides the picture, so that one from earlier data doesn't
    // show.
    _avatar->bIsVisible(data->v_dataAvatar);
    if (data->v_dataAvatar)
        _avatar->setData(data->v_dataAvatar);
    _txtName->setText(data->v_name);
    _txtLevel->setText(QString::number(data->v_career_level));
    // This condition must cover the same cases as the branches below. A coming deletion wins over
    // unviewed events, as there is room for one message.
    _spBadge->visible(data->v_seconds_until_deletion > 0 || data->v_unviewed_events > 0);
    if (data->v_seconds_until_deletion > 0)
        showBadge(u"icons/waste_bin.swf"_s, timeLeft(data->v_seconds_until_deletion), 0xE78383, UtilsColor::COLOR_RED);
    else if (data->v_unviewed_events > 0)
        showBadge(u"icons/events.swf"_s, QString::number(data->v_unviewed_events), 0xA1AC3C,
                  UtilsColor::COLOR_KQ_GREEN_DARK);
}

void GUITopManagerClubInfoTile::showBadge(const QString& sIcon, const QString& sText, Rgb nFill, Rgb nOutline)
{
    // The same sprite is drawn on each time, so the old outline and fill must go first.
    Pen pen(_spBadge);
    pen.clear();
    pen.lineStyle(2, nOutline);
    pen.drawRoundRect(0, 0, BadgeWidth, BadgeHeight, Rounding(BadgeRadius, BadgeRadius, BadgeRadius, BadgeRadius),
                      nFill);
    _imgBadge->loadImage(sIcon);
    _txtBadge->setText(sText);
    // Centres icon and text as one group, which is why the text must be set before it is measured.
    // A text 20 wide gives x = 10: the icon starts at 10, the text at 26, and 10 remain on the
    // right. A text wider than 40 makes x negative.
    const double x = (BadgeWidth - BadgeIcon - BadgeGap - _txtBadge->textWidth()) / 2;
    _imgBadge->move(x, (BadgeHeight - BadgeIcon) / 2);
    _txtBadge->move(x + BadgeIcon + BadgeGap, GUIText::calcTextCenteredY(BadgeHeight, StyleGUIText::STD_S));
}
