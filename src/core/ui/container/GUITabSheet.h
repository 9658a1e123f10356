#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/GUITabSheetBehavior.h"

class GUITabSheetButton;
class Shape;

class StyleGUITabSheet : public Object {
public:
    bool bAlignTabButtonsAtBottom = false;
    double nThicknessTabBarOutline = 2;
    QString sAdditionalTextAlignment = GUI_Enum_Alignment::RIGHT;
    ColorDescriptor colorDescrTabBarOutLine = {0x697781, 0.5};
    ColorGradientDescriptor colorGradDescrTabBarBg = {
        {0x697781, 0x3D454C, 0x21262A, 0x141719}, {1, 1, 1, 1}, {0, 127, 128, 255}, M_PI_2};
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

    // Adds a tab: a text, or with bUseIcon the path of an icon, perhaps with a text beside it. bHasSlideshowBG tells
    // that the page wants the background of a slide show, see GUITabSheetBehavior.
    virtual void addTab(const QString& sTextOrIcon, bool bUseIcon = false, bool bHasSlideshowBG = false,
                        const QString& sAdditionalText = {});
    void addIconTab(const QString& sIcon, const QString& sText = {}) { addTab(sIcon, true, false, sText); }
    // Adds a tab whose page is a slide show.
    void addSlidesTab(const QString& sText) { addTab(sText, false, true); }

    // Returns the width that a page has.
    double getContainerWidth() const { return _width; }
    double getContainerHeight() const;
    // Returns the height that a page should fill, which leaves some space below it.
    double getTabContainerHeight(int nIndex) const;

    const Ref<StyleGUITabSheet>& styleGUITabSheet() const { return _styleGUITabSheet; }
    // Sets a class for the tabs that takes the place of the game's own.
    void specialButtonDesign(const Class<GUITabSheetButton(KQSprite*)>& design) { _specialButtonDesign = design; }

    static Ref<StyleGUITabSheet> createStyle() { return make<StyleGUITabSheet>(); }

protected:
    void init() override;
    void build() override;

    // Makes the button of a new tab, for sheets that lay theirs out differently.
    Ref<GUITabSheetButton> createTabButton(const QString& sTextOrIcon, bool bUseIcon,
                                           const QString& sAdditionalText) const;
    Ref<KQSprite> createTabContent() const;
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
