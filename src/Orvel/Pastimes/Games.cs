namespace Velmor.Orvel.Pastimes;

/// <summary>The one game that is being played, frame by frame. Given up, it still closes what it has opened.</summary>
sealed class Games
{
    public const int NotAfforded = -2, NotPlayed = -1, Lost = 0, Won = 1;

    IEnumerator<bool>? game;

    public int Outcome { get; set; }

    public void Begin(IEnumerable<bool> next)
    {
        End();
        Outcome = NotPlayed;
        game = next.GetEnumerator();
    }

    /// <summary>True while it lasts.</summary>
    public bool Step() => game?.MoveNext() == true;

    public void End()
    {
        game?.Dispose();
        game = null;
    }
}
