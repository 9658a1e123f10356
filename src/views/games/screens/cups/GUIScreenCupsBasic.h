#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUIContextButton;
class GUIContextContainer;
class GUICupsBasicDataModel;
class GUICupsScheduleInfoPanel;
class GUICupsScheduleKOPanel;
class GUITabSheet;
class GUI_KQ_Container;
class Shape;

// A competition: at the left tabs about the standing of club and cup, at the right the matches. A button in the title
// bar leads to other cups. Whenever its model has loaded, it is drawn anew.
class GUIScreenCupsBasic : public GUI_KQ_Screen {
public:
    GUIScreenCupsBasic(Sprite* spParent, const Ref<GUICupsBasicDataModel>& model);

    void comeHome() override;

    const Ref<GUIContextButton>& contextButton() const { return _contextButton; }

protected:
    void arrive(const Value& args) override;
    void build() override;

    // Adds a tab for each caption to the sheet. makePage() fills them.
    void buildTabs(const Ref<GUITabSheet>& tabs, const QStringList& aCaptions);
    template <class Page>
    Ref<Page> makePage(int nTab)
    {
        const auto page = make<Page>(pageOf(nTab));
        fill(page);
        return page;
    }
    // Builds _panelInfo and _panelKO, of which fillSchedule() shows one. For bHasDiagonals see the latter.
    void buildSchedule(bool bHasDiagonals);

    // Returns the tab that is open at first; -1 hides all tabs.
    virtual int nFirstTab() const = 0;
    virtual void fillTab(int nTab) = 0;
    // Fills the right side, which can depend on the open tab; -1 while the tabs are hidden.
    virtual void fillSchedule(int nTab) = 0;
    virtual void showTitle() = 0;
    // Whether there are other cups, to which the context button leads.
    virtual bool bHasOthers() const = 0;
    // Opens the selector at the context button.
    virtual Ref<GUIContextContainer> openSelector() = 0;

    Ref<GUI_KQ_Container> _contLeague;
    Ref<GUI_KQ_Container> _contSchedule;
    Ref<GUICupsScheduleInfoPanel> _panelInfo;
    Ref<GUICupsScheduleKOPanel> _panelKO;

private:
    Sprite* pageOf(int nTab) const;
    void fill(GUIElement* page) const;
    void onOutdated();
    void onLoading();
    void onLoaded();
    void onTab();
    void onContextButton();
    void dim();

    const Ref<GUICupsBasicDataModel> _model;
    Ref<GUITabSheet> _tabs;
    Ref<GUIContextButton> _contextButton;
    Ref<GUIContextContainer> _selector;
    // The ground of the loading note, which lies over both containers.
    Ref<Shape> _shLoadingBG;
    // Shows a note if the first read has failed, and lets the player try again.
    PanelRead _read;
};
