using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// WAITS: OffScreenNavigationController
/// <summary>Points to the members who are off the screen.</summary>
public sealed class OffScreenNavigationController : FocusObject;
