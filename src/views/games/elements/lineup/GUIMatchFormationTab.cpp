#include "views/games/elements/lineup/GUIMatchFormationTab.h"

#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"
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
    GUIMatchLineup::build();
    KQSprite* const content = panel()->getContainer();
    _field = make<GUIMatchFormationField>(content);
    _field->setSize(_width - 2 * EDGE, GUIMatchFormationField::HEIGHT);
    _field->move(EDGE, GAP);
    btnSquad()->move(EDGE + _field->field()->x() + _field->field()->width() + GAP, GAP);

    const double y = drawGroundBelow(GAP + _field->height());
    const auto place = [&](const auto& element) {
        element->setSize(_width - 2 * EDGE, panel()->getContainerHeight() - y - GAP);
        element->move(EDGE, y);
    };
    _influences = make<GUIMatchInfluences>(content, _field);
    place(_influences);
    _card = make<GUIHalftimeCard>(content);
    place(_card);
    // Button, influences and card wait for setData().
    btnSquad()->disable();
    _influences->hide();
    _card->hide();
}

void GUIMatchFormationTab::setData(const MatchSide& side, const QList<Ref<Data_keyevent>>& aKeyEvents,
                                   bool bIsLiveTicker)
{
    _side = side;
    // Computer-run clubs keep their strength and their squad a secret.
    const bool bIsOpen = side.bIsUser || side.sClubDb() != Rules::TOPTEAM_CCODE;
    constexpr double NotShown = 0;
    showTitle(side.formationType ? GLocale::getLang(u"label_formation_%1"_s.arg(side.formationType->formation_type_id))
                                 : QString(),
              bIsOpen ? UtilsFormation::calcTeamMatchStrength(
                            side.formation, QList<Ref<Data>>(side.players.begin(), side.players.end()))
                      : NotShown);
    enableIf(btnSquad(), bIsOpen);
    _field->setData(side);
    for (const Ref<Data_keyevent>& event : aKeyEvents)
        _field->setKeyEventEffect(*event);
    const bool bHasFigures = side.bIsUser || side.bIsOver();
    const bool bShowCard = bIsLiveTicker || !bHasFigures;
    _card->setData(side, bIsLiveTicker);
    _card->bIsVisible(bShowCard);
    _influences->bIsVisible(!bShowCard);
    if (!bIsLiveTicker)
        _influences->setData(side);
}

void GUIMatchFormationTab::setKeyEventEffect(const Data_keyevent& event) { _field->setKeyEventEffect(event); }

void GUIMatchFormationTab::onSquad()
{
    // bIsUser does not tell the own club: it is false for both sides in another club's schedule.
    if (isOwnClub(_side.nClubId(), _side.sClubDb()))
        return Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    constexpr bool HasWayBack = true;
    Navigation::current().goToOpponent(ClubVisit{_side.nClubId(), _side.sClubDb()}, HasWayBack,
                                       UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentPlayer"_s));
}
