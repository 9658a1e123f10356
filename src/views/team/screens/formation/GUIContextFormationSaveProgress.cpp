#include "views/team/screens/formation/GUIContextFormationSaveProgress.h"

#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUISavingBar.h"

GUIContextFormationSaveProgress::GUIContextFormationSaveProgress(GUIElement* anchor, Sprite* spParent,
                                                                 const QStringList& entries)
    : GUIContextContainer(anchor, spParent),
      _entries(entries)
{}

void GUIContextFormationSaveProgress::init()
{
    GUIContextContainer::init();
    _width = 240;
    _height = HEIGHT + ROW_HEIGHT * double(std::max<qsizetype>(_entries.size() - 1, 0));
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    if (Settings::ALPHA_ON())
        styleGUISimpleContextContainer()->colorGradDescrBG.aAlpha = {0.9};
    styleGUIContextContainer()->bEnableCloseButton = false;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bOnlyTells = true;
}

void GUIContextFormationSaveProgress::build()
{
    constexpr bool Bold = true;
    constexpr double Margin = 16, BarHeight = 14, Seconds = 3;
    GUIContextContainer::build();
    setLocaTitle(u"label_saving_caps"_s);
    const double w = getContainerWidth() - 2 * Margin;
    double y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    const auto addText = [&](bool bBold) {
        const auto text = makeText(getContainer(), {Margin, y, w}, greyText().bold(bBold).center());
        y += ROW_HEIGHT;
        return text;
    };
    addText(Bold)->setLocaText(u"label_saving_colon"_s);
    for (const QString& sEntry : _entries) {
        const auto text = addText(!Bold);
        text->setText(sEntry);
        text->fitIntoLine();
    }
    _bar = make<GUISavingBar>(getContainer());
    _bar->setSize(w, BarHeight);
    _bar->move(Margin, _height - BarHeight - Margin);
    _bar->animateProgress(Seconds);
}

void GUIContextFormationSaveProgress::endSaving()
{
    constexpr int UntilRead = 2000;
    _bar->completeProgress();
    closeAfter(UntilRead);
}
