using System.Numerics;

namespace Velmor.Engine;

/// <summary>Whether an object keeps light from others.</summary>
public enum ShadowCasting
{
    On,
    Off,
    /// <summary>The object itself can't be seen, only its shadow.</summary>
    Only,
}

/// <summary>Shows a mesh where its object stands.</summary>
public abstract class Renderer : Component
{
    int boundsVersion = -1;
    int boundsMeshVersion;
    Mesh? boundsMesh;
    Bounds worldBounds;

    /// <summary>
    /// Raised in every frame for each camera that sees the object, after culling and before that camera begins to draw;
    /// without a window too.
    /// </summary>
    public event Action<Camera>? AboutToBeDrawn;

    /// <summary>One for each part of the mesh. They may be shared; see <see cref="OwnMaterials"/>.</summary>
    [Setting] public Material?[] Materials { get; set; } = [];

    [Setting] public ShadowCasting ShadowCasting { get; set; }

    [Setting] public bool ReceivesShadows { get; set; } = true;

    /// <summary>Transparent objects with a higher order are drawn later, whatever their distance.</summary>
    [Setting] public int SortingOrder { get; set; }

    /// <summary>Values for this object alone; null for none.</summary>
    public PropertyBlock? Properties { get; set; }

    /// <summary>The frame in which a camera last saw the object; see <see cref="Clock.Frame"/>.</summary>
    public int LastSeen { get; private set; }

    /// <summary>The shape that is shown.</summary>
    public abstract Mesh? Shape { get; }

    /// <summary>The box around the object in its own space.</summary>
    public virtual Bounds LocalBounds => Shape.OrNull()?.Bounds ?? default;

    /// <summary>The box along the world's axes around the object.</summary>
    public Bounds WorldBounds
    {
        get
        {
            var (version, shape) = (BoundsTransform.Version, Shape.OrNull());
            if (version == boundsVersion && ReferenceEquals(shape, boundsMesh) && shape?.Version == boundsMeshVersion) return worldBounds;
            worldBounds = LocalBounds.Transformed(BoundsTransform.LocalToWorld);
            boundsVersion = version;
            boundsMesh = shape;
            boundsMeshVersion = shape?.Version ?? 0;
            return worldBounds;
        }
    }

    /// <summary>What <see cref="LocalBounds"/> move with.</summary>
    protected virtual Transform BoundsTransform => Transform;

    /// <summary>Gives this object copies of its materials, which can be changed without changing other objects, and answers them.</summary>
    public Material?[] OwnMaterials() => Materials = [.. Materials.Select(m => m.OrNull()?.Copy())];

    /// <summary>An odd number of its axes is turned round, so its triangles run the other way.</summary>
    internal bool IsMirrored => BoundsTransform.LocalToWorld.GetDeterminant() < 0;

    internal void Announce(DrawingSystem drawing, Camera camera)
    {
        LastSeen = World.Clock.Frame;
        drawing.Guard(camera, AboutToBeDrawn);
    }

    /// <summary>The way from the mesh's space to the world, with positions counted from a point near by.</summary>
    internal virtual Matrix4x4 PlacementFrom(Vector3 origin)
    {
        var placement = Transform.LocalToWorld;
        placement.Translation -= origin;
        return placement;
    }

    protected void ForgetBounds() => boundsVersion = -1;

    protected internal override void OnEnabled() => DrawingSystem.Of(World).Renderers.Add(this);

    protected internal override void OnDisabled() => DrawingSystem.Of(World).Renderers.Remove(this);
}
