/*
 * Draws small scenes in a hidden window and compares the pixels read back with expected colours;
 * only the PNG test works without one. Each of the others makes its own DrawnStage, adds squares
 * in the view from (-1, -1) to (1, 1), steps the world and reads places from the finished frame.
 * The camera stands at the origin and looks along z unless a test moves it, so a larger z is
 * further away. Several tests add shaders as text, to bring one setting to light without the rest
 * of the drawing.
 */
using System.Numerics;
using StbImageSharp;

namespace Velmor.Engine.Tests;

/// <summary>What is drawn, pixel by pixel.</summary>
public class PictureTests
{
    static readonly Color32 Red = new(255, 0, 0), Green = new(0, 255, 0), Blue = new(0, 0, 255), Black = new(0, 0, 0),
        White = new(255, 255, 255);

    [Fact]
    public void All_shaders_compile_with_every_keyword()
    {
        using var stage = new DrawnStage();
        var target = new RenderTexture(4, 4);
        // Each bit of the counter switches one keyword, so a shader with 2 keywords is tried in 4
        // combinations. Copying with each pass puts that variant to use, and a failure would show
        // up in the log.
        foreach (var shader in stage.Drawing.Shaders.All)
            for (var keywords = 0; keywords < 1 << shader.Keywords.Length; keywords++)
            {
                var material = new Material(shader.Name);
                for (var i = 0; i < shader.Keywords.Length; i++) material.SetKeyword(shader.Keywords[i], (keywords & 1 << i) != 0);
                for (var pass = 0; pass < shader.Passes.Length; pass++) stage.Drawing.Copy(target, new RenderTexture(4, 4), material, pass);
            }
        Assert.Empty(stage.Log);
    }

