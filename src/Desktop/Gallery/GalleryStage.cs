using Velmor.Desktop.Gallery.Town;
using Velmor.Engine;
using Velmor.Game.Ui;

namespace Velmor.Desktop.Gallery;

/// <summary>
/// Shows one scene at a time. The shoulder buttons L and R turn to the one before and after; the back key asks whether to
/// leave.
/// </summary>
public sealed class GalleryStage
{
    static readonly GalleryScene[] Scenes = [new Welcome(), new TownWalk(), new InterfaceSampler(), new TextSampler(), new FourCameras()];

    readonly World world;
    readonly InputState input;
    int shown = -1;

    public GalleryStage(World world)
    {
        this.world = world;
        input = world.Get<InputState>();
        PadController.Instance?.ActivateInput();
        world.Join(FramePhase.Frame, Turn);
        Show(0);
    }

    /// <summary>True once the player has left.</summary>
    public bool IsLeft { get; private set; }

    void Turn()
    {
        if (!FocusStacker.Instance!.IsStackEmpty()) return;
        if (input.WentDown("R")) Show(shown + 1);
        if (input.WentDown("L")) Show(shown - 1);
        if (input.WentDown(Key.Escape))
            DialogBoxController.EasyShow(
                "Leave the gallery?", "Leave", "Stay", () => IsLeft = true, null, DialogBoxController.AndroidBackButtonAssign.Decline);
    }

    void Show(int index)
    {
        index = (index + Scenes.Length) % Scenes.Length;
        if (index == shown) return;
        shown = index;
        var former = world.Scenes.ToList();
        world.ActiveScene = world.AddScene(Scenes[index].Name);
        former.ForEach(world.Unload);
        Scenes[index].Build(world);
        world.ReportLoaded(world.ActiveScene, additive: false);
    }
}
