using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// WAITS: CharaMakeController
/// <summary>Creates a member of the caravan.</summary>
public sealed class CharaMakeController : FocusObject;
