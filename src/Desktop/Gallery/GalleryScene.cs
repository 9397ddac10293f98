using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>One scene of the gallery, which shows what the engine can do. It is built anew whenever it is entered.</summary>
public abstract class GalleryScene
{
    public abstract string Name { get; }

    /// <summary>Fills the active scene of the world.</summary>
    public abstract void Build(World world);
}
