#pragma once

#include "core/ui/container/GUISlideShow.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_v_player_master;
class GUIFlag;
class GUIPlayerInfo;
class GUIScrollableTabSheet;

// Shows all about one footballer: who he is, and below it tabs, most of which have slides. Only the content of the
// current tab exists.
class GUIPlayerProfile : public GUI_KQ_Container {
public:
    // With bCanDecide the footballers shown are the player's own, and he can decide about them here.
    GUIPlayerProfile(Sprite* spParent, bool bCanDecide) : GUI_KQ_Container(spParent), _bCanDecide(bCanDecide) {}

    // Shows a footballer, or nobody for nullptr. With bForceUpdate everything is drawn anew, even for the same
    // footballer.
    void setData(const Ref<Data_v_player_master>& player, bool bForceUpdate = false);
    void selectProfileTab(int nIndex);
    void resetNavigation() { selectProfileTab(0); }

protected:
    static constexpr bool CanDecide = true;

    struct Tab {
        Literal sLocaId;
        // The classes of the tab's slides. If there are none, makeTabContent() makes the content.
        QList<SlideMaker> slides;
    };
    // Returns the tabs in their order.
    virtual QList<Tab> tabs() const = 0;
    // Makes a tab's content for the manager's note, in the profiles that have such a tab.
    static Ref<GUIElement> makeNotes(KQSprite* spParent, double nWidth, double nHeight);

    void init() override;
    void build() override;
    // Makes the content of a tab without slides.
    virtual Ref<GUIElement> makeTabContent(int /*nTab*/, KQSprite* /*spParent*/, double /*nWidth*/, double /*nHeight*/)
    {
        return nullptr;
    }
    // Hands the footballer to what the current tab shows.
    virtual void updateTabContent(bool bForceUpdate);

    const Ref<Data_v_player_master>& player() const { return _player; }
    const Ref<GUIPlayerInfo>& info() const { return _info; }

private:
    void onTab();
    Ref<GUIElement> makeSlides(KQSprite* spParent, const QList<SlideMaker>& makers);
    void showParts(bool bShow);

    const bool _bCanDecide;
    QList<Tab> _tabs;
    Ref<Data_v_player_master> _player;
    Ref<GUIFlag> _flag;
    Ref<GUIPlayerInfo> _info;
    Ref<GUIScrollableTabSheet> _tabSheet;
    Ref<GUIElement> _tabContent;
};

// Shows a footballer of the player's own club.
class GUIUserPlayerProfile : public GUIPlayerProfile {
public:
    enum { CONDITION, CONTRACT, TRAINING, HISTORY, NOTES };

    explicit GUIUserPlayerProfile(Sprite* spParent) : GUIPlayerProfile(spParent, CanDecide) {}

protected:
    QList<Tab> tabs() const override;
    void build() override;
    Ref<GUIElement> makeTabContent(int nTab, KQSprite* spParent, double nWidth, double nHeight) override;

private:
    void onNoteLink() { selectProfileTab(NOTES); }
};

// Shows a footballer of another club.
class GUIOpponentPlayerProfile : public GUIPlayerProfile {
public:
    explicit GUIOpponentPlayerProfile(Sprite* spParent) : GUIPlayerProfile(spParent, !CanDecide) {}

protected:
    QList<Tab> tabs() const override;
};
