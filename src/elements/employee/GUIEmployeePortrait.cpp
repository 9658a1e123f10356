#include "elements/employee/GUIEmployeePortrait.h"

#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/LayeredPicture.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/records/DataClub.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsEmployee.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

#include <numbers>

namespace {

enum Layer { Back, Face, Front, LayerCount };

// Returns the picture of a job, for those who have none of their own.
QString usualPicture(const QString& sType) { return AssetsEmployee.path(u"STAFF_"_s + sType.toUpper() + u"_1"_s); }

} // namespace

void GUIEmployeePortrait::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding.setAll(0);
    styleGUI_KQ_Content()->lineStyleDescrOutline.nColor = 0xCFCDCA;
    styleGUI_KQ_Content()->colorGradDescrBG = {{0xFBFBFB, 0xD1D1D1}, {1, 1}, {0, 255}, std::numbers::pi / 2};
}

void GUIEmployeePortrait::build()
{
    const StyleGUIEmployeePortrait& style = *_styleEmployeePortrait;
    styleGUI_KQ_Content()->bDrawOutline = style.bHasOutline;
    styleGUI_KQ_Content()->nAlphaBG = style.bHasBackground || style.bShowTrainingState;
    GUI_KQ_Content::build();
    const double h = _height - style.nTopMargin;
    _layers = make<LayeredPicture>(getContainer(), LayerCount);
    _layers->setSize(_width, h);
    _layers->move(0, style.nTopMargin);
    // A close-up shows only the upper middle of the picture, enlarged to the whole size.
    if (style.bIsCloseUp) {
        constexpr double Zoom = 1.5;
        _layers->scaleX(Zoom);
        _layers->scaleY(Zoom);
        _layers->scrollRect(QRectF((_width - _width / Zoom) / 2, 0, _width / Zoom, h / Zoom));
    }
}

void GUIEmployeePortrait::clear()
{
    for (int i = 0; i < LayerCount; ++i)
        _layers->load(i, {});
    _layers->layer(Face)->scrollRect({});
    if (_player)
        _player->hide();
}

void GUIEmployeePortrait::loadImageByURL(const QString& sUrl)
{
    clear();
    _layers->load(Face, sUrl);
    // A picture alone says nothing of a training. setData() adds that afterwards.
    showTrainingState({});
}

void GUIEmployeePortrait::setData(const Data_v_employee_portrait& row)
{
    if (row.was_player)
        showFormerPlayer(row);
    else
        loadImageByURL(row.v_pic_url.isEmpty() ? usualPicture(row.v_employee_type) : row.v_pic_url);
    showTrainingState(row.training_state);
}

void GUIEmployeePortrait::showFormerPlayer(const Data_v_employee_portrait& row)
{
    using Enum = GUI_Enum_Employee;
    clear();
    if (row.v_employee_type.isEmpty()) {
        if (!_player) {
            _player = make<GUIPlayerPortrait>(getContainer());
            _player->setSize(_width, _height - _styleEmployeePortrait->nTopMargin);
            _player->move(0, _styleEmployeePortrait->nTopMargin);
        }
        // The row names the large picture, but a footballer's portrait takes the small one.
        QString sFace = row.v_pic_url;
        const QString sLarge = u"large"_s;
        if (const qsizetype nPosition = sFace.indexOf(sLarge); nPosition >= 0)
            sFace.replace(nPosition, sLarge.size(), u"small"_s);
        _player->setData(sFace, UtilsPlayer::getJerseyColorByClub(*DataStorage::dataClub(),
                                                                  row.v_position.toLower() == Rules::POSITION_KEP));
        return _player->show();
    }
    // The face's picture also shows the arms, which most of the clothes don't cover. For those it is cut off below.
    constexpr double AboveArms = 0.73;
    const QString& sType = row.v_employee_type;
    if (!_styleEmployeePortrait->bIsCloseUp && sType != Enum::EMPLOYEE_TYPE_ASSISTANT &&
        sType != Enum::EMPLOYEE_TYPE_PHYSIOTHERAPIST && sType != Enum::EMPLOYEE_TYPE_YOUTH_COACH)
        _layers->layer(Face)->scrollRect(QRectF(0, 0, _layers->width(), AboveArms * _layers->height()));
    const QString sClothes = u"STAFF_ASPIRANT_"_s + sType.toUpper();
    _layers->load(Back, AssetsEmployee.path(sClothes + u"_BACK"_s));
    _layers->load(Face, GUIPlayerPortrait::faceOf(row.v_pic_url));
    _layers->load(Front, AssetsEmployee.path(sClothes + u"_FRONT"_s));
}

void GUIEmployeePortrait::showTrainingState(const QString& sState)
{
    if (!_styleEmployeePortrait->bShowTrainingState)
        return;
    const Rgb nColor = sState == GUI_Enum_Employee::TRAINING_STATE_IN_TRAINING ? 0xEDD076
                       : sState == GUI_Enum_Employee::TRAINING_STATE_TRAINED   ? 0x6199B8
                                                                               : 0xFFFFFF;
    styleGUI_KQ_Content()->colorGradDescrBG = {{nColor}, {1}, {0}};
    redrawBackground();
}
