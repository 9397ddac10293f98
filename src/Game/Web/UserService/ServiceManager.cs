using System.Collections;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>The platform's user service: it filters texts, and keeps what the account service knows this device by.</summary>
// WAITS: ServiceManagerBase
public sealed class ServiceManager : Singleton<ServiceManager>
{
    Func<string, Action<string, bool, bool>, IEnumerator>? customWordFilter;
    Action<string, bool, bool>? onFinishFilterHandler;
    string? uuid;
    string? friendCode;
    string? lastNotificationDate;

    // WAITS: ServiceManagerBase.SetupUserAsync
    public static void SetupUserAsync(Action? onSuccess, Action<ErrorCode>? onFailure) { }

    public static string? GetUUID_Vyx() => Instance.uuid;

    public static void SetUUID_Vyx(string? uuid) => Instance.uuid = uuid;

    public static string? GetFriendCode_Vyx() => Instance.friendCode;

    public static void SetFriendCode_Vyx(string? friendCode) => Instance.friendCode = friendCode;

    public static string? GetLastNotificationDate() => Instance.lastNotificationDate;

    public static void SetLastNotificationDate(string? date) => Instance.lastNotificationDate = date;

    public void SetWordFilter(Func<string, Action<string, bool, bool>, IEnumerator>? filter) => customWordFilter = filter;

    /// <summary>The handler gets the text, whether it was changed, and whether it held an improper word.</summary>
    public void SetOnFinishFilterHandler(Action<string, bool, bool>? callback) => onFinishFilterHandler = callback;

    // WAITS: ServiceManagerBase.FilterText
    public IEnumerator FilterText(string srcText)
    {
        var finish = onFinishFilterHandler ?? delegate { };
        if (string.IsNullOrEmpty(srcText) || customWordFilter is null) finish(srcText, false, false);
        else yield return customWordFilter(srcText, finish);
    }
}
