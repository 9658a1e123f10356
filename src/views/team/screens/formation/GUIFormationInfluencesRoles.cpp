#include "views/team/screens/formation/GUIFormationInfluencesRoles.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIValueContainer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/messages/CardMaskMessage.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsMatches.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIBalanceBar.h"
#include "look/controls/GUICheckBoxRoles.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "look/controls/card/GUICardPreviewSlot.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Pointer.h"
#include "runtime/text/Language.h"
#include "views/team/screens/formation/FormationEditor.h"

namespace {

constexpr double Margin = 8, RoleBoxSize = 16;

struct RoleBox {
    // The column of the line-up that holds who has the role.
    Literal sColumn;
    Literal sIcon;
    Literal sLabel;
    // The colour in which a jersey shows the role.
    Rgb StyleGUIJersey::*color;
    // The tutorial's name for the step of giving the role to a footballer.
    Literal sTask;
};
constexpr RoleBox Roles[] = {
    {u"captain", u"icons/role_captain.swf", u"unique_captain", &StyleGUIJersey::colorCaptain,
     u"tutorial_formation_2_task2"},
    {u"penalty", u"icons/role_penalty.swf", u"unique_penalty", &StyleGUIJersey::colorPenalty,
     u"tutorial_formation_3_task2"},
    {u"corner", u"icons/talent_corner.swf", u"unique_corners", &StyleGUIJersey::colorCorner,
     u"tutorial_formation_3_task3"},
    {u"freekick", u"icons/talent_freekick.swf", u"unique_freekick", &StyleGUIJersey::colorFreekick,
     u"tutorial_formation_3_task1"},
};

} // namespace

GUIFormationInfluencesRoles::GUIFormationInfluencesRoles(Sprite* spParent, const Ref<FormationEditor>& editor)
    : GUI_KQ_Content(spParent),
      _editor(editor)
{}

void GUIFormationInfluencesRoles::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->bDrawBackground = false;
    styleGUI_KQ_Content()->bDrawOutline = false;
}

void GUIFormationInfluencesRoles::build()
{
    GUI_KQ_Content::build();
    buildInfluences();
    buildRoles();
    showLineUp();
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationInfluencesRoles::showLineUp});
    _editor->addEventListener(FormationEditor::VIEW_CHANGED,
                              {this, &GUIFormationInfluencesRoles::showRolesOrInfluences});
}

Ref<GUICheckBox> GUIFormationInfluencesRoles::buildSwitch(double x, double y, const QString& sLocaLabel)
{
    Ref<GUICheckBox> box = make<GUI_KQ_CheckBox>(_influences);
    box->styleGUICheckBox()->styleGUITextLabel->bBold = true;
    box->setSize();
    box->setLocaLabel(sLocaLabel);
    box->move(x, y, Rounded);
    box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationInfluencesRoles::onInfluenceSwitch});
    return box;
}

void GUIFormationInfluencesRoles::buildInfluences()
{
    constexpr bool WithLabel = true;
    _influences = SpritePool::getSprite(getContainer());
    const double nHalf = std::floor(_width / 2);
    const double nWidth = nHalf - 2 * Margin;
    const auto title = makeText(_influences, {Margin, 0, nWidth}, greyText().small(), u"label_showinfluences"_s);
    const double ySwitches = title->textHeight() + 4;
    _chkTactic = buildSwitch(Margin, ySwitches, u"label_tactic"_s);
    _chkCoach = buildSwitch(nHalf / 2 + Margin, ySwitches, u"label_trainer"_s);
    buildEffortAndPlaystyle(_chkTactic->y() + _chkTactic->height() + Margin, nWidth);
    Pen(_influences).drawEmbossLine(nHalf, Margin, nHalf, _height - Margin, Pen::Vertical);

    _card = make<GUICardPreviewSlot>(_influences, GUICard::PREVIEW, WithLabel);
    _card->name(u"halftimeCard"_s);
    _card->styleGUICardPreviewSlot()->bDisableMouseOnDisable = true;
    _card->setSize();
    // The card's name below is wider than the slot, and must not reach the line.
    _card->move(nHalf + 3 * Margin, (_height - _card->height()) / 2, Rounded);
    _card->updateSlot(0, GUICardPreviewSlot::Enabled, u"icons/cardslot.swf"_s);
    _card->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationInfluencesRoles::onCard});

    const double x = _card->x() + _card->width() + Margin;
    const auto hint = makeText(_influences, {.w = _width - x - Margin}, noteText(), u"text_actioncardmask"_s);
    hint->move(x, (_height - hint->textHeight()) / 2, Rounded);
}

