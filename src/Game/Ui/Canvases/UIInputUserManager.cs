using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Marks the object that stands for the user of an interface. It does nothing.</summary>
public sealed class UIInputUserManager : Component;
