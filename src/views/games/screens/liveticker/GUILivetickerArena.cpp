/*
 * Draws the arena's theme with a pitch on it, and on the pitch one footballer for each side. When
 * a match is ready, both sides show the shirt of their club; an actor event replaces the shirt by
 * the jersey and name of a footballer, and talent and card events add icons beside him. The
 * elements are made once in build() and are later just filled, shown or hidden. clearActor() is
 * the common way back to the plain shirt.
 */
#include "views/games/screens/liveticker/GUILivetickerArena.h"

#include "core/drawing/Pen.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/player/jersey/GUIJersey.h"
#include "elements/player/shirt/GUIShirt.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsAssets.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIField.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

using Play = MatchEventParserEvent;

GUILivetickerArena::GUILivetickerArena(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILivetickerArena::build()
{
    constexpr double PitchHeight = 170, PitchY = 120;
    _imgTheme = makeIcon(0, 0, _width, _height);
    _imgTheme->styleGUIImage()->bImageCentered = false;
    // Lies over the lower edge of the theme as the ground for the commentary. At an opacity of 0.9
    // a little of the picture shines through.
    Pen(ShapePool::getShape(this))
        .drawRect(0, _height - TEXT_GROUND, _width, TEXT_GROUND, {UtilsColor::COLOR_CONTAINER_DEFAULT_BG, 0.9});
    // A GUIField stands upright. Here it is turned, so that the home team plays to the right, and its height becomes
    // the width of this pitch.
    const double nPitchWidth = GUIField::getHeightByWidth(PitchHeight);
    const auto pitch = make<GUIField>(this);
    pitch->setSize(PitchHeight, nPitchWidth);
    pitch->rotation(90);
    // After the turn the pitch reaches to the left of its own position, so x is its right edge.
    // With a width of 400 and a pitch 260 wide, x is 330, and the pitch covers 70 to 330.
    pitch->move((_width + nPitchWidth) / 2, PitchY);
    buildActor(0);
    buildActor(1);

    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_READY_EVENT, {this, &GUILivetickerArena::onMatchReady});
    _ticker->addEventListener(Play::LIVE_TICKER_SET_ACTOR, {this, &GUILivetickerArena::onActor});
    _ticker->addEventListener(Play::LIVE_TICKER_RESET_ACTORS, {this, &GUILivetickerArena::clearActors});
    _ticker->addEventListener(Play::SPECIAL_EVENT_TALENT, {this, &GUILivetickerArena::onTalent});
    _ticker->addEventListener(Play::SPECIAL_EVENT_CARD_EFFECT, {this, &GUILivetickerArena::onCard});
}

Ref<GUIImage> GUILivetickerArena::makeIcon(double x, double y, double nWidth, double nHeight)
{
    const auto image = make<GUIImage>(this);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(nWidth, nHeight);
    image->move(x, y);
    return image;
}

void GUILivetickerArena::buildActor(int nSide)
{
    constexpr double JerseyWidth = 48, Y = 172, Name = 110, IconSize = 20;
    // The two sides stand at equal distances from the middle. At a width of 400 their centres are
    // 144 and 256.
    const double xMiddle = _width * (nSide == 0 ? 0.36 : 0.64), x = xMiddle - JerseyWidth / 2;
    Actor& actor = _actors[nSide];
    actor.shirt = make<GUIShirt>(this);
    actor.shirt->sShirtSize(GUIShirt::JERSEY_FULLSIZE);
    actor.shirt->setSize(JerseyWidth, JerseyWidth);
    actor.shirt->move(x, Y);
    actor.jersey = make<GUIJersey>(this);
    actor.jersey->setSize(JerseyWidth);
    actor.jersey->move(x, Y);
    // The jersey needs its size first, since the name is placed by its height.
    actor.txtName =
        makeText(this, {xMiddle - Name / 2, Y + actor.jersey->height() + 6, Name}, whiteText().bold().center());
    // The icons stand on the outer side of each footballer. At a width of 400 they are at 120 - 26
    // = 94 for home, and at 232 + 54 = 286 for away.
    const double xIcon = nSide == 0 ? x - IconSize - 6 : x + JerseyWidth + 6;
    actor.talent = makeIcon(xIcon, Y, IconSize, IconSize);
    actor.card = makeIcon(xIcon, Y + IconSize + 4, IconSize, IconSize);
    clearActor(actor);
}

