#include "views/games/elements/cups/GUICupsScheduleKORoundFinalMatchTree.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "game/records/DataMatch.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"
#include "views/games/elements/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/elements/cups/KnockOutMatch.h"

void GUICupsScheduleKORoundFinalMatchTree::build()
{
    constexpr double Margin = 20, MatchWidth = 190, MatchHeight = 60, BoxHeight = 27, FlagHeight = 11, FlagX = 10,
                     NameX = 31, AboveBox = 18, TrophyWidth = 120, TrophyHeight = 140, LineLength = 30, Line = 1.5,
                     Dot = 2, Gap = 5;
    const double nBox = std::floor(_width / 2 - 2 * Margin), xBox = _width - nBox - Margin,
                 yBox = (_height - BoxHeight) / 2;
    _mawiFinal = make<GUICupsScheduleKOMatchWidget>(getContent());
    _mawiFinal->setSize(MatchWidth, MatchHeight);
    _mawiFinal->move(Margin, (_height - MatchHeight) / 2);

    // A line leads from the match towards its winner, and ends in a dot.
    const Ref<Shape> shConnections = ShapePool::getShape(getContent());
    const double xLine = Margin + MatchWidth + Gap, xDot = xLine + LineLength;
    Pen pen(shConnections);
    pen.lineStyle(Line, UtilsColor::COLOR_GRAY_DARK);
    pen.drawLine(xLine, _height / 2, xDot, _height / 2);
    pen.lineStyle();
    pen.drawCircle(xDot, _height / 2, Dot, UtilsColor::COLOR_GRAY_DARK);

    Pen box(getContent());
    box.lineStyle(1, UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    box.drawRect(xBox, yBox, nBox, BoxHeight, 0xFFFFFF);
    _imgWinnerFlag = make<GUIFlag>(getContent());
    _imgWinnerFlag->styleGUIImage()->bEnableDropShadow = true;
    _imgWinnerFlag->setSize(Unset, FlagHeight);
    _imgWinnerFlag->move(xBox + FlagX, yBox + (BoxHeight - FlagHeight) / 2);
    _imgWinnerFlag->hide();

    _txtWinner = makeText(getContent(), {xBox + NameX, yBox, nBox - NameX, BoxHeight},
                          greyText().vAlign(GUI_Enum_Alignment::MIDDLE));

    _txtWinnerCashRewardValue = makeText(getContent(), {xBox, yBox - AboveBox - BoxHeight, nBox, BoxHeight},
                                         greyText().size(StyleGUIText::STD_XL).bold().wrapped().center());

    _trophy = make<GUILeagueAwardImage>(getContent());
    StyleGUILeagueAwardImage& style = *_trophy->style();
    style.bHasAwardImage = style.bHasGreyOverlay = false;
    style.bHasAwardTrophy = true;
    style.nAlphaImageBackground = 0;
    _trophy->setSize(TrophyWidth, TrophyHeight);
    _trophy->move(0.75 * _width - TrophyWidth / 2, _txtWinnerCashRewardValue->y() - TrophyHeight);
}

void GUICupsScheduleKORoundFinalMatchTree::setData(const Ref<Data_match>& final, const Ref<Data_trophy_item>& trophy,
                                                   double nCashReward)
{
    constexpr bool WithReset = true;
    if (trophy)
        _trophy->setTrophyToLoad(trophy, WithReset);
    // The trophy stands above the plus sign, and the money below.
    _txtWinnerCashRewardValue->setText(u"+\n"_s + Conversion::currency(nCashReward));
    _mawiFinal->setData(final);
    _imgWinnerFlag->hide();
    _txtWinner->setText();
    if (const int nWinner = final ? KnockOutMatch::winner(*final) : 0; nWinner > 0)
        showWinner(*final, nWinner);
}

void GUICupsScheduleKORoundFinalMatchTree::showWinner(const Data_match& final, int nSide)
{
    const KnockOutSide winner = KnockOutMatch::side(final, nSide);
    _txtWinner->setText(winner.sName);
    _txtWinner->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    _txtWinner->setColor(isOwnClub(winner.nClubId, winner.sClubDb) ? UtilsColor::COLOR_TEXT_BLUE
                                                                   : UtilsColor::COLOR_GRAY_MIDDLE);
    // Only the masters tell where a club comes from, by the code of its language: all clubs of a national cup are from
    // one country.
    if (const QString sLcode = final.oData()[u"v_lCode"_s + QString::number(nSide)].toText(); !sLcode.isEmpty()) {
        _imgWinnerFlag->setFlag(UtilsLoca::splitLcode(sLcode));
        _imgWinnerFlag->show();
    }
}
