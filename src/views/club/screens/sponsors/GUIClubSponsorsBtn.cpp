#include "views/club/screens/sponsors/GUIClubSponsorsBtn.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "frame/ViewScreenController.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIInstantRequester.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"

#include <numbers>

// The upgrade of the office by which the club can exchange offers, and end a contract early.
static constexpr Literal BusinessCenter = u"business_center";

void GUIClubSponsorsBtn::build()
{
    constexpr double Margin = 10;
    if (_bHasShopBackground) {
        styleGUI_KQ_Content()->colorGradDescrBG = {
            {0xF3D68D, 0xF3D68D, 0xE4B54F}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
        styleGUI_KQ_Content()->lineStyleDescrOutline = {1, 0xF4B032};
    }
    GUI_KQ_Content::build();
    if (_bHasShopBackground) {
        const auto picture = make<GUIImage>(getContainer());
        picture->styleGUIImage()->nTimeFadeIn = 0;
        picture->setSize(_width, _height);
        picture->loadImage(u"images/bg_premium_feature_box.swf"_s);
    }
    _txtInfo = makeText(getContainer(), {Margin, Margin / 2, _width - 2 * Margin}, noteText().center());
    const TextBox place = {2 * Margin, 0, _width - 4 * Margin};
    _btn = make<GUIOrderButton<>>(getContainer());
    // The button on the golden panel takes all offers away, which a finger that misses it must not do. With -1 it has to
    // hit the button itself.
    if (_bHasShopBackground)
        _btn->styleGUIButton()->nMobileHitareaExtra = -1;
    setUpButton(*_btn, place);
    _btnUpgrade = make<GUIStarsButton>(getContainer());
    _btnUpgrade->styleGUI_KQ_Button()->bEnableDropShadow = true;
    setUpButton(*_btnUpgrade, place, u"label_upgrade_caps"_s, {this, &GUIClubSponsorsBtn::onUpgrade});
    for (GUI_KQ_Button* const button : std::initializer_list<GUI_KQ_Button*>{_btn, _btnUpgrade})
        button->move(Unset, _height - button->height() - Margin, Rounded);
    _btnEnd = make<GUIInstantRequester>(getContainer());
    _btnEnd->setSize(_btn->width(), _btn->height());
    _btnEnd->move(_btn->x(), _btn->y());
    // The button comes back after a refusal, too.
    _btnEnd->addEventListener(ElementEvent::ACTION_EVENT, {_btnEnd.get(), &GUIInstantRequester::reset});
}

bool GUIClubSponsorsBtn::bHasBusinessCenter()
{
    const auto upgrades = DataStorage::dataVectClubBuildingUpgrades()->getElements<Data_club_building_upgrades>();
    return std::ranges::any_of(upgrades, [](const Ref<Data_club_building_upgrades>& upgrade) {
        return upgrade->name == BusinessCenter && upgrade->v_is_valid;
    });
}

void GUIClubSponsorsBtn::setState(State state, bool bIsAllowed, bool bIsWaiting)
{
    struct Texts {
        Literal sInfo;
        Literal sLabel;
        Literal sWhyNot;
    };
    // In the order of State.
    constexpr Texts All[] = {{u"text_getsponsor", u"label_exchange_caps", u"text_getsponsor_error"},
                             {u"text_sponsor_end", u"label_suspend_caps", u"text_suspend_error"},
                             {u"text_sponsorcontract", u"label_accept_caps", u"text_selectsponsor"}};
    // A question about the last contract is not one about the next.
    if (std::exchange(_state, state) != state)
        _btnEnd->reset();
    _txtInfo->setLocaText(All[state].sInfo);
    _txtInfo->fitInto(_btn->y() - _txtInfo->y());
    const bool bLacksUpgrade = state != ACCEPT_STATE && !bHasBusinessCenter(), bEnds = state == CHANCEL_CONTRACT_STATE,
               bIsEnabled = bIsAllowed && !bIsWaiting;
    const QString sWhyNot = bIsWaiting ? QString() : GLocale::getLang(All[state].sWhyNot);
    showIf(_btnUpgrade, bLacksUpgrade);
    showIf(_btn, !bLacksUpgrade && !bEnds);
    showIf(_btnEnd, !bLacksUpgrade && bEnds);
    enableIf(_btnUpgrade, !bIsWaiting);
    if (bEnds) {
        _btnEnd->setLocaLabel(All[state].sLabel);
        return bIsEnabled ? _btnEnd->enable() : _btnEnd->disable(sWhyNot);
    }
    _btn->setLocaLabel(All[state].sLabel);
    enableIf(_btn, bIsEnabled, sWhyNot);
}

// Leads to the upgrades of the office, with the business center selected.
void GUIClubSponsorsBtn::onUpgrade()
{
    const auto office = DataStorage::dataVectClubBuilding()->getElementByProps(
        Data_club_building::DATA_ID, Value::record({{u"v_category"_s, u"office"}}));
    const auto upgrade = ConstantDataStorage::dataVectBuildingUpgrades()->getElementByProps(
        Data_building_upgrades::DATA_ID, Value::record({{u"name"_s, BusinessCenter}}));
    constexpr bool HasWayBack = true, BuildsAnew = true;
    ViewScreenController::getInstance()->changeTo(UtilsViewScreen::getViewClass(u"club"_s),
                                                  UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s), HasWayBack,
                                                  !BuildsAnew, office ? QList<Value>{office, upgrade} : QList<Value>{});
}
