/*
 * Checks which image effects run on the main camera, and with whose settings. The constructor puts
 * a CameraEffectController on the camera of MapRun; profiles reach it through a loaded scene, a
 * waking attachment or ApplyFilter, and the core's sepia filter through CameraProxy. The tests
 * then look at the camera's components, mostly through RunningSteps.
 */
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Tests.Map;

public class FilterTests : MapRun
{
    readonly CameraEffectController effects;

    public FilterTests() => effects = Camera.Owner.Add<CameraEffectController>();

    [Fact]
    public void A_scene_ends_all_effects_and_only_its_first_profile_counts()
    {
        // Switched on before the scene loads, so its absence from the list below shows that
        // loading ended it. The depth of field of the second profile must be missing there too.
        CameraProxy.SetSepiaFilter(1);
        var scene = World.AddScene("stg001map001");
        var (first, second) = (AddProfile(scene.Add("Map").AddChild("Profile")), AddProfile(scene.Add("Other")));
        first.screenSpaceCloudShadow = first.Owner.AddChild("Clouds").Add<ScreenSpaceCloudShadow>();
        first.screenSpaceCloudShadow.shadowIntensity = 0.7f;
        second.dof = second.Owner.Add<PostEffect_DOF>();
        World.ReportLoaded(scene, additive: true);
        Assert.Same(first.profile, effects.PostProcessingMin!.profile);
        Assert.Equal(0.7f, effects.ScreenSpaceCloudShadow!.shadowIntensity);
        Assert.Equal([typeof(ScreenSpaceCloudShadowImgFx), typeof(PostProcessingMin)], RunningSteps());

        Frames(1);
        Assert.True(first.IsDestroyed);
        // A scene without a profile still ends what the last one started.
        World.ReportLoaded(World.AddScene("bare"), additive: true);
        Assert.Empty(RunningSteps());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_cores_first_placement_ends_the_tilt_shift_blur_for_good(bool isPlaced)
    {
        // The placement may come before the profile does; it has to be remembered, so that a blur
        // applied later starts switched off.
        if (isPlaced) effects.SetTiltShiftBlurState(false);
        var profile = AddProfile(Root);
        profile.tiltShiftBlur = Root.Add<TiltShiftBlur>();
        effects.ApplyFilter(profile);
        Assert.Equal(!isPlaced, effects.Blur!.Enabled);
        effects.SetTiltShiftBlurState(false);
        Assert.False(effects.Blur.Enabled);
    }

    [Fact]
    public void An_effect_that_is_not_in_use_hears_neither_core_nor_profile()
    {
        (effects.useSepiaFilter, effects.usePostProcessing) = (false, false);
        CameraProxy.SetSepiaFilter(1);
        effects.ApplyFilter(AddProfile(Root));
        Assert.Empty(RunningSteps());
    }

    [Fact]
    public void A_thrifty_machine_draws_only_the_filters_of_the_story()
    {
        effects.ApplyFilter(AddProfile(Root));
        effects.ScreenSpaceCloudShadow!.Enabled = effects.Blur!.Enabled = true;
        // With a texture the cloud shadow has something to draw, so only AffordsOrnaments can keep
        // it out of the result.
        effects.ScreenSpaceCloudShadow.cloudTexture = new Picture(1, 1);
        CameraProxy.SetSepiaFilter(1);
        effects.Dof!.SetParam(2, 0, 20, 400, default, debug: false);
        DrawingSystem.Of(World).AffordsOrnaments = false;
        Assert.Equal<Component>(
            [effects.Dof, effects.SepiaFilter!], Camera.Owner.Components.Where(c => c is IImageStep { HasWork: true } && c.IsRunning));
    }

    [Fact]
    public void A_scene_without_a_main_camera_gets_one_with_its_effects()
    {
        Camera.Owner.DestroyNow();
        // AddProfile sets the profile only after adding the attachment. Hiding the holder
        // meanwhile keeps the attachment from waking without one.
        Root.Active = false;
        var profile = AddProfile(Root).profile;
        Root.Active = true;
        Frames(2);
        Assert.Equal("Scene Camera", Current.MainCamera!.Owner.Name);
        Assert.Same(profile, Current.MainCamera.Get<PostProcessingMin>()!.profile);
        Assert.True(Root.IsDestroyed);
    }

    [Theory, InlineData(3, true), InlineData(45, true), InlineData(31, false)]
    public void The_hint_camera_follows_the_main_one_in_battle_stages_and_takes_its_new_picture(int stage, bool follows)
    {
        AddDriver().SetBattleStageInfo(0, stage);
        var hint = Root.Add<Camera>();
        Root.Add<HintMeterEffectCamera>();
        Frames(1);
        HintMeterEffectCamera.Instance!.ResetRenderTexture();
        // The picture is replaced after the reset, so a following hint camera has to pick up the
        // new target in the next frame.
        Camera.Target = new RenderTexture(8, 8);
        Camera.Transform.Position = new(1, 2, 3);
        Frames(1);
        Assert.Equal((follows, follows, follows), (hint.Enabled, hint.Target == Camera.Target, hint.Eye == Camera.Eye));
    }

    static PPSProfileAttachment AddProfile(SceneObject holder)
    {
        var attachment = holder.Add<PPSProfileAttachment>();
        attachment.profile = new PostProcessProfile();
        return attachment;
    }

    /// <summary>
    /// Lists the steps in the order of the components on the camera, whether or not they have work
    /// to do.
    /// </summary>
    IEnumerable<Type> RunningSteps() => Camera.Owner.Components.Where(c => c is IImageStep && c.IsRunning).Select(c => c.GetType());
}
