#include "views/team/screens/training/GUITrainingTimeline.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/GUITrainingUtils.h"
#include "views/team/screens/training/GUITrainingDay.h"

static constexpr double MarkerHeight = 30;

void GUITrainingTimeline::init()
{
    GUIElement::init();
    _width = WIDTH;
    _height = GUITrainingDay::HEIGHT;
}

void GUITrainingTimeline::build()
{
    constexpr double MarkerWidth = 40, MarkerOut = 18;
    Pen pen(getContent());
    pen.lineStyle(1, 0x8F8F8F);
    pen.drawRect(0.5, 0.5, _width - 1, _height - 1, 0xF2F2F2);
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession) {
        const double y = GUITrainingDay::CARDS_HEIGHT + GUITrainingUtils::sessionY(nSession);
        pen.drawLine(0, y - 0.5, _width, y - 0.5);
        const auto hour = makeText(getContent(), {.w = _width - 4}, greyBoldText().small().center());
        hour->setText(GUITrainingUtils::startLabel(nSession));
        hour->fitInto(hour->textHeight());
        hour->move(2, y + (GUITrainingUtils::getSessionTileHeight(nSession) - hour->textHeight()) / 2, true);
    }
    _marker = make<GUIImage>(getContent());
    _marker->styleGUIImage()->bImageCentered = true;
    _marker->setSize(MarkerWidth, MarkerHeight);
    _marker->loadImage(u"icons/time_stamp.swf"_s);
    _marker->move(-MarkerOut, 0);
    updateTimerImagePos();
}

void GUITrainingTimeline::updateTimerImagePos()
{
    _marker->move(_marker->x(),
                  GUITrainingDay::CARDS_HEIGHT - MarkerHeight / 2 + GUITrainingUtils::getProgressForCurrentDay());
}
