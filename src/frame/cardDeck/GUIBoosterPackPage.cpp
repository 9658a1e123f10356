#include "frame/cardDeck/GUIBoosterPackPage.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIElementScrollList.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUIBoosterCardTable.h"
#include "frame/cardDeck/GUIBoosterSlide.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

namespace {

// The size of the grey panel on which the packs stand.
constexpr double PanelWidth = 360, PanelHeight = 368;
constexpr double OutsideX = -40, OutsideWidth = 390;
constexpr int PacksPerSlide = 4;

// Returns the place of a pack; two stand in a row.
QPointF placeOfPack(int nIndex) { return {72. + 120 * (nIndex % 2), 13. + 170 * (nIndex / 2)}; }

// An opened pack has burned, and knows no longer what it was.
bool bIsOpened(const Ref<GUIBoosterPack>& pack) { return pack->oBooster().isNone(); }

qint64 idOf(const GUIBoosterPack& pack) { return pack.oBooster()[u"boosterpackAccountId"_s].toUInt(); }

// Lets a panel stand out from the page.
void glow(const GUI_KQ_Content& panel)
{
    if (Settings::FILTER_ON())
        panel.getBGContainer()->filters(
            {GlowFilter{.color = 0xAAAAAA, .alpha = 0.5, .blurX = 6, .blurY = 6, .strength = 2, .quality = 1}});
}

} // namespace

GUIBoosterPackPage::GUIBoosterPackPage(Sprite* spParent) : GUICardDeckPage(spParent, KQ_Enum_CardDeckContext::BOOSTER)
{}

QString GUIBoosterPackPage::getPageName() const { return GLocale::getLang(u"label_boosterpack_caps"_s); }

void GUIBoosterPackPage::build()
{
    constexpr double OutsideY = -2, OutsideHeight = 436, Inside = 15, Gap = 10, Corner = 5;
    GUICardDeckPage::build();
    _panel = make<GUI_KQ_Content>(this);
    _panel->styleGUIContent()->rounding.setAll(Corner);
    _panel->setSize(OutsideWidth, OutsideHeight);
    _panel->move(OutsideX, OutsideY);
    glow(*_panel);
    const Ref<KQSprite> packs = SpritePool::getSprite(_panel->getContainer());
    packs->x(Inside);
    packs->y(Inside);
    Pen(packs).drawRoundRect(0, 0, PanelWidth, PanelHeight, Rounding(Corner, Corner, Corner, Corner),
                             UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
    _list = make<GUIElementScrollList>(packs);
    _list->styleGUIElementScrollList()->nNumVisibleElements = 1;
    _list->styleGUIElementScrollList()->nElementWidth = PanelWidth;
    _list->styleGUIElementScrollList()->nElementHeight = PanelHeight;
    _list->setSize(PanelWidth, PanelHeight);

    _btnUnpackAll =
        makeButton<GUIOrderButton<>>(packs, {}, u"label_unwrapall_caps"_s, {this, &GUIBoosterPackPage::onUnpackAll});
    _btnUnpackAll->move(PanelWidth - _btnUnpackAll->width(), PanelHeight + Gap);

    makeText(packs, {0, _btnUnpackAll->y(), _btnUnpackAll->x() - Gap, _btnUnpackAll->height()},
             colorText(UtilsColor::COLOR_GRAY_DARK).wrapped(2), u"text_unwrapcards"_s);

    auto* const controller = CardDeckBoosterController::getInstance();
    controller->addEventListener(CardDeckBoosterController::PACKS, {this, &GUIBoosterPackPage::updatePacks});
    controller->addEventListener(CardDeckBoosterController::PACKS_REFUSED, {this, &GUIBoosterPackPage::onRefused});
    controller->addEventListener(CardDeckBoosterController::UNPACKING_CHANGED,
                                 {this, &GUIBoosterPackPage::enableUnpackingAll});
    enableUnpackingAll();
}

void GUIBoosterPackPage::show()
{
    GUICardDeckPage::show();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCardDeckBoosterAmount::TYPE,
                                                        {this, &GUIBoosterPackPage::read});
    // Closes the gaps that opened packs have left. One that is just being opened still lies there.
    if (!CardDeckBoosterController::getInstance()->bIsUnpacking())
        buildPacks();
    read();
}

void GUIBoosterPackPage::hide()
{
    GUICardDeckPage::hide();
    NotificationSystem::getInstance()->removeEventListener(GameNotificationEventCardDeckBoosterAmount::TYPE,
                                                           {this, &GUIBoosterPackPage::read});
}

