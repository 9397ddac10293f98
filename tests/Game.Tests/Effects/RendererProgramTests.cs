/*
 * Checks the effects that need more than one plain node: miasma, bubble, screen blur, water,
 * target rings, the area filter and the wisps. Most go through Draw with a particular program,
 * model name or record and are judged by the nodes and materials that result. The record lies in
 * unmanaged memory that the items point to, so a test changes it in place before drawing. Water
 * and wisps are driven directly, without items.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Effects;
using static Velmor.Game.Effects.ChangeTargetRingColor;
using static Velmor.Game.Effects.EffectProxy;

namespace Velmor.Game.Tests.Effects;

public unsafe class RendererProgramTests : RendererRun
{
    [Fact]
    public void The_miasma_counts_its_sphere_and_a_larger_copy_into_the_stencil()
    {
        var item = Item(Copies("ball", At(0, 0, 0, scale: 10)), new DrawEnv { matlcol = ByteColor.white }, ProgId.progMiasma);
        Draw(item);
        // The second draw must reuse the nodes of the first: the list below still has six.
        Draw(item);
        Assert.Equal(
            ["StencilIncrInner", "StencilIncrInner", "StencilClear", "StencilColorFilter", "StencilColorFilter", "StencilColorFilter"],
            Shown.Select(node => MaterialOf(node).Shader["Velin/".Length..]));
        Assert.Equal(-1, MaterialOf(Shown[0]).RenderQueue);
        // The second counting sphere is slightly larger than the given scale of 10.
        Assert.Equal(10.09f, Shown[1].Transform.LocalScale.X, 0.001f);
        // Of the three nodes that apply colour, only the middle one is visible, with an alpha of
        // 0.3.
        Assert.Equal([0, 0.3f, 0], Shown[3..].Select(node => MaterialOf(node).GetColor(VelinProperty.Color).A));
    }

    [Fact]
    public void The_bubble_is_copied_once_and_the_copy_keeps_its_colour()
    {
        (Record->m_pdtID, Record->m_fpno) = (8, 5);
        var item = Item(Sprites("j_tama1", [0], At(0, 0, 0)), program: ProgId.progDrawShape);
        Draw(item);
        // Drawing again must neither add a third node nor give the copy the white of its source.
        Draw(item);
        Assert.Equal(
            [Color.White, Renderer.debugSpriteColorForPdt8Fp5], Shown.Select(node => MaterialOf(node).GetColor(VelinProperty.Color)));
    }

    [Fact]
    public void The_blur_captures_at_its_own_pace_and_keeps_two_pictures()
    {
        var blur = new CtrlParamInfo
        {
            header = Model(DrawType.CTRL_PARAM), ctrlDataPtr = Keep(new PScreenBlur { cIgnoreMaxCnt = 1 }),
            additionalParam = Keep(new ScreenBlurParam { alpha = 90 }),
        };
        var counts = new List<int>();
        for (var frame = 0; frame < 7; frame++)
        {
            // The item is built anew in each frame, but the settings stay the same.
            Draw(Item(blur, program: ProgId.progScreenBlur));
            Frames(1);
            counts.Add(DrawingCount());
        }
        // The count rises in frames 0 and 2, with one skipped frame between them as cIgnoreMaxCnt
        // = 1 asks. From then on it stays at two.
        Assert.Equal([1, 1, 2, 2, 2, 2, 2], counts);
        EffectDelete(Particle);
        Frames(2);
        Assert.Equal(0, DrawingCount());

        // Counts the mesh renderers of the whole world, which works because this test draws
        // nothing but the blur.
        int DrawingCount()
        {
            var renderers = new List<MeshRenderer>();
            World.FindAll(renderers);
            return renderers.Count;
        }
    }

    [Fact]
    public void A_drop_spreads_to_its_four_neighbours()
    {
        // Row 8, column 8 of a 17 by 17 grid: 8 * 17 + 8 = 144. A row more or less is 17 indices
        // away, so the neighbours are 127, 143, 145 and 161.
        const int Side = 17, Middle = 8 * Side + 8;
        var water = new WaterRipples(Side);
        water.MakeWave(3);
        water.Step();
        var raised = water.Mesh.Positions.Index().Where(vertex => vertex.Item.Y != 0).ToList();
        Assert.Equal([Middle - Side, Middle - 1, Middle + 1, Middle + Side], raised.Select(vertex => vertex.Index));
        // Each neighbour gets half of the 3 put in, and the middle itself is back at zero, as only
        // four vertices are raised.
        Assert.All(raised, vertex => Assert.Equal(1.5f, vertex.Item.Y));
        Assert.Equal(Vector3.UnitX, water.Mesh.Tangents[0].AsVector3());
    }

    [Fact]
    public void A_ring_has_the_colours_of_its_casters_spell_until_they_are_reset()
    {
        var (rings, green) = (Renderer.ChangeTargetRingColor!, new Color(0, 1, 0, 0.5f));
        // Both lists have to be filled before InitDictionaries is called.
        rings.changeDatas = [new() { effectId = new(2, 2) }, new() { effectId = new(2, 3), colors = [.. Enumerable.Repeat(green, 7)] }];
        rings.colorResetIds = [new(2, 16)];
        rings.InitDictionaries();

        Assert.Equal((Color.White, TargetRingType.Default), RingOf(caster: 1));
        // Spell (2, 3) matches the second entry, so this caster's ring turns green, while caster 2
        // below keeps the default.
        Cast(3, caster: 1);
        Assert.Equal((green, TargetRingType.Frost), RingOf(caster: 1));
        Assert.Equal((Color.White, TargetRingType.Default), RingOf(caster: 2));
        // The pattern changes the colour only; the ring's type stays that of the last spell until
        // (2, 16) resets it.
        rings.normalPattern = NormalPattern.PATTERN2;
        Assert.Equal((Color.White, TargetRingType.Frost), RingOf(caster: 1));
        Cast(16, caster: 1);
        Assert.Equal((Color.White, TargetRingType.Default), RingOf(caster: 1));

        void Cast(short number, nint caster)
        {
            *Record = new() { m_pdtID = 2, m_fpno = number, m_pHGObject = caster };
            // Nothing is shown for this item; it only lets the renderer see the record with its
            // caster.
            Draw(Item(Model(DrawType.NONE)));
        }

        (Color, TargetRingType) RingOf(nint caster)
        {
            *Record = new() { m_pdtID = 1, m_fpno = 71, m_pTgtHGObject = caster };
            Draw(Item(Copies("j_ring01mesh", At(0, 0, 0)), part: 5));
            return (MaterialOf(Shown[0]).GetColor(VelinProperty.Color), rings.GetTargetRingType(new() { m_pTgtHGObject = caster }));
        }
    }

    [Theory]
    [InlineData(true, 0.25f, 0.75f, BlendFactor.TargetColor)]
    [InlineData(false, 0.032f, 0.3f, BlendFactor.SourceAlpha)]
    public void The_sphere_colours_the_filter_from_the_maps_first_record_or_from_the_core(
        bool isNew, float air, float line, BlendFactor blend)
    {
        VelinSpiritAreaEffectFilterController.IsNewMiasma = isNew;
        var node = World.AddObject("Filter");
        // Inactive while the component is added, so that it does not start before its renderers
        // and data are set.
        node.Active = false;
        var filter = node.Add<VelinSpiritAreaEffectFilterController>();
        (filter.filterMeshRenderer, filter.lineMeshRenderer, filter.innerMeshRenderer) = (Region(), Region(), Region());
        // Both records name the active scene, and the first must win. With IsNewMiasma its alphas
        // 0.25 and 0.75 are used; without it the result is 0.032 and 0.3.
        var own = new MiasmaRangeData { quendSceneName = World.ActiveScene.Name, filterColor = new(0, 0, 0, 0.25f), lineAlpha = 0.75f };
        filter.MiasmaRangeSaveData = new() { data = [own, new() { quendSceneName = World.ActiveScene.Name, stageName = "later" }] };
        node.Active = true;
        // The filter switches its own object off again when it starts.
        Assert.False(node.Active);
        filter.SetMiasmaRangeData();

        // The sphere gets no node of its own. Its red material colour goes to the line, which
        // takes only its alpha from elsewhere.
        Draw(Item(Copies("neo_syouki_sphere32_8", At(0, 0, 0)), new DrawEnv { ambcol = ByteColor.white, matlcol = new(255, 0, 0, 255) }));
        Assert.Empty(Shown);
        Assert.Equal(air, MaterialOf(node.Children[0]).GetColor(VelinProperty.Color).A);
        Assert.Equal((int)blend, MaterialOf(node.Children[0]).GetFloat(VelinProperty.BlendSrc));
        Assert.Equal(new Color(1, 0, 0, line), MaterialOf(node.Children[1]).GetColor(VelinProperty.Color));

        // Called from left to right in the assignment above, so child 0 is the filter, child 1 the
        // line and child 2 the inner region.
        MeshRenderer Region() => Velin.SetMaterialInto(node.AddChild("Region"), new(Velin.SHADER_NAME_STENCIL_COLOR_FILTER), false);
    }

    [Fact]
    public void Only_wisps_within_its_reach_are_driven_from_the_crystal()
    {
        var wisps = World.AddObject("Wisps").Add<ParticleSystem>();
        // No particles may come by themselves, as the test relies on indices 0 and 1.
        wisps.Rate = 0;
        wisps.Owner.Add<MiasmaController>().crystalCage = wisps.Transform;
        wisps.Emit(new(59, 0, 0), default);
        wisps.Emit(new(60, 0, 0), default);
        Frames(1);
        // The wisp at 59 is driven outwards at twice its distance, 118. The one at exactly 60 is
        // already out of reach, and keeps 0.1 more of its lifetime.
        Assert.Equal((118f, 0f), (wisps.Particles[0].Velocity.X, wisps.Particles[1].Velocity.X));
        Assert.Equal(0.1f, wisps.Particles[1].RemainingLifetime - wisps.Particles[0].RemainingLifetime, 0.001f);
    }
}
