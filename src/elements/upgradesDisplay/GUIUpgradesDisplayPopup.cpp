/*
 * Fills a bubble with one row per building upgrade and a button below them that opens the shop's
 * page for stars. The style is fixed in init(), the title is set in build(), and the content comes
 * with setData(). Each call of setData() replaces the rows and the button and fits the height to
 * them.
 */
#include "elements/upgradesDisplay/GUIUpgradesDisplayPopup.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"

void GUIUpgradesDisplayPopupEntry::setData(const QString& sUpgrade)
{
    constexpr double ImageWidth = 48, ImageHeight = 36, Gap = 10;
    // An upgrade that the catalogue doesn't know gets an empty record, and its raw name then
    // stands in for the translated text.
    const AssetDataManager* catalogue = AssetDataManager::getInstance();
    const QString sKey = u"upgrades_small_"_s + sUpgrade;
    const AssetData data = catalogue->hasData(sKey) ? catalogue->getData(sKey) : AssetData();

    const auto image = make<GUIImage>(this);
    image->styleGUIImage()->bImageCentered = true;
    image->setSize(ImageWidth, ImageHeight);
    image->loadImage(data.sAssetName);

    // An entry 218 wide leaves 160 for the text, which starts at x = 58. The height stays 36
    // however many lines the text wraps to.
    makeText(this, {ImageWidth + Gap, 0, _width - ImageWidth - Gap, ImageHeight}, greyText().wrapped())
        ->setText(data.sLocaKey.isEmpty() ? sUpgrade : GLocale::getLang(data.sLocaKey));
    _height = ImageHeight;
}

void GUIUpgradesDisplayPopup::init()
{
    StyleGUISimpleContextContainer& styleSimple = *styleGUISimpleContextContainer();
    // The bubble is made closed and outlives closing, so its owner can open the same one again.
    styleSimple.bOpeningOnBuild = styleSimple.bDestroyOnClose = false;
    styleSimple.sAlign = GUI_Enum_Alignment::BOTTOM;
    StyleGUIContextContainer& style = *styleGUIContextContainer();
    style.bDrawLightBG = true;
    style.bEnableCloseButton = style.bDrawSeperator = false;
    style.nMillisecondsToClose = 4000;
    GUIContextContainer::init();
    // The width is final and setData() derives the rows from it; the height holds only until
    // setData() resizes the bubble.
    _width = _height = 250;
}

void GUIUpgradesDisplayPopup::build()
{
    GUIContextContainer::build();
    setLocaTitle(u"label_upgrades_caps"_s);
}

void GUIUpgradesDisplayPopup::setData(const QList<Ref<Data_building_upgrades>>& vectUpgrades)
{
    constexpr double Margin = 16, Gap = 12, ButtonHeight = 30;
    for (GUIUpgradesDisplayPopupEntry* entry : _vectEntries)
        entry->destroy();
    _vectEntries.clear();
    if (_shopButton)
        _shopButton->destroy();

    double y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    for (const Data_building_upgrades* upgrade : vectUpgrades) {
        const auto entry = make<GUIUpgradesDisplayPopupEntry>(getContainer());
        // The width must be set before the entry's setData(), which computes the text's width from
        // it.
        entry->setSize(_width - 2 * Margin);
        entry->move(Margin, y);
        entry->setData(upgrade->name);
        _vectEntries.append(entry);
        // Each row moves y on by 36 + 12 = 48, so the button after two rows lies 96 below the
        // first row's top.
        y += entry->height() + Gap;
    }
    _shopButton = makeButton<GUIStarsButton>(getContainer(), {Margin, y, _width - 2 * Margin, ButtonHeight},
                                             u"label_goshop_caps"_s, {this, &GUIUpgradesDisplayPopup::onShop});
    resize(Unset, y + ButtonHeight + 2 * Gap);
}

void GUIUpgradesDisplayPopup::onShop() { ShopFront::current().show(ShopFront::STARS); }
