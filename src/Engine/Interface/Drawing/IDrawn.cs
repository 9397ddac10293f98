namespace Velmor.Engine;

/// <summary>A component on a canvas that wants to know when its object has been shown.</summary>
public interface IDrawn
{
    /// <summary>Runs after the late hooks of every frame whose picture holds the object; without a window too.</summary>
    void OnDrawn();
}
