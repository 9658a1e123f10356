#include "views/games/elements/lineup/GUIMatchFormationTab.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/rules/Navigation.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/games/elements/lineup/GUIHalftimeCard.h"
#include "views/games/elements/lineup/GUIMatchFormationField.h"
#include "views/games/elements/lineup/GUIMatchInfluences.h"

void GUIMatchFormationTab::build()
{
    constexpr double Edge = 12, Top = 8, ButtonSize = 30, TitleX = 8, Strength = 100;
    _panel = make<GUIInfoContainer>(getContent());
    _panel->styleGUIInfoContainer()->bInnerGlow = true;
    _panel->styleGUIInfoContainer()->bDropShadow = false;
    _panel->setSize(_width, _height);
    _txtStrength = makeText(_panel->getTitleBar(),
                            {_width - Strength - TitleX, 0, Strength, _panel->styleGUIContainer()->nHeightTitleBar},
                            whiteText().bold().right());

    KQSprite* const content = _panel->getContainer();
    _field = make<GUIMatchFormationField>(content);
    _field->setSize(_width - 2 * Edge, GUIMatchFormationField::HEIGHT);
    _field->move(Edge, Top);
    _btnSquad = make<GUI_KQ_Button>(content);
    _btnSquad->setSize(ButtonSize, ButtonSize);
    _btnSquad->addIcon(u"menu/ab_team.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnSquad->move(Edge + _field->field()->x() + _field->field()->width() + Top, Top);
    _btnSquad->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMatchFormationTab::onSquad});
    // Nobody's yet.
    _btnSquad->disable();

    const double yBelow = _field->y() + _field->height() + Top;
    Pen(content).drawRect(1, yBelow, _width - 2, 1, UtilsColor::COLOR_GRAY_LIGHT);
    const auto place = [&](const auto& element) {
        element->setSize(_width - 2 * Edge, _panel->getContainerHeight() - yBelow - 2 * Top);
        element->move(Edge, yBelow + Top);
    };
    _influences = make<GUIMatchInfluences>(content, _field);
    place(_influences);
    _card = make<GUIHalftimeCard>(content);
    place(_card);
    // What counts is known with the match.
    _influences->hide();
    _card->hide();
}

void GUIMatchFormationTab::setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents,
                                   bool bIsLiveTicker)
{
    _side = side;
    QString sTitle = GLocale::getLang(u"label_formation_colon"_s);
    if (side.formationType)
        sTitle += u' ' + GLocale::getLang(u"label_formation_%1"_s.arg(side.formationType->formation_type_id));
    _panel->setTitle(sTitle);
    showStrength();
    _field->setData(side);
    for (const Ref<Data_keyevent>& event : aKeyEvents)
        _field->setKeyEventEffect(*event);
    const bool bShowCard = bIsLiveTicker || (!side.bIsUser && !side.bIsOver());
    _card->setData(side);
    _card->bIsVisible(bShowCard);
    _influences->bIsVisible(!bShowCard);
    if (!bIsLiveTicker)
        _influences->setData(side);
}

// Those of computer-run clubs stay their secret.
void GUIMatchFormationTab::showStrength()
{
    const bool bIsOpen = _side.bIsUser || _side.sClubDb() != Rules::TOPTEAM_CCODE;
    const double nStrength = UtilsFormation::calcTeamMatchStrength(
        _side.formation, QList<Ref<Data>>(_side.players.begin(), _side.players.end()));
    _txtStrength->setText(bIsOpen && nStrength > 0
                              ? GLocale::getLang(u"label_sum_short"_s) + u' ' + Conversion::numberDec(nStrength, 1)
                              : QString());
    enableIf(_btnSquad, bIsOpen);
}

void GUIMatchFormationTab::setKeyEventEffect(const Data_keyevent& event) { _field->setKeyEventEffect(event); }

void GUIMatchFormationTab::onSquad()
{
    if (_side.bIsUser)
        return Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    Navigation::current().goToOpponent(
        Value::record({{u"nClubId"_s, _side.nClubId()}, {u"nClubDb"_s, _side.sClubDb()}}), true,
        UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentPlayer"_s));
}
