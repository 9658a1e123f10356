#pragma once

#include "views/games/elements/cups/GUIScreenCupsBasic.h"

class GUICupDataModel;
class GUICupKOTab;
class GUICupRewardTab;
class GUIFlag;

// The national cup, of the own country or of any other.
class GUIScreenCup : public GUIScreenCupsBasic {
public:
    explicit GUIScreenCup(Sprite* spParent);

protected:
    void build() override;
    int nFirstTab() const override { return TAB_KNOCKOUT; }
    void fillTab(int nTab) override;
    void fillSchedule(int nTab) override;
    void showTitle() override;
    bool bHasOthers() const override;
    Ref<GUIContextContainer> openSelector() override;

private:
    enum Tab { TAB_KNOCKOUT, TAB_REWARDS };

    // Shares the model with the base class, which only knows what all cups have in common.
    GUIScreenCup(Sprite* spParent, const Ref<GUICupDataModel>& model);
    void buildTitle();

    const Ref<GUICupDataModel> _model;
    Ref<GUIFlag> _flag;
    Ref<GUICupKOTab> _tabKO;
    Ref<GUICupRewardTab> _tabReward;
};
