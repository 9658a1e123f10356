/*
 * Lists what scratch cards can bring: the main prize on top, with a countdown while a promotion
 * runs, and the other prizes in a scroll pane below. update() runs at the start and on each
 * notification about the config, and rebuilds both panels only if something shown has changed.
 * When a promotion ends, askForPrizes() requests the prizes again, either from update() or a
 * little after the countdown has finished.
 */
#include "views/career/screens/tombola/GUITombolaScratchCardRightContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "game/gateway/TombolaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITextCounter.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/time/Tween.h"
#include "views/career/screens/tombola/GUITombolaPrizeElement.h"

#include <numbers>

static constexpr double Margin = 12, Inset = 10, TOP_CONTAINER_HEIGHT = 176;

void GUITombolaScratchCardRightContainer::build()
{
    GUI_KQ_Container::build();
    setLocaTitle(u"label_rewards_caps"_s);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventLotteryBoothConfig::TYPE,
                                                        {this, &GUITombolaScratchCardRightContainer::update});
    // The listener reports later changes only, so the first content is built here.
    update();
}

void GUITombolaScratchCardRightContainer::update()
{
    // This needs a config to be there. GUIScreenTombola makes its tabs, and with them this panel,
    // only if it has found one.
    const Data_v_config_lottery_booth& booth = *DataStorage::dataConfigLotteryBooth();
    const qint64 nSeconds = secondsLeft(booth.promo_end);
    // An end of 0 means that there is no promotion, so this and bIsOver are both false then.
    // Otherwise the promotion still runs at 0 seconds left and is over from -1 on.
    const bool bIsPromotion = booth.promo_end > 0 && nSeconds >= 0;
    const bool bIsOver = booth.promo_end > 0 && nSeconds < 0;
    // Asks once for each end, since the answer may still name the promotion that is over.
    if (bIsOver && std::exchange(_nAskedAfter, booth.promo_end) != booth.promo_end)
        askForPrizes();
    // If nothing has changed, the list stays: the player may be moving it.
    const QString sShown = booth.oData().dump() + QString::number(bIsPromotion);
    // The text holds the whole config and a 1 or 0 for the promotion. The digit makes the panels
    // be rebuilt without the countdown when the time has run out but the config is still the same.
    if (std::exchange(_sShown, sShown) == sShown)
        return;
    // The exchange empties _panels before addPanel() fills it again, so the list holds just the
    // two current panels.
    for (const Ref<GUIElement>& panel : std::exchange(_panels, {}))
        panel->destroy();
    const double w = getContainerWidth() - 2 * Margin;
    const auto addPanel = [&](double y, double h, const QString& sTitle) {
        const auto panel = make<GUIInfoContainer>(getContainer());
        panel->setSize(w, h);
        panel->move(Margin, y);
        panel->setLocaTitle(sTitle);
        _panels.push_back(panel);
        return panel;
    };
    const auto top = addPanel(Margin, TOP_CONTAINER_HEIGHT, u"label_main_price"_s);
    constexpr bool IsMainPrize = true;
    const auto main = make<GUITombolaPrizeElement>(top->getContainer(), IsMainPrize);
    main->setSize(w - 2 * Inset, top->getContainerHeight() - 2 * Inset);
    main->move(Inset, Inset);
    main->setData(*booth.main_price);
    if (bIsPromotion)
        buildCountdown(top, nSeconds);

    constexpr double PrizeHeight = 80;
    // The lower panel begins below the top one with a margin above and below that: 176 + 2 * 12 =
    // 200. It reaches down to one margin above the container's end.
    const double y = TOP_CONTAINER_HEIGHT + 2 * Margin;
    const auto bottom = addPanel(y, getContainerHeight() - y - Margin, u"label_more_prices"_s);
    const auto ground = make<GUIDarkContent>(bottom->getContainer());
    ground->styleGUIContent()->rounding.setAll(0);
    ground->setSize(w - 2 * Inset, bottom->getContainerHeight() - 2 * Inset);
    ground->move(Inset, Inset);
    const auto pane = make<GUIBlittedScrollPane>(ground->getContainer());
    pane->styleGUIBlittedScrollPane()->nMarginBottom = Inset;
    pane->setSize(ground->width(), ground->height());
    double yPrize = Inset;
    for (const Ref<PrizeConfig>& prize : booth.secondary_prices) {
        const auto element = make<GUITombolaSecondaryPrizeElement>(pane->getContainer());
        element->setSize(pane->getContainerWidth() - 2 * Inset, PrizeHeight);
        element->move(Inset, yPrize);
        element->setData(*prize);
        // The prizes follow at y = 10, 100, 190 and so on, each 80 high with 10 between them.
        yPrize += PrizeHeight + Inset;
    }
    pane->update();
}

// Builds the countdown over the right end of the title.
void GUITombolaScratchCardRightContainer::buildCountdown(GUIInfoContainer* panel, qint64 nSeconds)
{
    constexpr double COUNTDOWN_WIDTH = 140, Slant = 25, Height = 24, Edge = 8;
    const Ref<KQSprite> badge = SpritePool::getSprite(panel);
    badge->x(panel->width() - COUNTDOWN_WIDTH);
    Pen pen(badge);
    pen.beginFill(ColorGradientDescriptor{{0xE65351, 0xC91506}, {1, 1}, {0, 255}, std::numbers::pi / 2},
                  {0, 0, COUNTDOWN_WIDTH, Height});
    pen.moveTo(0, 0);
    // The badge lies in the panel's upper right corner, so its own corner takes over the panel's
    // radius. A square one would stick out.
    const double nRadius = panel->styleGUIContainer()->rounding.nTR;
    pen.lineTo(COUNTDOWN_WIDTH - nRadius, 0);
    pen.curveTo({COUNTDOWN_WIDTH, nRadius}, {COUNTDOWN_WIDTH, 0});
    pen.lineTo(COUNTDOWN_WIDTH, Height);
    // The lower edge stops at 25 and the outline returns from there to 0, 0, which gives the badge
    // its slanted left side.
    pen.lineTo(Slant, Height);
    pen.lineTo(0, 0);
    pen.endFill();
    const auto counter = make<GUITextCounter>(badge);
    // The assignment goes through the base type, so it replaces only the TextLook part of the
    // style and leaves the counter's other settings alone.
    static_cast<TextLook&>(*counter->styleGUIText()) = whiteText().bold().right().vAlign(GUI_Enum_Alignment::MIDDLE);
    counter->styleGUITextCounter()->bResizeText = false;
    counter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    // The text keeps clear of the slant at the left and of the edge at the right: 140 - 25 - 8 =
    // 107.
    counter->setSize(COUNTDOWN_WIDTH - Slant - Edge, Height);
    counter->move(Slant, 0);
    // The countdown goes by whole seconds and may end one before the promotion does.
    constexpr double UntilItIsOver = 2;
    // This way of asking leaves _nAskedAfter alone. If update() then still finds the promotion
    // that is over, it asks once more and not again for that end.
    counter->addEventListener(
        ElementEvent::COMPLETE_EVENT,
        {this, [this] {
             delayedCall(UntilItIsOver, {this, &GUITombolaScratchCardRightContainer::askForPrizes});
         }});
    // The counter gets the seconds that are left, not the moment of the end.
    counter->startCounter(qint32(nSeconds));
}

void GUITombolaScratchCardRightContainer::askForPrizes()
{
    // Nothing is done with the answer here. A changed config reaches this panel through the
    // notification that update() listens to.
    _refreshing.start(TombolaGateway::scratchCardPrizes(), {}, untold(), u"lottery_refresh"_s);
}
