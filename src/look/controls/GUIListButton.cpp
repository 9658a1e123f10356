#include "look/controls/GUIListButton.h"

#include "core/ui/Animate.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUI_KQ_DataGrid.h"

constexpr double LabelHeight = 24;

void GUIListButton::init()
{
    GUI_KQ_Button::init();
    styleGUIButtonBehavior()->nScalePressed = 1;
    StyleGUI_KQ_Button& style = *styleGUI_KQ_Button();
    const StyleGUIListButton& row = *_styleGUIListButton;
    style.lineStyleDescrEdge.nAlpha = 0;
    style.colorGradDescrBG = _bIsEven ? row.colorGradDescrBGLight : row.colorGradDescrBGDark;
    style.lineStyleDescrOutline = _bIsEven ? row.lineStyleDescrLight : row.lineStyleDescrDark;
}

void GUIListButton::build()
{
    constexpr double Margin = 5, Lower = 2;
    GUI_KQ_Button::build();
    _dgLabel = make<GUI_KQ_DataGrid>(getContent());
    StyleGUIDataGrid& style = *_dgLabel->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = style.bIsSortable = style.bHasScrollPane = false;
    style.bHasAdditionalRowSeperatorLines = style.bHasAdditionalColSeperatorLines = false;
    style.styleGUIDataGridRow->bDrawCellBg = false;
    style.nCellHeight = LabelHeight;
    _dgLabel->setSize(_width - 2 * Margin, LabelHeight);
    _dgLabel->move(Margin, std::round((_height - LabelHeight) / 2) + Lower);
    _txtOptional1 = make<GUIText>(getContent());
    _txtOptional2 = make<GUIText>(getContent());
}

void GUIListButton::addLabelColumn(const QString& sName, double nWidth, const ClassCell& classCell)
{
    _dgLabel->addColumn(sName, nWidth, classCell);
}

void GUIListButton::addLabelValues(const Value& oRow) { _dgLabel->addRow(oRow); }
void GUIListButton::updateLabelValues(int nIndex, const Value& oRow) { _dgLabel->updateRow(nIndex, oRow); }

void GUIListButton::initOptionalTextfield()
{
    for (const Ref<GUIText>& text : {_txtOptional1, _txtOptional2})
        text->setSize(_width / 2, LabelHeight);
}

std::vector<Ref<GUIText>> GUIListButton::texts() const
{
    std::vector<Ref<GUIText>> texts = {_txtOptional1, _txtOptional2};
    for (const Ref<GUIDataGridRow>& row : _dgLabel->vectRows()) {
        for (int i = 0; i < _dgLabel->getNumOfCols(); ++i) {
            if (const auto* cell = as<GUIDataGridCell_Text>(row->getCellAt(i)))
                texts.push_back(cell->txt());
        }
    }
    return texts;
}

void GUIListButton::setClicked(bool bClicked)
{
    constexpr double Seconds = 0.5;
    _bIsClicked = bClicked;
    // The flag is the strength of the tint: 1 for all of the colour, 0 for none.
    animateOrSet(getBackground(), Seconds, {TweenTo::tint(_styleGUIListButton->nColorSelected, bClicked)});
    for (const Ref<GUIText>& text : texts())
        animateOrSet(text, Seconds, {TweenTo::tint(_styleGUIListButton->nColorSelectedText, bClicked)});
}

void GUIListButton::disableTimeout()
{
    constexpr Rgb ColorTimeout = 0x9C3434;
    constexpr double Faded = 0.5;
    styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = ColorTimeout;
    styleGUI_KQ_Button()->colorGradDescrBG = {{ColorTimeout}, {1}, {0}};
    drawSurface();
    styleGUIButtonBehavior()->nAlphaDisabled = 1;
    disable();
    // The texts of the columns fade with their grid, the optional ones by themselves.
    _dgLabel->alpha(Faded);
    for (const Ref<GUIText>& text : texts())
        text->setColor(0xFFFFFF, text == _txtOptional1 || text == _txtOptional2 ? Faded : 1);
}
