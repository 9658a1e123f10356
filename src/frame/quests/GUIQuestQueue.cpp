#include "frame/quests/GUIQuestQueue.h"

#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/SpritePool.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/KQSound.h"
#include "frame/quests/GUIQuestBubble.h"
#include "frame/quests/GUIQuestQueueLogIcon.h"
#include "frame/quests/GUIWindowQuestLog.h"
#include "frame/quests/GUIWindowQuestPopupWelcome.h"
#include "frame/quests/QuestBook.h"
#include "game/loading/PreloadObserver.h"
#include "game/messages/QuestMessage.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/rules/Navigation.h"
#include "look/controls/MakeButton.h"
#include "runtime/time/Tween.h"

namespace {

constexpr int Width = GameStyle::QUEUE_WIDTH, IconHeight = IconStripFrame::ELEMENT_SIZE;
constexpr double Soon = 0.5;

// The quests that are treated in a way of their own here, by their ids.
enum Lesson { ClubName = 7, LineUp = 8, LaterMatch = 22, Beginning = 64 };

// Returns the id of the quest, which is the same for all clubs. quest.id() is that of the club's row.
qint64 lessonOf(const Data_club_quest& quest) { return quest.data_quest->id(); }

bool isFirstLesson(qint64 nQuestId) { return nQuestId == LineUp || nQuestId == Beginning; }

// Lets the header show the match after the next one, if that is what the quest is about.
void showLaterMatch(const Data_club_quest& quest)
{
    ComponentMessenger* bus = Navigation::current().hudMessenger();
    if (bus && lessonOf(quest) == LaterMatch && !QuestProgress(quest).isComplete())
        bus->dispatchMessage({QuestMessage::SWITCH_MATCH});
}

// Whether the player has something open, over which a bubble would lie.
bool isBusy()
{
    const KQSprite* bubbles = Controller::spContextBubbles();
    for (int i = 0; i < bubbles->numChildren(); ++i) {
        const auto* bubble = as<GUISimpleContextContainer>(bubbles->childAt(i));
        if (bubble && bubble->bOpen())
            return true;
    }
    const KQSprite* layers[] = {Controller::spWindows(), Controller::spPopup(), Controller::spLoaderOverlays()};
    return std::ranges::any_of(layers, [](const KQSprite* layer) { return layer->numChildren() > 0; });
}

} // namespace

void GUIQuestQueue::init()
{
    _width = Width;
    _height = IconStripFrame::height(MAX_ICONS);
}

void GUIQuestQueue::build()
{
    _spStrip = SpritePool::getSprite(this);
    _btnLog = make<GUIButton>(_spStrip);
    _btnLog->styleGUIButton()->nIconMargin = 0;
    // The first icon begins at the edge of this button, so a finger has to hit it.
    _btnLog->styleGUIButton()->nMobileHitareaExtra = 0;
    setUpButton(*_btnLog, {.w = Width, .h = Width}, {}, {this, &GUIQuestQueue::onLog}, u"questLog"_s);
    constexpr bool HidesGround = true;
    _btnLog->addIcon(u"tutorial/Mentor_toolbar.swf"_s, GUI_Enum_Alignment::CENTER, HidesGround);

    _book = QuestBook::getInstance();
    _book->listenToHud();
    _book->addEventListener(QuestBook::CHANGE, {this, &GUIQuestQueue::onQuests});
    onQuests();
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_QUEST_QUEUE_BUILT);
}

// The greeting

// Shows the greeting as long as there is one. When it has closed, onGreeted() shows the icons.
void GUIQuestQueue::onQuests()
{
    const Quest greeting = _book->greeting();
    if (_greeting)
        return greeting ? _greeting->update(greeting) : _greeting->close();
    if (!greeting || greeting->id() == _nGreeting)
        return redraw();
    _nGreeting = greeting->id();
    _spStrip->visible(false);
    _greeting = make<GUIWindowQuestPopupWelcome>(greeting);
    endWith(this, _greeting);
    _greeting->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIQuestQueue::onGreeted});
}

void GUIQuestQueue::onGreeted()
{
    const bool bGotoFormation = std::exchange(_greeting, nullptr)->bGotoFormation();
    redraw();
    if (bGotoFormation)
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s));
}

// The icons

void GUIQuestQueue::redraw(bool bAnew)
{
    // While an icon fades away, nothing else moves. onFaded() draws the others afterwards.
    if (_fading)
        return;
    const QList<Quest> quests = _book->quests();
    _spStrip->visible(!quests.isEmpty());
    QList<QuestProgress::State> states;
    for (const Quest& quest : quests)
        states.append(QuestProgress::stateOf(*quest));
    if (!bAnew && states == _drawn) {
        for (std::size_t i = 0; i < _icons.size(); ++i)
            _icons[i]->quest(quests[qsizetype(i)]);
        return;
    }
    _drawn = states;
    showIcons(quests);
    if (opensByItself())
        delayedCall(Soon, {this, &GUIQuestQueue::openFirst});
}

void GUIQuestQueue::showIcons(const QList<Quest>& quests)
{
    // An open bubble opens again at the quest's new icon. There the player goes on reading, and sees the next step.
    const qint64 nOpenQuest = _bubble ? lessonOf(*_bubble->quest()) : 0;
    if (const Ref<GUIQuestBubble> bubble = std::exchange(_bubble, nullptr))
        bubble->destroy();
    for (const Ref<GUIQuestQueueLogIcon>& icon : std::exchange(_icons, {}))
        icon->destroy();
    for (int i = 0; i < std::min<int>(MAX_ICONS, int(quests.size())); ++i) {
        addIcon(quests[i], i);
        announce(*quests[i]);
        showLaterMatch(*quests[i]);
    }
    _frame.draw(_spStrip, Width, int(_icons.size()), quests.size() > MAX_ICONS);
    for (const Ref<GUIQuestQueueLogIcon>& icon : _icons)
        if (lessonOf(*icon->quest()) == nOpenQuest)
            return open(icon, ByItself);
}

