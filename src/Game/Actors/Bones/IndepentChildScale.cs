using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>
/// Lets a bone swell without stretching or moving the bones below it. The meshes follow a flat set of proxies, whose places are
/// put together without any scale.
/// </summary>
public sealed class IndepentChildScale : Component
{
    LinkBone[]? linkBones;
    SceneObject? holder;

    /// <summary>The proxies, this bone's first; none when no bone is below it.</summary>
    public Transform[] GetBoneTransforms() => [.. Links().Select(link => link.bone)];

    /// <summary>Gives the proxies just below a bone that the core has turned the same rotation.</summary>
    public void UpdateChildRotation(Transform parent, float euler, int axis)
    {
        foreach (var link in linkBones ?? [])
            if (link.parent == parent) link.bone.LocalRotation = parent.LocalRotation;
    }

    protected override void OnStarted()
    {
        if (Links().Length == 0) return;
        var skins = new List<SkinnedMeshRenderer>();
        Animated.Collect(skins, includeInactive: true);
        foreach (var skin in skins)
        {
            skin.RootBone = ProxyOf(skin.RootBone);
            skin.Bones = [.. skin.Bones.Select(ProxyOf)];
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var (bone, source, parent) in linkBones ?? [])
        {
            bone.LocalPosition = parent.LocalPosition + Vector3.Transform(source.LocalPosition, parent.LocalRotation);
            bone.Rotation = source.Rotation;
            bone.LocalScale = source.LocalScale;
        }
    }

    protected override void OnDestroyed() => holder?.Destroy();

    SceneObject Animated => Owner.GetInParents<Animator>()?.Owner ?? Owner.Parent ?? Owner;

    LinkBone[] Links()
    {
        if (linkBones is not null) return linkBones;
        if (Owner.Children.Count == 0 || Owner.Parent is not { } above)
        {
            Destroy();
            return linkBones = [];
        }
        var proxies = holder = (Animated.Parent ?? Animated).AddChild("__holder__");
        var sources = Owner.ActiveNodes().ToList();
        var proxyOf = sources.ToDictionary(source => source, source => proxies.AddChild(source.Owner.Name).Transform);
        proxyOf[above.Transform] = above.Transform;
        return linkBones = [.. sources.Select(source => new LinkBone(proxyOf[source], source, proxyOf[source.Owner.Parent!.Transform]))];
    }

    Transform? ProxyOf(Transform? source) => Array.Find(Links(), link => link.source == source)?.bone;

    /// <param name="parent">The proxy of the source's parent; for the first bone that parent itself.</param>
    sealed record LinkBone(Transform bone, Transform source, Transform parent);
}
