#include "frame/cardDeck/GUICardDeck.h"

#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/style/GameStyle.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/MakeText.h"
#include "core/util/KQSound.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUIBoosterCardsPage.h"
#include "frame/cardDeck/GUIBoosterFireUnwarp.h"
#include "frame/cardDeck/GUIBoosterPackPage.h"
#include "frame/cardDeck/GUICardDeckPageControl.h"
#include "frame/cardDeck/GUICardDeckTurn.h"
#include "frame/cardDeck/GUICardStackPage.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "runtime/time/Tween.h"

namespace {

constexpr double Width = GameStyle::VIEW_WIDTH, Height = 533;
constexpr double LeftX = 78, RightX = 508, PagesY = 50;
// The x of the book's right half, which alone is shown beside a card mask, and the width of the shadow there.
constexpr double Spine = 423, SpineShadow = 24;
// The y of the background, and the x of the axis about which pages turn.
constexpr double Top = -2, TurnAxis = 361;

} // namespace

void GUICardDeck::init()
{
    GUIElement::init();
    _width = Width;
    _height = Height;
}

void GUICardDeck::build()
{
    _spBook = SpritePool::getSprite(this);
    _imgBackground = make<GUIImage>(_spBook);
    _imgBackground->styleGUIImage()->nTimeFadeIn = 0;
    _imgBackground->setSize(Width - 2, Height + 1);
    _imgBackground->move(1, Top);
    _imgBackground->loadImage(u"images/card_deck_bg_action.swf"_s);
    // The background takes the taps that would otherwise go through the book to what lies beneath it.
    _imgBackground->mouseEnabled(true);

    _spPages = SpritePool::getSprite(_spBook);
    buildPages();
    buildControls();
    _turn = make<GUICardDeckTurn>(_spBook, _imgBackground);
    _turn->setSize();
    _turn->move(TurnAxis, Top);
    _turn->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUICardDeck::onTurned});

    _shSpineShadow = ShapePool::getShape(_spBook);
    Pen(_shSpineShadow)
        .drawRect(Spine, -2, SpineShadow, Height + 2,
                  ColorGradientDescriptor{{0x444444, 0x444444}, {0.75, 0}, {0, 255}, 0});
    _shMaskHalfSide = ShapePool::getShape(_spBook);
    // Only the shape of the mask counts: its colour is never seen.
    Pen(_shMaskHalfSide).drawRect(Spine, -10, Width - Spine + 10, Height + 20, {0xFFFF00, 0});
    setToHalfSideMode(false);
    _unwarpLayer = make<GUIBoosterFireUnwarp>(this);
    _unwarpLayer->setSize(Width, Height);

    GUIDragManagerCard* const manager = GUIDragManagerCard::getInstance();
    manager->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &GUICardDeck::refreshCards});
    manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUICardDeck::refreshCards});
    auto* const packs = CardDeckBoosterController::getInstance();
    packs->addEventListener(CardDeckBoosterController::UNPACKED, {this, &GUICardDeck::onUnpacked});
    packs->addEventListener(CardDeckBoosterController::SORTED, {this, &GUICardDeck::onSorted});
    // The player may have opened a pack in an earlier book, which ended before he had looked through the cards. They
    // are shown in this one.
    if (!packs->unpackedCards().isEmpty())
        onUnpacked();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCardStack::TYPE,
                                                        {this, &GUICardDeck::refreshCards});
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_CARD_DECK_BUILT);
}

void GUICardDeck::addPage(GUICardDeckPage* page, int nPageNumber)
{
    page->setSize();
    page->setPageNumber(nPageNumber);
    page->hide();
    _pages.append(page);
}

