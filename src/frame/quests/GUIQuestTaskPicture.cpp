#include "frame/quests/GUIQuestTaskPicture.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/registration/AccountController.h"
#include "elements/registration/GUIWindowEmailRegistration.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/quests/GUIWindowQuestManagerName.h"
#include "game/records/DataClub.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"

namespace {

// The quests with a button, by their ids.
enum AccountQuest { Register = 16, ConfirmEmail = 39, EnterEmail = 40, NameManager = 41 };

} // namespace

QString GUIQuestTaskPicture::path(const Data_club_quest& quest, int nTask)
{
    return AssetsTutorial.path(quest.data_quest->name.toUpper() + u"_TASK"_s + QString::number(nTask + 1));
}

void GUIQuestTaskPicture::build()
{
    constexpr double TrophyRatio = 0.854;
    _height = 0;
    if (const QString sPath = path(*_quest, _nTask); !sPath.isNull())
        return buildPicture(sPath, _quest->vSubTasks[_nTask]->v_ratio);
    if (_quest->data_quest->name == u"tutorial_trophy")
        return buildPicture(DataStorage::dataAccount()->v_is_topmanager ? u"tutorial/tutorial_trophy_tm.swf"_s
                                                                        : u"tutorial/tutorial_trophy_starter.swf"_s,
                            TrophyRatio);
    buildButton();
}

void GUIQuestTaskPicture::buildPicture(const QString& sPath, double nRatio)
{
    _height = std::round(_width * nRatio);
    _picture = make<GUIImage>(this);
    // The picture is not shared with others, since the texts are written into parts of it.
    _picture->styleGUIImage()->bUseSimpleLoader = true;
    _picture->setSize(_width, _height);
    _picture->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIQuestTaskPicture::onPicture});
    _picture->loadImage(sPath);
}

// Writes the texts into the picture, which has none of its own and so serves all languages. It has places for those that
// say where to tap.
void GUIQuestTaskPicture::onPicture()
{
    const QList<QString> items =
        UtilsTutorial::getLabel(int(_quest->data_quest->id()), _quest->vSubTasks[_nTask]->task_id);
    for (int i = 0; i < items.size(); ++i) {
        const QString sPlace = u"text"_s + QString::number(i + 1);
        if (auto* place = as<Sprite>(_picture->spImage()->descendantByName(sPlace)))
            write(place, items[i]);
    }
}

void GUIQuestTaskPicture::write(Sprite* place, const QString& sItem) const
{
    const QSizeF room = place->drawnSize();
    const auto text = makeText(place, {0, 0, room.width(), room.height()}, greyBoldText().center());
    // An item is the key of a text, or the text itself.
    text->setText(sItem.startsWith(u"label_"_s) ? GLocale::getLang(sItem) : sItem);
    text->fitInto(room.height());
}

void GUIQuestTaskPicture::buildButton()
{
    QString sLabel;
    switch (_quest->data_quest->id()) {
    case Register:
        sLabel = u"label_register_caps"_s;
        break;
    case ConfirmEmail:
        sLabel = u"label_ack_caps"_s;
        break;
    case EnterEmail:
        sLabel = u"label_enter_caps"_s;
        break;
    case NameManager:
        sLabel = _bIsInLog ? u"label_register_caps"_s : u"label_entername_caps"_s;
        break;
    default:
        return;
    }
    const auto button = makeButton(this, {}, sLabel, {this, &GUIQuestTaskPicture::onButton});
    button->move((_width - button->width()) / 2, 0, Rounded);
    _height = button->height();
}

void GUIQuestTaskPicture::onButton()
{
    switch (_quest->data_quest->id()) {
    case Register:
        // The registration asks for a password: only that keeps the club when the phone is lost.
        make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
        break;
    case ConfirmEmail:
        AccountController::buildEmailValidationPopup();
        break;
    case EnterEmail:
        make<GUIWindowEmailRegistration>();
        break;
    default:
        make<GUIWindowQuestManagerName>(_quest);
    }
    dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this));
}