void GUIFormationInfluencesRoles::buildEffortAndPlaystyle(double yTop, double nWidth)
{
    constexpr double BoxHeight = 28, BarHeight = 50;
    const auto title = makeText(_influences, {Margin, yTop, nWidth}, greyText().small(), u"label_effort_colon"_s);

    const auto box = make<GUIValueContainer>(_influences);
    box->setSize(nWidth, BoxHeight);
    box->move(Margin, yTop + title->textHeight() + 4, Rounded);
    _txtEffort = makeText(box->getContainer(), {0, 0, nWidth, BoxHeight}, greyText().bold().center());

    _playstyle = make<GUIBalanceBar>(_influences);
    _playstyle->styleGUIBalanceBar()->bShowTooltip = true;
    _playstyle->setSize(nWidth, BarHeight);
    _playstyle->move(Margin, box->y() + BoxHeight + 4);
}

void GUIFormationInfluencesRoles::buildRoles()
{
    constexpr double OkWidth = 106, OkHeight = 36, Row = 40;
    _roles = make<GUIInfoContainer>(getContainer());
    _roles->setSize(_width - 2 * Margin, _height - 2 * Margin);
    _roles->move(Margin, Margin);
    const double w = _roles->getContainerWidth(), h = _roles->getContainerHeight();
    const double xLine = w - OkWidth - 3 * Margin, nColumnWidth = xLine / 2;
    // There are two columns with two roles each, of which one stands above the middle and one below.
    for (int i = 0; i < int(_aRoles.size()); ++i) {
        const int nColumn = i / 2;
        const double yRow = i % 2 == 0 ? h / 2 - Row : h / 2;
        buildRole(i, 2 * Margin + nColumn * nColumnWidth, yRow + (Row - RoleBoxSize) / 2, nColumnWidth - 3 * Margin);
    }
    Pen(_roles->getContainer()).drawEmbossLine(xLine, Margin, xLine, h - Margin, Pen::Vertical);

    // The button only closes the roles, and so sounds like those that close a window.
    makeButton(_roles->getContainer(), {w - OkWidth - Margin, (h - OkHeight) / 2, OkWidth, OkHeight},
               u"label_ok_caps"_s, {this, &GUIFormationInfluencesRoles::onRolesDone})
        ->styleGUIButtonBehavior()
        ->bStandardSound = false;
    _roles->hide();
}

void GUIFormationInfluencesRoles::buildRole(int nRole, double x, double y, double nWidth)
{
    static const Ref<StyleGUIJersey> jersey = make<StyleGUIJersey>();
    const RoleBox& role = Roles[nRole];
    const Rgb nColor = jersey.get()->*role.color;
    Ref<GUICheckBoxRoles>& box = _aRoles[std::size_t(nRole)] = make<GUICheckBoxRoles>(_roles->getContainer());
    box->name(role.sColumn);
    box->iconSource(role.sIcon);
    // On the captain's yellow a white icon would be lost.
    if (role.color == &StyleGUIJersey::colorCaptain)
        box->styleGUICheckBoxRoles()->iconColor = UtilsColor::COLOR_GRAY_DARK;
    box->styleGUICheckBoxRoles()->colorGradHighlight = {{nColor}, {1}, {0}};
    box->setSize(RoleBoxSize, RoleBoxSize);
    box->setLocaLabel(role.sLabel);
    box->fitLabel(nWidth);
    box->move(x, y, Rounded);
    box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationInfluencesRoles::onRole});
}

