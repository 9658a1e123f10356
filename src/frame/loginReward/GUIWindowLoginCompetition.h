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

// The login marathon: a reward for each day on which the player comes. He collects that of today, and can buy back a
// day that he has missed.
class GUIWindowLoginCompetition : public GUIPictureWindow {
public:
    static constexpr int SEVEN_DAYS = 7;
    static constexpr int ELEVEN_DAYS = 11;
    static constexpr double FOOTER_HEIGHT = 114;

    explicit GUIWindowLoginCompetition(int nDays) : _nDays(nDays <= SEVEN_DAYS ? SEVEN_DAYS : ELEVEN_DAYS) {}

    // Whether a marathon of the type may show itself today; some do so once a day.
    static bool checkBuildCounter(const QString& sType);
    // Lets a marathon of the type show itself again today; all types if none is given.
    static void resetBuildCounter(const QString& sType = {});

    // Whether the player has been rewarded, and could still buy back a day that he has missed.
    bool bHasMore() const { return _bHasMore; }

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

    // Shows one of the three controls below for the selected day.
    void showControls();
    void showCollect();
    void showClose();
    void showUnlock();
    void showOnly(const GUIElement* control);

    void onDay();
    void onCollect();
    void onUnlock(const DecisionEvent& event);
    void reward(Order (*order)(qint64 nDay), const QString& sLoading);
    void onRewarded();
    void onRefused();

    void leave();
    void onFinished() { close(); }
    void onNotFinished();

    const int _nDays;
    Ref<GUIInfoContextContainer> _bubble;
    Ref<GUILoginDaysWidget> _days;
    Ref<GUILoginRewardPanel> _panelReward;
    Ref<GUIInfoContainer> _panelCollect;
    Ref<GUIText> _txtCollect;
    Ref<GUI_KQ_Button> _btnCollect;
    Ref<GUI_KQ_Button> _btnLeave;
    Ref<GUISpendStarsButton> _btnUnlock;
    Ref<KQSprite> _spPrice;
    Ref<GUIText> _txtPrice;

    Ref<Data_login_marathon_preset> _preset;
    // The day whose reward the player waits for.
    Ref<GUILoginDayElement> _rewarded;
    bool _bHasMore = false;
    NewAnswer _newAnswer;
    PendingRead _loadCall;
    PendingWrite _rewardCall;
    PendingWrite _finishCall;
};
