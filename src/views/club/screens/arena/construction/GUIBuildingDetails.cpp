#include "views/club/screens/arena/construction/GUIBuildingDetails.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/shop/GUIOfferTimer.h"
#include "game/calls/ArenaController.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsAssets.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendMoneyButton.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"
#include "views/club/screens/arena/construction/GUIBuildingMenu.h"
#include "views/club/screens/arena/construction/GUIJobProgress.h"
#include "views/club/screens/arena/construction/GUILuxurySwap.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

namespace {

ArenaController& arena() { return *ArenaController::getInstance(); }

const QString& starIcon()
{
    static const QString path = u"icons/header_star.swf"_s;
    return path;
}

std::array<bool, 4> shortagesOf(const BuildingChoice& choice)
{
    const Price price = choice.price(), other = choice.otherPrice();
    return {price.isMoneyShort(), price.isStarsShort(), other.isMoneyShort(), other.isStarsShort()};
}

// Returns the record that the store has for the plot now. A change may have put a new one into the place of the old
// one.
Ref<Data_club_building> latest(const Ref<Data_club_building>& plot)
{
    auto* const now = DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(plot->club_building_id);
    return now ? Ref(now) : plot;
}

Ref<Data_arena_building> latest(const Ref<Data_arena_building>& building)
{
    auto* const now =
        DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(building->arena_building_id);
    return now ? Ref(now) : building;
}

// An empty element in the place where a button was.
class Place : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override {}
};

} // namespace

void GUIBuildingDetails::build()
{
    GUIDetailsFrame::build();
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUIBuildingDetails::onNotification});
    news->addEventListener(GameNotificationEventArenaBuilding::TYPE,
                           {this, &GUIBuildingDetails::onNotificationBuilding});
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE,
                           {this, &GUIBuildingDetails::onNotificationUpgrades});
    news->addEventListener(GameNotificationEventClubResources::TYPE,
                           {this, &GUIBuildingDetails::onNotificationResources});
    arena().addEventListener(ArenaController::CALL_CONSTRUCTION, {this, &GUIBuildingDetails::onOrdered});
    arena().addEventListener(ArenaController::CALL_ABORT, {this, &GUIBuildingDetails::onChange});
    arena().addEventListener(ArenaController::CALL_VISIBILITY, {this, &GUIBuildingDetails::onChange});
    arena().addEventListener(ArenaController::CALL_REFUSED, {this, &GUIBuildingDetails::onChange});
}

void GUIBuildingDetails::onDestroy()
{
    // These listeners would end by themselves, but only after the parts of this element. An answer that comes in
    // between must not draw the state anew.
    arena().removeEventListener(ArenaController::CALL_CONSTRUCTION, {this, &GUIBuildingDetails::onOrdered});
    arena().removeEventListener(ArenaController::CALL_ABORT, {this, &GUIBuildingDetails::onChange});
    arena().removeEventListener(ArenaController::CALL_VISIBILITY, {this, &GUIBuildingDetails::onChange});
    arena().removeEventListener(ArenaController::CALL_REFUSED, {this, &GUIBuildingDetails::onChange});
    GUIDetailsFrame::onDestroy();
}

void GUIBuildingDetails::setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_arena_building>& building,
                                 const Ref<DataVect>& memory)
{
    _dataClubBuilding = clubBuilding;
    _dataArenaBuilding = building;
    _dataVectBuildingMemory = memory;
    showHeader(buildingThumb(*building, ThumbSize::Large), buildingName(*building, clubBuilding->v_category));
    showDescription(GLocale::getLang(u"label_buildingdescription_caps"_s), buildingDescription(*building));
    redraw();
}

BuildingChoice GUIBuildingDetails::choice() const
{
    return {*_dataClubBuilding, *_dataArenaBuilding, _dataVectBuildingMemory};
}

void GUIBuildingDetails::takeLatestRecords()
{
    _dataClubBuilding = latest(_dataClubBuilding);
    _dataArenaBuilding = latest(_dataArenaBuilding);
}

// Returns the records that decide what is drawn. Values that change all the time are left out: the building's condition
// does not show here, and the bar of a job counts the time by itself.
QList<Ref<Data>> GUIBuildingDetails::records() const
{
    const Ref<Data_club_building> plot = as<Data_club_building>(_dataClubBuilding->clone());
    plot->condition = plot->comfort = plot->stamp = plot->v_progress = 0;
    const bool bIsJobRunning = plot->v_finish_time > 0;
    if (bIsJobRunning)
        plot->build_duration = 0;
    QList<Ref<Data>> records = {plot, _dataArenaBuilding};
    if (_dataVectBuildingMemory)
        records += _dataVectBuildingMemory->vectData();
    return records;
}

