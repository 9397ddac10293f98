/*
 * Holds the world matrices of an instance and picks the one that an emitter is anchored to.
 * SetPoint stores named points by kind and name, and Of looks them up again through IndexOf,
 * falling back on World when a point was never set.
 */
using System.Runtime.InteropServices;

namespace Velmor.Morx;

/// <summary>Where an instance stands. Its target and its named points are there too until the client says otherwise.</summary>
sealed class Placement
{
    readonly List<(EmitterAnchor Kind, TextField Name, Matrix4x4 World)> points = [];
    /// <summary>
    /// While null, Target follows World, later changes included.
    /// </summary>
    Matrix4x4? target;

    public Matrix4x4 World { get; set; } = Matrix4x4.Identity;

    public Matrix4x4 Target { get => target ?? World; set => target = value; }

    /// <summary>How much larger than in its file something placed so is.</summary>
    public static float ScaleOf(in Matrix4x4 placement) =>
        (placement.X.AsVector3().Length() + placement.Y.AsVector3().Length() + placement.Z.AsVector3().Length()) / 3;

    public void SetPoint(BinderAttachPoint kind, ReadOnlySpan<byte> name, in Matrix4x4 world)
    {
        // Any kind but Sender is stored as a receiver.
        var anchor = kind == BinderAttachPoint.Sender ? EmitterAnchor.Sender : EmitterAnchor.Receiver;
        var text = new TextField();
        var bytes = MemoryMarshal.AsBytes(new Span<TextField>(ref text));
        // A longer name is cut to one byte less than the field holds.
        name[..Math.Min(name.Length, bytes.Length - 1)].CopyTo(bytes);
        if (IndexOf(anchor, text) is >= 0 and var index) points[index] = (anchor, text, world);
        else points.Add((anchor, text, world));
    }

    public Matrix4x4 Of(in EmitterRecord emitter) => emitter.Anchor switch
    {
        EmitterAnchor.Self => World,
        EmitterAnchor.Target => Target,
        _ => IndexOf(emitter.Anchor, emitter.AnchorName) is >= 0 and var index ? points[index].World : World,
    };

    /// <summary>
    /// The whole field is compared, so bytes behind the name must match too.
    /// </summary>
    static ReadOnlySpan<byte> Bytes(in TextField text) => MemoryMarshal.AsBytes(new ReadOnlySpan<TextField>(in text));

    int IndexOf(EmitterAnchor kind, in TextField name)
    {
        var all = CollectionsMarshal.AsSpan(points);
        for (var i = 0; i < all.Length; i++)
            if (all[i].Kind == kind && Bytes(all[i].Name).SequenceEqual(Bytes(name))) return i;
        return -1;
    }
}
