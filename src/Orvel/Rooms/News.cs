namespace Velmor.Orvel.Rooms;

/// <summary>What one core tells the others in a sync message.</summary>
/// <param name="Passage">Of the sender, when it spoke.</param>
/// <param name="WasHost">The sender hosted the room when this arrived.</param>
readonly record struct News(NewsKind Kind, int Key, int Value, int Sender, int Passage, bool WasHost)
{
    public bool NeedsHost => Kind >= NewsKind.Welcome;
}
