#include "views/youth/screens/youthSquad/GUIYouthPlayerStatusSkills.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/BareTable.h"
#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/text/Language.h"

namespace {

struct Skill {
    Literal sLocaId;
    double Data_youthplayer::*value;
};

constexpr double Margin = 20, DescriptionHeight = 48;

using P = Data_youthplayer;
constexpr Skill Skills[] = {{u"label_keeping", &P::prop_kep},
                            {u"label_tackling", &P::prop_def},
                            {u"label_playmaking", &P::prop_mid},
                            {u"label_wingplay", &P::prop_wng},
                            {u"label_scoring", &P::prop_off}};

// Adds the columns of a skill: its name, its level, the way to the next one, and that next level.
void addColumns(GUIDataGrid& table)
{
    table.addColumn(u"sProp"_s, 0.36, classOf<GUIDataGridCell_TextBold>());
    table.addColumn(u"sFloor"_s, 0.12, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    table.addColumn(u"oBar"_s, 0.4, classOf<GUIDataGridCell_DoubleValueBar>());
    table.addColumn(u"nCeil"_s, 0.12, classOf<GUIDataGridCell_TextBold>());
}

// Shows how far a skill has come. An unknown one is below 0.
void showSkill(GUIDataGrid& table, int nRow, double nValue, double nNext)
{
    constexpr Rgb Next = 0x8C9397;
    const double nLevel = std::floor(nValue);
    const bool bIsKnown = nValue >= 0;
    const double nShare = bIsKnown ? (nValue - nLevel) * 100 : 0;
    table.setValue(u"sFloor"_s, nRow, bIsKnown ? QString::number(nLevel) : u"?"_s);
    table.setValue(u"oBar"_s, nRow, BarValues{.nStat = nShare, .nCurr = nShare});
    table.setValue(u"nCeil"_s, nRow, CellText{.sText = bIsKnown ? QString::number(nNext) : u"?"_s, .nColor = Next});
}

} // namespace

void GUIYouthPlayerStatusSkills::build()
{
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_skills"_s);
    KQSprite* box = infoContTop()->getContainer();
    constexpr double Side = 4, ExperienceHeight = 24, StrengthHeight = 30, BelowSkills = 10;
    const double w = infoContTop()->getContainerWidth() - 2 * Margin, hBox = infoContTop()->getContainerHeight();
    const double nBoxes = 2 * (StyleGUIText::getTextSize(StyleGUIText::STD) + 24) + BelowSkills;
    const double nRow = std::floor((hBox - DescriptionHeight - nBoxes) / double(std::size(Skills)));
    _txtDescription = makeText(box, {Margin, 0, w}, colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().lineSpacing(3));
    _skills = bareTable(box, nRow);
    _skills->setSize(w, nRow * double(std::size(Skills)));
    _skills->move(Margin, DescriptionHeight);
    addColumns(*_skills);
    for (const Skill& skill : Skills)
        _skills->addRow(Value::record({{u"sProp"_s, CellText{.sLocaId = skill.sLocaId}}}));

    const auto makeBox = [&](double y, double h, double nRounding) {
        const auto content = make<GUI_KQ_Content>(box);
        content->styleGUIContent()->rounding = Rounding(0, 0, nRounding, nRounding);
        content->setSize(infoContTop()->getContainerWidth() - 2 * Side, h);
        content->move(Side, y);
        return content->getContainer();
    };
    const double yStrength = hBox - Side - StrengthHeight, x = Margin - Side;
    KQSprite* const experience = makeBox(yStrength - Side - ExperienceHeight, ExperienceHeight, 0);
    _experience = bareTable(experience, ExperienceHeight);
    _experience->setSize(w, ExperienceHeight);
    _experience->move(x, 0);
    addColumns(*_experience);
    _experience->addRow(Value::record({{u"sProp"_s, CellText{.sLocaId = u"label_xp"_s}}}));
    KQSprite* const strength = makeBox(yStrength, StrengthHeight, Style::ROUNDING());
    makeText(strength, {x + GUIDataGridCell::MARGIN, 0, w, StrengthHeight}, greyBoldText())
        ->setText(Language::capitals(GLocale::getLang(u"label_strength"_s)));
    _txtStrength =
        makeText(strength, {x, 0, w - GUIDataGridCell::MARGIN, StrengthHeight}, greyBoldText().large().right());
}

void GUIYouthPlayerStatusSkills::update()
{
    const auto& player = static_cast<const Data_youthplayer&>(*shownPlayer());
    int nRow = 0;
    for (const Skill& skill : Skills)
        showSkill(*_skills, nRow++, player.*skill.value, std::floor(player.*skill.value) + 1);
    // Beside a skill of exactly 5 stands 6, the next level, but beside experience of exactly 5 another 5.
    showSkill(*_experience, 0, player.prop_experience, std::ceil(player.prop_experience));
    // The table is hidden if all skills are 0. Unknown ones are -1, and stand there as "?".
    _skills->bIsVisible(std::ranges::any_of(Skills, [&](const Skill& skill) { return player.*skill.value != 0; }));
    _txtStrength->setText(GLocale::getLang(u"label_base_short"_s) + u' ' + UtilsPlayer::getStrengthNumber(player));
    _txtDescription->setLocaText(
        u"text_playerskills"_s,
        Value::record({{u"playername"_s, UtilsPlayer::getName(player, UtilsPlayer::WithoutNickname)},
                       {u"playertype"_s, UtilsPlayer::getPosition(player)}}));
    _txtDescription->move(Unset, (DescriptionHeight - _txtDescription->height()) / 2, Rounded);
}
