using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

// For whoever puts an older map's scene in order. The running game needs none of this.
partial class MapManager
{
    const string LightHolderName = "Light";

    // The map's collision, the actors and what they carry.
    const int LitLayers = 1 << 8 | 1 << 11 | 1 << 12 | 1 << 15 | 1 << 16 | 1 << 17 | 1 << 21;

    /// <summary>The scene's own lights are meant to give way to those made here.</summary>
    [Setting] public bool replacesLights;

    /// <summary>The number behind "_n"; -1 without one.</summary>
    public static int GetIndexFromName(string objName)
    {
        if (!int.TryParse(IndexPattern().Match(objName).Groups[1].ValueSpan, CultureInfo.InvariantCulture, out var index))
        {
            Current.Log.Info($"Indexは見つかりませんでした： {objName}");
            return -1;
        }
        Current.Log.Info($"Indexは {index} です： {objName}");
        return index;
    }

    /// <summary>Tells whether anything changed.</summary>
    public static bool UpdateDiffuseLight(int index, Color color, Vector3 dir, Light light)
    {
        var castsShadows = index == (int)Define.DiffuseLightType.Key;
        var wanted = (castsShadows, color, Define.DEFAULT_DIFFUSE_LIGHT_INTENSITY, Rotations.Look(dir, Vector3.UnitY));
        if (wanted == (light.CastsShadows, light.Color, light.Intensity, light.Transform.Rotation)) return false;
        (light.CastsShadows, light.Color, light.Intensity, light.Transform.Rotation) = wanted;
        return true;
    }

    public static void InitAnimator(SceneObject obj, MapInfoAsset.MapObjNodeInfo info) => info.animPlayer = obj.Get<PlayableAnimation>();

    /// <summary>Switches a renderer, and the colliders of its object with it.</summary>
    public static void SetRenderState(Renderer r, bool visibility)
    {
        if (r.Enabled == visibility) return;
        r.Enabled = visibility;
        foreach (var collider in r.Owner.Components.OfType<Collider>()) collider.Enabled = visibility;
    }

    /// <summary>The first object of the map, active or not, that has this name and a component of this type.</summary>
    public SceneObject? FindNode(string nodeName, Type type) =>
        Below<Component>(mapNodes).FirstOrDefault(c => type.IsInstanceOfType(c) && c.Owner.Name == nodeName)?.Owner;

    public SceneObject GetLightHolder() => Owner.Scene!.Roots.FirstOrDefault(IsInLightHolder) ?? Owner.Scene.Add(LightHolderName);

    public Light CreateDiffuseLight(int index, bool isBaseLight)
    {
        const float Height = 10, Spacing = 5;
        var light = GetLightHolder().AddChild($"DL_{index}").Add<Light>();
        light.CullingMask = LitLayers;
        light.Transform.Position = new(0, Height + Spacing * index, 0);
        if (index == (int)Define.DiffuseLightType.Fill) light.Owner.Add<CameraRotationSync>();
        ref var lights = ref isBaseLight ? ref directionalLights : ref extraDirectionalLights;
        if (lights.Length <= index) Array.Resize(ref lights, index + 1);
        return lights[index] = light;
    }

    public void MoveLightToCorrectHierarchy()
    {
        foreach (var controller in spotLightControllers.Concat(pointLightControllers)) MoveLightToCorrectHierarchy(controller);
    }

    /// <summary>Hangs a light that still stands with the others onto the object that it belongs to.</summary>
    public void MoveLightToCorrectHierarchy(MapLightController lc)
    {
        if (!IsInLightHolder(lc.Owner)) return;
        if (NodeAt(lc.Index) is { } node) lc.Owner.SetParent(node);
        else World.Log.Warning($"元データ index {lc.Index} のオブジェクト情報が objAttribs の中に見つかりません。ライト {lc.Owner.Name}を正しい階層に移動できません ");
    }

    public void RemoveSceneLight(bool removeDesignersLightOnly)
    {
        if (removeDesignersLightOnly || !replacesLights) return;
        foreach (var light in Below<Light>(Owner.Scene!.Roots)) light.Owner.Destroy();
    }

    static bool IsInLightHolder(SceneObject o) => o.Root.Name.StartsWith(LightHolderName, StringComparison.Ordinal);

    static List<T> Below<T>(IEnumerable<SceneObject> roots) where T : class
    {
        var found = new List<T>();
        foreach (var root in roots) root.Collect(found, includeInactive: true);
        return found;
    }

    [GeneratedRegex(Define.PATTERN_INDEX)]
    private static partial Regex IndexPattern();
}
