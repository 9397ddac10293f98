/*
 * Turns the lines of one clip into an AnimationClip in two passes. Parse first takes the lines
 * that read as fields, so that loops, smooth and the events are settled. The remaining lines are
 * tracks: Keys reads the lines below each, and AddTrack stores them as positions, rotations,
 * scales or a setting. AddEvent and AddTrack both stretch the clip's length as they go.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Reads a clip: tracks such as "Arrow UiRect.AnchoredPosition" or ". scale", each with its keys ("0.5: 10 0") below it, and
/// the fields loops, smooth and event. It is as long as its last key or event.
/// </summary>
static class ClipParser
{
    /// <summary>Keys on the way between two written ones, in a clip that is smooth.</summary>
    const int SmoothSteps = 8;

    internal static AnimationClip Parse(List<SourceLine> lines, ITemplateSources sources)
    {
        var clip = new AnimationClip();
        var isSmooth = false;
        foreach (var field in lines.Select(Field.Of).OfType<Field>())
        {
            if (field is { Name: "loops", Value: "true" or "false" }) clip.Loops = field.Value == "true";
            else if (field is { Name: "smooth", Value: "true" or "false" }) isSmooth = field.Value == "true";
            else if (field.Name == "event") AddEvent(clip, field);
            else throw field.Line.Error($"\"{field.Line.Text}\": a clip has loops and smooth (true or false), events and tracks");
        }
        // Tracks wait for this second pass because smooth may be written below them and still has
        // to count.
        foreach (var line in lines.Where(l => Field.Of(l) is null)) AddTrack(clip, line, Keys(line, sources), isSmooth);
        return clip;
    }

    static void AddEvent(AnimationClip clip, Field field)
    {
        // At most three parts, so a text keeps its blanks: "0.5 Say Hello there" gives 0.5, Say
        // and "Hello there".
        if (field.Value.Split(' ', 3) is not [var at, var function, .. var rest] || ValueParser.Numbers(at) is not [var time])
            throw field.Line.Error("an event has a time, the name of a method, and perhaps a number or text");
        var text = rest.FirstOrDefault("");
        // A whole number is kept both as Text and as Number; another text, or none, leaves Number
        // at 0.
        clip.Events.Add(new() { Time = time, Function = function, Text = text, Number = int.TryParse(text, out var number) ? number : 0 });
        clip.Length = MathF.Max(clip.Length, time);
    }

    static void AddTrack(AnimationClip clip, SourceLine line, Key<Vector4>[] keys, bool isSmooth)
    {
        // Keys returns an empty array for a track with nothing below it, so this check has to come
        // before keys[^1] is read.
        if (line.Text.Split(' ') is not [var path, var moved] || line.Children.Count == 0)
            throw line.Error("a track names an object (\".\" for the animated one) and what moves; its keys stand below");
        if (path == ".") path = "";
        clip.Length = MathF.Max(clip.Length, keys[^1].Time);
        // Smooth puts eight keys on each way and the last key behind them, so two written keys
        // become nine. It works on the written numbers, before angles become quaternions. A switch
        // has nothing between on and off and is left out.
        if (isSmooth && moved != "active") keys = Smooth(keys);

        Key<Vector3>[] rows = [.. keys.Select(k => new Key<Vector3>(k.Time, k.Value.AsVector3()))];
        Key<Quaternion> Turn(Key<Vector3> key) => new(key.Time, Rotations.FromEuler(key.Value));
        switch (moved)
        {
            case "position": clip.Tracks.Add(new() { Path = path, Positions = rows }); break;
            case "rotation": clip.Tracks.Add(new() { Path = path, Rotations = [.. rows.Select(Turn)] }); break;
            case "scale": clip.Tracks.Add(new() { Path = path, Scales = rows }); break;
            // On at 0 and off at 2 becomes on at 0, on just before 2, and off at 2.
            case "active": clip.Settings.Add(new() { Path = path, Setting = "Active", Keys = Stepped(keys) }); break;
            default: clip.Settings.Add(SettingTrack(path, moved, keys, line)); break;
        }
    }

    static SettingTrack SettingTrack(string path, string moved, Key<Vector4>[] keys, SourceLine line)
    {
        if (moved.Split('.') is not [var component, var setting])
            throw line.Error($"\"{moved}\" should be position, rotation, scale, active or Component.Property");
        // GetProperty finds public properties by their exact name, so a field or another spelling
        // is refused here.
        if (TypeNames.Component(component, line).GetProperty(setting) is not { CanWrite: true })
            throw line.Error($"{component} has no property {setting} to move");
        return new() { Path = path, Component = component, Setting = setting, Keys = keys };
    }

    static Key<Vector4>[] Keys(SourceLine track, ITemplateSources sources)
    {
        var keys = new List<Key<Vector4>>();
        foreach (var line in track.Children)
        {
            if (line.Text.Split(": ", 2) is not [var at, var text] || ValueParser.Numbers(at) is not [var time])
                throw line.Error($"\"{line.Text}\" should be \"seconds: value\"");
            // Times must strictly rise, so equal ones fail too; AddTrack relies on it when it
            // takes the last key's time for the clip's length.
            if (keys.Count > 0 && time <= keys[^1].Time) throw line.Error("keys stand in the order of their times");
            keys.Add(new(time, ValueParser.FourNumbers(text, line, sources)));
        }
        return [.. keys];
    }

    /// <summary>Each way between two keys begins and ends slowly.</summary>
    static Key<Vector4>[] Smooth(Key<Vector4>[] keys) =>
    [
        .. from way in keys.Zip(keys.Skip(1))
           from step in Enumerable.Range(0, SmoothSteps)
           let part = (float)step / SmoothSteps
           select new Key<Vector4>(
               float.Lerp(way.First.Time, way.Second.Time, part),
               Vector4.Lerp(way.First.Value, way.Second.Value, part * part * (3 - 2 * part))),
        keys[^1],
    ];

    /// <summary>A switch keeps its value until the next key.</summary>
    static Key<Vector4>[] Stepped(Key<Vector4>[] keys) =>
    [
        keys[0],
        .. from way in keys.Zip(keys.Skip(1))
           from key in new[] { way.First with { Time = MathF.BitDecrement(way.Second.Time) }, way.Second }
           select key,
    ];
}