// Builds the pages. Each category begins on a left page, so that some right pages stay blank.
void GUICardDeck::buildPages()
{
    _packPage = make<GUIBoosterPackPage>(_spPages);
    addPage(_packPage, 1);
    _cardsPage = make<GUIBoosterCardsPage>(_spPages);
    addPage(_cardsPage, 2);
    const auto addStacks = [this](const QString& sContext, const QList<qint64>& aCardIds) {
        addPage(make<GUICardStackPage>(_spPages, sContext, aCardIds), int(_pages.size()) + 1);
    };
    for (const Value& entry : DataStorage::dataConfigGame()->card_deck_structure.values()) {
        const QString sContext = entry.at(0).toText();
        if (_pages.size() % 2 == 1 && _pages.last()->sContext() != sContext)
            addStacks(_pages.last()->sContext(), {});
        QList<qint64> aCardIds;
        for (const Value& nCardId : entry.at(1).values())
            aCardIds.append(nCardId.toUInt());
        addStacks(sContext, aCardIds);
    }
    // The last right page stays blank too if it is not needed, and has no number.
    constexpr int WithoutNumber = 0;
    if (_pages.size() % 2 == 1)
        addPage(make<GUICardStackPage>(_spPages, _pages.last()->sContext(), QList<qint64>()), WithoutNumber);
}

Ref<GUIImage> GUICardDeck::addButton(const QString& sImage, double x, double y, double w, double h)
{
    const auto image = make<GUIImage>(_spBook);
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(w, h);
    image->move(x, y);
    image->setClickable(true);
    image->loadImage(sImage);
    return image;
}

void GUICardDeck::buildControls()
{
    constexpr double StepperWidth = 100, StepperHeight = StepperWidth / 1.4, CloseSize = 18;
    _imgPrevPage =
        addButton(u"images/card_deck_prev_page.swf"_s, 20, Height - StepperHeight, StepperWidth, StepperHeight);
    _imgPrevPage->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeck::onPrevPage});
    _imgNextPage =
        addButton(u"images/card_deck_next_page.swf"_s, 780, Height - StepperHeight, StepperWidth, StepperHeight);
    _imgNextPage->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeck::onNextPage});

    _btnClose = make<GUIWindowCloseButton>(_spBook, BuildLater);
    setUpButton(*_btnClose, {854, 6, CloseSize, CloseSize}, {}, {this, &GUICardDeck::onClose});

    _txtCategory = makeText(_spBook, {LeftX, 18}, greyText());
    buildCategories(663, 12);
}

void GUICardDeck::buildCategories(double x, double y)
{
    constexpr double Icon = 25, Gap = 8;
    for (const QString sContext : PAGE_CONTEXT) {
        const Ref<GUIImage> icon = addButton(u"icons/cd_"_s + sContext + u".swf"_s, x, y, Icon, Icon);
        icon->styleGUIImage()->bImageCentered = true;
        // Widens the area for taps, up to the next icon.
        icon->setClickable(true, Icon + Gap);
        icon->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeck::onCategory});
        _categories.append(icon);
        x += Icon + Gap;
    }
}

void GUICardDeck::control(const Ref<GUICardDeckPageControl>& control)
{
    _control = control;
    _control->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeck::onControl});
}

void GUICardDeck::onDestroy()
{
    // A pack that burns and an open card mask end with the book. Cards that the player has not looked through yet are
    // shown in the next book.
    onClose();
    GUIElement::onDestroy();
}

// Opening and closing

void GUICardDeck::hide()
{
    _turn->finish();
    _unwarpLayer->finish();
    if (_control)
        _control->resetAllPressedHighlights();
    GUIElement::hide();
    for (const Ref<GUICardDeckPage>& page : _pages)
        page->onCardDeckHide();
    setToHalfSideMode(false);
}

void GUICardDeck::showControl() { _control->show(); }

void GUICardDeck::setToHalfSideMode(bool bHalfSideMode)
{
    if (bHalfSideMode != _bHalfSideMode)
        _turn->finish();
    _bHalfSideMode = bHalfSideMode;
    _spBook->x(bHalfSideMode ? -Spine : 0);
    _spBook->mask(bHalfSideMode ? _shMaskHalfSide.get() : nullptr);
    _shMaskHalfSide->visible(bHalfSideMode);
    _shSpineShadow->visible(bHalfSideMode);
    _imgPrevPage->move(bHalfSideMode ? Spine + 20 : 20);
}