void GUIBoosterPackPage::read() { CardDeckBoosterController::getInstance()->requestBooster(); }

void GUIBoosterPackPage::onRefused()
{
    _read.showFailure([this] { read(); });
}

void GUIBoosterPackPage::updatePacks()
{
    _read.showContent();
    QList<qint64> shown, now;
    for (const Ref<GUIBoosterPack>& pack : _packs) {
        if (!bIsOpened(pack))
            shown.append(idOf(*pack));
    }
    for (const Ref<Data_v_card_deck_booster>& row : CardDeckBoosterController::getInstance()->packs())
        now.append(row->boosterpack_account_id);
    if (now == shown)
        removeOpenedSlide();
    else
        buildPacks();
    enableUnpackingAll();
}

void GUIBoosterPackPage::removeOpenedSlide()
{
    const int nSlide = _list->nMinScrollIndex();
    const QList<Ref<GUIBoosterPack>> onSlide = _packs.mid(nSlide * PacksPerSlide, PacksPerSlide);
    if (_list->getNumTabs() < 2 || !std::ranges::all_of(onSlide, bIsOpened))
        return;
    _packs.remove(nSlide * PacksPerSlide, onSlide.size());
    _list->removeElement(_list->getElementById(nSlide));
}

void GUIBoosterPackPage::buildPacks()
{
    const int nSlide = _list->nMinScrollIndex();
    _list->clearAllElements();
    _packs.clear();
    Ref<GUIElement> slide;
    for (const Ref<Data_v_card_deck_booster>& row : CardDeckBoosterController::getInstance()->packs()) {
        const int nPlace = int(_packs.size()) % PacksPerSlide;
        if (nPlace == 0) {
            slide = make<GUIBoosterSlide>(PanelWidth, PanelHeight);
            slide->setSize();
            _list->addElement(slide.get());
        }
        // A pack of a kind that this client does not know looks like a standard one: it can be opened all the same.
        const bool bIsSpecial = row->boosterpack->type == u"special";
        const auto pack = GUIBoosterpackFactory::createByType(bIsSpecial ? u"special"_s : u"standard"_s, slide);
        pack->styleGUIBoosterPack()->bClickable = true;
        pack->setSize(100, 150);
        const QPointF place = placeOfPack(nPlace);
        pack->move(place.x(), place.y());
        pack->setData(Value::record(
            {{u"dataBooster"_s, row->boosterpack}, {u"boosterpackAccountId"_s, row->boosterpack_account_id}}));
        pack->addEventListener(PointerEvent::CLICK, {this, &GUIBoosterPackPage::onPack});
        _packs.append(pack);
    }
    // Shows the same slide as before, or the last one if there are fewer now.
    if (nSlide > 0 && _list->getNumTabs() > 0)
        _list->scrollToElement(std::min(nSlide, _list->getNumTabs() - 1));
}

void GUIBoosterPackPage::enableUnpackingAll()
{
    const auto* controller = CardDeckBoosterController::getInstance();
    enableIf(_btnUnpackAll, controller->packs().size() > 1 && !controller->bIsUnpacking());
}

void GUIBoosterPackPage::onPack(const Event& event)
{
    auto* const controller = CardDeckBoosterController::getInstance();
    const Ref<GUIBoosterPack> pack = as<GUIBoosterPack>(event.currentTarget());
    if (!pack || controller->bIsUnpacking() || !Pointer::getInstance()->mayOrder())
        return;
    _currentPack = pack.get();
    controller->unpackBooster(idOf(*pack));
}

void GUIBoosterPackPage::onUnpackAll() { CardDeckBoosterController::getInstance()->unpackAllBooster(); }

void GUIBoosterPackPage::showCardTable()
{
    if (!_cardsTable) {
        constexpr double Y = 10, Height = 420;
        _cardsTable = make<GUIBoosterCardTable>(this);
        _cardsTable->setSize(OutsideWidth, Height);
        _cardsTable->move(OutsideX, Y);
        glow(*_cardsTable);
    }
    _cardsTable->fillTable(CardDeckBoosterController::getInstance()->unpackedCards());
    _cardsTable->show();
    _panel->hide();
}

void GUIBoosterPackPage::showPacks()
{
    if (_cardsTable)
        _cardsTable->hide();
    _panel->show();
}

GUIBoosterPack* GUIBoosterPackPage::currentBoosterPack() const { return _currentPack.get(); }
