#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"
#include "runtime/value/Value.h"

class Data_employee;
class GameNotificationEventCacheControlGetDataEmployee;

// The staff as its screen sees it: who works for the club, who would like to, and what the player decides about them.
// The pages of the screen read it here and listen for changes. It lives as long as the login: an employee who was
// dismissed has to leave the staff even if the player has left the screen before the answer.
class GUIEmployeeDataHandler : public EventDispatcher {
public:
    using Employees = QList<Ref<Data_employee>>;

    // Tells that the staff, the club's money or the rules have changed: once for all news that come together.
    static constexpr Literal CHANGED = u"employeesChanged";
    // Tells that a call has begun or ended.
    static constexpr Literal BUSY = u"employeesBusy";

    // Lists that are only read when the player wants to see them. Aspirants are former footballers who can be trained
    // for a job.
    enum List { Applications, Aspirants, NumLists, None = NumLists };

    static GUIEmployeeDataHandler* getInstance() { return perLogin<GUIEmployeeDataHandler>(); }

    // Keeps the list up to date from now on, until another one is wanted.
    void want(List list);
    // Whether the client has the whole list.
    bool isComplete(List list) const;

    static Employees staff();
    // Returns the applications, the newest first: of all jobs, or of one.
    static Employees applications(const QString& sEmployeeType = {});
    static Employees aspirants();
    static Ref<Data_employee> inTraining();
    // Returns the number of applications that the player has not looked at: of all jobs, as far as is known, or of one.
    int nUnnoticed() const;
    static int nUnnoticed(const QString& sEmployeeType);

    // Returns all kinds of jobs, in their order. nType() is the one that the player looks at, on whichever page.
    static QStringList types();
    int nType() const { return _nType.value_or(0); }
    void nType(int nType) { _nType = nType; }
    QString sType() const { return types().value(nType()); }
    // Selects a job by its type. An unknown type changes nothing.
    void selectType(const QString& sEmployeeType);

    // Whether a call is on its way. Until its answer comes, no order is made.
    bool bIsBusy() const { return _reading.isRunning() || _writing.isRunning(); }
    void openApplication(const Ref<Data_employee>& applicant);
    void removeApplication(const Ref<Data_employee>& applicant);
    void hire(const Ref<Data_employee>& applicant);
    // Hires an employee for the merchandise, without an application and for stars. Hired once more, he stays longer.
    void hireUpgradeable(const QString& sEmployeeType);
    void fire(const Ref<Data_employee>& employee);
    // Offers a raise, a bonus or both. The numbers are indexes in the employee's lists of offers; -1 stands for what
    // the player has not chosen.
    void increaseSalary(const Ref<Data_employee>& employee, int nIncrease, int nBonus);
    // Trains an employee for a job. nReplacedId is the aspirant who was trained for that job before, and has to go; -1
    // for none.
    void startTraining(const Ref<Data_employee>& employee, const QString& sRole, int nDuration, qint64 nReplacedId);
    void abortTraining(const Ref<Data_employee>& employee);
    void advertise(const QString& sEmployeeType, int nSkill);

protected:
    void constructed() override;

private:
    // Dispatches CHANGED soon, and only once for all calls until then.
    void tellSoon();
    void tellNow();
    void onOutdated(const GameNotificationEventCacheControlGetDataEmployee& event);
    void onResources();
    void selectNewestLetter();

    // Reads what is wanted and not here yet, one call after the other.
    void load();
    void onStaff();
    void read(const Ref<RPCRequest>& request, const ResponseCallback& onResult);
    void onList(List list, const DataVect& records);
    void onReadFailed();

    // Sends the order. When it is done, the leaver, if there is one, is taken from all lists.
    void send(const Order& order, const Ref<Data_employee>& leaver = nullptr);
    void onRefused();
    void tellBusy() { dispatchEvent(Event(BUSY)); }

    // The index of the selected job; std::nullopt before the player, or an application, has chosen one.
    std::optional<int> _nType;
    // The application that is just being deleted.
    Ref<Data_employee> _deletedLetter;
    List _wanted = None;
    std::array<bool, NumLists> _bIsLoaded = {};
    // Whether the staff has to be read anew, because the server has had the client forget it.
    bool _bIsStaffMissing = false;
    PendingRead _reading;
    PendingWrite _writing;
    Timer _telling;
};
