/*
 * Fills the rows for one area from AreaTable, the core's place names and the saved game.
 * WorldMap2D calls SetArea and then switches the owner on, which takes the focus. Cancel closes
 * with a sound, while Close is silent, for when the whole map closes with its own. The static
 * check for special dungeons also serves the marks on the map.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>Tells of one area of the flat map: its towns, and its dungeons with their clears and elements.</summary>
public sealed unsafe class WorldMap2DDialog : FocusObject
{
    const int CLEAR_FLAG = GlobalWord.Completed;

    [Setting] Label[] townNames = [];
    [Setting] WorldMap2DDialogDungeon[] dungeonInfo = [];
    [Setting] Image areaName = null!;
    [Setting] Sprite[] elementSprites = [];
    [Setting] SceneObject yearDialog = null!;
    [Setting] Button closeButton = null!;

    /// <summary>
    /// Loaded at first use and then kept. SetArea needs it before the owner is switched on.
    /// </summary>
    Sprite[] areaSprites => field ??= WorldMapPictures.Load().areaTextSprites;

    /// <summary>Whether a special dungeon of the area is open at that time.</summary>
    public static bool CheckNewDungeonArea(int id, DateTime now) =>
        id is >= 0 and < AreaTable.Count && AreaTable.Places[id].Dungeons.Any(GetModUnlockChecker(now));

    public void SetArea(int id)
    {
        areaName.Sprite = areaSprites[id];
        var towns = AreaTable.Places[id].Towns;
        foreach (var (index, row) in townNames.Index())
        {
            // Rows beyond the last town are hidden. Area 0 has three towns and fills three rows;
            // area 1 has none and hides them all.
            row.Owner.Active = index < towns.Length;
            if (index < towns.Length) row.SetLiteralText(NameOf(towns[index]));
        }

        var dungeons = AreaTable.KnownDungeons(id, GameProxy.gameWork->m_year);
        var isOpenToday = GetModUnlockChecker(GameDay.Now);
        foreach (var (index, row) in dungeonInfo.Index())
        {
            row.Owner.Active = index < dungeons.Length;
            if (index < dungeons.Length) Fill(row, dungeons[index], isOpenToday(dungeons[index]));
        }
    }

    /// <summary>
    /// The year gives way while the dialog shows, so it comes back here.
    /// </summary>
    public void Close()
    {
        Owner.Active = false;
        yearDialog.Active = true;
    }

    protected override void OnCreated() => closeButton.Clicked.Add(Cancel);

    protected override void OnEnabled() => GrabFocus();

    protected override void OnFrame()
    {
        if (CanControl() && PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_BUTTON_B) == true) Cancel();
    }

    /// <summary>
    /// Names may hold line breaks, but a row has one line.
    /// </summary>
    static string NameOf(int place) => OrvelEngine.Instance!.GetPlaceName(place).ReplaceLineEndings(" ");

    // Special dungeons open only for a caravan that has seen the ending.
    static Func<int, bool> GetModUnlockChecker(DateTime now)
    {
        // The core's words are read once, when the checker is made, and the lambda keeps the
        // result. Make a new checker for each use, or it goes on answering from the old state. A
        // dungeon without free weekdays gives null and so counts as closed.
        Span<long> words = stackalloc long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        var isCleared = words[CLEAR_FLAG] == 1;
        return dungeon => isCleared && SpecialDungeonFreeWeekDays.GetFreeWeekdaysAtDungeonId(dungeon)?.Contains(GameDay.Of(now)) == true;
    }

    void Cancel()
    {
        AudioManager.Instance?.PlaySE(SE.CANCEL);
        Close();
    }

    void Fill(WorldMap2DDialogDungeon row, int dungeon, bool isOpenToday)
    {
        row.SetName(NameOf(dungeon));
        row.SetModUnlocked(isOpenToday);
        row.SetRank(GameProxy.gameWork->m_clear_top[dungeon]);
        Sprite[] elements = [.. AreaTable.ElementsOf(dungeon).Select(element => elementSprites[element])];
        // A missing element gives null, which hides its icon. Dungeon 1 shows fire and earth;
        // dungeon 6 has no elements and hides both.
        row.SetElementIcon(0, elements.ElementAtOrDefault(0));
        row.SetElementIcon(1, elements.ElementAtOrDefault(1));
    }
}
