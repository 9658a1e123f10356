#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/GUITabSheetBehavior.h"

#include <numbers>

class GUITabSheetButton;
class Shape;

class StyleGUITabSheet : public Object {
public:
    bool bAlignTabButtonsAtBottom = false;
    double nThicknessTabBarOutline = 2;
    QString sAdditionalTextAlignment = GUI_Enum_Alignment::RIGHT;
    ColorDescriptor colorDescrTabBarOutLine = {0x697781, 0.5};
    ColorGradientDescriptor colorGradDescrTabBarBg = {
        {0x697781, 0x3D454C, 0x21262A, 0x141719}, {1, 1, 1, 1}, {0, 127, 128, 255}, std::numbers::pi / 2};
    Rounding roundingTabBarBg = Rounding(Style::ROUNDING(), Style::ROUNDING(), Style::ROUNDING(), Style::ROUNDING());
};

// Pages behind a bar of tabs:
//
//     _tabs = make<GUI_KQ_TabSheet>(getContainer());
//     _tabs->styleGUITabSheetBehavior()->numTabs = 2;
//     _tabs->setSize(_width, _height);
//     _tabs->addTab(GLocale::getLang(u"label_friends"_s));
//     _tabs->addTab(GLocale::getLang(u"label_mails"_s));
//     _tabs->select(0, GUITabSheet::AtOnce);
class GUITabSheet : public GUITabSheetBehavior {
public:
    explicit GUITabSheet(Sprite* spParent) : GUITabSheetBehavior(spParent) {}

    // Adds a tab with its page. The tab shows a text, or with bUseIcon the icon at that path, and sAdditionalText
    // beside it. bHasSlideshowBG is for a page with a slide show, below which less space stays free.
    virtual void addTab(const QString& sTextOrIcon, bool bUseIcon = false, bool bHasSlideshowBG = false,
                        const QString& sAdditionalText = {});
    void addIconTab(const QString& sIcon, const QString& sText = {}) { addTab(sIcon, true, false, sText); }
    // Adds a tab whose page is a slide show.
    void addSlidesTab(const QString& sText) { addTab(sText, false, true); }

    // Returns the width that a page has.
    double getContainerWidth() const { return _width; }
    double getContainerHeight() const;
    // Returns the height that the content of a page should have. Some space stays free below it.
    double getTabContainerHeight(int nIndex) const;

    const Ref<StyleGUITabSheet>& styleGUITabSheet() const { return _styleGUITabSheet; }
    // Sets the class of the tabs, for a sheet that wants other ones than the game's usual tabs.
    void specialButtonDesign(const Class<GUITabSheetButton(KQSprite*)>& design) { _specialButtonDesign = design; }

    static Ref<StyleGUITabSheet> createStyle() { return make<StyleGUITabSheet>(); }

protected:
    void init() override;
    void build() override;

    // Makes the button of a new tab. Derived sheets call this when they place their tabs themselves.
    Ref<GUITabSheetButton> createTabButton(const QString& sTextOrIcon, bool bUseIcon,
                                           const QString& sAdditionalText) const;
    // Makes the empty page of a new tab.
    Ref<KQSprite> createTabContent();
    void drawSeparator(double x);
    // Returns the bar behind the tabs.
    const Ref<Shape>& shTabBar() const { return _shTabBar; }

private:
    void drawTabBar();
    void roundOuterCorners(GUITabSheetButton* button) const;

    Ref<StyleGUITabSheet> _styleGUITabSheet;
    Ref<Shape> _shTabBar;
    Class<GUITabSheetButton(KQSprite*)> _specialButtonDesign;
};
