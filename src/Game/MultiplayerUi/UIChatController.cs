using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

// WAITS: UIChatController (and its place in ui/hud:StageUI, as uIChatController)
/// <summary>The window of fixed phrases.</summary>
public sealed class UIChatController : FocusObject;
