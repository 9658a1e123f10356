#include "elements/booster/StandardBoosterPackFactory.h"

#include "core/util/Utils.h"
#include "core/util/UtilsColor.h"
#include "game/records/CardEnums.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/display/Sprite.h"
#include "runtime/media/PictureLoader.h"

void StandardBoosterPackFactory::init()
{
    _assets.clear();
    _loader = make<PictureLoader>();
    _loader->load(u"booster/boosterpack.swf"_s, {this, &StandardBoosterPackFactory::onLoaded});
}

void StandardBoosterPackFactory::onLoaded(Node* picture)
{
    // The layer of the picture that takes the rarity's colour.
    constexpr int ColorLayer = 1;
    const auto* layers = as<Sprite>(picture);
    if (!layers || layers->numChildren() <= ColorLayer)
        return;
    for (const QString sRarity : KQ_Enum_Rarity::STANDARD_BOOSTER_PACKS) {
        layers->childAt(ColorLayer)->colorTransform(tint(UtilsColor::getBoosterColor(sRarity)));
        _assets[sRarity] = Utils::createBitmapDataFromDisplObj(picture);
    }
    dispatchEvent(Event(READY));
}

Ref<BitmapNode> StandardBoosterPackFactory::getBoosterAsset(const QString& sRarity) const
{
    if (_assets.empty())
        return nullptr;
    const auto asset = _assets.find(sRarity);
    return make<BitmapNode>(asset == _assets.end() ? _assets.at(KQ_Enum_Rarity::MISC) : asset->second);
}
