#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "frame/loginReward/GUILoginDaysWidget.h"
#include "frame/loginReward/GUIPictureWindow.h"
#include "game/news/NewAnswer.h"

class DecisionEvent;
class GUIInfoContainer;
class GUIInfoContextContainer;
class GUILoginRewardPanel;
class GUISpendStarsButton;
class GUIText;
class GUI_KQ_Button;

// The window of the login marathon: a reward for each day on which the player comes. He collects that of today, and can
// buy back a day that he has missed.
class GUIWindowLoginCompetition : public GUIPictureWindow {
public:
    static constexpr int SEVEN_DAYS = 7;
    static constexpr int ELEVEN_DAYS = 11;
    static constexpr double FOOTER_HEIGHT = 114;

    explicit GUIWindowLoginCompetition(int nDays) : _nDays(nDays <= SEVEN_DAYS ? SEVEN_DAYS : ELEVEN_DAYS) {}

    // Whether the window may open by itself now for a marathon of that type. For some it does so only once a day.
    static bool checkBuildCounter(const QString& sType);
    // Forgets that the window has opened today.
    static void resetBuildCounter();

    void setData(const GUILoginDaysWidget::Items& items, const Ref<Data_login_marathon_preset>& preset);

protected:
    void constructed() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    void buildMentor();
    void say(const QString& sLocaId);
    void buildFooter();
    void buildControls(double nWidth);
    void buildPrice();
    void buildDays();

    void load();
    void onLoaded(const Ref<DataVect>& records);
    void onNotLoaded();
    // Reads the days anew: the player has collected a reward on another phone, or it is another day.
    void reload();

    void showSelectedDay();
    // Shows for the selected day the button that collects its reward, the one that closes the window, or the one that
    // buys the day back.
    void showControls();
    void showCollect();
    void showClose();
    void showUnlock();
    void showOnly(const GUIElement* control);

    void onCollect();
    void onUnlock(const DecisionEvent& event);
    void orderReward(Order (*order)(qint64 nDay), const QString& sLoading);
    void onRewarded();
    void onRefused();

    // Closes the window. Some marathons end with that.
    void leave();
    void onFinished() { close(); }

    const int _nDays;
    // What the mentor says.
    Ref<GUIInfoContextContainer> _bubble;
    Ref<GUILoginDaysWidget> _days;
    Ref<GUILoginRewardPanel> _panelReward;
    Ref<GUIInfoContainer> _panelControls;
    Ref<GUIText> _txtHint;
    // The three buttons of the panel. btnClose() is the one in the window's title bar.
    Ref<GUI_KQ_Button> _btnCollect;
    Ref<GUI_KQ_Button> _btnLeave;
    Ref<GUISpendStarsButton> _btnUnlock;
    // The price of a missed day, beside its button.
    Ref<KQSprite> _spPrice;
    Ref<GUIText> _txtPrice;

    // The marathon's terms, such as what a missed day costs; nullptr until they have arrived.
    Ref<Data_login_marathon_preset> _preset;
    // The day whose reward is on its way.
    Ref<GUILoginDayElement> _orderedDay;
    NewAnswer _newAnswer;
    PendingRead _loadCall;
    PendingWrite _rewardCall;
    PendingWrite _finishCall;
};
