namespace Velmor.Game.Ui;

/// <summary>Holds the focus for a component that has another base.</summary>
public sealed class PlainFocus : FocusObject;
