/*
 * Joins the selected tab and its page into one shape, and runs the life of the pages. build()
 * derives the boxes and roundings from the side on which the tabs stand. Each added card gets a
 * tab, a sprite and an entry in _pages, and the index of the tab is also that of the entry.
 * select() leaves the old page, lets the base class switch, redraws the shape, makes the new page
 * if need be, and then hands it its data and enters it.
 */
#include "look/panels/GUIRegisterContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/util/UtilsColor.h"

namespace {

// Used for the tabs' boxes and for the tint of the selected tab's icon.
constexpr Rgb TabColor = 0x989898;

// A tab as a grey box, which the container covers while the tab is selected.
class GUIRegisterButton : public GUITabSheetButton {
public:
    GUIRegisterButton(Sprite* spParent, const Rounding& rounding) : GUITabSheetButton(spParent), _rounding(rounding) {}

protected:
    void init() override
    {
        GUITabSheetButton::init();
        StyleGUITabSheetButton& style = *styleGUITabSheetButton();
        style.bShowIconNotText = true;
        style.nColorText = UtilsColor::COLOR_WHITE;
        style.nColorTextHighlight = 0x676767;
        style.rounding = _rounding;
    }
    void build() override
    {
        GUITabSheetButton::build();
        Pen(getContent()).drawRoundRect(0, 0, _width, _height, _rounding, TabColor);
    }

private:
    const Rounding _rounding;
};

} // namespace

void GUIRegisterContainer::init()
{
    constexpr int Section = 30, Gap = 10;
    GUITabSheetBehavior::init();
    StyleGUITabSheetBehavior& style = *styleGUITabSheetBehavior();
    style.nSpaceTabButtons = Gap;
    // The section is 30 in both directions, because build() uses its width for tabs at the sides
    // and its height for tabs at the top or bottom.
    style.nWidthTabSheetButtonSection = style.nHeightTabSheetButtonSection = Section;
}

void GUIRegisterContainer::build()
{
    GUITabSheetBehavior::build();
    const QString& sSide = _styleGUIRegisterContainer->sTabBarAlignment;
    const double r = _styleGUIRegisterContainer->nTabRounding, c = _styleGUIRegisterContainer->nContentRounding;
    const double w = styleGUITabSheetBehavior()->nWidthTabSheetButtonSection;
    const double h = styleGUITabSheetBehavior()->nHeightTabSheetButtonSection;
    // Starts as the whole container. The side with the tabs is then cut off: with tabs at the top,
    // a height of 400 leaves the page from 30 to 400.
    _rectContent = {0, 0, _width, _height};
    if (sSide == GUI_Enum_Alignment::TOP) {
        _rectContent.setTop(h);
        _roundingTab = Rounding(r, r, 0, 0);
        // The page's corner beside the start of the tab bar stays square, so that the first tab
        // joins it without a notch. The other sides follow the same rule.
        _roundingContent = Rounding(0, c, c, c);
    } else if (sSide == GUI_Enum_Alignment::BOTTOM) {
        _rectContent.setBottom(_height - h);
        spTabs()->y(_height - h);
        _roundingTab = Rounding(0, 0, r, r);
        _roundingContent = Rounding(c, c, 0, c);
    } else if (sSide == GUI_Enum_Alignment::RIGHT) {
        _rectContent.setRight(_width - w);
        spTabs()->x(_width - w);
        _roundingTab = Rounding(0, r, 0, r);
        _roundingContent = Rounding(c, 0, c, c);
    } else {
        _rectContent.setLeft(w);
        _roundingTab = Rounding(r, 0, r, 0);
        _roundingContent = Rounding(0, c, c, c);
    }
    styleGUITabSheetBehavior()->bVertical = sSide != GUI_Enum_Alignment::TOP && sSide != GUI_Enum_Alignment::BOTTOM;

    const double nInset = Style::MARGIN_S() / 2.0;
    // Carries the joined shape of tab and page, and on it the icon of the selected tab.
    _spContent = SpritePool::getSprite(getContent());
    _imgSelected = make<GUIImage>(_spContent);
    _imgSelected->styleGUIImage()->bImageCentered = true;
    _imgSelected->styleGUIImage()->tint(TabColor);
    _imgSelected->styleGUIImage()->nTimeFadeIn = 0;
    _imgSelected->setSize(w - 2 * nInset, h - 2 * nInset);
}

void GUIRegisterContainer::addRegisterCard(const QString& sIcon, const RegisterCardClass& classRegisterCard,
                                           const Value& oData)
{
    const auto button = make<GUIRegisterButton>(spTabs(), _roundingTab);
    button->sContext(sIcon);
    const Ref<KQSprite> content = SpritePool::getSprite(getContent());
    content->x(_rectContent.x());
    content->y(_rectContent.y());
    addTabBtnAndContent(button, content);
    // Has to follow the tab's order, as the other methods use one index for both lists.
    _pages.append({classRegisterCard, oData, nullptr});
    if (!_styleGUIRegisterContainer->bCreateContentOnEnter)
        instantiateContent(getNumTabs() - 1);
}

void GUIRegisterContainer::addRegisterCardData(const Value& oData, int nTabIndex)
{
    // Data of none keeps what the page had before. The index must be that of an existing tab.
    if (!oData.isNone())
        _pages[nTabIndex].oData = oData;
}

int GUIRegisterContainer::getIndexOfRegisterCard(const ClassId& classRegisterCard) const
{
    const auto found =
        std::ranges::find_if(_pages, [&](const Page& page) { return classRegisterCard == page.classCard; });
    // If several pages have the same class, the first one counts. Without a match the result is
    // -1.
    return found == _pages.end() ? -1 : int(found - _pages.begin());
}

