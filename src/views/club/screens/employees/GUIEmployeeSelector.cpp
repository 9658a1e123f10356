#include "views/club/screens/employees/GUIEmployeeSelector.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/UtilsColor.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "views/club/screens/employees/GUIEmployeeApplicationTabIndicator.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

void GUIEmployeeSelector::build()
{
    constexpr double TopMargin = 10;
    const QStringList types = GUIEmployeeDataHandler::types();
    const double w = _width / double(std::max<qsizetype>(1, types.size()));
    for (const QString& sType : types) {
        const auto portrait = make<GUIEmployeePortrait>(getContent());
        StyleGUIEmployeePortrait& style = *portrait->styleEmployeePortrait();
        style.bHasOutline = style.bShowTrainingState = true;
        style.bIsCloseUp = false;
        style.nTopMargin = TopMargin;
        portrait->setSize(w, _height);
        portrait->move(w * double(_places.size()), 0);
        const auto area = make<GUIClickLayer>(portrait->getContent());
        area->name(u"job_"_s + sType);
        area->setSize(w, _height);
        area->addEventListener(ElementMouseEvent::CLICK_EVENT,
                               {this, [this, nIndex = int(_places.size())] { onPortrait(nIndex); }});
        _places.push_back({sType, portrait, nullptr});
    }
    _shMark = ShapePool::getShape(getContent());
    if (bWithApplications)
        for (Place& place : _places) {
            place.counter = make<GUIEmployeeApplicationTabIndicator>(getContent());
            place.counter->setSize();
        }
}

void GUIEmployeeSelector::update()
{
    constexpr double Faint = 0.3, Margin = 4;
    for (const auto& [sType, portrait, counter] : _places) {
        const Ref<Data_employee> employee = UtilsEmployee::getHired(sType);
        if (employee)
            portrait->setData(*employee->v_employee_portrait);
        else
            portrait->loadImageByURL(UtilsEmployee::getPortraitURL(sType));
        portrait->getContainer()->alpha(employee ? 1 : Faint);
        if (!counter)
            continue;
        // Nobody applies for the jobs of the merchandise, so a free one is marked instead.
        if (UtilsEmployee::isMdseEmployee(sType))
            counter->setSpecialIndicator(employee ? QString() : u"!"_s);
        else
            counter->setAmount(GUIEmployeeDataHandler::nUnnoticed(sType));
        counter->move(portrait->x() + portrait->width() - counter->width() - Margin, Margin);
    }
}

void GUIEmployeeSelector::select(int nIndex)
{
    constexpr double Line = 3;
    _nSelectedPortrait = nIndex;
    Pen pen(_shMark);
    pen.clear();
    if (nIndex < 0 || nIndex >= int(_places.size()))
        return;
    const GUIEmployeePortrait& portrait = *_places[nIndex].portrait;
    pen.lineStyle(Line, UtilsColor::COLOR_SELECTION_MARK);
    pen.drawRect(portrait.x() + Line / 2, Line / 2, portrait.width() - Line, portrait.height() - Line);
}

void GUIEmployeeSelector::onPortrait(int nIndex)
{
    select(nIndex);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
