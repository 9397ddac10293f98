namespace Velmor.Engine;

/// <summary>States of which one plays at a time. The first one is where the animator starts.</summary>
public sealed class AnimatorLayer
{
    [Setting]
    public string Name { get; set; } = "Base Layer";

    [Setting]
    public List<AnimatorState> States { get; private set; } = [];

    /// <summary>Ways that can be taken from every state except the one that they lead to.</summary>
    [Setting]
    public List<AnimatorTransition> FromAnywhere { get; private set; } = [];
}
