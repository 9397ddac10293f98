namespace Velmor.Game.Ui;

/// <summary>What the touch area needs to know of the player's figure.</summary>
public interface IActingPlayer
{
    /// <summary>True while the figure carries something that the hand button puts down.</summary>
    bool IsCarrying { get; }

    /// <summary>True while the second of the player's commands, guarding, is selected.</summary>
    bool IsGuarding { get; }
}
