#include "elements/matchSelector/GUIMatch.h"

#include "core/ui/text/GUIAutoScrollText.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr double TitleY = 5, TitleHeight = 15;
constexpr double VersusWidth = 0.52, VersusHeight = 24;
constexpr double StrengthWidth = 60, StrengthIcon = 16, IconLower = 3;

// Returns the name of a club, or the text for a missing opponent.
QString nameOf(qint64 nClubId, const QString& sName)
{
    return nClubId > 0 ? literal(sName) : GLocale::getLang(u"label_bye"_s);
}

// Writes the logo into the columns of the match from which Data_v_avatar::createFromMatchData() reads it.
void putLogo(Data_match& match, bool bIsHome, const Data_v_avatar& logo)
{
    (bIsHome ? match.club_1_avatar : match.club_2_avatar) = logo.avatar;
    (bIsHome ? match.v_standard_logo_pic_url_club1 : match.v_standard_logo_pic_url_club2) = logo.v_logo_filename;
    (bIsHome ? match.v_standard_logo_color1_club1 : match.v_standard_logo_color1_club2) = logo.v_logo_color1;
    (bIsHome ? match.v_standard_logo_color2_club1 : match.v_standard_logo_color2_club2) = logo.v_logo_color2;
    (bIsHome ? match.v_standard_logo_active_club1 : match.v_standard_logo_active_club2) = logo.standard_logo_active;
}

} // namespace

void GUIMatch::build()
{
    _txtMatch = makeText(this, {0, TitleY, _width}, greyBoldText().small().center());

    const double nVersus = std::floor(_width * VersusWidth);
    _contentTicker = make<GUI_KQ_Content>(this);
    _contentTicker->styleGUI_KQ_Content()->dropShadowInner =
        DropShadowFilter{.distance = 1, .angle = 90, .alpha = 0.3, .blurX = 4, .blurY = 4, .inner = true};
    _contentTicker->setSize(nVersus, VersusHeight);
    _contentTicker->move((_width - nVersus) / 2, TitleY + TitleHeight, Rounded);
    _txtAutoScrollVersus = make<GUIAutoScrollText>(_contentTicker->getContainer());
    _txtAutoScrollVersus->styleGUIAutoScrollText()->bDoFade = false;
    _txtAutoScrollVersus->styleGUIAutoScrollText()->styleGUIText->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _txtAutoScrollVersus->styleGUIAutoScrollText()->styleGUIText->sAlign = GUI_Enum_Alignment::CENTER;
    _txtAutoScrollVersus->setSize(nVersus, VersusHeight);

    _txtLevelHome = makeStrength(Home);
    _txtLevelAway = makeStrength(Away);
    _avatarHome = makeAvatar(Home);
    _avatarAway = makeAvatar(Away);

    NotificationSystem* feed = NotificationSystem::getInstance();
    feed->addEventListener(GameNotificationEventMatch::TYPE, {this, &GUIMatch::onMatch});
    feed->addEventListener(GameNotificationEventClub::TYPE, {this, &GUIMatch::onClub});
}

Ref<GUIAvatar> GUIMatch::makeAvatar(Side side)
{
    const double nSize = _height - 2 * nAvatarOffsetY - GREY_BACK_HEIGHT, nRoom = _contentTicker->x();
    const auto avatar = make<GUIAvatar>(this);
    avatar->setSize(nSize, nSize);
    avatar->move((nRoom - nSize) / 2 + (side == Home ? 0 : _width - nRoom), nAvatarOffsetY, Rounded);
    return avatar;
}

Ref<GUIIconTextElement> GUIMatch::makeStrength(Side side)
{
    const auto strength = make<GUIIconTextElement>(this);
    strength->style()->sAlign = side == Home ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT;
    strength->style()->sVAlign = GUI_Enum_Alignment::MIDDLE;
    strength->style()->nIconSize = StrengthIcon;
    strength->style()->nLabelSize = 10;
    strength->style()->bBoldLabel = false;
    strength->setSize(StrengthWidth, GREY_BACK_HEIGHT);
    strength->move(side == Home ? 0 : _width - StrengthWidth, _height - GREY_BACK_HEIGHT);
    return strength;
}

Ref<GUI_KQ_Button> GUIMatch::addButton(const QString& sLocaId, const Listener& onClick)
{
    constexpr double Width = 124, Height = 24;
    return makeButton(this, {(_width - Width) / 2, _height - GREY_BACK_HEIGHT - Height, Width, Height}, sLocaId,
                      onClick);
}

void GUIMatch::setData(const Ref<Data_match>& dataMatch)
{
    if (!dataMatch)
        return;
    _dataMatch = dataMatch;
    _avatarHome->setData(Data_v_avatar::createFromMatchData(*dataMatch, Data_v_avatar::OfHomeSide));
    _avatarHome->bHasJumpLink(true);
    _avatarAway->setData(Data_v_avatar::createFromMatchData(*dataMatch, !Data_v_avatar::OfHomeSide));
    _avatarAway->bHasJumpLink(true);
    _txtAutoScrollVersus->setText(nameOf(dataMatch->club_1_id, dataMatch->v_club_1_name_full) + u" vs. "_s +
                                  nameOf(dataMatch->club_2_id, dataMatch->v_club_2_name_full));
    setMatchType();
    setStrength(Home, double(dataMatch->v_strength11_club1));
    setStrength(Away, double(dataMatch->v_strength11_club2));
}

void GUIMatch::setMatchType()
{
    _txtMatch->setText(UtilsLoca::getMatchTypeLocaString(_dataMatch->match_type, _dataMatch->v_licenced_match > 0));
}

void GUIMatch::setStrength(Side side, double nStrength)
{
    (side == Home ? _txtLevelHome : _txtLevelAway)
        ->setData(u"icons/strength_best11.swf"_s, u' ' + QString::number(std::floor(nStrength)), IconLower);
}

void GUIMatch::onMatch(const GameNotificationEventMatch& event)
{
    if (_dataMatch && event.dataMatch()->match_id == _dataMatch->match_id)
        setData(event.dataMatch());
}

// Writes the news of the player's own club into the row of the match, which all who show the match share.
void GUIMatch::onClub(const GameNotificationEventClub& event)
{
    const Data_club& club = *event.dataClub();
    if (!_dataMatch || club.club_id == 0)
        return;
    Data_match& match = *_dataMatch;
    const int nSide = UtilsMatches::getUserPosAtMatch(match);
    if (nSide < 0)
        return;
    const bool bIsHome = nSide == 1;
    qint64& nStrength = bIsHome ? match.v_strength11_club1 : match.v_strength11_club2;
    QString& sName = bIsHome ? match.v_club_1_name_full : match.v_club_2_name_full;
    // Takes over either a new strength or a new name. If both are new, the name waits for the next piece of news.
    // A full name that differs from the short one is written again each time, which does no harm.
    if (nStrength != wrapInt(club.strength11))
        nStrength = wrapInt(club.strength11);
    else if (sName != club.name)
        sName = club.v_name_full;
    // News about something else may come without the logo.
    if (const Ref<Data_v_avatar>& logo = club.dataAvatar;
        logo && !(logo->avatar.isNull() && logo->v_logo_filename.isNull()))
        putLogo(match, bIsHome, *logo);
    setData(_dataMatch);
}
