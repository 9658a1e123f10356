#include "views/games/elements/lineup/GUIMatchFormationYouthTab.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "elements/player/shirt/GUIObserveJersey.h"
#include "game/rules/LineUp.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

constexpr double Edge = 12, Top = 8, FieldHeight = 310;

} // namespace

void GUIMatchFormationYouthTab::build()
{
    constexpr double JerseyWidth = 46, JerseyHeight = 36, TitleX = 8, Strength = 140;
    _panel = make<GUIInfoContainer>(getContent());
    _panel->styleGUIInfoContainer()->bInnerGlow = true;
    _panel->styleGUIInfoContainer()->bDropShadow = false;
    _panel->setSize(_width, _height);
    _txtStrength = makeText(_panel->getTitleBar(),
                            {_width - Strength - TitleX, 0, Strength, _panel->styleGUIContainer()->nHeightTitleBar},
                            whiteText().bold().right());

    _field = make<GUIField>(_panel->getContainer());
    _field->setSize(std::floor(GUIField::getWidthByHeight(FieldHeight)), FieldHeight);
    _field->move((_width - _field->width()) / 2, Top, true);
    for (Ref<GUIObserveJersey>& jersey : _jerseys) {
        jersey = make<GUIObserveJersey>(_field->spPositions());
        jersey->setSize(JerseyWidth, JerseyHeight);
    }
    buildBelow(Top + FieldHeight + Top);
}

void GUIMatchFormationYouthTab::buildBelow(double y)
{
    constexpr double ButtonSize = 30, Gap = 16;
    Pen(_panel->getContainer()).drawRect(1, y, _width - 2, 1, UtilsColor::COLOR_GRAY_LIGHT);
    _spSquad = SpritePool::getSprite(_panel->getContainer());
    _spSquad->y(y + Top);
    const auto button = make<GUI_KQ_Button>(_spSquad);
    button->setSize(ButtonSize, ButtonSize);
    button->addIcon(u"menu/ab_team.swf"_s, GUI_Enum_Alignment::CENTER);
    button->move(Edge, 0);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMatchFormationYouthTab::onSquad});
    makeText(_spSquad, {Edge + ButtonSize + Gap, 0, _width - 2 * Edge - ButtonSize - Gap},
             colorText(UtilsColor::COLOR_GRAY_DARK).small().wrapped().lineSpacing(4), u"text_youth_lineup"_s);
}

void GUIMatchFormationYouthTab::setData(const YouthSide& side)
{
    const bool bKnown = side.formation && side.formationType;
    showType(side.formationType);
    showStrength(side);
    _field->setFormationUnknown(!bKnown);
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        if (bKnown)
            fillPlace(side, nPlace);
        else
            _jerseys[nPlace - 1]->hide();
    }
    _spSquad->visible(side.bIsUser);
}

void GUIMatchFormationYouthTab::showType(const Data_youth_formation_type* type)
{
    static constexpr Coded<Literal> Markings[] = {{u"standard", u""},
                                                  {u"DEF", u"field/tactics_defence.swf"},
                                                  {u"MID", u"field/tactics_kicknrush.swf"},
                                                  {u"WING", u"field/tactics_over_wing.swf"},
                                                  {u"OFF", u"field/tactics_powerplay.swf"}};
    const QString sTitle = GLocale::getLang(u"label_formation_colon"_s);
    _panel->setTitle(type ? sTitle + u' ' + UtilsYouthPlayer::formationName(*type) : sTitle);
    const Coded<Literal>* marking = type ? findCode(Markings, type->type) : nullptr;
    _field->setTacticsMarking(marking ? marking->value.text() : QString());
}

void GUIMatchFormationYouthTab::showStrength(const YouthSide& side)
{
    const double nStrength = UtilsYouthPlayer::calcYouthTeamMatchStrength(side.players, side.formation);
    _txtStrength->setText(std::isnan(nStrength) ? QString()
                                                : GLocale::getLang(u"label_strength_colon"_s) + u' ' +
                                                      Conversion::numberDec(nStrength, 1));
}

void GUIMatchFormationYouthTab::fillPlace(const YouthSide& side, int nPlace)
{
    const Ref<GUIObserveJersey>& jersey = _jerseys[nPlace - 1];
    const auto column = [&](const QString& sName) {
        return side.formationType->get(u"pos%1_%2"_s.arg(nPlace).arg(sName));
    };
    const qint64 nPlayerId = LineUp::playerAt(*side.formation, nPlace);
    const auto player = std::ranges::find_if(
        side.players, [&](const auto& other) { return nPlayerId != 0 && other->youthplayer_id == nPlayerId; });
    const bool bIsKnown = player != side.players.end();
    jersey->bIsVisible(bIsKnown || nPlayerId == 0);
    if (bIsKnown) {
        jersey->setData((*player)->position, (*player)->trikot_number, false);
    } else {
        jersey->setData(column(u"slot_type"_s).toText().toLower(), 0, false);
        jersey->txtLabel()->setText(u"?"_s);
    }
    jersey->move(_field->translatePositionX(column(u"x"_s).toNumber()) - jersey->width() / 2,
                 _field->translatePositionY(column(u"y"_s).toNumber()) - jersey->height() / 2, true);
}

void GUIMatchFormationYouthTab::onSquad()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthFormation"_s));
}
