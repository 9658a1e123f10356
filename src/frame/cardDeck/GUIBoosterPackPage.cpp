#include "frame/cardDeck/GUIBoosterPackPage.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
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
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"

namespace {

constexpr double PanelX = -25, PanelY = 13, PanelWidth = 360, PanelHeight = 368;
constexpr int PacksPerSlide = 4;

// Returns the place of a pack; two stand in a row.
QPointF placeOfPack(int nIndex) { return {72. + 120 * (nIndex % 2), 13. + 170 * (nIndex / 2)}; }

} // namespace

GUIBoosterPackPage::GUIBoosterPackPage(Sprite* spParent) : GUICardDeckPage(spParent, KQ_Enum_CardDeckContext::BOOSTER)
{}

QString GUIBoosterPackPage::getPageName() const { return GLocale::getLang(u"label_boosterpack_caps"_s); }

void GUIBoosterPackPage::build()
{
    constexpr double Gap = 10, Corner = 5;
    GUICardDeckPage::build();
    _spPacks = SpritePool::getSprite(this);
    _spPacks->x(PanelX);
    _spPacks->y(PanelY);
    Pen(_spPacks).drawRoundRect(0, 0, PanelWidth, PanelHeight, Rounding(Corner, Corner, Corner, Corner),
                                UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
    _list = make<GUIElementScrollList>(_spPacks);
    _list->styleGUIElementScrollList()->nNumVisibleElements = 1;
    _list->styleGUIElementScrollList()->nElementWidth = PanelWidth;
    _list->styleGUIElementScrollList()->nElementHeight = PanelHeight;
    _list->setSize(PanelWidth, PanelHeight);

    _btnUnpackAll = makeButton(_spPacks, {}, u"label_unwrapall_caps"_s, {this, &GUIBoosterPackPage::onUnpackAll});
    _btnUnpackAll->move(PanelWidth - _btnUnpackAll->width(), PanelHeight + Gap);

    makeText(_spPacks, {0, _btnUnpackAll->y(), _btnUnpackAll->x() - Gap, _btnUnpackAll->height()},
             colorText(UtilsColor::COLOR_GRAY_DARK).wrapped(2), u"text_unwrapcards"_s);

    auto* const controller = CardDeckBoosterController::getInstance();
    controller->addEventListener(CardDeckBoosterController::PACKS, {this, &GUIBoosterPackPage::updatePacks});
    controller->addEventListener(CardDeckBoosterController::PACKS_REFUSED, {this, &GUIBoosterPackPage::onRefused});
    controller->addEventListener(CardDeckBoosterController::UNPACKING_CHANGED,
                                 {this, &GUIBoosterPackPage::enableUnpackingAll});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCardDeckBoosterAmount::TYPE,
                                                        {this, &GUIBoosterPackPage::read});
    enableUnpackingAll();
}

void GUIBoosterPackPage::show()
{
    GUICardDeckPage::show();
    read();
}

void GUIBoosterPackPage::read() { CardDeckBoosterController::getInstance()->requestBooster(); }

void GUIBoosterPackPage::onRefused()
{
    _read.showFailure([this] { read(); });
}

void GUIBoosterPackPage::updatePacks()
{
    _read.showContent();
    const int nSlide = _list->nMinScrollIndex();
    _list->clearAllElements();
    Ref<GUIElement> slide;
    int nPack = 0;
    for (const Ref<Data_v_card_deck_booster>& row : CardDeckBoosterController::getInstance()->packs()) {
        if (nPack % PacksPerSlide == 0) {
            slide = make<GUIBoosterSlide>(PanelWidth, PanelHeight);
            slide->setSize();
            _list->addElement(slide.get());
        }
        // A pack of a kind that this client does not know looks like a standard one: it can be opened all the same.
        const bool bIsSpecial = row->boosterpack->type == u"special";
        const auto pack = GUIBoosterpackFactory::createByType(bIsSpecial ? u"special"_s : u"standard"_s, slide);
        pack->styleGUIBoosterPack()->bClickable = true;
        pack->setSize(100, 150);
        const QPointF place = placeOfPack(nPack++ % PacksPerSlide);
        pack->move(place.x(), place.y());
        pack->setData(Value::record(
            {{u"dataBooster"_s, row->boosterpack}, {u"boosterpackAccountId"_s, row->boosterpack_account_id}}));
        pack->addEventListener(PointerEvent::CLICK, {this, &GUIBoosterPackPage::onPack});
    }
    // Shows the same slide as before, or the last one if there are fewer now.
    if (nSlide > 0 && _list->getNumTabs() > 0)
        _list->scrollToElement(std::min(nSlide, _list->getNumTabs() - 1));
    enableUnpackingAll();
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
    if (!pack || controller->bIsUnpacking())
        return;
    if (!controller->unpackedCards().isEmpty())
        return controller->sortCards();
    _currentPack = pack.get();
    controller->unpackBooster(pack->oBooster()[u"boosterpackAccountId"_s].toUInt());
}

void GUIBoosterPackPage::onUnpackAll() { CardDeckBoosterController::getInstance()->unpackAllBooster(); }

void GUIBoosterPackPage::showCardTable()
{
    if (!_cardsTable) {
        constexpr double Width = 390, Height = 420;
        _cardsTable = make<GUIBoosterCardTable>(this);
        _cardsTable->setSize(Width, Height);
        _cardsTable->move(-40, 10);
    }
    _cardsTable->fillTable(CardDeckBoosterController::getInstance()->unpackedCards());
    _cardsTable->show();
    _spPacks->visible(false);
}

void GUIBoosterPackPage::showPacks()
{
    if (_cardsTable)
        _cardsTable->hide();
    _spPacks->visible(true);
}

GUIBoosterPack* GUIBoosterPackPage::currentBoosterPack() const { return _currentPack.get(); }
