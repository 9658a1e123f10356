#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"

class Data_employee;
class GameNotificationEventEmployee;

// Shows the file card of the employee who has a certain job at the club, or a smaller card where nobody has it. It
// follows the news.
//
//     _economist = make<GUIEmployeeRecord>(getContainer());
//     _economist->setSize();
//     _economist->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_ECONOMIST);
class GUIEmployeeRecord : public GUIElement {
public:
    static constexpr QSizeF CARD{210, 290};
    static constexpr QSizeF VACANCY{200, 270};

    using GUIElement::GUIElement;

    // Where the card of a free job stands, seen from the corner of the other one. Set before setType().
    QPointF pVacancy{5, 10};

    void setType(const QString& sEmployeeType);
    const QString& sEmployeeType() const { return _sEmployeeType; }
    // Returns who has the job; nullptr while it is open.
    const Ref<Data_employee>& employee() const { return _employee; }

protected:
    void init() override;
    void build() override;
    // Draws the card of the employee into an empty page.
    virtual void showEmployee(KQSprite* page);
    // Draws the folder, and above its picture until when the employee stays.
    void showFolder(KQSprite* page, const QString& sPicture);
    // Draws name, kind of coach and portrait below each other, and returns where the portrait stands.
    QRectF showPerson(KQSprite* page, double x, double y, double w, const QSizeF& portrait);

private:
    void update();
    void onEmployee(const GameNotificationEventEmployee& event);
    void showVacancy();

    QString _sEmployeeType;
    Ref<Data_employee> _employee;
    ShownRecords _shown;
    Ref<GUIElement> _page;
};
