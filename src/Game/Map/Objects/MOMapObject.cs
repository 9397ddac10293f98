using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>A piece of a map that the core can address: it can be hidden, and left out when it is far away.</summary>
public class MOMapObject : Component, IMapGimmickUpdate, IMapGimmickLateUpdate
{
    /// <summary>Materials with this in their name want the colours of their mesh's corners.</summary>
    public const string REQUIRE_VERTEXCOLOR_NAME_ATTRIBUTE = "_rvc";

    public const string REQUIRE_VERTEXCOLOR_KEYWORD = "DISABLEVERTEXCOLOR_ON";

    List<MOMapObject>? subtree;
    Camera? renderCamera;
    float drawRange;

    /// <summary>What the main camera sees in this frame.</summary>
    public static Frustum MainCameraFrustumPlanes
    {
        get => Run.Current.Get<SharedView>().Frustum;
        set => Run.Current.Get<SharedView>().Frustum = value;
    }

    [Setting] public MapObjectModel Model { get; set; } = new();

    /// <summary>True unless the core hid it.</summary>
    [Setting] public bool IsVisible { get; protected set; } = true;

    public Renderer? Renderer => field ??= Get<Renderer>();

    /// <summary>False for what stays in the picture however far away it is.</summary>
    protected virtual bool IsCulledByRange => true;

    public static void EnableVertexColorKeyword(Material? material) =>
        material?.SetKeyword(REQUIRE_VERTEXCOLOR_KEYWORD, !material.Name.Contains(REQUIRE_VERTEXCOLOR_NAME_ATTRIBUTE));

    /// <summary>The renderer follows late in the frame.</summary>
    public void BCSetVisibility(bool isVisible, bool isRecursive)
    {
        IsVisible = isVisible;
        if (!isRecursive) return;
        if (subtree is null) Owner.Collect(subtree = []);
        foreach (var o in subtree) o.IsVisible = isVisible;
    }

    /// <summary>From now on it is drawn only while the main camera sees it within this distance.</summary>
    public void BCSetDrawRange(float range)
    {
        drawRange = range;
        renderCamera = Current.MainCamera;
    }

    public virtual void OnGimmickUpdate() { }

    public virtual void OnGimmickLateUpdate()
    {
        if (Renderer.OrNull() is { } renderer) renderer.Enabled = IsVisible && IsInRange(renderer);
    }

    protected override void OnStarted()
    {
        if (Renderer is { } renderer && IsVisible) renderer.Enabled = true;
        else IsVisible = false;
    }

    bool IsInRange(Renderer renderer)
    {
        if (!IsCulledByRange || !renderCamera.Exists()) return true;
        var view = MainCameraFrustumPlanes;
        var backward = view.Far.Normal;
        view.Far = new Plane(backward, drawRange - Vector3.Dot(backward, renderCamera.Eye));
        return view.Touches(renderer.WorldBounds);
    }

    sealed class SharedView
    {
        internal Frustum Frustum { get; set; }
    }
}
