/*
 * Keeps which of the nine areas are open, which one holds the caravan and which one is chosen, and
 * passes that on to the area buttons, the dialog and the stream icons. SetUpAreas fills this state
 * at each opening. After that a click goes through OnAreaSelection to DisplayDialog, and OnFrame
 * handles pad and keys. The order of the areas array must be that of AreaTable and of the name
 * plates, because one id indexes all three.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>The flat map of the world. The world map's HUD holds one; the scripts of stages have another loaded.</summary>
public sealed partial class WorldMap2D : FocusObject
{
    const int NoArea = -1;
    const int Unlocked = 1;

    static readonly Vector2 dialogLeftPos = new(-480, -30);
    static readonly Vector2 dialogRightPos = new(480, -30);

    /// <summary>
    /// 1 can be chosen and 0 lies under clouds. Any other value shows the name, but a click on it
    /// is refused.
    /// </summary>
    readonly int[] areasUnlocked = new int[AreaTable.Count];

    [Setting] WorldMap2DArea[] areas = [];
    [Setting] StreamIconManager streamManager = null!;
    [Setting] WorldMap2DDialog dialog = null!;
    [Setting] UiRect dialogTransform = null!;
    [Setting] SceneObject yearDialog = null!;
    [Setting] Label yearText = null!;
    [Setting] Button backButton = null!;

    /// <summary>
    /// Where the caravan is. The selection below starts there at each opening and moves with the
    /// clicks.
    /// </summary>
    int currentArea;
    int currentAreaSelection;

    /// <summary>False while it opens and closes.</summary>
    bool isOpen;

    public bool IsDialogOpen => dialog.Owner.Active;

    static string Script => OrvelEngine.Instance?.GetCurrentScriptName() ?? "";

    EventSystem Events => World.Get<UserInterface>().Events;

    /// <summary>From the beginning of the opening to the end of the closing.</summary>
    public bool IsOpen() => Owner.Active;

    public void SetCurrentArea(int area) => currentArea = area;

    public void SetCurrentArea() => currentArea = AreaTable.AreaInStage(Script, ApplicationController.Instance!.GetLastCaravanPosition());

    /// <summary>
    /// From the endless year on, question marks stand in place of the number.
    /// </summary>
    public void SetYear(int year)
    {
        var unknown = LanguageManager.IsJapanese ? "？？？" : "???";
        yearText.SetGameText(MenuText.World2DMapYearText, year < YearSuffix.EndlessYear ? year : unknown);
    }

    public void OnAreaSelection(int areaID)
    {
        if (!isOpen) return;
        if (areasUnlocked[areaID] != Unlocked)
        {
            DisplayDialog(NoArea);
            Events.Select(null);
            return;
        }
        // The old area is locked before the new one is unlocked, so a second click on the same
        // area leaves it open and marked. SetLocked also removes the mark, so SetSelected comes
        // last.
        areas[currentAreaSelection].SetLocked(true);
        areas[areaID].SetLocked(false);
        areas[areaID].SetSelected(true);
        currentAreaSelection = areaID;
        DisplayDialog(areaID);
    }

    /// <param name="areaID">-1 hides the dialog.</param>
    public void DisplayDialog(int areaID)
    {
        if (!isOpen) return;
        var shows = areaID != NoArea;
        // Sounds only when the dialog appears or goes. Changing from one area to another while it
        // is open is silent.
        if (shows != IsDialogOpen) AudioManager.Instance?.PlaySE(shows ? SE.DECISION : SE.CANCEL);
        if (shows)
        {
            // Areas 0 to 2 lie on the right, so their dialog goes to the left; for 3 to 8 it goes
            // to the right.
            dialogTransform.AnchoredPosition = areaID < AreaTable.Rows ? dialogLeftPos : dialogRightPos;
            dialog.SetArea(areaID);
        }
        dialog.Owner.Active = shows;
        yearDialog.Active = !shows;
    }

    protected override void OnCreated()
    {
        backButton.Clicked.Add(Close);
        var plates = WorldMapPictures.Load().areaTextSprites;
        foreach (var (id, area) in areas.Index())
        {
            area.SetName(plates[id]);
            area.GetButton().Clicked.Add(() => OnAreaSelection(id));
        }
    }

    protected override void OnFrame()
    {
        if (PadController.Instance is not { } pad) return;
        if (!isOpen)
        {
            NoteClick(pad);
            return;
        }
        var isBack = pad.IsButtonDown(PadStatusFlag.PAD_ANDROID_BACK);
        // While the dialog has control, the back button closes dialog and map together. Button B
        // is left to the dialog, which then closes alone.
        var closes = CanControl() ? isBack || pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B) : isBack && IsDialogOpen;
        if (closes) Close();
        else if (HasLostCursor()) areas[currentAreaSelection].GetButton().Select();
    }

    // After a click beside the open areas, keys and pad need somewhere to go on from.
    bool HasLostCursor() =>
        Events.Selected is null && World.Get<InputState>().LastDevice != InputDevice.Pointer && (CanControl() || dialog.CanControl());

    unsafe void SetUpAreas()
    {
        // Filled for all areas before the next loop, because OpenAt also looks at neighbours with
        // higher ids. Area 0 is open whatever its flag says.
        for (var id = 0; id < areas.Length; id++)
            areasUnlocked[id] = id == 0 ? Unlocked : AreaTable.HasPlaces(id) ? GameProxy.gameWork->m_areaUnlockFlag[id] : 0;
        var now = GameDay.Now;
        foreach (var (id, area) in areas.Index())
        {
            area.SetLocked(id != currentArea);
            area.SetCaravanActive(id == currentArea);
            area.SetAreaNameActive(areasUnlocked[id] != 0);
            area.SetNewDungeonUnlockActive(WorldMap2DDialog.CheckNewDungeonArea(id, now));
            // Columns count from the right, so left is column + 1. Area 4 is column 1, row 1: up
            // leads to 5, down to 3, left to 7 and right to 1.
            var (column, row) = Math.DivRem(id, AreaTable.Rows);
            area.SetNavigation(OpenAt(column, row + 1), OpenAt(column, row - 1), OpenAt(column + 1, row), OpenAt(column - 1, row));
        }
        currentAreaSelection = currentArea;
        // After the loop, since SetLocked in it takes the mark from each area.
        areas[currentArea].SetSelected(true);
        streamManager.SetStreamIcons(GameProxy.gameWork->m_stream_top);
    }

    /// <summary>
    /// Null at the edge and for a neighbour that isn't open. The way doesn't jump over a closed
    /// area to the one behind it.
    /// </summary>
    Button? OpenAt(int column, int row)
    {
        if (column is < 0 or >= AreaTable.Count / AreaTable.Rows || row is < 0 or >= AreaTable.Rows) return null;
        var id = column * AreaTable.Rows + row;
        return areasUnlocked[id] == Unlocked ? areas[id].GetButton() : null;
    }
}
