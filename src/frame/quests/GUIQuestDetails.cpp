#include "frame/quests/GUIQuestDetails.h"

#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "frame/quests/GUIActiveQuestDetails.h"
#include "frame/quests/GUIActiveQuestRewards.h"
#include "game/records/DataQuest.h"
#include "look/panels/GUI_KQ_TabSheet.h"

static constexpr double Margin = 8, TabHeight = 36, PageTop = 12;

void GUIQuestDetails::build()
{
    enum { Tasks, Rewards, Tabs };
    styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_WHITE}, {1}, {0}};
    GUI_KQ_Content::build();
    _tabs = make<GUI_KQ_TabSheet>(getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = Tabs;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabs->move(Margin, Margin);
    _tabs->setSize(_width - 2 * Margin, _height - 2 * Margin);
    _tabs->addTab(GLocale::getLang(u"label_details_caps"_s));
    _tabs->addTab(GLocale::getLang(u"label_rewards_caps"_s));
    _tabs->buildPageWhenShown(Tasks, {this, &GUIQuestDetails::buildTasks});
    _tabs->buildPageWhenShown(Rewards, {this, &GUIQuestDetails::buildRewards});
    if (_quest->data_quest->data_reward.isEmpty())
        _tabs->disableTabButton(Rewards);
    _tabs->select(Tasks, GUITabSheet::AtOnce);
}

void GUIQuestDetails::buildTasks(KQSprite* page)
{
    const auto tasks = make<GUIActiveQuestDetails>(page, _quest);
    tasks->move(0, PageTop);
    tasks->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - PageTop);
}

void GUIQuestDetails::buildRewards(KQSprite* page)
{
    const auto rewards = make<GUIActiveQuestRewards>(page, _quest);
    rewards->move(0, PageTop);
    rewards->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - PageTop);
}
