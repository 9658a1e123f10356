#include "views/club/screens/employees/GUIEmployeeApplicationEnvelope.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/employees/GUIEmployeeApplicant.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

bool GUIEmployeeApplicationEnvelope::bIsClosed() const
{
    return _applicant && _applicant->status == GUI_Enum_Employee::EMPLOYEE_STATE_APPLIED;
}

// A closed letter takes taps also while only a part of it is seen: a tap anywhere opens it.
void GUIEmployeeApplicationEnvelope::bIsCutOff(bool bCutOff) { GUIEmployeeSlide::bIsCutOff(bCutOff && !bIsClosed()); }

void GUIEmployeeApplicationEnvelope::build()
{
    constexpr double EmptyIsLower = 38;
    if (!_applicant)
        buildEnvelope(u"images/employee_application_envelope_empty.swf"_s, u"label_application_none"_s, EmptyIsLower);
    else if (bIsClosed())
        buildClosed();
    else
        buildOpened();
}

void GUIEmployeeApplicationEnvelope::buildEnvelope(const QString& sPicture, const QString& sLocaId, double nLower)
{
    constexpr double Ratio = 150.0 / 210, yText = 250;
    const double h = _width * Ratio;
    const auto letter = make<GUIImage>(getContent());
    letter->setSize(_width, h);
    letter->move(0, (_height - h) / 2 + nLower, Rounded);
    letter->loadImage(sPicture);
    makeText(getContent(), {0, yText + nLower, _width}, noteText().wrapped(2).center(), sLocaId);
}

void GUIEmployeeApplicationEnvelope::buildClosed()
{
    buildEnvelope(u"images/employee_application_envelope_closed.swf"_s, u"text_application_open"_s, 0);
    const auto area = make<GUIClickLayer>(getContent());
    area->name(u"letter%1"_s.arg(_applicant->employee_id));
    area->setSize(_width, _height);
    area->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIEmployeeApplicationEnvelope::onOpen});
}

void GUIEmployeeApplicationEnvelope::buildOpened()
{
    constexpr double Margin = GUIEmployeeApplicant::MARGIN, ButtonHeight = 30, ButtonGap = 4;
    const double w = _width - 2 * Margin, yButtons = _height - 2 * ButtonHeight - Margin - ButtonGap;
    make<GUIEmployeeApplicant>(getContent(), _applicant, _height - yButtons)->setSize(_width, _height);

    const double wHalf = (w - ButtonGap) / 2, yLower = yButtons + ButtonHeight + ButtonGap;
    const qint64 nId = _applicant->employee_id;
    makeButton<GUIOrderButton<>>(getContent(), {Margin, yButtons, w, ButtonHeight}, u"label_hire_caps"_s,
                                 {this, &GUIEmployeeApplicationEnvelope::onHire}, u"hire%1"_s.arg(nId));
    // A tap on this button does nothing but show its tooltip: what such an employee is good for.
    const Ref<GUI_KQ_Button> btnBonus = makeButton(getContent(), {Margin, yLower, wHalf, ButtonHeight},
                                                   u"label_bonus_caps"_s, {}, u"bonus%1"_s.arg(nId));
    btnBonus->bGreyColored(true);
    btnBonus->sTooltip(
        GLocale::getLang(u"text_staff_"_s + _applicant->v_employee_type) + u'\n' +
        GLocale::getLang(u"text_staff_efficiency"_s,
                         Value::record({{u"percent"_s, Conversion::numToPercentage(_applicant->v_efficiency / 100)}})));
    makeButton<GUIOrderButton<>>(getContent(), {Margin + wHalf + ButtonGap, yLower, wHalf, ButtonHeight},
                                 u"label_delete_caps"_s, {this, &GUIEmployeeApplicationEnvelope::onDelete},
                                 u"delete%1"_s.arg(nId))
        ->bRedColored(true);
}

// Marks the application as seen. The page hears of that, and makes an opened envelope in place of this one.
void GUIEmployeeApplicationEnvelope::onOpen() { GUIEmployeeDataHandler::getInstance()->openApplication(_applicant); }

void GUIEmployeeApplicationEnvelope::onHire()
{
    constexpr bool Rises = true;
    dispatchEvent(ElementEvent(HIRE, this, Rises));
}

void GUIEmployeeApplicationEnvelope::onDelete()
{
    GUIEmployeeDataHandler::getInstance()->removeApplication(_applicant);
}
