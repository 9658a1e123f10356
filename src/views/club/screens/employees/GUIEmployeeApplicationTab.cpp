#include "views/club/screens/employees/GUIEmployeeApplicationTab.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUIElementScrollList.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "runtime/base/Error.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/employees/GUIEmployeeApplicationEnvelope.h"
#include "views/club/screens/employees/GUIEmployeeApplicationTabMdseEmp.h"
#include "views/club/screens/employees/GUIEmployeeSelector.h"

// A list whose letters stand in the middle between the two arrows.
class GUIEmployeeLetters : public GUIElementScrollList {
public:
    using GUIElementScrollList::GUIElementScrollList;

protected:
    void buildButtons() override
    {
        GUIElementScrollList::buildButtons();
        moveList(std::floor((_width - calcListWidth()) / 2), 0);
    }
};

void GUIEmployeeApplicationTab::build()
{
    constexpr double SelectorHeight = 88, RecordWidth = 236, Gap = 4, Arrows = 66;
    constexpr int VisibleLetters = 3;
    const double w = _width - RecordWidth, h = _height - SelectorHeight - Gap;
    _letters = make<GUIEmployeeLetters>(getContent());
    StyleGUIElementScrollList& style = *_letters->styleGUIElementScrollList();
    style.nNumVisibleElements = VisibleLetters;
    style.nSpaceElements = Gap;
    style.nElementWidth = std::floor((w - Arrows + Gap) / VisibleLetters) - Gap;
    style.nElementHeight = h;
    _letters->setSize(w, h);
    _txtNoLetters = makePageText(getContent(), w, h, u"text_no_applications"_s);
    _mdseOffer = make<GUIEmployeeApplicationTabMdseEmp>(getContent());
    _mdseOffer->setSize(w, h);

    _record = make<GUIEmployeeRecord>(getContent());
    _record->setSize();
    _record->move(w + (RecordWidth - _record->width()) / 2, (h - _record->height()) / 2, Rounded);
    _jobs = make<GUIEmployeeSelector>(getContent());
    _jobs->bWithApplications = true;
    _jobs->setSize(_width, SelectorHeight);
    _jobs->move(0, _height - SelectorHeight);
    _jobs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeApplicationTab::onJob});
    addEventListener(GUIEmployeeApplicationEnvelope::HIRE, {this, &GUIEmployeeApplicationTab::onHire});
}

void GUIEmployeeApplicationTab::refresh()
{
    _jobs->update();
    showJob();
}

void GUIEmployeeApplicationTab::onJob()
{
    handler().nType(_jobs->nSelectedPortrait());
    showJob();
    // Asks for the letters again if they could not be read.
    handler().want(GUIEmployeeDataHandler::Applications);
}

void GUIEmployeeApplicationTab::showJob()
{
    const QString sType = handler().sType();
    _jobs->select(handler().nType());
    if (_record->sEmployeeType() != sType)
        _record->setType(sType);
    const bool bIsMdse = UtilsEmployee::isMdseEmployee(sType);
    _mdseOffer->bIsVisible(bIsMdse);
    if (bIsMdse)
        _mdseOffer->setType(sType);
    _letters->bIsVisible(!bIsMdse);
    showLetters();
    _txtNoLetters->bIsVisible(!bIsMdse && _shown.isEmpty() &&
                              handler().isComplete(GUIEmployeeDataHandler::Applications));
}

static QList<qint64> idsOf(const GUIElementScrollList& letters)
{
    QList<qint64> ids;
    for (const Ref<GUIElement>& letter : letters.vElements())
        ids.append(static_cast<GUIEmployeeApplicationEnvelope*>(letter.get())->applicant()->employee_id);
    return ids;
}