void GUIFormationInfluencesRoles::showLineUp()
{
    if (!_editor->bIsOpen())
        return;
    const Data_formation_base& formation = _editor->formation();
    _txtEffort->setText(Language::capitals(UtilsFormation::getEffortLabel(int(formation.engagement))));
    const Data_formation_type* type = _editor->type();
    _playstyle->setValue((type ? type->offensive_value : 0) + UtilsFormation::getOffensiveValue(formation.tactic), {},
                         GLocale::getLang(u"text_playstyle_info"_s));
    const qint64 nCardId = _editor->nCardId();
    _card->updateSlot(nCardId, UtilsMatches::bCanSetCard(_editor->match()),
                      nCardId == 0 ? u"icons/cardslot.swf"_s : QString());
    showRolesOrInfluences();
}

const Data_player* GUIFormationInfluencesRoles::starterOnView() const
{
    const qint64 nPlayerId = _editor->view().nRolesPlayerId;
    // The player may have loaded another line-up meanwhile, in which the footballer does not start.
    if (nPlayerId == 0 || UtilsFormation::isPlayerNominated(_editor->formation(), nPlayerId) != UtilsFormation::Starter)
        return nullptr;
    return DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId);
}

void GUIFormationInfluencesRoles::showRolesOrInfluences()
{
    const Data_player* player = starterOnView();
    _roles->bIsVisible(player);
    _influences->visible(!player);
    if (!player)
        return;
    const QString sSurname = literal(player->surname);
    const QString sName =
        player->nickname.isEmpty() ? sSurname : u"\"%1\" %2"_s.arg(literal(player->nickname), sSurname);
    _roles->setTitle(u"%1 (%2)"_s.arg(GLocale::getLang(u"label_roles"_s), sName));
    for (int i = 0; i < int(_aRoles.size()); ++i)
        _aRoles[std::size_t(i)]->select(_editor->formation().get(Roles[i].sColumn).toUInt() == player->id());
}

void GUIFormationInfluencesRoles::onInfluenceSwitch()
{
    _editor->changeView([&](FormationEditor::View& view) {
        view.influences = {.bCoach = _chkCoach->bIsSelected(), .bTactic = _chkTactic->bIsSelected()};
    });
}

// Gives the footballer the role of the tapped box, or takes it from him.
void GUIFormationInfluencesRoles::onRole(const ElementMouseEvent& event)
{
    // A tap that has only closed a bubble leaves the roles as they are, and the boxes show them again.
    if (Pointer::getInstance()->hasClosedBubble())
        return showRolesOrInfluences();
    const auto box = std::ranges::find(_aRoles, event.element());
    const RoleBox& role = Roles[box - _aRoles.begin()];
    // Whom the player taps in the lesson about a role may have it already, and keeps it.
    const bool bHas = (*box)->bIsSelected() || Quests::current().isNextTask(role.sTask);
    const qint64 nPlayerId = bHas ? _editor->view().nRolesPlayerId : 0;
    _editor->change([&](Data_formation_base& formation) { formation.set(role.sColumn, nPlayerId); });
    if (bHas)
        Quests::tellDone(role.sTask, this);
}

void GUIFormationInfluencesRoles::onRolesDone()
{
    _editor->changeView([](FormationEditor::View& view) { view.nRolesPlayerId = 0; });
}

void GUIFormationInfluencesRoles::onCard()
{
    if (!_editor->bIsOpen())
        return;
    GUICardMaskManager::getInstance()->triggerMask(u"halftime"_s, _editor->match().match_id);
    // With priority 1 this listener is called before the mask's own, which closes the mask.
    if (ComponentMessenger* mask = GUICardMaskManager::getInstance()->currentComponentMessenger())
        mask->addEventListener(CardMaskMessage::CARD_APPLIED_SUCCESSFULLY,
                               {this, &GUIFormationInfluencesRoles::onCardApplied}, 1);
}

void GUIFormationInfluencesRoles::onCardApplied(const ComponentMessageEvent& message)
{
    const Value& card = message.data();
    if (card[u"requestData"_s][u"matchId"_s].toUInt() != _editor->match().match_id)
        return;
    _editor->change([&](Data_formation_base& formation) { formation.card_id = card[u"cardId"_s].toUInt(); });
}
