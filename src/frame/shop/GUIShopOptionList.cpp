#include "frame/shop/GUIShopOptionList.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIInteractiveScrollItem.h"
#include "core/ui/text/MakeText.h"
#include "frame/shop/GUIShopTabSheetButton.h"
#include "look/controls/badges/GUITriangleBadge.h"
#include "look/panels/GUIDarkContent.h"

namespace {

constexpr double HeadlineSpace = 24;

} // namespace

class GUIShopOptionItem : public GUIInteractiveScrollItem {
public:
    GUIShopOptionItem(Sprite* spParent, const QString& sImage, const QString& sTextKey)
        : GUIInteractiveScrollItem(spParent),
          _sImage(sImage),
          _sTextKey(sTextKey)
    {}

    void enable() override
    {
        GUIInteractiveScrollItem::enable();
        draw();
    }
    void disable() override
    {
        GUIInteractiveScrollItem::disable();
        draw();
    }
    void select(bool bSelect, bool bDispatchChange) override
    {
        GUIInteractiveScrollItem::select(bSelect, bDispatchChange);
        draw();
    }
    void showOffer(bool bShow) { _corner->bIsVisible(bShow); }

protected:
    void buildContent() override
    {
        constexpr double Icon = 36, Gap = 8, Margin = 4;
        _shBG = ShapePool::getShape(getContent());
        _icon = make<GUIImage>(getContent());
        _icon->styleGUIImage()->bImageCentered = _icon->styleGUIImage()->bImageTinted = true;
        _icon->styleGUIImage()->nTimeFadeIn = 0;
        _icon->setSize(Icon, Icon);
        _icon->loadImage(_sImage);
        _txtLabel = makeText(getContent(), {Margin, 0, _width - 2 * Margin},
                             colorText(UtilsColor::COLOR_GRAY_MIDDLE).small().bold().center().wrapped(2));
        _txtLabel->setLocaText(_sTextKey);
        fitWords();
        const double y = std::round((_height - Icon - Gap - _txtLabel->textHeight()) / 2);
        _icon->move((_width - Icon) / 2, y);
        _txtLabel->move(Margin, y + Icon + Gap);
        _corner = makeOfferCorner(getContent(), _width);
    }

private:
    // Makes the letters smaller until each word has room in a line. One that has none would be broken anywhere.
    void fitWords()
    {
        constexpr int Smallest = 8;
        const auto isTooLong = [this](const QString& sWord) {
            return GUIText::calcTextWidth(sWord, _txtLabel->styleGUIText()) > _txtLabel->width();
        };
        const QStringList words = _txtLabel->sText().split(u' ');
        while (_txtLabel->nSize() > Smallest && std::ranges::any_of(words, isTooLong))
            _txtLabel->setTextSize(_txtLabel->nSize() - 1);
    }

    void draw()
    {
        // Whoever has heard of the selection may have destroyed the item.
        if (bIsDestroyed())
            return;
        const bool bIsChosen = bIsSelected() && bIsEnabled();
        Pen pen(_shBG);
        pen.clear();
        pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
        pen.drawRect(0.5, 0.5, _width - 1, _height - 1,
                     bIsChosen      ? UtilsColor::COLOR_KQ_GREEN
                     : bIsEnabled() ? 0xFAFAFA
                                    : UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
        const Rgb nColor = bIsChosen ? UtilsColor::COLOR_WHITE : bIsEnabled() ? 0x5B5B5B : 0xBBBBBB;
        _icon->styleGUIImage()->nTintColor = nColor;
        _icon->tintImage();
        _txtLabel->setColor(nColor);
    }

    const QString _sImage;
    const QString _sTextKey;
    Ref<Shape> _shBG;
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtLabel;
    Ref<GUITriangleBadge> _corner;
};

void GUIShopOptionList::init()
{
    constexpr double Below = 8;
    StyleGUIElementScrollList& style = *styleGUIElementScrollList();
    style.sDirection = u"vertical"_s;
    style.nNumVisibleElements = _nOptions;
    style.nElementWidth = _width = WIDTH;
    style.nElementHeight = std::floor((HEIGHT - HeadlineSpace - Below) / _nOptions);
    _height = HEIGHT;
}

void GUIShopOptionList::build()
{
    GUIInteractiveScrollList::build();
    // Leaves room for the headline.
    moveList(0, HeadlineSpace);
}

void GUIShopOptionList::buildBackground()
{
    const auto panel = make<GUIDarkContent>(getContent());
    panel->setSize(_width, _height);
    makeText(panel->getContainer(), {0, 0, _width, HeadlineSpace}, whiteText().small().bold().center(),
             u"label_select_caps"_s);
}

void GUIShopOptionList::addOption(const QString& sImage, const QString& sTextKey)
{
    const StyleGUIElementScrollList& style = *styleGUIElementScrollList();
    const auto option = make<GUIShopOptionItem>(getContent(), sImage, sTextKey);
    option->setSize(style.nElementWidth, style.nElementHeight);
    addElement(option);
}

void GUIShopOptionList::handleOfferState(int nIndex, bool bHasOffer)
{
    if (auto* option = as<GUIShopOptionItem>(getElementAt(nIndex)))
        option->showOffer(bHasOffer);
}
