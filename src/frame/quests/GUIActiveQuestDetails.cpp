#include "frame/quests/GUIActiveQuestDetails.h"

#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/quests/GUIQuestBanderole.h"
#include "frame/quests/GUIQuestTaskPicture.h"
#include "frame/quests/GUIQuestTaskTitle.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr double HeadlineX = 68, TaskX = 38, Margin = 24, Gap = 16;

LabelLook noteLook() { return noteText().lineSpacing(5); }

} // namespace

void GUIActiveQuestDetails::build()
{
    const auto panel = make<GUI_KQ_Content>(this);
    panel->styleGUI_KQ_Content()->colorGradDescrBG = {{0xFAFAFA}, {1}, {0}};
    panel->setSize(_width, _height);
    if (Settings::FILTER_ON())
        panel->getBGContainer()->filters({StyleGUI_KQ_Content::glowFilterBG()});
    _scrollPane = make<GUIBlittedScrollPane>(panel->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _scrollPane->setSize(_width, _height);

    double y = buildIntroduction(), yNext = 0;
    for (int i = 0; i < _quest->vSubTasks.size(); ++i) {
        const bool bFollowsDoneTask = i == 0 || QuestProgress::isPassed(*_quest, i - 1);
        const bool bIsNext = bFollowsDoneTask && !QuestProgress::isPassed(*_quest, i);
        // The first task is seen without scrolling.
        if (bIsNext && i > 0)
            yNext = y;
        y = buildTask(i, bIsNext, y);
    }
    if (const QString sRemark = QuestTexts(*_quest->data_quest).remarkInLog(); !sRemark.isEmpty())
        makeText(_scrollPane->getContainer(), {HeadlineX, y, _width - HeadlineX - Margin}, noteLook())
            ->setText(sRemark);
    _scrollPane->update();
    constexpr double AboveTask = 12;
    if (yNext > 0)
        _scrollPane->scrollVertically(AboveTask - yNext);
}

double GUIActiveQuestDetails::buildIntroduction()
{
    constexpr double RibbonX = 12;
    KQSprite* column = _scrollPane->getContainer();
    const auto ribbon = make<GUIQuestBanderole>(column, BuildLater);
    ribbon->styleGUIQuestBanderole()->colorGradDescr.aColor = {0xF7E3B4, 0xECBB52};
    ribbon->styleGUIQuestBanderole()->lineStyleDesc = {1, UtilsColor::COLOR_WHITE};
    ribbon->move(RibbonX, 0);
    ribbon->setSize();
    ribbon->addImage(QuestTexts::picture(*_quest->data_quest));
    const QuestTexts texts(*_quest->data_quest);
    const double w = _width - HeadlineX - Margin;
    const auto headline = makeText(column, {HeadlineX, Margin, w}, greyBoldText().wrapped());
    headline->setText(texts.title());
    const double y = Margin + headline->height() + Gap;
    if (texts.introduction().isEmpty())
        return y;
    const auto text = makeText<GUITextHtml>(column, {HeadlineX, y, w}, noteLook());
    text->setText(texts.introduction());
    return y + text->height() + Gap;
}

double GUIActiveQuestDetails::buildTask(int nTask, bool bIsNext, double y)
{
    constexpr double TextX = TaskX + 28;
    const double w = _scrollPane->getContainerWidth() - TaskX - Gap, nTextWidth = w - (TextX - TaskX) - Gap;
    KQSprite* column = _scrollPane->getContainer();
    const auto title = make<GUIQuestTaskTitle>(column, _quest, nTask, bIsNext);
    title->move(TaskX, y);
    title->setSize(w);
    y += title->height() + Gap / 2;
    if (const QString sText = QuestTexts(*_quest->data_quest).task(nTask); !sText.isEmpty()) {
        const auto text = makeText(column, {TextX, y, nTextWidth}, noteText().lineSpacing(4));
        text->setText(sText);
        y += text->height() + Gap / 2;
    }
    constexpr bool IsInLog = true;
    const auto picture = make<GUIQuestTaskPicture>(column, _quest, nTask, IsInLog);
    picture->move(TextX, y);
    picture->setSize(nTextWidth);
    return y + picture->height() + Gap;
}