void GUIBuildingDetails::refresh()
{
    takeLatestRecords();
    if (!_shown.are(records()))
        redraw();
}

void GUIBuildingDetails::drawState()
{
    takeLatestRecords();
    _shown = records();
    _price = {};

    const BuildingChoice choice = this->choice();
    _shortages = shortagesOf(choice);
    if (choice.isStanding())
        drawCurrent(choice);
    else if (choice.hasJob())
        drawJob();
    else if (choice.isInStock())
        drawRebuild(choice);
    else
        drawPurchase(choice);
    if (isOnOffer(*_dataArenaBuilding) && _price.tag && _price.tag->hasStars())
        drawOffer();
    // Must come last, since whoever hears of the end of a job may close this window.
    if (choice.hasJob() && BuildingJob(*_dataClubBuilding).isOver())
        tellCompletion();
}

void GUIBuildingDetails::drawCurrent(const BuildingChoice& choice)
{
    drawInfo(Info::Current);
    createCloseButton();
    if (choice.hasJob()) {
        drawProgress();
        return drawJobStatus();
    }
    drawStatusBar(styleGUIBuilingDetails()->nColorGreen, WIDTH_SHORT, u"icons/checkmark_on.swf"_s,
                  u"label_actualbuilding"_s);
    // Nothing can be exchanged while something else is being built on the plot. Then the price stands there.
    if (_dataClubBuilding->v_queued > 0)
        drawPrice();
    else if (canBecomeLuxury())
        drawLuxurySwap();
    else
        showPriceArea(false);
}

bool GUIBuildingDetails::canBecomeLuxury() const
{
    return !_dataClubBuilding->v_has_stars_model_building && GUILuxurySwap::bCanSwap(*_dataClubBuilding);
}

// Adds the button for the luxury model. It opens another window, which shows what that costs and asks for the stars.
void GUIBuildingDetails::drawLuxurySwap()
{
    const auto button = makeButton<GUIStarsButton>(priceParts(), {.w = WIDTH_LONG, .h = ButtonHeight},
                                                   u"label_exchange_caps"_s, {this, &GUIBuildingDetails::onSwap});
    moveIntoPriceArea(button);
    const Ref<GUIText> text =
        makeText(priceParts(), {.w = button->x() - 2 * Margin}, colorText(GUIPriceTag::NORMAL).wrapped());
    // The club gets half of its money back for the old building.
    const qint64 nRefund = _dataArenaBuilding->price_ingame / 2;
    text->setLocaText(u"text_exchange"_s, Value::record({{u"amount"_s, Conversion::currency(double(nRefund))}}));
    text->move(Margin, (nPriceHeight() - text->textHeight()) / 2, Rounded);
}

void GUIBuildingDetails::drawJob()
{
    drawInfo(Info::Candidate);
    createCloseButton();
    drawProgress();
    drawJobStatus();
}

void GUIBuildingDetails::drawJobStatus()
{
    const BuildingJob job(*_dataClubBuilding);
    drawStatusBar(styleGUIBuilingDetails()->nColorGreen, WIDTH_SHORT, job.sIcon(),
                  job.isWaiting() ? u"label_pending"_s : job.sText());
}

void GUIBuildingDetails::drawRebuild(const BuildingChoice& choice)
{
    drawInfo(Info::Rebuild);
    // Of a decoration the club can own several, so the bar tells their number.
    const bool bIsCounted = _dataArenaBuilding->v_is_decor && _dataArenaBuilding->level > 0;
    const bool bIsStepDown = choice.isStepDown();
    drawStatusBar(styleGUIBuilingDetails()->nColorBlue, WIDTH_LONG, u"icons/info.swf"_s,
                  bIsCounted    ? u"unique_instockmulti"_s
                  : bIsStepDown ? u"label_step_down"_s
                                : u"unique_instock"_s,
                  Value::record({{u"0"_s, choice.nStock()}}));
    _btnBuy = makeCornerButton<GUI_KQ_Button>(bIsStepDown ? u"label_step_down_caps"_s : u"label_dorebuild_caps"_s,
                                              WIDTH_LONG);
    _btnBuy->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBuildingDetails::onBuy});
    disableWhileBusy(*_btnBuy);
    const Ref<GUIText> text =
        makeText(priceParts(), {.w = nPriceWidth() - 2 * Margin}, colorText(GUIPriceTag::NORMAL).wrapped());
    text->setText(bIsStepDown ? lossText() : GLocale::getLang(u"text_buildingrebuild"_s));
    text->move(Margin, (nPriceHeight() - text->textHeight()) / 2, Rounded);
}

