#include "elements/clubSettings/DesignerPages.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIColorPicker.h"
#include "look/panels/GUIInfoContainer.h"

Ref<GUI_KQ_TabSheet> makeDesignerTabs(GUIWindow* window, const QStringList& captions)
{
    constexpr double Left = 12, Top = 8;
    constexpr int TabHeight = 36;
    const Ref<GUIButton>& btnOk = window->btnOk();
    const auto tabs = make<GUI_KQ_TabSheet>(window->getContainer());
    tabs->styleGUITabSheetBehavior()->numTabs = int(captions.size());
    tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    tabs->move(Left, Top);
    tabs->setSize(window->getContainerWidth() - 2 * Left, btnOk->y() + btnOk->height() - Top);
    for (const QString& sCaption : captions)
        tabs->addTab(GLocale::getLang(sCaption));
    // Puts the button on top again, so that it lies over the pages.
    window->getContainer()->addChild(btnOk);
    return tabs;
}

Ref<GUIInfoContainer> makeDesignerPage(KQSprite* page, const QRectF& area)
{
    const auto panel = make<GUIInfoContainer>(page);
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move(area.x(), area.y());
    panel->setSize(area.width(), area.height());
    return panel;
}

Ref<GUIColorPicker> makeColorPage(KQSprite* page, const QRectF& area)
{
    constexpr double Margin = 8;
    const auto panel = makeDesignerPage(page, area);
    const auto picker = make<GUIColorPicker>(panel->getContainer());
    picker->move(Margin, Margin);
    // The picker is no higher than wide. More height would only make the finger's ways longer.
    const double w = area.width() - 2 * Margin;
    picker->setSize(w, std::min(w, area.height() - 2 * Margin));
    return picker;
}

void addColorTabs(GUITabSheet* tabs)
{
    for (const int nNumber : {1, 2})
        tabs->addTab(GLocale::getLang(u"label_color_caps"_s, Value::record({{u"number"_s, nNumber}})));
}
