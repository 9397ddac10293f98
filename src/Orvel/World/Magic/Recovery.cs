using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>
/// What a healing spell still owes a member. It comes half a heart at a time, and a second spell doesn't hasten it: magic costs
/// nothing but can't keep up with a boss, while food helps at once.
/// </summary>
sealed class Recovery(Core core, PartyMember member)
{
    const int Beat = 55;

    int owed, wait;

    public void Begin(int points) => owed = Math.Max(owed, points);

    public void Forget() => owed = wait = 0;

    public void Step()
    {
        if (wait > 0) wait--;
        if (!member.IsAlive || member.Health == member.MostHealth) owed = 0;
        if (owed == 0 || wait > 0) return;
        owed--;
        wait = Beat;
        member.Heal(1);
        core.Effects.Start(CoreEffect.Eat, member);
    }
}
