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

// The base of the screens of a competition. At the left are tabs about the standing of club and cup, at the right are
// the matches. A button in the title bar leads to other cups. Whenever the model has loaded, the screen shows
// everything anew.
class GUIScreenCupsBasic : public GUI_KQ_Screen {
public:
    // What differs a little from competition to competition: the size and the place of the context button.
    struct Places {
        double nButton = 21;
        double nRightOfButton = 10;
    };

    GUIScreenCupsBasic(Sprite* spParent, const Ref<GUICupsBasicDataModel>& model, const Places& places);

    const Ref<GUIContextButton>& contextButton() const { return _contextButton; }

protected:
    void arrive(const Value& args) override;
    void build() override;

    // Sets up the tab sheet, with a tab for each caption.
    void buildTabs(const Ref<GUITabSheet>& tabs, const QStringList& aCaptions);
    // Makes the page of a tab.
    template <class Page>
    Ref<Page> makePage(int nTab)
    {
        const auto page = make<Page>(pageOf(nTab));
        fitPage(page);
        return page;
    }
    // Builds _panelInfo and _panelKO, of which fillSchedule() shows one: a text, or a page of the knock-out tree. With
    // bHasDiagonals that page has two more arrows, which lead up left and down left.
    void buildSchedule(bool bHasDiagonals);

    // Returns the tab that is open at first; -1 for none, and then the tabs stay hidden.
    virtual int nFirstTab() const = 0;
    virtual void fillTab(int nTab) = 0;
    // Fills the right side, which can depend on the open tab; -1 while the tabs are hidden.
    virtual void fillSchedule(int nTab) = 0;
    virtual void showTitle() = 0;
    // Whether there are other cups, to which the context button leads.
    virtual bool bHasOthers() const = 0;
    // Opens the selector at the context button.
    virtual Ref<GUIContextContainer> openSelector() = 0;

    // The left and the right side of the screen.
    Ref<GUI_KQ_Container> _contLeague;
    Ref<GUI_KQ_Container> _contSchedule;
    Ref<GUICupsScheduleInfoPanel> _panelInfo;
    Ref<GUICupsScheduleKOPanel> _panelKO;

private:
    Sprite* pageOf(int nTab) const;
    void fitPage(GUIElement* page) const;
    void onOutdated();
    // Reads the cup anew if it is out of date, but not while the player chooses in the selector, which would close.
    void reloadIfOutdated();
    void onLoading();
    void onLoaded();
    void onTab();
    void onContextButton();
    void dim();

    const Ref<GUICupsBasicDataModel> _model;
    const Places _places;
    Ref<GUITabSheet> _tabs;
    Ref<GUIContextButton> _contextButton;
    Ref<GUIContextContainer> _selector;
    bool _bIsOutdated = false;
    // Darkens both sides while something is read.
    Ref<Shape> _shLoadingBG;
    // Only shows a note when the first read has failed, with a button to try again. The model does the reading.
    PanelRead _read;
};
