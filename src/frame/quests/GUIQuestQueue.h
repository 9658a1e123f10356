#pragma once

#include "core/ui/elements/GUIElement.h"
#include "frame/iconStrip/IconStripFrame.h"
#include "frame/quests/QuestProgress.h"

class ElementEvent;
class ElementMouseEvent;
class GUIButton;
class GUIQuestBubble;
class GUIQuestQueueLogIcon;
class GUIWindowQuestLog;
class GUIWindowQuestPopupWelcome;
class QuestBook;

// The club's quests at the left edge of the stage: an icon for each of the first ones, which opens its bubble, and the
// mentor, who has the log of all. A new quest on top opens by itself, once. A new player is greeted first.
class GUIQuestQueue : public GUIElement {
public:
    static constexpr int MAX_ICONS = 3;

    using GUIElement::GUIElement;

protected:
    void init() override;
    void build() override;

private:
    using Quest = Ref<Data_club_quest>;

    void onQuests();
    void onGreeted();

    // Shows the quests as they are now. If none has moved on, the icons stay the same objects, unless bAnew is set.
    void redraw(bool bAnew = false);
    void showIcons(const QList<Quest>& quests);
    void addIcon(const Quest& quest, int nPlace);
    // Plays a sound for a new quest, once.
    void announce(const Data_club_quest& quest);
    void playNewSound();
    GUIQuestQueueLogIcon* iconOf(const Data_club_quest& quest) const;

    void onLog();
    void onIconPressed(const ElementMouseEvent& event);
    void onIconClicked(const ElementMouseEvent& event);
    // The value for bByItself: nobody has tapped the icon.
    static constexpr bool ByItself = true;
    void open(GUIQuestQueueLogIcon* icon, bool bByItself = false);
    void onBubbleClosed();
    void onFaded();

    // Whether the first quest is one that opens without a tap, and nothing is open yet.
    bool opensByItself() const;
    void openFirst();

    Ref<QuestBook> _book;
    Ref<KQSprite> _spStrip;
    IconStripFrame _frame;
    Ref<GUIButton> _btnLog;
    std::vector<Ref<GUIQuestQueueLogIcon>> _icons;
    // The quests that the icons show, and how far each of them was.
    QList<QuestProgress::State> _drawn;
    Ref<GUIQuestBubble> _bubble;
    // The icon that is fading away, since the player has just taken the reward.
    Ref<GUIQuestQueueLogIcon> _fading;
    // The quest that the player wants to read as soon as that icon is gone; 0 for none.
    qint64 _nNextQuest = 0;

    // The new quests for which a sound was played already.
    QList<qint64> _announced;

    Ref<GUIWindowQuestPopupWelcome> _greeting;
    // The id of the quest with which the player was greeted last. The gateway may still list it when the greeting has
    // closed.
    qint64 _nGreeting = 0;
    Ref<GUIWindowQuestLog> _log;
};
