#include "views/games/elements/lineup/GUIMatchFormationYouthTab.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Lookup.h"
#include "elements/formation/GUIFormationBench.h"
#include "elements/player/shirt/GUIIconJersey.h"
#include "game/rules/LineUp.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"

void GUIMatchFormationYouthTab::build()
{
    constexpr double BenchWidth = 110, BenchHeight = 300, JerseyWidth = 46, JerseyHeight = 36;
    GUIMatchLineup::build();
    const auto bench = make<GUIYouthFormationBench>(panel()->getContainer());
    bench->setSize(BenchWidth, BenchHeight);
    bench->move(GAP, GAP);
    const double xField = BenchWidth + 2 * GAP, wField = _width - xField - GAP;
    _field = make<GUIField>(panel()->getContainer());
    _field->setSize(wField, std::floor(GUIField::getHeightByWidth(wField)));
    _field->move(xField, GAP);
    for (Ref<GUIIconJersey>& jersey : _jerseys) {
        jersey = make<GUIIconJersey>(_field->spPositions());
        jersey->setSize(JerseyWidth, JerseyHeight);
    }

    constexpr double ButtonX = 50, TextWidth = 250;
    const double y = drawGroundBelow(GAP + BenchHeight, 2 * GAP), xText = ButtonX + BUTTON_SIZE + 2 * GAP;
    btnSquad()->move(ButtonX, y);
    _txtSquad =
        makeText(panel()->getContainer(), {xText, y, TextWidth},
                 colorText(UtilsColor::COLOR_GRAY_DARK).small().wrapped().lineSpacing(4), u"text_youth_lineup"_s);
    _txtSquad->fitInto(BUTTON_SIZE);
}

void GUIMatchFormationYouthTab::setData(const YouthSide& side)
{
    const bool bKnown = side.formation && side.formationType;
    showTitle(side.formationType ? UtilsYouthPlayer::formationName(*side.formationType) : QString(),
              UtilsYouthPlayer::calcYouthTeamMatchStrength(side.players, side.formation));
    showMarking(side.formationType);
    _field->setFormationUnknown(!bKnown);
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        if (bKnown)
            fillPlace(side, nPlace);
        else
            _jerseys[nPlace - 1]->hide();
    }
    btnSquad()->bIsVisible(side.bIsUser);
    _txtSquad->visible(side.bIsUser);
}

void GUIMatchFormationYouthTab::showMarking(const Data_youth_formation_type* type)
{
    static constexpr Coded<Literal> Markings[] = {{u"standard", u""},
                                                  {u"DEF", u"field/tactics_defence.swf"},
                                                  {u"MID", u"field/tactics_kicknrush.swf"},
                                                  {u"WING", u"field/tactics_over_wing.swf"},
                                                  {u"OFF", u"field/tactics_powerplay.swf"}};
    const Coded<Literal>* marking = type ? findCode(Markings, type->type) : nullptr;
    _field->setTacticsMarking(marking ? marking->value.text() : QString());
}

void GUIMatchFormationYouthTab::fillPlace(const YouthSide& side, int nPlace)
{
    const Ref<GUIIconJersey>& jersey = _jerseys[nPlace - 1];
    const auto column = [&](const QString& sName) {
        return side.formationType->get(u"pos%1_%2"_s.arg(nPlace).arg(sName));
    };
    const qint64 nPlayerId = LineUp::playerAt(*side.formation, nPlace);
    const auto player = std::ranges::find_if(
        side.players, [&](const auto& other) { return nPlayerId != 0 && other->youthplayer_id == nPlayerId; });
    const bool bIsKnown = player != side.players.end();
    // An empty place has a "?". Where a footballer played who has left the club since, nothing is seen.
    jersey->bIsVisible(bIsKnown || nPlayerId == 0);
    if (bIsKnown) {
        jersey->setData({(*player)->position, (*player)->trikot_number});
    } else {
        jersey->setData({column(u"slot_type"_s).toText().toLower()});
        jersey->txtLabel()->setText(u"?"_s);
    }
    jersey->move(_field->translatePositionX(column(u"x"_s).toNumber()) - jersey->width() / 2,
                 _field->translatePositionY(column(u"y"_s).toNumber()) - jersey->height() / 2, Rounded);
}

void GUIMatchFormationYouthTab::onSquad()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthFormation"_s));
}
