#include "frame/news/container/TileEventContainers.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "frame/news/container/EventTileList.h"
#include "frame/news/container/TextContainer.h"
#include "frame/rewards/RewardView.h"
#include "game/gateway/ArenaGateway.h"
#include "game/records/DataCareer.h"
#include "game/records/DataNews.h"
#include "game/records/DataReward.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

// What is finished

void FinishedEventContainer::buildContent()
{
    constexpr int BuildingsShown = 2, ProductsShown = 4;
    const QList<Value> buildings = eventValue(u"arena_building_ids"_s).values(),
                       products = eventValue(u"slots"_s).values();
    if (buildings.isEmpty() && products.isEmpty())
        return;
    const auto list = make<EventTileList>(this);
    list->bIsBare = !products.isEmpty();
    list->setSize(_width - 2 * Margin);
    for (const Value& oId : buildings)
        list->addRow(DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(oId.toUInt()));
    for (const Value& product : products)
        list->addProduct(product);
    list->showTiles(products.isEmpty() ? BuildingsShown : ProductsShown);
    addRow({list});
}

// A new level

void LevelEventContainer::buildContent()
{
    // The new level is the first value of the event's texts.
    const Value oLevel = eventValue(u"0"_s);
    if (oLevel.isNone())
        return buildRest();
    _featuresCall.start(ArenaGateway::featuresOf(oLevel.toInt()), {this, &LevelEventContainer::onFeatures},
                        untold(this, &LevelEventContainer::buildRest), u"GetCareerFeatures"_s);
    // The answer may have come at once. Then there is nothing to wait for.
    if (_bFeaturesAreRead)
        return;
    startWaiting();
    // The log shows all of it at once.
    if (!bIsInBubble())
        hide();
}

void LevelEventContainer::onFeatures(const Ref<DataVect>& records)
{
    constexpr int Shown = 2;
    const auto features = records->getElements<Data_career_feature>();
    if (!features.isEmpty()) {
        const auto caption = makeText(this, {Margin, below(), _width - 2 * Margin}, greyText().pixels(TextSize).bold(),
                                      u"label_unlocked_caps"_s);
        endAt(caption->y() + caption->textHeight());
        const auto list = make<EventTileList>(this);
        list->setSize(_width - 2 * Margin);
        for (const Ref<Data_career_feature>& feature : features)
            list->addRow(feature->dataEntity);
        list->showTiles(Shown);
        addRow({list});
    }
    buildRest();
}

void LevelEventContainer::buildRest()
{
    stopWaiting();
    show();
    _bFeaturesAreRead = true;
    if (!rewards().isEmpty())
        buildBonus();
    // While build() is running, it builds the buttons itself.
    if (!bIsBuilt())
        return;
    buildButtons();
    dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
}

// Returns what the box for the bonus says; nothing for rewards that the client does not know.
static QString bonus(const Data_reward& reward)
{
    if (const auto* trophy = as<Data_trophy_type>(reward.v_dataEntity))
        return GLocale::getLang(u"label_trophy_"_s + trophy->name);
    static constexpr Literal Known[] = {u"stars", u"money",       u"career_points",
                                        u"card",  u"boosterpack", u"premium_account"};
    return std::ranges::find(Known, reward.reward_type) != std::end(Known) ? RewardView::value(reward) : QString();
}

void LevelEventContainer::buildBonus()
{
    const Data_reward& reward = *rewards().first();
    const auto text = makeText(this, {Margin, below(), _width - 2 * Margin}, greyText().pixels(TextSize).wrapped(),
                               u"text_levelupbonus"_s);
    endAt(text->y() + text->textHeight());
    EventFigure figure = {.sCaption = {}, .sValue = bonus(reward), .nValueColor = UtilsColor::COLOR_GRAY_MIDDLE};
    if (reward.reward_type == u"stars") {
        figure.sIcon = u"icons/header_star.swf"_s;
        figure.nIconColor = UtilsColor::COLOR_GOLD;
    }
    const auto box = make<TextContainer>(this, QList<EventFigure>{figure});
    box->setSize(_width - 2 * Margin);
    addRow({box});
}

void LevelEventContainer::buildButtons()
{
    if (_bFeaturesAreRead)
        SimpleEventContainer::buildButtons();
}
