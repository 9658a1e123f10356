/*
 * Builds a panel with a portrait, a note mark and a table of facts, and in the derived class a
 * strip with the talent at the bottom. build() creates the empty parts and setData() fills them
 * through the virtual update(), so the panel must be built before it gets a footballer. Newer rows
 * from the PlayerWatch come in through setData() as well, while news of a club change only the
 * portrait's shirt. update() reads the row unchecked and needs a footballer.
 */
#include "elements/player/info/GUIPlayerInfo.h"

#include "core/datas/SameRecord.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cards/CardMasks.h"
#include "elements/player/PlayerWatch.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataYouth.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUITalentBar.h"
#include "look/controls/MakeButton.h"

static constexpr double Top = 8, PortraitX = 12;

void GUIPlayerInfoBase::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding = Rounding(0, 0, 3, 3);
}

void GUIPlayerInfoBase::build()
{
    constexpr int Facts = 6;
    constexpr double BelowFacts = 4;
    GUI_KQ_Content::build();
    // Comes before the table, whose place and width follow from the portrait's width.
    buildPortrait();
    const double xFacts = _portrait->width() + 2 * PortraitX;
    // The rows share the height that is left, rounded down to whole pixels. With a height of 200
    // and a foot of 40, (200 - 40 - 8 - 4) / 6 = 24.67 gives rows of 24.
    const double nRow = std::floor((_height - footHeight() - Top - BelowFacts) / Facts);
    _facts = bareTable(getContainer(), nRow);
    drawRows(*_facts->styleGUIDataGrid());
    _facts->setSize(_width - xFacts - PortraitX, Facts * nRow);
    _facts->move(xFacts, Top);
    _facts->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_Text>());
    _facts->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_TextBold>());
    // The order of these keys must match the order of the values in update(), which fills the rows
    // by their number.
    for (const Literal key : std::initializer_list<Literal>{u"label_birthday", u"label_height", u"label_personality",
                                                            u"label_position", u"label_foot", u"label_strength"})
        _facts->addRow(Value::record({{u"key"_s, CellText{.sLocaId = key}}}));

    _watch = make<PlayerWatch>(Callback<Ref<Data>>{this, &GUIPlayerInfoBase::onPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIPlayerInfoBase::onClub});
}

void GUIPlayerInfoBase::buildPortrait()
{
    constexpr double Note = 22;
    constexpr int TapArea = 40;
    // A panel of 300 by 200 gets a portrait of 84 by 125.
    const double w = std::floor(_width / 3 - 16), h = std::floor(_height * 2 / 3 - Top);
    _portrait = GUIPlayerPortrait::framed(getContainer(), {PortraitX, Top, w, h});

    _note = make<GUIImage>(getContainer());
    _note->name(u"note"_s);
    _note->styleGUIImage()->bEnableDropShadow = true;
    _note->setSize(Note, Note);
    // The mark sticks out of the portrait's upper right corner, by 3 to the right and by 4 at the
    // top.
    _note->move(PortraitX + w + 3 - Note, Top - 4);
    _note->setClickable(true, TapArea);
    _note->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPlayerInfoBase::onNote});
}

void GUIPlayerInfoBase::setData(const Ref<Data_v_player_master>& player, bool bForceUpdate)
{
    // Compared before _player is replaced. The new row is kept and watched even if nothing is
    // drawn, so player() returns the latest one.
    const bool bIsNew = !sameRecord(player, _player);
    _player = player;
    _watch->watch(player);
    if (bIsNew || bForceUpdate)
        update();
}

void GUIPlayerInfoBase::update()
{
    const Data_v_player_master& player = *_player;
    // What is not known yet of a youth player is below 0, or the text "-1". It is shown as "?".
    const QString sUnknown = u"-1"_s, sHidden = u"?"_s;
    const QString sHeight = player.height < 0 ? sHidden : Conversion::height(double(player.height));
    const QString sNature = player.nature == sUnknown ? sHidden : GLocale::getLang(u"label_"_s + player.nature);
    const QString sFoot = player.foot == sUnknown ? sHidden : Mapping::mapPlayerFootToFootLabel(player.foot);
    constexpr bool WithAge = true;
    int nRow = 0;
    for (const QString& sValue : {UtilsPlayer::getBirthday(player, WithAge), sHeight, sNature,
                                  UtilsPlayer::getPosition(player), sFoot, UtilsPlayer::getStrength(player)})
        _facts->setValue(u"value"_s, nRow++, CellText{.sText = sValue});
    _portrait->setData(player.v_pic_url, UtilsPlayer::getJerseyColorByPlayer(player));
    if (player.v_note.isEmpty())
        _note->clear();
    else
        _note->loadImage(u"icons/notes_indicator.swf"_s);
    _note->bIsVisible(!player.v_note.isEmpty());
}

