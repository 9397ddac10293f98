/*
 * Checks components that are attached to drawn objects: a boss that fades in, commands from
 * animation clips, fur and a lamp that takes over the sun's shadow. Each test builds a small
 * object, sets the component's fields, lets frames pass and reads the resulting material, renderer
 * or light. Several of these components act once a frame, so the number of frames is part of what
 * is tested.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Map;
using Velmor.Game.Tests.Map;

namespace Velmor.Game.Tests.Effects;

public class AttachmentTests : MapRun
{
    /// <summary>
    /// Alpha comes first and is full by frame 171, when the colours have barely begun. Green trails
    /// red, 0.2929 against 0.6 at frame 196, and both are full by 230.
    /// </summary>
    [Theory]
    [InlineData(130, 0, 0, 0)]
    [InlineData(151, 0.2929f, 0, 0)]
    [InlineData(171, 1, 32 / 255f, 13 / 255f)]
    [InlineData(196, 1, 0.6f, 0.2929f)]
    [InlineData(230, 1, 1, 1)]
    public void A_boss_comes_as_a_shape_then_in_colours_and_anew_when_it_was_hidden(int frames, float alpha, float red, float green)
    {
        var skin = Root.Add<SkinnedMeshRenderer>();
        skin.Materials = [new Material("Standard")];
        Root.Add<DravothFadeIn>();
        // The first fade is long under way when the skin is hidden for one frame. If it did not
        // begin anew, the row with 130 frames would already show full alpha instead of 0.
        Frames(200);
        skin.Enabled = false;
        Frames(1);
        skin.Enabled = true;
        Frames(frames);
        var color = skin.Materials[0]!.GetColor(ShaderProperty.Id("_MultiplyColor"));
        AssertNear(new(alpha, red, green), new(skin.Materials[0]!.GetFloat(ShaderProperty.Id("_AlphaRatio")), color.R, color.G), 0.001f);
    }

    /// <summary>
    /// A command is obj or ren, a target and a value. An unknown word such as hum is skipped
    /// singly, and a command cut off at the end does nothing. In the third row ren is the value of
    /// the first command, so it does not start one of its own. A target that is not found does not
    /// stop the next command.
    /// </summary>
    [Theory]
    [InlineData("obj,obj,false", false, true)]
    [InlineData("hum,ren,obj,false,obj", true, false)]
    [InlineData("obj,obj,ren,obj,false", true, true)]
    [InlineData("obj,nowhere,false,ren,obj,false", true, false)]
    public void A_clips_commands_take_three_words_each(string commands, bool isActive, bool isDrawn)
    {
        var part = AddDrawn();
        Root.Add<NaeviDravothAnimationEvent>().Dei_A_Event(commands);
        Assert.Equal((isActive, isDrawn), (part.Active, part.Get<Renderer>()!.Enabled));
    }

    [Fact]
    public void Fur_learns_its_own_velocity_and_can_stay_in_sight()
    {
        var coat = AddDrawn(new(0, 0, -500));
        // Turned by 90 degrees about Y, the coat's own Z axis points along the world's X. A world
        // velocity of (1, 0, 0) must therefore reach the material as (0, 0, 1).
        coat.Transform.LocalEulerAngles = new(0, 90, 0);
        coat.Add<Rigidbody>().Velocity = Vector3.UnitX;
        var fur = coat.Add<FurScript>();
        (fur.furMaterial, fur.simulateMovement, fur.cullCorrection) = (new Material("Standard"), true, true);
        Frames(1);
        AssertNear(Vector3.UnitZ, fur.furMaterial.GetVector(ShaderProperty.Id("_Velocity")).AsVector3());
        Assert.True(Camera.Frustum.Touches(coat.Get<Renderer>()!.WorldBounds));
        // The coat stands out of the camera's sight; without the correction its bounds must go
        // back to where it really is.
        fur.cullCorrection = false;
        Frames(1);
        Assert.False(Camera.Frustum.Touches(coat.Get<Renderer>()!.WorldBounds));
    }

    [Fact]
    public void The_lamp_shines_only_in_frames_in_which_it_is_asked_for_and_takes_the_suns_shadow()
    {
        var sun = Root.AddChild("sun").Add<Light>();
        Root.Add<MapManager>().directionalLights = [sun];
        var (shadow, marker) = (Controller.Add<TextureShadowManager>(), Root.AddChild("marker").Add<OffsetPosition>());
        shadow.pointLightTempra = World.AddTemplate("lamp").Add<Light>().Owner;
        Frames(1);

        shadow.OnPostChangedScript("thief_1");
        shadow.SetParam(1, 2, 3, radius: 40, intensity: 0.5f);
        shadow.Activate();
        var lamp = Controller.GetInChildren<Light>()!;
        // X changes its sign on the way from SetParam to the scene, and the radius of 40 becomes a
        // range of 65.
        Assert.Equal((new Vector3(-1, 2, 3), 65, 0.5f), (lamp.Transform.Position, lamp.Range, lamp.Intensity));
        Assert.Equal((true, false), (lamp.Enabled, sun.CastsShadows));
        // No Activate in this frame, so the lamp goes out and the sun gets its shadows back.
        Frames(1);
        Assert.Equal((false, true), (lamp.Enabled, sun.CastsShadows));

        // Both scripts leave the lamp dark in spite of Activate. Only festa_0 moves the marker, to
        // (-4, 5, 6), with X mirrored as for the lamp.
        foreach (var (script, moved) in new[] { ("river_0", Vector3.Zero), ("festa_0", new(-4, 5, 6)) })
        {
            shadow.OnPostChangedScript(script);
            shadow.SetParam(4, 5, 6, radius: 1, intensity: 1);
            shadow.Activate();
            Assert.Equal((false, moved), (lamp.Enabled, marker.Transform.Position));
        }
    }
}
