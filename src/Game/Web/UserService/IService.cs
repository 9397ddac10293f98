using System.Collections;

namespace Velmor.Game.Web;

/// <summary>Why a connection is asked for.</summary>
public enum RequestNetworkMode
{
    NormalRequest = 0,
    FirstConnection = 1,
    StartSession = 2,
    FriendRequest = 3,
    Background = 5,
    VyxRequest = 6,
}

/// <summary>The player's account at the platform.</summary>
public interface IAccount
{
    void Init();

    void Clear();

    bool IsEnabled();

    bool IsRestriction();
}

/// <summary>What a platform knows of its user. A routine fails by throwing a <see cref="UserServiceException"/>.</summary>
public interface IService
{
    IAccount GetAccount();

    void Initialize();

    void Terminate();

    IEnumerator Setup();

    IEnumerator CheckNetworkAvailabity();

    IEnumerator RequestNetworkConnection(RequestNetworkMode requestMode);

    /// <summary>Calls back with the text, whether it was changed, and whether it held an improper word.</summary>
    IEnumerator FilterText(string text, Action<string, bool, bool> callback);

    IEnumerator AcquireNetworkConnection(bool isBackground, Action<bool> callback);
}
