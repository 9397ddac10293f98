namespace Velmor.Engine;

/// <summary>A scene on its way; a routine can wait for it.</summary>
public sealed class SceneLoad(string name, bool additive) : IWaitable
{
    public string Name => name;

    /// <summary>True when the scene joins those already there instead of replacing them.</summary>
    public bool IsAdditive => additive;

    /// <summary>From 0 to 1. At 0.9 all is read, and the scene can be activated.</summary>
    public float Progress { get; internal set; }

    /// <summary>While false, the load waits at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>True once the scene stands or the load has failed.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene; null until then, and when the load has failed.</summary>
    public Scene? Scene { get; internal set; }
}
