using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Menus;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.CoreBridge;

// What the player sees, has chosen and owns.
partial class SystemProxy
{
    const short NotHeld = -1;

    // Extra items that the core is never offered.
    const int FirstWithheldItem = 845;
    const int LastWithheldItem = 852;

    public static unsafe void SetFog(nint record)
    {
        var fog = (FogParam*)record;
        var air = DrawingSystem.Of(Current.World).Surroundings;
        var color = new Color(fog->red / 255f, fog->green / 255f, fog->blue / 255f);
        if (air.HasFog && air.FogColor == color && air.FogStart == fog->fogNear && air.FogEnd == fog->fogFar) return;

        var fades = FadeManager.Instance;
        air.HasFog = true;
        air.FogMode = FogMode.Linear;
        air.FogColor = color;
        air.FogStart = fog->fogNear * (fades?.GetFogNearMultipuly() ?? 1);
        air.FogEnd = fog->fogFar * (fades?.GetFogForMultipuly() ?? 1);
    }

    public static void OpenInputUserName() => WorldMapAssetLoader.Instance?.InitUserNameKeyboardMake();

    public static void OpenInputVillageName() => WorldMapAssetLoader.Instance?.InitVillageKeyboardMake();

    public static void OpenStandByUI()
    {
        if (PlayersUI.Instance is not { } party) return;
        party.SetPlayerStandByMode(true);
        party.OpenStandByUI();
    }

    public static void CloseStandByUI()
    {
        PlayersUI.Instance?.CloseStandByUI();
        RoomManager.GameStartMode = RoomManager.JoinMode.Manual;
    }

    public static void OpenStorage()
    {
        // First, so that a screen which fails at once can take it back.
        ItemStorageController.SetStorageOpenFlg(true);
        if (ItemStorageController.Instance is { } storage) storage.Open();
        else if (MenuInitializer.Instance is { } loader) loader.InitStorageMenu();
        else ItemStorageController.SetStorageOpenFlg(false);
    }

    public static int IsStorageOpen() => ItemStorageController.IsStorageOpen() ? 1 : 0;

    public static int IsJapaneseVoice() => ApplicationController.Instance is { IsJpVoice: true } ? 1 : 0;

    /// <summary>Of the extra items that the player doesn't have yet: the first (-1 for none), or with 0 how many there are.</summary>
    public static int GetDLC_Item(int bGet)
    {
        if (Player.GetMyPlayer() is not { } player) return 0;
        var counts = new short[OrvelConstValue.ITEM_PACK_MAX];
        player.GetItemArray(counts);
        var missing = MissingItems(VelmorDlc.Utility.GetDLC_ItemList() ?? [], counts);
        return bGet != 0 ? missing.FirstOrDefault(-1) : missing.Count();
    }

    internal static IEnumerable<int> MissingItems(IEnumerable<int> extras, short[] counts) =>
        extras.Where(item => item >= 0 && item < counts.Length && counts[item] == NotHeld
            && item is < FirstWithheldItem or > LastWithheldItem);
}
