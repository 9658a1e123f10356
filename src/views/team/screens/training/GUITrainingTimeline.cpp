#include "views/team/screens/training/GUITrainingTimeline.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/GUITrainingUtils.h"
#include "views/team/screens/training/GUITrainingDay.h"

static constexpr double ClockHeight = 30;

void GUITrainingTimeline::init()
{
    GUIElement::init();
    _width = WIDTH;
    _height = GUITrainingDay::HEIGHT;
}

void GUITrainingTimeline::build()
{
    constexpr double ClockWidth = 40, ClockOut = 18;
    Pen pen(getContent());
    pen.lineStyle(1, 0x8F8F8F);
    pen.drawRect(0.5, 0.5, _width - 1, _height - 1, 0xF2F2F2);
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession) {
        const double y = GUITrainingDay::CARDS_HEIGHT + GUITrainingUtils::sessionY(nSession);
        pen.drawLine(0, y - 0.5, _width, y - 0.5);
        _hours.push_back(makeText(getContent(), {.w = _width - 4}, greyBoldText().small().center()));
    }
    _clock = make<GUIImage>(getContent());
    _clock->styleGUIImage()->bImageCentered = true;
    _clock->setSize(ClockWidth, ClockHeight);
    _clock->loadImage(u"icons/time_stamp.swf"_s);
    _clock->move(-ClockOut, 0);
    followTime();
}

void GUITrainingTimeline::followTime()
{
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession) {
        GUIText& hour = *_hours[std::size_t(nSession - 1)];
        const QString sHour = GUITrainingUtils::startLabel(nSession);
        if (hour.sText() == sHour)
            continue;
        hour.setText(sHour);
        hour.fitIntoLine();
        const double y = GUITrainingDay::CARDS_HEIGHT + GUITrainingUtils::sessionY(nSession);
        hour.move(2, y + (GUITrainingUtils::getSessionTileHeight(nSession) - hour.textHeight()) / 2, Rounded);
    }
    const double yNow = GUITrainingDay::CARDS_HEIGHT + GUITrainingUtils::getProgressForCurrentDay();
    _clock->move(_clock->x(), yNow - ClockHeight / 2);
}
