#include "frame/shop/GUIStandardShopTab.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUIInteractiveScrollList.h"
#include "core/ui/text/MakeText.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/GUIShopItemDetails.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOptionList.h"
#include "frame/shop/GUIShopStarsDetails.h"
#include "frame/shop/ShopPurchase.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "runtime/input/Pointer.h"

void GUIStandardShopTab::buildContent()
{
    constexpr double HeadlineGap = 12, HeadlineHeight = 24, Overlap = 2, TileGap = 4;
    constexpr int Tiles = 6;
    _read.panel(this);
    _shelf = make<GUIContent>(this);
    _shelf->setSize(_width, _height);
    _shelf->hide();
    KQSprite* const spShelf = _shelf->getContainer();
    const double yTop = nTop();
    makeText(spShelf, {MIDDLE, yTop - HeadlineGap - HeadlineHeight, Unset, HeadlineHeight},
             greyBoldText().size(StyleGUIText::STD_XXL), sHeadline());

    _preview = make<GUIShopItemPreview>(spShelf);
    _preview->setSize(GUIShopItemPreview::WIDTH, GUIShopItemPreview::HEIGHT);
    _preview->move(MIDDLE, yTop);
    const Ref<GUIElement> details = makeDetails(spShelf);
    details->setSize(GUIShopItemDetails::WIDTH, GUIShopItemDetails::HEIGHT);
    details->move(MIDDLE + GUIShopItemPreview::WIDTH - Overlap, yTop);

    if (const QList<Option> all = options(); !all.isEmpty()) {
        _options = make<GUIShopOptionList>(spShelf, int(all.size()));
        _options->setSize();
        _options->move(LEFT, yTop);
        for (const Option& option : all)
            _options->addOption(option.sImage, option.sTextKey);
        _options->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIStandardShopTab::fillList});
    }
    _list = make<GUIInteractiveScrollList>(spShelf);
    StyleGUIElementScrollList& style = *_list->styleGUIElementScrollList();
    style.nNumVisibleElements = Tiles;
    style.nElementWidth = GUIShopItem::WIDTH;
    style.nElementHeight = GUIShopItem::HEIGHT;
    style.nSpaceElements = TileGap;
    _list->setSize(_list->calcListWidth(), _list->calcListHeight());
    _list->move(MIDDLE, yTop + GUIShopItemPreview::HEIGHT + GAP);
    _list->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIStandardShopTab::onItem});

    NotificationSystem::getInstance()->addEventListener(GameNotificationEventShopOfferStates::TYPE,
                                                        {this, &GUIStandardShopTab::markOffers});
    ShopPurchase::getInstance()->addEventListener(ShopPurchase::CHANGE,
                                                  {this, &GUIStandardShopTab::lockDuringPurchase});
    lockDuringPurchase();
    startWaiting(LOADING_CIRCLE);
    read();
}

void GUIStandardShopTab::read()
{
    _read.start([this] { return request(); }, {this, &GUIStandardShopTab::fill});
}

void GUIStandardShopTab::readOnceMore()
{
    _read.start([this] { return readAnew(request()); }, {this, &GUIStandardShopTab::fill});
}

void GUIStandardShopTab::selectItem(const Value& oData)
{
    _linkedIds.clear();
    if (oData.has(u"id"_s))
        _linkedIds.append(oData[u"id"_s].toText());
    for (const Value& sId : oData[u"acpcodes"_s].values())
        _linkedIds.append(sId.toText());
    // Nobody is led to the voucher: it may be named among the packages, but is none.
    _linkedIds.removeAll(GUIShopStarsDetails::VOUCHER);
    if (_items.isEmpty() || !linkedItem())
        return;
    fillOptions();
    fillList();
}

const ShopItem* GUIStandardShopTab::linkedItem() const
{
    // Of several linked items the last one counts.
    const ShopItem* linked = nullptr;
    for (const ShopItem& item : _items)
        if (_linkedIds.contains(item.sId))
            linked = &item;
    return linked;
}

