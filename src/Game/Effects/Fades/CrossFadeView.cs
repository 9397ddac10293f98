/*
 * Freezes one picture and shows it over the later ones. Init has to hand over the texture first,
 * for without it Capture and Draw do nothing. Begin then requests a picture and notes the filter's
 * colours, the next Capture fulfils the request, and Draw shows the result with the slot's shade
 * and size.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>The picture in which a cross fade began, frozen and fading away over those that follow.</summary>
public sealed class CrossFadeView : Component
{
    static readonly Color NoFilter = Color.White.WithAlpha(0);

    [Setting] RawImage crossImage = null!;
    [Setting] Material? captureMaterial;

    bool reqScreenCapture;

    internal RenderTexture? crossTexture { get; private set; }

    /// <summary>The filter's upper colour when the fade began.</summary>
    internal Color CrosColorTOP { get; private set; }

    internal Color CrosColorBTM { get; private set; }

    /// <summary>How much of the frozen picture is left.</summary>
    internal float CrosRate { get; private set; }

    internal void Init(RenderTexture texture)
    {
        crossTexture = texture;
        crossImage.Texture = texture;
    }

    internal void Begin(FadeManager.CScreenFade filter)
    {
        reqScreenCapture = true;
        var isFiltered = filter.m_type != (int)FilterView.Mode.Off;
        CrosColorTOP = isFiltered ? filter.m_color : NoFilter;
        CrosColorBTM = isFiltered ? filter.m_color2 : NoFilter;
        CrosRate = 1;
    }

    internal void Capture(Texture picture)
    {
        // The request stays open while there is no texture. Once it is fulfilled, further pictures
        // leave the frozen one untouched.
        if (!reqScreenCapture || crossTexture is null) return;
        reqScreenCapture = false;
        DrawingSystem.Of(World).Copy(picture, crossTexture, captureMaterial);
    }

    internal void Draw(FadeManager.CScreenFade slot, Vector2 screenSize)
    {
        // Goes by the slot's counter, not by the capture request: with m_frame at 30 it draws at
        // 29 and returns at 30, leaving node and rate as they were.
        var isCapturePending = slot.m_now >= slot.m_frame;
        if (isCapturePending || crossTexture is null) return;
        Owner.Active = true;
        crossImage.Color = slot.Shade;
        // An Opening of 0.5 with a zoom of 0.2 gives 1.1 times the screen's size.
        crossImage.Rect.SizeDelta = screenSize * (1 + slot.Opening * slot.m_zoom);
        CrosRate = crossImage.Color.A;
    }
}
