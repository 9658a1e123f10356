#pragma once

#include "frame/quests/QuestProgress.h"
#include "look/panels/GUI_KQ_Window.h"

class ElementMouseEvent;
class GUIActiveQuest;
class GUIBlittedScrollPane;
class GUIInfoContainer;
class GUIQuestDetails;
class GUI_KQ_Content;
class QuestBook;

// All quests that the club is on, and all about the selected one.
class GUIWindowQuestLog : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    using Quest = Ref<Data_club_quest>;

    void onQuests();
    void onQuest(const ElementMouseEvent& event);
    void select(const Quest& quest);

    Ref<QuestBook> _book;
    Ref<GUIInfoContainer> _list;
    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIActiveQuest>> _cards;
    Ref<GUI_KQ_Content> _detailsGround;
    Ref<GUIQuestDetails> _details;
    // How far the quest was when its details were built.
    QuestProgress::State _detailed;
    // The id of the selected quest.
    qint64 _nSelected = 0;
    // The quests that the cards show, and how far each of them was.
    QList<QuestProgress::State> _shown;
};
