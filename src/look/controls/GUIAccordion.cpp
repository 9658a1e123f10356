/*
 * Stacks sections and balance rows in a scroll pane under column titles. setColumns() stores the
 * columns from which later rows take their cell widths, so it has to precede addSection() and
 * addBalance(). Whatever changes a section's height ends in placeRows(), which computes all
 * positions anew: adding rows, a tap on a head, the check box and refill().
 */
#include "look/controls/GUIAccordion.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUIAccordionGroup.h"
#include "look/controls/GUI_KQ_CheckBox.h"

static constexpr double Margin = 10;

void GUIAccordion::build()
{
    constexpr double Box = 16, BoxLeft = 24, BoxBottom = 12, Below = 46;
    GUIInfoContainer::build();
    // The ground is made before the pane, so that it lies beneath the rows.
    if (Settings::FILTER_ON())
        drawGround(getContainerWidth() - 2 * Margin, getContainerHeight() - Below);
    _scrollPane = make<GUIBlittedScrollPane>(getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->bScrollHorizontally = false;
    _scrollPane->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - Below);
    _scrollPane->move(Margin, Margin);
    _cbDetails = make<GUI_KQ_CheckBox>(getContainer());
    _cbDetails->setSize(Box, Box);
    _cbDetails->move(BoxLeft, getContainerHeight() - Box - BoxBottom);
    _cbDetails->setLocaLabel(u"label_detailsview"_s);
    _cbDetails->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIAccordion::openOrCloseAll});
}

// Draws a sunken ground behind the rows.
void GUIAccordion::drawGround(double w, double h)
{
    constexpr double Less = 5;
    const Ref<Shape> ground = ShapePool::getShape(getContainer());
    Pen(ground).drawRect(Margin, Margin, w - Less, h,
                         Settings::PATTERN_ON() ? Fill(BgPattern::getInstance()->getGrid())
                                                : Fill(styleGUIInfoContainer()->nBackgroundColor));
    ground->filters({GlowFilter{
        .color = 0x000000, .alpha = 0.2, .blurX = 10, .blurY = 10, .strength = 2, .quality = 2, .inner = true}});
}

void GUIAccordion::setColumns(const QList<AccordionColumn>& columns)
{
    constexpr double TextMargin = 12;
    _columns = columns;
    double x = Margin;
    for (const AccordionColumn& column : columns) {
        // GUIAccordionRow::setTexts() rounds the same product, so titles and cells stay in line;
        // change both together. A share of 0.25 of 401 gives 100. The start at Margin matches the
        // pane's own offset.
        const double w = std::round(column.nShare * _scrollPane->getContainerWidth());
        makeText(getTitleBar(), {x + TextMargin, 0, w - 2 * TextMargin, styleGUIContainer()->nHeightTitleBar},
                 whiteText().small().bold().align(column.sAlign), column.sLocaId);
        x += w;
    }
}

void GUIAccordion::addSection(const QStringList& aHead, const QList<QStringList>& aRows)
{
    const auto group = make<GUIAccordionGroup>(_scrollPane->getContainer());
    // The width must be set before setRows(), which makes its rows as wide as the group.
    group->setSize(_scrollPane->getContainerWidth(), GUIAccordionGroup::HEAD_HEIGHT);
    group->setRows(aHead, aRows, _columns);
    group->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIAccordion::placeRows});
    _groups.push_back(group);
    placeRows();
}

void GUIAccordion::addBalance(const QStringList& aTexts, bool bIsHighlighted)
{
    // A fill alpha of 0 makes the row skip its ground altogether, so a balance that is not
    // highlighted is dark text on the pane.
    const GUIAccordionRow::Look look = {
        .nFill = UtilsColor::COLOR_KQ_GREEN,
        .nFillAlpha = bIsHighlighted ? 1.0 : 0.0,
        .nText = bIsHighlighted ? UtilsColor::COLOR_WHITE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR,
        .bBold = true,
        .nMargin = 12};
    const auto row = make<GUIAccordionRow>(_scrollPane->getContainer(), look);
    row->setSize(_scrollPane->getContainerWidth(), GUIAccordionGroup::ROW_HEIGHT);
    row->setTexts(aTexts, _columns);
    _balance.push_back(row);
    placeRows();
}

void GUIAccordion::removeRows()
{
    for (const Ref<GUIAccordionGroup>& group : std::exchange(_groups, {}))
        group->destroy();
    for (const Ref<GUIElement>& row : std::exchange(_balance, {}))
        row->destroy();
    _cbDetails->select(false);
}

void GUIAccordion::refill(const Callback<>& addRows)
{
    // Sections are matched by their position, not by their texts. addRows should therefore add
    // them in the same order; sections beyond the old number stay closed.
    std::vector<bool> open;
    for (const Ref<GUIAccordionGroup>& group : _groups)
        open.push_back(group->bIsOpen());
    const bool bDetails = _cbDetails->bIsSelected();
    const double yContent = _scrollPane->getScrollContentY();
    removeRows();
    addRows();
    for (std::size_t i = 0; i < std::min(open.size(), _groups.size()); ++i)
        _groups[i]->bIsOpen(open[i]);
    _cbDetails->select(bDetails);
    // bIsOpen() does not move anything by itself. The rows are placed before the scrolling, so
    // that the pane knows the full height of the opened sections when the old position is
    // restored.
    placeRows();
    _scrollPane->scrollVertically(yContent);
}

void GUIAccordion::placeRows()
{
    constexpr double Gap = 2;
    // Example: a first section open with two rows is 90 high, so a closed second one lies at 92.
    // It ends with its gap at 134, the balance starts at 144, and with one balance row the content
    // is 168 high.
    double y = 0;
    for (const Ref<GUIAccordionGroup>& group : _groups) {
        group->move(0, y);
        y += group->nSectionHeight() + Gap;
    }
    y += Margin;
    for (const Ref<GUIElement>& row : _balance) {
        row->move(0, y);
        y += GUIAccordionGroup::ROW_HEIGHT;
    }
    // The pane needs to be told the height: by itself it would count the rows of closed sections as well.
    _scrollPane->setContentSize(Unset, y);
}

void GUIAccordion::openOrCloseAll()
{
    // Setting bIsOpen() raises no CHANGE_EVENT, so one placeRows() after the loop is enough. In
    // the other direction, a tap on a single head leaves the check box as it is.
    for (const Ref<GUIAccordionGroup>& group : _groups)
        group->bIsOpen(_cbDetails->bIsSelected());
    placeRows();
}
