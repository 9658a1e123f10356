#include "views/games/elements/lineup/GUIJerseyMatchReport.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

static constexpr double BadgeHeight = 13;

void GUIJerseyMatchReport::build()
{
    constexpr double BadgeWidth = 18;
    constexpr int TextSize = 11;
    GUIJersey::build();
    _spRating = SpritePool::getSprite(getContent());
    _spRating->x((_width - BadgeWidth) / 2);
    _spRating->y(_height - 1);
    _spRating->visible(false);
    Pen(_spRating).drawRoundRect(0, 0, BadgeWidth, BadgeHeight, Rounding(3, 3, 3, 3),
                                 UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    _txtRating = makeText(_spRating, {.w = BadgeWidth}, whiteText().bold().pixels(TextSize).center());

    _tooltip = make<GUIClickLayer>(getContent());
    _tooltip->setSize(_width, _height);
}

void GUIJerseyMatchReport::showPlayer(const Ref<Data_v_player_master>& player)
{
    // An injury or a ban is not shown: it is today's, not the match's.
    setData(player, !WithStatus);
    _tooltip->sTooltip(UtilsPlayer::getName(*player, UtilsPlayer::WithNickname));
}

void GUIJerseyMatchReport::setPlayerUnknown(const QString& sPosition, const QString& sName)
{
    const auto somebody = make<Data_player>();
    somebody->position = sPosition;
    setData(somebody, !WithStatus);
    constexpr bool Captain = true, Corner = true, Freekick = true, Penalty = true;
    setRoles(!Captain, !Corner, !Freekick, !Penalty);
    txtNumber()->setText(u"?"_s);
    _tooltip->sTooltip(sName);
}

void GUIJerseyMatchReport::setRating(qint64 nGrade)
{
    _txtRating->setText(nGrade > 0 ? QString::number(nGrade) : QString());
    _txtRating->move(0, (BadgeHeight - _txtRating->textHeight()) / 2);
}

void GUIJerseyMatchReport::showRating(bool bShow) { _spRating->visible(bShow && !_txtRating->sText().isEmpty()); }

void GUIJerseyMatchReport::set1on1Match(bool b1on1)
{
    txtNumber()->setColor(b1on1 ? UtilsColor::COLOR_GOLD : UtilsColor::COLOR_WHITE);
}
