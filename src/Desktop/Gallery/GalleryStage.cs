using Velmor.Desktop.Gallery.Town;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Desktop.Gallery;

/// <summary>
/// Offers the scenes of the gallery. While one of them stands, the shoulder buttons L and R turn to the one before and
/// after, and the back key asks whether to leave.
/// </summary>
public sealed class GalleryStage
{
    static readonly GalleryScene[] Scenes = [new Welcome(), new TownWalk(), new InterfaceSampler(), new TextSampler(), new FourCameras()];

    readonly World world;
    readonly InputState input;

    public GalleryStage(World world)
    {
        this.world = world;
        input = world.Get<InputState>();
        PadController.Instance?.ActivateInput();
        foreach (var scene in Scenes) world.Get<SceneLoads>().Offer(scene.Name, _ => scene.Build(world));
        world.Join(FramePhase.Frame, Turn);
    }

    /// <summary>True once the player has left.</summary>
    public bool IsLeft { get; private set; }

    void Turn()
    {
        var shown = Array.FindIndex(Scenes, s => s.Name == world.Scenes[0].Name);
        if (shown < 0 || SceneLoader.Instance.IsLoading || !FocusStacker.Instance!.IsStackEmpty()) return;
        if (input.WentDown("R")) Show(shown + 1);
        else if (input.WentDown("L")) Show(shown - 1);
        else if (input.WentDown(Key.Escape))
            DialogBoxController.EasyShow(
                "Leave the gallery?", "Leave", "Stay", () => IsLeft = true, null, DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    static void Show(int index) =>
        SceneLoader.Instance.LoadSceneAsync(Scenes[(index + Scenes.Length) % Scenes.Length].Name, null, LoadSceneMode.Single, force: false);
}
