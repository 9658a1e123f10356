/*
 * Draws the cells of the training report's tables. The structs turn into records, and the cells
 * read the fields back by the same keys, so a key has to be changed in both places. build() makes
 * the lasting parts of a cell, while setValue() fills them and in some cells adds pictures or
 * texts. These are not removed by another setValue(), so such a cell should get its value once.
 * GUIDataGridCell_TrainingReportGain shows a name and a strength; three other kinds build on it
 * and use the room below the name.
 */
#include "elements/trainingReport/TrainingReportCells.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/Given.h"
#include "core/util/UtilsColor.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/records/DataPlayer.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUITalentBar.h"
#include "look/controls/GUI_KQ_ValueBar.h"

namespace {

constexpr double Margin = 8, Top = 6, StrengthWidth = 30, LineHeight = 18;

// Adds a programme's picture in white, on a square in its colour.
void addProgram(Sprite* parent, const QString& sPicture, Rgb nColor, double x, double y, double nSize)
{
    constexpr double Border = 2;
    const auto picture = make<GUIImage>(parent);
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    // Drawn on the parent itself, whose drawing lies below its children. So the square comes to
    // lie under the picture, although it is drawn later.
    Pen pen(parent);
    pen.drawRoundRect(x, y, nSize, nSize, Rounding(3, 3, 3, 3), nColor);
    picture->setSize(nSize - 2 * Border, nSize - 2 * Border);
    picture->move(x + Border, y + Border);
    picture->loadImage(sPicture);
}

} // namespace

AssetData lookOfProgram(const QString& sName)
{
    const AssetDataManager& catalogue = *AssetDataManager::getInstance();
    const QString sKey = u"trainingprogram_player_"_s + sName;
    // Without an entry the look is blank, with the colour -1, which callers have to turn into a
    // real one.
    return catalogue.hasData(sKey) ? catalogue.getData(sKey) : AssetData{};
}

// The day

void GUIDataGridCell_TrainingReportValueBar::build()
{
    // The limits below are shares of the maximum, so the per cents are divided by it. With a
    // maximum of 200, say, the line for 100 per cent would stand at 0.5. Max has to be a double,
    // since 79 / 200 in whole numbers would be 0.
    constexpr double Height = 14, Max = GUITrainingUtils::MAX_EFFICIENCY;
    _bar = make<GUI_KQ_ValueBar>(this);
    _bar->styleGUIValueBar()->nMaxValue = Max;
    _bar->styleGUIValueBar()->bShowRatioLine = true;
    _bar->styleGUIValueBar()->nRatioLimit = 100 / Max;
    // Red below 80 per cent, yellow below 100.
    _bar->styleGUI_KQ_ValueBar()->aCueValuePoints = {79 / Max, 99 / Max, 1};
    _bar->setSize(_width - 2 * nMargin(), Height);
    _bar->move(nMargin(), (_height - Height) / 2, Rounded);
}

void GUIDataGridCell_TrainingReportValueBar::setValue(const Value& oValue)
{
    _oSort = oValue;
    _bar->setValue(oValue.toNumber());
}

CellTrainingUnit::operator Value() const
{
    return recordOfGiven({{u"sText"_s, sText}, {u"sUrl"_s, sUrl}, {u"nColorBackground"_s, nColorBackground}});
}

void GUIDataGridCell_TrainingUnit::setValue(const Value& oValue)
{
    // Leaves 4 free above and below: a row 34 high gets a square of 26, with a picture of 22.
    const double nSize = _height - 8;
    addProgram(this, oValue[u"sUrl"_s].toText(), oValue[u"nColorBackground"_s].toUInt(), nMargin(), 4, nSize);
    constexpr double Line = 2;
    Pen pen(this);
    pen.lineStyle(Line, UtilsColor::COLOR_WHITE);
    // The line's middle runs 1 inside the square's edge, so that its width of 2 just fills the
    // border that addProgram() leaves around the picture.
    pen.drawRoundRect(nMargin() + Line / 2, 4 + Line / 2, nSize - Line, nSize - Line, Rounding(3, 3, 3, 3));
    makeText(this, {.x = nMargin() + nSize + 6, .h = _height}, colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD))
        ->setText(oValue[u"sText"_s].toText());
}

// The footballers

CellJersey::operator Value() const { return recordOfGiven({{u"dataPlayer"_s, dataPlayer}, {u"sIconUrl"_s, sIconUrl}}); }

void GUIDataGridCell_Jersey::build()
{
    _jersey = make<GUIJersey>(this);
    _jersey->styleGUIJersey()->bShowCorner = _jersey->styleGUIJersey()->bChangeOnNotifications = false;
    _jersey->setSize(Unset, _height - 8);
    _jersey->move((_width - _jersey->width()) / 2, 4);
}

