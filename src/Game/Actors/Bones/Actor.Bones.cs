using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

// The core and the effects ask for a bone once by its name, and by its id from then on.
partial class Actor
{
    /// <summary>The bones that were asked for; a bone's place here is its id.</summary>
    readonly List<TransformCache> boneArray = [];

    readonly int[] basicBoneArrayId = [-1, -1, -1, -1];
    TransformCache[]? boneTransforms;
    Vector2 lastLookAt;
    float lastChestLookAt;

    delegate bool NameTest(string boneName, ReadOnlySpan<char> wanted);

    public enum BasicBoneType
    {
        Chest1,
        Chest2,
        Head,
        Chin,
        Max,
    }

    /// <summary>-1 when the model has no such bone.</summary>
    public int GetBoneId(string boneName)
    {
        var id = GetBoneId(boneName, 0, boneName.Length);
        return id < 0 && RootBoneRemapAsset.IsRootRemapped(ModelType, CharacterId, boneName) ? GetBoneId("root") : id;
    }

    /// <summary>The bone that is named like a part of the text.</summary>
    public int GetBoneId(string text, int startIndex, int length) =>
        FindBone(text.AsSpan(startIndex, length), static (bone, wanted) => wanted.SequenceEqual(bone));

    /// <summary>"_neck" finds "m001_neck", and else "neck".</summary>
    public int GetBoneIdBySuffix(string suffix)
    {
        var id = FindBone(suffix, static (bone, wanted) => bone.AsSpan().EndsWith(wanted));
        return id < 0 && suffix.StartsWith('_') ? GetBoneId(suffix, 1, suffix.Length - 1) : id;
    }

    public int GetBoneIdContains(string pattern) => FindBone(pattern, static (bone, wanted) => bone.AsSpan().IndexOf(wanted) >= 0);

    public Transform? GetBone(int id) =>
        (uint)id < boneArray.Count && boneArray[id].transform is { Owner.IsDestroyed: false } bone ? bone : null;

    public Transform? GetBone(string boneName) => GetBone(GetBoneId(boneName));

    public Transform? GetBoneTransformBySuffix(string suffix) => GetBone(GetBoneIdBySuffix(suffix));

    public Transform? GetBoneTransformContains(string pattern) => GetBone(GetBoneIdContains(pattern));

    public Transform? GetBasicBone(BasicBoneType type) => GetBone(basicBoneArrayId[(int)type]);

    /// <summary>All nodes that can be asked for. They are read once, unless forced.</summary>
    public TransformCache[] GetBoneTransforms(bool force)
    {
        if (boneTransforms is not null && !force) return boneTransforms;
        var proxies = Owner.GetInChildren<IndepentChildScale>(includeInactive: true)?.GetBoneTransforms();
        var nodes = proxies is { Length: > 0 } ? proxies : Owner.ActiveNodes();
        return boneTransforms = [.. nodes.Select(node => new TransformCache(node, node.Owner.Name))];
    }

    /// <summary>Finds the known bones anew by their names. Every id keeps its meaning.</summary>
    public void RefreshBoneCache()
    {
        var candidates = GetBoneTransforms(force: true);
        for (var id = 0; id < boneArray.Count; id++)
        {
            var known = boneArray[id];
            boneArray[id] = Array.Find(candidates, bone => bone.name == known.name) ?? known with { transform = null };
        }
    }

    public void AttachIndepentChildScale_m053()
    {
        if (name.StartsWith("m053", StringComparison.Ordinal)) GetBone("root")?.Owner.GetOrAdd<IndepentChildScale>();
    }

    /// <summary>Turns chest and head further than the motion has them.</summary>
    /// <param name="lookAt">Radians to the side and upward.</param>
    public void SetBoneRotationToLookAt(Vector2 lookAt, float chest1)
    {
        lastLookAt = lookAt;
        lastChestLookAt = chest1;
        if (!MathUtils.IsFloatZero(chest1)) Turn(BasicBoneType.Chest1, Vector3.UnitX, chest1);
        if (lookAt == Vector2.Zero) return;
        Turn(BasicBoneType.Chest2, -Vector3.UnitZ, lookAt.Y * 0.25f);
        Turn(BasicBoneType.Chest2, Vector3.UnitX, lookAt.X * 0.25f);
        Turn(BasicBoneType.Head, -Vector3.UnitZ, lookAt.Y * 0.5f);
        Turn(BasicBoneType.Head, Vector3.UnitY, lookAt.X * 0.5f);
    }

    public void SetChinRotation(float angle) => Turn(BasicBoneType.Chin, Vector3.UnitZ, angle);

    /// <summary>Turns a bone by radians around one of its own axes.</summary>
    public void RotateBone(int id, Vector3 axis, float angle) => GetBone(id)?.LocalRotation *= Quaternion.CreateFromAxisAngle(axis, angle);

    /// <summary>The pose is written anew in a pause too, but the core no longer turns the head.</summary>
    public virtual void OnLatePausing(bool isSinglePlayPause) => SetBoneRotationToLookAt(lastLookAt, lastChestLookAt);

    void Turn(BasicBoneType bone, Vector3 axis, float angle) => RotateBone(basicBoneArrayId[(int)bone], axis, angle);

    void FindBasicBones()
    {
        for (var bone = BasicBoneType.Chest1; bone < BasicBoneType.Max; bone++)
            basicBoneArrayId[(int)bone] = GetBoneId(BasicBoneToString.ToStringFromEnum(bone));
    }

    // A bone that has an id already comes before the others that would fit.
    int FindBone(ReadOnlySpan<char> wanted, NameTest fits)
    {
        for (var id = 0; id < boneArray.Count; id++)
            if (fits(boneArray[id].name, wanted)) return id;
        foreach (var candidate in GetBoneTransforms(force: false))
        {
            if (!fits(candidate.name, wanted)) continue;
            boneArray.Add(candidate);
            return boneArray.Count - 1;
        }
        return -1;
    }

    /// <summary>How the bones are called that most models have.</summary>
    public static class BasicBoneToString
    {
        static readonly string[] names = ["chest1", "chest2", "head", "chin"];

        public static string ToStringFromEnum(BasicBoneType type) => names[(int)type];
    }

    public sealed record TransformCache(Transform? transform, string name);
}
