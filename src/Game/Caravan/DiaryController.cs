using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// WAITS: DiaryController
/// <summary>The diary.</summary>
public sealed class DiaryController : FocusObject;