void GUIDataGridCell_Jersey::setValue(const Value& oValue)
{
    _jersey->setData(oValue[u"dataPlayer"_s].toObject<Data_v_player_master>(), !GUIJersey::WithStatus);
    // The record has no path if the struct was left without one.
    if (!oValue.has(u"sIconUrl"_s))
        return;
    // Three cases are told apart. Without the field the jersey stays in the middle, where build()
    // put it. With an empty path it moves to the left, in line with the jerseys that have an icon.
    // With a path the icon follows in the upper right corner, a third of the row high: 13 in a row
    // of 40.
    const QString sIcon = oValue[u"sIconUrl"_s].toText();
    const double nIcon = std::round(_height / 3);
    _jersey->move(4);
    if (sIcon.isEmpty())
        return;
    const auto icon = make<GUIImage>(this);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(0x838383);
    icon->setSize(nIcon, nIcon);
    icon->move(_width - nIcon - 2, 2);
    icon->loadImage(sIcon);
}

CellTrainingReportGain::operator Value() const
{
    // One record serves all the kinds of cells below, and each reads only the fields that it
    // shows.
    return recordOfGiven({{u"sTextName"_s, sTextName},
                          {u"sTextStrength"_s, sTextStrength},
                          {u"aPrograms"_s, aPrograms},
                          {u"nDifference"_s, nDifference},
                          {u"dataPlayer"_s, dataPlayer}});
}

void GUIDataGridCell_TrainingReportGain::build()
{
    const auto text = [this](double x, double w, const QString& sAlign) {
        return makeText(this, {x, Top, w}, greyBoldText().align(sAlign));
    };
    // In a cell 200 wide the name runs from 8 to 154, and the strength from 162 to 192.
    _txtName = text(Margin, _width - StrengthWidth - 3 * Margin, GUI_Enum_Alignment::LEFT);
    _txtStrength = text(_width - StrengthWidth - Margin, StrengthWidth, GUI_Enum_Alignment::RIGHT);
}

void GUIDataGridCell_TrainingReportGain::setValue(const Value& oValue)
{
    _txtName->setText(oValue[u"sTextName"_s].toText());
    _txtName->fitIntoLine();
    _txtStrength->setText(oValue[u"sTextStrength"_s].toText());
}

void GUIDataGridCell_TrainingReportSkills::setValue(const Value& oValue)
{
    // The number of programmes for which the cell has room.
    constexpr int Most = 5;
    constexpr double Gap = 6;
    GUIDataGridCell_TrainingReportGain::setValue(oValue);
    // Takes the smaller of two limits. A width of 200 allows five squares of round(158 / 5) = 32
    // with their gaps, and a height of 60 leaves 60 - 6 - 18 - 4 = 32 below the name.
    const double nSize =
        std::min(std::round((_width - 2 * Margin - (Most - 1) * Gap - 2) / Most), _height - Top - LineHeight - 4);
    double x = Margin;
    for (const Value& sName : oValue[u"aPrograms"_s].values()) {
        const AssetData look = lookOfProgram(sName.toText());
        // A programme that the catalogue lacks has the colour -1, and gets a black ground.
        addProgram(this, look.sAssetName, Rgb(std::max(look.nColor, 0)), x, Top + LineHeight, nSize);
        x += nSize + Gap;
    }
}

void GUIDataGridCell_TrainingReportStrength::build()
{
    GUIDataGridCell_TrainingReportGain::build();
    // The strength moves to the second line, so the name can have the whole first one.
    _txtName->resize(_width - 2 * Margin);
    _txtStrength->setAlign(GUI_Enum_Alignment::LEFT);
    _txtStrength->move(Margin, Top + LineHeight);
}

void GUIDataGridCell_TrainingReportStrength::setValue(const Value& oValue)
{
    GUIDataGridCell_TrainingReportGain::setValue(oValue);
    const double nDifference = oValue[u"nDifference"_s].toNumber();
    if (nDifference == 0 || std::isnan(nDifference))
        return;
    _txtStrength->setColor(nDifference > 0 ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_RED);
    // Stands behind the strength, whose text has to be set before its width is asked for. The sign
    // is written here and the number without its own, so -1.5 does not get two.
    makeText(this, {_txtStrength->x() + _txtStrength->textWidth() + 6, _txtStrength->y()},
             colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD))
        ->setText((nDifference > 0 ? u"(+"_s : u"(-"_s) + Conversion::numberDec(std::abs(nDifference), 1) + u')');
}

void GUIDataGridCell_TrainingReportTalent::build()
{
    constexpr double Height = 20;
    GUIDataGridCell_TrainingReportGain::build();
    _talentBar = make<GUITalentBar>(this);
    _talentBar->nFadeInTime = 0;
    _talentBar->setSize(_width - 2 * Margin, Height);
    // The bar ends at 6 + 18 + 20 = 44, so the row has to be at least that high.
    _talentBar->move(Margin, Top + LineHeight);
}

void GUIDataGridCell_TrainingReportTalent::setValue(const Value& oValue)
{
    GUIDataGridCell_TrainingReportGain::setValue(oValue);
    _talentBar->setData(oValue[u"dataPlayer"_s].toObject<Data_v_player_base>());
}
