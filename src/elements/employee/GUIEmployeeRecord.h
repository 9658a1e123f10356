#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"

class Data_employee;
class GameNotificationEventEmployee;

// Shows the file of the employee who has a certain job at the club, or a note that nobody has it. It follows the news.
//
//     _economist = make<GUIEmployeeRecord>(getContainer());
//     _economist->setSize();
//     _economist->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_ECONOMIST);
class GUIEmployeeRecord : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setType(const QString& sEmployeeType);
    const QString& sEmployeeType() const { return _sEmployeeType; }
    // Returns who has the job; nullptr while it is open.
    const Ref<Data_employee>& employee() const { return _employee; }

protected:
    void init() override;
    void build() override;

private:
    void update();
    void onEmployee(const GameNotificationEventEmployee& event);
    void showEmployee();
    void showVacancy();

    QString _sEmployeeType;
    Ref<Data_employee> _employee;
    ShownRecords _shown;
    Ref<GUIElement> _page;
};
