using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Ui;

/// <summary>Lets the image on its object, which has a material of "UI/Hole", cover the screen but for a circle.</summary>
public sealed class HoleView : Component
{
    const float Wide = 16;
    const float High = 9;

    static readonly int[] propertyId =
        [.. Enum.GetValues<MaterialProperty>().SkipLast(1).Select(property => ShaderProperty.Id(property.ToString()))];

    Material? cloneMaterial;

    /// <summary>Named as the shader names them.</summary>
    public enum MaterialProperty
    {
        _HoleX,
        _HoleY,
        _Radius,
        _ScreenW,
        _ScreenH,
        _BackColor,
        Max,
    }

    /// <summary>Gives the image a material of its own, once.</summary>
    public void Initialize()
    {
        if (cloneMaterial is not null) return;
        var img = Owner.GetOrAdd<Image>();
        cloneMaterial = img.Material?.Clone() ?? new Material("UI/Hole");
        img.Material = cloneMaterial;
    }

    /// <param name="pos">Pixels from the screen's lower left corner.</param>
    public void SetHole(Vector2 pos, float radius)
    {
        var screen = World.Get<UserInterface>().ScreenSize;
        var frame = new Vector2(Wide, High) * (screen.Y / High);
        Set(MaterialProperty._HoleX, (pos.X - MathF.Floor(screen.X / 2)) / frame.X);
        Set(MaterialProperty._HoleY, (pos.Y - MathF.Floor(screen.Y / 2)) / frame.Y);
        Set(MaterialProperty._ScreenW, frame.X);
        Set(MaterialProperty._ScreenH, frame.Y);
        SetRadius(radius);
    }

    /// <param name="radius">In parts of the screen's height.</param>
    public void SetRadius(float radius) => Set(MaterialProperty._Radius, radius);

    public void SetBackgroundColor(Color color)
    {
        Initialize();
        cloneMaterial!.SetColor(propertyId[(int)MaterialProperty._BackColor], color);
    }

    protected override void OnStarted() => Initialize();

    protected override void OnDestroyed() => cloneMaterial?.Destroy();

    void Set(MaterialProperty property, float value)
    {
        Initialize();
        cloneMaterial!.SetFloat(propertyId[(int)property], value);
    }
}
