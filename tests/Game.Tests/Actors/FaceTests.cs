/*
 * Checks the texture animations of a face, which show an expression by moving a material's texture
 * offset. Faces builds a model with two faces and four animations, Keys makes each key's offset
 * equal its frame number, and the tests run frames and read the offset back. A measured X
 * therefore tells directly which key is showing or how far a blend has come.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Tests.Actors;

public class FaceTests : ActorTest
{
    /// <summary>
    /// With keys at 0 and 15 in a loop of 30, m024 blends: at frame 20 it is a third of the way
    /// from 15 back to 0, which gives 10. For m001 "fade" still holds key 0 at frame 7. "talk"
    /// jumps to its second key at frame 12 and is back by 24.
    /// </summary>
    [Theory]
    [InlineData("m001", "fade", 7, 0)]
    [InlineData("m024", "fade", 7, 7)]
    [InlineData("m024", "fade", 20, 10)]
    [InlineData("m001", "talk", 11, 0)]
    [InlineData("m001", "talk", 12, 15)]
    [InlineData("m001", "talk", 24, 0)]
    public void An_expression_that_is_asked_for_before_the_start_runs_through_its_keys(string model, string name, int frames, float offset)
    {
        var actor = Faces(model);
        // No frame has run yet, so the request has to be kept until the animator starts.
        actor.SetTexAnim(name);
        Frames(frames);
        // The keys hold 0.25 for Y and the material gets 0.75, that is 1 - 0.25.
        Assert.Equal(0, Vector2.Distance(new(offset, 0.75f), MaterialOf(actor).TextureOffset), 0.001f);
        Assert.Equal(0, MaterialOf(actor, part: 1).TextureOffset.X);
    }

    [Fact]
    public void Eyes_blink_at_about_one_chance_in_thirty()
    {
        var actor = Faces("m001");
        actor.SetTexAnim("blink");
        var blinks = 0;
        for (var frame = 0; frame < 1800; frame++)
        {
            Frames(1);
            // This counts frames that show the second key. Chance decides when they come, hence
            // the wide range below.
            if (MaterialOf(actor).TextureOffset.X == 1) blinks++;
        }
        Assert.InRange(blinks, 15, 50);
    }

    /// <summary>A key moves the texture by the number of its frame.</summary>
    static TexAnimAsset.KeyFrame[] Keys(params short[] frames) =>
        [.. frames.Select(frame => new TexAnimAsset.KeyFrame { frame = frame, value = new(frame, 0.25f, 0) })];

    /// <summary>A model with two faces, not yet started.</summary>
    Actor Faces(string name)
    {
        var template = Model<Actor>(name, parts: 2);
        var sheet = new Picture(1, 1) { Name = "face" };
        // Nodes without a renderer are skipped. The picture's name must equal the group's
        // textureName, by which the animation is tied to it.
        foreach (var part in template.Children[0].Children)
            part.Get<Renderer>()?.Materials[0]!.SetTexture(ShaderProperty.Id("_MainTex"), sheet);
        TexAnimAsset.Animation[] animations =
        [
            new() { name = "still", maxFrame = 1, keyframe = Keys(0) },
            new() { name = "fade", maxFrame = 30, isInterp = true, keyframe = Keys(0, 15) },
            new() { name = "talk", maxFrame = 30, isChin = true, keyframe = Keys(0, 15) },
            new() { name = "blink", maxFrame = 2, isEye1 = true, keyframe = Keys(0, 1) },
        ];
        template.Add<TexAnimator>().tamAsset = new() { groups = [new() { textureName = "face", animations = animations }] };
        return World.Copy(template).Get<Actor>()!;
    }
}
