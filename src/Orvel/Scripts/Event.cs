namespace Velmor.Orvel.Scripts;

/// <summary>What can happen to something that stands in a zone, by the words that scripts use.</summary>
enum Event
{
    Talk,
    Read,
    Examine,
    Open,
    Warp,
    Enter,
    Leave,
    Die,
    Carry,
}
