using System.Numerics;

namespace Velmor.Engine;

/// <summary>A motion: how a few nodes below an animated object move over time. Clips are shared; their events may be edited at run time.</summary>
public sealed class AnimationClip : Asset, IPacked<AnimationClip>
{
    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public bool Loops { get; set; }

    public List<AnimationTrack> Tracks { get; init; } = [];

    public List<AnimationEvent> Events { get; init; } = [];

    public static AnimationClip Read(AssetReader reader)
    {
        var clip = new AnimationClip { Length = reader.ReadFloat(), Loops = reader.ReadBool() };
        for (var left = reader.ReadCount(16); left > 0; left--)
            clip.Tracks.Add(new()
            {
                Path = reader.ReadText(),
                Positions = reader.ReadAll<Key<Vector3>>(),
                Rotations = reader.ReadAll<Key<Quaternion>>(),
                Scales = reader.ReadAll<Key<Vector3>>(),
            });
        for (var left = reader.ReadCount(16); left > 0; left--)
            clip.Events.Add(new() { Time = reader.ReadFloat(), Function = reader.ReadText(), Text = reader.ReadText(), Number = reader.ReadInt() });
        return clip;
    }

    public void Write(AssetWriter writer)
    {
        writer.Write(Length);
        writer.Write(Loops);
        writer.Write(Tracks.Count);
        foreach (var track in Tracks)
        {
            writer.Write(track.Path);
            writer.WriteAll<Key<Vector3>>(track.Positions);
            writer.WriteAll<Key<Quaternion>>(track.Rotations);
            writer.WriteAll<Key<Vector3>>(track.Scales);
        }
        writer.Write(Events.Count);
        foreach (var e in Events)
        {
            writer.Write(e.Time);
            writer.Write(e.Function);
            writer.Write(e.Text);
            writer.Write(e.Number);
        }
    }
}

/// <summary>The keys of one node. A list of keys that is empty leaves that part of the placement alone.</summary>
public sealed class AnimationTrack
{
    /// <summary>The node, as a path below the animated object ("root/chest1/neck").</summary>
    public required string Path { get; init; }

    public Key<Vector3>[] Positions { get; init; } = [];

    public Key<Quaternion>[] Rotations { get; init; } = [];

    public Key<Vector3>[] Scales { get; init; } = [];
}

/// <summary>A value at a time in seconds.</summary>
public readonly record struct Key<T>(float Time, T Value);

/// <summary>Calls a function by name on the components of the animated object when the clip passes a time.</summary>
public sealed class AnimationEvent
{
    public float Time { get; set; }

    public string Function { get; set; } = "";

    public string Text { get; set; } = "";

    public int Number { get; set; }
}