// Puts the applicants into the order in which their letters have stood before, so that no letter moves under the
// finger. New ones go behind the others, as long as all letters are in sight. Otherwise they go in front, which is out
// of sight.
static void keepOrder(GUIEmployeeDataHandler::Employees& applicants, const QList<qint64>& before, int nVisible)
{
    constexpr qsizetype InFront = -1;
    const qsizetype nPlaceOfNew = applicants.size() <= nVisible ? before.size() : InFront;
    std::ranges::stable_sort(applicants, {}, [&](const Ref<Data_employee>& applicant) {
        const qsizetype nPlace = before.indexOf(applicant->employee_id);
        return nPlace >= 0 ? nPlace : nPlaceOfNew;
    });
}

// Returns the place of the first of these who is still among the applicants; 0 if nobody is.
static int placeOfFirst(const QList<qint64>& ids, const GUIEmployeeDataHandler::Employees& applicants)
{
    for (const qint64 nId : ids)
        if (const auto found = std::ranges::find(applicants, nId, &Data_employee::employee_id);
            found != applicants.end())
            return int(found - applicants.begin());
    return 0;
}

// Returns what the letters for a job show, as a text for each: the applicant, whether his letter is open, and who has
// the job now, with whom the letter compares him.
static QStringList statesOf(const GUIEmployeeDataHandler::Employees& applicants, const QString& sType)
{
    const Ref<Data_employee> holder = UtilsEmployee::getHired(sType);
    QStringList states;
    for (const Ref<Data_employee>& applicant : applicants)
        states.append(
            u"%1 %2 %3"_s.arg(applicant->employee_id).arg(applicant->status).arg(holder ? holder->employee_id : 0));
    return states;
}

void GUIEmployeeApplicationTab::showLetters()
{
    const QString sType = handler().sType();
    const bool bIsSameJob = std::exchange(_sShownType, sType) == sType;
    const QList<qint64> before = bIsSameJob ? idsOf(*_letters) : QList<qint64>();
    GUIEmployeeDataHandler::Employees applicants = handler().applications(sType);
    keepOrder(applicants, before, _letters->styleGUIElementScrollList()->nNumVisibleElements);
    const QStringList states = statesOf(applicants, sType);
    if (states == std::exchange(_shown, states))
        return;
    // The letter that was the first in sight is so again. If it is gone, the next one takes its place.
    const int nFirst = placeOfFirst(before.mid(_letters->nMinScrollIndex()), applicants);
    buildLetters(applicants);
    _letters->beginAt(nFirst);
    // Another letter may lie where one was opened or deleted just now. A quick second tap must not reach it.
    Pointer::getInstance()->cameUp(_letters);
}

void GUIEmployeeApplicationTab::buildLetters(const QList<Ref<Data_employee>>& applicants)
{
    const StyleGUIElementScrollList& style = *_letters->styleGUIElementScrollList();
    _letters->clearAllElements();
    for (const Ref<Data_employee>& applicant : applicants)
        guard([&] {
            const auto letter = make<GUIEmployeeApplicationEnvelope>(nullptr, applicant);
            letter->setSize(style.nElementWidth, style.nElementHeight);
            _letters->addElement(letter);
        });
}

void GUIEmployeeApplicationTab::onHire(const ElementEvent& event)
{
    const Ref<Data_employee> applicant =
        static_cast<GUIEmployeeApplicationEnvelope*>(event.element().get())->applicant();
    const Ref<Data_employee> holder = UtilsEmployee::getHired(applicant->v_employee_type);
    if (!holder)
        return handler().hire(applicant);
    const auto name = [](const Data_employee& employee) { return employee.firstname + u' ' + employee.surname; };
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_staff_earlyfire"_s,
                         Value::record({{u"name_applicant"_s, name(*applicant)}, {u"name_staff"_s, name(*holder)}})),
        GLocale::getLang(u"label_employee_fire"_s), GUI_Enum_Alignment::CENTER, style);
    endWith(this, popup);
    popup->addEventListener(DecisionEvent::EVENT, {this, [=](const DecisionEvent& decision) {
                                                       if (decision.bYes())
                                                           handler().hire(applicant);
                                                   }});
}
