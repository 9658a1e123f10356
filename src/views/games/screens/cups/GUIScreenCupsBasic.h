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

    // Builds the tabs, with a page for each caption.
    void buildTabs(const Ref<GUITabSheet>& tabs, const QStringList& aCaptions);
    template <class Page>
    Ref<Page> makePage(int nTab)
    {
        const auto page = make<Page>(pageOf(nTab));
        fill(page);
        return page;
    }
    // Builds the right side, which shows an explanation or the tree. Both are still hidden.
    void buildSchedule(bool bHasDiagonals);

    // Returns the tab to which the first data lead the player; -1 leaves the left side empty.
    virtual int nFirstTab() const = 0;
    virtual void fillTab(int nTab) = 0;
    // Fills the right side for the tab, or for none.
    virtual void fillSchedule(int nTab) = 0;
    virtual void showTitle() = 0;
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
    // The first read, whose note is shown while there is nothing else to see.
    PanelRead _read;
};
