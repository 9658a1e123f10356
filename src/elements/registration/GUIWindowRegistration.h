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

// Here the player makes a temporary account his own: he chooses the names of his manager and his club and, in the wide
// form of the window, a password and an e-mail address. The gateway judges each of them as soon as it is typed. When
// the account is registered, the window tells so by ElementEvent::COMPLETE_EVENT and closes.
//
// Windows that ask for only some of this derive from it. They replace functions that build a part, which run in the
// order in which they are declared.
class GUIWindowRegistration : public GUI_KQ_Window {
public:
    // Makes the window. With bIsMobileLogOut it asks for password and address, because the player would otherwise lose
    // his club when he logs out.
    explicit GUIWindowRegistration(bool bIsMobileLogOut = false) : _bIsMobileLogOut(bIsMobileLogOut) {}

    // Asks a player who has no password yet for one.
    static Ref<GUIWindowRegistration> secureAccount();

    // Sets the text that the mentor says.
    void setInfo(const QString& sLocaId, const Value& oReplace = Value::record());
    // Lets the player type his password first, if the window asks for one.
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
    // Adds the field for the manager's name to the column, which has so many fields.
    void buildManagerName(int nFields);
    Ref<GUIInfoContainer> makeColumn(double nHeight, double x = MARGIN, double nWidth = Unset) const;
    virtual void buildAccountContent();
    void buildAccountColumn(double x, double nWidth, double nHeight, double nFieldWidth, bool bPasswordNeeded,
                            bool bEmailNeeded);
    virtual void buildFooter();
    void buildButton(const QString& sLocaId);
    // Shows what the account has already, and locks what can't be changed.
    virtual void disableElements();

    virtual void onRegistrationButtonClicked();
    // Sends the whole form. From then on only its answer counts, and no longer those to the single fields.
    void submit(const Order& form, const QString& sLoading = u"registration"_s);
    virtual void onRegistered();
    virtual void onRegistrationFailed(const Ref<DataVect>& records);

    // Whether the window is built at once. If subclasses switch this off in their constructors, they size the window
    // themselves.
    bool bInstantBuild = true;
    // Keeps the window from its wide form.
    bool bForceEmailRegistration = false;

    Ref<GUIEmployeePortrait> _portrait;
    Ref<GUIInfoContextContainer> _contextInfo;
    Ref<GUIInfoContainer> _contManager;
    Ref<GUIUserInputField> _inputManagerName;
    Ref<GUIUserInputField> _inputClubName;
    // The three parts that only the wide form has.
    Ref<GUIInfoContainer> _contAccount;
    Ref<GUIUserInputPassword> _inputPassword;
    Ref<GUIUserInputField> _inputEmail;
    Ref<GUICheckBox> _cbNewsletter;
    Ref<GUI_KQ_Button> _btnRegistration;

private:
    bool bIsWide() const { return _bIsMobileLogOut && !bForceEmailRegistration; }

    void onManagerNameChanged();
    void onClubNameChanged();
    void onPasswordChanged();
    void onEmailChanged();
    void check(const Ref<RPCRequest>& judgement);
    void onDataCheckPassed(const Ref<DataVect>& records);
    void onDataCheckFailed(const Ref<DataVect>& records);

    // Checks the fields before anything is sent. Each check says in its field what is wrong.
    bool preCheckClubName() const;
    bool checkInput() const;
    bool bAsksForPassword() const;
    static bool bNeedsEmail();
    // Returns the field by the gateway's name for it. The club's field stands for names that the client does not know.
    GUIUserInputField* fieldOf(const QString& sName) const;
    void onTermsClicked(const TextLinkEvent& event);

    const bool _bIsMobileLogOut;
    bool _bClubNameChanged = false;
    // The check on its way; of the three only the one begun last counts.
    PendingRead _rpcCheck;
    PendingWrite _rpcRegistration;
};
