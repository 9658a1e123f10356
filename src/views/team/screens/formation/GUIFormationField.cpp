#include "views/team/screens/formation/GUIFormationField.h"

#include "core/ComponentFactory.h"
#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUIStepper.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/team/screens/formation/FormationEditor.h"

#include <span>

static constexpr double FieldHeight = 330, Gap = 8;
// Of the bench, from place 12 on.
static constexpr Literal Bench[] = {Rules::POSITION_KEP, Rules::POSITION_DEF, Rules::POSITION_MID, Rules::POSITION_WNG,
                                    Rules::POSITION_OFF};

GUIFormationField::GUIFormationField(Sprite* spParent, const Ref<FormationEditor>& editor,
                                     const Ref<GUIDragManagerClick>& dragManager)
    : GUIElement(spParent),
      _editor(editor),
      _dragManager(dragManager)
{}

void GUIFormationField::build()
{
    _field = make<GUIField>(getContent());
    const double nFieldWidth = std::floor(GUIField::getWidthByHeight(FieldHeight) + 0.5);
    _field->setSize(nFieldWidth, FieldHeight);
    _field->move(_width - nFieldWidth, 0);

    const double nWidth = _width - nFieldWidth - Gap;
    _txtMode = makeText(getContent(), {.w = nWidth}, greyText().small(), u"label_selector"_s);
    _txtMode->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    _mode = ComponentFactory::createStepper(getContent());
    _mode->setSize(nWidth);
    _mode->move(0, _txtMode->textHeight() + 4, true);
    for (const Literal& sMode : {Literal(u"number"), Literal(u"strength")})
        _mode->addItem(make<ItemDataLabel>(GLocale::getLang(u"label_"_s + sMode), QString(sMode)));
    _mode->selectItemAt(0, false);
    _mode->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationField::onEditor});
    buildBench(_mode->y() + _mode->height() + Gap, nWidth);
    buildPreview(nWidth, _mode->y() + _mode->height());

    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationField::onEditor});
    _editor->addEventListener(FormationEditor::VIEW_CHANGED, {this, &GUIFormationField::onView});
    _dragManager->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationField::onClick});
    loadInfluences();
}

void GUIFormationField::buildBench(double y, double nWidth)
{
    constexpr double Height = 274, Between = 12;
    const auto bench = make<GUI_KQ_Container>(getContent());
    bench->styleGUIContainer()->bHasTitleBar = false;
    bench->styleGUIContainer()->rounding = Rounding(0, 0, 0, 0);
    bench->styleGUI_KQ_Container()->nColorOutlineBG = 0xBEBEBE;
    bench->setSize(nWidth, std::min(Height, FieldHeight - y));
    bench->move(0, y);

    const double nRow = bench->getContainerHeight() / std::size(Bench);
    Pen pen(bench->getContainer());
    // The keeper at the bottom, as on the pitch.
    for (int i = 0; i < int(std::size(Bench)); ++i) {
        const double yRow = (int(std::size(Bench)) - 1 - i) * nRow;
        if (i % 2)
            pen.drawRect(1, yRow, nWidth - 2, nRow, {0x000000, 0.05});
        if (i > 0)
            pen.drawRect(1, yRow + nRow, nWidth - 2, 1, 0xC9C9C9);
        const int nPlace = LineUp::Starters + 1 + i;
        buildSlot(bench->getContainer(), nPlace, nRow - Between);
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        slot->sGroupId = GUIDragTargetSlotJersey::GROUP_ID_BENCH;
        slot->setPosition(Bench[i]);
        slot->move((nWidth - slot->width()) / 2, yRow + Between / 2);
        slot->widen(Between / 2);
    }
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        buildSlot(_field->spPositions(), nPlace, nRow - Between);
        slotAt(nPlace)->sGroupId = GUIDragTargetSlotJersey::GROUP_ID_FIELD;
        slotAt(nPlace)->hide();
    }
}

void GUIFormationField::buildSlot(KQSprite* parent, int nPlace, double nHeight)
{
    Ref<GUIDragTargetSlotJersey>& slot = _slots[std::size_t(nPlace - 1)] = make<GUIDragTargetSlotJersey>(parent);
    slot->name(u"place%1"_s.arg(nPlace));
    slot->setSize(Unset, nHeight);
    const Ref<StyleGUIJersey>& style = slot->jerseyItem()->jersey()->styleGUIJersey();
    style->bOnFormationScr = true;
    style->bShowCorner = false;
    _dragManager->addTargetSlot(slot);
    slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationField::onSlot});
}

void GUIFormationField::buildPreview(double nWidth, double nHeight)
{
    _preview = make<GUIDarkContent>(getContent());
    _preview->setSize(nWidth, nHeight);
    const auto text =
        makeText(_preview->getContent(), {.w = nWidth - 4}, whiteText().wrapped(2).center(), u"label_preview"_s);
    text->move(2, (nHeight - text->textHeight()) / 2, true);
    _preview->hide();
}

void GUIFormationField::loadInfluences()
{
    _influenceCall.start(
        RemoteServiceCache::getInstance()->getElement(u"v_match_influence"_s, DataStorage::dataClub()->club_id),
        {this, &GUIFormationField::onInfluences}, {this, &GUIFormationField::onNoInfluences}, u"get_influences"_s);
}

void GUIFormationField::onInfluences(const Ref<DataVect>& rows)
{
    _influences = rows->getElement<Data_v_match_influence>();
    showInfluences();
}

void GUIFormationField::onEditor()
{
    if (!_editor->bIsOpen())
        return;
    placeSlots();
    fillSlots();
    _field->showOffsideTrapLine(_editor->formation().offside_trap == 1);
    onView();
}

