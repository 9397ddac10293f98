namespace Velmor.Engine;

/// <summary>
/// Calls a method by name on the components of the animated object when the clip passes a time. The method takes the
/// number, the text, the event itself, or nothing.
/// </summary>
public sealed class AnimationEvent
{
    public float Time { get; set; }

    public string Function { get; set; } = "";

    public string Text { get; set; } = "";

    public int Number { get; set; }
}
