using Velmor.Engine;

namespace Velmor.Game.Menus;

// WAITS: MonyMoveDialogController
/// <summary>The dialog in which money moves between bag and storage.</summary>
public sealed class MonyMoveDialogController : Component;
