using System.Collections;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Menus;
using Velmor.Game.MultiplayerUi;
using Velmor.Game.Save;
using Velmor.Game.Shop;
using Velmor.Game.Text;

namespace Velmor.Game.Ui;

/// <summary>
/// Brings heavy menus into the game scene when they are first needed. When one can't be loaded, whoever waits for it hears
/// that it is closed.
/// </summary>
public sealed class MenuInitializer : SingletonSkrib<MenuInitializer>
{
    const string letterBundleName = "ui/letter";
    const string tempraLetterControllerMobile = "LetterControllerMobile";
    const string texBundleNameLetterVariant = "ui/letter_tex";
    const string texBundleNameLetterCommon = "ui/letter_common_tex";

    const YieldoManager.DisposeMask UntilScriptEnds = YieldoManager.DisposeMask.OnLoadScript | YieldoManager.DisposeMask.OnResetGame;
    const YieldoManager.DisposeMask UntilPlayBreaks = YieldoManager.DisposeMask.OnBreakPlaying;

    readonly Signal letterCallbacks = new();

    [Setting] MultiContinueDialog? _multiContinueDialog;

    Routine? letterLoad;
    Routine? shopLoad;
    Routine? storageLoad;
    Routine? bossNameLoad;

    public MultiContinueDialog? multiContinueDialog => _multiContinueDialog.OrNull();

    /// <summary>Calls back once <see cref="UIController.letterMenu"/> is there. When it can't be loaded, the callback finds none.</summary>
    public void LoadLetterWindow(Action callback)
    {
        if (UIController.letterMenu is not null)
        {
            callback();
            return;
        }
        if (IsOver(letterLoad)) letterCallbacks.Clear();
        letterCallbacks.Add(callback);
        if (IsOver(letterLoad)) letterLoad = StartYieldo(InitLetterCo(), UntilScriptEnds);
    }

    public void InitShopMenu(int shopNo)
    {
        if (ShopController.Instance is null && IsOver(shopLoad)) shopLoad = StartYieldo(InitShopMenuCo(shopNo), UntilPlayBreaks);
    }

    public void InitStorageMenu()
    {
        if (IsOver(storageLoad)) storageLoad = StartYieldo(InitStorageMenuCo(), UntilPlayBreaks);
    }

    /// <summary>Adds a banner to the HUD, with each call.</summary>
    public void LoadBossName() => bossNameLoad = StartYieldo(LoadBossNameCo(), UntilPlayBreaks);

    /// <summary>Shows the banner once it is there.</summary>
    public void ShowBossName(int bossId, bool isModification) => StartYieldo(ShowBossNameCo(bossId, isModification), UntilPlayBreaks);

    static bool IsOver(Routine? load) => load is null or { IsDone: true };

    static string InLanguage(string bundle) => $"{bundle}.{ApplicationController.Instance!.GetTextLanguage().AsString()}";

    static AssetBundleLoadAssetOperation LoadBundle(string bundle) => AssetBundleManager.LoadAssetAsync(bundle, null, null);

    static IEnumerator LoadPictures(string menuBundle)
    {
        yield return LoadBundle($"{menuBundle}_common_tex");
        yield return LoadBundle(InLanguage($"{menuBundle}_tex"));
    }

    static IEnumerator LoadBossNameCo()
    {
        yield return LoadPictures("ui/bossname");
        if (UIController.toggleHUD is { } hud) yield return Screens.Load("ui/bossname:BossName", hud.Owner, _ => { });
        else Current.Log.Warning("There is no HUD for the name of the boss.");
    }

    // Who returns to a fight is spared the scene during which the banner loads.
    IEnumerator ShowBossNameCo(int bossId, bool isModification)
    {
        while (!IsOver(bossNameLoad)) yield return null;
        UIController.toggleHUD?.Owner.GetInChildren<BossName>(includeInactive: true)?.Show(bossId, isModification);
    }

    IEnumerator InitLetterCo()
    {
        try
        {
            yield return LoadBundle(InLanguage(texBundleNameLetterVariant));
            yield return LoadBundle(texBundleNameLetterCommon);
            var load = AssetBundleManager.LoadAssetAsync(letterBundleName, tempraLetterControllerMobile, typeof(Template));
            yield return load;
            if (load.GetAsset<Template>()?.Root is { } template && template.Get<LetterController>() is not null) AddLetterMenu(template);
            else World.Log.Error($"There is no template {letterBundleName}:{tempraLetterControllerMobile}. {load.Error?.Message}");
        }
        finally
        {
            // Also when the load is cut short: the visit has taken the pad from the core already.
            if (UIController.letterMenu is null) UIController.SetInMenu(false);
        }
        letterCallbacks.Raise();
    }

    void AddLetterMenu(SceneObject template)
    {
        template.Active = false;
        var copy = World.Copy(template);
        copy.MoveTo(Owner.Scene!);
        var menu = copy.Get<LetterController>()!;
        copy.AddOnDestroyCallback(_ => UIController.Leave(menu));
        menu.InitGameText();
        UIController.letterMenu = menu;
    }

    IEnumerator InitShopMenuCo(int shopNo)
    {
        var hasStarted = false;
        try
        {
            yield return LoadPictures("ui/shop");
            yield return Screens.Load("ui/shop:ShopMenu", Owner, _ => { });
            if (ShopController.Instance is not { } shop) yield break;
            shop.StartShop(shopNo);
            hasStarted = true;
        }
        finally
        {
            // Also when the load is cut short: the core must not wait.
            if (!hasStarted) OrvelEngine.Instance?.CloseShop();
        }
    }

    IEnumerator InitStorageMenuCo()
    {
        SceneObject? menu = null;
        var isOpen = false;
        try
        {
            yield return LoadPictures("ui/storage");
            yield return Screens.Load("ui/storage:ItemStorage", Owner, copy => menu = copy);
            if (menu is null) yield break;
            yield return LoadPictures("ui/keyboard");
            yield return Screens.Load("ui/keyboard:MonyMoveDlg", menu, dialog => isOpen = OpenStorage(dialog));
        }
        finally
        {
            // Also when the load is cut short: the core must not wait, and the next request must not find half a menu.
            if (!isOpen)
            {
                menu.OrNull()?.Destroy();
                ItemStorageController.SetStorageOpenFlg(false);
            }
        }
    }

    static bool OpenStorage(SceneObject? dialog)
    {
        if (dialog?.Get<MonyMoveDialogController>() is not { } money || ItemStorageController.Instance is not { } storage) return false;
        storage.SetMonyMoveDlg(money);
        dialog.Active = false;
        storage.Open();
        return true;
    }
}
