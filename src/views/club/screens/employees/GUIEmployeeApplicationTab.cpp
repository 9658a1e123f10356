#include "views/club/screens/employees/GUIEmployeeApplicationTab.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/ui/TweenUtils.h"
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
#include "views/club/screens/employees/GUIEmployeeSlideShow.h"

void GUIEmployeeApplicationTab::build()
{
    constexpr double Margin = 5, RowHeight = 360, RecordWidth = 270, RecordMiddle = 177.5, CardIsHigher = 12;
    // The text stands above the empty envelopes.
    constexpr double yNoLetters = 100;
    const double w = _width - RecordWidth;
    _letters = make<GUIEmployeeSlideShow>(getContent());
    _letters->bBeginsAtTheRight = true;
    _letters->setSize(w, RowHeight);
    _letters->move(Margin, 0);
    _txtNoLetters = makeText(getContent(), {Margin, yNoLetters, w}, greyBoldText().center(), u"text_no_applications"_s);
    _mdseOffer = make<GUIEmployeeApplicationTabMdseEmp>(getContent());
    _mdseOffer->setSize(w, RowHeight);
    _mdseOffer->move(Margin, 0);

    _record = make<GUIEmployeeRecord>(getContent());
    const QSizeF card = GUIEmployeeRecord::CARD, free = (card - GUIEmployeeRecord::VACANCY) / 2;
    _record->pVacancy = {free.width(), free.height() + CardIsHigher};
    _record->setSize();
    _record->move(_width - (RecordWidth + card.width()) / 2, RecordMiddle - CardIsHigher - card.height() / 2, Rounded);
    _jobs = make<GUIEmployeeSelector>(getContent());
    _jobs->bWithApplications = true;
    _jobs->setSize(_width - 2, _height - RowHeight - Margin);
    _jobs->move(1, _height - _jobs->height() - 1);
    _jobs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeApplicationTab::onJob});
    addEventListener(GUIEmployeeApplicationEnvelope::HIRE, {this, &GUIEmployeeApplicationTab::onHire});
}

void GUIEmployeeApplicationTab::refresh()
{
    _jobs->update();
    showJob();
    if (!handler().isComplete(GUIEmployeeDataHandler::Applications) || std::exchange(_bHasFadedIn, true))
        return;
    if (Settings::ANIMATIONS_ON() && Settings::ALPHA_ON()) {
        alpha(0);
        TweenUtils::show(this);
    }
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
    _txtNoLetters->bIsVisible(!bIsMdse && _shown->isEmpty() &&
                              handler().isComplete(GUIEmployeeDataHandler::Applications));
}

// Returns the applicants whose letters are shown, without the empty envelopes.
static QList<qint64> idsOf(const GUIEmployeeSlideShow& letters)
{
    QList<qint64> ids;
    for (const Ref<GUIEmployeeSlide>& letter : letters.vectSlides())
        if (const auto& applicant = static_cast<GUIEmployeeApplicationEnvelope*>(letter.get())->applicant())
            ids.append(applicant->employee_id);
    return ids;
}

// Puts the applicants into the order in which their letters have stood before, so that no letter moves under the
// finger. New ones go behind the others, as long as all letters are in sight. Otherwise they go in front, which is out
// of sight.
static void keepOrder(GUIEmployeeDataHandler::Employees& applicants, const QList<qint64>& before)
{
    constexpr qsizetype InFront = -1;
    const qsizetype nPlaceOfNew = applicants.size() <= GUIEmployeeSlideShow::Slots ? before.size() : InFront;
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
    keepOrder(applicants, before);
    const QStringList states = statesOf(applicants, sType);
    if (std::exchange(_shown, states) == states)
        return;
    // The letter that was the first in sight is so again. If it is gone, the next one takes its place.
    const int nFirst = placeOfFirst(before.mid(_letters->nFirst()), applicants);
    buildLetters(applicants);
    _letters->jumpTo(nFirst);
    // Another letter may lie under the finger now. A tap that comes at once was not meant for it.
    Pointer::getInstance()->cameUp(_letters);
}

void GUIEmployeeApplicationTab::buildLetters(const QList<Ref<Data_employee>>& applicants)
{
    constexpr double Width = 200, Height = 330;
    std::vector<Ref<GUIEmployeeSlide>> letters;
    const auto add = [&](const Ref<Data_employee>& applicant) {
        const auto letter = make<GUIEmployeeApplicationEnvelope>(_letters->spSlideCont(), applicant);
        letter->setSize(Width, Height);
        letters.push_back(letter);
    };
    for (const Ref<Data_employee>& applicant : applicants)
        guard([&] { add(applicant); });
    while (letters.size() < GUIEmployeeSlideShow::Slots)
        add(nullptr);
    _letters->setSlides(letters);
}

void GUIEmployeeApplicationTab::onHire(const ElementEvent& event)
{
    hire(static_cast<GUIEmployeeApplicationEnvelope*>(event.element().get())->applicant());
}

void GUIEmployeeApplicationTab::hire(const Ref<Data_employee>& applicant)
{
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
    const auto onDecision = [=, this](const DecisionEvent& decision) {
        if (!decision.bYes())
            return;
        // If somebody else has got the job meanwhile, the player has not agreed to that one's leave.
        if (UtilsEmployee::getHired(applicant->v_employee_type) == holder)
            handler().hire(applicant);
        else
            hire(applicant);
    };
    popup->addEventListener(DecisionEvent::EVENT, {this, onDecision});
}
