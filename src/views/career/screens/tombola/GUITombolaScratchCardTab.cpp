#include "views/career/screens/tombola/GUITombolaScratchCardTab.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/lottery/GUIWindowTombolaPrizeLoanPlayer.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLottery.h"
#include "game/records/DataPlayer.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"
#include "views/career/screens/tombola/GUITombolaScratchCard.h"
#include "views/career/screens/tombola/GUIWindowTombolaPrizeUpvaluation.h"
#include "views/career/screens/tombola/ScratchCards.h"

// Returns the prices of the packages in stars, the smallest package first.
static QList<qint64> prices()
{
    const Data_v_config_lottery_booth& booth = *DataStorage::dataConfigLotteryBooth();
    return {booth.price_lottery_booth_ticket_1, booth.price_lottery_booth_ticket_3, booth.price_lottery_booth_ticket_5};
}

static constexpr double FOOTER_HEIGHT = 62, CollectBottom = 16;

// Whether the server has switched the scratch cards off. It does so for a club that has no fair, which is a building.
static bool bIsFairClosed() { return !UtilsViewScreen::whyDisabled(u"career_tombola"_s).isNull(); }

static QString buildingNeeded(const QString& sLocaBuilding)
{
    return GLocale::getLang(u"label_buildingneeded"_s,
                            Value::record({{u"buildingname"_s, GLocale::getLang(sLocaBuilding)}}));
}

void GUITombolaScratchCardTab::build()
{
    _panel = make<GUIInfoContainer>(this);
    _panel->styleGUIInfoContainer()->bDropShadow = _panel->styleGUIInfoContainer()->bDrawPattern = false;
    _panel->setSize(_width, _height - FOOTER_HEIGHT);
    _panel->setLocaTitle(u"label_scratch_my_cards"_s);
    _imgBackground = make<GUIImage>(_panel->getContainer());
    _imgBackground->setSize(_panel->getContainerWidth(), _panel->getContainerHeight());
    _spCards = SpritePool::getSprite(_panel->getContainer());
    _btnCollect =
        makeButton(_panel->getContainer(), {}, u"label_collect_caps"_s, {_cards.get(), &ScratchCards::redeem});
    _btnCollect->move((_panel->getContainerWidth() - _btnCollect->width()) / 2,
                      _panel->getContainerHeight() - _btnCollect->height() - CollectBottom, Rounded);
    buildButtons();

    _cards->reading().panel(_panel);
    _cards->addEventListener(ScratchCards::CHANGED, {this, &GUITombolaScratchCardTab::update});
    _cards->addEventListener(ScratchCards::REDEEMED, {this, &GUITombolaScratchCardTab::onRedeemed});
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventDisabledViews::TYPE, {this, &GUITombolaScratchCardTab::update});
    news->addEventListener(GameNotificationEventLotteryBoothConfig::TYPE, {this, &GUITombolaScratchCardTab::onConfig});
    onConfig();
}

void GUITombolaScratchCardTab::buildButtons()
{
    // The numbers that name the packages in an order. The gateway tells how many cards each one really has, and the
    // button shows that.
    constexpr int Amounts[BUTTONS] = {1, 3, 5};
    constexpr double Gap = 10, Height = 50;
    const double w = std::round((_width - (BUTTONS - 1) * Gap) / BUTTONS);
    for (int i = 0; i < BUTTONS; ++i) {
        const auto button = make<GUISpendStarsButton>(this);
        button->styleGUI_Stars_Button()->bTwoTextLines = true;
        setUpButton(*button, {i * (w + Gap), _height - Height, w, Height}, {}, {}, u"buy%1"_s.arg(Amounts[i]));
        const auto onDecision = [this, nAmount = Amounts[i]](const DecisionEvent& event) {
            if (event.bYes())
                _cards->buy(nAmount);
        };
        // New cards are only for a player who has none. An empty sWhat says that there is nothing to buy.
        button->sells([this, i, nAmount = Amounts[i]] {
            return Deal{.sWhat = _cards->top() ? QString() : u"scratch cards %1"_s.arg(nAmount), .nStars = prices()[i]};
        });
        button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITombolaScratchCardTab::showPrices});
        button->addEventListener(DecisionEvent::EVENT, {this, onDecision});
        _btnsBuy.at(i) = button;
    }
}

