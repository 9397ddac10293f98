/*
 * Checks the parts that many screens use, with the game's real content: face pictures, loading
 * picture, connection sign, pad guide and the image of a drawn object. The constructor opens the
 * toolkit sampler, where the sign and the guide can be driven without a stage; tests that need a
 * stage start one themselves. State is changed through game.Do, game.Play lets frames pass, and
 * positions, masks and sprites are then compared with worked values.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

/// <summary>What all screens share, with the game's own content.</summary>
public sealed class ToolkitTests : IDisposable
{
    readonly GameRun game = new();

    // Outside a stage, whose HUD would steer the guide.
    public ToolkitTests() => game.Play("open samplers:ToolkitSampler");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Models_have_their_faces() => game.Do(_ =>
    {
        // Models and faces are numbered separately: model 104 has face 112 and fauna model 74 has
        // face 93. A model without a face, such as 105, gives null and no substitute.
        var pictures = UICommonResourceLoader.Instance;
        Assert.Equal(UICommonResourceLoader.PlayerCharaModel.C104, pictures.GetPlayerCharaModelEnum(104));
        Assert.Equal(UICommonResourceLoader.NPCModel.N510, pictures.GetNPCModelEnum(510));
        Assert.NotNull(pictures.GetFaceSprite(112));
        Assert.Same(pictures.GetFaceSprite(112), pictures.GetPlayerCharaFaceSpriteFromModel(104));
        Assert.Same(pictures.GetFaceSprite(93), pictures.GetFaunaFaceSpriteFromModel(74));
        Assert.Null(pictures.GetPlayerCharaFaceSpriteFromModel(105));
        Assert.Equal("padicon_8", pictures.GetDecisionControllerSprite()!.Name);
    });

    [Fact]
    public void Behind_the_loading_picture_the_cameras_draw_nothing_and_its_bar_fills_by_steps()
    {
        game.Play("start village_0");
        game.Do(_ =>
        {
            var loading = NowLoadingIndicator.Instance!;
            var bar = loading.Owner.Find("Picture/Road/Bar/Filling")!.Get<Image>()!;
            // Kept so that Hide can be held to restoring both masks exactly; 0 in between means
            // that a camera draws no layer.
            var before = Masks();

            loading.Display(4);
            Assert.Equal((0, 0), Masks());
            for (var step = 1; step <= 4; step++)
            {
                // Asking again with 8 while the picture is up must not change the total of 4. The
                // first step therefore fills a quarter and not an eighth, and IncProgressCount
                // returns true at the fourth.
                loading.Display(8);
                // The tuple is evaluated from left to right, so the bar is read after the step has
                // been counted.
                Assert.Equal((step == 4, step / 4f), (loading.IncProgressCount(), bar.FillAmount));
            }
            loading.Hide();

            Assert.Equal(before, Masks());

            static (int, int) Masks() => (Current.MainCamera!.CullingMask, UICamera.Instance!.myCamera.CullingMask);
        });
    }

    [Fact]
    public void A_sign_keeps_its_form_and_counts_dots_in_a_second()
    {
        var dots = game.Find<ConnectingDisplay>().Owner.Find("ConnectingHeader/Words/Dots")!.Get<Label>()!;
        game.Do(_ => ConnectingDisplay.Display(isDialog: false));
        // The sign is already up as a header, and this call must not turn it into a dialog. After
        // Hide the form can be chosen anew.
        game.Do(_ => ConnectingDisplay.Display(isDialog: true));
        foreach (var count in (int[])[0, 1, 2, 3, 0])
        {
            // The tag in front of the dots makes the count exact, since two dots would otherwise
            // pass for one. Four counts of 8 frames make 32, about a second.
            Assert.EndsWith("Connecting<alpha=#FF>" + new string('.', count), dots.Text);
            game.Play("wait 8");
        }
        game.Play("expect screens~ConnectingHeader\nexpect screens!~ConnectingDialog");

        game.Do(_ => ConnectingDisplay.Hide());
        game.Do(_ => ConnectingDisplay.Display(isDialog: true));
        game.Play("expect screens!~ConnectingHeader\nexpect screens~ConnectingDialog");
    }

    [Fact]
    public void The_guide_slides_turns_back_halfway_and_follows_language_and_device()
    {
        var guide = game.Find<PadHelpControllerFast>();
        var bar = guide.Owner.Find("Ground/Bar")!;
        var picture = bar.Find("Picture")!.Get<Image>()!;
        game.Do(_ => guide.Init());
        game.Play("use pad\npress Up\nwait 10");

        game.Do(_ => guide.SetText(PadHelpText.Battle_Single_MB, isAnim: true, isMobile: true));
        game.Play("wait 15");
        // The bar rests at -580 and has risen by a third of 127, or 42.33. Six frames after Hide
        // it is still 25.4 up, so it turned back from where it was instead of jumping to an end
        // first.
        Assert.Equal(-580 + 127 / 3f, bar.Transform.LocalPosition.Y, 0.01f);
        game.Do(_ => guide.Hide(isAnim: true));
        game.Play("wait 6");
        Assert.Equal(-580 + 127 / 5f, bar.Transform.LocalPosition.Y, 0.01f);

        game.Do(_ => ApplicationController.Instance!.Set_OptTextLanguage(LanguageType.FR));
        game.Do(_ => guide.SetText(PadHelpText.Battle_Field_MB, isAnim: true, isMobile: true));
        game.Play("wait 10");
        Assert.Equal("help_guide_mobile03", picture.Sprite!.Name);
        Assert.EndsWith(".fr", picture.Sprite.Address!.Bundle);
        // The click changes the device, and the guide has to swap its picture without another
        // SetText.
        game.Play("click 640 100");
        Assert.Equal("help_guide_mobile03_touch", picture.Sprite.Name);
    }

    [Fact]
    public void An_image_that_was_there_first_shows_an_object_s_picture_in_the_frames_in_which_the_core_draws_it()
    {
        game.Play("start village_0");
        var image = game.Open<RenderTextureAccessor>("samplers:ToolkitSampler").Get<RawImage>()!;
        // To the one who is remembered rather than met.
        game.Play("walk 0 78 300\nwalk -20 78 300");
        // Opening the image is not enough to show it; it waits for the core to draw an object.
        Assert.False(image.Enabled);

        game.Play("press A\nwait 10");
        var camera = game.Find<UI3dCameraController>();
        Assert.True(image.Enabled);
        Assert.Same(camera.renderTexture, image.Texture);
        // The camera sees the one layer of its target. While drawn, the target stands at X 0, and
        // further down it has to be back at its own place.
        Assert.Equal(1 << camera.target!.Layer, camera.Get<Camera>()!.CullingMask);
        Assert.Equal(0, camera.target.Transform.Position.X);

        game.Play("wait 60");
        Assert.Equal(UI3dCameraController.noRenderMask, camera.Get<Camera>()!.CullingMask);
        Assert.NotEqual(0, camera.target.Transform.Position.X);
        // The shift binds tighter than &, so this tests the target's layer in the main camera's
        // mask: the object is seen in the world again.
        Assert.NotEqual(0, game.Client.Ask(_ => Current.MainCamera!.CullingMask) & 1 << camera.target.Layer);

        // A second drawing has to use the same texture, or the image would go on showing the old
        // one.
        game.Play("read 300\nwait 10\npress A\nwait 10");
        Assert.True(camera.IsDrawing);
        Assert.Same(camera.renderTexture, image.Texture);
    }
}
