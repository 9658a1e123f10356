/*
 * Builds a row with icon, name, progress bar and count, and below it a pair of buttons that show
 * only while the row is open. A tap on the upper part toggles the row and then tells listeners; a
 * button passes the category's key on to the details panel. Whether the row is open is kept
 * nowhere but in the visibility of _buttons.
 */
#include "views/career/screens/achievements/GUIAchievementsCategoryElement.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/MakeButton.h"
#include "views/career/screens/achievements/GUIAchievementsDetails.h"

static constexpr double Margin = 10, Icon = 32, TextX = Icon + 2 * Margin, CountWidth = 50;

void GUIAchievementsCategoryElement::build()
{
    // Set ahead of the base class's build(), so that the background is drawn with these colours
    // from the start.
    styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
    GUI_KQ_Content::build();
    const auto icon = make<GUIImage>(getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->setSize(Icon, Icon);
    icon->move(Margin, Margin);
    icon->loadImage(_category.sIcon);
    makeText(getContainer(), {TextX, 8, _width - TextX - CountWidth - 2 * Margin, 16}, greyBoldText(),
             _category.sLocaId);
    buildCount();

    _buttons = make<GUIElement>(getContainer());
    _buttons->move(0, CLOSED_HEIGHT + 6);
    // Two buttons share the width with three margins: at a width of 300 each gets (300 - 30) / 2 =
    // 135, and they begin at 10 and 155.
    const double w = (_width - 3 * Margin) / 2;
    for (const bool bCombo : {false, true})
        makeButton(_buttons, {bCombo ? 2 * Margin + w : Margin, 0, w},
                   bCombo ? u"label_combo_caps"_s : u"label_single_caps"_s,
                   {this, [this, bCombo] { _details->showCategory(_category.sKey, bCombo); }});
    _buttons->hide();

    // Covers icon, name and count, so that a tap on any of them opens or closes the category.
    const auto clickLayer = make<GUIClickLayer>(getContainer());
    clickLayer->name(_category.sKey);
    // Ends at the closed height of 52, while the buttons begin at 58, so it does not take their
    // taps.
    clickLayer->setSize(_width, CLOSED_HEIGHT);
    clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIAchievementsCategoryElement::onClick});
}

void GUIAchievementsCategoryElement::buildCount()
{
    constexpr double BarHeight = 12, Y = 30;
    const auto bar = make<GUI_KQ_ValueBar>(getContainer());
    bar->styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    bar->setSize(_width - TextX - CountWidth - 2 * Margin, BarHeight);
    bar->move(TextX, Y);
    // A percentage: 5 of 20 achievements give 25, and a category without any gives 0.
    bar->setValue(_count.percent());
    const auto count =
        makeText(getContainer(), {_width - CountWidth - Margin, Y, CountWidth, BarHeight}, greyText().right());
    count->setText(_count.text());
    count->fitIntoLine();
}

// Sends no event, so the owner can open or close a row from outside without hearing of it as a
// tap.
void GUIAchievementsCategoryElement::open(bool bOpen)
{
    _buttons->bIsVisible(bOpen);
    resize(_width, bOpen ? OPEN_HEIGHT : CLOSED_HEIGHT);
}

void GUIAchievementsCategoryElement::onClick()
{
    // Toggled before the event goes out: a listener already finds the row in its new state and
    // height.
    open(!_buttons->bIsVisible());
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}
