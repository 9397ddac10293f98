namespace Velmor.ContentBuilder.Shapes;

/// <summary>How fast people move, in units a second: the world simulation's speeds, thirty steps a second.</summary>
public static class Pace
{
    public const float Walk = 0.8f * 30;
    public const float Run = 1.8f * 30;
}
