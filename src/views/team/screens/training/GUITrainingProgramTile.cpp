#include "views/team/screens/training/GUITrainingProgramTile.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "views/team/screens/training/TacticField.h"

static constexpr double Margin = 6, PictureSize = 40, Marker = 18;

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

// Returns how good the club is at what the programme trains; Unset if there is no value for that.
static double clubsLevelIn(const Data_trainingprogram& program)
{
    if (program.category == u"tactic")
        return DataStorage::dataClub()->get(u"prop_"_s + program.name).toNumber();
    if (program.name == u"form")
        return average(&Data_player::prop_form);
    if (program.name == u"stamina")
        return average(&Data_player::prop_stamina);
    if (program.name == u"regeneration")
        return average(&Data_player::prop_freshness);
    return GUIElement::Unset;
}

// Returns the programme's name, with a plus for each weaker programme that has the same name.
static QString nameOf(const Data_trainingprogram& program)
{
    const QString sName = GLocale::getLang(GUITrainingUtils::assetDataOf(program).sLocaKey);
    const int nGrade = GUITrainingUtils::grade(program);
    return nGrade > 0 ? sName + u' ' + QString(nGrade, u'+') : sName;
}

void GUITrainingProgramTile::setProgram(const Ref<const Data_trainingprogram>& program, const QString& sWhyLocked)
{
    constexpr double BarHeight = 16, PercentWidth = 42;
    _program = program;
    // A shape of its own, since the tile draws its background anew when it is selected.
    _shDrawing = ShapePool::getShape(getContent());
    const bool bIsTactic = program->category == u"tactic";
    drawPicture(bIsTactic);

    const double x = PictureSize + 3 * Margin, w = _width - x - Margin;
    // Leaves room for the sign, which comes and goes while the player looks.
    const auto name = makeText(getContent(), {x, Margin + 2, w - Marker}, noteText().bold());
    name->setText(nameOf(*program));
    const double yRule = name->y() + name->textHeight() + 2;
    Pen pen(_shDrawing);
    pen.lineStyle(1, 0xA0A0A0);
    pen.drawDottedLine(x, yRule, x + w, yRule);
    if (!sWhyLocked.isEmpty()) {
        makeText(getContent(), {x, yRule + 2, w}, noteText())->setText(sWhyLocked);
    } else if (const double nValue = clubsLevelIn(*program); !std::isnan(nValue)) {
        const auto bar = make<GUI_KQ_ValueBar>(getContent());
        bar->styleGUIValueBar()->bShowPercentLabel = true;
        bar->setSize(w - PercentWidth, BarHeight);
        bar->move(x, yRule + Margin, Rounded);
        bar->setValue(nValue);
    }
}

void GUITrainingProgramTile::bIsRunning(bool value)
{
    if (value && !_marker) {
        _marker = make<GUIImage>(getContent());
        _marker->styleGUIImage()->bImageCentered = true;
        _marker->setSize(Marker, Marker);
        _marker->loadImage(u"menu/ab_live_ticker.swf"_s);
        _marker->move(_width - Marker - Margin, Margin, Rounded);
    }
    if (_marker)
        _marker->bIsVisible(value);
}

void GUITrainingProgramTile::drawPicture(bool bIsTactic)
{
    if (bIsTactic) {
        makeTacticField(getContent(), *_program, _height - 2 * Margin)->move(Margin, Margin);
        return;
    }
    const AssetData look = GUITrainingUtils::assetDataOf(*_program);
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
