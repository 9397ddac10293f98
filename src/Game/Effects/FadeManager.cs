using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Draws the transitions of the screen.</summary>
public sealed class FadeManager : SingletonSkrib<FadeManager>
{
    // WAITS: FadeManager.BlackOutScreen
    public static void BlackOutScreen(int fadeFrame) { }

    // WAITS: FadeManager.IsFadeOutExecuting
    public static bool IsFadeOutExecuting() => false;

    // WAITS: FadeManager.IsVisibleFadeOutScreen
    public static bool IsVisibleFadeOutScreen() => false;

    // WAITS: FadeManager.ResConvReApply
    public void ResConvReApply() { }

    // WAITS: FadeManager.UpdateTimer
    public void UpdateTimer() { }

    // WAITS: FadeManager.UpdateImage
    public void UpdateImage() { }

    // WAITS: FadeManager.AddSortingOrder
    public void AddSortingOrder(int additionalOrder) { }

    // WAITS: FadeManager.ResetSortingOrder
    public void ResetSortingOrder() { }

    // WAITS: FadeManager.setBlur
    public void setBlur(int iUseFlg, int iFadeOutFrame, int iIgnoreFrame, float fAlpha, int iFastFlg, int iAlwaysFlg, int iBias) { }

    // WAITS: FadeManager.GetFogNearMultipuly
    public float GetFogNearMultipuly() => 1;

    // WAITS: FadeManager.GetFogForMultipuly
    public float GetFogForMultipuly() => 1;

    // WAITS: FadeManager.GetScreenFadeExecutingBit
    public static int GetScreenFadeExecutingBit() => 0;

    // WAITS: FadeManager.ReadUI_CameraTexture
    public void ReadUI_CameraTexture(Engine.Texture texture) { }
}
