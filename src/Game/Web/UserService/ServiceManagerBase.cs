using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>
/// The one door to the platform's user service. It also holds what the account service knows this device by, and the date
/// of the last notice, on their way to and from the save file.
/// </summary>
public abstract partial class ServiceManagerBase<T, Service, AccountType> : Singleton<T>, IDisposable
    where T : ServiceManagerBase<T, Service, AccountType>, new()
    where Service : IService, new()
    where AccountType : IAccount
{
    readonly Service service = new();
    RequestStatus requestStatus;
    readonly Listeners tokenUpdate = new();
    readonly Listeners availability = new();
    string? uuid;
    string? friendCode;
    string? lastNotificationDate;

    protected ServiceManagerBase() => service.Initialize();

    public delegate void OnSuccessHandler(AccountType account);

    public delegate void OnFailureHandler(Error error);

    /// <summary>After every connection request, when its own caller has heard.</summary>
    public static event OnSuccessHandler onTokenUpdateSuccess
    {
        add => Instance.tokenUpdate.Success += value;
        remove => Instance.tokenUpdate.Success -= value;
    }

    public static event OnFailureHandler onTokenUpdateFailure
    {
        add => Instance.tokenUpdate.Failure += value;
        remove => Instance.tokenUpdate.Failure -= value;
    }

    /// <summary>After every availability check, when its own caller has heard.</summary>
    public static event OnSuccessHandler onCheckNetworkAvailabilitySuccess
    {
        add => Instance.availability.Success += value;
        remove => Instance.availability.Success -= value;
    }

    public static event OnFailureHandler onCheckNetworkAvailabilityFailure
    {
        add => Instance.availability.Failure += value;
        remove => Instance.availability.Failure -= value;
    }

    public enum RequestStatus
    {
        NotSignIn = 0,
        Requesting = 1,
        Completed = 2,
    }

    public static RequestStatus Status
    {
        get => Instance.requestStatus;
        set => Instance.requestStatus = value;
    }

    public static Service GetService() => Instance.service;

    public static AccountType GetAccount() => (AccountType)GetService().GetAccount();

    public static string? GetUUID_Vyx() => Instance.uuid;

    public static void SetUUID_Vyx(string? uuid) => Instance.uuid = uuid;

    /// <summary>Null or empty while this device is not registered.</summary>
    public static string? GetFriendCode_Vyx() => Instance.friendCode;

    public static void SetFriendCode_Vyx(string? friendCode) => Instance.friendCode = friendCode;

    public static string? GetLastNotificationDate() => Instance.lastNotificationDate;

    public static void SetLastNotificationDate(string? date) => Instance.lastNotificationDate = date;

    public static void SetupUserAsync(Action? onSuccess, Action<Error>? onFailure) => Start(GetService().Setup(), null, error =>
    {
        Status = error is null ? RequestStatus.Completed : RequestStatus.NotSignIn;
        if (error is { } failure) onFailure?.Invoke(failure);
        else onSuccess?.Invoke();
    });

    /// <summary>Answers once, in the next frame at the earliest; never, if a living object is given and is destroyed before.</summary>
    public static void RequestNetworkConnectionAsync(
        RequestNetworkMode requestMode, SceneObject? disposeObject, OnSuccessHandler? onSuccess, OnFailureHandler? onFailure) =>
        Start(Later(GetService().RequestNetworkConnection(requestMode)), disposeObject.OrNull(),
            Instance.tokenUpdate.After(onSuccess, onFailure));

    /// <inheritdoc cref="RequestNetworkConnectionAsync"/>
    public static void CheckNetworkAvailabilityAsync(SceneObject owner, OnSuccessHandler? onSuccess, OnFailureHandler? onFailure) =>
        Start(Later(GetService().CheckNetworkAvailabity()), owner, Instance.availability.After(onSuccess, onFailure));

    public static void CheckNetworkAvailabilityAsync(Component owner, OnSuccessHandler? onSuccess, OnFailureHandler? onFailure) =>
        CheckNetworkAvailabilityAsync(owner.Owner, onSuccess, onFailure);

    public void Dispose()
    {
        service.Terminate();
        GC.SuppressFinalize(this);
    }

    /// <summary>A caller finishes entering its waiting state before it is answered, on a quick platform as on a slow one.</summary>
    static IEnumerator Later(IEnumerator steps)
    {
        yield return null;
        yield return steps;
    }

    static void Start(IEnumerator steps, SceneObject? owner, Action<Error?> ended) =>
        Current.World.Routines.Start(Guard(steps, owner, ended));

    /// <summary>Steps a routine of the service, nested ones too, so that what it throws becomes its answer.</summary>
    static IEnumerator Guard(IEnumerator steps, SceneObject? owner, Action<Error?> ended)
    {
        var nested = new Stack<IEnumerator>([steps]);
        Error? error = null;
        while (error is null && nested.TryPeek(out var current))
        {
            if (owner is not null && !owner.Exists()) yield break;
            if (!TryStep(current, ref error)) nested.Pop();
            else if (current.Current is IEnumerator inner) nested.Push(inner);
            else yield return current.Current;
        }
        ended(error);
    }

    static bool TryStep(IEnumerator steps, ref Error? error)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception e)
        {
            error = UserServiceException.GetErrorCode(e);
            return false;
        }
    }

    sealed class Listeners
    {
        internal OnSuccessHandler? Success { get; set; }

        internal OnFailureHandler? Failure { get; set; }

        /// <summary>Tells a request's own caller how it has ended, and then all who listen.</summary>
        internal Action<Error?> After(OnSuccessHandler? onSuccess, OnFailureHandler? onFailure) => error =>
        {
            if (error is { } failure) (onFailure + Failure).Tell(Current.Log, hear => hear(failure));
            else (onSuccess + Success).Tell(Current.Log, hear => hear(GetAccount()));
        };
    }
}
