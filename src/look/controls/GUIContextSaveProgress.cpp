#include "look/controls/GUIContextSaveProgress.h"

#include "core/ui/text/MakeText.h"
#include "look/controls/GUISavingBar.h"
#include "look/controls/GUI_KQ_DataGrid.h"

static constexpr int RowHeight = 16;

void GUIContextSaveProgress::init()
{
    StyleGUIContextContainer& style = *styleGUIContextContainer();
    style.bEnableCloseButton = style.bDrawSeperator = false;
    style.bDrawLightBG = style.bOnlyTells = true;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::TOP;
    GUIContextContainer::init();
}

void GUIContextSaveProgress::build()
{
    constexpr double Margin = 12, Gap = 8, BarMargin = 16, BarHeight = 14, BarFromBottom = 28;
    GUIContextContainer::build();
    _nHeightForOneEntry = _height;
    const double nWidth = _width - 2 * INLAY_POS_X, nHeight = getContainerHeight() - 2 * INLAY_POS_Y;

    _txtHeadline = makeText(inlayContainer(), {Margin, 0, nWidth - 2 * Margin}, greyText().wrapped().center());
    buildList(nWidth, Gap);

    _savingBar = make<GUISavingBar>(inlayContainer());
    _savingBar->setSize(nWidth - 2 * BarMargin, BarHeight);
    _savingBar->move(BarMargin, nHeight - BarFromBottom);
    // The base may have opened the bubble before there was a bar.
    if (bOpen())
        startBar();
}

void GUIContextSaveProgress::buildList(double nWidth, double y)
{
    constexpr double Margin = 12;
    _dgEntries = make<GUI_KQ_DataGrid>(inlayContainer());
    StyleGUIDataGrid& style = *_dgEntries->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = style.bHasAdditionalRowSeperatorLines = false;
    style.styleGUIDataGridRow->bDrawCellBg = false;
    style.padding.nL = style.padding.nR = Margin / 2;
    style.nCellHeight = RowHeight;
    _dgEntries->setSize(nWidth - 2 * Margin);
    _dgEntries->move(Margin, y, Rounded);
    _dgEntries->addColumn(u"name"_s, 1, classOf<GUIDataGridCell_Text>(), {.sAlign = GUI_Enum_Alignment::CENTER});
}

void GUIContextSaveProgress::startBar()
{
    constexpr int Seconds = 3;
    _savingBar->animateProgress(Seconds);
}

void GUIContextSaveProgress::open(bool bAnimate, GUIElement* contextTrigger)
{
    // Stops the closing that the last save has begun.
    closeAfter(0);
    GUIContextContainer::open(bAnimate, contextTrigger);
    if (_savingBar)
        startBar();
}

void GUIContextSaveProgress::setData(const QStringList& aEntries, const QString& sLocaHeadline)
{
    constexpr int Spare = 2;
    const auto nMore = int(aEntries.size()) - 1;
    _dgEntries->removeAllRows();
    if (!sLocaHeadline.isEmpty())
        _txtHeadline->setLocaText(sLocaHeadline);
    resize(Unset, _nHeightForOneEntry + (nMore > 0 ? nMore * RowHeight + Spare : 0));
    for (const QString& sEntry : aEntries)
        _dgEntries->addRow(Value::record({{u"name"_s, CellText{.sText = sEntry, .nTextFormat = StyleGUIText::STD}}}));
}

void GUIContextSaveProgress::endSaving()
{
    constexpr int MillisecondsToSee = 2000;
    _savingBar->completeProgress();
    closeAfter(MillisecondsToSee);
}
