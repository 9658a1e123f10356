#include "views/club/screens/arena/construction/GUIDetailsFrame.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "game/calls/ArenaController.h"
#include "game/rules/ShopFront.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUICheckBoxVisibility.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

namespace {

constexpr double Side = 10;

Ref<GUIInfoContainer> makeBox(GUIElement* parent, double y, double nHeight)
{
    const auto box = make<GUIInfoContainer>(parent);
    box->styleGUIContainer()->bHasTitleBar = false;
    box->styleGUIInfoContainer()->bDrawThickOutline = true;
    box->setSize(parent->width() - 2 * Side, nHeight);
    box->move(Side, y);
    return box;
}

} // namespace

void GUIDetailsFrame::build()
{
    const double nInfo = std::round(_height * 0.35), nDescription = std::round(_height * 0.21);
    buildInfo(Margin, nInfo);
    buildDescription(2 * Margin + nInfo, nDescription);
    _containerPrice = makeBox(this, 3 * Margin + nInfo + nDescription, std::round(_height * 0.2));
}

void GUIDetailsFrame::buildInfo(double y, double nHeight)
{
    constexpr double Inset = 8, NameY = 8, BelowName = 6;
    _containerInfo = makeBox(this, y, nHeight);
    KQSprite* const box = _containerInfo->getContainer();
    const double w = _containerInfo->getContainerWidth(), nPreview = std::round(w * 0.4);

    _previewBuilding = make<GUIBuildingPreviewThumb>(box);
    _previewBuilding->styleGUIStyleBuildingPreviewThumb()->bOutline = true;
    _previewBuilding->styleGUIStyleBuildingPreviewThumb()->bDropShadow = true;
    _previewBuilding->setSize(nPreview - Inset, nHeight - 2 * Inset);
    _previewBuilding->move(Inset, Inset);

    const double x = nPreview + Inset, nWidth = w - x - Inset;
    _txtName = makeText(box, {x, NameY, nWidth}, greyBoldText());

    const double yLine = NameY + StyleGUIText::getTextSize(StyleGUIText::STD) + BelowName;
    Pen pen(box);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawDottedLine(x, yLine, x + nWidth, yLine);

    const double nRows = nHeight - yLine - Inset;
    _dgInfo = bareTable(box, std::floor(nRows / 3));
    _dgInfo->setSize(nWidth, nRows);
    _dgInfo->move(x, yLine + 2);
    _dgInfo->addColumn(u"category"_s, nShareOfLabels(), classOf<GUIDataGridCell_TextBold>());
    _dgInfo->addColumn(u"value"_s, 1 - nShareOfLabels(), classOf<GUIDataGridCell_TextBold>());
}

