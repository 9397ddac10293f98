/*
 * Switches static settings of the log, the core's engine and the miasma filter, and starts a
 * journey to the world map. OnGui reads each state afresh from where it is kept, so the panel
 * holds none of its own and also shows changes made elsewhere. The switches act at once, but the
 * journey runs over many frames as a coroutine that GotoWorldMap registers.
 */
using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Switches for the log, the core and its effects.</summary>
public sealed class DebugQuendSystem : GuiPanel
{
    const int FadeFrames = 30;
    /// <summary>
    /// One above Error, so as the least level it holds back errors too.
    /// </summary>
    const LogLevel Silent = LogLevel.Error + 1;

    /// <summary>
    /// Switching on sets Info, not the level that was in force before.
    /// </summary>
    public static void LogEnabled(bool enabled) => Current.Log.Least = enabled ? LogLevel.Info : Silent;

    /// <summary>
    /// Without an engine nothing is set, and the toggle in OnGui shows off, since null is not equal
    /// to true.
    /// </summary>
    public static void OrvelEngineEnabled(bool enabled) => OrvelEngine.Instance?.Enabled = enabled;

    /// <summary>
    /// The assignment is itself the argument: the flag is stored first, then the same value goes to
    /// EffectLODSetting.
    /// </summary>
    public static void EffectLODEnabled(bool enabled) => OrvelEngine.EffectLODSetting(OrvelEngine.IsEffectLOD = enabled);

    public static void IsVelinSpiritAreaFilterEnabled(bool enabled)
    {
        // The flag is set even if the world has no controller; only starting or ending the filter
        // needs one. An inactive controller is found as well.
        VelinSpiritAreaEffectFilterController.IsVelinMiasmaFilter = enabled;
        var filter = Current.World.FindFirst<VelinSpiritAreaEffectFilterController>(includeInactive: true);
        if (enabled) filter?.StartFilter();
        else filter?.EndFilter();
    }

    public static void IsNewMiasmaFilterEnabled(bool enabled) => VelinSpiritAreaEffectFilterController.IsNewMiasma = enabled;

    /// <summary>The core switches its page of prints when both sticks are pressed, which no control of a player does.</summary>
    public static void SwitchCorePage() =>
        PadController.Instance?.ForceButtonPress(PadStatusFlag.PAD_BUTTON_STICK_L | PadStatusFlag.PAD_BUTTON_STICK_R);

    public void GotoWorldMap()
    {
        AudioManager.Instance?.PlaySE(SE.DECISION);
        // Set before the journey is registered, so that the slot is already 0 when Travel changes
        // the script.
        ApplicationController.Instance!.LoadSlotNo = 0;
        YieldoManager.RegisterYieldo(Owner, Travel(), YieldoManager.DisposeMask.Infinity);
    }

    protected override void OnGui(Gui gui)
    {
        // The second text appears both when there is no main camera and when the camera has no
        // target.
        gui.Label(Current.MainCamera?.Target is { } target
            ? $"MainCameraRTSize width : {target.Width} height : {target.Height}"
            : "MainCameraTargetTexture = null");
        gui.Toggle("Log", World.Log.Least != Silent, LogEnabled);
        gui.Toggle("OrvelEngine", OrvelEngine.Instance?.Enabled == true, OrvelEngineEnabled);
        gui.Toggle("EffectLOD", OrvelEngine.IsEffectLOD, EffectLODEnabled);
        gui.Toggle("MiasmaFilter", VelinSpiritAreaEffectFilterController.IsVelinMiasmaFilter, IsVelinSpiritAreaFilterEnabled);
        gui.Toggle("NewMiasma", VelinSpiritAreaEffectFilterController.IsNewMiasma, IsNewMiasmaFilterEnabled);
        if (gui.Button("CorePage")) SwitchCorePage();
        if (gui.Button("WorldMap")) GotoWorldMap();
    }

    // The world map is no scene of its own here, but a script of the core.
    static IEnumerator Travel()
    {
        // Input stays off from here until the last step, so the coroutine must run to its end for
        // the pad to work again. The wait counts as many frames as the fade was given, which puts
        // the script change after it.
        PadController.Instance?.DeactivateInput();
        FadeManager.BlackOutScreen(FadeFrames);
        for (var frame = 0; frame < FadeFrames; frame++) yield return null;
        OrvelEngine.Instance?.ChangeScript(OrvelScriptFile.world, isNewGame: 0, stageId: 0);
        while (OrvelEngine.Instance?.IsScriptLoading == true) yield return null;
        PadController.Instance?.ActivateInput();
    }
}