void GUITombolaScratchCardTab::onConfig()
{
    const Data_v_config_lottery_booth& booth = *DataStorage::dataConfigLotteryBooth();
    const QList<Value> sizes = booth.ticket_package_sizes.values();
    for (int i = 0; i < BUTTONS; ++i) {
        _btnsBuy.at(i)->bIsVisible(i < sizes.size());
        _btnsBuy.at(i)->setSecondLabel(u"label_scratch_buy_caps"_s, Value::record({{u"num"_s, sizes.value(i)}}));
    }
    showPrices();
    const bool bIsPromotion = booth.promo_end > 0 && secondsLeft(booth.promo_end) > 0;
    _imgBackground->loadImage(bIsPromotion ? booth.scratch_card_background : u"lottery/bg_cards.swf"_s);
    update();
}

void GUITombolaScratchCardTab::showPrices()
{
    for (const Ref<GUISpendStarsButton>& button : _btnsBuy)
        button->setLocaLabel(u"label_starsamount"_s, Value::record({{u"0"_s, button->nCurrStarsValue()}}));
}

void GUITombolaScratchCardTab::update()
{
    updateStack();
    updateButtons();
    if (const Ref<GUIElement> old = std::exchange(_emptyNote, nullptr))
        old->destroy();
    if (_cards->bIsLoaded() && _shown.empty() && !_fading)
        showEmptyNote();
}

// Updates the cards of the stack. One that is there already stays as the player has left it.
void GUITombolaScratchCardTab::updateStack()
{
    std::vector<Ref<GUITombolaScratchCard>> before = std::exchange(_shown, {});
    for (const Ref<ScratchCards::Ticket>& ticket : _cards->stack()) {
        Ref<GUITombolaScratchCard> card;
        const auto known = std::ranges::find(before, ticket->lottery_booth_ticket_id, &GUITombolaScratchCard::nTicket);
        if (known != before.end()) {
            card = *known;
            before.erase(known);
        } else {
            card = make<GUITombolaScratchCard>(_spCards);
            card->addEventListener(ElementEvent::COMPLETE_EVENT, {_cards.get(), &ScratchCards::scratch});
        }
        _shown.push_back(card);
        card->setData(*ticket);
    }
    for (const Ref<GUITombolaScratchCard>& gone : before)
        gone->destroy();
    layOutStack();
}

void GUITombolaScratchCardTab::layOutStack()
{
    // In a large stack the cards lie closer.
    constexpr double Step = 50, Width = GUITombolaScratchCard::WIDTH, Margin = 12;
    const double nRoom = _panel->getContainerWidth() - 2 * Margin - Width;
    const int nBelow = std::max(int(_shown.size()) - 1, 1);
    const double nStep = std::min(Step, nRoom / nBelow);
    for (std::size_t i = 0; i < _shown.size(); ++i) {
        _shown[i]->move(nStep * double(i), 0, Rounded);
        // Lays the card on top of those before it, also if it is in the stack already.
        _spCards->addChild(_shown[i]);
        _shown[i]->enableScratching(i + 1 == _shown.size() && !_cards->bIsBusy());
    }
    _spCards->y(std::round((_panel->getContainerHeight() - _btnCollect->height() - GUITombolaScratchCard::HEIGHT) / 2));
    // While a card fades, the row stays where it is: onFaded() moves it afterwards. A row that is already on its way to
    // this place goes on.
    const double x = std::round((_panel->getContainerWidth() - nStep * (double(_shown.size()) - 1) - Width) / 2);
    if (_fading) {
        _spCards->addChild(_fading);
    } else if (std::exchange(_xRow, x) != x) {
        stopTweens(_spCards);
        _spCards->x(x);
    }
}

void GUITombolaScratchCardTab::updateButtons()
{
    const auto top = _cards->top();
    const bool bIsReading = _cards->reading().isRunning();
    // Without a card the button is disabled. It is even hidden while cards are read, and from the time when the last
    // card is redeemed until the next read or purchase.
    if (bIsReading || _cards->bIsBuying())
        _bHasRedeemed = false;
    _btnCollect->bIsVisible(top || (_cards->bIsLoaded() && !bIsReading && !_bHasRedeemed));
    if (_cards->bIsBusy())
        _btnCollect->disable();
    else if (top && top->status == ScratchCards::Ticket::STATUS_SCRATCHED)
        _btnCollect->enable();
    else
        _btnCollect->disable(GLocale::getLang(u"text_scratch_it"_s));
    for (const Ref<GUISpendStarsButton>& button : _btnsBuy) {
        button->updatePrice();
        if (!_cards->bIsBuying())
            button->endPayment();
        if (top)
            button->disable(GLocale::getLang(u"text_no_scratch_card_buy_possible"_s));
        else if (bIsFairClosed())
            button->disable(buildingNeeded(u"label_buildingcategory_fair"_s));
        else if (!_cards->bIsLoaded() || _cards->bIsBusy())
            button->disable();
        else
            button->enable();
    }
}

