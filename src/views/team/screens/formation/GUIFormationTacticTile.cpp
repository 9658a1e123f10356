#include "views/team/screens/formation/GUIFormationTacticTile.h"

#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsFormation.h"
#include "views/team/screens/formation/GUIPlaystyleLabel.h"

void GUIFormationTacticTile::build()
{
    styleGUITacticTile()->sTooltipText = GLocale::getLang(u"text_tacticuntrained"_s);
    GUITacticTile::build();
    _playstyle = make<GUIPlaystyleLabel>(getContent());
    _playstyle->rounding = Rounding(styleGUITile()->rounding.nTL, 0, 0, 0);
    _playstyle->setSize(GUIPlaystyleLabel::Width, GUIPlaystyleLabel::Height);
    _playstyle->move(1, 1);
}

void GUIFormationTacticTile::setTacticData(const QString& sTactic, int nOffensiveValue, double nDevelopment)
{
    _sTactic = sTactic;
    txtLabel()->setText(UtilsFormation::getTacticLabel(sTactic));
    txtLabel()->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_L));
    updateTacticImage(UtilsFormation::getDrawing(sTactic));
    updateDevelopment(nDevelopment);
    _playstyle->setValue(nOffensiveValue, bEnabled());
}

void GUIFormationTacticTile::setState(const QString& sState)
{
    GUITacticTile::setState(sState);
    // A tactic that is not trained well enough stays disabled when it loses the selection.
    if (sState == SELECTABLE && !_sTactic.isEmpty())
        updateDevelopment(nDevelopment());
}
