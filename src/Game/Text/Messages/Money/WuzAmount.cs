namespace Velmor.Game.Text;

/// <summary>A sum that is raised and lowered in steps. It never exceeds what can be paid or taken.</summary>
public sealed class WuzAmount
{
    const int WUZ_MAX = 99_999_999;

    /// <summary>At this level the sum begins with all that the player has, up to <see cref="LargestStart"/>.</summary>
    const int LargeLevel = 10_000;

    const int LargestStart = 1_000_000;

    readonly int playerWuz;
    readonly int limit;

    /// <param name="receives">The player is given the sum, so it is limited by the room in the purse.</param>
    public WuzAmount(int playerWuz, int wuzLevel, bool receives)
    {
        this.playerWuz = playerWuz;
        limit = Math.Max(0, receives ? WUZ_MAX - playerWuz : playerWuz);
        Step = wuzLevel == LargeLevel ? LargeLevel : wuzLevel / 10;
        Value = Math.Clamp(wuzLevel == LargeLevel ? Math.Min(playerWuz, LargestStart) : wuzLevel, 0, limit);
    }

    public int Step { get; }

    public int Value { get; private set; }

    public bool CanDecrease => Lower < Value;

    public bool CanIncrease => Step > 0 && Value + Step <= limit;

    int Lower
    {
        get
        {
            var lower = Value > Step ? Value - Step : Value;
            if (lower >= Step) return lower;
            return Step == LargeLevel ? playerWuz % LargeLevel : Step;
        }
    }

    public void Decrease()
    {
        if (CanDecrease) Value = Lower;
    }

    public void Increase()
    {
        if (CanIncrease) Value += Step;
    }
}
