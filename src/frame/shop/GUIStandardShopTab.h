#pragma once

#include "core/datas/ShownRecords.h"
#include "frame/shop/GUIShopTab.h"
#include "frame/shop/ShopItem.h"
#include "look/controls/PanelRead.h"

class GUIContent;
class GUIInteractiveScrollList;
class GUIShopItemPreview;
class GUIShopOptionList;

// A tab of the shop with a shelf of items. The selected item is shown large above the shelf. Beside it the player can
// choose between options, each with items of its own. Derive from it: request() asks for the rows, itemsOf() makes
// items of them, and showItem() shows the selected one.
class GUIStandardShopTab : public GUIShopTab {
public:
    using GUIShopTab::GUIShopTab;

    // Selects the item with this "id", or the last one that is among the "acpcodes", as the news call the ids of
    // packages of stars.
    void selectItem(const Value& oData) override;

protected:
    // GAP lies between the preview and the tiles.
    static constexpr double LEFT = 24, MIDDLE = 142, TOP = 100, GAP = 16;

    struct Option {
        QString sImage;
        QString sTextKey;
    };

    void buildContent() override;
    virtual QList<Option> options() const { return {}; }
    // Returns the key of the headline, which stands above the preview; an empty text for none.
    virtual QString sHeadline() const { return {}; }
    // Returns where the options, the preview and the details begin.
    virtual double nTop() const { return TOP; }
    // Makes the details. buildContent() puts them beside the preview.
    virtual Ref<GUIElement> makeDetails(Sprite* spParent) = 0;

    virtual void read();
    void readOnceMore() override;
    virtual Ref<RPCRequest> request() const { return nullptr; }
    virtual QList<ShopItem> itemsOf(const DataVect& rows) const = 0;
    // Returns the option to begin with. If it has nothing, the first option that has something is taken.
    virtual int nPreferredOption() const { return 0; }
    virtual void showItem(const ShopItem& item) = 0;
    // Whether the server has an offer under that option.
    virtual bool hasOffer(int /*nOption*/) const { return false; }

    // Fills the shelf, unless it shows the same rows already. The item that the player has chosen stays chosen.
    void fill(const Ref<DataVect>& rows);
    // Fills the shelf anew from the last rows, after something has changed that itemsOf() adds to them.
    void refill();

    PanelRead _read;
    // The rows that fill() has shown. A tab whose items have changed although the rows are the same clears them first.
    ShownRecords _shownRows;
    // All that the tab shows. It is hidden until the first answer comes.
    Ref<GUIContent> _shelf;
    Ref<GUIShopItemPreview> _preview;

private:
    void fillOptions();
    void fillList();
    // Returns the item for which the player was sent here, or nullptr.
    const ShopItem* linkedItem() const;
    // Returns the linked item, or else the one that was chosen before the items came anew; nullptr if there is neither.
    const ShopItem* itemToSelect() const;
    void onItem();
    void markOffers();
    void lockDuringPurchase();

    Ref<GUIShopOptionList> _options;
    Ref<GUIInteractiveScrollList> _list;
    Ref<DataVect> _rows;
    // The items of all options, and those of the selected one, which lie on the shelf.
    QList<ShopItem> _items;
    QList<ShopItem> _shelfItems;
    ShopItem _chosen;
    // The ids of what the player was sent here for; empty as soon as the shelf has been filled for them.
    QStringList _linkedIds;
};
