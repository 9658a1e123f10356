/*
 * Builds the frame that the line-up panels share: a panel, the strength at the right end of its
 * title bar, and the button to the squad. The button is made without a place, which a derived
 * class has to give it. build() must have run before showTitle(), drawGroundBelow() or the
 * accessors are used, since they rely on the parts made there.
 */
#include "views/games/elements/lineup/GUIMatchLineup.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

void GUIMatchLineup::build()
{
    constexpr double TitleX = 8, StrengthWidth = 140;
    _panel = make<GUIInfoContainer>(getContent());
    _panel->styleGUIInfoContainer()->bInnerGlow = true;
    _panel->styleGUIInfoContainer()->bDropShadow = false;
    _panel->setSize(_width, _height);
    _txtStrength =
        makeText(_panel->getTitleBar(),
                 {_width - StrengthWidth - TitleX, 0, StrengthWidth, _panel->styleGUIContainer()->nHeightTitleBar},
                 whiteText().bold().right());

    _btnSquad =
        makeButton(_panel->getContainer(), {.w = BUTTON_SIZE, .h = BUTTON_SIZE}, {}, {this, &GUIMatchLineup::onSquad});
    _btnSquad->addIcon(u"menu/ab_team.swf"_s, GUI_Enum_Alignment::CENTER);
}

void GUIMatchLineup::showTitle(const QString& sFormation, double nStrength)
{
    const QString sTitle = GLocale::getLang(u"label_formation_colon"_s);
    _panel->setTitle(sFormation.isEmpty() ? sTitle : sTitle + u' ' + sFormation);
    // A comparison with not-a-number is false, so this one test leaves out both that and 0.
    _txtStrength->setText(nStrength > 0
                              ? GLocale::getLang(u"label_strength_colon"_s) + u' ' + Conversion::numberDec(nStrength, 1)
                              : QString());
}

double GUIMatchLineup::drawGroundBelow(double y, double nGap) const
{
    constexpr double Round = 5, HalfClear = 0.5;
    // With y = 300 and a gap of 8, the line stands at 308 and the parts below it begin at 316. The
    // ground reaches down to 1 above the container's bottom edge.
    const double yLine = y + nGap;
    Pen pen(_panel->getContainer());
    pen.drawRoundRect(1, yLine, _width - 2, _panel->getContainerHeight() - yLine - 1, Rounding(0, 0, Round, Round),
                      {UtilsColor::COLOR_GRAY_LIGHT, HalfClear});
    // Drawn after the ground, so that the line lies on top of its upper edge.
    pen.drawRect(1, yLine, _width - 2, 1, UtilsColor::COLOR_GRAY_LIGHT);
    return yLine + nGap;
}
