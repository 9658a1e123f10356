#pragma once

#include "container/GUI_KQ_Container.h"
#include "core/ui/container/GUISlideShow.h"

class Data_v_player;
class GUIFlag;
class GUIPlayerInfo;
class GUIScrollableTabSheet;

// All about one player: who he is, and tabs of slides. Only the slides of the current tab exist.
class GUIPlayerProfile : public GUI_KQ_Container {
public:
    // An own player also has what only his manager decides.
    GUIPlayerProfile(Sprite* spParent, bool bIsUserPlayer) : GUI_KQ_Container(spParent), _bIsUserPlayer(bIsUserPlayer)
    {}

    // Nobody: an empty panel.
    void setData(const Ref<Data_v_player>& player);
    void selectProfileTab(int nIndex);
    void resetNavigation() { selectProfileTab(0); }

protected:
    struct Tab {
        Literal sLocaId;
        QList<SlideClass> slides;
    };
    // In their order.
    virtual QList<Tab> tabs() const = 0;

    void init() override;
    void build() override;

private:
    void onTab();
    void updateTabContent();
    void showParts(bool bShow);

    const bool _bIsUserPlayer;
    QList<Tab> _tabs;
    Ref<Data_v_player> _player;
    Ref<GUIFlag> _flag;
    Ref<GUIPlayerInfo> _info;
    Ref<GUIScrollableTabSheet> _tabSheet;
    Ref<GUISlideShow> _slides;
};

class GUIUserPlayerProfile : public GUIPlayerProfile {
public:
    explicit GUIUserPlayerProfile(Sprite* spParent) : GUIPlayerProfile(spParent, true) {}

protected:
    QList<Tab> tabs() const override;
};

class GUIOpponentPlayerProfile : public GUIPlayerProfile {
public:
    explicit GUIOpponentPlayerProfile(Sprite* spParent) : GUIPlayerProfile(spParent, false) {}

protected:
    QList<Tab> tabs() const override;
};
