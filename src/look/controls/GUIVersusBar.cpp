#include "look/controls/GUIVersusBar.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/HTML.h"
#include "runtime/text/Language.h"

static constexpr int NameSize = 11;

void GUIVersusBar::build()
{
    const StyleGUIVersusBar& style = *_styleGUIVersusBar;
    _shBackground = ShapePool::getShape(this);
    constexpr bool Away = true;
    drawHalf(UtilsColor::COLOR_HOME_TEAM_BLUE, !Away);
    drawHalf(UtilsColor::COLOR_AWAY_TEAM_RED, Away);
    if (Settings::FILTER_ON()) {
        DropShadowFilter shadow = {.distance = 2, .angle = 90, .alpha = 0.35, .blurX = 0, .blurY = 5, .quality = 2};
        DropShadowFilter shadowInside = shadow;
        shadowInside.distance = 3;
        shadowInside.inner = true;
        _shBackground->filters({shadow, shadowInside});
    }
    drawBadge();

    const double nBadge = style.nWidthVersusItem, nBadgeX = (_width - nBadge) / 2, nOffset = style.nTextOffset;
    const double nName = int(nBadgeX) - 2 * nOffset;
    LabelLook look = whiteText().center().vAlign(GUI_Enum_Alignment::MIDDLE).lineSpacing(0);
    look.nMaxLines = 2;
    tf_left = makeText(this, {nOffset, 0, nName, _height}, look.pixels(NameSize));
    tf_right = makeText(this, {_width - nOffset - nName, 0, nName, _height}, look.pixels(NameSize));
    look.nColor = style.nVersusTextColor;
    const double nVersusY = std::floor((_height - style.nHeightVersusText) / 2);
    tf_center = makeText(this, {nBadgeX, nVersusY, nBadge, style.nHeightVersusText},
                         look.pixels(int(style.nHeightVersusText)).bold(style.bVersusTextBold));
}

void GUIVersusBar::drawHalf(Rgb nColor, bool bAway)
{
    constexpr double Radius = 5;
    const StyleGUIVersusBar& style = *_styleGUIVersusBar;
    // At an odd width the home half reaches half a point under the other one, so that no gap is left.
    const double h = _height, nMiddle = bAway ? _width / 2 : std::floor(_width / 2 + 0.5);
    Pen pen(_shBackground);
    if (!style.bDrawTopRounding) {
        pen.drawRoundRect(bAway ? nMiddle : 0, 0, bAway ? _width - nMiddle : nMiddle, h,
                          Rounding(0, 0, bAway ? 0 : Radius, bAway ? Radius : 0), nColor);
        return;
    }
    const double r = style.nTopRoundingHeight;
    const auto x = [&](double nFromEnd) { return bAway ? _width - nFromEnd : nFromEnd; };
    pen.beginFill(nColor);
    pen.moveTo(x(0), -r);
    pen.curveTo({x(r), 0}, {x(0), 0});
    pen.lineTo(nMiddle, 0);
    pen.lineTo(nMiddle, h);
    pen.lineTo(x(r), h);
    pen.curveTo({x(0), h - r}, {x(0), h});
    pen.lineTo(x(0), -r);
    pen.endFill();
}

// Draws the badge in the shape of a barrel. A dark one below it is a little wider, and looks like its shadow.
void GUIVersusBar::drawBadge()
{
    const double w = _styleGUIVersusBar->nWidthVersusItem, h = _height;
    const double nInset = std::floor(h / 10) + 1;
    _middleBridge = ShapePool::getShape(this);
    _middleBridge->x((_width - w) / 2);
    Pen pen(_middleBridge);
    const auto barrel = [&](double nBeyond, const Fill& fill) {
        const double nLeft = nInset - nBeyond, nRight = w - nInset + nBeyond;
        pen.beginFill(fill);
        pen.moveTo(nLeft, 0);
        pen.lineTo(nRight, 0);
        pen.curveTo({w + nBeyond, h / 2}, {w + nBeyond, h / 4});
        pen.curveTo({nRight, h}, {w + nBeyond, 3 * h / 4});
        pen.lineTo(nLeft, h);
        pen.curveTo({-nBeyond, h / 2}, {-nBeyond, 3 * h / 4});
        pen.curveTo({nLeft, 0}, {-nBeyond, h / 4});
        pen.endFill();
    };
    barrel(nInset + 1, {UtilsColor::COLOR_BLACK, 0.3});
    barrel(0, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
}

// Writes a club's name. If it is too long, it gets two lines in smaller letters.
void GUIVersusBar::setName(GUIText* text, const QString& sName)
{
    constexpr int SmallNameSize = 9;
    const QString sCapitals = Language::capitals(inOneLine(sName));
    StyleGUIText& style = *text->styleGUIText();
    style.nSize = NameSize;
    style.bIsMultiline = GUIText::calcTextWidth(sCapitals, text->styleGUIText()) > text->width();
    if (style.bIsMultiline)
        style.nSize = SmallNameSize;
    text->setText(sCapitals);
}

void GUIVersusBar::setData(const QString& caption, const QString& club_1_name, const QString& club_2_name,
                           double nWidth, double nHeight)
{
    if (!bIsBuilt())
        setSize(nWidth, nHeight);
    setVersusText(caption);
    setHomeTeam(club_1_name);
    setAwayTeam(club_2_name);
}

void GUIVersusBar::setHomeTeam(const QString& teamName) { setName(tf_left, teamName); }
void GUIVersusBar::setAwayTeam(const QString& teamName) { setName(tf_right, teamName); }
void GUIVersusBar::setVersusText(const QString& text) { tf_center->setText(Language::capitals(text)); }
