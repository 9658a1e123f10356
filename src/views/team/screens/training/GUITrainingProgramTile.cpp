#include "views/team/screens/training/GUITrainingProgramTile.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_ValueBar.h"

static constexpr double Margin = 6, PictureSize = 40;

void GUITrainingProgramTile::init()
{
    GUITile::init();
    _height = HEIGHT;
}

// Of the whole squad.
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

static double valueOf(const Data_trainingprogram& program)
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

void GUITrainingProgramTile::setProgram(const Ref<const Data_trainingprogram>& program, bool bIsRunning,
                                        const QString& sWhyNot)
{
    constexpr double Marker = 18, BarHeight = 16, PercentWidth = 42;
    _program = program;
    // The tile's own ground is drawn anew whenever it is selected.
    _shDrawing = ShapePool::getShape(getContent());
    const bool bIsTactic = program->category == u"tactic";
    drawPicture(bIsTactic);

    const double x = PictureSize + 3 * Margin, w = _width - x - Margin;
    const auto name = makeText(getContent(), {x, Margin + 2, bIsRunning ? w - Marker : w}, noteText().bold(),
                               GUITrainingUtils::look(*program).sLocaKey);
    const double yRule = name->y() + name->textHeight() + 2;
    Pen pen(_shDrawing);
    pen.lineStyle(1, 0xA0A0A0);
    pen.drawDottedLine(x, yRule, x + w, yRule);
    if (bIsRunning) {
        const auto marker = make<GUIImage>(getContent());
        marker->styleGUIImage()->bImageCentered = true;
        marker->setSize(Marker, Marker);
        marker->loadImage(u"menu/ab_live_ticker.swf"_s);
        marker->move(_width - Marker - Margin, Margin, true);
    }
    if (!sWhyNot.isEmpty()) {
        makeText(getContent(), {x, yRule + 2, w}, noteText())->setText(sWhyNot);
    } else if (const double nValue = valueOf(*program); !std::isnan(nValue)) {
        const auto bar = make<GUI_KQ_ValueBar>(getContent());
        bar->styleGUIValueBar()->bShowPercentLabel = true;
        bar->setSize(w - PercentWidth, BarHeight);
        bar->move(x, yRule + Margin, true);
        bar->setValue(nValue);
    }
}

void GUITrainingProgramTile::drawPicture(bool bIsTactic)
{
    const AssetData look = GUITrainingUtils::look(*_program);
    if (bIsTactic) {
        const double nHeight = _height - 2 * Margin;
        const auto field = make<GUIField>(getContent());
        field->styleGUIField()->sFieldImage = u"icons/tac_skill_field.swf"_s;
        field->styleGUIField()->sLineImage =
            _program->name == u"standards" ? u"icons/tac_skill_lines_standards.swf"_s : u"icons/tac_skills_lines.swf"_s;
        field->setSize(GUIField::getWidthByHeight(nHeight), nHeight);
        field->move(Margin, Margin);
        field->setTacticsMarking(look.sAssetName);
        return;
    }
    const double y = (_height - PictureSize) / 2;
    if (look.nColor >= 0)
        Pen(_shDrawing).drawRoundRect(Margin, y, PictureSize, PictureSize, Rounding(2), Rgb(look.nColor));
    const auto picture = make<GUIImage>(getContent());
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(PictureSize, PictureSize);
    picture->move(Margin, y);
    picture->styleGUIImage()->bImageTinted = look.nColor >= 0;
    picture->styleGUIImage()->nTintColor = UtilsColor::COLOR_WHITE;
    picture->loadImage(look.sAssetName);
}
