using Velmor.Boundary.Core;

namespace Velmor.Orvel.World;

/// <summary>What weighs on a body for a time: each ailment counts its frames down in the record.</summary>
readonly unsafe struct Ailments(CGObjWork* body)
{
    public const int Poison = 2, Stone = 3;
    public const int Count = 39;

    const int PoisonBeat = 90;

    public bool Has(int ailment) => (uint)ailment < Count && body->m_sta_array[ailment] > 0;

    public void Add(int ailment, int frames)
    {
        if ((uint)ailment < Count) body->m_sta_array[ailment] = (ushort)Math.Clamp(frames, 0, ushort.MaxValue);
    }

    /// <summary>Lets a frame pass; true when poison takes a point.</summary>
    public bool Step()
    {
        var hurts = Has(Poison) && body->m_sta_array[Poison] % PoisonBeat == 0;
        for (var ailment = 0; ailment < Count; ailment++)
        {
            if (body->m_sta_array[ailment] > 0) body->m_sta_array[ailment]--;
        }
        return hurts;
    }
}