void GUIDetailsFrame::buildDescription(double y, double nHeight)
{
    const auto box = make<GUIDarkContent>(this);
    box->styleGUIContent()->rounding.setAll(0);
    box->styleGUI_KQ_Content()->dropShadowInner.reset();
    box->setSize(_width - 2 * Side, nHeight);
    box->move(Side, y);
    _scrollPane = make<GUIBlittedScrollPane>(box->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _scrollPane->setSize(box->getContainerWidth(), nHeight);
}

void GUIDetailsFrame::showHeader(const QString& sThumb, const QString& sName)
{
    _previewBuilding->loadMovie(sThumb);
    _txtName->setText(sName);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUIDetailsFrame::showDescription(const QString& sTitle, const QString& sText)
{
    constexpr double BelowTitle = 8;
    double y = Margin;
    constexpr bool Bold = true;
    const auto text = [&](bool bBold, const QString& sContent) {
        const auto made =
            makeText(_scrollPane->getContainer(), {Margin, y, _scrollPane->getContainerWidth() - 2 * Margin},
                     whiteText().bold(bBold).wrapped());
        made->setText(sContent);
        y += made->textHeight() + BelowTitle;
    };
    if (!sTitle.isNull())
        text(Bold, sTitle);
    text(!Bold, sText);
    _scrollPane->update();
}

void GUIDetailsFrame::addInfo(const QString& sLabelKey, const QString& sValue)
{
    // Some languages need two lines.
    const CellText value{.sText = sValue, .bIsMultiline = true};
    _dgInfo->addRow(Value::record(
        {{u"category"_s, sLabelKey.isNull() ? QString() : GLocale::getLang(sLabelKey)}, {u"value"_s, value}}));
}

void GUIDetailsFrame::redraw()
{
    if (_state) {
        _state->destroy();
        _priceParts->destroy();
    }
    _statusBar = nullptr;
    _cbVisibility = nullptr;
    _state = make<GUIElement>(this);
    _priceParts = make<GUIElement>(_containerPrice->getContainer());
    _dgInfo->removeAllRows();
    showPriceArea(true);
    drawState();
    // When the answer to "BUY" comes, or other news, a new button lies under the finger. A tap that comes at once must
    // neither close the window nor renew an upgrade.
    for (GUIElement* const parts : {_state.get(), _priceParts.get()})
        Pointer::getInstance()->cameUp(parts);
}

void GUIDetailsFrame::showPriceArea(bool bShow) { _containerPrice->bIsVisible(bShow); }
double GUIDetailsFrame::nPriceWidth() const { return _containerPrice->getContainerWidth(); }
double GUIDetailsFrame::nPriceHeight() const { return _containerPrice->getContainerHeight(); }

void GUIDetailsFrame::drawStatusBar(Rgb nColor, double nButtonWidth, const QString& sIcon, const QString& sLocaId,
                                    const Value& oReplace)
{
    constexpr double Gap = 8;
    if (_statusBar)
        _statusBar->destroy();
    _statusBar = make<GUIStatusBar>(_state);
    _statusBar->styleGUIContent()->rounding.setAll(0);
    _statusBar->styleGUI_KQ_Content()->bDrawOutline = false;
    _statusBar->styleGUI_KQ_Content()->dropShadowInner.reset();
    _statusBar->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _statusBar->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    _statusBar->setSize(_width - 2 * Side - Gap - nButtonWidth, STATUSBAR_HEIGHT);
    _statusBar->move(Side, _height - Margin - STATUSBAR_HEIGHT);
    _statusBar->setBar(qint32(nColor), sIcon, GLocale::getLang(sLocaId, oReplace));
}

TextBox GUIDetailsFrame::cornerOf(double nButtonWidth) const
{
    return {_width - Side - nButtonWidth, _height - Margin - ButtonHeight, nButtonWidth, ButtonHeight};
}

void GUIDetailsFrame::createCloseButton()
{
    const auto button =
        makeCornerButton<GUI_KQ_Button>(u"label_ok_caps"_s, WIDTH_SHORT, {this, &GUIDetailsFrame::onClose});
    // Buttons that close something have a quieter sound.
    button->styleGUIButtonBehavior()->bStandardSound = false;
}

void GUIDetailsFrame::createStarsButton()
{
    makeCornerButton<GUIStarsButton>(u"label_goshop_caps"_s, WIDTH_LONG, {this, &GUIDetailsFrame::onStars});
}

void GUIDetailsFrame::moveIntoPriceArea(GUIElement* part) const
{
    _priceParts->addChild(part);
    part->move(nPriceWidth() - Margin - part->width(), (nPriceHeight() - part->height()) / 2, Rounded);
}

GUIDetailsFrame::PriceBox GUIDetailsFrame::makePriceBox(double nWidth)
{
    constexpr double BesideStar = 10;
    const double nHeight = std::round(nPriceHeight() / 2) - Margin;
    PriceBox price;
    price.box = make<GUI_KQ_Content>(_priceParts);
    price.box->setSize(nWidth, nHeight);
    price.box->move(Margin, Margin);
    price.tag = makePrice(price.box->getContainer(), nHeight - BesideStar);
    return price;
}

Ref<GUIPriceTag> GUIDetailsFrame::makePrice(Sprite* spParent, double nStarSize, bool bBold) const
{
    const auto style = make<StyleGUIText>();
    style->nColor = GUIPriceTag::NORMAL;
    style->bBold = bBold;
    const auto price = make<GUIPriceTag>(spParent, style, nStarSize);
    // The texts have this colour by their style already, but the star has not.
    price->setColors(GUIPriceTag::NORMAL, GUIPriceTag::NORMAL);
    return price;
}

Ref<GUIPriceTag> GUIDetailsFrame::makeOldPrice(Sprite* spParent, const QString& sMoney, const QString& sStars) const
{
    constexpr bool Bold = true;
    const Ref<GUIPriceTag> price = makePrice(spParent, StyleGUIText::getTextSize(StyleGUIText::STD), Bold);
    price->setPrice(sMoney, sStars);
    price->strikeOut();
    return price;
}

void GUIDetailsFrame::PriceBox::center() const
{
    tag->move((box->width() - tag->width()) / 2, (box->height() - tag->height()) / 2, Rounded);
}

void GUIDetailsFrame::createCheckBox(int nRow, bool bVisible)
{
    constexpr double Size = 18, WidthWithLabel = 58;
    const double nRowHeight = _dgInfo->styleGUIDataGrid()->nCellHeight;
    _cbVisibility = make<GUICheckBoxVisibility>(_state);
    _cbVisibility->setSize(Size, Size);
    _cbVisibility->move(_containerInfo->x() + _dgInfo->x() + _dgInfo->width() - WidthWithLabel,
                        _containerInfo->y() + _dgInfo->y() + nRow * nRowHeight + (nRowHeight - Size) / 2, Rounded);
    _cbVisibility->fitLabel(WidthWithLabel);
    const bool bIsWaiting = ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_VISIBILITY);
    if (!bIsWaiting)
        _bWantedVisible.reset();
    _cbVisibility->select(_bWantedVisible.value_or(bVisible));
    _cbVisibility->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDetailsFrame::onCheckBox});
    if (bIsWaiting && bCheckBoxWaits())
        _cbVisibility->disable();
}

void GUIDetailsFrame::onCheckBox()
{
    if (bCheckBoxWaits())
        _cbVisibility->disable();
    _bWantedVisible = _cbVisibility->bIsSelected();
    onVisibility(*_bWantedVisible);
}

void GUIDetailsFrame::onClose() { dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this)); }
void GUIDetailsFrame::onStars() { ShopFront::current().show(ShopFront::STARS); }
