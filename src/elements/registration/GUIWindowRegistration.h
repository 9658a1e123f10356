#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class GUICheckBox;
class GUIEmployeePortrait;
class GUIInfoContainer;
class GUIInfoContextContainer;
class GUIUserInputField;
class GUIUserInputPassword;
class GUI_KQ_Button;
class TextLinkEvent;

// The window in which the player makes a temporary account his own. He chooses the names of his manager and his club
// and, in the wide form of the window, a password and an e-mail address. The gateway judges each of them as soon as it
// is typed. When the account is registered, the window tells so by ElementEvent::COMPLETE_EVENT and closes.
//
// Windows that ask for only some of this derive from it. They replace functions that build a part, which run in the
// order in which they are declared.
class GUIWindowRegistration : public GUI_KQ_Window {
public:
    // The value for bWithPassword: the window has its wide form, which also asks for a password and an e-mail address.
    // Without them the player would lose his club when he logs out.
    static constexpr bool WithPassword = true;

    explicit GUIWindowRegistration(bool bWithPassword = false) : _bWithPassword(bWithPassword) {}

    // Opens the window for a player who has no password yet. The cursor stands in the field for it.
    static Ref<GUIWindowRegistration> secureAccount();

    // Sets the text that the mentor says.
    void setInfo(const QString& sLocaId, const Value& oReplace = Value::record());
    // Puts the cursor into the field for the password, if there is one.
    void setPasswordFocus();

protected:
    // The margin around the columns, which begin below the mentor.
    static constexpr double MARGIN = 24;
    static constexpr double COLUMNS_Y = 152;
    static constexpr double CONT_MANAGER_HEIGHT = 202;
    virtual double CONT_MANAGER_WIDTH() const;

    void constructed() override;
    void init() override;
    void build() override;
    virtual void buildHeader();
    virtual void buildManagerContent();
    // Adds the field for the manager's name at the top of its column, which has room for nFields.
    void buildManagerName(int nFields);
    virtual void onManagerNameChanged();
    // Drops the check that is on its way if it is about this field, whose text has changed since.
    void dropCheckOf(const GUIUserInputField* field);
    // Makes a panel for fields. Without a width it is as wide as the manager's.
    Ref<GUIInfoContainer> makeColumn(double nHeight, double x = MARGIN, double nWidth = Unset) const;
    virtual void buildAccountContent();
    // Builds the column for password and e-mail address. What is needed is marked as mandatory.
    void buildAccountColumn(double x, double nWidth, double nHeight, double nFieldWidth, bool bPasswordNeeded,
                            bool bEmailNeeded);
    virtual void buildFooter();
    void buildButton(const QString& sLocaId);
    // Fills in what the account has already, and locks the fields that the player can't change. It is the last step of
    // build(), so subclasses also put the cursor into a field here.
    virtual void disableElements();

    virtual void onRegistrationButtonClicked();
    // Sends the whole form. The answer to a check of a single field is not awaited any more.
    void submit(const Order& form, const QString& sLoading = u"registration"_s);
    virtual void onRegistered();
    virtual void onRegistrationFailed(const Ref<DataVect>& records);

    // Whether the window is built at once. If subclasses switch this off in their constructors, they size the window
    // themselves.
    bool bInstantBuild = true;
    // Whether the window asks for the e-mail address in a narrow form, whatever the constructor was told. Subclasses
    // that set this add the columns that they need.
    bool bForceEmailRegistration = false;
    // The name for the wait while a field is checked.
    QString sCheckLoading = u"checkRegistrationData"_s;

    Ref<GUIEmployeePortrait> _portrait;
    Ref<GUIInfoContextContainer> _contextInfo;
    Ref<GUIInfoContainer> _contManager;
    Ref<GUIUserInputField> _inputManagerName;
    Ref<GUIUserInputField> _inputClubName;
    // The column with password and e-mail address, and its fields. They are nullptr in a window that does not ask for
    // these.
    Ref<GUIInfoContainer> _contAccount;
    Ref<GUIUserInputPassword> _inputPassword;
    Ref<GUIUserInputField> _inputEmail;
    Ref<GUICheckBox> _cbNewsletter;
    Ref<GUI_KQ_Button> _btnRegistration;

private:
    // Whether the window has a second column, with password and e-mail address, beside that of the names.
    bool bIsWide() const { return _bWithPassword && !bForceEmailRegistration; }

    void onClubNameChanged();
    void onPasswordChanged();
    void onEmailChanged();
    // Asks the gateway whether it would accept what the field holds. A check that is still on its way is dropped.
    void check(const GUIUserInputField* field, const Ref<RPCRequest>& judgement);
    void onDataCheckPassed(const Ref<DataVect>& records);
    void onDataCheckFailed(const Ref<DataVect>& records);

    // Returns whether the club's name can be sent. If not, its field says what is wrong.
    bool preCheckClubName() const;
    // Returns whether the whole form can be sent. If not, the first wrong field says what is wrong.
    bool checkInput() const;
    bool bAsksForPassword() const;
    // Whether the e-mail address is mandatory. While the account has no password, that is mandatory instead.
    static bool bNeedsEmail();
    // Returns the field that the gateway names; the club's one if it names none that the client knows. A window without
    // that field gives nullptr.
    GUIUserInputField* fieldOf(const QString& sName) const;
    void onTermsClicked(const TextLinkEvent& event);

    const bool _bWithPassword;
    // Whether the player has typed a name for his club. Otherwise the form is sent without one, and the club keeps the
    // name that it has.
    bool _bClubNameChanged = false;
    // The check of a single field, and which one that is.
    PendingRead _rpcCheck;
    const GUIUserInputField* _checkedField = nullptr;
    PendingWrite _rpcRegistration;
};
