#include "views/club/screens/employees/GUIEmployeeApplicationTabMdseEmp.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/employees/GUIEmployeeApplicant.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

// The boxes for information and for who has the job, and the place where somebody is offered.
static constexpr QSizeF Box(200, 250), Letter(200, 330);
static constexpr double xInfo = 140, xOffer = 370, BoxMargin = 16;

void GUIEmployeeApplicationTabMdseEmp::build()
{
    constexpr double Margin = 20;
    _imgBackground = make<GUIImage>(getContent());
    _imgBackground->styleGUIImage()->bImageCentered = true;
    _imgBackground->setSize(_height, _height);
    const auto info = make<GUIInfoContainer>(getContent());
    info->styleGUIInfoContainer()->bDrawPattern = false;
    info->setSize(Box.width(), Box.height());
    info->move(xInfo, (_height - Box.height()) / 2);
    info->setLocaTitle(u"label_info"_s);
    _txtInfo = makeText<GUITextHtml>(info->getContainer(), {Margin, Margin, info->getContainerWidth() - 2 * Margin},
                                     noteText());
    _page = make<GUIElement>(getContent());
    _btnHire = make<GUISpendStarsButton>(getContent());
    _btnHire->styleGUI_Stars_Button()->bShowStarsIcon = true;
    // The button gets its label by setType(), and tells of the player's decision instead of a tap.
    setUpButton(*_btnHire, {.w = Box.width() - 2 * BoxMargin}, {}, {}, u"hireForStars"_s);
    _btnHire->sells([this] { return deal(); });
    _btnHire->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeApplicationTabMdseEmp::refresh});
    _btnHire->addEventListener(DecisionEvent::EVENT, {this, &GUIEmployeeApplicationTabMdseEmp::onDecision});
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
    const bool bCanStayLonger = employee && employee->contract_duration + offer.contract_duration <=
                                                GUI_Enum_Employee::CONTRACT_DURATION_MDSE_MAX;
    enableIf(_btnHire, !employee || bCanStayLonger, GLocale::getLang(u"text_staff_longest"_s));
    // The name of the deal tells who has the job, and for how long.
    if (const QString sDeal = deal().sWhat; std::exchange(_sShownDeal, sDeal) == sDeal)
        return;
    _btnHire->setLocaLabel(employee ? u"label_extend_caps"_s : u"label_hire_caps"_s);
    _page->destroy();
    _page = make<GUIElement>(getContent());
    getContent()->childIndex(_page, getContent()->childIndex(_btnHire));
    if (employee)
        showHired(*employee, offer.contract_duration);
    else
        showOffer(newRecord<Data_employee>(
            Value::record({{u"firstname"_s, GLocale::getLang(u"label_name_"_s + sEmployeeType)},
                           {u"v_employee_type"_s, sEmployeeType},
                           {u"v_pic_url"_s, AssetsEmployee.path(u"STAFF_"_s + sEmployeeType.toUpper() + u"_1"_s)},
                           {u"skill"_s, offer.skill},
                           {u"motivation"_s, offer.motivation},
                           {u"contract_duration"_s, offer.contract_duration},
                           {u"wage_init"_s, offer.wage_init}})));
}

void GUIEmployeeApplicationTabMdseEmp::showOffer(const Ref<Data_employee>& offer)
{
    constexpr double Margin = GUIEmployeeApplicant::MARGIN;
    const auto letter = make<GUIEmployeeApplicant>(_page, offer, _btnHire->height() + Margin);
    letter->setSize(Letter.width(), Letter.height());
    letter->move(xOffer, (_height - Letter.height()) / 2);
    _btnHire->move(xOffer + BoxMargin, letter->y() + Letter.height() - _btnHire->height() - Margin);
}

void GUIEmployeeApplicationTabMdseEmp::showHired(const Data_employee& employee, double nDays)
{
    constexpr double Margin = BoxMargin, Line = 18, Gap = 6, Dash = 3, Face = 100;
    constexpr double w = Box.width() - 2 * Margin, W = Box.width(), H = Box.height();
    _page->move(xOffer, (_height - H) / 2);
    Pen pen(_page);
    pen.drawRect(0, 0, W, H, UtilsColor::COLOR_CONTAINER_DEFAULT_BG);
    pen.lineStyle(1, 0x000000);
    constexpr QPointF Corners[] = {{0, 0}, {W, 0}, {W, H}, {0, H}, {0, 0}};
    for (int i = 0; i < 4; ++i)
        pen.drawDottedLine(Corners[i].x(), Corners[i].y(), Corners[i + 1].x(), Corners[i + 1].y(), Dash);
    const Ref<GUIText> name = makeText(_page, {Margin, Margin, w, Line}, greyBoldText());
    name->setText(UtilsEmployee::getFullName(employee));
    name->fitInto(Line);
    const auto portrait = make<GUIEmployeePortrait>(_page);
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->setSize(w, Face);
    portrait->move(Margin, Margin + Line + Gap);
    portrait->setData(*employee.v_employee_portrait);
    const double yText = portrait->y() + Face + Gap, yButton = H - Margin - _btnHire->height();
    makeText(_page, {Margin, yText, w}, noteText(), u"text_staff_extend"_s, Value::record({{u"days"_s, nDays}}))
        ->fitInto(yButton - yText - Gap);
    _btnHire->move(xOffer + (W - _btnHire->width()) / 2, _page->y() + yButton);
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
