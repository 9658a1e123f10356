#include "controls/GUIButtonRoundArrow.h"
#include "controls/GUIIconButton.h"
#include "controls/GUIIconButtons.h"
#include "controls/GUI_KQ_Stepper.h"
#include "play/Play.h"
#include "views/games/screens/masters/GUIScreenMasters.h"

namespace {

class MastersTest : public Play {
protected:
    explicit MastersTest(const QSize& size = {1024, 768}) : Play(size) {}

    void come()
    {
        _screen = open<GUIScreenMasters>();
        driver->wait(1);
    }
    void openTab(const QString& sTab)
    {
        // Two of the four tabs are seen at a time.
        if (!driver->sees(sTab))
            driver->tap(u"KNOCK-OUT"_s);
        driver->tap(sTab);
        driver->wait(1);
    }
    void openSelector()
    {
        driver->tap(_screen->contextButton().get());
        driver->wait(1);
    }
    // In the bubble: the classes stand in the upper stepper, the groups in the lower one.
    void step(int nStepper, int nSteps)
    {
        const auto stepper = parts<GUI_KQ_Stepper>().at(nStepper);
        for (int i = 0; i < nSteps; ++i)
            driver->tap(parts<GUIIconButton>(stepper).at(1).get());
    }
    void choose(int nClass, int nGroup)
    {
        openSelector();
        step(0, nClass);
        step(1, nGroup);
        driver->tap(u"SHOW"_s);
        driver->wait(1);
    }
    void shotAll(const QString& sSize)
    {
        come();
        shot(u"masters-group"_s + sSize);
        openTab(u"KNOCK-OUT"_s);
        shot(u"masters-knockout"_s + sSize);
        openSelector();
        shot(u"masters-selector"_s + sSize);
        step(0, 1);
        driver->tap(u"SHOW"_s);
        driver->wait(1);
        shot(u"masters-final"_s + sSize);
        choose(1, 0);
        shot(u"masters-tree"_s + sSize);
    }

    GUIScreenMasters* _screen = nullptr;
};

class WideMastersTest : public MastersTest {
protected:
    WideMastersTest() : MastersTest({2400, 1080}) {}
};

} // namespace

TEST_F(MastersTest, Looks) { shotAll({}); }
TEST_F(WideMastersTest, Looks) { shotAll(u"-2400"_s); }