void GUICardDeck::openPageFromCard(const Data_card& card)
{
    const auto page = std::ranges::find_if(_pages, [&](const auto& page) { return page->hasCard(card.card_id); });
    if (page == _pages.end())
        return;
    // A single card is shown on its page alone, even if no card mask lies beside it, as after a link in the news.
    setToHalfSideMode(true);
    open(int(page - _pages.begin()));
}

void GUICardDeck::openPageFromCategory(const QString& sCategory)
{
    const auto isOfCategory = [&](const auto& page) { return page->sContext() == sCategory; };
    // A new club's first cards may lie further back than the first page.
    auto page = std::ranges::find_if(_pages, [&](const auto& page) { return isOfCategory(page) && !page->bIsBlank(); });
    if (page == _pages.end())
        page = std::ranges::find_if(_pages, isOfCategory);
    if (page == _pages.end())
        return;
    // The packs need both halves of the book, so the card mask that covers one of them is closed.
    if (sCategory == KQ_Enum_CardDeckContext::BOOSTER)
        GUICardMaskManager::getInstance()->closeCurrent();
    setToHalfSideMode(GUICardMaskManager::getInstance()->currCardMaskWindow());
    const int nIndex = int(page - _pages.begin());
    // Of two pages that lie side by side, the left one has an even index.
    open(_bHalfSideMode ? nIndex : nIndex - nIndex % 2);
}

void GUICardDeck::open(int nIndex)
{
    showPage(nIndex);
    show();
}

// The pages

bool GUICardDeck::bIsSeenTurning() const
{
    // If one of the pages is in view already, the other half of the book only comes or goes, and nothing turns.
    const auto bIsNew = [](const Ref<GUICardDeckPage>& page) { return !page->bIsVisible(); };
    return Settings::ANIMATIONS_ON() && bIsVisible() && _imgBackground->bIsComplete() &&
           std::ranges::all_of(_pages.mid(_nCurrentPage, nPagesShown()), bIsNew);
}

void GUICardDeck::showPage(int nIndex)
{
    // A card mask may ask once more for the page to which the book is turning.
    if (_turn->bIsTurning() && nIndex == _nCurrentPage)
        return;
    _turn->finish();
    const bool bForwards = nIndex > std::exchange(_nCurrentPage, nIndex);
    // The opening of a pack is shown on the first page only.
    if (!isShown(0))
        _unwarpLayer->finish();
    const bool bTurns = bIsSeenTurning();
    GUICardDeckTurn::Pages before;
    for (int i = 0; i < _pages.size(); ++i) {
        GUICardDeckPage* const page = _pages[i];
        if (isShown(i)) {
            const PageSide side = _bHalfSideMode ? PageSide::Alone : i == nIndex ? PageSide::Left : PageSide::Right;
            page->place(side == PageSide::Left ? LeftX : RightX, PagesY, side);
            page->show();
        } else if (page->bIsVisible() && bTurns) {
            before.append(page);
        } else if (page->bIsVisible()) {
            page->hide();
        }
    }
    _imgPrevPage->bIsVisible(nIndex > 0);
    _imgNextPage->bIsVisible(nIndex + nPagesShown() < _pages.size());
    if (!bTurns)
        return onTurned();

    // The category's name stands above the left page. Turning back uncovers that page at once, so the name changes
    // before the turn ends.
    constexpr double UntilName = 0.15;
    if (!bForwards)
        delayedCall(UntilName, {this, &GUICardDeck::showCategoryName});
    // Nobody means to tap on a card that he does not see yet.
    _spPages->mouseChildren(false);
    _turn->turn(before, _pages.mid(nIndex, nPagesShown()), bForwards);
}

void GUICardDeck::onTurned()
{
    cancelDelayedCall({this, &GUICardDeck::showCategoryName});
    _spPages->mouseChildren(true);
    showCategory();
    markDraggableCards();
}

void GUICardDeck::showCategory()
{
    constexpr Rgb Selected = 0x878787, Other = 0xBCBCBC;
    showCategoryName();
    for (int i = 0; i < _categories.size(); ++i) {
        const bool bSelected = _pages[_nCurrentPage]->sContext() == PAGE_CONTEXT[i];
        _categories[i]->colorTransform(tint(bSelected ? Selected : Other));
    }
}

