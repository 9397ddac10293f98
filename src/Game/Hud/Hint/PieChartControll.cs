using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Draws a clock face of coloured sectors, with a hand and a spell's sign. Times are parts of one turn.</summary>
public sealed class PieChartControll : Component
{
    public const int kElementCount = 4;

    static readonly int shaderIdPeriods = ShaderProperty.Id("_PiePeriods");
    static readonly int shaderIdColors = ShaderProperty.Id("_PieColors");
    static readonly int shaderIdTime = ShaderProperty.Id("_NormalizedTime");

    readonly Vector4[] piePeriods = new Vector4[kElementCount];
    readonly Vector4[] pieColors = new Vector4[kElementCount];

    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Transform longHandRect = null!;
    [Setting] Graphic[] targets = [];

    /// <summary>Lights up while the hand is over a strong colour.</summary>
    [Setting] Image lightNeedle = null!;

    [Setting] float saturationThreshold;
    [Setting] Image magicSymbol = null!;
    [Setting] Sprite[] magicSymbols = [];

    /// <summary>How the chart appears: time, scale and alpha.</summary>
    [Setting] Vector3[] InAnmTBL = [];

    Material[] cloneMaterials = [];
    Vector3 BaseScale;
    float BaseAlpha;

    /// <param name="periods">Begin and end in X and Y.</param>
    public void SetupChart(ReadOnlySpan<Vector4> periods, ReadOnlySpan<Vector4> colors)
    {
        periods.CopyTo(piePeriods);
        colors.CopyTo(pieColors);
        foreach (var material in cloneMaterials)
        {
            material.SetMatrix(shaderIdPeriods, AsRows(piePeriods));
            material.SetMatrix(shaderIdColors, AsRows(pieColors));
        }
    }

    public void Show(float time)
    {
        ShowIN_ANM(time);
        foreach (var material in cloneMaterials) material.SetFloat(shaderIdTime, time);
        longHandRect.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -time * MathF.Tau);
        var color = pieColors[SectorAt(time)];
        var spread = MathF.Max(color.X, MathF.Max(color.Y, color.Z)) - MathF.Min(color.X, MathF.Min(color.Y, color.Z));
        lightNeedle.Enabled = spread >= saturationThreshold;
    }

    public void Hide() => canvasGroup.Alpha = 0;

    /// <param name="index">Below 0 for none.</param>
    public void SetMagicSymbol(int index)
    {
        magicSymbol.Enabled = index >= 0;
        if (index >= 0) magicSymbol.Sprite = magicSymbols[index];
    }

    public void SetPositionBy3D(Vector3 point)
    {
        if (StagePicture.Find(point, Owner.Parent!.Transform) is { } place) Transform.LocalPosition = new Vector3(place, 0);
    }

    protected override void OnCreated()
    {
        cloneMaterials = [.. targets.Select(target => target.Material = target.Material!.Copy())];
        BaseScale = Transform.LocalScale;
        BaseAlpha = canvasGroup.Alpha;
        Hide();
    }

    protected override void OnDestroyed()
    {
        foreach (var material in cloneMaterials) material.Destroy();
    }

    static Matrix4x4 AsRows(Vector4[] rows) => MemoryMarshal.Cast<Vector4, Matrix4x4>(rows.AsSpan())[0];

    /// <summary>Between the windows lies the ground, which has the colour of sector 0.</summary>
    int SectorAt(float time)
    {
        for (var sector = 1; sector < kElementCount; sector++)
            if (piePeriods[sector].X <= time && time < piePeriods[sector].Y) return sector;
        return 0;
    }

    void ShowIN_ANM(float time)
    {
        var key = new Vector3(time, 1, BaseAlpha);
        for (var i = 1; i < InAnmTBL.Length; i++)
        {
            var (from, to) = (InAnmTBL[i - 1], InAnmTBL[i]);
            if (from.X <= time && time < to.X) key = Vector3.Lerp(from, to, (time - from.X) / (to.X - from.X));
        }
        Transform.LocalScale = BaseScale * key.Y;
        canvasGroup.Alpha = key.Z;
    }
}