QString GUIBuildingDetails::lossText() const
{
    const auto standing = DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(
        _dataClubBuilding->arena_building_id);
    if (!standing)
        return {};
    return GLocale::getLang(
        u"text_step_down"_s,
        Value::record({{u"building"_s, buildingName(*standing, _dataClubBuilding->v_category)},
                       {u"time"_s, Conversion::secondsTo_HOUR_MIN_SEC(standing->v_modBuildDuration)}}));
}

void GUIBuildingDetails::drawPurchase(const BuildingChoice& choice)
{
    const StyleGUIBuildingDetails& style = *styleGUIBuilingDetails();
    const Price price = choice.price();
    const bool bStarsShort = price.nStars > 0 && price.isStarsShort();
    // While something else is being built on the plot, only the usual price stands there, whatever the player lacks.
    const bool bIsPlotBusy = _dataClubBuilding->v_queued > 0;
    const bool bHasOther = choice.hasOtherPrice() && !bIsPlotBusy;
    // The status bar tells what is short. With two prices each buy button does so by itself.
    const bool bTellsShortage = !choice.hasOtherPrice() && !bIsPlotBusy;
    // The luxury model of what stands here is exchanged for it: so it is there at once, and the old building is paid
    // back.
    const bool bIsExchange = bTellsShortage && canBecomeLuxury() &&
                             _dataClubBuilding->v_stars_model_arena_id == _dataArenaBuilding->arena_building_id;

    drawInfo(bIsExchange ? Info::Exchange : Info::Candidate);
    drawPrice();
    if (choice.isLocked()) {
        drawLock();
    } else if (bTellsShortage && price.nMoney > 0 && price.isMoneyShort()) {
        createCloseButton();
        drawStatusBar(style.nColorRed, WIDTH_SHORT, UtilsAssets::getCurrencyIcon(), u"text_nomoney_short"_s);
        // Red is what the bar names. Stars that are short besides are yellow.
        _price.tag->setColors(style.nColorRed, bStarsShort ? style.nColorYellow : GUIPriceTag::NORMAL);
    } else if (bTellsShortage && bStarsShort) {
        createStarsButton();
        drawStatusBar(style.nColorRed, WIDTH_LONG, starIcon(), u"text_nostars_short"_s);
        _price.tag->setColors(GUIPriceTag::NORMAL, style.nColorRed);
    } else if (bIsExchange) {
        makeCornerButton<GUIStarsButton>(u"label_exchange_caps"_s, WIDTH_SHORT, {this, &GUIBuildingDetails::onSwap});
    } else {
        _btnBuy = makeBuyButton(PriceOption::Usual);
    }
    if (bHasOther)
        drawOtherPrice(choice);
}

void GUIBuildingDetails::drawLock()
{
    const Data_arena_building& building = *_dataArenaBuilding;
    const qint64 nCareerLevel = building.v_needed_career_level;
    const auto draw = [this](const QString& sText, const Value& oReplace = {}) {
        createCloseButton();
        drawStatusBar(styleGUIBuilingDetails()->nColorGrey, WIDTH_SHORT, u"icons/lock_closed.swf"_s, sText, oReplace);
    };
    // If a club may have only some of these buildings, the bar says so, whatever else is missing.
    if (building.v_num_possible_instances != -1)
        return draw(u"label_warning_max_num_building_reached"_s);
    // Decorations and parts of the arena need a career level only. All others first need the building before them.
    const bool bIsNext = _dataClubBuilding->level + 1 == building.level;
    if (building.v_is_decor || building.v_is_arena ||
        (bIsNext && nCareerLevel > 0 && nCareerLevel > DataStorage::dataClub()->v_career_level))
        return draw(u"label_levelneeded"_s, Value::record({{u"level"_s, nCareerLevel}}));
    const qint64 nNeeded = building.precond_level > 0 ? qint64(building.precond_level) : building.level - 1;
    draw(u"label_buildingneeded"_s,
         Value::record({{u"buildingname"_s, neededBuildingName(building.category, nNeeded)}}));
}

