#include "views/team/screens/formation/GUIFormationField.h"

#include "core/datas/DataVect.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "core/ui/text/MakeText.h"
#include "elements/formation/GUIFormationBench.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/gateway/LineUpGateway.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUIStepper.h"
#include "look/panels/GUIDarkContent.h"
#include "views/team/screens/formation/FormationEditor.h"

#include <span>

GUIFormationField::GUIFormationField(Sprite* spParent, const Ref<FormationEditor>& editor,
                                     const Ref<GUIDragManagerClick>& dragManager)
    : GUIFormationPitch(spParent, editor, dragManager),
      _editor(editor)
{}

void GUIFormationField::build()
{
    GUIFormationPitch::build();
    // Covers _mode, the stepper for what the jerseys show, with the label above it.
    buildPreviewCover(_mode->width(), _mode->y() + _mode->height());
    _editor->addEventListener(FormationEditor::VIEW_CHANGED, {this, &GUIFormationField::showView});
}

void GUIFormationField::fillBench(GUIFormationBench& bench)
{
    for (int nRow = 0; nRow < GUIFormationBench::ROWS; ++nRow) {
        const int nPlace = LineUp::Starters + 1 + nRow;
        buildSlot(bench.getContainer(), nPlace);
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        slot->sGroupId = GUIDragTargetSlotJersey::GROUP_ID_BENCH;
        slot->setPosition(LineUp::Bench[nRow]);
        const QRectF row = bench.row(nRow);
        const double nAbove = (row.height() - slot->height()) / 2;
        slot->move((row.width() - slot->width()) / 2, row.y() + nAbove);
        slot->extendReach(nAbove);
    }
}

void GUIFormationField::buildPreviewCover(double nWidth, double nHeight)
{
    _previewCover = make<GUIDarkContent>(getContent());
    _previewCover->setSize(nWidth, nHeight);
    const auto text =
        makeText(_previewCover->getContent(), {.w = nWidth - 4}, whiteText().wrapped(2).center(), u"label_preview"_s);
    text->move(2, (nHeight - text->textHeight()) / 2, Rounded);
    _previewCover->hide();
}

void GUIFormationField::loadInfluences()
{
    _influenceCall.start(LineUpGateway::influences(), {this, &GUIFormationField::onInfluences}, {},
                         u"get_influences"_s);
}

void GUIFormationField::onInfluences(const Ref<DataVect>& rows)
{
    _influences = rows->getElement<Data_v_match_influence>();
    showInfluences();
}

void GUIFormationField::showLineUp()
{
    if (!_editor->bIsOpen())
        return;
    const bool bIsFilledAnew = differsFromPitch();
    GUIFormationPitch::showLineUp();
    _field->showOffsideTrapLine(_editor->formation().offside_trap == 1);
    if (bIsFilledAnew)
        showStarters();
    showView();
}

bool GUIFormationField::differsFromPitch()
{
    const Data_formation_base& formation = _editor->formation();
    bool bDiffers = std::exchange(_nTypeId, formation.formation_type_id) != formation.formation_type_id;
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        const Ref<Data> player = _editor->playerOf(LineUp::playerAt(formation, nPlace));
        bDiffers = bDiffers || (player && slotAt(nPlace)->itemData() != player);
    }
    return bDiffers;
}

void GUIFormationField::showStarters()
{
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        if (slotAt(nPlace)->itemData())
            slotAt(nPlace)->item()->bIsVisible(_editor->view().bPlayers);
}

void GUIFormationField::showJersey(int nPlace, bool bStrength)
{
    const Data_formation_base& formation = _editor->formation();
    GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
    const Ref<Data> data = slot->itemData();
    const auto* player = as<Data_player>(data);
    const bool bStarts = nPlace <= LineUp::Starters;
    // Only starters can be captain, or take set pieces.
    const auto has = [&](qint64 nHolder) { return bStarts && nHolder == player->player_id; };
    GUIDragItemJersey* const item = slot->jerseyItem();
    item->setPlayerStatus(_editor->match().match_type);
    item->setPlayerRoles(has(formation.captain), has(formation.corner), has(formation.freekick),
                         has(formation.penalty));
    // Green or red tells how the place suits a starter. On the bench the strength has no colour.
    const bool bColored = bStarts;
    if (bStrength)
        item->jersey()->setCurrentInfo(
            GUIJersey::STRENGTH, UtilsPlayer::calcMatchStrength(player, slot->sPosition(), !bStarts, slot->nTypePosX),
            bColored);
}

void GUIFormationField::showView()
{
    if (!_editor->bIsOpen())
        return;
    const FormationEditor::View& view = _editor->view();
    if (std::exchange(_bShowsStarters, view.bPlayers) != view.bPlayers)
        showStarters();
    _field->setTacticsMarking(UtilsFormation::getDrawing(view.sDrawing));
    // Makes the grass brighter.
    _field->shopFieldHighlight(view.bPreview);
    _previewCover->bIsVisible(view.bPreview);
    _txtMode->bIsVisible(!view.bPreview);
    _mode->bIsVisible(!view.bPreview);
    showInfluences();
}

void GUIFormationField::showInfluences()
{
    const LineUp::Influences& chosen = _editor->view().influences;
    const bool bShow = _influences && _editor->bIsOpen() && (chosen.bCoach || chosen.bTactic);
    _field->showInfluences(
        bShow, bShow ? LineUp::zoneInfluences(_editor->formation(), *_influences, chosen) : QList<double>());
}
