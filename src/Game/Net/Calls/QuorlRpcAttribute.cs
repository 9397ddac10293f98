namespace Velmor.Game.Net;

/// <summary>
/// Lets other members call a method of a <see cref="QuorlBehaviour"/>. It is known by the hash of the class's and the
/// method's name, so renaming either breaks with other versions of the game. In a base class it must not be private.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class QuorlRpcAttribute : Attribute
{
    /// <summary>Takes the place of the hash, unless it is 0.</summary>
    public int ProcedureCode { get; set; }
}
