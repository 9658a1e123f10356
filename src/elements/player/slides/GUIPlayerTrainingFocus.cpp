#include "elements/player/slides/GUIPlayerTrainingFocus.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/player/shirt/GUIIconJersey.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"
#include "look/controls/GUITile.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr std::array<Literal, 5> POSITIONS = {Rules::POSITION_KEP, Rules::POSITION_DEF, Rules::POSITION_MID,
                                                     Rules::POSITION_WNG, Rules::POSITION_OFF};

void GUIPlayerTrainingFocus::build()
{
    constexpr double Side = 20, Top = 12, TilesTop = 56;
    GUIPlayerDecisionSlide::build();
    infoContTop()->setLocaTitle(u"label_trainingposition"_s);
    const auto text = [&](double y) {
        return makeText(infoContTop()->getContainer(), {Side, y, infoContTop()->getContainerWidth() - 2 * Side},
                        colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().lineSpacing(3));
    };
    _txtDescription = text(Top);
    _txtPenalty = text(buildPositions(TilesTop) + Top);
}

// Builds the positions in two rows: some languages have long names for them.
double GUIPlayerTrainingFocus::buildPositions(double y)
{
    constexpr double Margin = 10, Gap = 4, Jersey = 28, Height = 48, Name = 18;
    constexpr int Columns = 3;
    const double w =
        std::floor((infoContTop()->getContainerWidth() - 2 * Margin - (Columns - 1) * Gap) / double(Columns));
    double x = Margin;
    for (const Literal& position : POSITIONS) {
        if (_positions.size() == Columns) {
            // The last two tiles stand in the middle.
            x = Margin + (w + Gap) / 2;
            y += Height + Gap;
        }
        const auto tile = make<GUITile>(infoContTop()->getContainer());
        tile->setSize(w, Height);
        tile->move(x, y, Rounded);
        x += w + Gap;
        const auto jersey = make<GUIIconJersey>(tile->getContent());
        // Without an icon beside it the jersey takes the whole size.
        jersey->styleGUIIconJersey()->nIconWidth = jersey->styleGUIIconJersey()->nIconHeight = 0;
        jersey->setSize(Jersey, Jersey);
        jersey->move((w - Jersey) / 2, 2, Rounded);
        jersey->setData({.sPosition = position});
        jersey->txtLabel()->hide();
        const auto name = makeText(tile->getContent(), {.w = w - 4}, colorText(UtilsColor::COLOR_GRAY_DARK).center());
        name->setText(Mapping::mapPlayerPositionToPositionLabel(position));
        name->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
        name->move(2, Height - Name);
        tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerTrainingFocus::onPosition});
        _positions.push_back(tile);
    }
    return y + Height;
}

void GUIPlayerTrainingFocus::update()
{
    const Data_player& player = this->player();
    _txtDescription->setLocaText(
        u"text_trainingfocus"_s,
        Value::record({{u"playername"_s, player.surname},
                       {u"playertype"_s, Mapping::mapPlayerPositionToPositionLabel(player.v_training_pos)}}));
    for (std::size_t i = 0; i < POSITIONS.size(); ++i)
        _positions[i]->setState(POSITIONS[i] == player.v_training_pos ? GUITile::SELECTED
                                : bAwaitsAnswer()                     ? GUITile::NORMAL
                                                                      : GUITile::SELECTABLE);
    const bool bHasPenalty = player.v_type_changed_days > 0;
    _txtPenalty->setColor(bHasPenalty ? UtilsColor::COLOR_RED : UtilsColor::COLOR_GRAY_DARK);
    if (bHasPenalty)
        _txtPenalty->setLocaText(u"text_trainingpenalty"_s, Value::record({{u"days"_s, player.v_type_changed_days}}));
    else
        _txtPenalty->setLocaText(u"label_nopenalty"_s);
}

void GUIPlayerTrainingFocus::onPosition(const ElementMouseEvent& event)
{
    const QString sPosition =
        POSITIONS[std::size_t(std::ranges::find(_positions, event.element()) - _positions.begin())];
    askFirst(u"text_trainingfocus_sure"_s,
             Value::record({{u"playertype"_s, Mapping::mapPlayerPositionToPositionLabel(sPosition)}}),
             [=](const Data_player& player) { return PlayerGateway::setTrainingPosition(player, sPosition); });
}