void GUIQuestQueue::addIcon(const Quest& quest, int nPlace)
{
    const auto icon = make<GUIQuestQueueLogIcon>(_spStrip, quest);
    icon->name(quest->data_quest->name);
    icon->setSize(Width, IconHeight);
    icon->move(0, (nPlace + 1) * IconHeight);
    icon->addEventListener(ElementMouseEvent::PRESS_EVENT, {this, &GUIQuestQueue::onIconPressed});
    icon->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIQuestQueue::onIconClicked});
    // While a first lesson is on, icons pulse without end. Its own one always does: all others wait for this lesson,
    // and a tap beside its bubble may have closed that unread.
    const bool bPulsesOn = _book->isQuestIDActive(LineUp) || _book->isQuestIDActive(Beginning);
    if (quest->v_has_changed || isFirstLesson(lessonOf(*quest)))
        icon->highlightIcon(bPulsesOn);
    _icons.push_back(icon);
}

void GUIQuestQueue::announce(const Data_club_quest& quest)
{
    const bool bIsAtFirstTask = !quest.vSubTasks.isEmpty() && !QuestProgress::isPassed(quest, 0);
    if (!quest.v_is_new || !bIsAtFirstTask || _announced.contains(quest.id()))
        return;
    _announced.append(quest.id());
    delayedCall(1, {this, &GUIQuestQueue::playNewSound});
}

void GUIQuestQueue::playNewSound() { KQSound::getInstance()->play(u"sounds/sfx_new.mp3"_s); }

GUIQuestQueueLogIcon* GUIQuestQueue::iconOf(const Data_club_quest& quest) const
{
    const auto icon = std::ranges::find(_icons, quest.id(), [](const auto& icon) { return icon->quest()->id(); });
    return icon == _icons.end() ? nullptr : icon->get();
}

// What the player reads

void GUIQuestQueue::onLog()
{
    if (_log && !_log->bIsDestroyed())
        return;
    _log = make<GUIWindowQuestLog>();
    endWith(this, _log);
}

// Notes which quest the player wants to read. The press also closes the bubble of another quest, and takes its reward
// if it has one. Then the icons may move up before the finger is lifted, so onFaded() opens the noted quest.
void GUIQuestQueue::onIconPressed(const ElementMouseEvent& event)
{
    const Quest pressed = as<GUIQuestQueueLogIcon>(event.element())->quest();
    if (_fading || (_bubble && _bubble->quest()->id() != pressed->id()))
        _nNextQuest = pressed->id();
}

void GUIQuestQueue::onIconClicked(const ElementMouseEvent& event)
{
    const Ref<GUIQuestQueueLogIcon> icon = as<GUIQuestQueueLogIcon>(event.element());
    // onIconPressed() has noted the quest, and onFaded() opens it.
    if (_fading)
        return;
    if (!_bubble)
        open(icon);
    // The bubble of a reward stays open until the player takes it.
    else if (!_bubble->bIsReward())
        _bubble->close();
}

void GUIQuestQueue::open(GUIQuestQueueLogIcon* icon, bool bByItself)
{
    cancelDelayedCall({this, &GUIQuestQueue::openFirst});
    _nNextQuest = 0;
    const Quest quest = icon->quest();
    _book->markSeen(*quest);
    icon->select(true);
    // After a tap the icon pulses to the end, which notes that the player knows of the change.
    if (!bByItself)
        icon->dimPicture();
    else if (QuestProgress(*quest).isComplete() && !isFirstLesson(lessonOf(*quest)))
        icon->stopHighlightAnimation();
    _bubble = make<GUIQuestBubble>(icon, quest, bByItself);
    _bubble->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIQuestQueue::onBubbleClosed});
    if (quest->v_is_new)
        _book->tellRead(*quest);
}

void GUIQuestQueue::onBubbleClosed()
{
    const Ref<GUIQuestBubble> bubble = std::exchange(_bubble, nullptr);
    const Ref<GUIQuestQueueLogIcon> icon = iconOf(*bubble->quest());
    if (!bubble->bIsCollected()) {
        icon->select(false);
        _nNextQuest = 0;
        return;
    }
    _fading = icon;
    _book->collect(*bubble->quest());
    icon->fadeOut({this, &GUIQuestQueue::onFaded});
}

void GUIQuestQueue::onFaded()
{
    _fading = nullptr;
    // If the gateway has refused the reward, the quests are the same as before. The faded icon must come again.
    constexpr bool Anew = true;
    redraw(Anew);
    const auto next =
        std::ranges::find(_icons, std::exchange(_nNextQuest, 0), [](const auto& icon) { return icon->quest()->id(); });
    if (next != _icons.end())
        open(*next);
}

// What opens by itself

bool GUIQuestQueue::opensByItself() const
{
    if (_icons.empty() || _bubble || _fading)
        return false;
    constexpr int ThirdTask = 2;
    const Data_club_quest& quest = *_icons.front()->quest();
    // Rewards and the first lessons open by themselves, and of the lesson about the club's name the third task.
    return !_book->isSeen(quest) && (QuestProgress(quest).isComplete() || isFirstLesson(lessonOf(quest)) ||
                                     QuestProgress::stateOf(quest) == QuestProgress::State(ClubName, ThirdTask));
}

void GUIQuestQueue::openFirst()
{
    if (!opensByItself())
        return;
    if (!visible() || isBusy())
        return delayedCall(1, {this, &GUIQuestQueue::openFirst});
    open(_icons.front(), ByItself);
}
