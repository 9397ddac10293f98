using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Draws one model into a picture of the interface.</summary>
// WAITS: UI3dCameraController
public sealed class UI3dCameraController : Component;
