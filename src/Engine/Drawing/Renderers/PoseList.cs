using System.Numerics;

namespace Velmor.Engine;

/// <summary>The poses of one frame's skinned meshes. Each is taken once, however many cameras see it.</summary>
sealed class PoseList(IDrawingDevice device)
{
    Matrix4x4[] work = new Matrix4x4[128];
    int count;
    int round;

    /// <summary>Forgets all poses.</summary>
    internal void Clear()
    {
        count = 0;
        round++;
    }

    /// <summary>Lets poses be taken anew behind those already there.</summary>
    internal void Renew() => round++;

    /// <summary>The place of the renderer's first bone.</summary>
    internal int PlaceOf(SkinnedMeshRenderer renderer)
    {
        if (renderer.PoseRound == round) return renderer.PosePlace;
        var bones = renderer.Mesh!.BindPoses.Length;
        if (work.Length < bones) work = new Matrix4x4[bones];
        var pose = work.AsSpan(0, bones);
        renderer.WritePose(pose);
        device.AddPoses(count, pose);
        renderer.PoseRound = round;
        renderer.PosePlace = count;
        count += bones;
        return renderer.PosePlace;
    }
}
