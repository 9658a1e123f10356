#include "views/club/screens/employees/GUIEmployeeStaffTab.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "game/records/DataEmployee.h"
#include "views/club/screens/employees/GUIEmployeeRecordOpened.h"
#include "views/club/screens/employees/GUIEmployeeSelector.h"
#include "views/club/screens/employees/GUIEmployeeSlideShow.h"
#include "views/club/screens/employees/GUIEmployeeStaffFile.h"
#include "views/club/screens/employees/GUIEmployeeStaffTabSalaryIncreasePopUp.h"

// The place of the open card among the three that are seen.
static constexpr int Middle = GUIEmployeeSlideShow::Slots / 2;

void GUIEmployeeStaffTab::build()
{
    constexpr double Margin = 5, FilesHeight = 360;
    const QStringList types = GUIEmployeeDataHandler::types();
    _files = make<GUIEmployeeSlideShow>(getContent());
    // A ring needs slides. There are none if the gateway names no jobs.
    _files->bIsRing = !types.isEmpty();
    _files->setSize(_width - 2 * Margin, FilesHeight);
    _files->move(Margin, 0);
    std::vector<Ref<GUIEmployeeSlide>> files;
    for (const QString& sType : types) {
        files.push_back(make<GUIEmployeeStaffFile>(_files->spSlideCont(), sType));
        files.back()->setSize(GUIEmployeeRecord::CARD.width(), GUIEmployeeRecord::CARD.height());
    }
    _files->setSlides(files);
    _jobs = make<GUIEmployeeSelector>(getContent());
    _jobs->setSize(_width - 2, _height - FilesHeight - Margin);
    _jobs->move(1, _height - _jobs->height() - 1);
    _files->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeStaffTab::onFile});
    _jobs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeStaffTab::onPortrait});
    addEventListener(GUIEmployeeRecordOpened::FIRE, {this, &GUIEmployeeStaffTab::onFire});
    addEventListener(GUIEmployeeRecordOpened::SALARY, {this, &GUIEmployeeStaffTab::onSalary});
}

void GUIEmployeeStaffTab::refresh()
{
    _jobs->update();
    _jobs->select(handler().nType());
    showSelectedFile();
    // A card changes its size when somebody is hired for its job or dismissed, so all are placed anew.
    _files->doPositioning();
}

void GUIEmployeeStaffTab::showSelectedFile() { _files->showFrom(handler().nType() - Middle); }

void GUIEmployeeStaffTab::onFile()
{
    handler().nType(MathUtils::inRing(_files->nFirst() + Middle, int(_files->vectSlides().size())));
    _jobs->select(handler().nType());
}

void GUIEmployeeStaffTab::onPortrait()
{
    handler().nType(_jobs->nSelectedPortrait());
    showSelectedFile();
}

void GUIEmployeeStaffTab::onFire(const ElementEvent& event)
{
    const Ref<Data_employee> employee = static_cast<GUIEmployeeRecord*>(event.element().get())->employee();
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_employee_fire"_s,
                         Value::record({{u"0"_s, employee->firstname + u' ' + employee->surname}})),
        GLocale::getLang(u"label_employee_fire"_s), GUI_Enum_Alignment::CENTER, style);
    endWith(this, popup);
    popup->addEventListener(DecisionEvent::EVENT, {this, [=](const DecisionEvent& decision) {
                                                       if (decision.bYes())
                                                           handler().fire(employee);
                                                   }});
}

void GUIEmployeeStaffTab::onSalary(const ElementEvent& event)
{
    const Ref<Data_employee> employee = static_cast<GUIEmployeeRecord*>(event.element().get())->employee();
    const auto popup = make<GUIEmployeeStaffTabSalaryIncreasePopUp>(employee);
    endWith(this, popup);
    popup->setSize();
    // Keeps only a plain pointer: a popup whose own listener held it would never go.
    popup->addEventListener(DecisionEvent::EVENT, {this, [=, popup = popup.get()](const DecisionEvent& decision) {
                                                       if (decision.bYes())
                                                           handler().increaseSalary(employee,
                                                                                    popup->getSelectedIncreaseID(),
                                                                                    popup->getSelectedBonus());
                                                   }});
}
