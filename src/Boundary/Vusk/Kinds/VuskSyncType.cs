/*
 * Crosses to the library as a plain int in vuskInstrumentPlay and vuskMusicGetRemainTimeSecUntil,
 * so the order of the members fixes their numbers.
 */
namespace Velmor.Boundary.Vusk;

/// <summary>A coming moment of playing music.</summary>
public enum VuskSyncType
{
    INVALID,
    IMMEDIATE,
    NEXT_UNIT,
    NEXT_2UNIT,
    NEXT_3UNIT,
    NEXT_BEAT,
    NEXT_2BEAT,
    NEXT_BAR,
    NEXT_2BAR,
    NEXT_4BAR,
    NEXT_8BAR,
    END,
    MARKER0,
    MARKER1,
    MARKER2,
    MARKER3,
    MARKER4,
    MARKER5,
    MARKER6,
    MARKER7,
}