    [Fact]
    public void What_is_broken_is_named_and_left_out()
    {
        using var stage = new DrawnStage();
        // The fragment part does not compile, so what uses it is left out of the picture.
        stage.Drawing.Shaders.Add("bad", "shader \"Bad\"\npass \"draw\"\nvertex\nvoid main() { }\nfragment\nvoid main() { nonsense; }");
        stage.Add(DrawnStage.Square(), new Vector3(-1, 0, 5), White, "Bad");
        // The triangle asks for corner 4 where only 0 to 3 exist.
        var mesh = DrawnStage.Square();
        (mesh.Name, mesh.Submeshes) = ("torn", [[0, 1, 4]]);
        stage.Add(mesh, new Vector3(-1, 0, 5), White);
        stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5), Green);
        stage.Add(DrawnStage.Square(), new Vector3(0, -1, 5), Green, "Unheard of");

        Assert.Equal(Green, stage.Draw(0.5f, 0.5f));
        Assert.Equal(Black, stage.Draw(-0.5f, 0.5f));
        // An unknown shader shows as magenta, whereas a broken shader or mesh leaves the
        // background.
        Assert.Equal(new Color32(255, 0, 255), stage.Draw(0.5f, -0.5f));
        // Three frames have been drawn by now, so each fault is logged once and not again in every
        // frame.
        Assert.Equal(3, stage.Log.Count);
        Assert.Contains(stage.Log, line => line.Contains("'Unheard of'"));
        Assert.Contains(stage.Log, line => line.Contains("'Bad'"));
        Assert.Contains(stage.Log, line => line.Contains("'torn'"));

        // The repaired triangle is the upper left half of the square, which holds (-0.9, 0.9).
        // Changed makes the device take the mesh anew.
        mesh.Submeshes = [[0, 1, 2]];
        mesh.Changed();
        Assert.Equal(White, stage.Draw(-0.9f, 0.9f));
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(-1, 0, true)]
    [InlineData(1, 180, false)]
    [InlineData(-1, 180, false)]
    public void Only_front_faces_show_mirrored_or_not(float scale, float turn, bool shows)
    {
        using var stage = new DrawnStage();
        var square = stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5), White);
        square.Transform.LocalScale = new Vector3(scale, 1, 1);
        square.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        // Both mirroring and a half turn move the square to the other side of x = 0, and together
        // they bring it back. Mirroring keeps the front towards the camera; the half turn shows
        // the back, which is not drawn.
        var side = turn == 0 ? scale : -scale;
        Assert.Equal(shows ? White : Black, stage.Draw(side * 0.5f, 0.5f));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("depthoffset 0 [_Steps]", true)]
    public void What_lies_on_the_ground_can_be_kept_from_sinking_into_it(string state, bool shows)
    {
        using var stage = new DrawnStage();
        // With two dollar signs, only double braces insert a value, so the single braces of the
        // shader stay as they are.
        stage.Drawing.Shaders.Add("lying", $$"""
            shader "Lying"
            vector _Color 1 1 1 1
            float _Steps 0

            pass "draw"
            {{state}}
            vertex
            #include "surface-vertex.glsl"
            fragment
            layout(location = 0) out vec4 Result;
            void main() { Result = _Color; }
            """);
        // The mark lies 0.001 behind the green square, which would hide it without help.
        var mark = stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5.001f), White, "Lying").Materials[0]!;
        // Set in both cases, but it only matters when the pass names the property in its state
        // line. Negative steps pull the mark towards the camera.
        mark.SetFloat(ShaderProperty.Id("_Steps"), -1000);
        stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5), Green, "Lying");
        Assert.Equal(shows ? White : Green, stage.Draw(0.5f, 0.5f));
    }

    [Fact]
    public void Transparent_things_are_drawn_from_far_to_near_unless_their_order_says_otherwise()
    {
        using var stage = new DrawnStage();
        var near = stage.Add(DrawnStage.Square(), new Vector3(0, 0, 4), Red);
        var far = stage.Add(DrawnStage.Square(), new Vector3(0, 0, 6), Green);
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
        // The order outweighs the distance, so the far square is drawn last and covers the near
        // one.
        far.SortingOrder = 1;
        Assert.Equal(Green, stage.Draw(0.5f, 0.5f));
        // In the earlier queue the near square is drawn first, and the far one, now with alpha 0,
        // adds nothing over it.
        near.Materials[0]!.RenderQueue = 2000;
        far.Materials[0]!.SetColor(ShaderProperty.Id("_Color"), Blue with { A = 0 });
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
    }

    [Theory]
    [InlineData(FogMode.Linear, 128)]
    [InlineData(FogMode.Exponential, 100)]
    [InlineData(FogMode.ExponentialSquared, 56)]
    public void Fog_thickens_with_the_distance_as_its_mode_says(FogMode mode, int white)
    {
        using var stage = new DrawnStage();
        // Without light or ambient the square itself is black, so what shows is the share of white
        // fog at distance 50: 50 / 100 = 0.5 or 128 when linear, 1 - exp(-0.5) = 0.39 or 100 when
        // exponential, and 1 - exp(-0.25) = 0.22 or 56 when squared.
        var air = stage.Drawing.Surroundings;
        (air.HasFog, air.FogMode, air.FogColor, air.Ambient) = (true, mode, Color.White, new Color(0, 0, 0));
        (air.FogStart, air.FogEnd, air.FogDensity) = (0, 100, 0.01f);
        stage.Add(DrawnStage.Square(), new Vector3(0, 0, 50), White, "Standard");
        Assert.InRange(stage.Draw(0.5f, 0.5f).R, white - 1, white + 1);
    }

    [Theory]
    [InlineData(1, 0, 0, 255, 0, 0)]
    [InlineData(1, 1, 0, 255, 255, 0)]
    [InlineData(0, 6, 0, 0, 255, 0)]
    [InlineData(3, 2, 0, 255, 255, 0)]
    [InlineData(5, 10, 0, 102, 153, 0)]
    [InlineData(1, 1, 2, 0, 255, 0)]
    public void Numbers_in_properties_choose_how_colours_join(int source, int target, int operation, byte red, byte green, byte blue)
    {
        using var stage = new DrawnStage();
        // Names in brackets are read from the material's properties, so the blend state can change
        // without another shader.
        stage.Drawing.Shaders.Add("joined", """
            shader "Joined"
            queue 3000
            vector _Color 1 1 1 1
            pass "draw"
            blend [_BlendSrc] [_BlendDst]
            blendoperation [_BlendOp]
            vertex
            #include "surface-vertex.glsl"
            fragment
            out vec4 Result;
            void main() { Result = _Color; }
            """);
        stage.Camera.Background = Green;
        // Red with alpha 0.4 falls on green. Weighted by alpha, that gives 0.4 * 255 = 102 of red
        // and 0.6 * 255 = 153 of green.
        var material = stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5), ((Color)Red).WithAlpha(0.4f), "Joined").Materials[0]!;
        material.SetFloat(ShaderProperty.Id("_BlendSrc"), source);
        material.SetFloat(ShaderProperty.Id("_BlendDst"), target);
        material.SetFloat(ShaderProperty.Id("_BlendOp"), operation);
        var shown = stage.Draw(0.5f, 0.5f);
        Assert.Equal((red, green, blue), (shown.R, shown.G, shown.B));
    }

    [Fact]
    public void An_objects_own_values_come_before_its_materials_and_those_before_the_ones_for_all()
    {
        using var stage = new DrawnStage();
        stage.Drawing.Shaders.Add("plain", """
            shader "Plain"
            vector _Shown 1 1 1 1
            pass "draw"
            vertex
            #include "surface-vertex.glsl"
            fragment
            out vec4 Result;
            void main() { Result = _Shown; }
            """);
        // Add sets only _Color on the material, so _Shown starts with the default from the shader,
        // white.
        var (square, shown) = (stage.Add(DrawnStage.Square(), new Vector3(0, 0, 5), White, "Plain"), ShaderProperty.Id("_Shown"));
        Assert.Equal(White, stage.Draw(0.5f, 0.5f));
        // From here each step sets the value at a stronger level and leaves the weaker ones in
        // place: for all, then the material, then the object.
        stage.Drawing.Globals.SetColor(shown, Red);
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
        square.Materials[0]!.SetColor(shown, Green);
        Assert.Equal(Green, stage.Draw(0.5f, 0.5f));
        square.Properties = new PropertyBlock();
        square.Properties.SetColor(shown, Blue);
        Assert.Equal(Blue, stage.Draw(0.5f, 0.5f));
    }

    [Fact]
    public void Light_falls_on_the_side_that_faces_it()
    {
        using var stage = new DrawnStage();
        var mesh = DrawnStage.Square();
        // The square comes without normals, and the light needs them to tell which side it falls
        // on.
        mesh.FindNormals();
        stage.Add(mesh, new Vector3(0, 0, 5), White, "Standard");
        // Without ambient light, whatever the lamp does not reach is black.
        stage.Drawing.Surroundings.Ambient = Black;
        var light = stage.World.AddObject("light").Add<Light>();
        light.Color = Red;
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
        // The square is on another layer than the one the light is now limited to.
        light.CullingMask = 1 << 3;
        Assert.Equal(Black, stage.Draw(0.5f, 0.5f));
        (light.CullingMask, light.Transform.LocalEulerAngles) = (-1, new Vector3(0, 180, 0));
        Assert.Equal(Black, stage.Draw(0.5f, 0.5f));
    }

    [Theory]
    [InlineData(4, 0), InlineData(1, 3), InlineData(1, 4), InlineData(3, 9), InlineData(0, 16)]
    public void Every_light_counts_however_many_there_are(int suns, int lamps)
    {
        // Small enough that 16 lights add up to 240 and do not run into the limit of 255.
        const byte Share = 15;
        using var stage = new DrawnStage();
        var mesh = DrawnStage.Square();
        mesh.FindNormals();
        stage.Add(mesh, new Vector3(0, 0, 5), White, "Standard");
        stage.Drawing.Surroundings.Ambient = Black;
        for (var i = 0; i < suns + lamps; i++)
        {
            // The range of 1000 keeps the loss over a distance of about 5 too small to change the
            // sum.
            var light = stage.World.AddObject("light").Add<Light>();
            (light.Kind, light.Range, light.Color) = (i < suns ? LightKind.Directional : LightKind.Point, 1000, new Color32(Share, 0, 0));
        }
        Assert.Equal((suns + lamps) * Share, stage.Draw(0.5f, 0.5f).R);
    }

    [Fact]
    public void A_resting_camera_leaves_its_picture_standing_but_fills_a_new_target()
    {
        // A resting camera still draws once into a target that it has not filled yet.
        using var stage = new DrawnStage();
        (stage.Camera.Target, stage.Camera.Rests) = (new RenderTexture(4, 4), true);
        Assert.Equal(Red, DrawOn(Red));
        // The background has changed, but the camera rests, so the old red stays.
        Assert.Equal(Red, DrawOn(Green));
        // The new target is empty, so the camera draws once more although it still rests.
        stage.Camera.Target = new RenderTexture(8, 8);
        Assert.Equal(Green, DrawOn(Green));
        stage.Camera.Rests = false;
        Assert.Equal(Blue, DrawOn(Blue));

        Color32 DrawOn(Color32 background)
        {
            stage.Camera.Background = background;
            stage.World.StepFrame(draw: true);
            return stage.Drawing.Device.Read(stage.Camera.Target!).Pixels[0];
        }
    }

    /// <summary>
    /// A plus paints the corner yellow and a minus takes the green away. Steps run in the order in
    /// which they were added, so the corner keeps its green unless a minus comes after the last
    /// plus.
    /// </summary>
    [Theory]
    [InlineData("+", 255), InlineData("++", 255), InlineData("+-", 0), InlineData("-+", 255), InlineData("+-+", 255)]
    public void Steps_that_draw_in_place_mix_with_those_that_copy(string steps, byte green)
    {
        using var stage = new DrawnStage();
        stage.Camera.Background = Red;
        foreach (var step in steps)
        {
            if (step == '+') stage.Camera.Owner.Add<YellowCorner>();
            else stage.Camera.Owner.Add<KeepRed>();
        }
        Assert.Equal(new Color32(255, green, 0), stage.Draw(-0.9f, -0.9f));
        // The middle of the upper right quarter lies outside the corner and has no green to lose,
        // so it stays red.
        Assert.Equal(Red, stage.Look(0.5f, 0.5f));
        Assert.Empty(stage.Log);
    }

    [Theory]
    [InlineData(1, 60), InlineData(2, 60), InlineData(4, 60), InlineData(4, 20), InlineData(4, 9)]
    public void Things_keep_the_light_from_others_even_when_only_their_shadow_is_wanted(int cascades, float distance)
    {
        using var stage = new DrawnStage();
        // Changes a copy of the current quality, so that only the number of cascades differs.
        stage.Drawing.OwnQuality = stage.Drawing.Quality with { ShadowCascades = cascades };
        // The wall stands at 8, so the smallest distance of 9 just takes it in.
        stage.Drawing.Surroundings.ShadowDistance = distance;
        var wall = DrawnStage.Square();
        wall.FindNormals();
        var lit = stage.Add(wall, new Vector3(-1, 0, 8), White, "Standard");
        // Twice as wide, the wall spans x from -1 to 1, while the caster covers only the right
        // half.
        lit.Transform.LocalScale = new Vector3(2, 1, 1);
        var caster = stage.Add(wall, new Vector3(0, 0, 4), White, "Standard");
        // The caster throws its shadow without being seen. If it were drawn, its own lit front
        // would show red where black is expected.
        caster.ShadowCasting = ShadowCasting.Only;
        var light = stage.World.AddObject("light").Add<Light>();
        (light.CastsShadows, light.Color, stage.Drawing.Surroundings.Ambient) = (true, Red, Black);
        Assert.Equal(Black, stage.Draw(0.5f, 0.5f));
        Assert.Equal(Red, stage.Look(-0.5f, 0.5f));
        // The light still falls there; only the shadow is ignored.
        lit.ReceivesShadows = false;
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
    }

    [Fact]
    public void A_quality_may_harden_the_edges_of_shadows_and_leave_lights_out()
    {
        using var stage = new DrawnStage();
        var wall = DrawnStage.Square();
        wall.FindNormals();
        stage.Add(wall, new Vector3(-1, -1, 8), White, "Standard").Transform.LocalScale = new Vector3(2, 2, 1);
        stage.Add(wall, new Vector3(0, -1, 4), White, "Standard").ShadowCasting = ShadowCasting.Only;
        var light = stage.World.AddObject("light").Add<Light>();
        (light.CastsShadows, light.Color, stage.Drawing.Surroundings.Ambient) = (true, Red, Black);
        // With a single sample no edge is smoothed, so half lit pixels come from the shadow's
        // edge.
        var plain = stage.Drawing.Quality with { ShadowSize = 512, Samples = 1 };

        var (soft, hard) = (HalfLit(plain), HalfLit(plain with { HasSoftShadows = false }));
        Assert.True(soft > hard, $"{soft} and {hard} pixels are half lit");
        // With no lights allowed, even the half outside the shadow goes dark.
        stage.Drawing.OwnQuality = plain with { Lights = 0 };
        Assert.Equal(Black, stage.Draw(-0.5f, 0.5f));

        // Counts pixels that are neither fully lit nor fully dark. The quality stays set
        // afterwards, so the next caller has to set its own.
        int HalfLit(Quality quality)
        {
            stage.Drawing.OwnQuality = quality;
            stage.World.StepFrame(draw: true);
            return stage.Drawing.ReadScreen().Pixels.Count(pixel => pixel.R is > 0 and < 255);
        }
    }

    [Theory]
    [InlineData(0, 0), InlineData(180, 0), InlineData(0, 90), InlineData(0, -90), InlineData(90, 0), InlineData(-90, 0), InlineData(40, 45)]
    public void A_point_light_casts_shadows_to_every_side_in_place_of_the_sun(float pitch, float yaw)
    {
        using var stage = new DrawnStage();
        var wall = DrawnStage.Square();
        wall.FindNormals();
        var lit = stage.Add(wall, new Vector3(-1, -1, 8), White, "Standard");
        lit.Transform.LocalScale = new Vector3(2);
        var caster = stage.Add(wall, new Vector3(0, 0, 4), White, "Standard");
        caster.ShadowCasting = ShadowCasting.Only;
        // The sun casts shadows but gives no light, so the red and its shadow can only come from
        // the lamp at the camera.
        var (sun, lamp) = (stage.World.AddObject("sun").Add<Light>(), stage.Camera.Owner.Add<Light>());
        (sun.CastsShadows, sun.Color, stage.Drawing.Surroundings.Ambient) = (true, Black, Black);
        (lamp.CastsShadows, lamp.Color, lamp.Kind, lamp.Range) = (true, Red, LightKind.Point, 1000);
        // Tied to the camera before it turns, wall and caster keep their places in view, so the
        // picture must be the same whichever way the light has to look.
        lit.Owner.SetParent(stage.Camera.Owner);
        caster.Owner.SetParent(stage.Camera.Owner);
        stage.Camera.Transform.SetLocal(new Vector3(30, 20, 10), Rotations.FromEuler(new(pitch, yaw, 0)));
        // From the lamp, the caster at half the distance throws a shadow twice its size, over x
        // and y from 0 to 2. On the wall that darkens just the upper right quarter.
        Assert.Equal(Black, stage.Draw(0.5f, 0.5f));
        Assert.Equal((Red, Red), (stage.Look(-0.5f, 0.5f), stage.Look(0.5f, -0.5f)));
    }

    [Fact]
    public void A_cube_shows_in_each_direction_what_lies_there()
    {
        using var stage = new DrawnStage();
        // This shader answers the colour that the cube texture holds in the direction _Way.
        stage.Drawing.Shaders.Add("cube", """
            shader "Cube"
            texture _MainTex White
            vector _Way 0 0 1 0
            pass "look"
            vertex
            #include "copy-vertex.glsl"
            fragment
            #include "cube.glsl"
            out vec4 Result;
            void main() { Result = texture(_MainTex, cubePlace(_Way.xyz).xy); }
            """);
        // Turned to face the origin, the green square covers y from 0 to 1 and z from -1 to 0 at x
        // = 2; the red one covers x and z from 0 to 1 at y = -2. The directions below point into a
        // square and just beside it.
        stage.Add(DrawnStage.Square(), new Vector3(2, 0, 0), Green).Transform.LocalEulerAngles = new(0, 90, 0);
        stage.Add(DrawnStage.Square(), new Vector3(0, -2, 0), Red).Transform.LocalEulerAngles = new(90, 0, 0);
        var (cube, seen, material) = (CubeFaces.MakeTexture(32), new RenderTexture(1, 1, hasDepth: false), new Material("Cube"));
        stage.Camera.IsOrthographic = false;
        stage.Camera.DrawCube(cube);
        // Drawing the cube must leave the camera's own target as it was.
        Assert.Null(stage.Camera.Target);
        foreach (var (way, color) in new (Vector3, Color32)[]
            { (new(2, 0.5f, -0.5f), Green), (new(2, 0.5f, 0.5f), Black), (new(0.5f, -2, 0.5f), Red), (new(-0.5f, -2, 0.5f), Black) })
        {
            material.SetVector(ShaderProperty.Id("_Way"), new(way, 0));
            // The target is a single pixel, so one copy reads one direction.
            stage.Drawing.Copy(cube, seen, material);
            Assert.Equal(color, stage.Drawing.Device.Read(seen).Pixels[0]);
        }
    }

    [Fact]
    public void Bones_move_a_mesh_far_from_the_worlds_middle()
    {
        using var stage = new DrawnStage();
        var mesh = DrawnStage.Square();
        mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity];
        // Each corner follows both bones by half.
        mesh.Weights = [.. Enumerable.Repeat(new BoneWeights(0, 1, 0, 0, new Vector4(0.5f, 0.5f, 0, 0)), 4)];
        // At 12000 floats are about 0.001 apart, so errors from working in world space could grow
        // visible.
        var far = new Vector3(12000, 0, -12000);
        stage.Camera.Transform.Position = far;
        var skinned = stage.Add(mesh, far + new Vector3(0, 0, 5), White).Owner.Add<SkinnedMeshRenderer>();
        (skinned.Mesh, skinned.Materials) = (mesh, [new Material("Unlit/Texture")]);
        // Add made a plain renderer as well, which would draw the square in its unbent place.
        skinned.Get<MeshRenderer>()!.DestroyNow();
        skinned.Bones = [skinned.Owner.AddChild("still").Transform, skinned.Owner.AddChild("moved").Transform];
        // Half of a move by -2 shifts the square by -1, from the right half of the view to the
        // left.
        skinned.Bones[1]!.LocalPosition = new Vector3(-2, 0, 0);
        Assert.Equal(White, stage.Draw(-0.5f, 0.5f));
        Assert.Equal(Black, stage.Look(0.5f, 0.5f));
    }

    [Fact]
    public void Pictures_stand_upright_through_textures_cameras_and_steps()
    {
        using var stage = new DrawnStage();
        // The first row is the top, so red stands above green; point filtering keeps the two from
        // mixing.
        var upright = new Picture(1, 2, [Red, Green]) { Filter = TextureFilter.Point };
        var square = stage.Add(DrawnStage.Square(), new Vector3(-1, -1, 5), White);
        square.Transform.LocalScale = new Vector3(2);
        square.Materials[0]!.SetTexture(ShaderProperty.MainTexture, upright);
        var texture = new RenderTexture(16, 16);
        stage.Camera.Target = texture;
        stage.Camera.Owner.Add<KeepRed>();
        // A unit square scaled by 32 covers a quarter of the 64 by 64 screen.
        var canvas = new CanvasSheet { Placement = Matrix4x4.CreateScale(32) };
        stage.Drawing.Canvases.Add(canvas);
        AddBatch(canvas, new CanvasBatch(0, 6, texture));

        // The screen's lower left quarter shows what the camera has drawn, without the green that its step takes away.
        Assert.Equal(Red, stage.Draw(-0.5f, -0.2f));
        // The lower half of that quarter was green, so the step leaves it black.
        Assert.Equal(Black, stage.Look(-0.5f, -0.8f));
        // The camera's texture itself is upright too, not only what the canvas shows of it.
        Assert.Equal(Red, DrawnStage.At(stage.Drawing.Device.Read(texture), 0, 0.5f));

        // The step removes blue as well, so black proves that the changed picture reached the
        // device.
        upright.Pixels[0] = Blue;
        upright.Changed();
        Assert.Equal(Black, stage.Draw(-0.5f, -0.2f));
    }

    [Fact]
    public void A_picture_that_came_in_parts_is_whole_and_its_smaller_copies_are_the_mean()
    {
        using var stage = new DrawnStage();
        var striped = new Picture(1024, 1024) { Mipmaps = true };
        // The upper half is green; below, columns of red and blue take turns, because the width is
        // even.
        for (var i = 0; i < striped.Pixels.Length; i++) striped.Pixels[i] = i < striped.Pixels.Length / 2 ? Green : i % 2 == 0 ? Red : Blue;
        stage.Drawing.Prepare(striped);
        // Preparing is not finished when Prepare returns; it goes on with the frames, even those
        // that draw nothing.
        Assert.True(stage.Drawing.IsPreparing);
        while (stage.Drawing.IsPreparing) stage.World.StepFrame(draw: false);

        var square = stage.Add(DrawnStage.Square(), new Vector3(-1, -1, 5), White);
        square.Transform.LocalScale = new Vector3(2);
        square.Materials[0]!.SetTexture(ShaderProperty.MainTexture, striped);
        Assert.Equal(Green, stage.Draw(0, 0.5f));
        // Shrunk from 1024 to 64 pixels, the stripes blend to half red and half blue: 127.5,
        // rounded to 128.
        Assert.Equal(new Color32(128, 0, 128), stage.Look(0, -0.5f));
    }

    [Fact]
    public void What_the_device_was_told_to_forget_is_drawn_again()
    {
        using var stage = new DrawnStage();
        var folder = Directory.CreateTempSubdirectory("velmor").FullName;
        using var bundles = new Bundles(stage.World, folder);
        // Mesh and picture go through a bundle file, because LetDevicesForget works on what a
        // bundle has loaded.
        var packer = new BundlePacker("map");
        packer.Add("wall", DrawnStage.Square());
        packer.Add("paint", new Picture(1, 1, [Red]));
        packer.Write(bundles.PathOf("map"));
        var map = bundles.Load("map");
        var wall = stage.Add(map.Load<Mesh>("wall")!, new Vector3(0, 0, 5), White);
        wall.Materials[0]!.SetTexture(ShaderProperty.MainTexture, map.Load<Picture>("paint"));
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
        // The same objects stay in use by the wall, so the next frame has to bring them to the
        // device again.
        map.LetDevicesForget();
        Assert.Equal(Red, stage.Draw(0.5f, 0.5f));
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_picture_shows_a_frame_that_was_not_drawn(bool smoothsEdges)
    {
        using var stage = new DrawnStage();
        stage.Drawing.Device.SmoothsEdges = smoothsEdges;
        stage.Add(DrawnStage.Square(), new(0, 0, 5), Red);
        // No frame is drawn, so reading the screen has to draw the picture itself, whether or not
        // the device smooths edges.
        stage.World.StepFrame(draw: false);
        Assert.Equal(Red, stage.Look(0.1f, 0.1f));
    }

    [Fact]
    public void Edges_are_smooth_in_pictures_even_when_frames_leave_them_rough()
    {
        using var stage = new DrawnStage();
        (stage.Drawing.QualityLevel, stage.Drawing.Device.SmoothsEdges) = (3, false);
        stage.Camera.Background = Color.Black;
        // Turned by 20 degrees, the edges run across the pixels, so smoothing would leave greys
        // between black and white.
        stage.Add(DrawnStage.Square(), new(0, 0, 5), Color.White).Transform.EulerAngles = new(0, 0, 20);
        stage.World.StepFrame(draw: true);
        Assert.False(HasGrey(stage.Drawing.Device.Read(stage.Drawing.Screen)));
        // ReadScreen gives a smoothed picture, where reading the screen texture gives the rough
        // frame as it is.
        Assert.True(HasGrey(stage.Drawing.ReadScreen()));
        // The next frame must be rough again, so taking a picture leaves no setting behind.
        stage.World.StepFrame(draw: true);
        Assert.False(HasGrey(stage.Drawing.Device.Read(stage.Drawing.Screen)));

        static bool HasGrey(Picture picture) => picture.Pixels.Any(static p => p.R is > 0 and < 255);
    }

    [Fact]
    public void Masks_and_clips_cut_a_canvas()
    {
        using var stage = new DrawnStage();
        var canvas = new CanvasSheet { Placement = Matrix4x4.CreateScale(64) };
        stage.Drawing.Canvases.Add(canvas);
        // Only the left pixel is opaque, so as a mask it lets through the left half.
        var left = new Picture(2, 1, [White, new(0, 0, 0, 0)]) { Filter = TextureFilter.Point };
        var red = new Material("UI/Default");
        red.SetColor(ShaderProperty.Id("_Color"), Red);
        // Opening a mask marks its shape but does not show it, as the black in the upper left
        // proves.
        AddBatch(canvas, new CanvasBatch(0, 6, left, Mask: CanvasMask.Open));
        // Shown where mask and clip overlap: the left half of the lower half. The clip counts in
        // the sheet's own units, before Placement scales them to 64 pixels.
        AddBatch(canvas, new CanvasBatch(0, 6, null, Clip: new Rect(0, 0, 1, 0.5f), MaskDepth: 1));
        AddBatch(canvas, new CanvasBatch(0, 6, left, Mask: CanvasMask.Close));
        // Comes after the mask is closed, so only its clip from x = 0.75 on limits it; 0.8 in the
        // view is 0.9 on the sheet.
        AddBatch(canvas, new CanvasBatch(0, 6, null, red, new Rect(0.75f, 0, 1, 1)));
        Assert.Equal(White, stage.Draw(-0.5f, -0.5f));
        Assert.Equal(Black, stage.Look(-0.5f, 0.5f));
        Assert.Equal(Black, stage.Look(0.2f, -0.5f));
        Assert.Equal(Red, stage.Look(0.8f, -0.5f));
    }

    [Fact]
    public void Two_windows_draw_in_turn()
    {
        using var first = new DrawnStage();
        using var second = new DrawnStage(32, 32);
        // Both worlds use the same mesh object, so each device needs its own copy and has to draw
        // in its own window.
        var mesh = DrawnStage.Square();
        first.Add(mesh, new Vector3(0, 0, 5), Red);
        second.Add(mesh, new Vector3(0, 0, 5), Green);
        Assert.Equal(Red, first.Draw(0.5f, 0.5f));
        Assert.Equal(Green, second.Draw(0.5f, 0.5f));
        // Destroying the mesh once must take it from both pictures.
        mesh.Destroy();
        Assert.Equal(Black, first.Draw(0.5f, 0.5f));
        Assert.Equal(Black, second.Draw(0.5f, 0.5f));
    }

    [Fact]
    public void Png_files_hold_the_picture()
    {
        // Wider than high and with one nearly transparent pixel, so swapped sides or colours
        // multiplied by alpha would show.
        var picture = new Picture(3, 2, [Red, Green, Blue, White, new(1, 2, 3, 4), Black]);
        var read = ImageResult.FromMemory(Png.Write(picture), ColorComponents.RedGreenBlueAlpha);
        Assert.Equal(3, read.Width);
        Assert.Equal(picture.Pixels.SelectMany(p => new[] { p.R, p.G, p.B, p.A }), read.Data);
    }

    static void AddBatch(CanvasSheet canvas, CanvasBatch batch)
    {
        var geometry = canvas.Geometry;
        // The batches of a sheet share one square, so corners and indices are added only with the
        // first; batches in these tests name indices 0 to 5.
        if (geometry.Vertices.Count == 0)
        {
            // The texture coordinates run from (0, 0) to (1, 1) and serve as positions as well.
            foreach (var corner in DrawnStage.Square().TextureCoordinates) geometry.Vertices.Add(new(new(corner, 0), White, corner));
            geometry.Indices.AddRange([0, 1, 2, 0, 2, 3]);
        }
        geometry.Batches.Add(batch);
    }

    sealed class YellowCorner : Component, IImageStep
    {
        public bool WorksInPlace => true;

        public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
        {
            // Paints straight into the source, which WorksInPlace announces. In a picture of 64
            // pixels, 8 reach from -1 to -0.75, so (-0.9, -0.9) lies inside.
            drawing.Device.SetTarget(source, new Rect(0, 0, 8, 8));
            drawing.Device.Clear(new Color(1, 1, 0));
            drawing.Copy(source, target);
        }
    }

    /// <summary>
    /// Leaves WorksInPlace at the interface's default and only reads its source while writing the
    /// target.
    /// </summary>
    sealed class KeepRed : Component, IImageStep
    {
        public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
        {
            // The material finds its shader by name, so it can be made before the shader is added.
            var onlyRed = new Material("Tint");
            drawing.Shaders.Add("tint", """
                shader "Tint"
                texture _MainTex White
                pass "copy"
                depthtest Always
                vertex
                #include "copy-vertex.glsl"
                fragment
                in vec2 Place;
                out vec4 Result;
                void main() { Result = vec4(texture(_MainTex, Place).r, 0.0, 0.0, 1.0); }
                """);
            drawing.Copy(source, target, onlyRed);
        }
    }
}
