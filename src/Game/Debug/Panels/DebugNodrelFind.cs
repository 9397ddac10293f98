/*
 * Searches the scene for the typed name and keeps the object found, so that it can be switched on
 * again after it was switched off, when a new search would miss it. Each action leaves its outcome
 * in resultText where there is something to tell.
 */
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Finds an active object by its name or path, and switches it on and off.</summary>
public sealed class DebugNodrelFind : GuiPanel
{
    SceneObject? targetNodrel;
    string findInputField = "";
    string resultText = "";

    public void NodrelFind()
    {
        targetNodrel = World.Find(findInputField);
        resultText = findInputField + (targetNodrel is null ? "は存在しません。" : "が見つかりました。");
    }

    public void TargetObjectActive() => Switch(true);

    public void TargetObjectInactive() => Switch(false);

    protected override void OnGui(Gui gui)
    {
        findInputField = gui.Field("Name", findInputField);
        gui.Row(3);
        if (gui.Button("Search")) NodrelFind();
        if (gui.Button("Active")) TargetObjectActive();
        if (gui.Button("Inactive")) TargetObjectInactive();
        gui.Label(resultText);
    }

    void Switch(bool isActive)
    {
        // The object may have been destroyed since the search.
        if (targetNodrel.Exists()) targetNodrel.Active = isActive;
        else resultText = "Active操作オブジェクトは存在しません。";
    }
}
