#include "views/team/screens/training/GUITrainingProgramTile.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_ValueBar.h"

static constexpr double Margin = 6, PictureSize = 40;

void GUITrainingProgramTile::init()
{
    GUITile::init();
    _height = HEIGHT;
}

// Returns the average of the whole squad.
static double average(double Data_player::*value)
{
    double nSum = 0;
    int nPlayers = 0;
    for (const Ref<Data>& data : DataStorage::dataVectPlayer()->vectData()) {
        if (const auto* player = as<Data_player>(data)) {
            nSum += player->*value;
            ++nPlayers;
        }
    }
    return nPlayers > 0 ? nSum / nPlayers : GUIElement::Unset;
}

// Returns how good the squad is at what the programme trains; Unset if there is no value for that.
static double squadsLevelIn(const Data_trainingprogram& program)
{
    if (program.name == u"form")
        return average(&Data_player::prop_form);
    if (program.name == u"stamina")
        return average(&Data_player::prop_stamina);
    if (program.name == u"regeneration")
        return average(&Data_player::prop_freshness);
    return GUIElement::Unset;
}

void GUITrainingProgramTile::setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked)
{
    constexpr double BesideRule = 4, X = PictureSize + 3 * Margin;
    TrainingProgramTile::setProgram(program, sWhyLocked);
    // Makes a shape of its own for the drawing, since the tile draws its background anew when it is selected.
    _shDrawing = ShapePool::getShape(getContent());
    drawPicture();

    const double w = _width - X - Margin;
    // Leaves room for the sign of the running programme, which comes and goes while the player looks.
    const auto name = makeText(getContent(), {.x = X, .w = w - MARKER}, greyText().bold());
    name->setText(label());
    const double nAboveRule = name->textHeight() + BesideRule;
    const Ref<GUIElement> details = makeDetails(w, _height - nAboveRule - BesideRule, sWhyLocked);
    // Puts name, rule and details together into the middle of the tile.
    const double nDetails = details ? BesideRule + details->height() : 0;
    const double y = std::round((_height - nAboveRule - nDetails) / 2), yRule = y + std::round(nAboveRule);
    name->move(X, y);
    if (details)
        details->move(X, yRule + BesideRule);
    Pen pen(_shDrawing);
    pen.lineStyle(1, 0xA0A0A0);
    pen.drawDottedLine(X, yRule, X + w, yRule);
}

Ref<GUIElement> GUITrainingProgramTile::makeDetails(double w, double nHighest, const QString& sWhyLocked)
{
    constexpr double BarHeight = 16, PercentWidth = 42;
    if (!sWhyLocked.isEmpty()) {
        const auto reason = makeText(getContent(), {.w = w}, noteText());
        reason->setText(sWhyLocked);
        reason->fitInto(nHighest);
        return reason;
    }
    const double nValue = squadsLevelIn(*program());
    if (std::isnan(nValue))
        return nullptr;
    const auto bar = make<GUI_KQ_ValueBar>(getContent());
    bar->styleGUIValueBar()->bShowPercentLabel = true;
    bar->setSize(w - PercentWidth, BarHeight);
    bar->setValue(nValue);
    return bar;
}

void GUITrainingProgramTile::drawPicture()
{
    const AssetData look = GUITrainingUtils::assetDataOf(*program());
    const double y = (_height - PictureSize) / 2;
    // A picture with a coloured ground is white. One without a ground (nColor is -1) keeps its own colours.
    const bool bHasGround = look.nColor >= 0;
    if (bHasGround)
        Pen(_shDrawing).drawRoundRect(Margin, y, PictureSize, PictureSize, Rounding(2), Rgb(look.nColor));
    const auto picture = make<GUIImage>(getContent());
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(PictureSize, PictureSize);
    picture->move(Margin, y);
    picture->styleGUIImage()->bImageTinted = bHasGround;
    picture->styleGUIImage()->nTintColor = UtilsColor::COLOR_WHITE;
    picture->loadImage(look.sAssetName);
}
