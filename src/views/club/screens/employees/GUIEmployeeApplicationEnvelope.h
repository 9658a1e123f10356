#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_employee;
class GUI_KQ_Button;

// An application for a job. It is a closed letter until the player taps it. Then it shows who wants the job.
class GUIEmployeeApplicationEnvelope : public GUIElement {
public:
    // Tells that the player wants to hire the applicant. The event rises to the page.
    static constexpr Literal HIRE = u"clickedHireEmployeeEvent";

    GUIEmployeeApplicationEnvelope(Sprite* spParent, const Ref<Data_employee>& applicant)
        : GUIElement(spParent),
          _applicant(applicant)
    {}

    const Ref<Data_employee>& applicant() const { return _applicant; }

protected:
    void build() override;

private:
    void buildClosed();
    void buildOpened();
    void onOpen();
    void onHire();
    void onDelete();

    const Ref<Data_employee> _applicant;
};
