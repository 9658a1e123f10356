#include "elements/scoreBoard/GUIScoreBoardStatic.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsLoca.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

constexpr double AvatarSize = 80, AvatarY = 8, Edge = 12;
// The height of the emblems, with the same margin above and below them.
constexpr double ContentHeight = AvatarSize + 2 * AvatarY;
constexpr quint32 TypeSize = StyleGUIText::STD, TimeSize = StyleGUIText::STD_S;
constexpr Rgb TextColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;

} // namespace

void GUIScoreBoardStatic::build()
{
    constexpr double TypeY = 10, TimeY = 74;
    const double y = nTop(), yScore = y + (bIsBare ? 12 : 28);
    if (!bIsBare)
        buildFrame();
    _txtType = makeText(getContent(), {0, y + TypeY, _width}, greyText().size(TypeSize).bold().center());
    _txtType->bIsVisible(!bIsBare);
    _txtScore = makeText(getContent(), {0, yScore, _width}, greyText().size(StyleGUIText::STD_XXXL).bold().center());
    _txtScore->setColor(bIsBare ? 0x676767 : 0xC0C0C0);
    // The score is larger than the largest size class.
    _txtScore->setTextSize(bIsBare ? 48 : 40);
    _txtTime = makeText(getContent(), {0, y + TimeY, _width}, greyText().size(TimeSize).center());
    _avatarHome = makeAvatar();
    _avatarAway = makeAvatar();
    _strengthHome = makeStrength(Edge);
    _strengthAway = makeStrength(_width - Edge - AvatarSize);
    placeAvatars();
}

void GUIScoreBoardStatic::buildFrame()
{
    constexpr double Radius = 4;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->styleGUIContainer()->rounding = Rounding(0, 0, Radius, Radius);
    panel->styleGUIInfoContainer()->bDropShadow = false;
    panel->setSize(_width, _height);
}

double GUIScoreBoardStatic::nTop() const
{
    // The usual boards have at most this much room below the content, and the clubs' strengths stand there. On a higher
    // board the content stands in the middle.
    constexpr double Strengths = 40;
    const double nRoom = _height - ContentHeight;
    return nRoom > Strengths ? std::round(nRoom / 2) : 0;
}

Ref<GUIAvatar> GUIScoreBoardStatic::makeAvatar()
{
    const auto avatar = make<GUIAvatar>(getContent());
    avatar->setSize(AvatarSize, AvatarSize);
    avatar->bHasJumpLink(bHasJumplinks);
    return avatar;
}

Ref<GUIIconTextElement> GUIScoreBoardStatic::makeStrength(double x)
{
    constexpr double Height = 20, FromBottom = 4;
    const auto strength = make<GUIIconTextElement>(getContent());
    strength->style()->nIconSize = 16;
    strength->style()->nLabelSize = 10;
    strength->style()->nElementColor = TextColor;
    strength->setSize(AvatarSize, Height);
    strength->move(x, _height - Height - FromBottom);
    return strength;
}

// Places each emblem in the middle between the score and the edge of the board. On a bare board, and while there is no
// score, the emblems stand at the edges.
void GUIScoreBoardStatic::placeAvatars()
{
    const double nScore = _txtScore->textWidth();
    const double nMiddle = std::max(0.0, std::round(((_width - nScore) / 2 - AvatarSize) / 2));
    const double x = nScore > 0 && !bIsBare ? nMiddle : Edge, y = nTop() + AvatarY;
    _avatarHome->move(x, y);
    _avatarAway->move(_width - AvatarSize - x, y);
    fitTexts();
}

// Fits the texts between the emblems. They may reach into the corners of these, which are empty.
void GUIScoreBoardStatic::fitTexts()
{
    constexpr double Corner = 12;
    const double x = _avatarHome->x() + AvatarSize - Corner;
    for (const auto& [text, nSize] : {std::pair(_txtType, TypeSize), std::pair(_txtTime, TimeSize)}) {
        text->setSize(_width - 2 * x);
        text->move(x);
        text->fitTextSize(StyleGUIText::getTextSize(nSize));
    }
}

void GUIScoreBoardStatic::setMatchTypeText(const QString& sText)
{
    _txtType->setText(sText);
    fitTexts();
}

void GUIScoreBoardStatic::setMatchResult(const QString& sHome, const QString& sAway)
{
    setMatchResultLocaled(GLocale::getLang(u"label_gameresult"_s, Value::record({{u"0"_s, sHome}, {u"1"_s, sAway}})));
}

void GUIScoreBoardStatic::setMatchResultLocaled(const QString& sText)
{
    _txtScore->setText(sText);
    placeAvatars();
}

void GUIScoreBoardStatic::setMatchTime(const QString& sText)
{
    _txtTime->setText(sText);
    fitTexts();
}

void GUIScoreBoardStatic::setHomeAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable)
{
    _avatarHome->bHasJumpLink(bIsClickable);
    _avatarHome->setData(avatar);
}

void GUIScoreBoardStatic::setAwayAvatar(const Ref<Data_v_avatar>& avatar, bool bIsClickable)
{
    _avatarAway->bHasJumpLink(bIsClickable);
    _avatarAway->setData(avatar);
}

static void showStrength(GUIIconTextElement* element, double nStrength)
{
    constexpr double IconOffset = 4;
    element->setData(u"icons/strength_best11.swf"_s, u' ' + Conversion::numberDec(nStrength), IconOffset);
}

void GUIScoreBoardStatic::setHomeStrength(double nStrength) { showStrength(_strengthHome, nStrength); }

void GUIScoreBoardStatic::setAwayStrength(double nStrength) { showStrength(_strengthAway, nStrength); }

void GUIScoreBoardStatic::showClubs(const Data_match& match)
{
    setMatchTypeText(UtilsLoca::getMatchTypeLocaString(match.match_type, match.v_licenced_match != 0));
    setHomeAvatar(Data_v_avatar::createFromMatchData(match, Data_v_avatar::OfHomeSide));
    setAwayAvatar(Data_v_avatar::createFromMatchData(match, !Data_v_avatar::OfHomeSide));
}

void GUIScoreBoardStatic::showKickoff(const Data_match& match)
{
    setMatchResult(u"-"_s, u"-"_s);
    setMatchTime(match.gmt_time ? Conversion::stampToDateString(match.gmt_time) + u" | "_s +
                                      Conversion::stampToTimeString(match.gmt_time)
                                : QString());
}

void GUIScoreBoardStatic::showEnd(const Data_match& match)
{
    static constexpr Coded<Literal> Ends[] = {{u"regular", u"label_gameover"},
                                              {u"overtime", u"label_gameoverextension"},
                                              {u"penalty", u"label_gameoverpenalty"}};
    if (const Coded<Literal>* end = findCode(Ends, match.result_type))
        setMatchTime(GLocale::getLang(end->value));
}

void GUIScoreBoardStatic::showMinute(const QString& sMinute)
{
    setMatchTime(GLocale::getLang(u"label_matchminute"_s, Value::record({{u"min"_s, sMinute}})));
}

void GUIScoreBoardStatic::showLiveGoals(const Data_match& match)
{
    setMatchResult(match.v_live_goals_1, match.v_live_goals_2);
}

void GUIScoreBoardStatic::setMatch(const Ref<Data_match>& match)
{
    showClubs(*match);
    if (match->v_is_running) {
        showMinute(QString::number(match->v_current_playtime));
        showLiveGoals(*match);
    } else if (match->played) {
        showEnd(*match);
        setMatchResult(QString::number(match->goals_1), QString::number(match->goals_2));
    } else {
        showKickoff(*match);
    }
}
