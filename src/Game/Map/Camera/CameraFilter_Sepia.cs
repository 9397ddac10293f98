using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Turns a camera's picture brown while it is enabled.</summary>
// WAITS: CameraFilter_Sepia
public sealed class CameraFilter_Sepia : Component;
