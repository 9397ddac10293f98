/*
 * Draws small scenes to a real device and compares single pixels of one row. The constructor sets
 * up stage, camera and light; AddWall and AddEffect then fill the scene, and Draw steps one drawn
 * frame and reads the row back. One unit is one pixel, so a point at x lands in column x + 32.
 */
using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.ContentBuilder.Effects;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Scenarios;

/// <summary>A camera looks along z at a square of 64 pixels and units; effects stand 50 units before it.</summary>
public sealed class DrawnEffectTests : IDisposable
{
    static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255), Black = new(0, 0, 0);

    readonly EffectStage stage = new(isDrawn: true);
    readonly MorxCameraRT effects;

    public DrawnEffectTests()
    {
        var camera = stage.World.AddObject("Camera").Add<Camera>();
        (camera.IsOrthographic, camera.OrthographicSize) = (true, 32);
        // White ambient light lets the wall come out in its plain Blue, which the tests compare
        // exactly.
        DrawingSystem.Of(stage.World).Surroundings.Ambient = Color.White;
        effects = camera.Owner.Add<MorxCameraRT>();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void An_effect_half_behind_a_slanting_wall_is_half_hidden_with_a_soft_edge()
    {
        // The wall's depth runs from 40 to 60 across 64 columns and meets the effect's 50 at
        // column 32. At column 28 the wall is nearer, at about 49, and hides the effect; at 44 it
        // lies behind, at about 54. Column 35 is so close to the crossing that red is only partly
        // there.
        AddWall(left: 40, right: 60, rightEdge: 32);
        AddEffect("Square Stays size: 60, color: White, core: none, bias: 0", MorxSystem.DrawLayerStandard).Color = Red;
        var row = Draw();
        Assert.Equal((Blue, Red), (row[28], row[44]));
        Assert.InRange(row[35].R, 60, 200);
        Assert.Equal(row, Draw());
    }

    [Fact]
    public void A_lens_shifts_what_is_behind_it_and_one_on_the_snapshot_layer_shows_the_frozen_picture()
    {
        // The wall ends at x = 20, so column 52 is the first one beside it and stays black until
        // the lens bends the wall into it.
        var wall = AddWall(left: 80, right: 80, rightEdge: 20);
        Assert.Equal(Black, Draw()[52]);
        var lens = AddEffect("Disc Bend Stays size: 60, color: White, core: none", eDrawLayer._05);
        Assert.True(Draw()[52].B > 200);

        // The request is served by the next drawn frame, so that frame must come before the wall
        // is hidden. Afterwards blue at column 32 can only come from the snapshot.
        effects.RequestColorSnapshot();
        Draw();
        wall.Active = false;
        Assert.Equal(Black, Draw()[32]);
        lens.DrawLayer = MorxSystem.DrawLayerSnapshot;
        effects.SetNeedsDrawColorSnapshotEffects(true);
        Assert.Equal(Blue, Draw()[32]);
    }

    [Fact]
    public void The_developers_overlay_writes_over_the_picture()
    {
        MorxSystem.Instance.DebugInfoType = eDebugInfoType.Profile;
        Assert.Contains(new Color32(255, 255, 255), Draw(row: 40));
    }

    SceneObject AddWall(float left, float right, float rightEdge)
    {
        var wall = stage.World.AddObject("Wall").Add<MeshRenderer>();
        wall.Mesh = new Mesh
        {
            Positions = [new(-32, -32, left), new(-32, 32, left), new(rightEdge, 32, right), new(rightEdge, -32, right)],
            Submeshes = [[0, 1, 2, 0, 2, 3]],
        };
        // The bounds are found from the positions, so this has to follow them.
        wall.Mesh.FindBounds();
        wall.Materials = [new Material("Standard")];
        wall.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), Blue);
        return wall.Owner;
    }

    /// <summary>
    /// Turns one line of effect source into packed data and loads it as the game would load an
    /// asset. The data must be set before Load, and the ten frames let the effect start before
    /// anything is drawn.
    /// </summary>
    MorxInstanceBase AddEffect(string emitter, eDrawLayer layer)
    {
        var effect = stage.World.AddObject("Effect").Add<MorxInstanceBase>();
        var book = new EffectBook(ContentBuilder.SourceLine.Parse("test", $"test\n    {emitter}"));
        effect.SetVfxbTextAsset("test", new DataFile(book["test"].Score.Write()));
        effect.Transform.LocalPosition = new Vector3(0, 0, 50);
        effect.DrawLayer = layer;
        effect.Load();
        stage.Frames(10);
        return effect;
    }

    Color32[] Draw(int row = 32)
    {
        stage.World.StepFrame(draw: true);
        var drawing = DrawingSystem.Of(stage.World);
        // Pixels lie row after row, 64 to each, so row 32 begins at 2048.
        return drawing.Device.Read(drawing.Screen).Pixels.AsSpan(row * 64, 64).ToArray();
    }
}
