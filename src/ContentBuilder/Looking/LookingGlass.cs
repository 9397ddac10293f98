using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game;
using Velmor.Morx;

namespace Velmor.ContentBuilder.Looking;

/// <summary>A window into packed content: a world to put models into, and one picture of it.</summary>
sealed class LookingGlass : IDisposable
{
    static readonly PixelSize Size = new(1280, 720);

    readonly DrawingSystem drawing;
    readonly Run run = new();
    readonly Run.Scope scope;

    public LookingGlass(string packages)
    {
        // The game's components in a scene reach their world through the run.
        scope = run.MakeCurrent();
        run.Put(World);
        World.Log.Written += static (level, text) =>
        {
            if (level == LogLevel.Error) Console.Error.WriteLine(text);
        };
        var window = World.Add(new SdlWindow("Content", Size, Size, isWatched: false));
        Window = window;
        Bundles = World.Add(new Bundles(World, packages));
        drawing = World.Add(new DrawingSystem(World, window, new OpenGlDevice(window, World.Log)));
        drawing.Shaders.Add(typeof(FrameTable).Assembly);
        MorxLibrary.Install(SdlWindow.FindDrawingFunction, World.Log.Error);
    }

    public World World { get; } = new(new FrameTime(), framesWaitForWork: true);

    public IWindow Window { get; }

    public Bundles Bundles { get; }

    public Surroundings Surroundings => drawing.Surroundings;

    /// <param name="moment">
    /// A model, or a moment of one of its motions: "c100", "c100:run", "m020:magic:0.5". What it holds in its right and left
    /// hand stands behind its name: "c100+w001+w146:attack_1:0.5".
    /// </param>
    public void Place(string moment, Vector3 at, float heading)
    {
        var words = moment.Split(':');
        var names = words[0].Split('+');
        var model = Copy(names[0]);
        model.Transform.LocalPosition = at;
        model.Transform.LocalEulerAngles = new Vector3(0, heading, 0);
        for (var i = 1; i < names.Length; i++) Copy(names[i])
            .SetParent(Bone(model, i == 1 ? "r_item" : "l_item"), keepWorldPlacement: false);
        if (words.Length == 1) return;
        var clip = FindClip(names[0], words[1]) ?? throw new ArgumentException($"{names[0]} has no motion {words[1]}");
        Pose(model.Children[0], clip, (words.Length > 2 ? float.Parse(words[2]) : 0) * clip.Length);
    }

    public Bundle Load(string bundle) =>
        Bundles.Exists(bundle) ? Bundles.Load(bundle) : throw new ArgumentException($"There is no bundle {bundle}");

    public Picture Draw()
    {
        World.StepFrame(draw: true);
        return drawing.ReadScreen();
    }

    public void Dispose()
    {
        run.Dispose();
        scope.Dispose();
    }

    /// <summary>Only the meshes and bones: the actor above them needs a running game.</summary>
    SceneObject Copy(string model)
    {
        // "f002b" lies in the bundle "f002".
        var bundle = Load(model[..Math.Min(model.Length, 4)]);
        var template = bundle.Load<Template>(model) ?? throw new ArgumentException($"{model} is no model");
        var top = World.AddObject(model);
        World.Copy(template.Root.Children[0], top);
        return top;
    }

    static SceneObject Bone(SceneObject model, string name)
    {
        var bones = new List<SkinnedMeshRenderer>();
        model.Collect(bones);
        return bones[0].Bones.First(b => b!.Owner.Name == name)!.Owner;
    }

    /// <summary>The model's own clip, or that of its tribe.</summary>
    AnimationClip? FindClip(string model, string name) =>
        new[] { $"{model}_anim", $"{model[..2]}00_anim" }.Where(Bundles.Exists).Select(b => Bundles.Load(b).Load<AnimationClip>(name))
            .FirstOrDefault(c => c is not null);

    static void Pose(SceneObject root, AnimationClip clip, float time)
    {
        foreach (var track in clip.Tracks)
        {
            if (root.Find(track.Path)?.Transform is not { } bone) continue;
            if (track.Positions.Length > 0) bone.LocalPosition = At(track.Positions, time, Vector3.Lerp);
            if (track.Rotations.Length > 0) bone.LocalRotation = At(track.Rotations, time, Quaternion.Slerp);
            if (track.Scales.Length > 0) bone.LocalScale = At(track.Scales, time, Vector3.Lerp);
        }
    }

    static T At<T>(Key<T>[] keys, float time, Func<T, T, float, T> between)
    {
        var next = Array.FindIndex(keys, k => k.Time > time);
        if (next <= 0) return next < 0 ? keys[^1].Value : keys[0].Value;
        var (a, b) = (keys[next - 1], keys[next]);
        return between(a.Value, b.Value, (time - a.Time) / (b.Time - a.Time));
    }
}
