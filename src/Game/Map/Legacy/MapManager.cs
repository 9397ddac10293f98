/*
 * Enters a map in the list of running ones, looks its objects up by id and carries out commands on
 * them. Begin does this on the first start, and from OnEnabled when the map comes back after being
 * disabled. The first time it also moves the linked objects and has Initialize build the tables
 * that commands by id, mesh id and effect id read through With; until then those tables are empty
 * and such commands change nothing. Coming back only registers the map again, as the tables
 * outlast being disabled.
 */
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>
/// Runs a map of the older kind, which has tables in place of map objects. The core's commands reach it only while no map system runs.
/// </summary>
public sealed partial class MapManager : Component
{
    /// <summary>The roots of the map's objects; the first is the main one.</summary>
    [Setting] public SceneObject[] mapNodes = [];

    /// <summary>Holds the collision as it was made; switched off once the links have taken out what is needed.</summary>
    [Setting] public SceneObject? romHitNode;

    /// <summary>
    /// Without this array ChangeTree does nothing at all, so romHitNode stays on too; an empty
    /// array still switches it off.
    /// </summary>
    [Setting] public ObjectLink[]? objectLinks;

    /// <summary>All objects, by the core's index.</summary>
    [Setting] public ObjectAttrib?[] objAttribs = [];

    /// <summary>The objects that carry an id, a mesh id, an effect id.</summary>
    [Setting] public ObjectAttrib[] idArray = [], meshIdArray = [], effIdArray = [];

    [Setting] public Light?[] directionalLights = [], extraDirectionalLights = [];

    [Setting] public MapLightController[] spotLightControllers = [], pointLightControllers = [];

    /// <summary>
    /// Filled by CollectRenderer according to use_octtree and read by SetDrawRange; a controller
    /// that SetVisibility makes later is in neither list until CollectRenderer runs again.
    /// </summary>
    readonly List<MapObjController> octtreeObj = [];
    readonly List<MapObjController> normalObj = [];
    Dictionary<int, ObjectAttrib[]> idDict = [], meshIdDict = [], effIdDict = [];
    bool isInitialized;
    /// <summary>
    /// Set by OnDisabled, so that OnEnabled can tell a return from the first time, when OnStarted
    /// calls Begin.
    /// </summary>
    bool hasWaited;

    public static MapManager? Instance => Running.Latest;

    static RunningMaps<MapManager> Running => Run.Current.Get<RunningMaps<MapManager>>();

    public void ChangeTree()
    {
        if (objectLinks is null || !romHitNode.Exists()) return;
        // A link without a target, or whose target has no parent, puts its object under the main
        // root. Links run in order, so a later one sees the parents that earlier ones have set.
        foreach (var link in objectLinks) link.src?.SetParent(link.dst?.Parent ?? mapNodes.FirstOrDefault());
        romHitNode.Active = false;
    }

    public bool Initialize()
    {
        if (isInitialized) return true;
        currentGroupMask = 0;
        idDict = Sort(idArray, data => data.id);
        meshIdDict = Sort(meshIdArray, data => data.mesh_id);
        effIdDict = Sort(effIdArray, data => data.eff_id);
        CollectRenderer();
        isInitialized = true;
        return true;
    }

    public void CollectRenderer()
    {
        foreach (var attrib in objAttribs)
        {
            if (attrib is not { linkData: { } data, mapObjController: { } controller }) continue;
            var controllers = data.use_octtree ? octtreeObj : normalObj;
            if (!controllers.Contains(controller)) controllers.Add(controller);
        }
    }

    /// <summary>Only the first object of the id plays.</summary>
    public void PlayBgModel(int id, int startFrame, int endFrame, int loopMode)
    {
        // The table is sorted by index, so of two objects with indices 7 and 3 the one with 3
        // plays. An unknown id ends here without a warning.
        if (With(idDict, id) is not [{ linkData: { } data } first, ..]) return;
        if (first.animPlayer.Exists()) PlayAnimation(first.animPlayer, startFrame, endFrame, loopMode);
        else World.Log.Warning(
            $"PlayBgModel: anim player is not found. id:{id}, rom:{data.romName}, design:{data.designName}, index:{data.index}");
    }

    public static void PlayAnimation(PlayableAnimation animPlayer, int startFrame, int endFrame, int loopMode) =>
        animPlayer.PlayByFrame(startFrame, endFrame, speed: 1, isLoop: loopMode != 0);

    public void DispBgModel(int id, int visibility, int recursive)
    {
        if (recursive != 0) SetVisibilityRecursively(id, visibility != 0);
        else foreach (var attrib in With(idDict, id)) SetVisibility(attrib, visibility != 0);
    }

