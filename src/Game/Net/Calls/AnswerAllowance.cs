using Velmor.Game.Foundation;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Net;

/// <summary>
/// What each member may make this client send by calling it. The room server counts the answers as this client's traffic, and slows
/// down whoever has too much of it; so a member who causes too much isn't heard for a while.
/// </summary>
sealed class AnswerAllowance
{
    /// <summary>In bytes. Who joins in the middle of a fight causes 4,000 in his busiest second.</summary>
    const double EachSecond = 32 << 10;

    const double SecondsInReserve = 4;

    /// <summary>The real time until which each has used up his share.</summary>
    readonly Dictionary<UID, double> usedUntil = [];

    static double Now => Current.Clock.RealTime;

    public bool AreLeftFor(UID member) => usedUntil.GetValueOrDefault(member) < Now + SecondsInReserve;

    public void Charge(UID member, long bytes)
    {
        if (bytes > 0) usedUntil[member] = Math.Max(usedUntil.GetValueOrDefault(member), Now) + bytes / EachSecond;
    }
}
