using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>The component with the camera that draws the interface.</summary>
interface IInterfaceCamera
{
    Camera myCamera { get; }
}
