/*
 * Draws a match as a tile with two rows, the first club above the second. The frame is drawn once
 * in build(), while setData() replaces all texts and can be called again with another match. A
 * played match has the goals at the right, one to come its date and time, and a missing one just a
 * note.
 */
#include "views/games/screens/cups/GUICupsScheduleKOMatchWidget.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "datas/DataMatch.h"
#include "utils/Ownership.h"

static constexpr double Side = 8, ResultWidth = 22, TimeWidth = 62;

void GUICupsScheduleKOMatchWidget::build()
{
    // The white shape lies one pixel inside the coloured one, which leaves a thin line as the
    // frame.
    Pen pen(getContent());
    pen.drawRoundRect(0, 0, _width, _height, Rounding(), UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawRoundRect(1, 1, _width - 2, _height - 2, Rounding(), 0xFFFFFF);
}

void GUICupsScheduleKOMatchWidget::setData(const Data_match* match)
{
    // All texts hang on this one sprite, so giving it back clears the old match and leaves the
    // frame alone.
    giveBack(_spTexts);
    _spTexts = SpritePool::getSprite(getContent());
    // addText() centres in half the height, so a start at a quarter puts the note in the middle:
    // in a tile 60 high it takes 15 to 45.
    if (!match)
        return addText(GLocale::getLang(u"label_match_open"_s), Side, _height / 4, _width - 2 * Side,
                       UtilsColor::COLOR_GRAY_MIDDLE, false, GUI_Enum_Alignment::CENTER);
    addClub(*match, 1);
    addClub(*match, 2);
    if (match->played)
        return;
    const double x = _width - Side - TimeWidth;
    const auto addTime = [&](const QString& sText, double y) {
        addText(sText, x, y, TimeWidth, UtilsColor::COLOR_TEXT_DARKGREY_REGULAR, false, GUI_Enum_Alignment::RIGHT);
    };
    addTime(Conversion::stampToDateString(match->gmt_time), 0);
    addTime(Conversion::stampToTimeString(match->gmt_time), _height / 2);
}

void GUICupsScheduleKOMatchWidget::addClub(const Data_match& match, int nSide)
{
    const bool bHome = nSide == 1;
    const bool bOwn = bHome ? isOwnClub(match.club_1_id, match.club_1_db) : isOwnClub(match.club_2_id, match.club_2_db);
    // 0 stands for no winner, and then neither club counts as won or lost. The own club stays blue
    // even if it has lost.
    const int nWinner = match.played ? match.winner()[u"pos"_s].toInt() : 0;
    const bool bWon = nWinner == nSide, bLost = nWinner != 0 && !bWon;
    const Rgb nColor = bOwn    ? UtilsColor::COLOR_TEXT_BLUE
                       : bLost ? UtilsColor::COLOR_GRAY_MIDDLE
                               : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    // The name gives way to what stands at the right. In a tile 190 wide it gets 190 - 16 - 22 =
    // 152 beside goals, and 112 beside a time, which starts at 120.
    const double y = bHome ? 0 : _height / 2, nRight = match.played ? ResultWidth : TimeWidth;
    addText(bHome ? match.club_1_name : match.club_2_name, Side, y, _width - 2 * Side - nRight, nColor, bOwn || bWon,
            GUI_Enum_Alignment::LEFT);
    if (match.played)
        addText(QString::number(bHome ? match.goals_1 : match.goals_2), _width - Side - ResultWidth, y, ResultWidth,
                nColor, true, GUI_Enum_Alignment::RIGHT);
}

// In half of the height.
void GUICupsScheduleKOMatchWidget::addText(const QString& sText, double x, double y, double w, Rgb nColor, bool bBold,
                                           const QString& sAlign)
{
    const auto text = make<GUIText>(_spTexts);
    text->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    text->styleGUIText()->nColor = nColor;
    text->styleGUIText()->bBold = bBold;
    text->styleGUIText()->sAlign = sAlign;
    text->setSize(w);
    text->setText(sText);
    // Needs both the width and the text, so it comes after they are set.
    text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    text->move(x, y + GUIText::calcTextCenteredY(_height / 2, StyleGUIText::STD_S));
}
