/*
 * Draws a footballer's shirt from tinted layers, with his number or strength, a status icon and
 * marks for his roles. build() creates the parts, which setData() and clear() then fill or empty,
 * so it must have run before them. _dataPlayer is what the other methods work from; while it is
 * null, setTrainingPosition() and setCurrentInfo() do nothing. Newer rows from the PlayerWatch
 * pass through setData() again with the remembered arguments. The roles are separate: only
 * setRoles() changes them.
 */
#include "elements/player/jersey/GUIJersey.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "elements/LayeredPicture.h"
#include "elements/player/PlayerWatch.h"
#include "game/records/DataYouth.h"
#include "game/rules/Mapping.h"
#include "game/rules/PlayerCards.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"

namespace {

// Layers of the shirt, from the back.
enum Layer { Ground, Corner, Fold, Shadow, Layers };

// Height to width: a jersey 40 wide is 44 high.
constexpr double Proportion = 1.1;
// Serves twice, as the whole shirt and in another colour as the folded corner.
constexpr Literal GroundPicture = u"jersey/ground_base.swf";

// Rounds halves up: 7.25 becomes 7.3, and 7.24 becomes 7.2.
double oneDecimal(double value) { return std::floor(value * 10 + 0.5) / 10; }

} // namespace

void GUIJersey::init()
{
    _width = 40;
    _height = _width * Proportion;
}

void GUIJersey::setSize(double w, double h)
{
    if (!std::isnan(w) && !std::isnan(h))
        GameError::error(u"Only one value can be set, the other one is calculated automatically!"_s);
    // Unset arrives as NaN, which equals nothing, not even itself, and so needs std::isnan().
    if (std::isnan(w) && std::isnan(h))
        return GUIElement::setSize();
    // A height of 55 gives a width of 50, and the other way round.
    GUIElement::setSize(std::isnan(w) ? h / Proportion : w, std::isnan(h) ? w * Proportion : h);
}

void GUIJersey::build()
{
    // The shirt's picture is a square at the bottom. With 40 by 44 it starts at y = 4.
    const double W = _width, yShirt = _height - W;
    _shirt = make<LayeredPicture>(getContent(), Layers);
    _shirt->setSize(W, W);
    _shirt->move(0, yShirt);

    // The folded corner: what lies under it, and the flap.
    const Ref<Shape> corner = ShapePool::getShape(_shirt->getContent());
    Pen pen(corner);
    pen.beginFill(0x000000);
    // A triangle with its right angle at the lower left. It cuts the second shirt picture down to
    // the corner, so that the training position's colour shows only there.
    pen.moveTo(0.19 * W, 0.625 * W);
    pen.lineTo(0.56 * W, 0.99 * W);
    pen.lineTo(0.19 * W, 0.99 * W);
    pen.endFill();
    _shirt->layer(Corner)->mask(corner);
    const Ref<Shape> window = ShapePool::getShape(_shirt->getContent());
    Pen(window).drawRect(0.205 * W, 0.48 * W, 0.5 * W, 0.5 * W, 0x000000);
    _shirt->layer(Fold)->mask(window);

    // A third of the height in whole pixels: 44 gives 14.
    const int nSize = int(_height / 3);
    // The black rim doesn't depend on the player's settings, since white on yellow can't be read without it.
    const Ref<KQSprite> rim = SpritePool::getSprite(getContent());
    rim->filters({GlowFilter{.color = 0, .alpha = 1, .blurX = W / 20, .blurY = W / 20, .strength = 6}});
    _txtNumber =
        makeText(rim, {0, GUIText::calcTextCenteredYBySize(_height, nSize), W}, whiteText().pixels(nSize).center());

    _spRoles = SpritePool::getSprite(getContent());
    const double nIcon = _height / 2.7;
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->bImageCentered = _icon->styleGUIImage()->bEnableDropShadow = true;
    _icon->styleGUIImage()->dropShadow = {
        .distance = 1, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 2, .blurY = 2, .strength = 1, .quality = 1};
    _icon->setSize(nIcon, nIcon);
    // Four tenths of the icon's width stick out beyond the shirt's right edge.
    _icon->move(W - 0.6 * nIcon, 0);
    // The style is read only here, so it has to be set before build(). Without it there is no
    // watch, which is why setData() and clear() test _watch.
    if (_styleGUIJersey->bChangeOnNotifications)
        _watch = make<PlayerWatch>(Callback<Ref<Data>>{this, &GUIJersey::onPlayer});
}