void GUIPlayerInfoBase::onPlayer(const Ref<Data>& player)
{
    // The watch passes on rows of the footballer who is shown already. Without the force setData()
    // would keep such a row but not draw it.
    constexpr bool ForceUpdate = true;
    setData(as<Data_v_player_master>(player), ForceUpdate);
}

void GUIPlayerInfoBase::onClub(const GameNotificationEventClub& event)
{
    // The footballer's row has not changed, so only the shirt is drawn anew. His position decides
    // whether he gets the colours for Rules::POSITION_KEP.
    if (_player && bIsUser)
        _portrait->setShirtData(
            UtilsPlayer::getJerseyColorByClub(*event.dataClub(), _player->position == Rules::POSITION_KEP));
}

void GUIPlayerInfoBase::onNote() { dispatchEvent(Event(PLAYER_NOTE_LINK)); }

void GUIPlayerInfo::build()
{
    constexpr double Side = 8, Button = 32, Bar = 18, Gap = 12;
    // Comes first, since the strip's contents are lined up with facts(). The base class calls
    // footHeight() and so ends the rows above the strip.
    GUIPlayerInfoBase::build();
    const double h = footHeight();
    const auto strip = make<GUI_KQ_Content>(getContainer());
    strip->styleGUIContent()->rounding = Rounding(0, 0, 3, 3);
    strip->styleGUI_KQ_Content()->colorGradDescrBG = {{0xDDDDDD}, {1}, {0}};
    strip->setSize(_width, h);
    strip->move(0, _height - h);
    KQSprite* content = strip->getContainer();

    // Centred in the strip: (40 - 32) / 2 leaves 4 above and below.
    _btnCard = makeButton<GUIPlayCardButton>(content, {Side, (h - Button) / 2}, {}, {this, &GUIPlayerInfo::onPlayCard});
    // The button has hidden itself if no card can be played here.
    _btnCard->bIsVisible(bShowTalentCardButton && _btnCard->bIsVisible());

    const auto text = [&](double x) {
        return makeText(content, {.x = x, .h = h}, colorText(UtilsColor::COLOR_GRAY_DARK).bold());
    };
    // The label keeps its distance from the left edge, 8 + 32 + 12 = 52, even if the button is
    // hidden.
    _txtTalent = text(Side + Button + Gap);
    _txtTalent->setLocaText(u"label_talent"_s);
    _talentBar = make<GUITalentBar>(content);
    // The bar needs its size before its width is read for the place of the talent's name.
    _talentBar->setSize();
    // The strip starts at the panel's left edge, so the x of the facts puts the bar in line with
    // them.
    _talentBar->move(facts()->x(), (h - Bar) / 2, Rounded);
    const double xName = facts()->x() + _talentBar->width() + Gap;
    _txtTalentName = text(xName);
    _txtTalentName->setSize(_width - xName - Side);
}

void GUIPlayerInfo::update()
{
    GUIPlayerInfoBase::update();
    _talentBar->setData(player());
    // Cards uncover the talent of a footballer. That of a youth player is uncovered by observing him.
    const bool bIsYouth = as<Data_youthplayer>(player().get());
    // A youth player's talent counts as known only if both the level and the name are there. With
    // level 3 and the name "-1" it is still unknown.
    const bool bIsKnown =
        bIsYouth ? player()->talent_level >= 0 && player()->talent != u"-1" : UtilsPlayer::isTalentUncovered(*player());
    // An unknown talent is "?" for a youth player and an empty text for others.
    _txtTalentName->setText(bIsKnown   ? GLocale::getLang(u"label_talent"_s + player()->talent)
                            : bIsYouth ? u"?"_s
                                       : QString());
    // The same text object serves one footballer after another, so the fitting gets the standard
    // size each time.
    if (bIsKnown)
        _txtTalentName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUIPlayerInfo::onPlayCard() { CardMasks::current().triggerMask(u"talent"_s, player()->id()); }
