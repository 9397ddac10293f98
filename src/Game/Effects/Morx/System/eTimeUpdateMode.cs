namespace Velmor.Game.Effects;

public enum eTimeUpdateMode
{
    DeltaTime,

    /// <summary>Goes on while game time stands still.</summary>
    FixedTime,
}
