using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Draws packed models side by side into one picture, as the game would show them.</summary>
sealed class ContactSheet : IDisposable
{
    const float Columns = 8, CellWidth = 18, CellHeight = 26;

    readonly World world = new(new FrameTime());
    readonly DrawingSystem drawing;
    readonly Bundles bundles;

    public ContactSheet(string packages, PixelSize size)
    {
        var window = world.Add(new SdlWindow("Contact sheet", size, size, verticalSync: false));
        bundles = world.Add(new Bundles(world, packages));
        drawing = world.Add(new DrawingSystem(world, window, new OpenGlDevice(window, world.Log)));
        world.Log.Written += static (_, text) => Console.Error.WriteLine(text);
    }

    /// <param name="items">A model, or a moment of one of its motions, seen from an angle: "c100", "c100:run:0.25", "m020:magic:0.5@90".</param>
    public Picture Draw(IReadOnlyList<string> items)
    {
        var sun = world.AddObject("Sun").Add<Light>();
        sun.Transform.LocalEulerAngles = new Vector3(42, 24, 0);
        (sun.Color, sun.Intensity, sun.CastsShadows) = (new Color(1, 0.96f, 0.88f), 0.72f, true);
        (drawing.Surroundings.Ambient, drawing.Surroundings.ShadowDistance) = (new Color(0.5f, 0.48f, 0.56f), 400);
        var columns = Math.Min(items.Count, Columns);
        var rows = MathF.Ceiling(items.Count / columns);
        for (var i = 0; i < items.Count; i++) Place(items[i], new Vector3((i % columns - (columns - 1) / 2) * CellWidth, -MathF.Floor(i / columns) * CellHeight, 0));

        var camera = world.AddObject("Camera").Add<Camera>();
        (camera.Background, camera.IsOrthographic, camera.Far) = (new Color(0.83f, 0.87f, 0.83f), true, 600);
        camera.OrthographicSize = MathF.Max(rows * CellHeight, columns * CellWidth / camera.Aspect) / 2;
        var middle = new Vector3(0, CellHeight * (0.45f - (rows - 1) / 2), 0);
        camera.Transform.LocalPosition = middle + new Vector3(0, 40, -200);
        camera.Transform.LookAt(middle);
        world.StepFrame(draw: true);
        return drawing.ReadScreen();
    }

    public void Dispose() => world.Dispose();

    void Place(string item, Vector3 at)
    {
        var (what, angle) = item.Split('@') is [var w, var a] ? (w, float.Parse(a)) : (item, 25);
        var words = what.Split(':');
        var template = bundles.Load(words[0]).Load<Template>(words[0]) ?? throw new ArgumentException($"There is no model {words[0]}");
        var model = world.Copy(template.Root);
        model.Transform.LocalPosition = at;
        model.Transform.LocalEulerAngles = new Vector3(0, 180 - angle, 0);
        if (words.Length == 1) return;
        var clip = FindClip(words[0], words[1]) ?? throw new ArgumentException($"{words[0]} has no motion {words[1]}");
        Pose(model.Children[0], clip, (words.Length > 2 ? float.Parse(words[2]) : 0) * clip.Length);
    }

    /// <summary>The model's own clip, or that of its tribe.</summary>
    AnimationClip? FindClip(string model, string name) =>
        new[] { $"{model}_anim", $"{model[..2]}00_anim" }.Where(bundles.Exists).Select(b => bundles.Load(b).Load<AnimationClip>(name)).FirstOrDefault(c => c is not null);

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
