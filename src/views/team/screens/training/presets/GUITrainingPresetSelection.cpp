#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/records/DataTraining.h"
#include "look/controls/GUITileList.h"

static constexpr int VisiblePlaces = 5;
static constexpr double TileHeight = 50, Space = 4, Margin = 8, Icon = 18;

// The tile of a place for a saved plan

void GUITrainingPresetSelectionTile::setData(const Ref<Data_v_trainingplan_preset_info>& info, bool bForLoading)
{
    constexpr double Faded = 0.4;
    _info = info;
    name(u"plan"_s + QString::number(info->index));
    const double w = _width - (bForLoading ? Icon + 3 * Margin : 2 * Margin);
    makeText(getContent(), {Margin, 8, w}, greyText().small().bold())
        ->setText(info->name.isEmpty() ? QString::number(info->index) : info->name);
    makeText(getContent(), {Margin, 27, w}, noteText())
        ->setText(info->last_update < 0 ? u"-"_s : Conversion::stampToDateString(info->last_update));
    if (!bForLoading)
        return;
    addIcon();
    // There is nothing to load from an empty place.
    if (!info->is_valid) {
        getContent()->alpha(Faded);
        disable();
    }
}

void GUITrainingPresetSelectionTile::addIcon()
{
    const auto icon = make<GUIImage>(getContent());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(_info->in_use ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_GRAY_MIDDLE);
    icon->setSize(Icon, Icon);
    icon->loadImage(_info->in_use ? u"icons/checkmark_on.swf"_s : u"icons/preset_load.swf"_s);
    icon->move(_width - Icon - Margin, (_height - Icon) / 2, Rounded);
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
    _height = styleGUIContextContainer()->nHeightTitleBar + VisiblePlaces * (TileHeight + Space) + 3 * Margin;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::TOP;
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
    // The gateway says how many places there are. If they are more than the visible ones, the list scrolls.
    style.bHasScrollPane = true;
    _list->setSize(getContainerWidth() - 2 * Margin, VisiblePlaces * (TileHeight + Space) + Margin);
    _list->move(Margin, y);
    _list->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITrainingPresetSelection::onTile});
    _read.panel(_list);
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
        _list->addTile<GUITrainingPresetSelectionTile>()->setData(info, _bIsLoadingContext);
        if (info->index == nSelected)
            _list->selectTile(_list->getNumOfTiles() - 1, GUITileList::Silent);
    }
}

Ref<Data_v_trainingplan_preset_info> GUITrainingPresetSelection::selected() const
{
    const auto* tile = as<GUITrainingPresetSelectionTile>(_list->getSelectedTile());
    return tile ? tile->presetData() : nullptr;
}

void GUITrainingPresetSelection::open(bool bAnimate, GUIElement* contextTrigger)
{
    _list->deselectTile(GUITileList::Silent);
    GUIContextContainer::open(bAnimate, contextTrigger);
}

void GUITrainingPresetSelection::onTile()
{
    if (selected())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