void GUIJersey::setData(const Ref<Data_v_player_master>& dataPlayer, bool bSetPlayerStatus, const QString& sMatchType)
{
    // The three values are stored first, because setPlayerStatus() and the calls after it read
    // them. The footballer must not be null here; clear() is for an empty jersey.
    _dataPlayer = dataPlayer;
    _bSetPlayerStatus = bSetPlayerStatus;
    _sMatchType = sMatchType;
    if (_watch)
        _watch->watch(dataPlayer);
    setPlayerStatus();
    _shirt->load(Ground, GroundPicture, Mapping::mapPlayerPositionToPositionColor(dataPlayer->position));
    _shirt->load(Shadow, u"jersey/ground_shadow.swf"_s);
    setTrainingPosition(dataPlayer->v_training_pos);
    setCurrentInfo(NUMBER);
}

void GUIJersey::clear()
{
    constexpr Rgb Grey = 0xCCCCCC;
    // Must be null before setPlayerStatus(), which then finds no footballer and removes the icon.
    _dataPlayer = nullptr;
    if (_watch)
        _watch->watch(nullptr);
    setPlayerStatus();
    _shirt->load(Ground, GroundPicture, Grey);
    for (const Layer layer : {Corner, Fold, Shadow})
        _shirt->load(layer, {});
    _txtNumber->setText();
}

// Shows the footballer's new values. setData() changes to his number, so a jersey that showed his strength changes
// back.
void GUIJersey::onPlayer(const Ref<Data>& player)
{
    // Read before setData(), which sets _info to NUMBER.
    const Info info = _info;
    setData(as<Data_v_player_master>(player), _bSetPlayerStatus, _sMatchType);
    if (info == STRENGTH)
        setCurrentInfo(STRENGTH);
}

void GUIJersey::setTrainingPosition(const QString& sTrainingPos)
{
    if (!_dataPlayer)
        return;
    // The row of a footballer without a training position may say "null" there.
    const bool bKnown = Rules::isPosition(sTrainingPos);
    // The corner is folded only for a valid training position other than the footballer's own. One
    // who plays "mid" and trains "off" shows a corner in the colour of "off"; one who trains "mid"
    // shows none.
    const bool bIsFolded = _styleGUIJersey->bShowCorner && bKnown && sTrainingPos != _dataPlayer->position;
    _shirt->load(Corner, bIsFolded ? GroundPicture : QString(),
                 Mapping::mapPlayerPositionToPositionColor(sTrainingPos));
    _shirt->load(Fold, bIsFolded ? u"jersey/overlay_corner.swf"_s : QString());
}

void GUIJersey::setPlayerStatus()
{
    // A youth player gets the eye or nothing, never the icons of statusIcon().
    if (as<Data_youthplayer>(_dataPlayer))
        return showEye();
    const QString sIcon = _bSetPlayerStatus && _dataPlayer ? statusIcon() : QString();
    if (sIcon.isEmpty())
        _icon->clear();
    else
        _icon->loadImage(sIcon);
}

// Shows an eye, which is green once the youth player can join the first team.
void GUIJersey::showEye()
{
    constexpr Rgb Observed = 0xFFAC4E, CanBePromoted = 0x007700;
    const auto* player = as<Data_youthplayer>(_dataPlayer);
    // Removes an icon left from before, as the jersey may have shown another footballer.
    if (!_bSetPlayerStatus || player->observe <= 0)
        return _icon->clear();
    // The tint is set before the picture is loaded.
    _icon->styleGUIImage()->tint(player->v_is_promoteable ? CanBePromoted : Observed);
    _icon->loadImage(u"icons/ysq_eyeopen.swf"_s);
    // The picture may be there already, in the other colour.
    _icon->tintImage();
}

// Returns the icon for what matters most now.
QString GUIJersey::statusIcon() const
{
    // The first case that applies wins, so the order of the tests is the order of importance. The
    // caller has checked that there is a footballer.
    const Data_v_player_master& player = *_dataPlayer;
    const QString sCard = PlayerCards::icon(player, competitionOf(_sMatchType));
    const bool bIsBarred = sCard == PlayerCards::red();
    // The vitamin shot matters only while there is an injury that it helps against.
    const bool bIsDoped = player.injury != 0 && UtilsPlayer::isDoped(player);
    // A vitamin shot hides the injury unless a red card bars the footballer anyway. Injured with a
    // shot gives the shot's icon further down; injured with a shot and a red card gives the
    // injury.
    if ((!bIsDoped || bIsBarred) && UtilsPlayer::isInjured(player))
        return u"icons/player_injured.swf"_s;
    // The footballer trains for a job at the club.
    if (player.v_aspirant_training_state == u"in_training")
        return u"icons/player_education.swf"_s;
    if (bIsBarred)
        return sCard;
    if (bIsDoped)
        return u"icons/player_vitamin_shot.swf"_s;
    if (UtilsPlayer::isBruised(player))
        return u"icons/player_hurt.swf"_s;
    // A line-up shows only the card that bars a footballer.
    return _styleGUIJersey->bOnFormationScr ? QString() : sCard;
}

