namespace Velmor.Game.Ui;

/// <summary>A screen that only shows something, until the player goes back.</summary>
public sealed class PlainScreen : MenuScreen;
