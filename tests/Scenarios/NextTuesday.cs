namespace Velmor.Scenarios;

/// <summary>Services with this clock have noon of a Tuesday, when some of the special dungeons are open.</summary>
sealed class NextTuesday : TimeProvider
{
    readonly TimeSpan ahead = TimeSpan.FromDays(7 + (int)DayOfWeek.Tuesday - (int)DateTime.UtcNow.DayOfWeek)
        + TimeSpan.FromHours(12) - DateTime.UtcNow.TimeOfDay;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;
}
