#include "elements/employee/GUIEmployeeRecord.h"

#include "core/drawing/Pen.h"
#include "core/types/Constants.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/employee/GUIEmployeePropertiesDisplay.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/ServerDay.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"

#include <QLineF>

// Returns when the employee's contract ends. contract_duration counts the seasons that are left, with the present one.
static qint64 endOfContract(const Data_employee& employee)
{
    constexpr qint64 Day = Constants::DAY_IN_SECS;
    const Data_v_config_game& game = *DataStorage::dataConfigGame();
    // The season's first day has the number 0.
    const auto nLastDay = employee.contract_duration * game.season_days - 1;
    return game.season_start + nLastDay * Day;
}

void GUIEmployeeRecord::init()
{
    GUIElement::init();
    _width = CARD.width();
    _height = CARD.height();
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
        showEmployee(_page);
    else
        showVacancy();
}

void GUIEmployeeRecord::showFolder(KQSprite* page, const QString& sPicture)
{
    const auto folder = make<GUIImage>(page);
    folder->styleGUIImage()->nTimeFadeIn = 0;
    folder->setSize(_width, _height);
    folder->loadImage(sPicture);
    // Employees of the fan shop are hired for some days, all others until the end of a season.
    constexpr QRectF Contract(12, 6, 90, 30);
    const bool bIsMdse = UtilsEmployee::isMdseEmployee(_sEmployeeType);
    makeText(page, {Contract.x(), Contract.y(), Contract.width(), Contract.height()}, greyText().small().wrapped(2),
             bIsMdse ? u"label_daysduration"_s : u"label_staff_until"_s,
             bIsMdse ? Value::record({{u"days"_s, _employee->contract_duration}})
                     : Value::record({{u"date"_s, ServerDay::text(endOfContract(*_employee))}}))
        ->fitInto(Contract.height());
}

QRectF GUIEmployeeRecord::showPerson(KQSprite* page, double x, double y, double w, const QSizeF& portrait)
{
    constexpr double NameHeight = 15, CoachHeight = 13, Gap = 2;
    const Ref<GUIText> name = makeText(page, {x, y, w, NameHeight}, greyText());
    name->setText(_employee->firstname + u' ' + _employee->surname);
    name->fitInto(NameHeight);
    y += NameHeight;
    if (_sEmployeeType == GUI_Enum_Employee::EMPLOYEE_TYPE_COACH && !_employee->v_coach_type.isEmpty()) {
        makeText(page, {x, y, w, CoachHeight}, greyText().size(StyleGUIText::STD_XS), u"label_brackets"_s,
                 Value::record({{u"anything"_s, UtilsEmployee::getCoachTypeLabel(_employee->v_coach_type)}}))
            ->fitInto(CoachHeight);
        y += CoachHeight;
    }
    const auto picture = make<GUIEmployeePortrait>(page);
    picture->styleEmployeePortrait()->bHasBackground = picture->styleEmployeePortrait()->bHasOutline = true;
    picture->setSize(portrait.width(), portrait.height());
    picture->move(x, y + Gap);
    picture->setData(*_employee->v_employee_portrait);
    return {QPointF(x, y + Gap), portrait};
}

void GUIEmployeeRecord::showEmployee(KQSprite* page)
{
    constexpr double ShadowHeight = 40, Gap = 6;
    // The last points of the figures' column stay free for the job, which runs down the card's edge.
    constexpr double FiguresWidth = 118, JobEdge = 38;
    showFolder(page, u"images/employee_record_closed_bg.swf"_s);
    const auto shadow = make<GUIImage>(page);
    shadow->setSize(_width, ShadowHeight);
    shadow->move(0, _height);
    shadow->loadImage(u"images/employee_record_shadow.swf"_s);

    constexpr QRectF Job(207, 46, 82, 14);
    const Ref<GUIText> job = makeText(page, {Job.x(), Job.y(), Job.width(), Job.height()},
                                      greyText().size(StyleGUIText::STD_XXS), u"label_staff_"_s + _sEmployeeType);
    job->fitInto(Job.height());
    job->rotation(90);

    const QRectF portrait = showPerson(page, 20, 38, 130, {80, 100});
    const auto properties = make<GUIEmployeePropertiesDisplay>(page);
    properties->styleGUIEmployeePropertiesDisplay()->bWithLabels = false;
    properties->styleGUIEmployeePropertiesDisplay()->bWithContractDuration = false;
    properties->setSize(FiguresWidth - JobEdge, portrait.height());
    properties->move(portrait.right() + Gap, portrait.y());
    properties->setData(*_employee);
}

void GUIEmployeeRecord::showVacancy()
{
    constexpr double Dash = 5, Faint = 0.25, Margin = 24, Line = 14;
    constexpr QRectF Face(10, 55, 80, 95), Description(16, 166, VACANCY.width() - 32, VACANCY.height() - 166 - 16);
    constexpr double W = VACANCY.width(), H = VACANCY.height(), w = W - 2 * Margin;
    _page->move(pVacancy.x(), pVacancy.y());
    Pen pen(_page);
    pen.drawRect(0, 0, W, H, 0xFFFFFF);
    pen.lineStyle(1, 0x8E8C8D);
    // The sides are drawn a dash shorter than the page is high. Otherwise one more dash would begin at the corner, and
    // reach beyond it.
    constexpr QLineF Edges[] = {{0, 0, W, 0}, {W, 0, W, H - Dash}, {W, H, 0, H}, {0, H - Dash, 0, 0}};
    for (const QLineF& edge : Edges)
        pen.drawDottedLine(edge.x1(), edge.y1(), edge.x2(), edge.y2(), Dash);
    const LabelLook look = colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).small();
    makeText(_page, {Margin, Margin, w, Line}, look.bold(), u"label_staff_"_s + _sEmployeeType)->fitInto(Line);
    makeText(_page, {Margin, Margin + Line, w, Line}, look, u"text_nothired"_s)->fitInto(Line);
    const auto portrait = make<GUIEmployeePortrait>(_page);
    portrait->styleEmployeePortrait()->bIsCloseUp = false;
    portrait->setSize(Face.width(), Face.height());
    portrait->move(Face.x(), Face.y());
    portrait->loadImageByURL(UtilsEmployee::getPortraitURL(_sEmployeeType));
    portrait->alpha(Faint);
    makeText(_page, {Description.x(), Description.y(), Description.width()}, look.wrapped(),
             u"text_staff_"_s + _sEmployeeType)
        ->fitInto(Description.height());
}