void GUIJersey::setCurrentInfo(Info info, double nStrength, bool bColor)
{
    if (!_dataPlayer)
        return;
    _info = info;
    // NaN keeps the strength from the last call.
    if (!std::isnan(nStrength))
        _nStrength = nStrength;
    // Compares the strengths as rounded for display, so that no colour marks a difference nobody
    // can see. 7.26 against an own strength of 7.31 is 7.3 twice and stays white; 7.4 against 7.3
    // turns green, and a lower value turns red.
    const double nShown = oneDecimal(_nStrength), nOwn = oneDecimal(_dataPlayer->strength);
    Rgb nColor = UtilsColor::COLOR_WHITE;
    if (info == STRENGTH && bColor && nShown != nOwn)
        nColor = nShown > nOwn ? 0x00E800 : 0xFF7777;
    _txtNumber->setColor(nColor);
    _txtNumber->setText(info == NUMBER ? QString::number(_dataPlayer->trikot_number)
                                       : Conversion::numberDec(_nStrength, 1));
}

void GUIJersey::setRoles(bool bCaptain, bool bCorner, bool bFreekick, bool bPenalty)
{
    // The marks are built anew on each call. Removing a child moves the others up, so index 0 is
    // taken until none is left.
    while (_spRoles->numChildren() > 0) {
        const Ref<Node> role = _spRoles->childAt(0);
        if (auto* element = as<GUIElement>(role))
            element->destroy();
        _spRoles->removeChild(role);
    }
    // The circles are drawn on the sprite itself and don't go away with its children.
    Pen(_spRoles.get()).clear();
    const double s = std::floor(_width / 3.5);
    if (bCaptain)
        addRole(u"icons/role_captain.swf"_s, _styleGUIJersey->colorCaptain, {-3, 3}, {0.5, 0});

    // The captain's mark has its own place at the upper left and doesn't count here. Returning at
    // 0 also avoids the division by n below.
    const int n = bCorner + bFreekick + bPenalty;
    if (n == 0)
        return;
    // Spreads the icons evenly, with half a gap at either end. For a width of 40 and two roles, s
    // is 11 and the gap (40 - 22) / 2 = 9, so they start at 4.5 and 24.5.
    const double nGap = (_width - n * s) / n, y = std::floor(_height - s / 1.5 + 0.5);
    double x = nGap / 2;
    // A role that is missing takes no room, since x moves on only after an icon is added.
    const auto add = [&](bool bHas, const QString& sIcon, Rgb nColor, const QPointF& circleOffset = {}) {
        if (!bHas)
            return;
        addRole(sIcon, nColor, {x, y}, circleOffset);
        x += s + nGap;
    };
    add(bCorner, u"icons/talent_corner.swf"_s, _styleGUIJersey->colorCorner, {0, 0.5});
    add(bFreekick, u"icons/talent_freekick.swf"_s, _styleGUIJersey->colorFreekick);
    add(bPenalty, u"icons/role_penalty.swf"_s, _styleGUIJersey->colorPenalty);
}

void GUIJersey::addRole(const QString& sIcon, Rgb nColor, const QPointF& place, const QPointF& circleOffset)
{
    // For a width of 40, s is 11 and r is (4 + 0.5) * 1.4 = 6.3, so the circle reaches a little
    // beyond the icon.
    const double s = std::floor(_width / 3.5), nHalf = std::floor(s / 2), r = (std::floor(s / 2.3) + 0.5) * 1.4;
    Pen pen(_spRoles.get());
    pen.lineStyle(_styleGUIJersey->lineStyleDescrOutline);
    // The offset moves only the circle, to fit it to the icon's picture; the icon stays at its
    // place.
    const QPointF center = place + QPointF(nHalf, nHalf) + circleOffset;
    pen.drawCircle(center.x(), center.y(), r, nColor);
    const auto icon = make<GUIImage>(_spRoles);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_BLACK);
    // setRoles() makes new images each time, and with a fade they would blink at every update.
    icon->styleGUIImage()->nTimeFadeIn = 0;
    icon->setSize(s, s);
    icon->move(place.x(), place.y());
    icon->loadImage(sIcon);
}
