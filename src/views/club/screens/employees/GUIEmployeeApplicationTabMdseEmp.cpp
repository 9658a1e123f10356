#include "views/club/screens/employees/GUIEmployeeApplicationTabMdseEmp.h"

#include "core/datas/DataVect.h"
#include "core/events/DecisionEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePropertiesDisplay.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

void GUIEmployeeApplicationTabMdseEmp::build()
{
    constexpr double PanelWidth = 210, PanelHeight = 270, Gap = 16, Margin = 16;
    constexpr int Rows = 4;
    _imgBackground = make<GUIImage>(getContent());
    _imgBackground->styleGUIImage()->bImageCentered = true;
    _imgBackground->setSize(_height, _height);
    const double y = std::round((_height - PanelHeight) / 2), xOffer = _width - PanelWidth - Gap;
    const auto addPanel = [&](double x, const QString& sLocaId) {
        const auto panel = make<GUIInfoContainer>(getContent());
        panel->setSize(PanelWidth, PanelHeight);
        panel->move(x, y);
        panel->setLocaTitle(sLocaId);
        return panel;
    };
    const double w = PanelWidth - 2 * Margin;
    const double xInfo = xOffer - PanelWidth - Gap;
    // The background ends where the panels begin.
    _imgBackground->scrollRect(QRectF(0, 0, xInfo - Gap, _height));
    const Ref<GUIInfoContainer> info = addPanel(xInfo, u"label_info"_s);
    _txtInfo = makeText<GUITextHtml>(info->getContainer(), {Margin, Margin, w}, noteText());
    const Ref<GUIInfoContainer> offer = addPanel(xOffer, u"label_contract"_s);
    const double h = offer->getContainerHeight();
    _txtOffer = makeText(offer->getContainer(), {Margin, Margin, w}, noteText());
    _btnHire = make<GUISpendStarsButton>(offer->getContainer());
    _btnHire->styleGUI_Stars_Button()->bShowStarsIcon = true;
    // The button gets its label by setType(), and tells of the player's decision instead of a tap.
    setUpButton(*_btnHire, {.w = w}, {}, {}, u"hireForStars"_s);
    _btnHire->move(Margin, h - _btnHire->height() - Margin);
    _btnHire->sells([this] { return deal(); });
    _btnHire->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeApplicationTabMdseEmp::refresh});
    _btnHire->addEventListener(DecisionEvent::EVENT, {this, &GUIEmployeeApplicationTabMdseEmp::onDecision});
    _properties = make<GUIEmployeePropertiesDisplay>(offer->getContainer());
    _properties->setSize(w, Rows * GUIEmployeePropertiesDisplay::ROW_HEIGHT);
    _properties->move(Margin, _btnHire->y() - Margin - _properties->height());
    GUIEmployeeDataHandler::getInstance()->addEventListener(GUIEmployeeDataHandler::BUSY,
                                                            {this, &GUIEmployeeApplicationTabMdseEmp::onBusy});
}

static const KQ_Struct_EmployeeTypeCharacteristics* offerFor(const QString& sEmployeeType)
{
    const Ref<DataVect>& types = DataStorage::dataConfigEmployee()->employee_type_entities;
    const auto* type =
        types ? as<Data_employee_type>(types->getElementByProps(
                    Data_employee_type::DATA_ID, Value::record({{u"employee_type_name"_s, sEmployeeType}})))
              : nullptr;
    return type ? type->characteristics.get() : nullptr;
}

// Returns what the button sells. The name differs for each employee and each length of his contract, so that no
// extension is taken for another one. For these jobs wage_init is a price in stars.
Deal GUIEmployeeApplicationTabMdseEmp::deal() const
{
    const auto* const offer = offerFor(_sEmployeeType);
    if (!offer)
        return {};
    const Ref<Data_employee> employee = UtilsEmployee::getHired(_sEmployeeType);
    return {u"%1 %2 %3"_s.arg(_sEmployeeType)
                .arg(employee ? employee->employee_id : 0)
                .arg(employee ? employee->contract_duration : 0),
            qint64(offer->wage_init)};
}

void GUIEmployeeApplicationTabMdseEmp::setType(const QString& sEmployeeType)
{
    _sEmployeeType = sEmployeeType;
    _imgBackground->loadImage(sEmployeeType == GUI_Enum_Employee::EMPLOYEE_TYPE_SALESMANAGER
                                  ? u"mdse/mdse_salesmanager_bg.swf"_s
                                  : u"mdse/mdse_supervisor_bg.swf"_s);
    _txtInfo->setLocaText(u"text_staffupgrade_"_s + sEmployeeType);
    _btnHire->updatePrice();
    const auto* const known = offerFor(sEmployeeType);
    if (!known)
        return _btnHire->disable();
    const KQ_Struct_EmployeeTypeCharacteristics& offer = *known;
    const Ref<Data_employee> employee = UtilsEmployee::getHired(sEmployeeType);
    // The display shows an employee. For the offer one is made up, with what the player would get.
    _properties->setData(*newRecord<Data_employee>(Value::record({{u"v_employee_type"_s, sEmployeeType},
                                                                  {u"skill"_s, offer.skill},
                                                                  {u"motivation"_s, offer.motivation},
                                                                  {u"contract_duration"_s, offer.contract_duration},
                                                                  {u"wage_init"_s, offer.wage_init}})));
    _txtOffer->setLocaText(employee ? u"text_staff_extend"_s : u"text_staff_offer"_s,
                           Value::record({{u"days"_s, offer.contract_duration}}));
    _btnHire->setLocaLabel(employee ? u"label_extend_caps"_s : u"label_hire_caps"_s);
    const bool bCanStayLonger = employee && employee->contract_duration + offer.contract_duration <=
                                                GUI_Enum_Employee::CONTRACT_DURATION_MDSE_MAX;
    enableIf(_btnHire, !employee || bCanStayLonger, GLocale::getLang(u"text_staff_longest"_s));
}

void GUIEmployeeApplicationTabMdseEmp::onDecision(const DecisionEvent& event)
{
    if (event.bYes())
        GUIEmployeeDataHandler::getInstance()->hireUpgradeable(_sEmployeeType);
}

void GUIEmployeeApplicationTabMdseEmp::onBusy()
{
    if (!GUIEmployeeDataHandler::getInstance()->bIsBusy())
        _btnHire->endPayment();
}
