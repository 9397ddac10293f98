namespace Velmor.Orvel.Tables;

/// <summary>The clips that a kind of model plays, by their slot.</summary>
sealed class MotionSet
{
    readonly (int Slot, byte[] Clip)[] clips;

    public MotionSet(IEnumerable<(int Slot, byte[] Clip)> clips) => this.clips = [.. clips];

    public ReadOnlySpan<(int Slot, byte[] Clip)> Clips => clips;
}
