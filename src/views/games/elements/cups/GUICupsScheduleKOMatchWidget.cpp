/*
 * Draws a framed box for one match, with club 1 in the upper half and club 2 in the lower. The
 * frame and the click layer are made once, while the texts live on a layer of their own that is
 * replaced when another match is to be shown. Taps are told apart by their position alone, so the
 * halves and the right end used in onTap() have to agree with where the texts are drawn.
 */
#include "views/games/elements/cups/GUICupsScheduleKOMatchWidget.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/Ownership.h"
#include "views/games/elements/cups/KnockOutMatch.h"

static constexpr double Side = 8, ResultWidth = 22, TimeWidth = 62;
// The width at the right end in which a tap counts for the result: a finger needs more room than a number.
static constexpr double ResultRoom = 48;
static constexpr bool Bold = true;

void GUICupsScheduleKOMatchWidget::build()
{
    Pen pen(getContent());
    pen.drawRoundRect(0, 0, _width, _height, Rounding(), UtilsColor::COLOR_CONTAINER_LINE);
    // The white area is inset by 1 on each side, which leaves the grey below it visible as a
    // frame.
    pen.drawRoundRect(1, 1, _width - 2, _height - 2, Rounding(), 0xFFFFFF);
    const auto links = make<GUIClickLayer>(getContent());
    links->setSize(_width, _height);
    links->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICupsScheduleKOMatchWidget::onTap});
}

void GUICupsScheduleKOMatchWidget::setData(const Ref<Data_match>& match)
{
    // Stored before the early return, so that taps and match() use the record given last even if
    // the texts stay.
    _match = match;
    if (_shown.are(QList{match}))
        return;
    _shown = QList{match};
    // The old layer goes back to the pool with its texts, and the new lines are added to another
    // one. Otherwise they would be drawn over the old.
    giveBack(_spTexts);
    _spTexts = SpritePool::getSprite(getContent());
    _spTexts->mouseChildren(false);
    // A line is half as high as the box, so starting at a quarter of the height centres it.
    if (!match)
        return addText(GLocale::getLang(u"label_match_open"_s), Side, _height / 4, _width - 2 * Side,
                       UtilsColor::COLOR_GRAY_MIDDLE, !Bold, GUI_Enum_Alignment::CENTER);
    addClub(*match, 1);
    addClub(*match, 2);
    // The date is for matches still to be played. A bye has none, and a time of 0 or less counts
    // as not known.
    if (match->played || match->v_is_bye || match->gmt_time <= 0)
        return;
    const double x = _width - Side - TimeWidth;
    const auto addTime = [&](const QString& sText, double y) {
        addText(sText, x, y, TimeWidth, UtilsColor::COLOR_TEXT_DARKGREY_REGULAR, !Bold, GUI_Enum_Alignment::RIGHT);
    };
    addTime(Conversion::stampToDateString(match->gmt_time), 0);
    addTime(Conversion::stampToTimeString(match->gmt_time), _height / 2);
}

void GUICupsScheduleKOMatchWidget::addClub(const Data_match& match, int nSide)
{
    const KnockOutSide club = KnockOutMatch::side(match, nSide);
    // For 0 there is no winner, and then neither club is paled as the loser.
    const int nWinner = KnockOutMatch::winner(match);
    const bool bOwn = isOwnClub(club.nClubId, club.sClubDb), bIsThere = club.nClubId > 0;
    const bool bWon = nWinner == nSide, bIsPale = !bIsThere || (nWinner != 0 && !bWon);
    // The own club's colour comes first, so it stays blue even when it has lost.
    const Rgb nColor = bOwn      ? UtilsColor::COLOR_TEXT_BLUE
                       : bIsPale ? UtilsColor::COLOR_GRAY_MIDDLE
                                 : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    const double y = nSide == 1 ? 0 : _height / 2;
    // Keeps the name clear of what stands at the right. With a width of 200 the name gets 162
    // beside a goal count, 122 beside a date and 184 if there is neither.
    const double nRightOfName = match.played ? ResultWidth : match.gmt_time > 0 ? TimeWidth : 0;
    // An empty side of a bye will stay empty, while in other matches the club is still to be
    // found.
    const QString sMissing = match.v_is_bye ? u"label_bye"_s : u"label_match_open"_s;
    addText(bIsThere ? club.sName : GLocale::getLang(sMissing), Side, y, _width - 2 * Side - nRightOfName, nColor,
            bOwn || bWon, GUI_Enum_Alignment::LEFT);
    if (match.played && !match.v_is_bye)
        addText(QString::number(club.nGoals), _width - Side - ResultWidth, y, ResultWidth, nColor, Bold,
                GUI_Enum_Alignment::RIGHT);
}

// Adds a line of text. Two of them fill the height.
void GUICupsScheduleKOMatchWidget::addText(const QString& sText, double x, double y, double w, Rgb nColor, bool bBold,
                                           const QString& sAlign)
{
    const auto text = makeText(_spTexts, {.w = w}, colorText(nColor).small().bold(bBold).align(sAlign));
    text->setText(sText);
    text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    // Centres the line in its half of the box, y being the top of that half.
    text->move(x, y + GUIText::calcTextCenteredY(_height / 2, StyleGUIText::STD_S));
}

void GUICupsScheduleKOMatchWidget::onTap()
{
    if (!_match)
        return;
    const QPointF place = getContent()->mousePosition();
    // Before the match the right end belongs to the clubs too. Afterwards, with a width of 200, a
    // tap beyond 152 opens the result, and elsewhere the upper or lower half decides.
    const bool bOnResult = _match->played && place.x() > _width - ResultRoom, bOnHomeClub = place.y() < _height / 2;
    MatchLinks::open(*_match, bOnResult ? MatchLinks::RESULT : bOnHomeClub ? MatchLinks::HOME : MatchLinks::AWAY);
}
