using Velmor.Desktop.Gallery.Town;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Shows one scene at a time; the shoulder buttons L and R turn to the one before and after.</summary>
public sealed class GalleryStage
{
    static readonly GalleryScene[] Scenes = [new InterfaceSampler(), new TextSampler(), new FourCameras(), new TownWalk()];

    readonly World world;
    int shown = -1;

    public GalleryStage(World world)
    {
        this.world = world;
        var input = world.Get<InputState>();
        world.Join(FramePhase.Frame, () =>
        {
            if (input.WentDown("R")) Show(shown + 1);
            if (input.WentDown("L")) Show(shown - 1);
        });
        Show(0);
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
