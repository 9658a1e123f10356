#include "elements/player/slides/GUIPlayerSkills.h"

#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataPlayer.h"
#include "look/controls/BareTable.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"

namespace {

struct Skill {
    Literal sIcon;
    Literal sLocaId;
    double Data_v_player::*value;
    // The value a week ago; 0 or not-a-number if it is not known.
    double Data_v_player::*weekly;
};

constexpr Rgb Grey = 0x676767;

// Returns the skills in the order of Gains.
const QList<Skill>& skills()
{
    using P = Data_v_player;
    static const QList<Skill> skills = {
        {u"icons/train_skill_keeping.swf", u"label_keeping", &P::prop_kep, &P::weekly_stat_kep},
        {u"icons/train_skill_tackling.swf", u"label_tackling", &P::prop_def, &P::weekly_stat_def},
        {u"icons/train_skill_playmaking.swf", u"label_playmaking", &P::prop_mid, &P::weekly_stat_mid},
        {u"icons/train_skill_passing.swf", u"label_wingplay", &P::prop_wng, &P::weekly_stat_wng},
        {u"icons/train_skill_scoring.swf", u"label_scoring", &P::prop_off, &P::weekly_stat_off},
        {u"icons/header_level.swf", u"label_xp", &P::prop_experience, &P::weekly_stat_experience}};
    return skills;
}

Rgb colorOfChange(double nValue, double nWeekly)
{
    const int now = wrapInt(nValue), before = wrapInt(nWeekly);
    if (before <= 0 || now == before)
        return Grey;
    return now > before ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_RED;
}

} // namespace

void GUIPlayerSkills::build()
{
    _table = bareTable(getContent(), std::floor(_height / double(skills().size())));
    _table->setSize(_width, _height);
    _table->addColumn(u"icon"_s, 0.1, classOf<GUIDataGridCell_Image>());
    _table->addColumn(u"name"_s, 0.32, classOf<GUIDataGridCell_TextBold>());
    _table->addColumn(u"bar"_s, 0.45, classOf<GUIDataGridCell_ValueBar>());
    _table->addColumn(u"value"_s, 0.13, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    for (const Skill& skill : skills())
        _table->addRow(Value::record({{u"icon"_s, CellImage{.sUrl = skill.sIcon, .nColor = Grey}},
                                      {u"name"_s, CellText{.sLocaId = skill.sLocaId}}}));
}

void GUIPlayerSkills::showStatDiff(const Data_v_player& player, const Gains& gains)
{
    for (std::size_t i = 0; i < gains.size(); ++i) {
        const Skill& skill = skills()[qsizetype(i)];
        const double nValue = player.*skill.value;
        // The footballer's value already includes the gain. Without it 32.3 - 0.3 would be shown as 31: as doubles they
        // are a little less than 32.
        constexpr double RoundingError = 1e-6;
        QString sText = QString::number(int(nValue - gains[i] + RoundingError));
        if (gains[i] != 0)
            sText += u" +"_s + Conversion::number(gains[i]);
        const Rgb nColor = gains[i] != 0 ? UtilsColor::COLOR_KQ_GREEN : colorOfChange(nValue, player.*skill.weekly);
        _table->setValue(u"bar"_s, int(i), nValue);
        _table->setValue(u"value"_s, int(i), CellText{.sText = sText, .nColor = nColor});
    }
}
