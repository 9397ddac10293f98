namespace Velmor.Orvel.Scripts;

/// <summary>A placement that a statement names, known once the whole script has been read.</summary>
sealed class Reference
{
    public Placement Placement { get; set; } = null!;
}
