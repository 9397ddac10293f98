using Velmor.Desktop.Gallery.Town;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Desktop.Gallery;

/// <summary>
/// Offers the scenes of the gallery. While one of them stands, the shoulder buttons L and R turn to the one before and
/// after, and the back key asks whether to leave.
/// </summary>
public sealed class GalleryStage : FocusObject
{
    readonly GalleryScene[] scenes = [new Welcome(), new TownWalk(), new InterfaceSampler(), new TextSampler(), new FourCameras()];
    string[] names = [];
    InputState input = null!;

    /// <summary>True once the player has left.</summary>
    public bool IsLeft { get; private set; }

    protected override void OnCreated()
    {
        input = World.Get<InputState>();
        PadController.Instance?.ActivateInput();
        names = [.. scenes.Select(s => s.Name)];
        foreach (var scene in scenes) World.Get<SceneLoads>().Offer(scene.Name, _ => scene.Build(World));
    }

    protected override void OnFrame()
    {
        var shown = Array.IndexOf(names, World.Scenes[0].Name);
        if (shown < 0 || SceneLoader.Instance.IsLoading || !CanControl()) return;
        if (input.WentDown("R")) Show(shown + 1);
        else if (input.WentDown("L")) Show(shown - 1);
        else if (input.WentDown(Key.Escape))
            DialogBoxController.EasyShow(
                "Leave the gallery?", "Leave", "Stay", () => IsLeft = true, null, DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void Show(int index) =>
        SceneLoader.Instance.LoadSceneAsync(names[(index + names.Length) % names.Length], null, LoadSceneMode.Single, force: false);
}
