#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/controls/GUITabSheetBehavior.h"
#include "look/panels/GUIRegisterCard.h"

class GUIImage;

using RegisterCardClass = Class<GUIRegisterCard(KQSprite*, int)>;

class StyleGUIRegisterContainer : public Object {
public:
    // The side of the tabs: "top", "bottom", "left" or "right".
    QString sTabBarAlignment = GUI_Enum_Alignment::LEFT;
    double nTabRounding = 2;
    double nContentRounding = 4;
    // Whether a page is made when its tab is first selected. If not, the pages are made with their tabs.
    bool bCreateContentOnEnter = true;
    ColorGradientDescriptor colorGradDescr = {{0xEEEDED}, {1}, {0}, 0};
    GlowFilter glowFilter = {.color = 0, .alpha = 0.6, .blurX = 6, .blurY = 6, .strength = 1};
};

// Pages like cards in an index box: the tab of the selected one is drawn in one piece with its page.
class GUIRegisterContainer : public GUITabSheetBehavior {
public:
    explicit GUIRegisterContainer(Sprite* spParent) : GUITabSheetBehavior(spParent) {}

    // Adds a tab with this icon. Comes after setSize().
    void addRegisterCard(const QString& sIcon, const RegisterCardClass& classRegisterCard, const Value& oData = {});
    // Sets the data for a page, which it gets at each selection from now on.
    void addRegisterCardData(const Value& oData, int nTabIndex);
    // Removes the first page of that class. It must not be the selected one.
    void removeRegisterCard(const ClassId& classRegisterCard);
    // Returns the index of the first page of that class; -1 if there is none.
    int getIndexOfRegisterCard(const ClassId& classRegisterCard) const;

    // Selects a tab, and always tells of it: the two flags of the base class don't count.
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;
    void disableTabButtons();
    void enableTabButtons();

    // Returns the page of a tab; nullptr if it was not made yet.
    GUIRegisterCard* card(int nTabIndex) const { return _pages.value(nTabIndex).card; }
    const Ref<StyleGUIRegisterContainer>& styleGUIRegisterContainer() const { return _styleGUIRegisterContainer; }

protected:
    void init() override;
    void build() override;

private:
    struct Page {
        RegisterCardClass classCard;
        Value oData;
        Ref<GUIRegisterCard> card;
    };

    // Returns the page of a tab, and makes it first if there is none yet.
    GUIRegisterCard* instantiateContent(int nTabIndex);
    void drawRegisterCardContainer();
    QRectF tabBox() const;

    Ref<StyleGUIRegisterContainer> _styleGUIRegisterContainer = make<StyleGUIRegisterContainer>();
    QList<Page> _pages;
    QRectF _rectContent;
    Rounding _roundingTab = Rounding(0, 0, 0, 0);
    Rounding _roundingContent = Rounding(0, 0, 0, 0);
    // Has the shape of the selected tab joined with its page, and that tab's icon.
    Ref<KQSprite> _spContent;
    Ref<GUIImage> _imgSelected;
};
