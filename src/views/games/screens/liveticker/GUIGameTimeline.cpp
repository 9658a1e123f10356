/*
 * Draws the match time as a line and places event marks along it. xOf() turns a minute into a
 * position, and the line, the green progress and the marks all rely on it. Its scale depends on
 * two flags, for extra time and for the shoot-out; when one of them is set, layOut() draws and
 * places everything again. The flags stay set until onMatchDataReset() takes the timeline back to
 * regular time for the next match.
 */
#include "views/games/screens/liveticker/GUIGameTimeline.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/match/MatchTimeState.h"
#include "game/records/DataClub.h"
#include "game/rules/SWFLibrary.h"
#include "game/rules/UtilsAssets.h"

namespace {

constexpr double AvatarSize = 20, Edge = 8, Top = 4, LineX = 40, LineHeight = 6, MarkSize = 16, PenaltyWidth = 30;
// Centres the line in the height: (56 - 6) / 2 = 25.
constexpr double LineY = (GUIGameTimeline::HEIGHT - LineHeight) / 2;

// The icon of a mark. It is there at once if the library has it.
class MarkIcon : public GUIImage {
public:
    using GUIImage::GUIImage;

    void showIcon(const QString& sPath)
    {
        // A texture from the library is set and shown within this call. Otherwise the image is
        // loaded by its path.
        const Ref<Node> icon = SWFLibrary::getInstance()->getTexture(sPath);
        if (!icon)
            return loadImage(sPath);
        setPicture(icon);
        showPicture();
    }
};

} // namespace

void GUIGameTimeline::build()
{
    _shLine = ShapePool::getShape(this);
    _shProgress = ShapePool::getShape(this);
    for (int nSide = 0; nSide < 2; ++nSide) {
        // The home side gets the upper row at 4, the away side the lower one at 56 - 20 - 4 = 32.
        // Avatar and goals of a side share that row.
        const double y = nSide == 0 ? Top : HEIGHT - AvatarSize - Top;
        const auto avatar = _avatars[nSide] = make<GUIAvatar>(this);
        avatar->setSize(AvatarSize, AvatarSize);
        avatar->move(Edge, y);
        _txtPenalties[nSide] =
            makeText(this, {_width - Edge - PenaltyWidth, y, PenaltyWidth, AvatarSize}, greyText().bold().center());
    }
    _txtInfo = makeText(this, {0, 8, _width}, greyText().bold().center());
    _txtInfo->hide();
    drawLine();
}

// The shoot-out field takes its width from the line. At a width of 300 the line ends at 284, or at
// 254 with the field, which itself begins at 262.
double GUIGameTimeline::xLineEnd() const { return _width - 2 * Edge - (_bPenalties ? PenaltyWidth : 0); }

double GUIGameTimeline::xOf(double nMinute) const
{
    const int nMinutes = _bOvertime ? KQ_Const_Match::OVERTIME_END_MIN : KQ_Const_Match::REGULAR_END_MIN;
    // The clamp keeps minutes past the end on the line. At a width of 300 without a shoot-out,
    // half of the play time lies at 40 + 0.5 * (284 - 40) = 162.
    return LineX + std::clamp(nMinute / nMinutes, 0.0, 1.0) * (xLineEnd() - LineX);
}

