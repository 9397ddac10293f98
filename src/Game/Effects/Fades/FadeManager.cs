using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Effects;

/// <summary>
/// The transitions of the screen: four slots that run side by side, and the blur. The core's driver counts them down and
/// redraws them, so they stand still while it loads a script.
/// </summary>
public sealed partial class FadeManager : SingletonSkrib<FadeManager>, ISceneCover
{
    public const int DEFAULT_FADEIN_FRAME = 30;
    public const int DEFAULT_FADEOUT_FRAME = 30;

    readonly CScreenFade[] m_screenFade = [new(), new(), new(), new()];
    readonly List<Canvas> childrenCanvas = [];

    [Setting] CrossFadeView cross = null!;
    [Setting] FilterView filter = null!;
    [Setting] FillView fill = null!;
    [Setting] LetterboxView bars = null!;
    [Setting] Blur blur = new();
    [Setting] float FogNearMultipuly = 1;
    [Setting] float FogForMultipuly = 1;

    SceneObject[] fadeRoot = [];
    Canvas rootCanvas = null!;
    int defaultSortingOrder;

    public enum Type
    {
        SCREEN_FADE_CROSS,
        SCREEN_FADE_FILTER,
        SCREEN_FADE_FILL_SPOT,
        SCREEN_FADE_SUPER,
        SCREEN_FADE_MAX,
    }

    CScreenFade FilterSlot => m_screenFade[(int)Type.SCREEN_FADE_FILTER];

    CScreenFade FillSlot => m_screenFade[(int)Type.SCREEN_FADE_FILL_SPOT];

    /// <summary>One bit for each slot that runs, or that still covers the screen.</summary>
    public static int GetScreenFadeExecutingBit()
    {
        if (Instance is not { } fades) return 0;
        var bits = 0;
        for (var i = 0; i < fades.m_screenFade.Length; i++)
            if (fades.m_screenFade[i].IsExecuting) bits |= 1 << i;
        return bits;
    }

    public static bool IsFadeOutExecuting() => Instance?.FillSlot is { m_bFadeOut: true, m_now: > 0 };

    public static bool IsVisibleFadeOutScreen() => Instance is { FillSlot.m_bFadeOut: true } fades && fades.fill.Owner.IsActive;

    /// <summary>A fade has covered all of the screen and left it so.</summary>
    public static bool HidesAll() => IsVisibleFadeOutScreen() && Instance!.FillSlot is { m_now: 0, m_color.A: byte.MaxValue };

    /// <summary>Changes the mode of a slot and nothing else. Mode 0 ends the filter.</summary>
    public static void SetScreenFadeSetting(int fadeType, int setting) => Require()?.FindSlot(fadeType)?.m_type = setting;

    public static void SetImageInfo(Graphic image, Vector2 pos, Vector2 size, Color color)
    {
        image.Color = color;
        image.Rect.AnchoredPosition = pos;
        image.Rect.SizeDelta = size;
    }

    public static float LimitToRange(float value, float min, float max) => Math.Clamp(value, min, max);

    public static void SetColor(ref Color32 color, byte red, byte green, byte blue, byte alpha) => color = new(red, green, blue, alpha);

    public void BeginFade(in ScreenFadeParam param)
    {
        if (FindSlot(param.fadeType) is not { } slot) return;
        cross.Owner.Active = false;
        slot.Begin(param);
        if (param.fadeType == (int)Type.SCREEN_FADE_CROSS) cross.Begin(FilterSlot);
        if (slot == FillSlot) WorldMapUIController.Instance?.WorldMenuUIClose = true;
    }

    public void UpdateTimer()
    {
        for (var i = 0; i < m_screenFade.Length; i++)
        {
            var slot = m_screenFade[i];
            // The filter has no end of its own: it shows until its mode is 0.
            if (slot == FilterSlot || !slot.CountDown()) continue;
            if (!slot.m_bFadeOut) fadeRoot[i].Active = false;
            if (slot.m_type == (int)FilterView.Mode.Multiply) filter.DropPicture();
            // Where a script followed another without a new scene, nobody else brings the canvases back down.
            if (slot == FillSlot && !slot.m_bFadeOut) ResetSortingOrder();
        }
    }

