using System.Collections;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Title;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using static Velmor.Game.Foundation.YieldoManager;

namespace Velmor.Game.Caravan;

/// <summary>Brings the selector of looks into the nest, and keeps it there for the next time.</summary>
public sealed class MonomaneLoader : SingletonSkrib<MonomaneLoader>
{
    const int SortingOrder = 1001;

    Routine? opening;

    bool monomaneUILoading => opening is { IsDone: false };

    public static unsafe int GetNowCaravanNo()
    {
        if (GameProxy.gameWork is null) Current.Log.Error("gameworkがnull");
        return CharaData.Chosen;
    }

    /// <summary>True for as long as the selector is on its way or open.</summary>
    public bool OpenMonomaneUI(bool show)
    {
        if (monomaneUILoading || UIController.monomane is { Owner.IsActive: true }) return true;
        UIController.SetInMenu(show);
        if (show)
        {
            opening = StartYieldo(Open(), DisposeMask.OnLoadScript | DisposeMask.OnResetGame);
            return true;
        }
        ActionIndicator.Instance?.Display(true, twoDispFlag: false);
        ActionIndicator.Instance?.Owner.Active = true;
        return false;
    }

    static void Closed(MonomaneUIController screen)
    {
        if (screen.IsChanged) FadeManager.Instance?.FadeOut_ZibNestReLoad();
        else UIController.toggleHUD?.ShowTown();
    }

    IEnumerator Open()
    {
        var isOpen = false;
        try
        {
            if (UIController.monomane is null) yield return ScreenSource.Monomane.Bring(Owner, Register);
            if (UIController.monomane is not { } screen) yield break;
            screen.Owner.Parent!.Active = true;
            screen.StartInit(GetNowCaravanNo(), () => Closed(screen));
            UIController.toggleHUD?.Hide();
            isOpen = true;
        }
        finally
        {
            // Also when the load is cut short: nobody asks any more whether the selector has closed.
            if (!isOpen) UIController.SetInMenu(false);
        }
    }

    static void Register(SceneObject? copy)
    {
        UIController.monomane = copy?.GetInChildren<MonomaneUIController>(includeInactive: true);
        UIController.monomane?.Get<Canvas>()?.SortingOrder = SortingOrder;
    }
}
