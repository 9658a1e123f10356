/*
 * Shows a card pack, either as a shared pack with a rarity picture on top or as one picture of its
 * own. The base keeps the data and handles size, shadow, taps and blur, while the derived classes
 * choose the pictures. Style and size are read while the pictures are made, so both must be set
 * before that.
 */
#include "elements/booster/GUIBoosterPack.h"

#include "core/loader/AssetTable.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/booster/StandardBoosterPackFactory.h"
#include "game/records/DataCard.h"
#include "runtime/display/BitmapNode.h"

namespace {

// With a shadow the element is higher than setSize() asks for: by the shadow itself, and by a little for the pack.
constexpr double ShadowHeight = 20, MoreForPack = 4;

const Data_boosterpack& rowOf(const Value& oBooster)
{
    // An empty Ref throws, so a value without a record is an error and no crash. The record lives on in the value.
    return *Ref((oBooster.isRecord() ? oBooster[u"dataBooster"_s] : oBooster).toObject<Data_boosterpack>());
}

} // namespace

void GUIBoosterPack::setSize(double w, double h)
{
    // With a shadow, a height of 175 becomes 199, of which boosterHeight() leaves 179 for the
    // pack. If bShadow were switched on only after this call, the pack would get 155.
    GUIElement::setSize(w, _styleGUIBoosterPack->bShadow ? h + ShadowHeight + MoreForPack : h);
}

double GUIBoosterPack::boosterHeight() const
{
    return _styleGUIBoosterPack->bShadow ? _height - ShadowHeight : _height;
}

void GUIBoosterPack::setData(const Value& oBooster)
{
    _oBooster = oBooster;
    setBoosterPackName(rowOf(oBooster).boosterpack_name);
}

void GUIBoosterPack::onDestroy()
{
    // Whoever still holds the destroyed pack can't open it once more.
    _oBooster = {};
    GUIElement::onDestroy();
}

void GUIBoosterPack::buildBooster()
{
    // How far the shadow reaches beyond either side of the pack.
    constexpr double Beyond = 8;
    // Runs again with each new rarity, so the shadow is made only once.
    if (_styleGUIBoosterPack->bShadow && !_imgShadow) {
        _imgShadow = make<GUIImage>(this);
        _imgShadow->setSize(_width + 2 * Beyond, ShadowHeight);
        _imgShadow->move(-Beyond, boosterHeight());
        _imgShadow->loadImage(u"booster/boosterpack_shadow.swf"_s);
    }
    mouseEnabled(_styleGUIBoosterPack->bClickable);
    mouseChildren(_styleGUIBoosterPack->bClickable);
    buttonMode(_styleGUIBoosterPack->bClickable);
}

Ref<GUIImage> GUIBoosterPack::addImage()
{
    const auto image = make<GUIImage>(this);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(_width, boosterHeight());
    blur(image);
    return image;
}

void GUIBoosterPack::blur(Node* picture) const
{
    // A factor of 1 blurs by 4 in both directions, a factor of 0.5 by 2.
    const double nBlur = 4 * _styleGUIBoosterPack->nBlurFactor;
    if (_styleGUIBoosterPack->bBlur && Settings::FILTER_ON())
        picture->filters({BlurFilter{nBlur, nBlur}});
}

void GUIStandardBoosterPack::setData(const Value& oBooster)
{
    GUIBoosterPack::setData(oBooster);
    setRarity(rowOf(oBooster).rarity);
}

void GUIStandardBoosterPack::setRarity(const QString& sRarity)
{
    _sRarity = sRarity;
    // The pack depends on the rarity stored just before. It may arrive later than the rarity
    // picture, which is loaded without waiting for it.
    showPack();
    if (!_imgRarity)
        _imgRarity = addImage();
    _imgRarity->loadImage(AssetsBooster.path(u"BOOSTERPACK_RARITY_"_s + sRarity.toUpper()));
    buildBooster();
}

void GUIStandardBoosterPack::showPack()
{
    auto* factory = StandardBoosterPackFactory::getInstance();
    // Takes the old pack off first, so that a change of rarity never leaves two packs on display.
    if (_pack)
        removeChild(std::exchange(_pack, nullptr));
    _pack = factory->getBoosterAsset(_sRarity);
    // Without an asset yet, this method is called again on READY, and then uses the rarity that is
    // set at that time.
    if (!_pack)
        return factory->addEventListener(StandardBoosterPackFactory::READY, {this, &GUIStandardBoosterPack::showPack});
    // The pack is here, so a later READY must not build it again.
    factory->removeEventListener(StandardBoosterPackFactory::READY, {this, &GUIStandardBoosterPack::showPack});
    fitPicture(_pack, _width, boosterHeight(), GUIPictureBase::Centered);
    blur(_pack);
    // Goes to the back, so that a pack that arrives late still lies below the rarity picture.
    addChildAt(_pack, 0);
}

void GUISpecialBoosterPack::build()
{
    // loadByName() uses this image without a check, so the element must be built before it gets
    // data.
    _imgPack = addImage();
    buildBooster();
}

void GUISpecialBoosterPack::setData(const Value& oBooster)
{
    GUIBoosterPack::setData(oBooster);
    loadByName(sBoosterpackName());
}

void GUISpecialBoosterPack::loadByName(const QString& sName)
{
    const QString sPath = AssetsBooster.path(u"BOOSTERPACK_"_s + sName.toUpper());
    // A name without an entry in the asset table gets the general pack picture.
    _imgPack->loadImage(sPath.isNull() ? u"booster/boosterpack.swf"_s : sPath);
}
