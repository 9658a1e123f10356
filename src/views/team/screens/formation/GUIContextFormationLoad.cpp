#include "views/team/screens/formation/GUIContextFormationLoad.h"

#include "core/events/ElementMouseEvent.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIListButton.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/formation/FormationEditor.h"

static constexpr int NUM_DEFAULT_PRESETS = 6, NUM_MAX_FORMER_MATCHES = 5;

GUIContextFormationLoad::GUIContextFormationLoad(GUIElement* anchor, Sprite* spParent,
                                                 const Ref<FormationEditor>& editor)
    : GUIContextContainer(anchor, spParent, BuildLater),
      _editor(editor)
{}

void GUIContextFormationLoad::init()
{
    GUIContextContainer::init();
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUIContextFormationLoad::build()
{
    constexpr double BTN_HEIGHT = 30, BTN_YPOS_OFFSET = 30, BTN_DEFAULT_GAP = 5, GAP_PRESET_BLOCK = 15,
                     MARGIN_BUTTON = 5;
    GUIContextContainer::build();
    setLocaTitle(u"label_loadpresets"_s);
    for (int i = 0; i < NUM_DEFAULT_PRESETS + NUM_MAX_FORMER_MATCHES; ++i) {
        const bool bPreset = i < NUM_DEFAULT_PRESETS;
        const bool bIsEven = i % 2 == 0;
        const auto row = make<GUIListButton>(getContainer(), BuildLater, bIsEven);
        setUpButton(*row, {MARGIN_BUTTON,
                           BTN_YPOS_OFFSET + i * (BTN_HEIGHT + BTN_DEFAULT_GAP) + (bPreset ? 0 : GAP_PRESET_BLOCK),
                           getContainerWidth() - 2 * MARGIN_BUTTON, BTN_HEIGHT});
        row->addLabelColumn(u"date"_s, 0.177);
        row->addLabelColumn(u"name"_s, bPreset ? 0.65 : 0.5);
        if (!bPreset) {
            row->addLabelColumn(u"home"_s, 0.05);
            row->addLabelColumn(u"result"_s, 0.1);
        }
        row->addLabelColumn(u"formation"_s, 0.173);
        // Makes the line that fill() writes into.
        row->addLabelValues();
        row->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextFormationLoad::onRow});
        _rows.push_back(row);
    }
}

void GUIContextFormationLoad::open(bool bAnimate, GUIElement* contextTrigger)
{
    fill();
    GUIContextContainer::open(bAnimate, contextTrigger);
}

static QString formationText(const Data_v_formation_root& formation)
{
    return GLocale::getLang(u"label_formation_"_s + QString::number(formation.formation_type_id));
}

// Fills the rows anew. Each of these buttons has one line of text, whose index is 0.
void GUIContextFormationLoad::fill()
{
    for (int i = 0; i < int(_rows.size()); ++i) {
        GUIListButton* const row = _rows[std::size_t(i)];
        if (i < NUM_DEFAULT_PRESETS) {
            const Data_formation_preset* preset = _editor->presetOf(i + 1);
            row->bIsVisible(preset);
            if (preset)
                row->updateLabelValues(
                    0, Value::record({{u"date"_s, Conversion::stampToDateString(preset->stamp)},
                                      {u"name"_s, UtilsLoca::getFormationPresetTypeLocaString(preset->label)},
                                      {u"formation"_s, formationText(*preset)}}));
            continue;
        }
        const Data_formation_base* former = _editor->formerLineUps().value(i - NUM_DEFAULT_PRESETS);
        row->bIsVisible(former);
        if (former)
            row->updateLabelValues(
                0, Value::record({{u"date"_s, Conversion::stampToDateString(former->v_match_time)},
                                  {u"name"_s, former->v_opponent_name},
                                  {u"home"_s,
                                   GLocale::getLang(former->v_is_home ? u"label_home_short"_s : u"label_away_short"_s)},
                                  {u"result"_s, GLocale::getLang(u"label_gameresult"_s,
                                                                 Value::record({{u"0"_s, former->v_goals_home},
                                                                                {u"1"_s, former->v_goals_away},
                                                                                {u"resultsign"_s, u"-"_s}}))},
                                  {u"formation"_s, formationText(*former)}}));
    }
}

void GUIContextFormationLoad::unselect()
{
    _nSelected = -1;
    for (const Ref<GUIListButton>& row : _rows)
        if (row->bIsClicked())
            row->setClicked(false);
}

void GUIContextFormationLoad::selectPresetByID(qint64 nPresetId)
{
    for (const Ref<Data_formation_preset>& preset : _editor->presets())
        if (preset->formation_preset_id == nPresetId && preset->slot >= 1 && preset->slot <= NUM_DEFAULT_PRESETS)
            return select(int(preset->slot) - 1);
}

void GUIContextFormationLoad::onRow(const ElementMouseEvent& event)
{
    select(int(std::ranges::find(_rows, event.element()) - _rows.begin()));
}

void GUIContextFormationLoad::select(int nRow)
{
    if (nRow == _nSelected)
        return;
    unselect();
    _nSelected = nRow;
    _rows[std::size_t(nRow)]->setClicked(true);
    if (nRow < NUM_DEFAULT_PRESETS)
        _editor->replaceLineUp(*Data_formation_base::createFormationFromPreset(_editor->presetOf(nRow + 1)));
    else
        _editor->replaceLineUp(*_editor->formerLineUps()[nRow - NUM_DEFAULT_PRESETS]);
    _editor->changeView([](FormationEditor::View& view) { view.bPreview = true; });
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