void GUILivetickerArena::clearActor(const Actor& actor)
{
    // Shirt and jersey share one place, so exactly one of them is shown: the shirt while no
    // footballer is named.
    actor.shirt->show();
    actor.jersey->hide();
    actor.txtName->setText();
    actor.talent->clear();
    actor.card->clear();
}

void GUILivetickerArena::reset()
{
    clearActors();
    // Takes the theme away too, which clearActors() leaves alone, since that also runs in the
    // middle of a match.
    _imgTheme->clear();
}

void GUILivetickerArena::clearActors()
{
    for (const Actor& actor : _actors)
        clearActor(actor);
}

void GUILivetickerArena::onMatchReady()
{
    constexpr bool Keeper = true;
    // Brings the shirts back into view, in case footballers of an earlier match are still shown.
    clearActors();
    const Data_v_liveticker_match& match = *_ticker->dataTickerMatch();
    for (const auto& [nSide, side] : {std::pair(0, match.oHome), std::pair(1, match.oAway)})
        // A club that is gone has a white shirt, and not that of the match before.
        _actors[nSide].shirt->setData(side->dClub
                                          ? UtilsPlayer::getJerseyColorByClub(*side->dClub, !Keeper, nSide == 0)
                                          : KQ_Struct_Jersey{.color = UtilsColor::COLOR_WHITE, .sponsorUrl = {}});
    const QString& sTheme = match.dMatch->v_arena_theme_name;
    // A theme named "winter" is looked up as THEMES__ARENA_THEME_WINTER_LIVETICKER. If the table
    // has no such entry, the path is null and the standard picture is used.
    const QString sPath = AssetsArena.path(u"THEMES__ARENA_THEME_"_s + sTheme.toUpper() + u"_LIVETICKER"_s);
    _imgTheme->loadImage(sPath.isNull() ? u"arena/themes/arena_theme_standard_liveticker.swf"_s : sPath);
}

const GUILivetickerArena::Actor& GUILivetickerArena::actorOf(const MatchEventParserEvent& event) const
{
    // Side 0 is home and each other value counts as away, so the index stays within the two
    // actors.
    return _actors[event.oData.side == 0 ? 0 : 1];
}

void GUILivetickerArena::onActor(const MatchEventParserEvent& event)
{
    const Actor& actor = actorOf(event);
    const Ref<Data_v_player_master> player = _ticker->getPlayerById(event.oData.side == 0, event.oData.playerId);
    // Without a known footballer the side goes back to its shirt, and does not keep the one shown
    // before.
    if (!player)
        return clearActor(actor);
    // The talent and the card were those of the footballer before.
    if (actor.jersey->dataPlayer() != player) {
        actor.talent->clear();
        actor.card->clear();
    }
    actor.shirt->hide();
    actor.jersey->setData(player, !GUIJersey::WithStatus);
    actor.jersey->show();
    actor.txtName->setText(UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname));
    // Follows the new text, as the fitting depends on how long the name is.
    actor.txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUILivetickerArena::onTalent(const MatchEventParserEvent& event)
{
    // The event must carry a snippet, since its talent is read without a check.
    actorOf(event).talent->loadImage(UtilsAssets::getTalentPath(event.oData.snippet->sTalent));
}

void GUILivetickerArena::onCard(const MatchEventParserEvent& event)
{
    actorOf(event).card->loadImage(UtilsAssets::getRarityCardPath(event.oData.snippet->nCardId));
}
