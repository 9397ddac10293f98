using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Step = Velmor.Game.WorldMap.WorldMapMenuStateRunner.Step;

namespace Velmor.Game.WorldMap;

/// <summary>Before the caravan travels on, the service is asked for its notice: once a day, whatever comes of it.</summary>
public sealed class WorldMapMenuInformationState : WorldMapMenuState
{
    /// <summary>The request whose answer is awaited.</summary>
    IWebApiRequestManager? request;

    static bool IsOutdated => NetworkManager.WebApi?.ForcedUpdateClient == true;

    public static bool IsNeedInformation() => DailyNotice.IsDue(ServiceManager.GetLastNotificationDate(), DateTime.Now);

    public static void SetLastNoticeDate() => ServiceManager.SetLastNotificationDate(DailyNotice.DayOf(DateTime.Now));

    public static bool IsShip() => CaravanPosition.IsShip(CaravanPosition.Read());

    /// <summary>The notice of the text language, if there is one for now.</summary>
    public static SystemInformationResponse? GetInformation() =>
        NetworkManager.Database?.System.Information is { } notices
        && notices.TryGetInformation(ApplicationController.Instance!.GetTextLanguage(), out var notice)
        && DailyNotice.IsCurrent(notice, NetworkManager.ServerTime) ? notice : null;

    public override void OnStateEnter()
    {
        UIController.SetInMenu(true);
        ctr.Hud.NoticeInviteWaits = true;
        if (IsShip() || WorldMapMenuController.IsFirstPlay || !IsNeedInformation())
        {
            Leave(Step.WAIT);
            return;
        }
        if (IsOutdated || NetworkManager.WebApi is not { } api)
        {
            OnFailed();
            return;
        }
        ConnectingDisplay.Display(isDialog: true);
        request = api.System.Information;
        request.OnResponse += OnResponseInformation;
        request.Send();
    }

    public override void OnStateExit()
    {
        UIController.SetInMenu(false);
        ctr.Hud.NoticeInviteWaits = false;
    }

    public void OnResponseInformation(IWebApiResult result)
    {
        StopListening();
        if (result.Code == ErrorCode.None && GetInformation() is { } notice) OnSuccess(notice);
        else OnFailed();
    }

    protected override void OnDestroyed() => StopListening();

    void StopListening()
    {
        if (request is null) return;
        request.OnResponse -= OnResponseInformation;
        request = null;
        ConnectingDisplay.Hide();
    }

    void OnSuccess(SystemInformationResponse response)
    {
        SetLastNoticeDate();
        ctr.ShowPadHelp(false);
        WorldMapAssetLoader.Instance!.InitInformation(response, CloseInformation);
    }

    void OnFailed()
    {
        if (IsOutdated) WorldMapDialogs.Tell(SystemText.A15, GiveUpForToday);
        else GiveUpForToday();
    }

    void GiveUpForToday()
    {
        SetLastNoticeDate();
        Leave(Step.WAIT);
    }

    void CloseInformation() => Leave(Panel.Owner.Active ? Step.SELECT : Step.WAIT);

    void Leave(Step step)
    {
        if (!IsRunning) return;
        GoTo(step);
        ctr.ShowPadHelp(true);
    }
}
