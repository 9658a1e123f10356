#include "frame/header/settings/account/GUIIgnoreListItem.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "elements/avatar/GUIAvatar.h"
#include "game/records/DataNews.h"
#include "runtime/input/PointerEvent.h"

void GUIIgnoreListItem::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding.setAll(Style::ROUNDING());
}

void GUIIgnoreListItem::build()
{
    GUI_KQ_Content::build();
    const StyleIgnoreListItem& style = *_styleIgnoreListItem;
    const double nSide = _height - 2 * style.iconPosition;
    _avatar = make<GUIAvatar>(getContainer());
    _avatar->setSize(nSide, nSide);
    _avatar->move(style.iconPosition, style.iconPosition);
    constexpr bool Bold = true;
    _txtManager = makeLabel(style.labelManagerPosY, Bold);
    _txtClub = makeLabel(style.labelClubPosY, !Bold);
    addEventListener(PointerEvent::CLICK, {this, &GUIIgnoreListItem::onTap});
}

Ref<GUIText> GUIIgnoreListItem::makeLabel(double y, bool bBold)
{
    constexpr double Width = 230;
    const StyleIgnoreListItem& style = *_styleIgnoreListItem;
    const LabelLook look = colorText(style.labelColor).align(style.labelAlignMode);
    return makeText(getContainer(), {style.labelPositionX, y, std::min(Width, _width - style.labelPositionX)},
                    bBold ? look.bold() : look.small());
}

void GUIIgnoreListItem::setItemData(const Ref<Data_buddylist>& data)
{
    _avatar->setData(data->dataAvatar);
    _txtManager->setText(data->buddy_alias);
    _txtClub->setText(data->buddy_clubname);
}

void GUIIgnoreListItem::setItemState(bool bIsSelected)
{
    _styleIgnoreListItem->activated = bIsSelected;
    redrawBackground();
}

void GUIIgnoreListItem::drawOutline()
{
    const bool bIsSelected = _styleIgnoreListItem->activated;
    styleGUI_KQ_Content()->lineStyleDescrOutline = bIsSelected
                                                       ? LineStyleDescriptor{1, UtilsColor::COLOR_WHITE, 0.8}
                                                       : LineStyleDescriptor{1, UtilsColor::COLOR_CONTAINER_LINE, 1};
    if (bIsSelected)
        getBGContainer()->filters({_styleIgnoreListItem->filterDropShadow});
    else
        getBGContainer()->filters({});
    GUI_KQ_Content::drawOutline();
}

void GUIIgnoreListItem::onTap()
{
    setItemState(!_styleIgnoreListItem->activated);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
