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
// The pages of the screen read it here and listen for changes. It lives as long as the login: who was dismissed is
// gone, though the player has left the screen before the answer.
class GUIEmployeeDataHandler : public EventDispatcher {
public:
    using Employees = QList<Ref<Data_employee>>;

    // The staff, the club's money or the rules are others now. However many news there were, it is told once.
    static constexpr Literal CHANGED = u"employeesChanged";
    // A call has begun or ended.
    static constexpr Literal BUSY = u"employeesBusy";

    // Lists that are only read when the player wants to see them.
    enum List { Applications, Aspirants, Lists, None = Lists };

    static GUIEmployeeDataHandler* getInstance() { return perLogin<GUIEmployeeDataHandler>(); }

    // From here on the list is kept up to date, until another one is wanted.
    void want(List list);
    // Whether the client knows the whole list; else there may be more.
    bool isComplete(List list) const;

    static Employees staff();
    // The newest come first.
    static Employees applications(const QString& sEmployeeType = {});
    static Employees aspirants();
    static Ref<Data_employee> inTraining();
    // Of all jobs, as far as is known, or of one.
    int nUnnoticed() const;
    static int nUnnoticed(const QString& sEmployeeType);

    // All kinds of jobs, in their order, and the one that the player looks at, on whichever page.
    static QStringList types();
    int nType() const { return _nType.value_or(0); }
    void nType(int nType) { _nType = nType; }
    QString sType() const { return types().value(nType()); }
    // Selects a type of employee. One that there is not changes nothing.
    void selectType(const QString& sEmployeeType);

    // Whether a call is on its way. Until its answer comes, no order is made.
    bool bIsBusy() const { return _reading.isRunning() || _writing.isRunning(); }
    void openApplication(const Ref<Data_employee>& applicant);
    void removeApplication(const Ref<Data_employee>& applicant);
    void hire(const Ref<Data_employee>& applicant);
    // Those who sell for the club are hired without an application, for stars. Hired once more, they stay longer.
    void hireUpgradeable(const QString& sEmployeeType);
    void fire(const Ref<Data_employee>& employee);
    // Offers more money or a longer contract; -1 for what the player has not chosen.
    void increaseSalary(const Ref<Data_employee>& employee, int nIncrease, int nBonus);
    // In place of another one who was trained for that job, or -1.
    void startTraining(const Ref<Data_employee>& employee, const QString& sRole, int nDuration,
                       int nAspirantOfSameTypeId);
    void abortTraining(const Ref<Data_employee>& employee);
    void advertise(const QString& sEmployeeType, int nSkill);

protected:
    void constructed() override;

private:
    void changed();
    void tell() { dispatchEvent(Event(CHANGED)); }
    void onOutdated(const GameNotificationEventCacheControlGetDataEmployee& event);
    void onResources();

    void load();
    void onStaff();
    void read(const Ref<RPCRequest>& request, const ResponseCallback& onResult);
    void onList(List list, const DataVect& records);
    void onReadFailed();

    // The leaver goes when it is done.
    void send(const Order& order, const Ref<Data_employee>& leaver = nullptr);
    void onRefused();
    void busy() { dispatchEvent(Event(BUSY)); }

    // std::nullopt before the player has chosen a job, or an application has.
    std::optional<int> _nType;
    List _wanted = None;
    std::array<bool, Lists> _bIsLoaded = {};
    // The server has had the client forget it, and it is not read anew yet.
    bool _bIsStaffMissing = false;
    PendingRead _reading;
    PendingWrite _writing;
    Timer _telling;
};
