#pragma once

#include "core/datas/ShownRecords.h"
#include "frame/shop/GUIShopTab.h"
#include "frame/shop/ShopItem.h"
#include "look/controls/PanelRead.h"

class GUIContent;
class GUIInteractiveScrollList;
class GUIShopItemPreview;
class GUIShopOptionList;

// A tab of the shop with a shelf of items. The selected one is shown large above the shelf, and the options beside it
// choose what lies there. Derive from it: request() asks for the rows, itemsOf() makes items of them, and showItem()
// shows the selected one.
class GUIStandardShopTab : public GUIShopTab {
public:
    using GUIShopTab::GUIShopTab;

    // Selects the item with this "id", or the first one that is among the "acpcodes".
    void selectItem(const Value& oData) override;

protected:
    static constexpr double LEFT = 24, MIDDLE = 142, TOP = 92;

    struct Option {
        QString sImage;
        QString sTextKey;
    };

    void buildContent() override;
    virtual QList<Option> options() const { return {}; }
    virtual QString sHeadline() const = 0;
    // Makes the details in their place beside the preview, in the right size.
    virtual Ref<GUIElement> makeDetails(Sprite* spParent) = 0;

    virtual void read();
    virtual Ref<RPCRequest> request() const { return nullptr; }
    virtual QList<ShopItem> itemsOf(const DataVect& rows) const = 0;
    // Returns the option to begin with. If it has nothing, the first option that has something is taken.
    virtual int nPreferredOption() const { return 0; }
    virtual void showItem(const ShopItem& item) = 0;
    // Whether the server has an offer under that option.
    virtual bool hasOffer(int /*nOption*/) const { return false; }

    // Fills the shelf. The item that the player has chosen stays chosen.
    void fill(const Ref<DataVect>& rows);
    // Fills the rows anew when something that they are about has changed.
    void refill();

    PanelRead _read;
    // The rows that lie on the shelf. A tab that shows more than its rows tell forgets them before fill().
    ShownRecords _shownRows;
    // The node of the whole shelf, which is shown with the first answer.
    Ref<GUIContent> _shelf;
    Ref<GUIShopItemPreview> _preview;

private:
    void fillOptions();
    void fillList();
    const ShopItem* asked() const;
    // Returns the item that was asked for, or chosen before. The item may have got an offer meanwhile, or have lost it.
    const ShopItem* wanted() const;
    void onOption();
    void onItem();
    void onOffers();
    void onPurchase();

    Ref<GUIShopOptionList> _options;
    Ref<GUIInteractiveScrollList> _list;
    Ref<DataVect> _rows;
    QList<ShopItem> _items;
    // The items that lie on the shelf now.
    QList<ShopItem> _shown;
    ShopItem _chosen;
    // The ids for which the player was sent here; empty as soon as the shelf has been filled for them.
    QStringList _asked;
};
