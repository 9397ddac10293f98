/*
 * Gives a platform's service its defaults: routines that end at once and a filter that passes each
 * text unchanged. Only AcquireNetworkConnection must be written by the platform. A derived class
 * can record a failure in lastError and call ThrowException, which takes the record and throws it,
 * while the lock helpers guard work on the account with one shared lock.
 */
using System.Collections;

namespace Velmor.Game.Web;

/// <summary>A service in which everything succeeds at once; a platform overrides what it does otherwise.</summary>
public abstract class ServiceBase<AccountType> : IService where AccountType : IAccount, new()
{
    protected AccountType account = new();
    protected Error lastError = Error.None;

    readonly Lock lockObject = new();

    /// <summary>
    /// Runs before the constructor body of a derived class, which therefore finds the account
    /// initialised.
    /// </summary>
    protected ServiceBase() => account.Init();

    public virtual IAccount GetAccount() => account;

    public virtual void Initialize() { }

    public virtual void Terminate() { }

    public virtual IEnumerator Setup() => Nothing();

    public virtual IEnumerator CheckNetworkAvailabity() => Nothing();

    public virtual IEnumerator RequestNetworkConnection(RequestNetworkMode requestMode) => Nothing();

    public virtual IEnumerator FilterText(string text, Action<string, bool, bool> callback)
    {
        // Called when the routine is first advanced, not when FilterText is called.
        callback(text, false, false);
        yield break;
    }

    public abstract IEnumerator AcquireNetworkConnection(bool isBackground, Action<bool> callback);

    protected virtual Error GetLastError() => lastError;

    protected virtual void ClearError() => lastError = Error.None;

    /// <summary>Takes the recorded error away; without one, answers the alternative.</summary>
    protected Error GetInternalError(Error alternative)
    {
        // Read before clearing, so each error is reported once: a second call gets the alternative
        // unless something new was recorded.
        var recorded = GetLastError();
        ClearError();
        return recorded.IsSet ? recorded : alternative;
    }

    protected void ThrowException(Error alternative) => throw new UserServiceException(GetInternalError(alternative));

    /// <summary>For a platform that changes the account from another thread.</summary>
    protected void LockAction(Action<AccountType> action) => LockAction(() => action(account));

    protected void LockAction(Action action)
    {
        // The same thread may enter this lock again, so an action may itself use these helpers.
        lock (lockObject) action();
    }

    protected T LockFunction<T>(Func<AccountType, T> function) => LockFunction(() => function(account));

    protected T LockFunction<T>(Func<T> function)
    {
        lock (lockObject) return function();
    }

    static IEnumerator Nothing()
    {
        yield break;
    }
}
