namespace Velmor.Orvel.World;

/// <summary>What a spell does where the ring lies.</summary>
sealed record Spell(School School, int Power = 0, int Heal = 0, Ailment Ailment = Ailment.None, float Radius = Spell.PlainRadius)
{
    public const float PlainRadius = 24;

    public bool Revives { get; init; }

    public bool Clears { get; init; }

    /// <summary>It is struck with the weapon, and grows with strength instead of magic.</summary>
    public bool IsFocus { get; init; }

    public bool Harms => Power > 0;
}