    public static void SetVisibility(ObjectAttrib attr, bool status)
    {
        if (!attr.mapObjController.Exists() && attr.linkObj.OrNull() is { } node)
        {
            attr.mapObjController = node.GetOrAdd<MapObjController>();
            // This must be set before the controller starts, since its OnStarted marks anything
            // without a renderer as hidden.
            attr.mapObjController.objRenderer = node.Get<Renderer>();
        }
        attr.mapObjController.OrNull()?.SetVisibility(status);
    }

    public void SetVisibilityRecursively(int id, bool visibility)
    {
        foreach (var attrib in With(idDict, id))
        {
            if (!attrib.linkObj.Exists()) continue;
            // Collected once and then reused, so controllers added below later are not reached.
            // Unlike SetVisibility, this makes no controllers.
            if (attrib.mapObjControllerChildren is null) attrib.linkObj.Collect(attrib.mapObjControllerChildren = []);
            foreach (var controller in attrib.mapObjControllerChildren) controller.SetVisibility(visibility);
        }
    }

    public int GetMapObjEffectIdx(int eff_id) => With(effIdDict, eff_id) is [{ linkData: { } data }, ..] ? data.index : -1;

    /// <summary>
    /// Here the id is a position in objAttribs, not a key of idDict; a negative one or one past the
    /// end gives the warning and null.
    /// </summary>
    public Transform? GetMapObjTransform(int id)
    {
        if (NodeAt(id) is { } node) return node.Transform;
        World.Log.Warning($"object is not found. Target map obj index = {id}");
        return null;
    }

    public void SetMeshCameraSemiTransRange(
        int mesh_id, float rangeSta, float rangeEnd, float rangeNoDrawSta, float rangeNoDrawEnd, float radAngle)
    {
        foreach (var attrib in With(meshIdDict, mesh_id))
            attrib.linkObj.OrNull()?.GetOrAdd<CameraSemiTrans>().SetRange(rangeSta, rangeEnd, rangeNoDrawSta, rangeNoDrawEnd, radAngle);
    }

    public void SetMeshCameraSemiTransAlpha(int mesh_id, int tgtAlpha, int time)
    {
        foreach (var attrib in With(meshIdDict, mesh_id)) attrib.linkObj.OrNull()?.GetOrAdd<CameraSemiTrans>().SetAlpha(tgtAlpha, time);
    }

    public void SetDrawRange(int isOctTreeObj, float range)
    {
        foreach (var controller in isOctTreeObj != 0 ? octtreeObj : normalObj) controller.SetRange(range);
    }

    public void SetAmbientLight(Color32 color) => ApplyAmbientColor(color, Define.DEFAULT_AMBIENT_LIGHT_INTENSITY);

    /// <summary>Tells whether anything changed.</summary>
    public bool ApplyAmbientColor(Color ambient, float intensity) => AmbientLight.Apply(World, ambient, intensity);

    /// <summary>Only the first light of each set casts shadows; switching them off reaches all.</summary>
    public void SetDirectionalLightShadowMode(bool castsShadows)
    {
        // Take counts places, not lights: switching on touches at most two lights, and a null in
        // first place means none for that set. The others keep what they had.
        var reached = castsShadows ? 1 : int.MaxValue;
        foreach (var light in directionalLights.Take(reached).Concat(extraDirectionalLights.Take(reached)))
            light.OrNull()?.CastsShadows = castsShadows;
    }

    protected override void OnEnabled()
    {
        // The core's next commands, which come within this frame, are meant for this map.
        if (hasWaited) Begin();
    }

    protected override void OnStarted() => Begin();

    protected override void OnDisabled()
    {
        Running.Remove(this);
        hasWaited = true;
    }

    void Begin()
    {
        Running.Add(this);
        if (isInitialized) return;
        ChangeTree();
        Initialize();
    }

    /// <summary>
    /// Objects with id 9 and indices 5 and 2 end up under key 9 in the order 2, 5. Entries without
    /// link data are left out; an entry itself must not be null.
    /// </summary>
    static Dictionary<int, ObjectAttrib[]> Sort(ObjectAttrib[] attribs, Func<ObjectLinkData, int> id) => attribs
        .Where(a => a.linkData is not null)
        .GroupBy(a => id(a.linkData!))
        .ToDictionary(same => same.Key, same => same.OrderBy(a => a.linkData!.index).ToArray());

    /// <summary>
    /// An unknown id gives an empty array, so callers can loop without a check.
    /// </summary>
    static ObjectAttrib[] With(Dictionary<int, ObjectAttrib[]> table, int id) => table.GetValueOrDefault(id) ?? [];

    SceneObject? NodeAt(int index) => objAttribs.ElementAtOrDefault(index)?.linkObj.OrNull();
}
