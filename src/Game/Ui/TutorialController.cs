namespace Velmor.Game.Ui;

// WAITS: TutorialController
/// <summary>The tutorial windows.</summary>
public sealed class TutorialController : FocusObject;