void GUIRegisterContainer::removeRegisterCard(const ClassId& classRegisterCard)
{
    const int nIndex = getIndexOfRegisterCard(classRegisterCard);
    if (nIndex < 0)
        return;
    // The entry leaves the list before the card is destroyed, and the tab goes next, so both lists
    // close up alike. When page 1 of three is removed, page 2 moves to index 1, but a card already
    // made for it still gives 2 as its nRegisterCardIndex().
    if (const Page page = _pages.takeAt(nIndex); page.card)
        page.card->destroy();
    remTabBtnAndContent(getTabButton(nIndex));
}

GUIRegisterCard* GUIRegisterContainer::instantiateContent(int nTabIndex)
{
    constexpr double Line = 1;
    Page& page = _pages[nTabIndex];
    // Makes the card at the first call, and later calls return the same one. An entry without a
    // class stays without a card, so callers have to expect null.
    if (!page.card && page.classCard) {
        page.card = page.classCard.make(getTabContent(nTabIndex), nTabIndex);
        // Keeps a line of 1 free on each side: a page box of 400 by 300 holds a card of 398 by
        // 298.
        page.card->setSize(_rectContent.width() - 2 * Line, _rectContent.height() - 2 * Line);
        page.card->move(Line, Line);
    }
    return page.card;
}

void GUIRegisterContainer::select(int nIndex, bool /*bInitialSelect*/, bool /*bDispatchChangeEvent*/)
{
    // An index without a tab changes nothing, and the current page is not left.
    if (!getTabButton(nIndex))
        return;
    // The container is held: whoever hears of the change of tab may destroy it.
    const Ref<GUIRegisterContainer> held = this;
    // Must run before the base class switches, while nCurrentTabIndex() still names the old page.
    // Selecting the same tab again leaves its page and enters it anew.
    if (const Ref<GUIRegisterCard> left = card(nCurrentTabIndex()))
        left->leave();
    GUITabSheetBehavior::select(nIndex);
    if (bIsDestroyed())
        return;
    if (const auto* button = as<GUITabSheetButton>(getTabButton(nIndex))) {
        const double nInset = Style::MARGIN_S() / 2.0;
        // tabBox() goes by the current tab, so this and the drawing below have to wait until the
        // base class has switched.
        _imgSelected->move(tabBox().x() + nInset, tabBox().y() + nInset);
        _imgSelected->loadImage(button->sContext());
        drawRegisterCardContainer();
        if (const Ref<GUIRegisterCard> entered = instantiateContent(nIndex)) {
            // The stored data are handed over at every selection, not just when the card is made,
            // so data added later arrive the next time.
            if (!_pages[nIndex].oData.isNone())
                entered->setData(_pages[nIndex].oData);
            entered->enter();
        }
    }
    // Tells at once that the page is there. The base class tells it once more when the player sees it.
    if (!bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

// Returns the box of the selected tab in the container.
QRectF GUIRegisterContainer::tabBox() const
{
    const GUIButtonBehavior* button = getTabButton(nCurrentTabIndex());
    // A button's place counts within the tab bar, which build() moves for tabs at the bottom or
    // the right. Adding the bar's place makes the box comparable with _rectContent.
    return {spTabs()->x() + button->x(), spTabs()->y() + button->y(), button->width(), button->height()};
}

void GUIRegisterContainer::drawRegisterCardContainer()
{
    Pen pen(_spContent.get());
    pen.clear();
    if (Settings::FILTER_ON()) {
        pen.drawRegisterCard(tabBox(), _roundingTab, _rectContent, _roundingContent,
                             _styleGUIRegisterContainer->colorGradDescr);
        _spContent->filters({_styleGUIRegisterContainer->glowFilter});
        return;
    }
    // The tab and the page get an outline, but not where they meet.
    constexpr double Line = 1;
    const QRectF tab = tabBox();
    // A line lies half inside and half outside its box. The fill drawn afterwards hides the inner
    // half, so a thickness of 2 leaves 1 to be seen.
    pen.lineStyle(2 * Line, UtilsColor::COLOR_GRAY_LIGHT);
    pen.drawRoundRect(tab.x(), tab.y(), tab.width(), tab.height(), _roundingTab);
    pen.drawRoundRect(_rectContent.x(), _rectContent.y(), _rectContent.width(), _rectContent.height(),
                      _roundingContent);
    pen.lineStyle();
    pen.drawRegisterCard(tab, _roundingTab, _rectContent, _roundingContent, _styleGUIRegisterContainer->colorGradDescr);
    // Paints over the outlines between the two boxes. These only touch, so both are widened until they overlap there.
    const bool bVertical = styleGUITabSheetBehavior()->bVertical;
    // For a tab at the top with x from 40 to 70 and y from 0 to 30, and a page that begins at y =
    // 30, the widened boxes overlap from y = 28 to 32. The joint is then 30 wide and 4 high,
    // enough to cover both outlines.
    const double xMore = bVertical ? 2 * Line : 0, yMore = bVertical ? 0 : 2 * Line;
    const QRectF joint =
        tab.adjusted(-xMore, -yMore, xMore, yMore) & _rectContent.adjusted(-xMore, -yMore, xMore, yMore);
    pen.drawRect(joint.x(), joint.y(), joint.width(), joint.height(), _styleGUIRegisterContainer->colorGradDescr);
}

void GUIRegisterContainer::disableTabButtons()
{
    // Goes through the tabs that exist now. One added later is not affected.
    for (int i = 0; i < getNumTabs(); ++i)
        getTabButton(i)->disable();
}

void GUIRegisterContainer::enableTabButtons()
{
    for (int i = 0; i < getNumTabs(); ++i)
        getTabButton(i)->enable();
}
