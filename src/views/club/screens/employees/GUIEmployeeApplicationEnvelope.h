#pragma once

#include "views/club/screens/employees/GUIEmployeeSlide.h"

class Data_employee;

// An application for a job. It is a closed letter until the player taps it. Then it shows who wants the job. Without an
// applicant the envelope is empty.
class GUIEmployeeApplicationEnvelope : public GUIEmployeeSlide {
public:
    // Tells that the player wants to hire the applicant. The event rises to the page.
    static constexpr Literal HIRE = u"clickedHireEmployeeEvent";

    GUIEmployeeApplicationEnvelope(Sprite* spParent, const Ref<Data_employee>& applicant)
        : GUIEmployeeSlide(spParent),
          _applicant(applicant)
    {}

    const Ref<Data_employee>& applicant() const { return _applicant; }

    void bIsCutOff(bool bCutOff) override;

protected:
    void build() override;

private:
    bool bIsClosed() const;
    // Shows an envelope and a text below it, both so much below their usual place.
    void buildEnvelope(const QString& sPicture, const QString& sLocaId, double nLower);
    void buildClosed();
    void buildOpened();
    void onOpen();
    void onHire();
    void onDelete();

    const Ref<Data_employee> _applicant;
};
