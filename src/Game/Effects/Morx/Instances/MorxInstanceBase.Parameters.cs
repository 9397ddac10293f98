/*
 * Holds the drawing settings and passes them to the runtime. PlayNow calls SendParameters with
 * everything due, which also fills the m_Current fields; OnLateUpdate then calls it for changes
 * alone. Settings can therefore be written at any time, and the last value before a late update is
 * the one sent.
 */
using Velmor.Engine;

namespace Velmor.Game.Effects;

// How the effect is drawn. The runtime hears of each value when playback starts, and then only of changes.
partial class MorxInstanceBase
{
    [Setting] public eDrawLayer DrawLayer = MorxSystem.DrawLayerStandard;
    [Setting] public int DrawPriority;

    /// <summary>Its alpha does not count; <see cref="Opacity"/> does.</summary>
    [Setting] public Color Color = Color.White;
    [Setting] public float Opacity = 1;
    [Setting] public float PlaySpeed = 1;
    [Setting] public float DepthBiasOffset;
    [Setting] public float DepthBiasScale = 1;
    [Setting] public float FogInfluence = 1;

    /// <summary>
    /// The values last sent. They mean nothing until PlayNow has sent the full set once.
    /// </summary>
    int m_CurrentLayer, m_CurrentDrawLayer, m_CurrentDrawPriority;
    float m_CurrentSpeed, m_CurrentDepthBiasOffset, m_CurrentDepthBiasScale, m_CurrentFogInfluence;
    Color m_CurrentColor;

    public float GetPlaySpeed() => PlaySpeed;

    void SendParameters(bool onlyChanged)
    {
        var (plugin, handle) = (Plugin, m_InstanceHandle);
        if (IsDue(ref m_CurrentLayer, Owner.Layer)) plugin.SetCullingMask(handle, Owner.Layer);
        // Compared as an int because IsDue needs IEquatable, which an enum does not implement.
        if (IsDue(ref m_CurrentDrawLayer, (int)DrawLayer)) plugin.SetDrawLayer(handle, DrawLayer);
        if (IsDue(ref m_CurrentDrawPriority, DrawPriority)) plugin.SetDrawPriority(handle, DrawPriority);
        if (IsDue(ref m_CurrentSpeed, PlaySpeed)) plugin.SetSpeed(handle, PlaySpeed);
        if (IsDue(ref m_CurrentDepthBiasOffset, DepthBiasOffset)) plugin.SetDepthBiasOffset(handle, DepthBiasOffset);
        if (IsDue(ref m_CurrentDepthBiasScale, DepthBiasScale)) plugin.SetDepthBiasScale(handle, DepthBiasScale);
        // Opacity is folded into the compared colour, so going from 1 to 0.5 sends the colour
        // again though Color itself is unchanged.
        if (IsDue(ref m_CurrentColor, Color.WithAlpha(Opacity))) plugin.SetColor(handle, Color.R, Color.G, Color.B, Opacity);
        if (IsDue(ref m_CurrentFogInfluence, FogInfluence)) plugin.SetFogInfluence(handle, FogInfluence);

        bool IsDue<T>(ref T sent, T value) where T : IEquatable<T>
        {
            if (onlyChanged && sent.Equals(value)) return false;
            sent = value;
            return true;
        }
    }
}
