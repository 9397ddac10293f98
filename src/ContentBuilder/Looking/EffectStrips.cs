/*
 * Draws a sheet with one row for each effect and one column for each chosen frame. Stage sets up
 * light, person, ground and camera once; then each effect is started, stepped through its frames,
 * pasted into its row and removed before the next begins. The camera draws into a square target
 * twice as wide as a cell, which Paste shrinks by half.
 */
using System.Numerics;
using Velmor.Content;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Shows effects beside a person, each as a row of moments of its life.</summary>
static class EffectStrips
{
    const int Cell = 200, UsualReach = 36;

    /// <summary>
    /// Must rise, since the last entry also ends the stepping in Draw. Its length sets the number
    /// of columns: 8 frames of 200 pixels make a sheet 1600 wide.
    /// </summary>
    static readonly int[] Frames = [2, 4, 7, 10, 14, 19, 25, 33];

    /// <summary>
    /// Cuts off trigger and view, so "battle_114:3@20,9" is looked up as "battle_114".
    /// </summary>
    public static bool Knows(LookingGlass glass, string word) => TemplateOf(glass, word.Split(':', '@')[0]) is not null;

    /// <param name="glass">Where they are drawn.</param>
    /// <param name="words">Names, with a trigger, how far the view reaches and the height if wanted: "battle_114:3@20,9".</param>
    public static Picture Draw(LookingGlass glass, string[] words)
    {
        var camera = Stage(glass);
        var sheet = new Picture(Cell * Frames.Length, Cell * words.Length);
        foreach (var (row, word) in words.Index())
        {
            var what = word.Split('@')[0];
            // "battle_114:3@20,9" gives the view [20, 9], reach and height; without an @ it is
            // [36], and the effect starts at height 0.
            float[] view = word.Split('@') is [_, var numbers] ? [.. numbers.Split(',').Select(float.Parse)] : [UsualReach];
            var reach = view[0];
            var middle = new Vector3(0, reach * 0.3f, 0);
            // The offset is 4 times the reach long, as 2.4 and 3.2 are the sides of a right
            // triangle with 4. With a field of view of 28 degrees the camera then sees about one
            // reach to each side of the middle, since 4 * tan 14° is about 1.
            camera.Transform.LocalPosition = middle + new Vector3(0, 2.4f, -3.2f) * reach;
            camera.Transform.LookAt(middle);
            var effect = Start(glass, what.Split(':'));
            effect.Transform.LocalPosition = new Vector3(0, view is [_, var height] ? height : 0, 0);
            // Every frame is stepped, so that the effect ages without jumps, but only those listed
            // in Frames are drawn and read back.
            for (var frame = 0; frame <= Frames[^1]; frame++)
            {
                var column = Array.IndexOf(Frames, frame);
                glass.World.StepFrame(draw: column >= 0);
                if (column >= 0) Paste(DrawingSystem.Of(glass.World).Device.Read(camera.Target!), sheet, column, row);
            }
            // What is left of the effect must go now, or it would show in the next row.
            effect.OrNull()?.DestroyNow();
        }
        return sheet;
    }

    /// <summary>
    /// Null when the bundle or the template is missing: Knows takes that as a no, while Start
    /// throws.
    /// </summary>
    static Template? TemplateOf(LookingGlass glass, string name) =>
        EffectPackages.Of(name, preload: false).Bundle is var bundle && glass.Bundles.Exists(bundle)
            ? glass.Bundles.Load(bundle).Load<Template>(name)
            : null;

    static Camera Stage(LookingGlass glass)
    {
        var world = glass.World;
        world.AddObject("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(42, 24, 0);
        glass.Place("c100:stand", new Vector3(21, 0, 6), 200);
        var ground = world.AddObject("Ground").Add<MeshRenderer>();
        ground.Mesh = new Mesh { Positions = [new(-900, 0, -900), new(0, 0, 2000), new(900, 0, -900)], Submeshes = [[0, 1, 2]] };
        ground.Mesh.FindBounds();
        ground.Materials = [new Material("Standard")];
        ground.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), Palette.Pine);

        var camera = world.AddObject("Camera").Add<Camera>();
        camera.FieldOfView = 28;
        camera.Near = 2;
        // Paste counts on this size: it makes one pixel of the sheet from a block of 2 by 2.
        camera.Target = new RenderTexture(Cell * 2, Cell * 2);
        var effects = camera.Owner.Add<MorxCameraRT>();
        // Puts each layer that is not drawn after into the list of those drawn before, so that
        // none is left out.
        effects.DrawLayersBefore = [.. Enum.GetValues<eDrawLayer>().Except(effects.DrawLayersAfter)];
        // Outside the game there are no monsters whose effects would be loaded ahead.
        var controller = world.AddObject("Controller");
        controller.Add<Game.MasterDataManager>().scriptablePreloadMonEffectData = new();
        return camera;
    }

    static SceneObject Start(LookingGlass glass, string[] words)
    {
        // The type is set on the template before it is copied, so that the copy starts with it.
        var template = TemplateOf(glass, words[0]) ?? throw new ArgumentException($"There is no effect {words[0]}");
        // No record of the core will come for it.
        template.Root.Get<MorxInstance>()!.effectType = MorxInstance.EffectType.Field;
        var effect = glass.World.Copy(template.Root).Get<MorxInstance>()!;
        if (words is [_, var trigger]) effect.KickTrigger(int.Parse(trigger));
        return effect.Owner;
    }

    /// <summary>Four pixels of the frame become one of the sheet.</summary>
    static void Paste(Picture frame, Picture sheet, int column, int row)
    {
        // Starting at 1 leaves the first row and column of a cell untouched, which draws a line
        // between neighbours.
        for (var y = 1; y < Cell; y++)
        {
            for (var x = 1; x < Cell; x++)
            {
                // The upper left pixel of the block. As the frame is 400 wide, x = 3 and y = 1
                // give (400 + 3) * 2 = 806, which is row 2, column 6.
                var at = (y * frame.Width + x) * 2;
                var (above, below) = (Mean(at), Mean(at + frame.Width));
                sheet.Pixels[(row * Cell + y) * sheet.Width + column * Cell + x] = (Color32)Color.Lerp(above, below, 0.5f).WithAlpha(1);
            }
        }

        Color Mean(int at) => Color.Lerp(frame.Pixels[at], frame.Pixels[at + 1], 0.5f);
    }
}
