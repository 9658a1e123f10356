#include "frame/quests/GUIActiveQuestRewards.h"

#include "core/util/GLocale.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "frame/rewards/RewardView.h"
#include "game/records/DataReward.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIActiveQuestRewards::build()
{
    constexpr double Margin = 24, Tile = 120, Inset = 8, BoxHeight = 26, Gap = 8, LabelHeight = 20, AboveEdge = 16;
    const bool bIsComplete = QuestProgress(*_quest).isComplete();
    _btnCollect = makeButton(this, {}, u"label_collect_caps"_s, {this, &GUIActiveQuestRewards::onCollect});
    _btnCollect->move((_width - _btnCollect->width()) / 2, _height - _btnCollect->height() - AboveEdge, Rounded);
    if (!bIsComplete)
        _btnCollect->disable();

    const auto info = makeText(this, {Margin, Gap, _width - 2 * Margin},
                               colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR).wrapped().lineSpacing(5));
    info->setText(bIsComplete ? QuestTexts(*_quest->data_quest).remark() : GLocale::getLang(u"text_rewardinfo"_s));

    const QList<Ref<Data_reward>>& rewards = _quest->data_quest->data_reward;
    if (rewards.isEmpty())
        return;
    // There is room for two rewards, and for the picture of the first.
    double y = Gap + info->height() + Margin;
    RewardView::makeTile(*rewards[0], this, {_width - Margin - Tile, y, Tile, Tile}, Inset);
    const double w = _width - Tile - 3 * Margin;
    for (const Ref<Data_reward>& reward : rewards.mid(0, 2)) {
        makeText(this, {Margin, y, w, LabelHeight}, greyBoldText().center())->setText(RewardView::label(*reward));
        y += LabelHeight + Gap / 2;
        const auto box = make<GUI_KQ_Content>(this);
        box->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_WHITE}, {1}, {0}};
        box->move(Margin, y);
        box->setSize(w, BoxHeight);
        RewardView::makeValue(*reward, box->getContainer(), {0, 0, w, BoxHeight},
                              colorText(UtilsColor::COLOR_TEXT_GREEN).bold());
        y += BoxHeight + Gap;
    }
}

void GUIActiveQuestRewards::onCollect()
{
    _btnCollect->disable();
    QuestBook::getInstance()->collect(*_quest);
}