void GUITombolaScratchCardTab::showEmptyNote()
{
    constexpr double Share = 0.7, Height = 36, Gap = 4, CounterWidth = 60;
    const double w = std::round(Share * _panel->getContainerWidth());
    const auto panel = make<GUI_KQ_Content>(_panel->getContainer());
    _emptyNote = panel;
    panel->setSize(w, Height);
    panel->move((_panel->getContainerWidth() - w) / 2, (_panel->getContainerHeight() - Height) / 2, Rounded);
    if (bIsFairClosed()) {
        makeText(panel->getContainer(), {0, 0, w, Height}, greyText().center())
            ->setText(buildingNeeded(u"label_fair_caps"_s));
        return;
    }
    const auto text = makeText(panel->getContainer(), {0, 0, Unset, Height}, greyText(), u"text_next_free_scratch"_s);
    const auto counter = make<GUITextCounter>(panel->getContainer());
    TextLook& counterLook = *counter->styleGUIText();
    counterLook = greyBoldText().vAlign(GUI_Enum_Alignment::MIDDLE);
    counter->styleGUITextCounter()->bResizeText = false;
    counter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    counter->setSize(CounterWidth, Height);
    counter->startCounter(qint32(secondsLeft(DataStorage::dataConfigLotteryBooth()->next_free_ticket_stamp)));
    const double x = (w - text->textWidth() - Gap - CounterWidth) / 2;
    text->move(x, Unset, Rounded);
    counter->move(x + text->textWidth() + Gap, 0, Rounded);
}

void GUITombolaScratchCardTab::onRedeemed(const GameDataEvent& event)
{
    const auto& ticket = *as<ScratchCards::Ticket>(event.data());
    _bHasRedeemed = true;
    if (Settings::ANIMATIONS_ON())
        fadeOut(ticket.lottery_booth_ticket_id);
    openPrize(ticket);
}

void GUITombolaScratchCardTab::fadeOut(qint64 nTicket)
{
    constexpr double FadeSeconds = 0.25;
    const auto card = std::ranges::find(_shown, nTicket, &GUITombolaScratchCard::nTicket);
    if (card == _shown.end() || _fading)
        return;
    _fading = *card;
    _shown.erase(card);
    _fading->enableScratching(false);
    tween(_fading, FadeSeconds, {TweenTo::alpha(0)}, {.onComplete = {this, &GUITombolaScratchCardTab::onFaded}});
}

void GUITombolaScratchCardTab::onFaded()
{
    constexpr double MoveSeconds = 0.5;
    std::exchange(_fading, nullptr)->destroy();
    // update() puts the row in its new place at once. It shall glide there from the old one.
    const double xBefore = _spCards->x();
    update();
    _spCards->x(xBefore);
    tween(_spCards, MoveSeconds, {TweenTo::x(_xRow)}, {.ease = Ease::CircInOut});
}

void GUITombolaScratchCardTab::openPrize(const ScratchCards::Ticket& ticket)
{
    const Data_lottery_booth_prize& prize = *ticket.v_dataLotteryBoothPrize;
    if (prize.type == Data_lottery_booth_prize::TYPE_UPVALUATION) {
        const Ref<Data_player> player = DataStorage::dataVectPlayer()->getElementById<Data_player>(ticket.foreign_id);
        if (!player)
            return;
        const auto window = make<GUIWindowTombolaPrizeUpvaluation>();
        // The gateway counts the gain in hundredths.
        window->setData(player, prize.subtype, ticket.value / 100.0);
        endWith(this, window);
    } else if (prize.type == Data_lottery_booth_prize::TYPE_CARD) {
        const Ref<Data_card> card = ConstantDataStorage::dataVectCards()->getElementById<Data_card>(prize.foreign_id);
        // Of all cards only a footballer on loan has a window.
        if (!card || card->subcategory != Data_card::SUBCATEGORY_LOAN_PLAYER)
            return;
        endWith(this, make<GUIWindowTombolaPrizeLoanPlayer>(card));
    }
}
