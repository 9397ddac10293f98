using Velmor.Orvel.Scripts;
using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// Statements that change the world run on every core, whichever comes to them first. Each is counted, so that it runs once
/// where several cores come to it; the order in which they last ran is kept for newcomers.
/// </summary>
sealed class SharedDeeds(Core core)
{
    readonly List<SharedDeed> done = new(256);
    readonly Routine stranger = new(core);

    /// <summary>A routine of this core has come to a deed. False when another core has done it for it.</summary>
    public bool Claim(SharedDeed deed, bool isPersonal)
    {
        var count = isPersonal ? deed.Done + 1 : deed.Reached + 1;
        deed.Reached = Math.Max(count, deed.Done);
        if (count <= deed.Done) return false;
        Note(deed, count);
        Tell(deed);
        return true;
    }

    public void Follow(int line, int count, bool isOfThisZone)
    {
        if (core.Stage.Script?.At(line) is not SharedDeed deed || count <= deed.Done || count > SharedDeed.MostRuns) return;
        if (!deed.Lasts && !isOfThisZone) return;
        Note(deed, count);

        // A newcomer may not have been listening when the guest told it.
        if (core.Remote.IsHost) Tell(deed);
        deed.Inner.Run(stranger);
    }

    public void TellAll()
    {
        foreach (var deed in done) Tell(deed);
    }

    /// <summary>What was done to a zone is undone with it.</summary>
    public void LeaveZone()
    {
        foreach (var deed in done)
        {
            if (!deed.Lasts) deed.Done = deed.Reached = 0;
        }
        done.RemoveAll(static deed => !deed.Lasts);
    }

    public void Forget() => done.Clear();

    void Note(SharedDeed deed, int count)
    {
        deed.Done = count;
        done.Remove(deed);
        done.Add(deed);
    }

    void Tell(SharedDeed deed) => core.Remote.Wire.Tell(NewsKind.Deed, deed.Line, deed.Done);
}
