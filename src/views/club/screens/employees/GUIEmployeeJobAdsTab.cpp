#include "views/club/screens/employees/GUIEmployeeJobAdsTab.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/employees/GUIEmployeeJobAdsTabAdvertisementContainer.h"
#include "views/club/screens/employees/GUIEmployeeJobAdsTabSlider.h"

static constexpr double Margin = 36, Line = 14, Gap = 10, WheelHeight = 150;

void GUIEmployeeJobAdsTab::build()
{
    constexpr double PaperWidth = 350;
    buildSettings(_width - PaperWidth - Gap);
    _contAdvertisment = make<GUIEmployeeJobAdsTabAdvertisementContainer>(getContent());
    _contAdvertisment->setSize(PaperWidth, _height);
    _contAdvertisment->move(_width - PaperWidth, 0);
}

void GUIEmployeeJobAdsTab::buildSettings(double w)
{
    constexpr double yJob = 20, yWheel = yJob + Line + Gap, Between = 30;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(w, _height);
    panel->setLocaTitle(u"label_staffad"_s);
    KQSprite* const parent = panel->getContainer();
    makeText(parent, {Margin, yJob, w - 2 * Margin, Line}, greyText(), u"label_jobselect"_s)->fitInto(Line);
    buildJob(parent, yWheel);
    buildOrder(parent, yWheel + WheelHeight + Between, w);
    _footer = make<GUIStatusBar>(parent);
    _footer->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _footer->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    _footer->styleGUIStatusBar()->styleGUITextLabel->bIsMultiline = true;
    constexpr double FooterHeight = 60;
    _footer->setSize(w, FooterHeight);
    _footer->move(0, panel->getContainerHeight() - FooterHeight);
    _spinnerEmpType->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeJobAdsTab::onType});
    _skillSelect->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeJobAdsTab::showOrder});
}

// Builds the wheel of jobs, and the portrait beside it.
void GUIEmployeeJobAdsTab::buildJob(KQSprite* parent, double y)
{
    constexpr double Left = 50, WheelWidth = 190, PortraitWidth = 160;
    _spinnerEmpType = make<GUI_KQ_Spinner>(parent);
    _spinnerEmpType->setSize(WheelWidth, WheelHeight);
    _spinnerEmpType->move(Left, y);
    _spinnerEmpType->addItemColumn(u"label"_s, 1, classOf<GUIDataGridCell_TextBold>());
    _types = GUIEmployeeDataHandler::types();
    _types.removeIf(&UtilsEmployee::isDisabledType);
    for (const QString& sType : _types)
        _spinnerEmpType->addItem(
            make<ItemData>(Value::record({{u"label"_s, GLocale::getLang(u"label_staff_"_s + sType)}})),
            !AGUIItemControl::UpdateNow);
    if (!_types.isEmpty())
        _spinnerEmpType->selectItemAt(nPreselected());
    _imgEmpPortrait = make<GUIEmployeePortrait>(parent);
    _imgEmpPortrait->styleEmployeePortrait()->bHasBackground = true;
    _imgEmpPortrait->styleEmployeePortrait()->bHasOutline = true;
    _imgEmpPortrait->setSize(PortraitWidth, WheelHeight);
    _imgEmpPortrait->move(Left + WheelWidth + Left, y);
}

void GUIEmployeeJobAdsTab::buildOrder(KQSprite* parent, double y, double w)
{
    // SliderHeight includes the slider's balloon and labels.
    constexpr double SliderWidth = 270, SliderHeight = 84, PriceWidth = 130, PriceHeight = 30;
    _txtSkill = makeText(parent, {Margin, y, w - 2 * Margin, Line}, greyText());
    _skillSelect = make<GUIEmployeeJobAdsTabSlider>(parent);
    _skillSelect->name(u"adSkill"_s);
    _skillSelect->setSize(SliderWidth);
    // Draws the grip and its balloon.
    _skillSelect->currentValue(0);
    const double x = std::round((w - SliderWidth) / 2), yPrice = y + Line + Gap + SliderHeight;
    _skillSelect->move(x, y + Line + Gap);
    Pen pen(ShapePool::getShape(parent));
    pen.lineStyle(1, 0xCCCCCC);
    pen.drawRect(x, yPrice, PriceWidth, PriceHeight, UtilsColor::COLOR_WHITE);
    _txtAdCost = makeText(parent, {x, yPrice, PriceWidth, PriceHeight}, greyText().center());
    _btnConfirmAd = makeButton<GUISpendMoneyButton<>>(parent, {x + PriceWidth + Gap, yPrice, PriceWidth, PriceHeight},
                                                      u"label_confirm_ad_caps"_s,
                                                      {this, &GUIEmployeeJobAdsTab::onConfirm}, u"confirmAd"_s);
    _btnConfirmAd->sells([this] { return Deal{.sWhat = sType(), .nMoney = qint64(nCost())}; });
    // The button tells that the price has changed.
    _btnConfirmAd->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeJobAdsTab::showOrder});
}