void GUICardDeck::showCategoryName()
{
    _txtCategory->setText(_pages[_nCurrentPage]->getPageName());
    _txtCategory->move(_bHalfSideMode ? RightX : LeftX);
}

void GUICardDeck::onNextPage()
{
    if (!_turn->bIsTurning())
        showPage(_nCurrentPage + nPagesShown());
}

void GUICardDeck::onPrevPage()
{
    if (_turn->bIsTurning())
        return;
    // The packs are opened by their category, which makes room for both of their pages.
    if (_bHalfSideMode && _pages[_nCurrentPage - 1]->sContext() == KQ_Enum_CardDeckContext::BOOSTER)
        return openPageFromCategory(KQ_Enum_CardDeckContext::BOOSTER);
    showPage(_nCurrentPage - nPagesShown());
}

void GUICardDeck::onClose()
{
    hide();
    GUICardMaskManager::getInstance()->closeCurrent();
}

void GUICardDeck::openCategory(int nCategory)
{
    GUICardMaskManager::getInstance()->closeCurrent();
    openPageFromCategory(PAGE_CONTEXT[nCategory]);
}

void GUICardDeck::onCategory(const ElementEvent& event)
{
    KQSound::getInstance()->play(u"sounds/sfx_klik1.mp3"_s);
    openCategory(int(_categories.indexOf(as<GUIImage>(event.element()))));
}

void GUICardDeck::onControl() { openCategory(_control->nCurrentTabIndex()); }

// Packs

void GUICardDeck::onUnpacked()
{
    // A page may be turning just now. What counts is where the book will lie.
    _turn->finish();
    const auto* packs = CardDeckBoosterController::getInstance();
    const bool bAllAtOnce = packs->bAllUnpacked();
    _cardsPage->setCards(packs->unpackedCards(), bAllAtOnce, bIsVisible() && _cardsPage->bIsVisible());
    if (bAllAtOnce)
        return _packPage->showCardTable();
    _unwarpLayer->unpack(_packPage->currentBoosterPack(), _cardsPage);
    // If the player has left the page meanwhile, the pack does not burn: he finds the cards unpacked.
    if (!bIsVisible() || !_packPage->bIsVisible())
        _unwarpLayer->finish();
}

void GUICardDeck::onSorted()
{
    // When all packs were opened at once, the cards are too many to let each of them fly.
    if (bIsVisible() && !CardDeckBoosterController::getInstance()->bAllUnpacked())
        _unwarpLayer->flyToCategories(*_cardsPage, *_control);
    _cardsPage->clear();
    _packPage->showPacks();
}

// The cards

GUIDragTargetSlot* GUICardDeck::getDefaultSlot(const Data_card& card) const
{
    for (const Ref<GUICardDeckPage>& page : _pages) {
        if (GUIDragTargetSlot* slot = page->getSlot(card.card_id))
            return slot;
    }
    return nullptr;
}

void GUICardDeck::refreshCards()
{
    // A card in flight would be counted neither in the book nor in the card mask. When it arrives, this function is
    // called again.
    if (!bIsVisible() || _nCurrentPage < 0 || GUIDragManagerCard::getInstance()->bHasItemsOnTheirWay())
        return;
    for (int i = 0; i < _pages.size(); ++i) {
        if (isShown(i))
            _pages[i]->updateCardStacks();
    }
    markDraggableCards();
}

// Lets the player drag only those cards that fit the slot of the open card mask.
void GUICardDeck::markDraggableCards()
{
    // While a page turns, its cards stay unmarked: onTurned() calls this function again.
    if (_turn->bIsTurning())
        return;
    const GUICardMaskWindow* mask = GUICardMaskManager::getInstance()->currCardMaskWindow();
    const GUICardMaskRegisterCard* tab = mask ? mask->currentTab() : nullptr;
    const auto* policy = tab && tab->cardSlot()->bIsOpen()
                             ? as<const DragItemPolicyCardMask>(tab->cardSlot()->itemPolicy().get())
                             : nullptr;
    for (const Ref<GUICardDeckPage>& page : _pages)
        page->markDraggableCards(policy);
}
