using Velmor.Game.Ui;

namespace Velmor.Game.Title;

// WAITS: OutOptionMenuController
/// <summary>The options menu outside a stage.</summary>
public sealed class OutOptionMenuController : FocusObject;
