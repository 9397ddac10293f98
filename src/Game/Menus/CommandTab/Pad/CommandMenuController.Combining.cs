/*
 * Turns the player's choices about combinations into calls to the core and redraws the tab after
 * each. A pressed spell opens a window, whose answer comes back through UniteActionCallback. If a
 * further combination has a single recipe it is made at once; otherwise choice holds both sides
 * until one is picked or the choice is abandoned.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Menus;

// Joining and splitting, and the choice between two sides that both match.
partial class CommandMenuController
{
    [Setting] SceneObject actionWindowTempra = null!;

    UniteActionWindow? uniteActionWindow;

    /// <summary>The two combinations between which the player has to choose.</summary>
    UniteData? choice;

    public bool SelectingFusion => choice is not null;

    public bool IsUniteActionWindowActive() => uniteActionWindow is not null;

    public void UniteCommand(int start, int unitePos)
    {
        if (unitePos == CombinationRules.None) return;
        var recipe = MenuData.s_Unite[unitePos];
        // The core is told before UpdateUI, which reads the slots again.
        OrvelEngine.Instance?.UniteCommand(start, recipe.cnt, recipe.id);
        choice = null;
        CloseUniteActionWindow();
        UpdateUI(cursorTo: start);
        widgets.RebuildRing();
    }

    /// <summary>A spell was pressed.</summary>
    public void OpenUniteActionWindow(int start, int cnt)
    {
        HideInventoryWindow();
        choice = null;
        if (uniteActionWindow?.start == start) return;
        CloseUniteActionWindow();
        // Set before UpdateUI, which leaves out hints and cursor while a window is open.
        uniteActionWindow = World.Copy(actionWindowTempra, commandSlotsParent).Get<UniteActionWindow>()!;
        UpdateUI(cursorTo: start);
        // Asks for combinations one slot larger than the present one: a spell of two looks for
        // three.
        uniteActionWindow.Init(start, cnt, Rules.GetUniteData(start, cnt + 1));
        uniteActionWindow.SetPosition(commandSlots[start], commandSlots[start + 1], ThirdSlot(start, cnt));
        uniteActionWindow.SetCallbackAction(UniteActionCallback);
    }

    public void UniteActionCallback(int start, int cnt, int option, UniteData? uniteData)
    {
        CloseUniteActionWindow();
        if (option == UniteActionWindow.Split) OrvelEngine.Instance?.DismantleCommand(start, cnt);
        UpdateUI(cursorTo: start);
        if (option == UniteActionWindow.CombineFurther && uniteData is { } found) UniteOrAsk(found);
        widgets.RebuildRing();
    }

    void UniteOrAsk(UniteData found)
    {
        if (found.OnlyRecipe is { } recipe)
        {
            UniteCommand(found.Start, recipe);
            return;
        }
        choice = found;
        UpdateUI(cursorTo: found.Start);
    }

    void AbandonChoice()
    {
        // Taken before choice is cleared: the cursor goes to the slot after the first side's
        // start. Without a choice this is null and the cursor keeps its slot.
        var between = choice?.Start + 1;
        choice = null;
        UpdateUI(cursorTo: between);
    }

    void CloseUniteActionWindow()
    {
        uniteActionWindow.OrNull()?.Close();
        // IsUniteActionWindowActive tests this field, so it must be null before the next UpdateUI
        // or the hints stay away.
        uniteActionWindow = null;
    }
}
