#include "elements/employee/GUIEmployeeRecord.h"

#include "core/drawing/Pen.h"
#include "core/types/Constants.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/employee/GUIEmployeePropertiesDisplay.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"

static constexpr double Margin = 16, Line = 18;

// Returns when the employee's contract ends. contract_duration counts the seasons that are left, with the present one.
static qint64 endOfContract(const Data_employee& employee)
{
    constexpr qint64 Day = Constants::DAY_IN_SECS;
    const Data_v_config_game& game = *DataStorage::dataConfigGame();
    // Counts from the season's first day, which is 0.
    const auto nLastDay = employee.contract_duration * game.season_days - 1;
    return game.season_start + nLastDay * Day;
}

void GUIEmployeeRecord::init()
{
    GUIElement::init();
    _width = 210;
    _height = 290;
}

void GUIEmployeeRecord::build()
{
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventEmployee::TYPE, {this, &GUIEmployeeRecord::onEmployee});
    news->addEventListener(GameNotificationEventCacheControlGetDataEmployee::TYPE, {this, &GUIEmployeeRecord::update});
}

void GUIEmployeeRecord::setType(const QString& sEmployeeType)
{
    // Another job needs another page, even if nobody has either of the two.
    if (std::exchange(_sEmployeeType, sEmployeeType) != sEmployeeType)
        _shown = ShownRecords();
    update();
}

void GUIEmployeeRecord::onEmployee(const GameNotificationEventEmployee& event)
{
    if (event.dataEmployee()->v_employee_type == _sEmployeeType)
        update();
}

void GUIEmployeeRecord::update()
{
    _employee = UtilsEmployee::getHired(_sEmployeeType);
    if (_shown.are(QList{_employee}))
        return;
    _shown = QList{_employee};
    if (_page)
        _page->destroy();
    _page = make<GUIElement>(getContent());
    if (_employee)
        showEmployee();
    else
        showVacancy();
}

void GUIEmployeeRecord::showEmployee()
{
    constexpr double Tab = 20;
    constexpr int Rows = 4;
    const double w = _width - 2 * Margin;
    const auto folder = make<GUIImage>(_page);
    folder->styleGUIImage()->nTimeFadeIn = 0;
    folder->setSize(_width, _height);
    folder->loadImage(u"images/employee_record_closed_bg.swf"_s);
    makeText(_page, {Margin / 2, 0, _width * 0.7 - Margin, Tab}, whiteText().small().bold(),
             u"label_staff_"_s + _sEmployeeType)
        ->fitInto(Tab);

    double y = Tab + Margin;
    const Ref<GUIText> name = makeText(_page, {Margin, y, w, Line}, greyBoldText());
    name->setText(UtilsEmployee::getFullName(*_employee));
    name->fitInto(Line);
    y += Line;
    if (_sEmployeeType == GUI_Enum_Employee::EMPLOYEE_TYPE_COACH && !_employee->v_coach_type.isEmpty()) {
        makeText(_page, {Margin, y, w, Line}, greyText().small(), u"label_brackets"_s,
                 Value::record({{u"anything"_s, UtilsEmployee::getCoachTypeLabel(_employee->v_coach_type)}}))
            ->fitInto(Line);
        y += Line;
    }
    // Employees of the fan shop stay for days, which are counted below.
    if (!UtilsEmployee::isMdseEmployee(_sEmployeeType)) {
        makeText(_page, {Margin, y, w, Line}, greyText().small(), u"label_staff_until"_s,
                 Value::record({{u"date"_s, ServerDay::text(endOfContract(*_employee))}}))
            ->fitInto(Line);
        y += Line;
    }
    const double yRows = _height - Rows * GUIEmployeePropertiesDisplay::ROW_HEIGHT - Margin;
    const auto portrait = make<GUIEmployeePortrait>(_page);
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->setSize(w, yRows - y - Margin / 2);
    portrait->move(Margin, y + Margin / 4);
    portrait->setData(*_employee->v_employee_portrait);
    const auto properties = make<GUIEmployeePropertiesDisplay>(_page);
    properties->setSize(w, Rows * GUIEmployeePropertiesDisplay::ROW_HEIGHT);
    properties->move(Margin, yRows);
    properties->setData(*_employee);
}

void GUIEmployeeRecord::showVacancy()
{
    constexpr double Dash = 5, Face = 95, Faint = 0.25;
    const double w = _width - 2 * Margin;
    Pen pen(_page);
    pen.drawRect(0, 0, _width, _height, 0xFFFFFF);
    pen.lineStyle(1, 0x8E8C8D);
    const QPointF corners[] = {{0, 0}, {_width, 0}, {_width, _height}, {0, _height}, {0, 0}};
    for (int i = 0; i < 4; ++i)
        pen.drawDottedLine(corners[i].x(), corners[i].y(), corners[i + 1].x(), corners[i + 1].y(), Dash);
    const LabelLook look = colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).small();
    makeText(_page, {Margin, Margin, w, Line}, look.bold(), u"label_staff_"_s + _sEmployeeType)->fitInto(Line);
    makeText(_page, {Margin, Margin + Line, w, Line}, look, u"text_nothired"_s)->fitInto(Line);
    const auto portrait = make<GUIEmployeePortrait>(_page);
    portrait->styleEmployeePortrait()->bIsCloseUp = false;
    portrait->setSize(Face, Face);
    portrait->move(Margin, 2 * Margin + 2 * Line);
    portrait->loadImageByURL(UtilsEmployee::getPortraitURL(_sEmployeeType));
    portrait->alpha(Faint);
    const double y = portrait->y() + Face + Margin;
    makeText(_page, {Margin, y, w}, look.wrapped(), u"text_staff_"_s + _sEmployeeType)->fitInto(_height - y - Margin);
}
