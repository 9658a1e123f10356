#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"
#include "look/controls/PanelRead.h"

class Data_private_message;
class GUI_KQ_Button;
class GUI_KQ_CheckBox;
class GUI_KQ_DataGridPageable;
struct MailFolder;

// A folder of mails, in pages. The player opens one, or deletes those that he ticks. The tap that ticks a mail also
// opens it. ElementEvent::SELECT_EVENT tells that he has tapped a mail, and MAIL_OPENED that it has come: a
// GameDataEvent with the whole mail. MAIL_DELETED tells that the open mail is gone.
class GUIMailsList : public GUIElement {
public:
    static constexpr Literal MAIL_OPENED = u"mailOpened";
    static constexpr Literal MAIL_DELETED = u"mailDeleted";

    GUIMailsList(Sprite* spParent, const MailFolder& folder) : GUIElement(spParent), _folder(folder) {}

    void load(int nPage = 0);
    // Returns the page that is on its way, or else the one that is shown.
    int nWantedPage() const;
    // Deselects the open mail. Called when one of another folder is opened.
    void deselect();

protected:
    void build() override;

private:
    void buildTools();
    void onPage(const Ref<DataVect>& rows);
    // Puts the mails of a page into the list. nFound tells how many there are in the whole folder.
    void fill(const QList<Ref<Data_private_message>>& mails, int nPage, int nFound);
    void onNoPage();
    void onPrevious();
    void onNext();
    void onNews();
    Value rowOf(const Ref<Data_private_message>& mail) const;

    void onRow();
    void onMail(const Ref<DataVect>& rows);

    // Calls the function for the box of each mail on the page.
    template <class Do>
    void forEachBox(Do what) const;
    QList<qint64> ticked() const;
    // Sets the delete button by what is ticked, and takes the tick from the box "all" if a mail lacks its own.
    void updateTools();
    void onAll();
    void onDelete();
    void onDeleted(const QList<qint64>& ids);

    const MailFolder& _folder;
    Ref<GUI_KQ_DataGridPageable> _grid;
    Ref<GUI_KQ_CheckBox> _boxAll;
    Ref<GUI_KQ_Button> _btnDelete;
    PanelRead _pageRead;
    // The page that was asked for last.
    int _nAsked = 0;
    PendingRead _mailRead;
    // The id of the mail that the player has tapped last.
    qint64 _nTapped = 0;
    PendingWrite _deleteCall;
};