void GUIFormationField::placeSlots()
{
    const Data_formation_type* type = _editor->type();
    if (!type || _editor->bAwaitsType() || qint64(type->formation_type_id) == _nFormationTypeId)
        return;
    _nFormationTypeId = qint64(type->formation_type_id);
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        const auto column = [&](const QString& sName) { return type->get(u"pos%1_%2"_s.arg(nPlace).arg(sName)); };
        slot->setPosition(column(u"slot_type"_s).toText().toLower());
        slot->nTypePosX = column(u"x"_s).toInt();
        slot->move(_field->translatePositionX(slot->nTypePosX) - slot->width() / 2,
                   _field->translatePositionY(column(u"y"_s).toNumber()) - slot->height() / 2);
        slot->show();
    }
    widenSlots();
}

// A thumb is wider than a jersey: taps and drops beside one count as well, up to halfway to the next.
void GUIFormationField::widenSlots()
{
    constexpr double Most = 14;
    const std::span starters(_slots.begin(), LineUp::Starters);
    for (const Ref<GUIDragTargetSlotJersey>& slot : starters) {
        double nBeside = Most;
        for (const Ref<GUIDragTargetSlotJersey>& other : starters)
            if (other != slot)
                nBeside = std::min(nBeside, std::max(std::abs(other->x() - slot->x()) - slot->width(),
                                                     std::abs(other->y() - slot->y()) - slot->height()) /
                                                2);
        slot->widen(std::max(nBeside, 0.0));
    }
}

void GUIFormationField::fillSlots()
{
    const Data_formation_base& formation = _editor->formation();
    _bIsFilling = true;
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        const Ref<Data> player =
            DataStorage::dataVectPlayer()->getElementById<Data_player>(LineUp::playerAt(formation, nPlace));
        if (slot->itemData() != player)
            slot->setItemData(player);
    }
    _bIsFilling = false;
    showJerseys();
}

void GUIFormationField::showJerseys()
{
    const Data_formation_base& formation = _editor->formation();
    const bool bStrength = _mode->getSelectedIndex() == 1;
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        const Ref<Data> data = slot->itemData();
        if (!data)
            continue;
        const auto* player = as<Data_player>(data);
        const bool bStarts = nPlace <= LineUp::Starters;
        const auto has = [&](qint64 nHolder) { return bStarts && nHolder == player->player_id; };
        GUIDragItemJersey* const item = slot->jerseyItem();
        item->setPlayerStatus(_editor->match().match_type);
        item->setPlayerRoles(has(formation.captain), has(formation.corner), has(formation.freekick),
                             has(formation.penalty));
        if (bStrength)
            item->jersey()->setCurrentInfo(
                GUIJersey::STRENGTH,
                UtilsPlayer::calcMatchStrength(player, slot->sPosition(), !bStarts, slot->nTypePosX), bStarts);
        item->bIsVisible(!bStarts || _editor->view().bPlayers);
    }
}

void GUIFormationField::onView()
{
    if (!_editor->bIsOpen())
        return;
    const FormationEditor::View& view = _editor->view();
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        if (slotAt(nPlace)->itemData())
            slotAt(nPlace)->item()->bIsVisible(view.bPlayers);
    _field->setTacticsMarking(UtilsFormation::getDrawing(view.sDrawing));
    _field->shopFieldHighlight(view.bPreview);
    _preview->bIsVisible(view.bPreview);
    _txtMode->bIsVisible(!view.bPreview);
    _mode->bIsVisible(!view.bPreview);
    showInfluences();
}

void GUIFormationField::showInfluences()
{
    const LineUp::Influences& influences = _editor->view().influences;
    const bool bShow = _influences && _editor->bIsOpen() && (influences.bCoach || influences.bTactic);
    _field->showInfluences(
        bShow, bShow ? LineUp::zoneFigures(_editor->formation(), *_influences, influences) : QList<double>());
}

// A player was taken out of a place, or has arrived in one.
void GUIFormationField::onSlot(const ElementEvent& event)
{
    if (_bIsFilling || !_editor->bIsOpen())
        return;
    const int nPlace = int(std::ranges::find(_slots, event.element()) - _slots.begin()) + 1;
    const Ref<Data> data = slotAt(nPlace)->itemData();
    _editor->change([&](Data_formation_base& formation) {
        LineUp::put(formation, nPlace, data ? as<Data_player>(data)->player_id : 0);
    });
}

void GUIFormationField::onClick()
{
    const GUIDragTargetSlot* slot = _dragManager->slotCurrent();
    const Ref<Data> data = slot ? slot->itemData() : nullptr;
    const auto* player = as<Data_player>(data);
    const int nPlace = player ? LineUp::placeOf(_editor->formation(), player->player_id) : 0;
    _editor->show([&](FormationEditor::View& view) {
        view.nPlayerId = nPlace > 0 && nPlace <= LineUp::Starters ? player->player_id : 0;
    });
}

void GUIFormationField::highlightPositionSlots(const QString& sPosition)
{
    for (const Ref<GUIDragTargetSlotJersey>& slot : _slots)
        slot->highlight(!sPosition.isEmpty() &&
                        Rules::getPositionsOfDoublePosition(slot->sPosition()).contains(sPosition));
}

void GUIFormationField::highlightPlayer(qint64 nPlayerId)
{
    if (const int nPlace = LineUp::placeOf(_editor->formation(), nPlayerId))
        slotAt(nPlace)->highlight();
}

void GUIFormationField::onDestroy()
{
    for (const Ref<GUIDragTargetSlotJersey>& slot : _slots)
        if (slot)
            _dragManager->removeTargetSlot(slot);
    GUIElement::onDestroy();
}
