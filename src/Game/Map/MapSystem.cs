using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

/// <summary>
/// Runs a map that is made of map objects: it finds them by the core's ids and steps them all from one loop. It gets the core's
/// commands once it has started, or as soon as it is shown if it was loaded ahead.
/// </summary>
public sealed partial class MapSystem : Component
{
    bool hasWaited;

    public static MapSystem? Instance => Running.Latest;

    public static bool HasInstance => Instance is not null;

    public static IdGroupMasks MapIdGrps => Running.Masks;

    /// <summary>The first is the main one.</summary>
    [Setting] public List<SceneObject> RootObjectList { get; set; } = [];

    /// <summary>In the order of their indices.</summary>
    [Setting] public List<MOMapObject> MapObjectList { get; set; } = [];

    /// <summary>Key, back and fill light; those that the scene leaves out are looked for by their names.</summary>
    [Setting] public MOLight?[] DiffuseLights { get; set; } = [];

    [Setting] public MapGimmicks? MapGimmicks { get; set; }

    /// <summary>The scene's effect that lets shadows of clouds drift over the picture, if it has one.</summary>
    [Setting] public Component? CloudShadow { get; set; }

    public MOMapObject[] IndexMapObjects { get; private set; } = [];

    public MOMapObject[] IdMapObjects { get; private set; } = [];

    public MOMapObject[] MeshIdMapObjects { get; private set; } = [];

    public MOMapObject[] EffIdMapObjects { get; private set; } = [];

    public MOMapObject[] TexAnimIdObjects { get; private set; } = [];

    static RunningMaps<MapSystem> Running => Run.Current.Get<RunningMaps<MapSystem>>();

    public MapObjects FindMOMapObjectWithIndex(int index) => new(IndexMapObjects, static model => model.Index, index);

    public MapObjects FindMOMapObjectWithId(int id) => new(IdMapObjects, static model => model.Id, id);

    public MapObjects FindMOMapObjectWithMeshId(int meshId) => new(MeshIdMapObjects, static model => model.MeshId, meshId);

    public MapObjects FindMOMapObjectWithEffId(int effId) => new(EffIdMapObjects, static model => model.EffId, effId);

    public MapObjects FindMOMapObjectWithTexAnimId(int animId) => new(TexAnimIdObjects, static model => model.TexAnimId, animId);

    public MapObjects FindMOMapObjectWithUseOctree(bool flag) => new(MapObjectList, static model => model.UseOctree ? 1 : 0, flag ? 1 : 0);

    protected override void OnEnabled()
    {
        InitBridgeOrvel();
        // The core's next commands, which come within this frame, are meant for this map.
        if (hasWaited) Begin();
    }

    protected override void OnStarted() => Begin();

    protected override void OnFrame()
    {
        for (var i = 0; i < MapObjectList.Count; i++) MapObjectList[i].OrNull()?.OnGimmickUpdate();
    }

    protected override void OnLateFrame()
    {
        if (Current.MainCamera is { } camera) MOMapObject.MainCameraFrustumPlanes = camera.Frustum;
        for (var i = 0; i < MapObjectList.Count; i++) MapObjectList[i].OrNull()?.OnGimmickLateUpdate();
    }

    protected override void OnDisabled()
    {
        UnInitBridgeOrvel();
        Running.Remove(this);
        hasWaited = true;
    }

    protected override void OnDestroyed() => MapGimmicks?.Dispose();

    void Begin()
    {
        Running.Add(this);
        IndexMapObjects = Having(model => model.Index);
        IdMapObjects = Having(model => model.Id);
        MeshIdMapObjects = Having(model => model.MeshId);
        EffIdMapObjects = Having(model => model.EffId);
        TexAnimIdObjects = Having(model => model.TexAnimId);
        CollectColliders();
        FindDiffuseLights();
    }

    MOMapObject[] Having(Func<MapObjectModel, int> id) => [.. MapObjectList.Where(o => o.Exists() && id(o.Model) >= 0)];

    void FindDiffuseLights()
    {
        if (DiffuseLights.Length == 0) DiffuseLights = new MOLight?[Define.DIFFUSE_LIGHT_MAX_COUNT];
        for (var i = 0; i < DiffuseLights.Length; i++)
            DiffuseLights[i] ??= World.Find(Define.GetDiffuseLightName((Define.DiffuseLightType)i))?.GetOrAdd<MOLight>();
    }
}
