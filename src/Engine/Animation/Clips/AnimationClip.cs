using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// A motion: how nodes below an animated object, and settings of their components, change over time. Clips are shared;
/// their events may be edited at run time.
/// </summary>
public sealed class AnimationClip : Asset, IPacked<AnimationClip>
{
    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public bool Loops { get; set; }

    public List<AnimationTrack> Tracks { get; init; } = [];

    public List<SettingTrack> Settings { get; init; } = [];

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
            clip.Settings.Add(new()
            {
                Path = reader.ReadText(),
                Component = reader.ReadText(),
                Setting = reader.ReadText(),
                Keys = reader.ReadAll<Key<Vector4>>(),
            });
        for (var left = reader.ReadCount(16); left > 0; left--)
            clip.Events.Add(
                new() { Time = reader.ReadFloat(), Function = reader.ReadText(), Text = reader.ReadText(), Number = reader.ReadInt() });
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
        writer.Write(Settings.Count);
        foreach (var track in Settings)
        {
            writer.Write(track.Path);
            writer.Write(track.Component);
            writer.Write(track.Setting);
            writer.WriteAll<Key<Vector4>>(track.Keys);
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
