using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>Enters a place's pieces into the tables of a map of the older kind.</summary>
static class OlderMapTable
{
    public static void Add(SceneObject root, IReadOnlyList<Piece> pieces, IEnumerable<Light> diffuseLights, IEnumerable<Light> flames)
    {
        var manager = root.Add<MapManager>();
        ObjectAttrib[] attribs = [.. pieces.Select(Describe)];
        manager.mapNodes = [root];
        manager.objAttribs = [.. attribs];
        manager.idArray = [.. attribs.Where(a => a.linkData!.id != Piece.None)];
        manager.meshIdArray = [.. attribs.Where(a => a.linkData!.mesh_id != Piece.None)];
        manager.effIdArray = [.. attribs.Where(a => a.linkData!.eff_id != Piece.None)];
        manager.romColliders = [.. Enumerable.Range(0, pieces.Max(p => p.Group) + 1).Select(group => CollidersOf(pieces, group))];
        manager.directionalLights = [.. diffuseLights];
        manager.pointLightControllers = [.. flames.Select(Flicker)];
    }

    static ObjectAttrib Describe(Piece piece, int index)
    {
        var node = piece.Node;
        var attrib = new ObjectAttrib
        {
            linkObj = node,
            linkData = new()
            {
                index = index, romName = node.Name, designName = node.Name, id = piece.Id, mesh_id = piece.MeshId, eff_id = piece.Effect,
                use_octtree = piece.IsLand,
            },
        };
        if (node.Get<Renderer>() is { } renderer)
        {
            attrib.mapObjController = node.Add<MapObjController>();
            attrib.mapObjController.objRenderer = renderer;
        }
        if (piece.Motion is not null)
        {
            attrib.animPlayer = node.Add<PlayableAnimation>();
            attrib.animPlayer.clip = piece.Motion;
            attrib.animPlayer.playAutomatically = false;
        }
        if (piece.Spin != Vector3.Zero) node.Add<AutoRotate>().angleRotSpeedEuler = piece.Spin;
        return attrib;
    }

    static MapManager.MeshColliderArray CollidersOf(IEnumerable<Piece> pieces, int group) =>
        new() { colliders = [.. pieces.Where(p => p.Group == group).Select(p => p.Node.Get<MeshCollider>()!)] };

    /// <summary>Each flame sinks and flares at a pace of its own.</summary>
    static MapLightController Flicker(Light flame, int number)
    {
        float[] brightness = [1, 0.3f, 0.8f, 0.1f, 0.6f, 1];
        var framesApart = 7 + number % 4 * 2;
        var track = new MapKeyFrame
        {
            mode = MapKeyFrame.Spline, end = framesApart * (brightness.Length - 1), jun_data = [0, 1], jun_count = 2,
            keys = [.. Enumerable.Range(0, brightness.Length).Select(key => (float)key * framesApart)], values = brightness,
        };
        var low = flame.Color * new Color(0.75f, 0.65f, 0.6f);
        var controller = flame.Owner.Add<MapLightController>();
        controller.lights = [flame];
        controller.lightAnimation = [new() { Enabled = true, colors = [(Color32)low, (Color32)flame.Color], keyframe = track }];
        return controller;
    }
}