// Draws a stretch for each half, and one of another colour for extra time. At its end is a field for the shoot-out.
void GUIGameTimeline::drawLine()
{
    constexpr int Half = KQ_Const_Match::HALF_LENGTH_MIN, End = KQ_Const_Match::REGULAR_END_MIN;
    Pen pen(_shLine);
    pen.clear();
    const auto stretch = [&](int nFrom, int nTo, Rgb nColor) {
        // Each stretch gives up one unit at both ends, which leaves a gap of two between
        // neighbours.
        pen.drawRoundRect(xOf(nFrom) + 1, LineY, xOf(nTo) - xOf(nFrom) - 2, LineHeight, Rounding(2, 2, 2, 2), nColor);
    };
    stretch(0, Half, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
    stretch(Half, End, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
    if (_bOvertime)
        stretch(End, KQ_Const_Match::OVERTIME_END_MIN, UtilsColor::COLOR_GOLD);
    if (_bPenalties)
        pen.drawRoundRect(_width - Edge - PenaltyWidth, Top, PenaltyWidth, HEIGHT - 2 * Top, Rounding(3, 3, 3, 3),
                          UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
    // The scale may have changed, so the green part has to be drawn anew to end at the same minute
    // as before.
    drawProgress();
}

// Draws a green line over the others, as far as the match has come.
void GUIGameTimeline::drawProgress()
{
    Pen pen(_shProgress);
    pen.clear();
    if (_nMinutesPlayed <= 0)
        return;
    const double x = xOf(_nMinutesPlayed);
    // Just after the kick-off the width would be negative: with x at 40.5 it is -0.5. It is
    // therefore at least 1.
    pen.drawRoundRect(LineX + 1, LineY, std::max(x - LineX - 1, 1.0), LineHeight, Rounding(2, 2, 2, 2),
                      UtilsColor::COLOR_KQ_GREEN);
    pen.drawCircle(x, LineY + LineHeight / 2, LineHeight * 0.8, UtilsColor::COLOR_KQ_GREEN);
}

// Must follow each change of the two flags, since marks placed on the old scale would stand at the
// wrong minute.
void GUIGameTimeline::layOut()
{
    drawLine();
    for (std::size_t i = 0; i < _marks.size(); ++i)
        placeMark(_marks[i], int(i));
}

// Places the mark of that index. Marks of the same side and minute stand side by side, and overlap a little.
void GUIGameTimeline::placeMark(const Mark& mark, int nIndex) const
{
    constexpr double Step = 0.7 * MarkSize, FromLine = 3;
    // Counts just the marks added earlier, so a new one does not push the others aside. The third
    // mark of a side in the same minute stands 2 * 11.2 = 22.4 further right than the first.
    const auto nBefore = std::count_if(_marks.begin(), _marks.begin() + nIndex, [&](const Mark& other) {
        return other.nSide == mark.nSide && other.nMinute == mark.nMinute;
    });
    const double x = xOf(mark.nMinute) - MarkSize / 2 + double(nBefore) * Step;
    // Home marks start at 25 - 16 - 3 = 6, away marks at 25 + 6 + 3 = 34.
    const double y = mark.nSide == 0 ? LineY - MarkSize - FromLine : LineY + LineHeight + FromLine;
    // Marks are held at the end of the line, so several in the last minute may lie on top of each
    // other there, but do not run into the shoot-out field.
    mark.icon->move(std::min(x, xLineEnd() - MarkSize / 2), y, Rounded);
}

void GUIGameTimeline::addSnippetIcon(const QString& sEventType, int nMinute, int nSide)
{
    // A finger needs more than the mark.
    constexpr int TapArea = int(MarkSize) + 8;
    const auto icon = make<MarkIcon>(this);
    icon->name(sEventType);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->nTimeFadeIn = 0;
    icon->setSize(MarkSize, MarkSize);
    icon->showIcon(UtilsAssets::getLiveTickerIconPath(sEventType));
    icon->setClickable(true, TapArea);
    icon->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIGameTimeline::onMark});
    // The mark is stored first, because placeMark() looks through the list up to the given index.
    _marks.push_back({nMinute, nSide, icon});
    placeMark(_marks.back(), int(_marks.size()) - 1);
}

void GUIGameTimeline::onMark(const ElementMouseEvent& event)
{
    // The event tells which icon was tapped, and the list gives the minute that belongs to it.
    const auto mark =
        std::ranges::find_if(_marks, [&](const Mark& other) { return other.icon == event.currentTarget(); });
    if (mark != _marks.end())
        dispatchEvent(MinuteEvent(mark->nMinute));
}

void GUIGameTimeline::setPenaltyScores(int nSide, int nGoals)
{
    // Comes before the text is set, since the first call writes 0 for both sides and would
    // overwrite the score. It also gives the other side its 0.
    drawPenaltyField();
    _txtPenalties[nSide == 0 ? 0 : 1]->setText(QString::number(nGoals));
}

void GUIGameTimeline::drawOverTimeField()
{
    // exchange() sets the flag and returns its former value, so a repeated call ends here without
    // drawing again.
    if (std::exchange(_bOvertime, true))
        return;
    layOut();
}

void GUIGameTimeline::drawPenaltyField()
{
    if (std::exchange(_bPenalties, true))
        return;
    for (const Ref<GUIText>& text : _txtPenalties)
        text->setText(u"0"_s);
    layOut();
}

void GUIGameTimeline::updateProgressIndicator(const KQ_Struct_MatchTimeState& time)
{
    // Before the kick-off the play time is -1.
    const double nMinutesPlayed = time.nPlaytime < 0 ? 0 : time.nMinutes + time.nSeconds / 60.0;
    // A hundredth of a minute is less than one can see.
    if (std::abs(nMinutesPlayed - _nMinutesPlayed) < 0.01)
        return;
    _nMinutesPlayed = nMinutesPlayed;
    drawProgress();
}

void GUIGameTimeline::setAvatarData(const Ref<Data_v_avatar>& home, const Ref<Data_v_avatar>& away)
{
    _avatars[0]->setData(home);
    _avatars[1]->setData(away);
    // onMatchDataReset() hides the avatars, so each new pair has to be shown again.
    for (const Ref<GUIAvatar>& avatar : _avatars)
        avatar->show();
}

void GUIGameTimeline::setInfoLabelDate(qint64 nKickoff)
{
    _txtInfo->setText(nKickoff
                          ? Conversion::stampToDateString(nKickoff) + u" | "_s + Conversion::stampToTimeString(nKickoff)
                          : QString());
}

void GUIGameTimeline::setInfoLabelVisibility(bool bVisible) { _txtInfo->bIsVisible(bVisible); }

void GUIGameTimeline::onMatchDataReset()
{
    for (const Mark& mark : std::exchange(_marks, {}))
        mark.icon->destroy();
    for (const Ref<GUIText>& text : _txtPenalties)
        text->setText();
    for (const Ref<GUIAvatar>& avatar : _avatars)
        avatar->hide();
    _txtInfo->hide();
    // The flags and the minutes are reset before the line is drawn, since drawLine() reads them.
    // With 0 minutes it also wipes the green part.
    _bOvertime = _bPenalties = false;
    _nMinutesPlayed = 0;
    drawLine();
}
