namespace Velmor.Engine;

/// <summary>A clip together with the places in a pose that its tracks move; -1 stands for a track whose node is missing.</summary>
sealed record BoundClip(AnimationClip Clip, int[] Nodes, int[] Values)
{
    /// <summary>It has played at least once on this object, so that its nodes are moved.</summary>
    internal bool HasPlayed { get; set; }

    /// <summary>Writes the clip's moment into a pose and leaves alone what the clip doesn't move.</summary>
    internal void Sample(float time, Pose into)
    {
        time = Clip.Loops && Clip.Length > 0f ? time - MathF.Floor(time / Clip.Length) * Clip.Length : time;
        for (var i = 0; i < Nodes.Length; i++)
        {
            if (Nodes[i] < 0) continue;
            var track = Clip.Tracks[i];
            ref var node = ref into.Nodes[Nodes[i]];
            if (track.Positions.Length > 0) node.Position = track.Positions.At(time);
            if (track.Rotations.Length > 0) node.Rotation = track.Rotations.At(time);
            if (track.Scales.Length > 0) node.Scale = track.Scales.At(time);
        }
        for (var i = 0; i < Values.Length; i++)
            if (Values[i] >= 0) into.Values[Values[i]] = Clip.Settings[i].Keys.At(time);
    }
}
