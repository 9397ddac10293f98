/*
 * Adds up frame time from zero at each enabling and hands it through a property block to one
 * renderer, either the assigned one or one that it looks up itself.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Tells a renderer's shader the seconds since this component was switched on, as "_MyTime".</summary>
public sealed class ShaderMyTimeController : Component
{
    static readonly int MyTime = ShaderProperty.Id("_MyTime");

    readonly PropertyBlock materialPropertyBlock = new();

    [Setting] Renderer? targetRenderer;

    float myTime;

    protected override void OnEnabled()
    {
        myTime = 0;
        // An assigned renderer wins; one that was looked up is kept, so later enablings skip the
        // search while it exists.
        if (targetRenderer.Exists()) return;
        World.Log.Info("targetRenderer = null; インスペクター設定されていないので自動検出します。");
        targetRenderer = Get<Renderer>();
        if (targetRenderer is null) World.Log.Error("自身のゲームオブジェクトにRenderer系統のコンポーネントがアタッチされていません。");
    }

    protected override void OnFrame()
    {
        myTime += World.Clock.Delta;
        materialPropertyBlock.SetFloat(MyTime, myTime);
        targetRenderer.OrNull()?.Properties = materialPropertyBlock;
    }
}
