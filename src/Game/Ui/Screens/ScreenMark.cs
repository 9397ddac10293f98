using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>While its object can be seen, the game's state lists the object's name among the open screens.</summary>
public sealed class ScreenMark : Component;