    public void UpdateImage()
    {
        for (var type = Type.SCREEN_FADE_CROSS; type < Type.SCREEN_FADE_MAX; type++)
            if (m_screenFade[(int)type] is { IsExecuting: true } slot) Draw(type, slot);
        blur.Update();
    }

    /// <summary>The filter's colour above (0) or below. During a cross fade it moves over from what it was at its start.</summary>
    public Color GetFilterColor(int iDir)
    {
        Color current = iDir == 0 ? FilterSlot.m_color : FilterSlot.m_color2;
        if (!cross.Owner.IsActive) return current;
        return Color.Lerp(current, iDir == 0 ? cross.CrosColorTOP : cross.CrosColorBTM, cross.CrosRate);
    }

    /// <summary>Freezes this picture, when a cross fade has asked for one.</summary>
    public void ReadUI_CameraTexture(Texture texture) => cross.Capture(texture);

    public void ScreenCapture()
    {
        if (ScenePicture is { } picture) cross.Capture(picture);
    }

    public void setBlur(int iUseFlg, int iFadeOutFrame, int iIgnoreFrame, float fAlpha, int iFastFlg, int iAlwaysFlg, int iBias) =>
        blur.setBlur(iUseFlg, iFadeOutFrame, iIgnoreFrame, fAlpha, iFastFlg, iAlwaysFlg, iBias);

    public void ResConvReApply() => blur.ResConvReApply();

    public void AddSortingOrder(int additionalOrder)
    {
        foreach (var canvas in childrenCanvas) canvas.SortingOrder += additionalOrder;
    }

    public void ResetSortingOrder() => AddSortingOrder(defaultSortingOrder - rootCanvas.SortingOrder);

    public float GetFogNearMultipuly() => FogNearMultipuly;

    public float GetFogForMultipuly() => FogForMultipuly;

    /// <summary>The manager for an order that must not get lost unnoticed.</summary>
    internal static FadeManager? Require()
    {
        if (Instance is null) Current.Log.Error("A fade was ordered, but there is no fade manager.");
        return Instance;
    }

    static RenderTexture? ScenePicture => Current.MainCamera?.Target.OrNull();

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        fadeRoot = [cross.Owner, filter.Owner, fill.Owner, bars.Owner];
        rootCanvas = Get<Canvas>()!;
        defaultSortingOrder = rootCanvas.SortingOrder;
        Owner.Collect(childrenCanvas, includeInactive: true);
    }

    protected override void OnStarted() => StartRoutine(MakeTextures());

    protected override void OnDestroyed()
    {
        cross.crossTexture?.Destroy();
        blur.Destroy();
        base.OnDestroyed();
    }

    // Fill, bars and tints need no camera, so they work from the first frame on.
    IEnumerator MakeTextures()
    {
        while (World.FindFirst<UICamera>() is null || ScenePicture is null) yield return null;
        var like = ScenePicture;
        var crossTexture = new RenderTexture(like.Width, like.Height, like.Format, hasDepth: false) { Name = "FadeManager.crossTexture" };
        cross.Init(crossTexture);
        blur.Init(crossTexture);
    }

    CScreenFade? FindSlot(int fadeType)
    {
        if ((uint)fadeType < m_screenFade.Length) return m_screenFade[fadeType];
        World.Log.Error($"A fade was ordered for slot {fadeType}; there are only 0 to {m_screenFade.Length - 1}.");
        return null;
    }

    void Draw(Type type, CScreenFade slot)
    {
        switch (type)
        {
            case Type.SCREEN_FADE_CROSS:
                cross.Draw(slot, rootCanvas.Rect.Size);
                break;
            case Type.SCREEN_FADE_FILTER:
                filter.Draw(slot, GetFilterColor(0), GetFilterColor(1), blur.CheckBlurON() ? blur.GetBlurTexture() : ScenePicture);
                break;
            case Type.SCREEN_FADE_FILL_SPOT:
                fill.Draw(slot);
                break;
            default:
                bars.Draw(slot, rootCanvas.Rect.Size.X);
                break;
        }
    }
}
