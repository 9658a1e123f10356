#include "views/club/screens/arena/construction/GUIConstructionBuildingSlot.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/rules/UtilsAssets.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"

void GUIConstructionBuildingSlot::build()
{
    GUIBuildingSlot::build();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventArenaBuilding::TYPE,
                                                        {this, &GUIConstructionBuildingSlot::onNotification});
}

void GUIConstructionBuildingSlot::setData(const Ref<Data_club_building>& clubData,
                                          const Ref<Data_arena_building>& buildingData,
                                          const Ref<DataVect>& dataVectMemory)
{
    _dataClubBuilding = clubData;
    _dataArenaBuilding = buildingData;
    _dataVectBuildingMemory = dataVectMemory;
    showBuilding(buildingThumb(*buildingData, ThumbSize::Small), buildingName(*buildingData, clubData->v_category));
    refresh();
}

void GUIConstructionBuildingSlot::refresh()
{
    const BuildingChoice choice(*_dataClubBuilding, *_dataArenaBuilding, _dataVectBuildingMemory);
    removeBanderole();
    showPriceOf(choice);
    showState(choice);
    showOffer(isMarkedOffer());
}

void GUIConstructionBuildingSlot::showPriceOf(const BuildingChoice& choice)
{
    colorPrice(UtilsColor::COLOR_WHITE, nColorOfStars());
    if (choice.hasOtherPrice())
        // The other price has less money, and stars in its place.
        showPrice(GLocale::getLang(u"label_price_from"_s), Conversion::currency(choice.otherPrice().nMoney));
    else
        showPrice(GLocale::getLang(u"label_price_colon"_s), Conversion::currency(choice.price().nMoney),
                  _dataArenaBuilding->price_stars > 0 ? Conversion::number(choice.price().nStars) : QString());
}

bool GUIConstructionBuildingSlot::isMarkedOffer() const
{
    return _dataArenaBuilding->v_is_arena && isOnOffer(*_dataArenaBuilding);
}

Rgb GUIConstructionBuildingSlot::nColorOfStars() const
{
    return isMarkedOffer() ? styleGUIConstructionBuildingSlot()->nColorYellow : UtilsColor::COLOR_WHITE;
}

void GUIConstructionBuildingSlot::showState(const BuildingChoice& choice)
{
    const StyleGUIConstructionBuildingSlot& style = *styleGUIConstructionBuildingSlot();
    const BuildingJob job(*_dataClubBuilding);
    if (choice.isStanding()) {
        drawBanderole(style.nColorGreen, choice.hasJob() ? job.sIcon() : u"icons/checkmark_on.swf"_s);
    } else if (choice.hasJob()) {
        drawBanderole(style.nColorGreen, job.sIcon());
        showPrice(GLocale::getLang(job.isWaiting() ? u"label_pending"_s : job.sText()));
    } else if (choice.isListedAsFree()) {
        drawBanderole(style.nColorBlue, u"menu/ab_home.swf"_s);
        showPrice(GLocale::getLang(choice.isStepDown() ? u"label_step_down"_s : u"label_dorebuild"_s));
    } else if (choice.isTooEarly()) {
        drawBanderole(style.nColorGrey, u"icons/lock_closed.swf"_s);
    } else {
        showShortage(choice.hasOtherPrice() ? choice.otherPrice() : choice.price());
    }
}

void GUIConstructionBuildingSlot::showShortage(const Price& price)
{
    const StyleGUIConstructionBuildingSlot& style = *styleGUIConstructionBuildingSlot();
    const QString sStar = u"icons/header_star.swf"_s;
    const bool bStarsShort = price.isStarsShort();
    // If only stars are asked for, a club in debt can build all the same. Its lack of money is then shown only beside a
    // lack of stars.
    const bool bMoneyShort = price.isMoneyShort() && (price.nMoney > 0 || bStarsShort);
    if (!bMoneyShort && !bStarsShort)
        return;
    if (bMoneyShort)
        drawBanderole(style.nColorRed, UtilsAssets::getCurrencyIcon(), bStarsShort ? sStar : QString());
    else
        drawBanderole(style.nColorRed, sStar);
    // The stars of a marked offer keep their colour, and only the flag says that there are too few.
    const bool bStarsInRed = bStarsShort && !isMarkedOffer();
    colorPrice(bMoneyShort ? style.nColorRedText : UtilsColor::COLOR_WHITE,
               bStarsInRed ? style.nColorRedText : nColorOfStars());
}

void GUIConstructionBuildingSlot::onNotification(const GameNotificationEventArenaBuilding& event)
{
    if (!_dataArenaBuilding || event.dataArenaBuilding()->arena_building_id != _dataArenaBuilding->arena_building_id)
        return;
    _dataArenaBuilding = event.dataArenaBuilding();
    refresh();
}
