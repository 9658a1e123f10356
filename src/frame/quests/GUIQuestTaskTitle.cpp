/*
 * Draws a task's box, with a checkmark if the task is passed, and sets the wrapped title beside
 * it, from which the element's height follows.
 */
#include "frame/quests/GUIQuestTaskTitle.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"

void GUIQuestTaskTitle::build()
{
    constexpr double Box = 16, Inset = 3, Gap = 12, TextTop = 2;
    Pen pen(this);
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
    pen.drawRect(0, 0, Box, Box, UtilsColor::COLOR_WHITE);
    pen.lineStyle();
    if (QuestProgress::isPassed(*_quest, _nTask))
        pen.drawCheckmark(Inset, Inset, Box - 2 * Inset, Box - 2 * Inset, UtilsColor::COLOR_KQ_GREEN);
    const LabelLook look = colorText(_bIsNext ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR)
                               .small()
                               .bold(_bIsNext)
                               .wrapped();
    const auto title = makeText(this, {Box + Gap, TextTop, _width - Box - Gap}, look);
    title->setText(QuestTexts(*_quest->data_quest).taskTitle(_nTask));
    // A title of height 12 ends at 14, so the box decides and the height is 16; one of height 30
    // makes it 32.
    _height = std::max(Box, TextTop + title->height());
}
