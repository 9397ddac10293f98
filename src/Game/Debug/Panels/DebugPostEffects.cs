/*
 * Draws switches and two tuning rows for the main camera's image effects and passes each change to
 * the camera's controller. The controller is looked up on every use, so a change goes to the
 * present camera. Switch states are read from it at each draw, but the bloom level and cloud
 * intensity are kept as text, so that an entry may be unfinished while it is typed. InitializeUI
 * fills these texts on enabling and after a change of camera.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Debug;

/// <summary>Switches and tunes the image effects of the main camera.</summary>
public sealed class DebugPostEffects : GuiPanel
{
    const float IntensityStep = 0.1f;

    /// <summary>Whose values the fields hold. Another scene may bring another camera while the panel is open.</summary>
    CameraEffectController? shown;

    string bloomLevelInput = "";
    string sscIntensityInput = "";
    bool hidesInformation;

    public enum EffectId
    {
        EUnidentified,
        EPostProcessing,
        ESSCloudShadow,
        ERain,
        ETiltShiftBlur,
        EDof,
        ESepia,
        EBloom,
        EHideInfoPanel,
    }

    static CameraEffectController? MainCameraEffCtrl => Current.MainCamera?.Get<CameraEffectController>();

    public void InitializeUI()
    {
        shown = MainCameraEffCtrl;
        // The list of steps is hidden again whenever the panel is enabled or the camera changes.
        hidesInformation = true;
        ShowValues();
    }

    public void OnToggleValueChanged(EffectId id, bool isOn)
    {
        if (MainCameraEffCtrl is not { } effects) return;
        switch (id)
        {
            // These two can be reached only while their flags are set.
            case EffectId.EPostProcessing:
                effects.usePostProcessing = true;
                effects.PostProcessingMin!.Enabled = isOn;
                // This must follow the line above: with the flag already cleared, the effect
                // couldn't be reached to be switched off.
                effects.usePostProcessing = isOn;
                // An effect that has just become reachable has values that the fields don't show
                // yet.
                ShowValues();
                break;
            case EffectId.ESSCloudShadow:
                effects.useSSCloudShadow = true;
                effects.ScreenSpaceCloudShadow!.Enabled = isOn;
                effects.useSSCloudShadow = isOn;
                ShowValues();
                break;
            case EffectId.ETiltShiftBlur: effects.useTSBlur = isOn; break;
            case EffectId.EDof: effects.useDof = isOn; break;
            case EffectId.ESepia: effects.useSepiaFilter = isOn; break;
            // Does nothing while the post effect can't be reached.
            case EffectId.EBloom: effects.PostProcessingMin?.UseBloom = isOn; break;
            case EffectId.EHideInfoPanel: hidesInformation = isOn; break;
            case EffectId.EUnidentified: World.Log.Info($"Unknown toggle value changed : {id}"); break;
        }
    }

    public void OnClickBloomIncrementButton(int n)
    {
        // Goes through the field's handler to share its clamp: one step down from 0 gives "-1",
        // which is set back to 0.
        if (MainCameraEffCtrl?.PostProcessingMin is { } post) OnBloomLevelFieldChanged(Text(post.MaxBloomPyramidLevel + n));
    }

    public void OnBloomLevelFieldChanged(string text)
    {
        // Stored before parsing, so that an empty or half-typed entry stays in the field while the
        // effect keeps its last level.
        bloomLevelInput = text;
        if (MainCameraEffCtrl?.PostProcessingMin is not { } post
            || !int.TryParse(text, CultureInfo.InvariantCulture, out var level))
            return;
        post.MaxBloomPyramidLevel = Math.Clamp(level, 0, PostProcessingMin.MostBloomLevels);
        // The text is rewritten only when the clamp changed the number; a typed "05" stays as it
        // is.
        if (post.MaxBloomPyramidLevel != level) bloomLevelInput = Text(post.MaxBloomPyramidLevel);
    }

    public void OnClickSSCIntensityIncrementButton(float n)
    {
        // One step up from 0.5 goes through the text "0.6", which also rounds off what float
        // addition leaves behind.
        if (MainCameraEffCtrl?.ScreenSpaceCloudShadow is { } clouds)
            OnSSCIntensityFieldChanged(Text(clouds.shadowIntensity + n * IntensityStep));
    }

    public void OnSSCIntensityFieldChanged(string text)
    {
        sscIntensityInput = text;
        if (MainCameraEffCtrl?.ScreenSpaceCloudShadow is not { } clouds) return;
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var intensity)) return;
        clouds.shadowIntensity = intensity;
        clouds.Refresh();
    }

    protected override void OnEnabled() => InitializeUI();

    protected override void OnGui(Gui gui)
    {
        if (MainCameraEffCtrl is not { } effects)
        {
            gui.Label("The main camera has no effect controller.");
            return;
        }
        // Compared before the rows are drawn, so that they don't show the former camera's values.
        if (shown != effects) InitializeUI();
        Toggle("PostProcessing", EffectId.EPostProcessing, effects.usePostProcessing);
        // Bloom is part of the post effect, so it shows as off while that is disabled, whatever
        // its own flag says.
        Toggle("Bloom", EffectId.EBloom, effects.PostProcessingMin is { Enabled: true, UseBloom: true });
        Tune(gui, "BloomLevel", bloomLevelInput, OnBloomLevelFieldChanged, OnClickBloomIncrementButton);
        Toggle("SSCloudShadow", EffectId.ESSCloudShadow, effects.useSSCloudShadow);
        Tune(gui, "Clouds", sscIntensityInput, OnSSCIntensityFieldChanged, n => OnClickSSCIntensityIncrementButton(n));
        Toggle("TiltShiftBlur", EffectId.ETiltShiftBlur, effects.useTSBlur);
        Toggle("DOF", EffectId.EDof, effects.useDof);
        Toggle("SepiaFilter", EffectId.ESepia, effects.useSepiaFilter);
        Toggle("HideInfo", EffectId.EHideInfoPanel, hidesInformation);
        if (hidesInformation) return;
        // Lists the camera's image steps that are running and have work to do.
        foreach (var step in effects.Owner.Components.Where(c => c is IImageStep { HasWork: true } && c.IsRunning)) gui.Label(step.Name);

        void Toggle(string name, EffectId id, bool isOn) => gui.Toggle(name, isOn, on => OnToggleValueChanged(id, on));
    }

    /// <summary>
    /// The text of an effect that can't be reached stays as it was.
    /// </summary>
    void ShowValues()
    {
        if (MainCameraEffCtrl?.PostProcessingMin is { } post) bloomLevelInput = Text(post.MaxBloomPyramidLevel);
        if (MainCameraEffCtrl?.ScreenSpaceCloudShadow is { } clouds) sscIntensityInput = Text(clouds.shadowIntensity);
    }

    static void Tune(Gui gui, string name, string text, Action<string> changed, Action<int> stepped)
    {
        gui.Row(3);
        // The three controls are drawn before anything is acted on, so a click on the first can't
        // leave out the others.
        var (isLess, written, isMore) = (gui.Button($"{name}-"), gui.Field(name, text), gui.Button($"{name}+"));
        // Typed text is applied first, so a step in the same call starts from the new value.
        if (written != text) changed(written);
        if (isLess || isMore) stepped(isMore ? 1 : -1);
    }

    /// <summary>
    /// At most three decimals and none for whole numbers: a level of 3 gives "3", which the int
    /// parser accepts.
    /// </summary>
    static string Text(float value) => value.ToString("0.###", CultureInfo.InvariantCulture);
}
