#include "views/games/screens/schedule/GUILineupSummary.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/rules/LineUp.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsFormation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr double BoxHeight = 35, BoxEdge = 40, IconSize = 25;

} // namespace

void GUILineupSummary::build()
{
    constexpr double Top = 10, Gap = 4, BetweenLines = 2, ButtonWidth = 140;
    const LabelLook look = colorText(UtilsColor::COLOR_GRAY_DARK).center();
    const auto caption = makeText(getContent(), {0, Top, _width}, look, u"label_presetdisplay"_s);
    const double nLine = caption->textHeight();
    _yBox = Top + nLine + Gap;
    Pen pen(getContent());
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_LIGHT);
    pen.drawRect(BoxEdge, _yBox, _width - 2 * BoxEdge, BoxHeight);
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->bImageTinted = _icon->styleGUIImage()->bImageCentered = true;
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->setSize(IconSize, IconSize);
    _txtName =
        makeText(getContent(), {BoxEdge + IconSize, _yBox, _width - 2 * (BoxEdge + IconSize), BoxHeight}, look.bold());
    double y = _yBox + BoxHeight + Gap;
    _txtFormation = makeText(getContent(), {BoxEdge, y, _width - 2 * BoxEdge}, look);
    y += nLine + BetweenLines;
    _txtTactic = makeText(getContent(), {BoxEdge, y, _width - 2 * BoxEdge}, look);
    y += nLine + Gap;
    makeButton(getContent(), {(_width - ButtonWidth) / 2, y, ButtonWidth}, u"label_lineup_caps"_s,
               {this, &GUILineupSummary::onLineup});
}

void GUILineupSummary::setData(const MatchSide& side, const QList<Ref<Data_formation_preset>>& presets)
{
    _match = side.match;
    if (!side.formation) {
        showName(u"-"_s, UtilsColor::COLOR_GRAY_DARK);
        _txtFormation->setText();
        _txtTactic->setText();
        return;
    }
    // Presets have no v_id.
    const bool bIsForThisMatch = side.formation->v_id && _match->v_has_individual_formation;
    if (bIsForThisMatch) {
        const QString sDate = Conversion::stampToDateString(side.formation->v_stamp);
        showName(GLocale::getLang(u"label_customlineup_caps"_s, Value::record({{u"date"_s, sDate}})),
                 UtilsColor::COLOR_KQ_GREEN);
    } else {
        const Data_formation_preset* preset = LineUp::presetFor(presets, *_match);
        showName(preset ? UtilsLoca::getFormationPresetTypeLocaString(preset->label) : u"-"_s,
                 UtilsColor::COLOR_GRAY_DARK);
    }
    _txtFormation->setText(formationLine(*side.formation));
    _txtTactic->setText(tacticLine(side));
}

void GUILineupSummary::showName(const QString& sName, Rgb nIconColor)
{
    constexpr double Gap = 6;
    _txtName->setText(sName);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    _icon->styleGUIImage()->nTintColor = nIconColor;
    _icon->loadImage(u"menu/ab_lineup.swf"_s);
    // A picture that is there already does not get the new colour by loadImage().
    _icon->tintImage();
    _icon->move((_width - _txtName->textWidth()) / 2 - IconSize - Gap, _yBox + (BoxHeight - IconSize) / 2, Rounded);
}

QString GUILineupSummary::formationLine(const Data_v_formation_stats& formation)
{
    QStringList parts{GLocale::getLang(u"label_formation_%1"_s.arg(formation.formation_type_id)),
                      UtilsFormation::getEffortLabel(int(formation.engagement))};
    // With an offside trap there is one more figure: how well the club sets it.
    if (formation.offside_trap == 1)
        parts.append(GLocale::getLang(u"label_offsidetrap_trained"_s,
                                      Value::record({{u"0"_s, DataStorage::dataClub()->prop_offside_trap}})));
    return parts.join(u" | "_s);
}

QString GUILineupSummary::tacticLine(const MatchSide& side)
{
    const double nStrength = UtilsFormation::calcTeamMatchStrength(
        side.formation, QList<Ref<Data>>(side.players.begin(), side.players.end()));
    const QString sStrength =
        GLocale::getLang(u"label_strengthvalue"_s, Value::record({{u"0"_s, Conversion::numberDec(nStrength, 1)}}));
    const QString& sTactic = side.formation->tactic;
    return sTactic == u"none" ? sStrength : UtilsFormation::getTacticLabel(sTactic) + u" | "_s + sStrength;
}

void GUILineupSummary::onLineup()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), _match->match_id);
}
