using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Map;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Map;

/// <summary>A run with a main camera, in which a test lays out a map of a few triangles.</summary>
public abstract unsafe class MapRun : CoreTest
{
    protected MapRun()
    {
        Controller.Add<SyncPhysicsTransform>();
        Camera = World.AddObject("Camera").Add<Camera>();
        Camera.Owner.Tag = "MainCamera";
        Root = World.AddObject("Map");
    }

    protected Camera Camera { get; }

    protected SceneObject Root { get; set; }

    /// <summary>Calls as the core does, and answers what became of the record.</summary>
    protected static T Call<T>(Action<nint> callback, T record) where T : unmanaged
    {
        callback((nint)(&record));
        return record;
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"expected {expected}, found {actual}");

    /// <summary>A square around a point that stops what comes against its normal.</summary>
    protected MOCollisionObject AddPlane(Vector3 center, Vector3 normal, int group, float halfEdge = 100)
    {
        var o = Root.AddChild($"obj_plane#{group:000}");
        o.Layer = MapLayers.Solid;
        o.Transform.SetLocal(center, Rotations.Look(normal, Vector3.UnitY));
        var e = halfEdge;
        Vector3[] corners = [new(-e, -e, 0), new(e, -e, 0), new(e, e, 0), new(-e, e, 0)];
        o.Add<MeshCollider>().Mesh = new Mesh { Positions = corners, Submeshes = [[0, 1, 2, 0, 2, 3]] };
        var piece = o.Add<MOCollisionObject>();
        piece.GrpId = piece.Model.GrpId = group;
        return piece;
    }

    protected SceneObject AddDrawn(Vector3 at = default, SceneObject? parent = null)
    {
        var renderer = (parent ?? Root).AddChild("obj").Add<MeshRenderer>();
        renderer.Transform.Position = at;
        renderer.Mesh = new Mesh { Bounds = new(-Vector3.One, Vector3.One) };
        renderer.Materials = [new Material("Map/Object")];
        return renderer.Owner;
    }

    protected T AddObject<T>(MapObjectModel model, Vector3 at = default, SceneObject? parent = null) where T : MOMapObject, new()
    {
        var o = AddDrawn(at, parent).Add<T>();
        o.Model = model;
        return o;
    }

    /// <summary>Gives the root a map system with all map objects below it, and lets it start.</summary>
    protected MapSystem StartMap()
    {
        var system = Root.Add<MapSystem>();
        system.RootObjectList = [Root];
        Root.Collect(system.MapObjectList);
        Frames(1);
        return system;
    }

    /// <summary>Lifts its object by one unit a frame, for a second.</summary>
    protected static AnimationClip Lifting() =>
        new() { Length = 1, Tracks = [new() { Path = "", Positions = [new(0, Vector3.Zero), new(1, new(0, 30, 0))] }] };
}