void GUIBuildingDetails::drawPrice()
{
    const Price price = priceOf(*_dataArenaBuilding);
    _price = makePriceBox(WIDTH_PRICE_CONTENT);
    _price.tag->setPrice(Conversion::currency(double(price.nMoney)),
                         price.nStars > 0 ? Conversion::number(double(price.nStars)) : QString());
    _price.center();
    _price.box->move(Margin, (nPriceHeight() - _price.box->height()) / 2, Rounded);
}

Deal GUIBuildingDetails::deal(PriceOption option) const
{
    const Ref<Data_club_building> plot = latest(_dataClubBuilding);
    const Ref<Data_arena_building> building = latest(_dataArenaBuilding);
    const BuildingChoice choice(*plot, *building, _dataVectBuildingMemory);
    // A building that was ordered on another phone meanwhile is not for sale any more.
    if (choice.isStanding() || choice.hasJob() || choice.isInStock())
        return {};
    const Price price = option == PriceOption::Other ? choice.otherPrice() : choice.price();
    return {
        .sWhat = u"building %1 %2 %3"_s.arg(plot->club_building_id).arg(building->arena_building_id).arg(int(option)),
        .nStars = price.nStars,
        .nMoney = price.nMoney};
}

Ref<GUI_KQ_Button> GUIBuildingDetails::makeBuyButton(PriceOption option)
{
    Ref<GUI_KQ_Button> button;
    const auto now = [=, this] { return deal(option); };
    if (now().nStars > 0) {
        const auto spend = makeCornerButton<GUISpendStarsButton>(u"label_buy_caps"_s, WIDTH_SHORT);
        spend->sells(now);
        spend->addEventListener(DecisionEvent::EVENT, {this, &GUIBuildingDetails::onDecision});
        button = spend;
    } else {
        const auto spend = makeCornerButton<GUISpendMoneyButton<>>(u"label_buy_caps"_s, WIDTH_SHORT);
        spend->sells(now);
        spend->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBuildingDetails::onBuy});
        button = spend;
    }
    // If the price changes while the player looks at it, the state is drawn anew.
    button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBuildingDetails::onChange});
    disableWhileBusy(*button);
    if (const QString sReason = reasonNotForSale(*_dataArenaBuilding); !sReason.isNull())
        button->disable(GLocale::getLang(sReason));
    return button;
}

void GUIBuildingDetails::disableWhileBusy(GUI_KQ_Button& button) const
{
    if (_dataClubBuilding->v_queued > 0)
        button.disable(GLocale::getLang(u"text_plot_busy"_s));
    else if (arena().isWaitingFor(ArenaController::CALL_CONSTRUCTION))
        button.disable();
}

void GUIBuildingDetails::drawOtherPrice(const BuildingChoice& choice)
{
    const StyleGUIBuildingDetails& style = *styleGUIBuilingDetails();
    const Price price = choice.otherPrice();
    const PriceBox other = makePriceBox(WIDTH_PRICE_CONTENT);
    other.tag->setPrice(Conversion::currency(double(price.nMoney)), Conversion::number(double(price.nStars)));
    other.tag->setColors(price.isMoneyShort() ? style.nColorRed : GUIPriceTag::NORMAL,
                         price.isStarsShort() ? style.nColorYellow : GUIPriceTag::NORMAL);
    other.center();
    moveIntoPriceArea(other.box);

    const double xBetween = _price.box->x() + _price.box->width();
    const Ref<GUIText> txtOr =
        makeText(priceParts(), {.w = other.box->x() - xBetween}, colorText(GUIPriceTag::NORMAL).wrapped());
    txtOr->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    txtOr->setLocaText(u"label_or_caps"_s);
    txtOr->move(xBetween, (nPriceHeight() - txtOr->textHeight()) / 2, Rounded);
    if (choice.isLocked())
        return;

    const QString sNoMoney = GLocale::getLang(u"text_nomoney_short"_s);
    // Both buttons are made in the corner. This one moves below its own price, and leaves the corner to the other.
    _btnBuy->move(_price.box->x(), _btnBuy->y());
    if (choice.price().isMoneyShort()) {
        _btnBuy->disable(sNoMoney);
        _price.tag->setColors(style.nColorRed, GUIPriceTag::NORMAL);
    }
    _btnBuyOther = makeBuyButton(PriceOption::Other);
    if (price.isMoneyShort())
        _btnBuyOther->disable(sNoMoney);
    else if (price.isStarsShort())
        _btnBuyOther->disable(GLocale::getLang(u"text_nostars_short"_s));
}