const ShopItem* GUIStandardShopTab::itemToSelect() const
{
    if (const ShopItem* item = linkedItem())
        return item;
    const auto regularId = [](const ShopItem& item) { return item.sRegularId.isEmpty() ? item.sId : item.sRegularId; };
    auto found = std::ranges::find(_items, _chosen.sId, &ShopItem::sId);
    // The item may have got an offer meanwhile, or have lost it. Then it has another id.
    if (found == _items.end())
        found = std::ranges::find(_items, regularId(_chosen), regularId);
    return found == _items.end() ? nullptr : &*found;
}

void GUIStandardShopTab::refill()
{
    // Otherwise fill() would leave out rows that are shown already.
    _shownRows = ShownRecords();
    if (_rows)
        fill(_rows);
}

void GUIStandardShopTab::fill(const Ref<DataVect>& rows)
{
    _rows = rows;
    _items = itemsOf(*rows);
    QList<Ref<Data>> itemRows;
    QList<qint64> ends;
    for (const ShopItem& item : std::as_const(_items)) {
        itemRows.append(item.row);
        ends.append(item.nEnd);
    }
    waitForNextEnd(*rows, ends);
    const bool bShowsThem = !_items.isEmpty() && _shownRows.are(itemRows);
    // The same items are filled in again only to select the one for which the player was sent here.
    if (bShowsThem && !linkedItem())
        return;
    _shownRows = itemRows;
    if (_items.isEmpty()) {
        _shelf->hide();
        return _read.showEmpty(u"text_no_offers"_s);
    }
    _shelf->show();
    fillOptions();
    fillList();
    markOffers();
    // A tap that has just begun is lost: the product under the finger may be another one now, or have another price.
    Pointer::getInstance()->cameUp(this);
}

void GUIStandardShopTab::fillOptions()
{
    if (!_options)
        return;
    const auto hasItems = [this](int nOption) {
        return std::ranges::any_of(_items, [=](const ShopItem& item) { return item.nOption == nOption; });
    };
    const int nAll = _options->getNumTabs();
    for (int i = 0; i < nAll; ++i) {
        GUIInteractiveScrollItem* const option = _options->getElementAt(i);
        hasItems(i) ? option->enable() : option->disable();
    }
    const ShopItem* const wanted = itemToSelect();
    const int nBefore = _options->getSelectedIndex();
    int nOption = wanted ? wanted->nOption : nBefore >= 0 ? nBefore : nPreferredOption();
    // If that option has no items, takes the first one that has some.
    for (int i = 0; i < nAll && !hasItems(nOption); ++i)
        nOption = i;
    constexpr bool TellsChange = true;
    _options->select(nOption, !TellsChange);
}

void GUIStandardShopTab::fillList()
{
    const int nOption = _options ? _options->getSelectedIndex() : 0;
    _shelfItems.clear();
    std::ranges::copy_if(_items, std::back_inserter(_shelfItems),
                         [=](const ShopItem& item) { return item.nOption == nOption; });
    const QString sSelected = itemToSelect() ? itemToSelect()->sId : QString();
    // From now on the player's own choice counts.
    _linkedIds.clear();
    _list->clearAllElements();
    int nSelected = 0;
    for (const ShopItem& item : std::as_const(_shelfItems)) {
        const auto tile = make<GUIShopItem>(_list->getContent(), item);
        tile->setSize();
        _list->addElement(tile);
        if (item.sId == sSelected)
            nSelected = _list->getNumTabs() - 1;
    }
    _list->select(nSelected);
}

void GUIStandardShopTab::onItem()
{
    _chosen = _shelfItems.at(_list->getSelectedIndex());
    showItem(_chosen);
}

void GUIStandardShopTab::markOffers()
{
    for (int i = 0; _options && i < _options->getNumTabs(); ++i)
        _options->handleOfferState(i, hasOffer(i));
}

void GUIStandardShopTab::lockDuringPurchase() { _list->setInteraction(!ShopPurchase::getInstance()->isRunning()); }
