using System.Collections.Frozen;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.Game.CoreBridge;

/// <summary>Which of the two effect systems draws the core's effects.</summary>
public enum EffectType
{
    Velin = 0,
    Flurrin = 1,
    Field_Flurrin_Battle_Velin = 2,
    All = 3,
}

// How well things are drawn. Scenes that are only watched get the high quality, even where the options ask for the low one.
partial class OrvelEngine
{
    static readonly FrozenSet<string> EventScripts =
    [
        .. Episodes("kai_bla", 6),
        .. Episodes("kai_xxx", 5),
        .. Episodes("kai_sma", 5),
        .. Episodes("kai_brm", 5),
        .. Episodes("kai_cas", 8),
        .. Episodes("kai_wep", 5),
        .. Episodes("kai_fam", 4),
        .. Episodes("kai_mag", 5),
        .. Episodes("kai_thi", 4),
        "thief_1",
        "castle_1",
        "kq44_3",
    ];

    public static EffectType EffectType
    {
        get => Run.Current.Get<EffectSwitches>().Type;
        set => Run.Current.Get<EffectSwitches>().Type = value;
    }

    /// <summary>Whether the core thins out its effects. It is told when it is created, and by <see cref="EffectLODSetting"/>.</summary>
    public static bool IsEffectLOD
    {
        get => Run.Current.Get<EffectSwitches>().IsLod;
        set => Run.Current.Get<EffectSwitches>().IsLod = value;
    }

    public static void EffectLODSetting(bool isLOD) => QuendPluginIF.EffectLODSetting(isLOD);

    public bool IsPlayEventScript() => EventScripts.Contains(currentScript);

    static IEnumerable<string> Episodes(string story, int count) => Enumerable.Range(0, count).Select(i => $"{story}_{i}");

    void SwitchDrawingQuality()
    {
        if (ApplicationController.Instance is not { } application || application.Get_OptDrawingQuality() == 0) return;
        var drawing = DrawingSystem.Of(World);
        var level = IsPlayEventScript() ? Quality.High : Quality.Low;
        if (drawing.QualityLevel == level) return;
        World.Log.Info(level == Quality.High
            ? "Android Low設定だったのでPVはHigh設定に変更しました。SetQualityLevel(3)"
            : "Android Low設定に戻します。SetQualityLevel(4)");
        drawing.QualityLevel = level;
    }

    sealed class EffectSwitches
    {
        internal EffectType Type = EffectType.Flurrin;
        internal bool IsLod;
    }
}
