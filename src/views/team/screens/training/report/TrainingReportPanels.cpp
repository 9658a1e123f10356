#include "views/team/screens/training/report/TrainingReportPanels.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/card/GUICardPreviewSlot.h"
#include "views/team/screens/training/GUITrainingSession.h"

static constexpr double Margin = 8;

// The plan

void GUITrainingsReportTrainingDay::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingsReportTrainingDay::build()
{
    constexpr double Band = 10;
    GUIInfoContainer::build();
    mouseEnabled(false);
    mouseChildren(false);
    // A band closes the column at either end, in the room that the first and the last tile leave there.
    const Rounding& corners = styleGUIContainer()->rounding;
    Pen pen(getContainer());
    pen.drawRoundRect(0, 0, _width, Band, Rounding(corners.nTL, corners.nTR, 0, 0),
                      UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    pen.drawRoundRect(0, _height - Band, _width, Band, Rounding(0, 0, corners.nBL, corners.nBR),
                      UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    const double yFirst = (_height - GUITrainingUtils::sessionY(GUITrainingUtils::SESSIONS + 1)) / 2;
    for (int nSession = 1; nSession <= GUITrainingUtils::SESSIONS; ++nSession) {
        const auto session = make<GUITrainingSession>(getContainer());
        session->setSize(_width,
                         GUITrainingUtils::getSessionTileHeight(nSession) - GUITrainingUtils::THICKNESS_OUTLINE);
        session->move(0, yFirst + GUITrainingUtils::sessionY(nSession));
        _sessions.push_back(session);
    }
}

void GUITrainingsReportTrainingDay::setData(const Data_v_training& day)
{
    // The sessions are drawn as if they had not started: otherwise they would offer a film that boosts them.
    constexpr bool HasStarted = true;
    for (int i = 0; i < std::min(int(day.sessions.size()), GUITrainingUtils::SESSIONS); ++i)
        _sessions[i]->drawSession(day.sessions[i], !HasStarted);
}

// The injury

void GUITrainingsReportPlayerInfo::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingsReportPlayerInfo::build()
{
    constexpr double Icon = 12, Line = 16;
    GUIInfoContainer::build();
    const double nFace = _width - 2 * Margin;
    _portrait = GUIPlayerPortrait::framed(getContainer(), {Margin, Margin, nFace, nFace});
    Sprite* const frame = _portrait->parent();
    _imgGround = make<GUIImage>(frame);
    _imgGround->setSize(nFace, nFace);
    // Puts the ground behind the portrait.
    frame->childIndex(_imgGround, frame->childIndex(_portrait.get()));
    const double y = nFace + 2 * Margin;
    _txtName = makeText(getContainer(), {2, y, _width - 4}, noteText().bold().center());
    _imgInjury = make<GUIImage>(getContainer());
    _imgInjury->styleGUIImage()->bImageCentered = true;
    _imgInjury->setSize(Icon, Icon);
    _imgInjury->move(Margin, y + Line);
    _txtInjury = makeText(getContainer(), {Margin + Icon + 4, y + Line, _width - 2 * Margin - Icon}, noteText().bold());
}

void GUITrainingsReportPlayerInfo::setData(qint64 nPlayerId, int nInjuryDays)
{
    const auto* player = DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId);
    _portrait->bIsVisible(player);
    _imgInjury->bIsVisible(nPlayerId > 0);
    _txtInjury->bIsVisible(nPlayerId > 0);
    _imgGround->loadImage(nPlayerId > 0 ? u"images/bg_reward.swf"_s : u"images/mood_training_report.swf"_s);
    // Nobody was injured.
    if (nPlayerId <= 0)
        return _txtName->setLocaText(u"label_report_completed"_s);
    // Shows neither name nor face of a footballer who has left the club since.
    _txtName->setText(player ? player->surname : QString());
    _txtName->fitIntoLine();
    if (player)
        _portrait->setData(player->v_pic_url, UtilsPlayer::getJerseyColorByPlayer(*player));
    // The days are those of the report. Today the footballer may be better, or healthy.
    _imgInjury->loadImage(nInjuryDays <= DataStorage::dataConfigPlayer()->bruised_max ? u"icons/player_hurt.swf"_s
                                                                                      : u"icons/player_injured.swf"_s);
    _txtInjury->setLocaText(u"label_injury_trainingsreport"_s, Value::record({{u"0"_s, nInjuryDays}}));
    constexpr double Gap = 4;
    const double x = (_width - _imgInjury->width() - Gap - _txtInjury->textWidth()) / 2;
    _imgInjury->move(x, Unset, Rounded);
    _txtInjury->move(x + _imgInjury->width() + Gap, Unset, Rounded);
}

// The cards

void GUITrainingsReportCards::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITrainingsReportCards::build()
{
    constexpr double Scale = 0.75, Top = 30;
    GUIInfoContainer::build();
    makeText(getContainer(), {Margin, Margin, _width - 2 * Margin}, noteText().bold(), u"label_trainingcards"_s);
    for (int i = 0; i < 2; ++i) {
        Place place;
        const double x = Margin + i * _width / 2;
        place.slot = make<GUICardPreviewSlot>(getContainer(), GUICard::STANDARD);
        place.slot->styleGUICardPreviewSlot()->bEnableMouse = false;
        place.slot->setSize();
        place.slot->scaleX(Scale);
        place.slot->scaleY(Scale);
        place.slot->move(x, Top);
        const double nSlot = Scale * place.slot->width();
        place.text =
            makeText(getContainer(), {x + nSlot + Margin, Top, _width / 2 - nSlot - 3 * Margin}, noteText().bold());
        place.text->setColor(UtilsColor::COLOR_RED);
        place.text->setLocaText(u"text_nocardinfo"_s);
        place.text->move(Unset, Top + (Scale * place.slot->height() - place.text->textHeight()) / 2, Rounded);
        _places.push_back(place);
    }
}

void GUITrainingsReportCards::setData(const Data_v_trainingplan_cards& cards)
{
    // If only one card was played, it lies in the first place.
    const int nFirst = cards.card1->cardId, nSecond = cards.card2->cardId;
    const int shown[] = {nFirst > 0 ? nFirst : nSecond, nFirst > 0 ? nSecond : 0};
    for (int i = 0; i < 2; ++i) {
        _places[i].slot->updateSlot(shown[i], GUICardPreviewSlot::Enabled, u"icons/cardslot.swf"_s);
        _places[i].text->bIsVisible(shown[i] <= 0);
    }
}
