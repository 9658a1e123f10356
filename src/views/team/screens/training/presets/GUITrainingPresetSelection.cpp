#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/records/DataTraining.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

// Selects or deselects a tile without a CHANGE_EVENT.
static constexpr bool Silent = true;
static constexpr int Places = 5;
static constexpr double TileHeight = 44, Space = 4, Margin = 8, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;

// The place

void GUITrainingPresetSelectionTile::setData(const Ref<Data_v_trainingplan_preset_info>& info, bool bCanChoose)
{
    constexpr double Tick = 18, Faded = 0.4;
    _info = info;
    name(u"plan"_s + QString::number(info->index));
    const double w = _width - Tick - 3 * Margin;
    makeText(getContent(), {Margin, 6, w}, greyText().small().bold())
        ->setText(info->name.isEmpty() ? QString::number(info->index) : info->name);
    makeText(getContent(), {Margin, 24, w}, noteText())
        ->setText(info->last_update < 0 ? u"-"_s : Conversion::stampToDateString(info->last_update));
    if (info->in_use) {
        const auto tick = make<GUIImage>(getContent());
        tick->styleGUIImage()->bImageCentered = true;
        tick->styleGUIImage()->tint(UtilsColor::COLOR_KQ_GREEN);
        tick->setSize(Tick, Tick);
        tick->loadImage(u"icons/checkmark_on.swf"_s);
        tick->move(_width - Tick - Margin, (_height - Tick) / 2, Rounded);
    }
    if (!bCanChoose) {
        getContent()->alpha(Faded);
        disable();
    }
}

// The list

GUITrainingPresetSelection::GUITrainingPresetSelection(GUIElement* anchor, Sprite* spParent, bool bIsLoadingContext)
    : GUIContextContainer(anchor, spParent, BuildLater),
      _bIsLoadingContext(bIsLoadingContext)
{}

void GUITrainingPresetSelection::init()
{
    GUIContextContainer::init();
    _width = 240;
    _height = styleGUIContextContainer()->nHeightTitleBar + Places * (TileHeight + Space) + 4 * Margin +
              (_bIsLoadingContext ? ButtonHeight : 0);
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
}

void GUITrainingPresetSelection::build()
{
    GUIContextContainer::build();
    setLocaTitle(_bIsLoadingContext ? u"label_previewload_caps"_s : u"label_save_caps"_s);
    const double y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    _list = make<GUITileList>(getContainer());
    StyleGUITileList& style = *_list->styleGUITileList();
    style.numColumns = 1;
    style.nSpace = Space;
    style.nDefaultTileHeight = TileHeight;
    // The gateway says how many places there are, so they may need to scroll.
    style.bHasScrollPane = true;
    _list->setSize(getContainerWidth() - 2 * Margin, Places * (TileHeight + Space) + Margin);
    _list->move(Margin, y);
    _list->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetSelection::onTile});
    _read.panel(_list);
    if (!_bIsLoadingContext)
        return;
    _btnTake = makeButton(getContainer(), {Margin, _height - Margin - ButtonHeight, _list->width(), ButtonHeight},
                          u"label_ok_caps"_s, {}, u"takePlan"_s);
}

void GUITrainingPresetSelection::addTiles(const QList<Ref<Data_v_trainingplan_preset_info>>& infos)
{
    if (_shown.are(infos))
        return;
    _shown = infos;
    const qint64 nSelected = selected() ? selected()->index : 0;
    _list->clearAllTiles();
    _list->resetIndex();
    for (const Ref<Data_v_trainingplan_preset_info>& info : infos) {
        _list->addTile<GUITrainingPresetSelectionTile>()->setData(info, !_bIsLoadingContext || info->is_valid);
        if (info->index == nSelected)
            _list->selectTile(_list->getNumOfTiles() - 1, Silent);
    }
}

Ref<Data_v_trainingplan_preset_info> GUITrainingPresetSelection::selected() const
{
    const auto* tile = as<GUITrainingPresetSelectionTile>(_list->getSelectedTile());
    return tile ? tile->presetData() : nullptr;
}

void GUITrainingPresetSelection::open(bool bAnimate, GUIElement* contextTrigger)
{
    _list->deselectTile(Silent);
    GUIContextContainer::open(bAnimate, contextTrigger);
}

void GUITrainingPresetSelection::onTile()
{
    if (selected())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
