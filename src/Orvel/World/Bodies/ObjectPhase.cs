namespace Velmor.Orvel.World;

enum ObjectPhase
{
    Absent,

    /// <summary>Its model is on the way.</summary>
    Coming,

    Present,

    /// <summary>Gone, but its slot rests while the client may still look at the record.</summary>
    Cooling,
}
