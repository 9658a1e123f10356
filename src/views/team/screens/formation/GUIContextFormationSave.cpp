#include "views/team/screens/formation/GUIContextFormationSave.h"

#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/elements/OnView.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUIListButton.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "runtime/time/Tween.h"
#include "views/team/screens/formation/FormationEditor.h"

// The label of each row has a single line.
static constexpr int LabelLine = 0;

GUIContextFormationSave::GUIContextFormationSave(GUIElement* anchor, Sprite* spParent,
                                                 const Ref<FormationEditor>& editor)
    : GUIContextContainer(anchor, spParent, BuildLater),
      _editor(editor)
{}

void GUIContextFormationSave::init()
{
    GUIContextContainer::init();
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUIContextFormationSave::build()
{
    // The match and six presets.
    constexpr int Rows = 1 + 6;
    GUIContextContainer::build();
    setLocaTitle(u"label_savepresets"_s);
    for (int i = 0; i < Rows; ++i)
        _rows.push_back(buildRow(i));
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIContextFormationSave::checkDeadline});
    _editor->addEventListener(FormationEditor::OPENED, {this, &GUIContextFormationSave::beginAnew});
}

Ref<GUIListButton> GUIContextFormationSave::buildRow(int nRow)
{
    constexpr double BTN_HEIGHT = 50, BTN_YPOS_OFFSET = 31, BTN_DEFAULT_GAP = 5, GAP_PRESET_BLOCK = 10,
                     MARGIN_BUTTON = 5;
    constexpr double Tick = 0.12;
    const bool bIsEven = nRow % 2 == 0;
    const Ref<GUIListButton> row = make<GUIListButton>(getContainer(), BuildLater, bIsEven);
    const double w = getContainerWidth() - 2 * MARGIN_BUTTON;
    row->setSize(w, BTN_HEIGHT);
    row->move(MARGIN_BUTTON,
              BTN_YPOS_OFFSET + nRow * (BTN_HEIGHT + BTN_DEFAULT_GAP) + (nRow == MatchRow ? 0 : GAP_PRESET_BLOCK));
    row->addLabelColumn(u"tick"_s, Tick, classOf<GUIDataGridCell_Checkbox>());
    // Leaves room for two texts, the name and the date, which stand one above the other.
    row->addLabelColumn(u"empty"_s, 0.68);
    row->addLabelColumn(u"formation"_s, 0.2);
    row->addLabelValues();
    row->initOptionalTextfield();
    double y = 8;
    for (const Ref<GUIText>& text : {row->txtOptional1(), row->txtOptional2()}) {
        text->setColor(0x676767);
        text->setSize(0.66 * w);
        text->move(Tick * w + 5, y);
        y += 18;
    }
    row->txtOptional1()->setBold(true);
    row->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextFormationSave::onRow});
    return row;
}

void GUIContextFormationSave::open(bool bAnimate, GUIElement* contextTrigger)
{
    fill();
    GUIContextContainer::open(bAnimate, contextTrigger);
}

void GUIContextFormationSave::beginAnew()
{
    checkDeadline();
    for (const Ref<GUIListButton>& row : _rows) {
        const bool bTicked = row == _rows[MatchRow] && !_bIsTooLate;
        if (row->bIsClicked() != bTicked)
            tick(row, bTicked);
    }
}

void GUIContextFormationSave::fill()
{
    checkDeadline();
    fillMatchRow();
    for (int nSlot = 1; nSlot < int(_rows.size()); ++nSlot) {
        const Data_formation_preset* preset = _editor->presetOf(nSlot);
        _rows[nSlot]->bIsVisible(preset);
        if (preset)
            fillRow(nSlot, UtilsLoca::getFormationPresetTypeLocaString(preset->label),
                    Conversion::stampToDateString(preset->stamp), preset->formation_type_id);
    }
}

QString GUIContextFormationSave::matchName() const
{
    const Data_match& match = _editor->match();
    return u"%1  %2"_s.arg(UtilsLoca::getMatchTypeLocaString(match.match_type, match.v_licenced_match != 0),
                           UtilsMatches::getOpponentName(match));
}

void GUIContextFormationSave::fillMatchRow()
{
    const Data_match& match = _editor->match();
    fillRow(MatchRow, matchName(),
            _bIsTooLate          ? GLocale::getLang(u"text_lineup_closed"_s)
            : match.gmt_time > 0 ? Conversion::stampToDateString(match.gmt_time)
                                 : u"-"_s,
            _editor->savedLineUp().get(u"formation_type_id"_s).toUInt());
}

void GUIContextFormationSave::fillRow(int nRow, const QString& sName, const QString& sDate, qint64 nFormationTypeId)
{
    GUIListButton* const row = _rows[nRow];
    row->txtOptional1()->setText(sName);
    row->txtOptional2()->setText(sDate);
    row->updateLabelValues(
        LabelLine,
        Value::record({{u"tick"_s, row->bIsClicked()},
                       {u"formation"_s, GLocale::getLang(u"label_formation_"_s + QString::number(nFormationTypeId))}}));
}

void GUIContextFormationSave::tick(GUIListButton* row, bool bTicked)
{
    row->dgLabel()->setValue(u"tick"_s, LabelLine, bTicked);
    row->setClicked(bTicked);
}

void GUIContextFormationSave::onRow(const ElementMouseEvent& event)
{
    auto* row = static_cast<GUIListButton*>(event.element().get());
    tick(row, !row->bIsClicked());
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

// The deadline may pass while the player chooses. Later the screen may show another match, or this one may get a later
// kick-off. Then the match can be chosen again.
void GUIContextFormationSave::checkDeadline()
{
    if (!_editor->bIsOpen())
        return;
    const bool bIsTooLate = _editor->bIsDeadlineOver();
    if (std::exchange(_bIsTooLate, bIsTooLate) == bIsTooLate)
        return;
    if (!bIsTooLate)
        return renewMatchRow();
    disableMatchRow();
    // Waits until the line-up is on its way, if it is being saved just now.
    delayedCall(0, {this, &GUIContextFormationSave::tellTooLate});
}

void GUIContextFormationSave::disableMatchRow()
{
    tick(_rows[MatchRow], false);
    fillMatchRow();
    _rows[MatchRow]->disableTimeout();
    // The reason must not fade with the rest.
    _rows[MatchRow]->txtOptional2()->setColor(0xFFFFFF);
    if (bOpen())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIContextFormationSave::tellTooLate()
{
    // In the open bubble he reads it at the match. Of a line-up that is on its way the answer tells whether it is late.
    const bool bReadsIt = bOpen() || _editor->bIsAsSent();
    if (!bReadsIt && _editor->bIsEdited() && isOnView(alignElement()))
        PopupManager::showMessagePopup(GLocale::getLang(u"text_lineup_late"_s));
}

void GUIContextFormationSave::renewMatchRow()
{
    _rows[MatchRow]->destroy();
    _rows[MatchRow] = buildRow(MatchRow);
    fillMatchRow();
    // While the player chooses, nothing is ticked without him.
    tick(_rows[MatchRow], !bOpen());
}

bool GUIContextFormationSave::currentFormationToBeSaved() const { return _rows[MatchRow]->bIsClicked(); }

QList<int> GUIContextFormationSave::getFormationPresetsToBeSaved() const
{
    QList<int> slots;
    for (int nSlot = 1; nSlot < int(_rows.size()); ++nSlot)
        if (_rows[nSlot]->bIsClicked())
            slots.append(nSlot);
    return slots;
}
