#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_employee;

// An opened letter: who wants a job at the club, with his portrait and his figures. Whoever makes it puts his buttons
// below these.
class GUIEmployeeApplicant : public GUI_KQ_Content {
public:
    static constexpr double MARGIN = 10;

    // nFooter is the height that stays free for the buttons.
    GUIEmployeeApplicant(Sprite* spParent, const Ref<Data_employee>& applicant, double nFooter)
        : GUI_KQ_Content(spParent),
          _applicant(applicant),
          _nFooter(nFooter)
    {}

protected:
    void build() override;

private:
    const Ref<Data_employee> _applicant;
    const double _nFooter;
};
