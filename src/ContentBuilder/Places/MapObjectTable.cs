using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Map;

namespace Velmor.ContentBuilder.Places;

/// <summary>Makes map objects of a place's pieces, and gives it the map system that runs them.</summary>
static class MapObjectTable
{
    public static void Add(SceneObject root, IEnumerable<Piece> pieces, IEnumerable<Light> diffuseLights, IEnumerable<(Light, int)> flames)
    {
        var system = root.AddChild("MapSystem").Add<MapSystem>();
        system.RootObjectList = [root];
        system.DiffuseLights = [.. diffuseLights.Select(light => light.Owner.Add<MOLight>())];
        foreach (var (index, piece) in pieces.Index())
        {
            var o = AddBehaviour(piece);
            o.Model = new()
            {
                Index = index, Name = piece.Node.Name, Root = root.Name, Id = piece.Id, MeshId = piece.MeshId, EffId = piece.Effect,
                GrpId = piece.Group, TexAnimId = piece.Pictures?.id ?? Piece.None, UseOctree = piece.IsLand,
            };
            system.MapObjectList.Add(o);
            if (piece.MeshId != Piece.None) piece.Node.GetOrAdd<MOCameraSemiTrans>().SemiTrans = PlaceMaterials.Fading;
        }
        // The flame of a prop with an id answers to that id too, so that a script can change its colour.
        foreach (var (flame, id) in flames)
        {
            if (id == Piece.None) continue;
            var o = flame.Owner.Add<MOLight>();
            o.Model = new()
            {
                Index = system.MapObjectList.Count, Name = flame.Owner.Name, Root = root.Name, Id = id, MeshId = Piece.None,
                EffId = Piece.None, GrpId = Piece.None, TexAnimId = Piece.None,
            };
            system.MapObjectList.Add(o);
        }
        if (system.MapObjectList.Count > Define.MAP_OBJECT_MAX)
            throw new InvalidOperationException($"{root.Name} has more than {Define.MAP_OBJECT_MAX} objects");
    }

    static MOMapObject AddBehaviour(Piece piece)
    {
        var node = piece.Node;
        if (piece.Group != Piece.None) return Add<MOCollisionObject>(node, o => o.GrpId = piece.Group);
        if (piece.Motion is not null) return Add<MOAnimation>(node, o => o.Clip = piece.Motion);
        if (piece.Spin != Vector3.Zero) return Add<MOAutoRotate>(node, o => o.AngleRotSpeedEuler = piece.Spin);
        if (piece.Pictures is not null)
            return Add<MOTextureAnimation>(node, o => (o.AnimationData, o.IsPlayAutomatically, o.IsLoop) = (piece.Pictures, true, true));
        return piece.MeshId != Piece.None ? node.Add<MOCameraSemiTrans>() : node.Add<MOMapObject>();
    }

    static T Add<T>(SceneObject node, Action<T> setUp) where T : MOMapObject, new()
    {
        var o = node.Add<T>();
        setUp(o);
        return o;
    }
}
