namespace Velmor.Engine;

/// <summary>Something that writes a pose in every frame.</summary>
interface IAnimated
{
    void Animate(ClipEvents events);
}
