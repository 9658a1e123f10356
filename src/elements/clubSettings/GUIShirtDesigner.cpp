#include "elements/clubSettings/GUIShirtDesigner.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/clubSettings/DesignerPages.h"
#include "elements/clubSettings/GUIDesignList.h"
#include "elements/clubSettings/GUIDesignLockBar.h"
#include "elements/clubSettings/GUIDesignPreview.h"
#include "elements/player/shirt/GUIShirt.h"
#include "game/gateway/ClubGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIColorPicker.h"
#include "look/controls/GUI_KQ_CheckBox.h"

namespace {

constexpr int TabHeight = 32;
constexpr double PageTop = 12;

// Returns where the picture of a design lies; empty if the game has none. Two paths of the gateway mean the same design
// if their pictures are the same, since the gateway writes them with or without ".swf".
QString getDesignThumb(QString sPicUrl)
{
    if (const qsizetype nEnding = sPicUrl.indexOf(u".swf"); nEnding >= 0)
        sPicUrl.remove(nEnding, 4);
    return AssetsShirt.path(sPicUrl.toUpper());
}

// Returns the values for a text with one placeholder.
Value forPlaceholder(const Value& value) { return Value::record({{u"0"_s, value}}); }

} // namespace

GUIShirtDesigner::Shirt GUIShirtDesigner::shirtOf(const Data_club& club, bool bHome)
{
    if (bHome)
        return {club.v_jersey_home_pic_url, club.v_jersey_home_color1, club.v_jersey_home_color2};
    return {club.v_jersey_away_pic_url, club.v_jersey_away_color1, club.v_jersey_away_color2};
}

void GUIShirtDesigner::setShirt(const Shirt& shirt)
{
    Data_club& club = *_dataClub;
    (_bHome ? club.v_jersey_home_pic_url : club.v_jersey_away_pic_url) = shirt.sPicUrl;
    (_bHome ? club.v_jersey_home_color1 : club.v_jersey_away_color1) = shirt.nColor1;
    (_bHome ? club.v_jersey_home_color2 : club.v_jersey_away_color2) = shirt.nColor2;
    drawPreview();
}

void GUIShirtDesigner::init()
{
    GUIElement::init();
    _dataClub = as<Data_club>(DataStorage::dataClub()->clone());
}

void GUIShirtDesigner::onSaved(const Ref<Data_jersey_type>& design)
{
    _clubsShirt = designedShirt();
    _dataJerseyInitial = design;
}

void GUIShirtDesigner::build()
{
    // Read here and not in init(), since only now it is known which of the two shirts is designed.
    _clubsShirt = designedShirt();
    const double nBottom = _height - Style::BUTTON_HEIGHT() - Style::MARGIN_STD();
    _pages = make<GUI_KQ_TabSheet>(getContent());
    _pages->styleGUITabSheetBehavior()->numTabs = 3;
    _pages->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _pages->setSize(_width / 2 + 1, nBottom);
    _pages->addTab(GLocale::getLang(u"label_design_caps"_s));
    addColorTabs(_pages);
    _pages->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIShirtDesigner::onPage});

    buildPreview(nBottom);
    _designPage = makeDesignerPage(_pages->getTabContent(Design), pageArea());
    _designsRead.panel(_designPage);
    _lockBar = GUIDesignLockBar::makeFor(this);
    drawPreview();
    _pages->select(Design, GUITabSheet::AtOnce);
}

void GUIShirtDesigner::buildPreview(double nBottom)
{
    constexpr double Footer = 32, Emblem = 22, BoxLeft = 24, BoxAboveBottom = 28, EmblemGap = 8;
    _preview = make<GUIDesignPreview>(getContent(), Footer);
    _preview->move(_width / 2 + 10, 0);
    _preview->setSize(_width / 2 - 12, nBottom - 12);
    const QRectF board = _preview->board();
    KQSprite* const panel = _preview->getContainer();
    _shirt = make<GUIShirt>(panel);
    _shirt->setSize(board.width(), board.height());
    _shirt->move(board.x(), board.y());
    _shirt->sShirtSize(GUIShirt::JERSEY_FULLSIZE);

    const double y = _preview->getContainerHeight() - BoxAboveBottom;
    _cbClubColors = make<GUI_KQ_CheckBox>(panel, BuildAtOnce);
    _cbClubColors->move(BoxLeft, y);
    _cbClubColors->setLocaLabel(u"label_useclubcolors"_s);
    _cbClubColors->fitLabel(_preview->getContainerWidth() - 2 * BoxLeft - Emblem);
    _cbClubColors->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIShirtDesigner::onClubColors});
    const GUIText& label = *_cbClubColors->txtLabel();
    const auto emblem = make<GUIAvatar>(panel);
    emblem->setSize(Emblem, Emblem);
    emblem->move(BoxLeft + label.x() + label.textWidth() + EmblemGap, y + (_cbClubColors->height() - Emblem) / 2,
                 Rounded);
    // The emblem shows which colours the box means. A picture that the club has uploaded need not have them.
    constexpr bool ForceStandardLogo = true;
    emblem->setData(_dataClub->dataAvatar, ForceStandardLogo);
}

QRectF GUIShirtDesigner::pageArea() const
{
    return {1, PageTop, _pages->getContainerWidth() - 2, _preview->height() - TabHeight - PageTop};
}

void GUIShirtDesigner::drawPreview()
{
    constexpr bool IsKeeper = false;
    _shirt->setData(UtilsPlayer::getJerseyColorByClub(*_dataClub, IsKeeper, _bHome));
}

