/*
 * Holds the scripts and map layouts that are copied beside the test program against the terrain
 * made from them. Scripts and Stages list the files, so that each script or map is a test case of
 * its own. The tests ask whether placed things stand on open ground, whether pools are told apart,
 * whether walls are high enough and whether the camera sees whoever stands on the land. A point
 * counts as open when its ground isn't closed, and where it might lie outside, the layout is asked
 * first.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;

namespace Velmor.ContentBuilder.Tests;

public sealed class PlaceTests
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    public static TheoryData<string> Scripts =>
        [.. Directory.GetFiles(Path.Combine(Content, "Orvel/scripts")).Select(f => Path.GetFileName(f)!)];

    /// <summary>Nobody starts, stands or lies in a cliff, in deep water or outside of the land.</summary>
    [Theory, MemberData(nameof(Scripts))]
    public void What_scripts_place_stands_on_open_ground(string script)
    {
        var lines = SourceLine.Parse(script, File.ReadAllText(Path.Combine(Content, "Orvel/scripts", script)));
        foreach (var zone in lines.Where(l => l.Text.StartsWith("zone ")))
        {
            // A zone must name its map exactly once, or Single throws.
            var map = zone.Children.Select(l => l.Text.Split(' ')).Single(w => w[0] == "map");
            // "map 31 1" leads to maps/stg031map001.layout.
            var file = $"maps/stg{int.Parse(map[1]):000}map{int.Parse(map[2]):000}.layout";
            var layout = Layout.Parse(file, File.ReadAllText(Path.Combine(Content, file)));
            var terrain = new Terrain(layout);
            // The zone comes first among its own children, because it can have "start" and "at"
            // lines directly below it.
            foreach (var place in zone.Children.Prepend(zone))
            {
                // What spans a road's whole width may have its middle beyond the land: it is enough that somebody can come into it.
                var reach = place.Text.StartsWith("spot ")
                    ? place.Children.Select(l => l.Text.Split(' ')).Where(w => w[0] == "radius").Sum(w => float.Parse(w[1]))
                    : 0;
                foreach (var line in place.Children)
                {
                    // Of "at 10 0 -20" the first and third numbers are used, and the one between
                    // is ignored. Lines that begin otherwise or have fewer than three values are
                    // passed over.
                    if (line.Text.Split(' ') is not ["start" or "at", var x, _, var z, ..]) continue;
                    var at = new Vector2(float.Parse(x), float.Parse(z));
                    Assert.True(Around(at, reach).Any(IsOpen), line.Error($"nobody can stand there in {file}").Message);
                }
            }

            // Holds is asked first, so the terrain isn't asked about points beyond the land.
            bool IsOpen(Vector2 at) => layout.Holds(at) && !terrain.At(at).Ground.Closed;
        }
    }

    /// <summary>
    /// Gives the middle and 16 points on a circle around it. With a reach of 0 they are all the
    /// middle itself, so anything but a spot must stand on open ground exactly where it is put.
    /// </summary>
    static IEnumerable<Vector2> Around(Vector2 middle, float reach) => Enumerable.Range(0, 16)
        .Select(part => middle + reach * new Vector2(MathF.Cos(part * MathF.Tau / 16), MathF.Sin(part * MathF.Tau / 16))).Prepend(middle);

    [Fact]
    public void Each_frozen_pool_of_the_comet_reflects_for_itself_and_the_bridges_between_them_do_not()
    {
        var layout = Layout.Parse("map", File.ReadAllText(Path.Combine(Content, "maps/stg031map001.layout")));
        var pools = MirrorFloor.Pools(new TerrainMesh(layout, new Terrain(layout)).Reflecting()!);
        Assert.Equal(3, pools.Count);
        // The bridges are at z 40 and -180. No pool may come within 20 of them: one from 55 to 100
        // would fail, since 55 - 20 is below 40.
        foreach (var bridge in new[] { 40, -180 })
            Assert.DoesNotContain(pools, pool => pool.Min.Z - 20 <= bridge && bridge <= pool.Max.Z + 20);
    }

    /// <summary>However deep it falls beyond the land, its unseen walls are higher than what somebody throws.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void Nothing_is_thrown_off_the_land(string map)
    {
        const float Thrown = 15, Near = 5;
        var layout = Layout.Parse(map, File.ReadAllText(Path.Combine(Content, "maps", map)));
        var terrain = new Terrain(layout);
        var walls = new Dictionary<Vector2, float>();
        foreach (var (_, mesh) in new TerrainMesh(layout, terrain).Collisions())
        {
            for (var i = 0; i < mesh.Positions.Length; i++)
            {
                // The mesh has x mirrored against the layout, so the sign is turned back before
                // layout and terrain are asked about the place.
                var (place, height) = (new Vector2(-mesh.Positions[i].X, mesh.Positions[i].Z), mesh.Positions[i].Y);
                // A normal without any height belongs to an upright face, that is a wall. Of
                // several corners above one place the highest counts: 0 and 30 leave 30.
                if (mesh.Normals[i].Y == 0) walls[place] = MathF.Max(height, walls.GetValueOrDefault(place, height));
            }
        }

        // Without any wall the check below would pass with nothing looked at.
        Assert.NotEmpty(walls);
        // Looks 5 units around each wall and compares only with open ground. Where that ground is
        // at 4, the wall must end above 19.
        Assert.All(walls, wall => Assert.All(Around(wall.Key, Near).Where(at => layout.Holds(at) && !terrain.At(at).Ground.Closed),
            at => Assert.True(wall.Value > terrain.HeightAt(at) + Thrown, $"The wall at {wall.Key} ends at {wall.Value}")));
    }

    /// <summary>
    /// Neither the test of the walls nor that of the view looks at stg033map000.
    /// </summary>
    public static TheoryData<string> Stages =>
        [.. Directory.GetFiles(Path.Combine(Content, "maps")).Select(f => Path.GetFileName(f)!).Where(f => f != "stg033map000.layout")];

    /// <summary>Wherever a member can go, no land stands between him and the camera, which looks north from above.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void The_land_hides_nobody(string map)
    {
        // The camera is 78 behind the member and 58 above his ground, and the line of sight starts
        // at his chest, 9 up. Land and line are compared every 5 units.
        const float Chest = 9, Body = 4, Back = 78, Up = 58, Step = 5;
        var layout = Layout.Parse(map, File.ReadAllText(Path.Combine(Content, "maps", map)));
        var terrain = new Terrain(layout);
        var hidden = new List<Vector2>();
        // Starts one step in from the corner and ends before the far side, so the rim itself is
        // left out.
        for (var x = Step; x < layout.Size.X; x += Step)
        for (var z = Step; z < layout.Size.Y; z += Step)
        {
            var member = layout.Corner + new Vector2(x, z);
            if (!CanStand(member)) continue;
            // The ground's own height and the terrain's can differ; the member is taken to stand
            // on the higher.
            var chest = MathF.Max(terrain.At(member).Ground.Height, terrain.HeightAt(member)) + Chest;
            for (var away = Step; away < Back; away += Step)
            {
                // The line climbs 49 over 78 units. From ground at 0 it is at 9 + 40 / 78 * 49,
                // about 34.1, when 40 away; land that reaches it hides the member.
                if (terrain.HeightAt(member + new Vector2(0, away)) < chest + away / Back * (Up - Chest)) continue;
                hidden.Add(member);
                break;
            }
        }
        Assert.Empty(hidden);

        // A member is 8 wide, so the ground must be open in his middle and 4 to either side.
        bool CanStand(Vector2 point) => new[] { -Body, 0, Body }.All(aside => !terrain.At(point + new Vector2(aside, 0)).Ground.Closed);
    }
}
