#include "views/club/screens/employees/GUIEmployeeStaffTab.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUICoverFlow.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "game/records/DataEmployee.h"
#include "look/controls/GUIButtonRoundArrow.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/employees/GUIEmployeeSelector.h"
#include "views/club/screens/employees/GUIEmployeeStaffFile.h"
#include "views/club/screens/employees/GUIEmployeeStaffTabSalaryIncreasePopUp.h"

static constexpr bool WithEvent = true;

void GUIEmployeeStaffTab::build()
{
    constexpr double SelectorHeight = 88, FileWidth = 250;
    _files = make<GUICoverFlow>(getContent());
    StyleGUICoverFlow& style = *_files->styleGUICoverFlow();
    style.nMargin = std::round((_width - FileWidth) / 2);
    style.nClickAreaWidth = style.nMargin;
    style.nMarginTop = style.nMarginBottom = 2;
    style.nMarginBorder = std::round((style.nMargin - FileWidth * style.nScaleFactor) / 2);
    _files->setSize(_width, _height - SelectorHeight - 4);
    const QStringList types = GUIEmployeeDataHandler::types();
    // The ring is laid out once, with the last file.
    for (const QString& sType : types)
        _files->addItem(make<ItemDataView>(classOf<GUIEmployeeStaffFile>(), sType), sType == types.last());
    for (const Ref<GUICoverFlowElement>& file : _files->vectCoverFlowElements()) {
        file->addEventListener(GUIEmployeeStaffFile::FIRE, {this, &GUIEmployeeStaffTab::onFire});
        file->addEventListener(GUIEmployeeStaffFile::SALARY, {this, &GUIEmployeeStaffTab::onSalary});
    }
    for (const int nStep : {-1, 1}) {
        constexpr double Size = 34, Edge = 10;
        const bool bIsLeft = nStep < 0;
        const auto turn = [=, this] {
            _files->selectItemAt(MathUtils::inRing(_files->getSelectedIndex() + nStep, _files->getNumOfItems()));
        };
        const auto arrow = makeButton<GUIButtonRoundArrow>(
            getContent(), {bIsLeft ? Edge : _width - Size - Edge, (_files->height() - Size) / 2, Size, Size}, {},
            {this, turn}, bIsLeft ? u"previousFile"_s : u"nextFile"_s);
        arrow->setArrowDirection(bIsLeft ? GUIButtonRoundArrow::ARROW_LEFT : GUIButtonRoundArrow::ARROW_RIGHT);
    }
    _jobs = make<GUIEmployeeSelector>(getContent());
    _jobs->setSize(_width, SelectorHeight);
    _jobs->move(0, _height - SelectorHeight);
    // The first file is in its place at once, and the ring turns to all later ones.
    _files->selectItemAt(handler().nType(), !WithEvent);
    _files->bInitial(false);
    _files->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeStaffTab::onFile});
    _jobs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeStaffTab::onPortrait});
}

void GUIEmployeeStaffTab::refresh()
{
    _jobs->update();
    _jobs->select(handler().nType());
    showSelectedFile();
    for (const Ref<GUICoverFlowElement>& file : _files->vectCoverFlowElements())
        static_cast<GUIEmployeeStaffFile*>(file.get())->updateButtons();
}

void GUIEmployeeStaffTab::showSelectedFile()
{
    if (_files->getSelectedIndex() != handler().nType())
        _files->selectItemAt(handler().nType(), !WithEvent);
}

void GUIEmployeeStaffTab::onFile()
{
    handler().nType(_files->getSelectedIndex());
    _jobs->select(handler().nType());
}

void GUIEmployeeStaffTab::onPortrait()
{
    handler().nType(_jobs->nSelectedPortrait());
    showSelectedFile();
}

void GUIEmployeeStaffTab::onFire(const ElementEvent& event)
{
    const Ref<Data_employee> employee = static_cast<GUIEmployeeStaffFile*>(event.element().get())->employee();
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
    const Ref<Data_employee> employee = static_cast<GUIEmployeeStaffFile*>(event.element().get())->employee();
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
