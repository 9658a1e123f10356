#include "views/team/screens/training/GUITrainingplanTile.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "game/phone/RewardedVideoController.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "look/controls/GUIField.h"
#include "views/team/screens/training/TacticField.h"
#include "views/team/screens/training/TrainingPlanner.h"

GUITrainingplanTile::GUITrainingplanTile(Sprite* spParent, int nSlot) : GUITile(spParent), _nSlot(nSlot) {}

void GUITrainingplanTile::init()
{
    GUITile::init();
    StyleGUITile& style = *styleGUITile();
    style.colorGradDescrSelectable.aColor = {0xEAEAEA, 0xEAEAEA};
    style.lineStyleDescrSelectable = {1, 0x8F8F8F};
}

void GUITrainingplanTile::build()
{
    GUITile::build();
    _shStrip = ShapePool::getShape(getContent());
    _shBox = ShapePool::getShape(getContent());
}

QRectF GUITrainingplanTile::pictureArea() const
{
    return {{(_width - _boxSize.width()) / 2, (_height - _boxSize.height()) / 2}, _boxSize};
}

std::vector<Filter> GUITrainingplanTile::sunkLook(double nDistance, double nBlur)
{
    if (!Settings::FILTER_ON())
        return {};
    return {DropShadowFilter{.distance = nDistance,
                             .angle = 90,
                             .alpha = 0.8,
                             .blurX = nBlur,
                             .blurY = nBlur,
                             .quality = 2,
                             .inner = true},
            GlowFilter{.color = 0x000000, .alpha = 0.5, .blurX = nBlur, .blurY = nBlur, .quality = 2, .inner = true}};
}

void GUITrainingplanTile::drawBox(Rgb nColor, const std::vector<Filter>& filters)
{
    constexpr double Round = 2;
    const QRectF box = pictureArea();
    Pen(_shBox).drawRoundRect(box.x(), box.y(), box.width(), box.height(), Rounding(Round), nColor);
    _shBox->filters(filters);
}

void GUITrainingplanTile::drawPicture(const QString& sPath, const QSizeF& size, bool bIsWhite)
{
    const QSizeF fitting = size.boundedTo(_boxSize);
    const auto image = make<GUIImage>(getContent());
    StyleGUIImage& style = *image->styleGUIImage();
    style.bImageCentered = true;
    style.nTimeFadeIn = 0;
    style.bImageTinted = bIsWhite;
    style.nTintColor = UtilsColor::COLOR_WHITE;
    image->setSize(fitting.width(), fitting.height());
    image->move((_width - fitting.width()) / 2, (_height - fitting.height()) / 2);
    image->loadImage(sPath);
    _picture = image;
}

static QSizeF boxSizeOf(qint64 nSession, int nSlot)
{
    if (nSession == GUITrainingUtils::TACTIC_TILE_ID)
        return {26, 36};
    if (nSession == GUITrainingUtils::SPECIAL_TILE_ID)
        return {35, 35};
    // The second slot of a split session is narrower.
    return nSlot == 1 ? QSizeF(28, 27) : QSizeF(20, 19);
}

void GUITrainingplanTile::drawSlot(const Data_v_trainingplan_session& session, bool bHasStarted)
{
    constexpr bool White = true;
    constexpr Rgb Empty = 0x6F6F6F, Missed = 0xBFBFBF, Locked = 0xB2AEAA;
    constexpr QSizeF Padlock(20, 20);
    const Data_v_trainingplan_slot& slot = *session.slots[_nSlot - 1];
    const bool bIsTactic = session.sessionIndex == GUITrainingUtils::TACTIC_TILE_ID;
    _boxSize = boxSizeOf(session.sessionIndex, _nSlot);
    drawMovieStrip(session, bHasStarted);
    // A picture can't change its size and colour, so the old one goes.
    if (const Ref<GUIElement> old = std::exchange(_picture, nullptr))
        old->destroy();
    Pen(_shBox).clear();
    if (slot.state != u"unlocked") {
        // An open padlock tells that a building is all that the slot needs.
        drawBox(Locked);
        drawPicture(slot.state == u"locked" ? u"icons/lock_closed.swf"_s : u"icons/lock_open.swf"_s, Padlock, White);
    } else if (const Data_trainingprogram* program = GUITrainingUtils::program(slot.programId); !program) {
        drawBox(bHasStarted ? Missed : Empty, bHasStarted ? sunkLook(3, 4) : sunkLook(4, 6));
    } else if (bIsTactic) {
        _picture = makeTacticField(getContent(), *program, _boxSize.height());
        _picture->move((_width - _picture->width()) / 2, (_height - _picture->height()) / 2);
    } else {
        const AssetData look = GUITrainingUtils::assetDataOf(*program);
        // A programme without a colour has a picture in colours of its own.
        drawBox(look.nColor < 0 ? Empty : Rgb(look.nColor));
        drawPicture(look.sAssetName, _boxSize, look.nColor >= 0);
    }
}

// Draws the edges of a film strip on a session that has started. They tell a free user that watching a film boosts it,
// and turn grey when there is no film left to watch. Premium users are offered no films.
void GUITrainingplanTile::drawMovieStrip(const Data_v_trainingplan_session& session, bool bHasStarted)
{
    // ProgramWithoutStrip is the gateway's id of the one programme that gets no strip in the special session.
    constexpr int Holes = 5, ProgramWithoutStrip = 19;
    constexpr double Strip = 10, Round = 5, HoleWidth = 6, HoleHeight = 4, HoleStep = 9;
    Pen pen(_shStrip);
    pen.clear();
    const int nProgram = session.slots[_nSlot - 1]->programId;
    if (!RewardedVideoController::bHasFilms() || TrainingPlanner::bIsPremium() || !bHasStarted || nProgram < 0)
        return;
    if (session.sessionIndex == GUITrainingUtils::SPECIAL_TILE_ID && nProgram == ProgramWithoutStrip)
        return;
    // The strip has its edges at both ends of the session.
    const bool bHasLeftEdge = _nSlot == 1, bHasRightEdge = _nSlot == 2 || !session.isSplit;
    const Fill fill = session.videoCount >= TrainingPlanner::MAX_VIDEOS ? 0xB6B6B6 : UtilsColor::COLOR_KQ_GREEN;
    const auto draw = [&](double x, const Rounding& rounding) {
        pen.beginFill(fill);
        pen.drawRoundRect(x, 0, Strip, _height, rounding);
        for (int i = 0; i < Holes; ++i)
            pen.drawRect(x + (Strip - HoleWidth) / 2, 1.5 + HoleStep * i, HoleWidth, HoleHeight);
        pen.endFill();
    };
    if (bHasLeftEdge)
        draw(0, Rounding(Round, 0, Round, 0));
    if (bHasRightEdge)
        draw(_width - Strip, Rounding(0, Round, 0, Round));
}
