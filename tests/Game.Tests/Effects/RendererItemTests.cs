/*
 * Checks how single items of an update become scene nodes, meshes, materials and lights, and how
 * files and assets are looked up. Tests build items in unmanaged memory with the helpers of
 * RendererRun, pass them to EffectProxy through Draw, and then read the nodes in Shown. Many
 * expected values follow from two conversions: x is negated and the v of a texture coordinate
 * becomes 1 - v. Nodes are kept between frames, so several tests draw twice and look at the same
 * objects again.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using static Velmor.Game.Effects.EffectProxy;
using static Velmor.Game.Effects.Velin.TextureFormatQARN;

namespace Velmor.Game.Tests.Effects;

public unsafe class RendererItemTests : RendererRun
{
    /// <summary>
    /// Each access allocates new blocks and returns a new description, so two uses share no memory.
    /// </summary>
    MeshInfo Triangle => new()
    {
        header = Model(DrawType.MESH, "fan"), vertexCount = 3, indexCount = 3, positions = Keep(Vector3.Zero, Vector3.UnitX, Vector3.UnitY),
        uvs = Keep(new Vector2(0.5f, 0.25f), default, default), colors = Keep(0x04030201u, 0u, 0u), indices = Keep(0, 2, 1),
    };

    /// <summary>
    /// The same pair of numbers can give different answers under different types: (1, 70) is left
    /// to the runtime under Flurrin, but shown by both under All. A type outside the known ones
    /// gives None.
    /// </summary>
    [Theory]
    [InlineData(EffectType.Velin, 0, 7, "Renderer")]
    [InlineData(EffectType.Field_Flurrin_Battle_Velin, 0, 3, "Runtime")]
    [InlineData(EffectType.Field_Flurrin_Battle_Velin, 1, 10, "Renderer")]
    [InlineData(EffectType.Flurrin, 1, 65, "Runtime, HiddenRenderer")]
    [InlineData(EffectType.Flurrin, 1, 70, "Runtime")]
    [InlineData(EffectType.Flurrin, 1, 83, "Runtime")]
    [InlineData(EffectType.Flurrin, 1, 32, "Renderer")]
    [InlineData(EffectType.Flurrin, 2, 111, "Runtime, HiddenRenderer")]
    [InlineData(EffectType.Flurrin, 0, 20, "Runtime, Renderer")]
    [InlineData(EffectType.All, 2, 61, "Runtime")]
    [InlineData(EffectType.All, 1, 9, "Renderer")]
    [InlineData(EffectType.All, 1, 70, "Runtime, Renderer")]
    [InlineData((EffectType)4, 1, 9, "None")]
    public void The_first_rule_that_fits_says_who_shows_an_effect(EffectType type, short data, short number, string expected) =>
        Assert.Equal(expected, Choose(type, data, number).ToString());

    /// <summary>
    /// The part matters as well as the record: of (1, 65) part 5 passes and part 2 does not, while
    /// part 2 of (1, 83) does.
    /// </summary>
    [Theory]
    [InlineData(1, 9, 0, true)]
    [InlineData(1, 65, 5, true)]
    [InlineData(1, 65, 2, false)]
    [InlineData(1, 83, 2, true)]
    [InlineData(2, 16, 2, true)]
    [InlineData(2, 16, 1, false)]
    [InlineData(0, 0, 2, false)]
    public void Beside_the_runtime_only_some_items_pass_and_their_model_copies_are_bare(short data, short number, ushort part, bool passes)
    {
        // A static setting that the base constructor puts back to Velin for each test case.
        OrvelEngine.EffectType = EffectType.Flurrin;
        (Record->m_pdtID, Record->m_fpno) = (data, number);
        Draw(Item(Copies("ball", At(0, 0, 0)), part: part));
        Assert.Equal(passes ? 1 : 0, Shown.Count);
        Assert.All(Shown, node => Assert.Empty(node.Components));
    }

    [Fact]
    public void A_mesh_stands_mirrored_in_the_scene_and_is_hidden_while_the_core_leaves_it_out()
    {
        var item = Item(Triangle, new DrawEnv { objview = At(5, 6, -90, scale: 2) }, part: 3);
        Draw(item);
        var node = Assert.Single(Shown);
        var mesh = node.Get<MeshRenderer>()!.Mesh!;
        Assert.Equal("fan_3_0_0", node.Name);
        // Vertex (1, 0, 0) is doubled and moved to (7, 6, -90) in view space. The camera at z =
        // 100 brings it to (7, 6, 10), and the mirroring gives x = -7.
        Assert.Equal(new Vector3(-7, 6, 10), node.Transform.TransformPoint(mesh.Positions[1]));
        // v becomes 1 - 0.25 = 0.75, and the colour is read from its lowest byte upwards: 1, 2, 3,
        // 4.
        Assert.Equal((new Vector2(0.5f, 0.75f), new Color32(1, 2, 3, 4)), (mesh.TextureCoordinates[0], mesh.Colors[0]));
        Assert.Equal([0, 2, 1], mesh.Submeshes[0]);

        // An update without items hides the node but keeps it, so the next draw of the same item
        // finds it again instead of building another.
        Draw();
        Assert.Empty(Shown);
        Draw(item);
        Assert.Same(node, Assert.Single(Shown));
    }

    [Fact]
    public void Sprites_are_sorted_by_blend_mode_and_their_tint_is_squared()
    {
        // Three quads, one of blend mode 0 and two of mode 1, are drawn at two places. The second
        // place is not a number and has to be left out, or the index counts below would double.
        var sprites = Sprites("spark", [0, 1, 1], At(10, 0, -100), At(float.NaN, 0, 0)) with { colors = Keep(0x800000FFu | 128 << 8, 0u) };
        var env = new DrawEnv { blend_mode = DrawEnv.SeveralBlendModes };
        Draw(Item(sprites, env));
        var mesh = Shown[0].Get<MeshRenderer>()!.Mesh!;
        // Submeshes do not follow the mode's number: the two quads of mode 1 fill submesh 2 with
        // 12 indices, and the quad of mode 0 fills submesh 3 with 6.
        Assert.Equal([0, 0, 12, 6], mesh.Submeshes.Select(part => part.Length));
        Assert.Equal([0, 1, 2, 2, 3, 0], mesh.Submeshes[3]);
        // x is -(10 + 1) and z is -100 + 100 = 0. The stored 256 and 1024 give u = 256 / 1024 =
        // 0.25 and v = 1 - 1 = 0. Green 128 becomes 128 * 128 / 255, about 64, while alpha stays
        // 128.
        Assert.Equal((new Vector3(-11, 2, 0), new Vector2(0.25f, 0), new Color32(255, 64, 0, 128)),
            (mesh.Positions[0], mesh.TextureCoordinates[0], mesh.Colors[0]));
        Assert.Equal((int)BlendFactor.One, MaterialOf(Shown[0], 2).GetFloat(VelinProperty.BlendDst));

        // With no quad of mode 1 left, the indices of submesh 2 collapse onto one vertex, so its
        // triangles have no area, and the mesh must still be valid.
        Draw(Item(Sprites("spark", [0], At(0, 0, 0)), env));
        Assert.Single(mesh.Submeshes[2].Distinct());
        Assert.Null(mesh.FindFault());
    }

    [Fact]
    public void A_morph_picks_its_vertices_and_a_light_its_layers()
    {
        // Vertex i lies at (i, i, i), so a coordinate in the result tells which source vertex was
        // picked: mesh vertex 0 takes number 18 and vertex 42 takes number 28.
        var places = Keep([.. Enumerable.Range(0, 29).Select(i => new Vector3(i))]);
        var light = new LightInfo
        {
            header = Model(DrawType.LIGHT),
            m_type = 1,
            m_pos = new(1, 2, 3),
            m_vec = Vector3.UnitX,
            m_color = 0x330000FF,
        };
        light.m_enable[0] = 1;
        Draw(Item(new MorphInfo { header = Model(DrawType.MORPH, "mt_th_mime01"), vertexCount = 29, positions = places }), Item(light));

        var positions = Shown[0].Get<MeshRenderer>()!.Mesh!.Positions;
        Assert.Equal((18f, 28f), (positions[0].X, positions[42].X));
        var spot = Shown[1].Get<Light>()!;
        Assert.Equal((LightKind.Spot, 169984, new Vector3(-1, 2, 3)), (spot.Kind, spot.CullingMask, spot.Transform.Position));
        // Alpha 0x33 is 51 / 255 = 0.2 and scales the full red to 0.2 as well.
        Assert.Equal(new Color(0.2f, 0, 0, 0.2f), spot.Color);
        Assert.Equal(-1, spot.Transform.Forward.X, 0.001f);
    }

    /// <summary>
    /// The format can outrank the blend mode: mode 2 gives operation 2 and target 1 for FORMAT_A8,
    /// but 0 and 10 for FORMAT_BUMP. An offset of -2 changes the depth test to 8, while -1 leaves
    /// it at 4. The last column is added to the shader's own queue plus one, and only blend mode 3
    /// moves it.
    /// </summary>
    [Theory]
    [InlineData(FORMAT_DXT, 0, 0, 0, "Default", 0, 5, 10, 4, 6, 0)]
    [InlineData(FORMAT_P8, 1, 3, -1, "Modulate", 0, 5, 1, 4, 2, 0)]
    [InlineData(FORMAT_A8, 2, 0, -2, "Default", 2, 5, 1, 8, 1, 0)]
    [InlineData(FORMAT_A8, 3, 0, 0, "Default", 0, 0, 10, 4, 1, -100)]
    [InlineData(FORMAT_BUMP, 2, 0, -2, "Bump", 0, 5, 10, 8, 1, 0)]
    [InlineData(FORMAT_DXT, 1, 2, 0, "Crystal", 0, 5, 10, 4, 2, 0)]
    public void The_draw_environment_sets_the_material(
        Velin.TextureFormatQARN format, byte blend, byte textureMode, float zoff,
        string shader, int operation, int source, int target, int depthTest, int amplification, int queue)
    {
        Renderer.SetTextureFormat("paint", format);
        Renderer.SetModelTexture("ball", "paint");
        Record->sortmode = 2;
        Draw(Item(Copies("ball", At(0, 0, 0)), new DrawEnv { blend_mode = blend, tex_mode = textureMode, zoff = zoff, ztest = 1 }));

        var material = MaterialOf(Shown[0]);
        // Has to stay in the order of the expected values compared below.
        int[] states = [VelinProperty.BlendOp, VelinProperty.BlendSrc, VelinProperty.BlendDst, VelinProperty.ZTest, VelinProperty.ColorAmp];
        Assert.Equal($"Velin/{shader}", material.Shader);
        Assert.Equal([operation, source, target, depthTest, amplification], states.Select(material.GetFloat));
        Assert.Equal(Renderer.GetShaderByName(material.Shader)!.Queue + 1 + queue, material.RenderQueue);
        Assert.Same(
            textureMode == 2 ? Renderer.refractionMapMod : Renderer.GetTexture("paint"), material.GetTexture(ShaderProperty.MainTexture));
    }

    [Fact]
    public void A_broken_item_is_told_and_the_others_are_drawn()
    {
        // The shape has a single step, so step number 5 does not exist.
        var broken = Sprites("spark", [0], At(0, 0, 0)) with { numbers = Keep(5) };
        // No effect was added under number 99. The two unusable items lead to one complaint
        // between them, and the last item must still be drawn.
        Draw(Item(broken, program: ProgId.progAMiasma), Item(Triangle) with { particleNo = 99 }, Item(Triangle));
        Assert.Single(Complaints);
        Assert.Equal(2, MaterialOf(Assert.Single(Shown)).GetFloat(VelinProperty.ColorAmp));
    }

    [Fact]
    public void A_running_effect_allocates_nothing_and_leaves_nothing_behind()
    {
        // The frame is built before measuring because Keep and the item helpers allocate. The
        // first two updates let nodes, meshes and materials come into being; only the third is
        // measured, on this thread.
        var frame = Frame(
            Item(Triangle), Item(Sprites("spark", [0, 3], At(0, 0, 0)), new DrawEnv { blend_mode = DrawEnv.SeveralBlendModes }),
            Item(Copies("ball", At(0, 0, 0)), program: ProgId.progMiasma), Item(new LightInfo { header = Model(DrawType.LIGHT) }));
        EffectUpdate(frame);
        EffectUpdate(frame);
        var before = GC.GetAllocatedBytesForCurrentThread();
        EffectUpdate(frame);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // Gathered before the deletion, since Shown reads the nodes from the effect's root.
        var (nodes, mesh) = (Shown, Shown[0].Get<MeshRenderer>()!.Mesh!);
        var materials = nodes.SelectMany(node => node.Get<MeshRenderer>()?.Materials ?? []).ToList();
        // A second effect takes the same number before the deletion, and afterwards neither may
        // remain in the dictionary.
        Renderer.AddEffect("successor", Particle);
        EffectDelete(Particle);
        Frames(1);
        Assert.All<EngineObject?>([.. nodes, .. materials, mesh], thing => Assert.False(thing.Exists()));
        Assert.Empty(Renderer.EffectDictionary);
        // The model named "ball" is shared and must outlive the effect that used it.
        Assert.True(Renderer.CreateMeshFromName("ball").Exists());
    }

    /// <summary>
    /// The file holds the bytes 1, 2, 3. The expected number serves twice: as the returned length
    /// and as the third byte of the buffer, which stays 0 when nothing is copied.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 3)]
    public void A_file_goes_to_the_core_only_if_its_buffer_is_larger(int room, int expected)
    {
        var buffer = Keep(new byte[room]);
        Assert.Equal(expected, LoadBinary(Keep(new LoadBinaryParam { name = Keep(Name("file")), buf = buffer, max = room })));
        Assert.Equal(expected, ((byte*)buffer)[2]);
    }

    [Fact]
    public void The_list_of_exceptions_is_cut_to_the_cores_room()
    {
        Renderer.ignoreDefaultStatusIds = [new(2, 5), new(1, 1)];
        // An entry takes two integers, while ignoreListMax counts entries. The third integer must
        // stay 0, which shows that the second entry was not begun.
        var (rule, list) = (Keep<byte>(0), Keep(0, 0, 0));
        Assert.Equal(1, EffectGetEnableStatus(
            Keep(new EffectEnableStatusGet { defaultEnablePtr = rule, ignoreListBufferPtr = list, ignoreListMax = 1 })));
        Assert.Equal([2, 5, 0], new Span<int>((void*)list, 3).ToArray());
        Assert.Equal(1, *(byte*)rule);
    }

    [Fact]
    public void What_is_missing_is_told_once_and_looked_for_again_when_another_bundle_comes_up()
    {
        Pack("eff_stg001", ("eff_stg001_paint", new Picture(2, 2)), ("eff_stg001_moss", new Picture(3, 3)));
        Pack("eff_m002", ("eff_m002_claw", new Picture(4, 4)), ("eff_m002_moss", new Picture(5, 5)));
        // Each picture has its own width within these two bundles, so the width tells where a
        // texture came from.
        int? WidthOf(string name) => (Renderer.LoadAsset(name, typeof(Texture)) as Texture)?.Width;

        Assert.Equal([null, null], [WidthOf("claw"), WidthOf("claw")]);
        Assert.Single(Complaints);
        // The order matters, since a name with a prefix brings its bundle up. "claw" is found only
        // after "eff_m002/moss", although that name itself yields the moss of eff_stg001, of width
        // 3. Plain "paint" comes from eff_default, and "own" from the resources.
        string[] names = ["eff_stg001/paint", "paint", "eff_m002/moss", "claw", "eff_stg009/claw", "own"];
        Assert.Equal([2, 1, 3, 4, null, 1], names.Select(WidthOf));
    }
}
