/*
 * Keeps the state of one blur at a time. SetRadialBlur starts it, OnFrame advances its time, and
 * Process draws it while BlurTimeLength is above 0. It ends when the time is up or when the object
 * that started it calls ResetRadialBlur. Other code reaches the component through Instance.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Smears its camera's picture away from a point of the world for a moment.</summary>
public sealed class MorxRadialBlur : Component, IImageStep
{
    const float PowerToPicture = 0.001f;

    static readonly int Parameters = ShaderProperty.Id("_Parameters");
    static readonly int Attenuation = ShaderProperty.Id("_BlurAttenuation");
    static readonly int CenterPoint = ShaderProperty.Id("_BlurCenterPoint");

    [Setting] public Material BlurMaterial = null!;

    SceneObject? BlurTarget;
    bool IsBlurFollowNodrel;
    /// <summary>
    /// The offset is in the target's own space, the position in the world.
    /// </summary>
    Vector3 BlurOffset, BlurPosition;
    BlurQualityType BlurQuality = BlurQualityType.Middle;
    Curve? BlurPowerCurve;
    float BlurTimeLength, BlurTime, BlurPower = 10, BlurAttenuation = 1, BlurCenterPoint;

    /// <summary>Also the numbers of the material's passes.</summary>
    public enum BlurQualityType
    {
        Low,
        Middle,
        High,
    }

    /// <summary>The one that was created last.</summary>
    public static MorxRadialBlur? Instance => Run.Current.Get<Shared>().Instance.OrNull();

    /// <summary>
    /// The length doubles as the running mark, so a blur set with a time of 0 or less never shows.
    /// </summary>
    public bool HasWork => BlurTimeLength > 0;

    /// <summary>From 1 at its fullest to 0.</summary>
    public float Strength => !HasWork ? 0 : BlurPowerCurve?.At(BlurTime / BlurTimeLength) ?? 1 - BlurTime / BlurTimeLength;

    /// <summary>Takes the place of a blur that is running.</summary>
    public void SetRadialBlur(SceneObject target, bool isFollow, Vector3 offset, float time, BlurQualityType quality, Curve? powerCurve,
        float power, float attenuation, float centerPoint)
    {
        (BlurTarget, IsBlurFollowNodrel, BlurOffset) = (target, isFollow, offset);
        (BlurTimeLength, BlurTime, BlurQuality) = (time, 0, quality);
        (BlurPowerCurve, BlurPower, BlurAttenuation, BlurCenterPoint) = (powerCurve, power, attenuation, centerPoint);
        // Worked out even for a blur that does not follow, which keeps this point to its end.
        BlurPosition = target.Transform.TransformPoint(offset);
    }

    /// <summary>Ends the blur if it is this object's.</summary>
    public void ResetRadialBlur(SceneObject target)
    {
        // After another object has taken over the blur, a late reset from the earlier one must not
        // end it.
        if (!ReferenceEquals(target, BlurTarget)) return;
        BlurTarget = null;
        End();
    }

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        // If the target is gone, the last known position stays in use and the blur runs on.
        if (IsBlurFollowNodrel && BlurTarget.Exists()) BlurPosition = BlurTarget.Transform.TransformPoint(BlurOffset);
        var center = Get<Camera>()!.WorldToViewport(BlurPosition);
        var aspect = (float)source.Width / source.Height;
        // With no curve and a power of 10, the last value is 1 * 10 * 0.001 = 0.01 at the start
        // and 0.005 at half time. The aspect goes along because viewport units differ in length
        // across and down.
        BlurMaterial.SetVector(Parameters, new Vector4(center.X, center.Y, aspect, Strength * BlurPower * PowerToPicture));
        BlurMaterial.SetFloat(Attenuation, BlurAttenuation);
        BlurMaterial.SetFloat(CenterPoint, BlurCenterPoint);

        // Lower quality works on a smaller picture: from 1920 by 1080, High keeps the size, Middle
        // takes 1280 by 720 and Low 960 by 540. Multiplying by 2 before dividing by 3 matters,
        // since 2 / 3 in whole numbers is 0.
        var (width, height, pass) = BlurQuality switch
        {
            BlurQualityType.High => (source.Width, source.Height, 2),
            BlurQualityType.Middle => (source.Width * 2 / 3, source.Height * 2 / 3, 1),
            BlurQualityType.Low => (source.Width / 2, source.Height / 2, 0),
            _ => (1, 1, 0),
        };
        var first = drawing.TakeTemporary(width, height);
        var second = drawing.TakeTemporary(width, height);
        // The second pass smears the result of the first further, which is why two textures are
        // needed. The last copy uses no material and only brings the picture to the target.
        drawing.Copy(source, first, BlurMaterial, pass);
        drawing.Copy(first, second, BlurMaterial, pass);
        drawing.Copy(second, target);
        drawing.Return(first);
        drawing.Return(second);
    }

    protected override void OnCreated() => Run.Current.Get<Shared>().Instance = this;

    protected override void OnFrame()
    {
        if (!HasWork) return;
        BlurTime += World.Clock.Delta;
        if (BlurTime >= BlurTimeLength) End();
    }

    void End()
    {
        // A length of 0 stops OnFrame and the drawing, and makes Strength answer 0 before it could
        // divide by it.
        BlurTimeLength = BlurTime = 0;
        BlurPowerCurve = null;
    }

    sealed class Shared
    {
        internal MorxRadialBlur? Instance;
    }
}
