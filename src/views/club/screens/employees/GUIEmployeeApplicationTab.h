#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class Data_employee;
class ElementEvent;
class GUIEmployeeApplicationTabMdseEmp;
class GUIEmployeeRecord;
class GUIEmployeeSelector;
class GUIEmployeeSlideShow;
class GUIText;

// Shows who would like to work for the club. The player chooses a job, and sees the letters for it beside the file of
// the employee who has it now. Where letters are missing, empty envelopes stand.
class GUIEmployeeApplicationTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    void onJob();
    void showJob();
    // Shows the letters for the job. Those that are still the same stay under the finger.
    void showLetters();
    void buildLetters(const QList<Ref<Data_employee>>& applicants);
    void onHire(const ElementEvent& event);
    // Hires an applicant. If somebody has the job, the player is asked first whether that one shall leave.
    void hire(const Ref<Data_employee>& applicant);

    Ref<GUIEmployeeSlideShow> _letters;
    // What the letters show, as statesOf() tells it. Only a change of this has the letters built anew.
    std::optional<QStringList> _shown;
    // The job to which the letters belong.
    QString _sShownType;
    Ref<GUIText> _txtNoLetters;
    Ref<GUIEmployeeRecord> _record;
    // Stands in place of the letters for jobs of the merchandise, since nobody applies for these.
    Ref<GUIEmployeeApplicationTabMdseEmp> _mdseOffer;
    Ref<GUIEmployeeSelector> _jobs;
    // Whether the letters were here once, with which the page fades in.
    bool _bHasFadedIn = false;
};
