using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

/// <summary>Signs in with a UUID that the service hands out at the first time, and a fresh nonce each time.</summary>
public sealed class VyxLoginMBController : VyxLoginBaseController
{
    protected override void LoginExec() => GetEnv(() =>
    {
        if (string.IsNullOrEmpty(ServiceManager.GetFriendCode_Vyx()))
        {
            GetUUID();
            return;
        }
        Current.Log.Info("2回目以降のログイン");
        GetNonce();
    });

    protected override void LoginRegistered() => GetNonce();

    void GetUUID() => Ask(new VyxGetUUIDRequest(), body => new VyxGetUUIDResponse(body), answer =>
    {
        ServiceManager.SetUUID_Vyx(answer.UUID);
        Register(GetNonce);
    });

    void GetNonce() => Ask(new VyxGetNonceRequest(), body => new VyxGetNonceResponse(body), answer =>
    {
        VyxData.Instance.Nonce = answer.Nonce;
        Current.Log.Info("nonce取得完了");
        Login();
    });
}
