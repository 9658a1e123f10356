#include "elements/player/slides/GUIPlayerHistoryCareer.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/BareTable.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPlayerHistoryCareer::init()
{
    GUIPlayerSlideBase::init();
    nRatioTopBottom(0.6);
}

void GUIPlayerHistoryCareer::build()
{
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_career"_s);
    // The lower part of the slide stays empty.
    infoContBottom()->hide();
}

void GUIPlayerHistoryCareer::clear()
{
    if (const Ref<GUIElement> content = std::exchange(_content, nullptr))
        content->destroy();
    _content = make<GUIElement>(infoContTop()->getContainer());
}

void GUIPlayerHistoryCareer::update()
{
    // Until the answer comes, the career of another footballer would stand here.
    const auto nPlayer = vDataPlayer()->v_id;
    if (std::exchange(_nPlayer, nPlayer) != nPlayer)
        clear();
    // The origin is known without the gateway.
    const auto onRefused = [this] { beginWithOrigin(); };
    _read.start([=] { return PlayerGateway::career(nPlayer); }, {this, &GUIPlayerHistoryCareer::onCareer},
                {this, onRefused}, u"getCareer"_s);
}

void GUIPlayerHistoryCareer::onCareer(const Ref<DataVect>& records)
{
    constexpr double Side = 16, Row = 17, BelowTable = 12;
    const double y = beginWithOrigin();
    const double h = infoContTop()->getContainerHeight() - y - BelowTable;
    // Each period comes as the value of a plain result.
    const QList<Ref<Data_result>> periods = records->getElements<Data_result>();
    const Ref<GUIDataGrid> table = bareTable(_content, Row);
    StyleGUIDataGrid& style = *table->styleGUIDataGrid();
    style.bHasScrollPane = double(periods.size()) * Row > h;
    drawRows(style);
    // From when until when reads as one, so that only the club has a line before it.
    style.bHasAdditionalCellSeperatorLines = style.bDottedCellSeperatorLines = true;
    style.aExcludeAdditionalCellSeparatorIndices = {1, 2};
    table->setSize(infoContTop()->getContainerWidth() - 2 * Side, h);
    table->move(Side, y);
    const auto text = classOf<GUIDataGridCell_Text>();
    table->addColumn(u"sFrom"_s, 0.22, text, aligned(GUI_Enum_Alignment::RIGHT));
    table->addColumn(u"sSep"_s, 0.06, text, aligned(GUI_Enum_Alignment::CENTER));
    table->addColumn(u"sUntil"_s, 0.22, text);
    table->addColumn(u"sClub"_s, 0.5, classOf<GUIDataGridCell_TextBold>());
    // Writes the day by UTC, which is the same wherever the player is.
    const auto date = [](qint64 nStamp) {
        constexpr bool AsDayOfUtc = true;
        return Conversion::stampToDateString(nStamp, Conversion::WithYear, AsDayOfUtc);
    };
    for (const Ref<Data_result>& result : periods) {
        const auto period = make<Data_player_career>();
        period->setData(result->value);
        table->addRow(Value::record(
            {{u"sFrom"_s, period->stamp_from ? date(period->stamp_from) : QString()},
             {u"sSep"_s, u"-"},
             {u"sUntil"_s, period->stamp_until ? date(period->stamp_until) : GLocale::getLang(u"label_today"_s)},
             {u"sClub"_s, period->club_name.isEmpty() ? GLocale::getLang(u"label_noclub"_s) : period->club_name}}));
    }
}

namespace {

struct Origin {
    Literal sIcon, sLocaId;
};

// Returns where the footballer has come from, if that is worth telling.
std::optional<Origin> originOf(const Data_player& player)
{
    if (player.top_player)
        return Origin{u"icons/top_player.swf", u"text_origin_topplayer"};
    if (UtilsPlayer::isBorrowed(player))
        return Origin{u"icons/loan_player.swf", u"text_origin_loanplayer"};
    if (player.v_own_player == 1)
        return Origin{u"menu/ab_youth.swf", u"text_your_youth"};
    return {};
}

} // namespace

double GUIPlayerHistoryCareer::beginWithOrigin()
{
    constexpr double Icon = 20, Side = 16, Top = 8, NoOriginHeight = 12, OriginHeight = 30;
    clear();
    // Only the records of a squad tell the origin. Those of the transfer market lack it.
    const auto* player = as<Data_player>(vDataPlayer().get());
    const std::optional<Origin> origin = player ? originOf(*player) : std::nullopt;
    if (!origin)
        return NoOriginHeight;
    const auto icon = make<GUIImage>(_content);
    icon->styleGUIImage()->bImageCentered = true;
    icon->setSize(Icon, Icon);
    icon->move(Side, Top);
    icon->loadImage(origin->sIcon);
    makeText(_content, {Side + Icon + 6, Top, infoContTop()->getContainerWidth() - 2 * Side - Icon - 6, Icon},
             colorText(UtilsColor::COLOR_GRAY_DARK), origin->sLocaId);
    return OriginHeight;
}
