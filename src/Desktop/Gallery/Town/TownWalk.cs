using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>A figure that walks through a small town by keyboard, pad or touch stick.</summary>
public sealed class TownWalk : GalleryScene
{
    const string Village = "stg001map001";
    const string FigureBundle = "c101";

    // People walk among simple walls; the camera keeps clear of all that can be seen.
    const int FigureLayer = 11;
    const int SeenLayer = 0;

    // On the road, before the square.
    static readonly Vector3 Start = new(-14f, 0f, 74f);

    public override string Name => "Town";

    public override void Build(World world)
    {
        var bundles = world.Get<Bundles>();
        var figure = AddFigure(world, bundles);
        var camera = world.AddObject("Camera").Add<Camera>();
        camera.Owner.Tag = "MainCamera";
        camera.FieldOfView = 50f;
        camera.Near = 1f;
        camera.Far = 1500f;
        var follow = camera.Owner.Add<FollowCamera>();
        follow.Figure = figure;
        follow.Finger = camera.Owner.Add<LookFinger>();
        follow.Obstacles = 1 << SeenLayer;
        figure.Eye = camera.Transform;
        follow.Settle();
        SetAir(world, camera);
        AssetBundleManager.LoadLevelAsync(Village, Village, cancellable: false, isAdditive: true, willActiveScene: false,
            (village, _, _, _) => world.Routines.Start(Open(village, figure)));
    }

    // The figure waits until there is ground to stand on.
    static IEnumerator Open(Scene village, Walker figure)
    {
        figure.Owner.Active = true;
        CollisionSpace.Of(village.World).SetLayersCollide(FigureLayer, SeenLayer, false);
        var seen = new List<MeshRenderer>();
        foreach (var root in village.Roots) root.Collect(seen);
        yield return village.World.Work.Run(() => seen.ForEach(static r => MeshCollider.Prepare(r.Mesh!)));
        foreach (var renderer in seen)
            if (renderer.Exists()) renderer.Owner.Add<MeshCollider>().Mesh = renderer.Mesh;
    }

    static void SetAir(World world, Camera camera)
    {
        var air = DrawingSystem.Of(world).Surroundings;
        camera.Background = new Color32(0xBF, 0xDC, 0xE0);
        air.Ambient = new Color32(0x71, 0x6C, 0x82);
        air.HasFog = true;
        air.FogColor = camera.Background;
        air.FogStart = 260f;
        air.FogEnd = 900f;
        air.ShadowDistance = 260f;
    }

    static Walker AddFigure(World world, Bundles bundles)
    {
        var figure = world.AddObject(FigureBundle);
        figure.Transform.SetLocal(Start, Rotations.FromEuler(new(0f, 180f, 0f)));
        figure.AddShape(FigureBundle);
        figure.Tag = "Player";
        figure.Layer = FigureLayer;
        var body = figure.Add<CharacterController>();
        body.Radius = 3f;
        body.Height = 15f;
        body.Center = new(0f, 7.5f, 0f);
        body.StepOffset = 3f;
        body.SkinWidth = 0.1f;
        body.SlopeLimit = 50f;
        figure.Children[0].GetOrAdd<Animator>().Controller = Motions(bundles.Load(FigureBundle[..3] + "0_anim"));
        figure.Active = false;
        return figure.Add<Walker>();
    }

    static AnimatorController Motions(Bundle clips)
    {
        var controller = new AnimatorController { Name = "Walker" };
        controller.Parameters.Add(new() { Name = "pace", Start = 1f });
        var layer = new AnimatorLayer();
        foreach (var name in new[] { "stand", "walk", "run" })
            layer.States.Add(new() { Name = name, Clip = clips.Load<AnimationClip>(name), SpeedParameter = "pace" });
        controller.Layers.Add(layer);
        return controller;
    }
}
