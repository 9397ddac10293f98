/*
 * Ties a radial blur to the playback of the effect on the same object. PlayedEvent restarts the
 * delay count, OnFrame counts up to BlurDelay and then asks MorxRadialBlur for the blur once, and
 * OnDisabled takes it back. A looping effect raises PlayedEvent at each repeat, so the blur comes
 * again each time.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Blurs the picture around its effect when that begins to play.</summary>
public sealed class MorxRadialBlurObject : Component
{
    [Setting] public Vector3 BlurOffset;
    [Setting] public float BlurDelay;
    [Setting] public float BlurTime;
    [Setting] public float BlurPower = 10;
    [Setting] public float BlurAttenuation = 1;
    [Setting] public float BlurCenterPoint = 0.5f;
    [Setting] public MorxRadialBlur.BlurQualityType BlurQuality = MorxRadialBlur.BlurQualityType.Middle;
    [Setting] public Curve? BlurCurve = new(new CurveKey(0, 1), new CurveKey(1, 0));
    [Setting] public bool IsBlurFollowNodrel = true;

    /// <summary>One delegate for all times that the effect plays.</summary>
    readonly Action<SceneObject> played;
    MorxInstanceBase? MorxComponent;
    float BlurDelayRest;
    bool BlurCreated;

    public MorxRadialBlurObject() => played = OnPlayed;

    protected override void OnEnabled()
    {
        // Kept in a field so that OnDisabled unsubscribes from the same instance.
        MorxComponent = Get<MorxInstanceBase>();
        MorxComponent?.PlayedEvent += played;
    }

    protected override void OnDisabled()
    {
        MorxComponent?.PlayedEvent -= played;
        MorxRadialBlur.Instance?.ResetRadialBlur(Owner);
    }

    protected override void OnFrame()
    {
        if (BlurCreated) return;
        BlurDelayRest += World.Clock.Delta;
        // Counts up in spite of its name: with a delay of 0.5 and frames of 0.2 the blur starts in
        // the third frame.
        if (BlurDelayRest < BlurDelay) return;
        BlurCreated = true;
        MorxRadialBlur.Instance?.SetRadialBlur(
            Owner, IsBlurFollowNodrel, BlurOffset, BlurTime, BlurQuality, BlurCurve, BlurPower, BlurAttenuation, BlurCenterPoint);
    }

    void OnPlayed(SceneObject effect)
    {
        BlurDelayRest = 0;
        // With no time or no power the blur counts as already made, so OnFrame does nothing.
        BlurCreated = BlurTime <= 0 || BlurPower <= 0;
    }
}