// Draws the price before the offer, struck out, above the new one. Beside it runs the time that is left.
void GUIBuildingDetails::drawOffer()
{
    constexpr double TimerWidth = 200, BehindLabel = 12;
    const Rgb nGreen = styleGUIBuilingDetails()->nColorGreen;
    const Data_arena_building& building = *_dataArenaBuilding;
    _price.tag->setColors(nGreen, nGreen);
    _price.box->move(Margin, nPriceHeight() - Margin - _price.box->height());

    const auto before =
        makeText(priceParts(), {Margin, Margin}, colorText(GUIPriceTag::NORMAL), u"label_before_colon"_s);
    makeOldPrice(priceParts(), Conversion::currency(double(building.price_ingame)),
                 QString::number(building.price_stars))
        ->move(Margin + before->textWidth() + BehindLabel, Margin);

    const qint64 nLeft = offerSecondsLeft(building.nOfferEnd);
    if (nLeft <= 0)
        return;
    const auto timer = make<GUIOfferTimer>(priceParts());
    timer->styleGUIOfferTime()->styleGUIText->nIdFormat = StyleGUIText::STD_S;
    timer->setSize(TimerWidth, ButtonHeight);
    timer->move(nPriceWidth() - Margin - TimerWidth, nPriceHeight() - Margin - ButtonHeight);
    timer->startTimer(qint32(nLeft));
}

void GUIBuildingDetails::drawProgress()
{
    if (BuildingJob(*_dataClubBuilding).isOver())
        return showPriceArea(false);
    const auto progress = make<GUIJobProgress>(priceParts());
    progress->setSize(nPriceWidth() - 2 * Margin, nPriceHeight() - 2 * Margin);
    progress->move(Margin, Margin);
    progress->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIBuildingDetails::onCompleteProgress});
    progress->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUIBuildingDetails::onCancel});
    progress->setData(*_dataClubBuilding);
    if (arena().isWaitingFor(ArenaController::CALL_ABORT))
        progress->disableCancel();
}

void GUIBuildingDetails::onCompleteProgress()
{
    showPriceArea(false);
    tellCompletion();
}

void GUIBuildingDetails::tellCompletion()
{
    _screenBus.dispatchMessage({StadiumMessage::BUILDING_COMPLETED, Value(this)});
}

void GUIBuildingDetails::onCancel() { arena().triggerAbort(_dataClubBuilding->club_building_id); }

void GUIBuildingDetails::drawInfo(Info info)
{
    const Data_arena_building& building = *_dataArenaBuilding;
    addInfo(u"label_maintenance_colon"_s, Conversion::currency(double(building.upkeep)));
    // buildDuration() knows the short times of the tutorial, which do not hold for what the club builds again.
    if (info == Info::Rebuild || info == Info::Candidate)
        addInfo(u"label_buildingtime_colon"_s,
                Conversion::secondsTo_HOUR_MIN_SEC(info == Info::Rebuild ? building.v_modBuildDuration
                                                                         : buildDuration(building)));
    if (info != Info::Rebuild)
        addInfo(u"label_repairduration_colon"_s, Conversion::secondsTo_HOUR_MIN_SEC(building.repair_duration));
    if (info == Info::Current)
        drawUpgrades();
}

void GUIBuildingDetails::drawUpgrades()
{
    QList<qint64> aKinds;
    for (const auto& upgrade : ConstantDataStorage::dataVectBuildingUpgrades()->getElements<Data_building_upgrades>()) {
        if (upgrade->arena_building_category == _dataArenaBuilding->category)
            aKinds.append(upgrade->building_upgrades_id);
    }
    if (aKinds.isEmpty())
        return;
    addInfo(u"label_upgrades_colon"_s, QString::number(aKinds.size()));
    for (const auto& owned : DataStorage::dataVectClubBuildingUpgrades()->getElements<Data_club_building_upgrades>()) {
        if (!aKinds.contains(owned->building_upgrades_id))
            continue;
        // The row of the upgrades, which was added above.
        constexpr int UpgradesRow = 2;
        _nUpgradeShown = owned->club_building_upgrades_id;
        return createCheckBox(UpgradesRow, owned->visible);
    }
}

