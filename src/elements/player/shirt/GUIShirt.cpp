#include "elements/player/shirt/GUIShirt.h"

#include "core/loader/AssetTable.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/LayeredPicture.h"
#include "game/rules/Mapping.h"
#include "game/rules/UtilsPlayer.h"

// Shares of the shirt's height: the sponsor's size, and the end of what a portrait shows.
static constexpr double SponsorSize = 0.3, PortraitEnd = 0.91;

namespace {

enum Layer { Ground, Pattern, Shadow, Layers };

} // namespace

void GUIShirt::build()
{
    _collar = make<LayeredPicture>(getContent(), 1);
    _collar->setSize(_width, _height);
    _spAnchorPortrait = SpritePool::getSprite(getContent());
    _shirt = make<LayeredPicture>(getContent(), Layers);
    _shirt->setSize(_width, _height);
    _sponsor = make<GUIImage>(getContent());
    _sponsor->styleGUIImage()->bImageCentered = true;
    _sponsor->styleGUIImage()->nTimeFadeIn = 0;
    _sponsor->setSize(SponsorSize * _width, SponsorSize * _height);
    loadShirt();
}

void GUIShirt::loadShirt()
{
    const auto path = [this](const QString& sPart) { return AssetsShirt.path(_sSize + u"__JERSEY_"_s + sPart); };
    _collar->load(0, path(u"COLLAR"_s));
    _shirt->load(Ground, path(u"GROUND"_s));
    // "AO" is the drawing of the folds and shadows.
    _shirt->load(Shadow, path(u"AO"_s));
    _sponsor->move((1 - SponsorSize) / 2 * _width, _nSponsorTop * _height);
    // The sponsor becomes flatter where it would reach below what a portrait shows.
    _sponsor->resize(SponsorSize * _width, std::min(SponsorSize, PortraitEnd - _nSponsorTop) * _height);
}

void GUIShirt::sShirtSize(const QString& sSize)
{
    const QString sName = sSize.toUpper();
    _sSize = sName == JERSEY_LARGE || sName == JERSEY_FULLSIZE ? sName : QString(JERSEY_SMALL);
    _nSponsorTop = _sSize == JERSEY_LARGE ? 0.55 : _sSize == JERSEY_FULLSIZE ? 0.25 : 0.75;
    if (bIsBuilt())
        loadShirt();
}

void GUIShirt::setData(const KQ_Struct_Jersey& jersey)
{
    _shirt->color(Ground, jersey.color);
    _shirt->load(
        Pattern,
        jersey.patternUrl.isEmpty() ? QString() : Mapping::mapShirtDesignToAssetLocation(_sSize, jersey.patternUrl),
        jersey.colorPattern);
    if (jersey.sponsorUrl.isEmpty())
        _sponsor->clear();
    else
        _sponsor->loadImage(jersey.sponsorUrl);
}

void GUIShirt::bOverlayVisibility(bool bVisible)
{
    _shirt->layer(Ground)->bIsVisible(bVisible);
    _shirt->layer(Pattern)->bIsVisible(bVisible);
    _sponsor->bIsVisible(bVisible);
}
