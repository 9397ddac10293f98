namespace Velmor.Engine;

/// <summary>
/// What the clips of one object move. Paths are looked up once for each clip; what a clip doesn't mention stands as it
/// stood before any clip moved it.
/// </summary>
sealed class AnimatedNodes
{
    readonly SceneObject root;
    readonly Dictionary<Transform, NodePose> untouched = [];
    readonly Dictionary<AnimationClip, BoundClip> bound = [];
    readonly List<Transform> nodes = [];
    readonly List<MovedParts> parts = [];
    readonly List<AnimatedSetting> settings = [];

    internal AnimatedNodes(SceneObject root)
    {
        this.root = root;
        Remember(root);
    }

    /// <summary>How everything stands without a clip.</summary>
    internal Pose Rest { get; } = new();

    /// <summary>Looks the nodes up anew, after some came or went.</summary>
    internal void Rebind()
    {
        Remember(root);
        var clips = bound.Keys.ToList();
        bound.Clear();
        clips.ForEach(Prepare);
    }

    /// <summary>
    /// Looks a clip's nodes up ahead, so that its first frame takes no new memory. They stay untouched until it plays. Settings are
    /// left to that moment, because the clip rests on the values that it finds.
    /// </summary>
    internal void Prepare(AnimationClip clip)
    {
        if (clip.Settings.Count == 0 && !bound.ContainsKey(clip)) Find(clip);
    }

    internal BoundClip Bind(AnimationClip clip)
    {
        var found = bound.TryGetValue(clip, out var known) ? known : Find(clip);
        if (found.HasPlayed) return found;
        found.HasPlayed = true;
        for (var i = 0; i < found.Nodes.Length; i++)
            if (found.Nodes[i] >= 0) parts[found.Nodes[i]] |= PartsOf(clip.Tracks[i]);
        return found;
    }

    internal void Write(Pose pose)
    {
        for (var i = 0; i < pose.Nodes.Length; i++)
        {
            var (node, place) = (nodes[i], pose.Nodes[i]);
            if (parts[i] == MovedParts.All)
            {
                node.SetLocal(place.Position, place.Rotation, place.Scale);
                continue;
            }
            if ((parts[i] & MovedParts.Position) != 0) node.LocalPosition = place.Position;
            if ((parts[i] & MovedParts.Rotation) != 0) node.LocalRotation = place.Rotation;
            if ((parts[i] & MovedParts.Scale) != 0) node.LocalScale = place.Scale;
        }
        for (var i = 0; i < pose.Values.Length; i++) settings[i].Write(pose.Values[i]);
    }

    void Remember(SceneObject o)
    {
        untouched.TryAdd(o.Transform, NodePose.Of(o.Transform));
        foreach (var child in o.Children) Remember(child);
    }

    static MovedParts PartsOf(AnimationTrack track) =>
        (track.Positions.Length > 0 ? MovedParts.Position : 0)
        | (track.Rotations.Length > 0 ? MovedParts.Rotation : 0)
        | (track.Scales.Length > 0 ? MovedParts.Scale : 0);

    BoundClip Find(AnimationClip clip) =>
        bound[clip] = new BoundClip(clip, [.. clip.Tracks.Select(PlaceOf)], [.. clip.Settings.Select(PlaceOf)]);

    int PlaceOf(AnimationTrack track)
    {
        if (Node(track.Path) is not { Transform: var node }) return -1;
        var known = nodes.IndexOf(node);
        if (known >= 0) return known;
        nodes.Add(node);
        parts.Add(MovedParts.None);
        Rest.Resize(nodes.Count, settings.Count);
        Rest.Nodes[^1] = untouched.TryGetValue(node, out var rest) ? rest : NodePose.Of(node);
        return nodes.Count - 1;
    }

    int PlaceOf(SettingTrack track)
    {
        object? target = Node(track.Path) is not { } node ? null
            : track.Component.Length == 0 ? node
            : node.Components.FirstOrDefault(c => c.GetType().Name == track.Component);
        if (target is null || track.Keys.Length == 0) return -1;
        var at = settings.FindIndex(s => ReferenceEquals(s.Target, target) && s.Name == track.Setting);
        if (at >= 0) return at;
        if (AnimatedSetting.Find(target, track.Setting) is not { } setting) return -1;
        settings.Add(setting);
        Rest.Resize(nodes.Count, settings.Count);
        Rest.Values[^1] = setting.Read();
        return settings.Count - 1;
    }

    SceneObject? Node(string path) => path.Length == 0 ? root : root.Find(path);
}
