using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Map;

/// <summary>Blurs what is nearer or farther than the camera's focus.</summary>
public sealed class PostEffect_DOF : Component, IImageStep
{
    const int MostRounds = 4;
    const float Spread = 0.5f, SpreadPerBias = 0.1f;

    static readonly int Focus = ShaderProperty.Id("_Focus");

    /// <summary>How often the picture is blurred; with 0 all is sharp.</summary>
    [Setting] public int mode;

    /// <summary>Widens the blur.</summary>
    [Setting] public int bias;

    /// <summary>The distances from the eye at which the blur is full.</summary>
    [Setting] public float nearZ = 20, farZ = 400;

    /// <summary>In the core's coordinates.</summary>
    [Setting] public Vector3 focusPos;

    /// <summary>Shows how much is blurred where, in place of the picture.</summary>
    [Setting] public bool debug;

    readonly Softener softener = new();
    readonly Material material = new("Filter/DepthOfField");

    public bool HasWork => mode > 0;

    public bool ReadsDepth => true;

    /// <summary>A mode above 0 switches the effect on, also in a scene whose profile has none.</summary>
    public void SetParam(int mode, int bias, float nearZ, float farZ, Vector3 focusPos, bool debug)
    {
        (this.mode, this.bias, this.nearZ, this.farZ, this.focusPos, this.debug) = (mode, bias, nearZ, farZ, focusPos, debug);
        Enabled |= HasWork;
    }

    public void CopyFrom(PostEffect_DOF source) =>
        SetParam(source.mode, source.bias, source.nearZ, source.farZ, source.focusPos, source.debug);

    public void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target)
    {
        var point = focusPos;
        point.CorrectPositionForOrvel();
        var distance = Vector3.Dot(point - Transform.Position, Transform.Forward);
        material.SetVector(Focus, new(nearZ, distance, farZ, debug ? 1 : 0));
        softener.Mix(drawing, source, target, material, Math.Min(mode, MostRounds), Spread + bias * SpreadPerBias);
    }
}
