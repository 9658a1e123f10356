#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIContextButton;
class GUICupsBasicCont;
class GUIScreenCupsBasicCtr;

// A competition: at the left the standing of club and cup, at the right the matches. A button in the title bar leads to other cups.
class GUIScreenCupsBasic : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    const Ref<GUICupsBasicCont>& contLeague() const { return _contLeague; }
    const Ref<GUICupsBasicCont>& contSchedule() const { return _contSchedule; }
    const Ref<GUIContextButton>& contextButton() const { return _contextButton; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    void onDestroy() override;

    virtual Ref<GUICupsBasicCont> createLeagueCont(Sprite* spParent) = 0;
    virtual Ref<GUICupsBasicCont> createScheduleCont(Sprite* spParent) = 0;
    virtual Ref<GUIScreenCupsBasicCtr> createController() = 0;

private:
    Ref<GUICupsBasicCont> _contLeague;
    Ref<GUICupsBasicCont> _contSchedule;
    Ref<GUIContextButton> _contextButton;
    Ref<GUIScreenCupsBasicCtr> _ctr;
};
