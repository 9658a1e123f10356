#include "views/youth/screens/youthSquad/GUIYouthPlayerStatusSkills.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/BareTable.h"
#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

struct Skill {
    Literal sLocaId;
    double Data_youthplayer::*value;
};

constexpr double Margin = 20, DescriptionHeight = 48, StrengthHeight = 30;

const QList<Skill>& skills()
{
    using P = Data_youthplayer;
    static const QList<Skill> skills = {{u"label_keeping", &P::prop_kep},    {u"label_tackling", &P::prop_def},
                                        {u"label_playmaking", &P::prop_mid}, {u"label_wingplay", &P::prop_wng},
                                        {u"label_scoring", &P::prop_off},    {u"label_xp", &P::prop_experience}};
    return skills;
}

} // namespace

void GUIYouthPlayerStatusSkills::build()
{
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_skills"_s);
    KQSprite* box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth() - 2 * Margin;
    const double h = infoContTop()->getContainerHeight() - DescriptionHeight - StrengthHeight;
    _txtDescription = makeText(box, {Margin, 0, w}, colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().lineSpacing(3));
    _skills = bareTable(box, std::floor(h / double(skills().size())));
    _skills->setSize(w, h);
    _skills->move(Margin, DescriptionHeight);
    _skills->addColumn(u"sProp"_s, 0.36, classOf<GUIDataGridCell_TextBold>());
    _skills->addColumn(u"sFloor"_s, 0.12, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    _skills->addColumn(u"oBar"_s, 0.4, classOf<GUIDataGridCell_DoubleValueBar>());
    _skills->addColumn(u"nCeil"_s, 0.12, classOf<GUIDataGridCell_TextBold>());
    for (const Skill& skill : skills())
        _skills->addRow(Value::record({{u"sProp"_s, CellText{.sLocaId = skill.sLocaId}}}));
    const double yStrength = DescriptionHeight + h;
    makeText(box, {Margin + GUIDataGridCell::MARGIN, yStrength, w, StrengthHeight}, greyBoldText(),
             u"label_strength"_s);
    _txtStrength =
        makeText(box, {Margin, yStrength, w - GUIDataGridCell::MARGIN, StrengthHeight}, greyBoldText().large().right());
}

void GUIYouthPlayerStatusSkills::update()
{
    constexpr Rgb Next = 0x8C9397;
    const auto& player = static_cast<const Data_youthplayer&>(*shownPlayer());
    for (int i = 0; i < skills().size(); ++i) {
        const double nValue = player.*skills()[i].value, nLevel = std::floor(nValue);
        const bool bIsKnown = nValue >= 0;
        // Beside a skill of exactly 5 stands 6, the next level, but beside experience of exactly 5 another 5.
        const double nNext = skills()[i].value == &Data_youthplayer::prop_experience ? std::ceil(nValue) : nLevel + 1;
        const double nShare = bIsKnown ? (nValue - nLevel) * 100 : 0;
        _skills->setValue(u"sFloor"_s, i, bIsKnown ? QString::number(nLevel) : u"?"_s);
        _skills->setValue(u"oBar"_s, i, BarValues{.nStat = nShare, .nCurr = nShare});
        _skills->setValue(u"nCeil"_s, i, CellText{.sText = bIsKnown ? QString::number(nNext) : u"?"_s, .nColor = Next});
    }
    // The table is hidden if all skills are 0. Unknown ones are -1, and stand there as "?".
    _skills->bIsVisible(std::ranges::any_of(skills(), [&](const Skill& skill) {
        return skill.value != &Data_youthplayer::prop_experience && player.*skill.value != 0;
    }));
    // An unknown strength has its short name before it, so that the "?" isn't taken for that of a skill.
    const QString sStrength = UtilsPlayer::getStrengthNumber(player);
    _txtStrength->setText(player.strength > 0 ? sStrength : GLocale::getLang(u"label_base_short"_s) + u' ' + sStrength);
    _txtDescription->setLocaText(
        u"text_playerskills"_s,
        Value::record({{u"playername"_s, UtilsPlayer::getName(player, UtilsPlayer::WithoutNickname)},
                       {u"playertype"_s, UtilsPlayer::getPosition(player)}}));
    _txtDescription->move(Unset, (DescriptionHeight - _txtDescription->height()) / 2, Rounded);
}
