/*
 * Checks what an actor draws: which parts are shown, which shader and textures its materials
 * carry, and how alpha reaches them. The tests give commands to the actor or its ObjAdapter, let
 * frames or record passes go by where an effect is deferred, and then read the renderers and
 * materials. Parts are named obj0, obj1 and so on, and the results of Shown follow that order.
 * Templates are altered before they are spawned, since the actor reads its set-up from the copy.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Game.Tests.Actors;

public class DrawingTests : ActorTest
{
    static readonly int Main = ShaderProperty.Id("_MainTex");
    static readonly int Normal = ShaderProperty.Id("_BumpMap");

    [Fact]
    public void Display_bits_choose_the_parts_hiding_is_immediate_and_showing_takes_a_frame()
    {
        var actor = Spawn<Item>("f073", parts: 3);
        // Five is binary 101, so parts 0 and 2 are shown and part 1 is not.
        actor.ObjAdapter.SetDispPartsFlag(5);
        Assert.Equal([true, false, true], Shown(actor));
        actor.SetDrawStatus(false, 1, 0);
        // This show is still pending when the next line looks, so the hide before it is what
        // counts until a frame has run.
        actor.SetDrawStatus(true, 1, 0);
        Assert.Equal([false, false, false], Shown(actor));
        actor.ObjAdapter.SetNodeActive(new SetNodeActiveParam { nodeIdx = actor.GetBoneId("obj2"), active = -1 });
        Frames(1);
        // After the frame obj0 alone returns: obj1 is left out by the display bits and obj2 by its
        // node, which was set with active -1.
        Assert.Equal([true, false, false], Shown(actor));
    }

    [Fact]
    public void The_32nd_mesh_shows_and_hiding_cancels_a_showing_that_is_still_due()
    {
        // With 32 parts the last has index 31, the highest bit of a 32-bit mask, where a signed
        // shift or comparison would go wrong.
        var actor = Spawn<Npc>(parts: 32);
        actor.UpdateDrawStatus(true);
        Assert.DoesNotContain(false, Shown(actor));
        // All three calls fall within one frame. If the last hide left the pending show in place,
        // the parts would appear in the next frame.
        foreach (var isDraw in new[] { false, true, false }) actor.SetDrawStatus(isDraw, 1, 0);
        Frames(1);
        Assert.DoesNotContain(true, Shown(actor));
    }

    [Fact]
    public void A_renderer_that_the_list_of_parts_does_not_name_is_never_touched()
    {
        var template = Model<Npc>("n101", parts: 3);
        // The list sets the order of the group. "lost" has no renderer and is passed over, and
        // obj1 is missing from the list, so the hide must leave it running.
        template.Add<ObjectAdapter>().originalMeshOrder = new() { meshGroups = [new() { meshNames = ["obj2", "lost", "obj0"] }] };
        var actor = Spawn(template);
        actor.SetDrawStatus(false, 1, 0);
        Assert.Equal(["obj2", "obj0"], actor.rendererGroups.Single().rendererGroup.Select(renderer => renderer.Owner.Name));
        Assert.True(actor.GetBone("obj1")!.Owner.Get<Renderer>()!.IsRunning);
    }

    /// <summary>
    /// A shader can gain a suffix, give way to a variant of the solid one, as the fur shader does,
    /// or stay as it is, as "Standard" does.
    /// </summary>
    [Theory]
    [InlineData(Solid, true, Solid + "_Stone")]
    [InlineData("qarn/Character/CharacterBaseShader_SemiTransparent", false, "qarn/Character/CharacterBaseShader_SemiTransparent")]
    [InlineData("qarn/Character/AlphaFurShader", false, Solid + "_SemiTranslucent")]
    [InlineData("qarn/Character/AlphaShaderDecal", false, "qarn/Character/AlphaShaderDecal_HalfTone")]
    [InlineData("qarn/Character/AlphaShaderAura", false, "qarn/Character/AlphaShaderAura_Stencil")]
    [InlineData("Standard", false, "Standard")]
    public void Each_kind_of_shader_has_its_replacement_and_comes_back(string own, bool stone, string replacement)
    {
        var template = Model<Npc>("n101", shader: own);
        // The twin comes from the same template, so it would show a replacement that leaked into a
        // shared material.
        var (actor, twin) = (Spawn(template), Spawn(template));
        actor.ObjAdapter.isStoneShader = stone;
        actor.ObjAdapter.SetShader();
        Assert.Equal((replacement, own), (MaterialOf(actor).Shader, MaterialOf(twin).Shader));
        actor.ObjAdapter.SetBackupShader();
        Assert.Equal(own, MaterialOf(actor).Shader);
    }

    [Fact]
    public void A_texture_command_swaps_main_and_normal_map_by_name_or_by_pairs()
    {
        var actor = Spawn<Enemy>();
        Texture[] textures = [.. new[] { "m001_a", "m001_a_n", "m001_b", "m001_b_n" }.Select(name => new Picture(1, 1) { Name = name })];
        var material = MaterialOf(actor);
        material.SetTexture(Main, textures[0]);
        material.SetTexture(Normal, textures[1]);
        var holder = actor.Owner.Add<TextureHolder>();
        holder.textures = textures;
        // Texture 1 leads from m001_a to m001_b by name, and the normal map follows to the picture
        // with the same name and "_n".
        actor.ChangeTexture(ModelType.MODEL_MON, 1, 1);
        Assert.Equal((textures[2], textures[3]), (material.GetTexture(Main), material.GetTexture(Normal)));

        // With pairs set, only a texture that is some pair's source changes: the normal map goes
        // from m001_b_n to m001_a_n and the main texture stays.
        holder.replaceTargets = [new() { src = textures[3], dst = textures[1] }];
        actor.ChangeTexture(ModelType.MODEL_MON, 1, 0);
        Assert.Equal((textures[2], textures[1]), (material.GetTexture(Main), material.GetTexture(Normal)));
    }

    [Fact]
    public void A_material_that_is_put_in_fades_with_the_model()
    {
        var actor = Spawn<Npc>();
        var (former, paint) = (MaterialOf(actor), new Material(Solid));
        // The last index, 5, matches no material, so the call returns null and puts nothing in. A
        // valid index returns the material that was replaced.
        Assert.Null(actor.ChangeRenderMaterial(0, 0, 5, paint));
        Assert.Same(former, actor.ChangeRenderMaterial(0, 0, 0, paint));
        actor.SetAlpha(0.5f);
        Assert.Equal(0.5f, paint.GetFloat(ShaderProperty.Id("_AlphaRatio")));
    }

    [Fact]
    public void A_fixed_alpha_wins_over_the_cores_until_the_creature_is_beaten()
    {
        World.AddObject("camera").Add<Camera>().Transform.Position = new(0, 0, -10);
        var template = Model<Enemy>("m001");
        template.Add<AlphaRatioOverrider>().AlphaRatio = 0.5f;
        template.GetInChildren<MeshRenderer>(includeInactive: true)!.Mesh = new Mesh();
        var actor = Spawn(template);
        record.m_nowHP = 1;
        Play(actor, 2);
        Assert.Equal(0.5f, actor.AlphaRatio);
        // At 0 hit points the override of 0.5 no longer applies and the alpha is 1 again.
        record.m_nowHP = 0;
        Play(actor, 2);
        Assert.Equal(1, actor.AlphaRatio);
    }
}