void GUIShirtDesigner::onPage()
{
    const int nPage = _pages->nCurrentTabIndex();
    if (nPage == Design) {
        if (!_designs && !_designsRead.isRunning())
            getJerseys();
        return;
    }
    Ref<GUIColorPicker>& picker = _pickers[nPage - Color1];
    if (picker)
        return;
    const Shirt shirt = designedShirt();
    picker = makeColorPage(_pages->getTabContent(nPage), pageArea());
    picker->setColor(Rgb(nPage == Color1 ? shirt.nColor1 : shirt.nColor2), GUIColorPicker::Silent);
    picker->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIShirtDesigner::onColorChange});
}

void GUIShirtDesigner::showDesigns() { _pages->select(Design, GUITabSheet::AtOnce); }

void GUIShirtDesigner::getJerseys()
{
    _designsRead.start(&ClubGateway::shirtDesigns, {this, &GUIShirtDesigner::onGetJerseys},
                       {this, &GUIShirtDesigner::onJerseysRefused}, u"get_jerseys"_s);
}

void GUIShirtDesigner::onJerseysRefused() { dispatchEvent(ElementEvent(ElementEvent::ERROR_EVENT, this)); }

void GUIShirtDesigner::onGetJerseys(const Ref<DataVect>& rows)
{
    constexpr double Margin = 8;
    _designs = make<GUIDesignList>(_designPage->getContainer());
    _designs->setSize(_designPage->width() - 2 * Margin, _designPage->height() - 2 * Margin);
    _designs->move(Margin, Margin);

    _types = rows->getElements<Data_jersey_type>();
    _dataJerseyInitial = designOf(designedShirt().sPicUrl);
    for (const Ref<Data_jersey_type>& design : std::as_const(_types))
        addDesign(design);
    _designs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIShirtDesigner::onDesignChange});
    chooseClubsDesign();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIShirtDesigner::addDesign(const Ref<Data_jersey_type>& design)
{
    const QString sLabel = GLocale::getLang(u"label_shirtdesign"_s, forPlaceholder(_designs->getNumOfTiles() + 1));
    const bool bIsLast = design == _types.last();
    const auto tile = _designs->addDesign(getDesignThumb(design->pic_url), sLabel, design, bIsLast);
    // Draws the pattern in black, and not in the usual grey of such tiles.
    tile->styleGUIImageLabelTile()->nTintColorBlack = 0;
    tile->updateImageTint();
    // The club can keep the design that it wears, also if that is locked.
    tile->setLocked(design->locked == 1 && design != _dataJerseyInitial);
}

void GUIShirtDesigner::chooseClubsDesign()
{
    _dataJerseyCurrent = _dataJerseyInitial;
    if (!_dataJerseyCurrent)
        return;
    _designs->selectDesign(_dataJerseyCurrent);
    _designs->scrollToSelection();
    showDesign();
}

Ref<Data_jersey_type> GUIShirtDesigner::designOf(const QString& sPicUrl) const
{
    const QString sThumb = getDesignThumb(sPicUrl);
    if (sThumb.isEmpty())
        return nullptr;
    const auto hasSamePicture = [&](const Ref<Data_jersey_type>& design) {
        return getDesignThumb(design->pic_url) == sThumb;
    };
    const auto found = std::ranges::find_if(_types, hasSamePicture);
    return found == _types.end() ? nullptr : *found;
}

void GUIShirtDesigner::onDesignChange()
{
    const auto design = as<Data_jersey_type>(_designs->selectedDesign());
    if (!design)
        return;
    _dataJerseyCurrent = design;
    Shirt shirt = designedShirt();
    // A design without a path leaves the shirt as it is.
    if (!design->pic_url.isEmpty())
        shirt.sPicUrl = design->pic_url;
    setShirt(shirt);
    showDesign();
}

void GUIShirtDesigner::showDesign()
{
    // achievement_name is a text here, and not a language key as in the records of logos.
    if (_dataJerseyCurrent->locked == 1)
        _lockBar->showAchievement(_dataJerseyCurrent->achievement_name);
    else
        _lockBar->hide();
    // Names the design by its id, as the achievement that brings it does. The tiles are numbered by their places.
    _preview->setLocaTitle(u"label_shirtdesign"_s, forPlaceholder(_dataJerseyCurrent->jersey_type_id));
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIShirtDesigner::onColorChange(const ElementEvent& event)
{
    Shirt shirt = designedShirt();
    if (event.element() == _pickers[0])
        shirt.nColor1 = _pickers[0]->getColor();
    else
        shirt.nColor2 = _pickers[1]->getColor();
    setShirt(shirt);
    _cbClubColors->select(false);
}

void GUIShirtDesigner::onClubColors()
{
    if (!_cbClubColors->bIsSelected())
        return applyColors(_beforeClubColors.nColor1, _beforeClubColors.nColor2);
    _beforeClubColors = designedShirt();
    const Data_v_avatar& logo = *DataStorage::dataClub()->dataAvatar;
    applyColors(logo.v_logo_color1, logo.v_logo_color2);
}

void GUIShirtDesigner::applyColors(qint64 nColor1, qint64 nColor2)
{
    setShirt({designedShirt().sPicUrl, nColor1, nColor2});
    showColors();
}

void GUIShirtDesigner::showColors()
{
    const Shirt shirt = designedShirt();
    if (_pickers[0])
        _pickers[0]->setColor(Rgb(shirt.nColor1), GUIColorPicker::Silent);
    if (_pickers[1])
        _pickers[1]->setColor(Rgb(shirt.nColor2), GUIColorPicker::Silent);
}