void GUIBuildingDetails::onVisibility(bool bVisible) { arena().triggerVisibilityChange(_nUpgradeShown, bVisible); }

void GUIBuildingDetails::onBuy(const ElementMouseEvent& event) { askAndOrder(event.element()); }

void GUIBuildingDetails::onDecision(const DecisionEvent& event)
{
    if (event.bYes())
        askAndOrder(event.element());
}

void GUIBuildingDetails::askAndOrder(GUIElement* button)
{
    if (!choice().isStepDown())
        return order(button);
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->sButtonPosLabelKey = u"label_step_down_caps"_s;
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> question = PopupManager::showDecisionPopup(
        lossText(), GLocale::getLang(u"label_step_down_caps"_s), GUI_Enum_Alignment::CENTER, style);
    // When something else can be done here, there is another button.
    endWith(button, question);
    const PriceOption option = button == _btnBuyOther ? PriceOption::Other : PriceOption::Usual;
    question->addEventListener(DecisionEvent::EVENT,
                               {this, [=, this, read = deal(option)](const DecisionEvent& decision) {
                                    // Nobody pays a price that he has not read.
                                    if (decision.bYes() && deal(option) == read)
                                        order(button);
                                    else if (auto* const spend = as<GUISpendStarsButton>(button))
                                        spend->endPayment();
                                }});
}

void GUIBuildingDetails::order(GUIElement* button)
{
    // Despite its name, checkOpenQueueSlots() counts the places that are taken.
    const bool bIsQueueFull = GUIBuildingMenu::checkOpenQueueSlots() >= GUIBuildingMenu::QUEUE_SLOTS;
    if (bIsQueueFull) {
        if (auto* const spend = as<GUISpendStarsButton>(button))
            spend->endPayment();
        return showBubble(button, u"text_buildingqueuefull"_s);
    }
    showBubble(button, u"text_jobadded"_s);
    // The gateway counts the two prices from 1.
    const int nPriceOption = button == _btnBuyOther ? 2 : 1;
    for (GUI_KQ_Button* const other : {_btnBuy.get(), _btnBuyOther.get()}) {
        if (other)
            other->disable();
    }
    arena().triggerConstruction(_dataClubBuilding->club_building_id, _dataArenaBuilding->arena_building_id,
                                nPriceOption);
}

void GUIBuildingDetails::onOrdered(const ArenaAnswerEvent& event)
{
    if (event.bFailed() && _bubble)
        _bubble->closeAtOnce();
    redraw();
}

void GUIBuildingDetails::showBubble(const GUIElement* button, const QString& sText)
{
    constexpr int Milliseconds = 3000;
    if (_bubbleAnchor)
        _bubbleAnchor->destroy();
    _bubbleAnchor = make<Place>(this);
    _bubbleAnchor->setSize(button->width(), button->height());
    _bubbleAnchor->move(button->x(), button->y());
    _bubble = make<GUITooltip>(_bubbleAnchor, GUI_Enum_Alignment::TOP);
    _bubble->setLocaText(sText);
    _bubble->open();
    _bubble->closeAfter(Milliseconds);
}

void GUIBuildingDetails::onSwap() { _screenBus.dispatchMessage({StadiumMessage::LUXERY_SWAP, _dataClubBuilding}); }

void GUIBuildingDetails::onNotification(const GameNotificationEventClubBuilding& event)
{
    if (_dataClubBuilding && event.dataClubBuilding()->club_building_id == _dataClubBuilding->club_building_id)
        refresh();
}

void GUIBuildingDetails::onNotificationBuilding(const GameNotificationEventArenaBuilding& event)
{
    if (_dataArenaBuilding && event.dataArenaBuilding()->arena_building_id == _dataArenaBuilding->arena_building_id)
        refresh();
}

void GUIBuildingDetails::onNotificationUpgrades(const GameNotificationEventClubBuildingUpgrades& event)
{
    if (event.dataClubBuildingUpgrades()->club_building_upgrades_id == _nUpgradeShown)
        redraw();
}

void GUIBuildingDetails::onNotificationResources()
{
    if (_dataClubBuilding && _shortages != shortagesOf(choice()))
        redraw();
}
