namespace Velmor.Game.Ui;

/// <summary>The pad button that confirms.</summary>
public enum EnterButtonAssign
{
    Circle = 0,
    Cross = 1,
}
