/*
 * Holds the table of youth attributes, which joins the name, label and width of a column with the
 * function that makes its cell from a player. The small helpers above the table turn a raw field
 * into a text, a circle or a picture, and a value that marks the unknown into a lock. A list goes
 * through all(), uses head() for the column and the cell function for each player.
 */
#include "elements/youth/YouthAttribute.h"

#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/WhiteHead.h"

namespace {

using Cell = CellYouthPlayerValue;

Cell image(const QString& sPath, double nScale, const Value& sort)
{
    return {.type = u"image"_s, .value = sPath, .sort = sort, .scale = nScale};
}

// The sort value -1 ranks a lock below the known figures, which start at 0.
Cell locked() { return image(u"icons/lock_closed.swf"_s, 0.5, -1); }

// Returns a number, as a text or as a circle that is filled that far; a lock if the club doesn't know it yet.
Cell figure(const QString& sType, double value)
{
    const double rounded = MathUtils::round(value);
    // The test uses the raw value. The sort value is rounded like the shown one, so players with
    // the same number rank as equal.
    return value >= 0 ? Cell{.type = sType, .value = rounded, .sort = rounded} : locked();
}
Cell text(double value) { return figure(u"text"_s, value); }
Cell circle(double value) { return figure(u"progress"_s, value); }
// Returns a tick if this third of the talent is known.
Cell talentThird(int progress) { return progress < 0 ? locked() : image(u"icons/checkmark_on.swf"_s, 0.5, progress); }

Cell nature(const Data_youthplayer& player)
{
    if (player.nature == u"-1")
        return locked();
    // The nature is the end of a language key, so a new one needs its own "label_" text. Sorting
    // goes by the nature itself, which keeps the order the same in each language.
    return {.value = GLocale::getLang(u"label_"_s + player.nature), .sort = player.nature};
}

Cell foot(const Data_youthplayer& player)
{
    return player.foot == u"-1" ? locked() : image(UtilsPlayer::getFootIcon(player.foot), 1, player.foot);
}

} // namespace

const std::vector<YouthAttribute>& YouthAttribute::all()
{
    using P = const Data_youthplayer&;
    // Built at the first call and then shared. The order here is the order of the columns, and the
    // talent must stay last, because the squad list takes its attributes from the front.
    static const std::vector<YouthAttribute> attributes = {
        {u"age", u"label_age", 100, [](P p) { return text(double(p.age)); }},
        {u"personality", u"label_personality", 150, nature, SortType::AsText},
        {u"foot", u"label_foot", 50, foot, SortType::AsText},
        {u"mental", u"label_mental", 100, [](P p) { return circle(p.prop_form); }},
        {u"xp", u"label_xp", 100, [](P p) { return circle(p.prop_experience); }},
        {u"keeping", u"label_keeping", 100, [](P p) { return text(p.prop_kep); }},
        {u"tackling", u"label_tackling", 100, [](P p) { return text(p.prop_def); }},
        {u"playmaking", u"label_playmaking", 100, [](P p) { return text(p.prop_mid); }},
        {u"wingplay", u"label_wingplay", 100, [](P p) { return text(p.prop_wng); }},
        {u"scoring", u"label_scoring", 100, [](P p) { return text(p.prop_off); }},
        {u"talent1", u"label_talent_1of3", 100, [](P p) { return talentThird(p.v_talent_progress_1); }},
        {u"talent2", u"label_talent_2of3", 100, [](P p) { return talentThird(p.v_talent_progress_2); }},
        {u"talent3", u"label_talent_3of3", 100, [](P p) { return talentThird(p.v_talent_progress_3); }},
    };
    return attributes;
}

ColumnParams YouthAttribute::head() const { return whiteHead(sLocaId, GUI_Enum_Alignment::CENTER, nSortType); }
