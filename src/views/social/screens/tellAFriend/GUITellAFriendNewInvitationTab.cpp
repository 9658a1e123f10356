#include "views/social/screens/tellAFriend/GUITellAFriendNewInvitationTab.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/PointerEvent.h"
#include "views/social/screens/tellAFriend/InvitationWays.h"

void GUITellAFriendNewInvitationTab::build()
{
    constexpr double Edge = 24, Gap = 32, Air = 14, TopWays = 30, TopArrow = 82, Arrow = 90;
    const auto choice = make<GUIContent>(this);
    choice->setSize(_width, _height);
    _page = choice;
    const auto info = makeText(choice, {0, 0, _width}, greyText().wrapped().lineSpacing(4), u"text_taf_info"_s);
    _yWays = info->textHeight() + Air;
    Pen(choice).drawRect(0, _yWays, _width, _height - _yWays, {UtilsColor::COLOR_CONTAINER_OUTLINE_GRAY, 0.6});
    const double w = std::round((_width - 2 * Edge - Gap) / 2), y = _yWays + TopWays, h = _height - y - TopWays;
    addWayButton(Edge, y, w, h, u"byEmail"_s, u"icons/tf_envelope.swf"_s, u"label_email_caps"_s,
                 u"text_taf_email_info"_s, &GUITellAFriendNewInvitationTab::showEmail);
    addWayButton(Edge + w + Gap, y, w, h, u"byLink"_s, u"icons/tf_copy_link.swf"_s, u"label_taf_web_caps"_s,
                 u"text_taf_web_info"_s, &GUITellAFriendNewInvitationTab::showWeblink);
    const auto arrow = make<GUIImage>(choice);
    arrow->styleGUIImage()->bImageCentered = true;
    arrow->setSize(Arrow, Arrow);
    arrow->move((_width - Arrow) / 2, TopArrow, Rounded);
    if (Settings::FILTER_ON())
        arrow->filters({DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.4, .blurX = 8, .blurY = 8}});
    // The arrow covers the edges of both ways, and leaves the taps to them.
    arrow->mouseEnabled(false);
    arrow->mouseChildren(false);
    arrow->loadImage(u"images/torvel1on1_arrow.swf"_s);
}

void GUITellAFriendNewInvitationTab::addWayButton(double x, double y, double w, double h, const QString& sName,
                                                  const QString& sIcon, const QString& sLocaTitle,
                                                  const QString& sLocaText,
                                                  void (GUITellAFriendNewInvitationTab::*onClick)())
{
    constexpr double Icon = 60, Edge = 12, TitleHeight = 24;
    const auto way = make<GUI_KQ_Content>(_page);
    way->name(sName);
    way->styleGUIContent()->rounding.setAll(Style::ROUNDING());
    way->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
    way->setSize(w, h);
    way->move(x, y);
    way->buttonMode(true);
    way->addEventListener(PointerEvent::CLICK, {this, onClick});
    const auto icon = make<GUIImage>(way->getContainer());
    icon->styleGUIImage()->bImageCentered = icon->styleGUIImage()->bImageTinted = true;
    icon->setSize(Icon, Icon);
    icon->move((w - Icon) / 2, 2 * Edge, Rounded);
    icon->loadImage(sIcon);
    const double yTitle = Icon + 3 * Edge;
    const auto title =
        makeText(way->getContainer(), {Edge, yTitle, w - 2 * Edge, TitleHeight}, greyBoldText().center(), sLocaTitle);
    title->fitIntoLine();
    const double yText = yTitle + TitleHeight + Edge;
    makeText(way->getContainer(), {Edge, yText, w - 2 * Edge}, noteText().lineSpacing(4).center(), sLocaText)
        ->fitInto(h - yText - Edge);
}

void GUITellAFriendNewInvitationTab::showEmail()
{
    if (!_email)
        _email = makeWayPage<GUITellAFriendNewInvitationEmailContent>(&GUITellAFriendNewInvitationTab::showWeblink);
    showPage(_email);
}

void GUITellAFriendNewInvitationTab::showWeblink()
{
    if (!_weblink)
        _weblink = makeWayPage<GUITellAFriendNewInvitationWeblinkContent>(&GUITellAFriendNewInvitationTab::showEmail);
    showPage(_weblink);
}

template <class Way>
Ref<GUIElement> GUITellAFriendNewInvitationTab::makeWayPage(void (GUITellAFriendNewInvitationTab::*showOtherWay)())
{
    const auto way = make<Way>(this);
    way->setSize(_width, _height - _yWays);
    way->move(0, _yWays);
    // Each way has a button that leads to the other one.
    way->addEventListener(ElementEvent::RETURN_EVENT, {this, showOtherWay});
    return way;
}

void GUITellAFriendNewInvitationTab::showPage(const Ref<GUIElement>& page)
{
    std::exchange(_page, page)->hide();
    _page->show();
}