void GUIEmployeeJobAdsTab::refresh()
{
    const Ref<Data_employee_job_ads>& ad = DataStorage::dataConfigEmployee()->jobads_running_ad;
    _contAdvertisment->setData(ad);
    constexpr double Day = 86400;
    const int nDays = ad ? std::max(1, int(std::ceil(double(secondsLeft(ad->expired)) / Day))) : 0;
    constexpr Rgb Blue = 0x4A84B6;
    _footer->setBar(Blue, u"icons/info.swf"_s,
                    ad ? GLocale::getLang(u"text_staffad_running"_s, Value::record({{u"days"_s, nDays}}))
                       : GLocale::getLang(u"text_staffad"_s));
    onType();
}

// Returns the first job that somebody has; a null string if nobody has any.
static QString firstTakenJob()
{
    for (const QString& sType : GUIEmployeeDataHandler::types())
        if (!UtilsEmployee::isDisabledType(sType) && UtilsEmployee::getHired(sType))
            return sType;
    return {};
}

// Returns the job whose contract ends first, and of several the one with the lowest skill. Contracts of 100 seasons or
// more do not count: if there are no others, returns a null string.
static QString firstEndingJob(const GUIEmployeeDataHandler::Employees& staff)
{
    constexpr int Endless = 100;
    const auto first = std::ranges::min_element(staff, {}, [](const Ref<Data_employee>& employee) {
        return std::pair(employee->contract_duration, employee->skill);
    });
    return first == staff.end() || (*first)->contract_duration >= Endless ? QString() : (*first)->v_employee_type;
}

int GUIEmployeeJobAdsTab::nPreselected() const
{
    GUIEmployeeDataHandler::Employees staff = GUIEmployeeDataHandler::staff();
    // Leaves out the fan shop, whose jobs are not on the wheel and whose contracts are counted in days, not in seasons.
    staff.removeIf(
        [](const Ref<Data_employee>& employee) { return UtilsEmployee::isDisabledType(employee->v_employee_type); });
    const Data_v_config_employee& config = *DataStorage::dataConfigEmployee();
    const auto nJobs = config.employee_type_names.values().size() - config.employee_type_names_disabled.values().size();
    const bool bIsAnyFree = nJobs > staff.size();
    // Even while jobs are free, the wheel begins at one that somebody has. That is on purpose.
    return std::max(0, int(_types.indexOf(bIsAnyFree ? firstTakenJob() : firstEndingJob(staff))));
}

QString GUIEmployeeJobAdsTab::sType() const { return _types.value(_spinnerEmpType->getSelectedIndex()); }

int GUIEmployeeJobAdsTab::nSkill() const { return int(_skillSelect->currentValue()); }

// Returns the price for a skill. One that the table lacks costs as much as the nearest one.
static double priceOf(int nSkill, const Value& oPrices)
{
    const QString sPrefix = u"skill_range_"_s;
    int nNearest = GUIEmployeeJobAdsTabSlider::MOST;
    double nPrice = 0;
    for (const QString& sKey : oPrices.keys()) {
        const int nDistance = std::abs(sKey.mid(sPrefix.size()).toInt() - nSkill);
        if (sKey.startsWith(sPrefix) && nDistance < nNearest) {
            nNearest = nDistance;
            nPrice = oPrices[sKey].toNumber();
        }
    }
    return nPrice;
}

// Returns what the advertisement costs: the job's percentage of the price for the skill.
double GUIEmployeeJobAdsTab::nCost() const
{
    const Data_v_config_employee& config = *DataStorage::dataConfigEmployee();
    const Value nPercent = config.jobads_cost_type_modifier[sType()];
    return nPercent.isNone() ? 0 : priceOf(nSkill(), config.jobads_cost) * nPercent.toNumber() / 100;
}

void GUIEmployeeJobAdsTab::onType()
{
    if (const QString sType = this->sType(); !sType.isEmpty())
        _imgEmpPortrait->loadImageByURL(AssetsEmployee.path(u"STAFF_"_s + sType.toUpper() + u"_1"_s));
    showOrder();
}

void GUIEmployeeJobAdsTab::showOrder()
{
    _txtSkill->setLocaText(
        u"label_rangeselect"_s,
        Value::record({{u"from"_s, nSkill()}, {u"to"_s, nSkill() + GUIEmployeeJobAdsTabSlider::AREA}}));
    _txtSkill->fitInto(Line);
    _btnConfirmAd->updatePrice();
    _txtAdCost->setText(Conversion::currency(nCost()));
    if (DataStorage::dataClub()->money < nCost())
        _btnConfirmAd->disable(GLocale::getLang(u"text_nomoney_short"_s));
    else if (sType().isEmpty() || UtilsEmployee::isDisabledType(sType()))
        _btnConfirmAd->disable();
    else
        _btnConfirmAd->enable();
}

void GUIEmployeeJobAdsTab::onConfirm()
{
    const auto confirm = [this, sType = sType(), nSkill = nSkill()] {
        // If the price has changed, nothing is ordered: the player sees the new one first, and decides again.
        const bool bPriceHolds = _btnConfirmAd->updatePrice();
        if (bPriceHolds)
            handler().advertise(sType, nSkill);
    };
    if (!DataStorage::dataConfigEmployee()->jobads_running_ad)
        return confirm();
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_staffad_abort"_s, Value::record({{u"price"_s, Conversion::currency(nCost())}})),
        GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    _btnConfirmAd->closeAtAnotherDeal(popup);
    popup->addEventListener(DecisionEvent::EVENT, {this, [=](const DecisionEvent& decision) {
                                                       if (decision.bYes())
                                                           confirm();
                                                   }});
}
