/*
 * Shows the club's quests as a scrolling list of cards on the left and the details of one of them
 * on the right. build() makes the fixed panels, and onQuests() fills them, both at the start and
 * at each change that QuestBook reports. A tap on a card and a refilled list both end in select(),
 * which marks the card and builds the details. The states kept from the last filling decide
 * whether the cards or the details are built again or left alone.
 */
#include "frame/quests/GUIWindowQuestLog.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "frame/quests/GUIActiveQuest.h"
#include "frame/quests/GUIQuestDetails.h"
#include "frame/quests/QuestBook.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double Margin = 14, Inset = 10, Gap = 8;

void GUIWindowQuestLog::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowQuestLog::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(800, 500);
}

void GUIWindowQuestLog::build()
{
    constexpr double ListShare = 0.48, BetweenPanels = 16, TitleHeight = 24, GroundAlpha = 0.2;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_quest_details_caps"_s);
    const double h = getContainerHeight() - 2 * Margin;
    _list = make<GUIInfoContainer>(getContainer());
    _list->move(Margin, Margin);
    _list->setSize(std::round(ListShare * getContainerWidth()), h);
    const auto listGround = make<GUI_KQ_Content>(_list->getContainer());
    StyleGUI_KQ_Content& style = *listGround->styleGUI_KQ_Content();
    style.colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    style.nAlphaBG = GroundAlpha;
    listGround->styleGUIContent()->rounding.setAll(0);
    listGround->move(Inset, Inset);
    listGround->setSize(_list->getContainerWidth() - 2 * Inset, _list->getContainerHeight() - 2 * Inset);
    _scrollPane = make<GUIBlittedScrollPane>(_list->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Gap;
    _scrollPane->move(Inset, Inset);
    _scrollPane->setSize(_list->getContainerWidth() - 2 * Inset, _list->getContainerHeight() - 2 * Inset);

    const double xDetails = Margin + _list->width() + BetweenPanels;
    _detailsGround = make<GUI_KQ_Content>(getContainer());
    _detailsGround->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    _detailsGround->styleGUI_KQ_Content()->nAlphaBG = GroundAlpha;
    _detailsGround->move(xDetails, Margin + TitleHeight);
    // Beginning 24 lower and being 24 less high, this ground ends level with the list panel, at
    // Margin + h.
    _detailsGround->setSize(getContainerWidth() - xDetails - Margin, h - TitleHeight);

    _book = QuestBook::getInstance();
    _book->addEventListener(QuestBook::CHANGE, {this, &GUIWindowQuestLog::onQuests});
    // The listener hears only of later changes, so the first filling is started here.
    onQuests();
}

void GUIWindowQuestLog::onQuests()
{
    const QList<Quest> quests = _book->quests();
    // The selection below falls back on quests[0], which needs at least one quest, so an empty
    // list closes the window instead.
    if (quests.isEmpty())
        return close();
    QList<QuestProgress::State> states;
    for (const Quest& quest : quests)
        states.append(QuestProgress::stateOf(*quest));
    // News that change nothing leave the window as it is, so that the player can go on reading.
    if (states == _shown)
        return;
    _shown = states;
    _list->setLocaTitle(u"label_quests_active"_s, Value::record({{u"0"_s, quests.size()}}));
    for (const Ref<GUIActiveQuest>& card : std::exchange(_cards, {}))
        card->destroy();
    double y = Gap;
    // The first quest stands in when none has been selected yet, or when the selected one has left
    // the list.
    Quest selected = quests[0];
    for (const Quest& quest : quests) {
        const auto card = make<GUIActiveQuest>(_scrollPane->getContainer(), quest);
        card->move(Gap, y);
        card->setSize(_scrollPane->getContainerWidth() - 2 * Gap);
        card->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindowQuestLog::onQuest});
        _cards.push_back(card);
        // With cards 60 and 80 high, y goes from 8 to 76 and then to 164. The height is read after
        // setSize() has given the card its width.
        y += card->height() + Gap;
        if (quest->id() == _nSelected)
            selected = quest;
    }
    _scrollPane->update();
    select(selected);
}

void GUIWindowQuestLog::onQuest(const ElementMouseEvent& event)
{
    const Quest quest = as<GUIActiveQuest>(event.element())->quest();
    if (quest->id() == _nSelected)
        return;
    select(quest);
    // The quest with which the log opens stays new, since the player has not chosen it.
    if (quest->state == u"new")
        _book->tellRead(*quest);
}

void GUIWindowQuestLog::select(const Quest& quest)
{
    _nSelected = quest->id();
    // The cards may be new even if the details stay, so they are marked before the early return
    // below.
    for (const Ref<GUIActiveQuest>& card : _cards)
        card->select(card->quest()->id() == _nSelected);
    // News of other quests leave the page as it is, so that the player can go on reading.
    const QuestProgress::State state = QuestProgress::stateOf(*quest);
    // A state tells the quest as well as its step, so another quest at the same step still gets a
    // page of its own.
    if (_details && state == _detailed)
        return;
    _detailed = state;
    if (_details)
        _details->destroy();
    _details = make<GUIQuestDetails>(_detailsGround->getContainer(), quest);
    _details->move(Gap, Gap);
    _details->setSize(_detailsGround->width() - 2 * Gap, _detailsGround->height() - 2 * Gap);
}
