#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class ElementEvent;
class GUIElementScrollList;
class GUIEmployeeApplicationTabMdseEmp;
class GUIEmployeeRecord;
class GUIEmployeeSelector;
class GUIText;

// Shows who would like to work for the club: for each job the letters that came in, beside the file of who has it now.
class GUIEmployeeApplicationTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    void onPortrait();
    void showType();
    void showLetters();
    void onHire(const ElementEvent& event);

    Ref<GUIElementScrollList> _letters;
    // What the letters show, as a text for each: the applicant, whether his letter is open, and who has the job now.
    QStringList _shown;
    QString _sShownType;
    Ref<GUIText> _txtNone;
    Ref<GUIEmployeeRecord> _empRecord;
    Ref<GUIEmployeeApplicationTabMdseEmp> _empMdseEmp;
    Ref<GUIEmployeeSelector> _empSelector;
};
