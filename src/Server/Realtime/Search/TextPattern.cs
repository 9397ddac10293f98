/*
 * Turns a list of text filters into bit masks once, then tests texts against them. The constructor
 * uses finalState as a cursor: each character or single wildcard moves it up one bit and records
 * what reaches that bit. Matches only reads the masks, so one instance serves many texts.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Search;

namespace Velmor.Server.Realtime.Search;

/// <summary>
/// A pattern with wildcards that matches in one pass, whatever it and the text are. Bit n of a state says that the text read so
/// far can be the pattern's first n characters.
/// </summary>
sealed class TextPattern
{
    /// <summary>
    /// Bit 0 stands for the empty beginning, which leaves 63 of the 64 bits for characters.
    /// </summary>
    const int MaxLength = 63;

    readonly Dictionary<char, ulong> statesReachedBy = [];
    readonly ulong statesReachedByAny;
    readonly ulong statesThatStay;
    readonly ulong finalState = 1;

    public TextPattern(List<TextFilter> filters)
    {
        // The null check must come first, since LengthOf reads each filter.
        if (filters.Contains(null!) || filters.Sum(LengthOf) > MaxLength)
            throw new RefusalException(StandardErrorCode.InvalidPropertySetting);
        foreach (var filter in filters)
        {
            switch (filter.type)
            {
                case TextFilterType.MULTIPLE_CHARACTERS_WILDCARD:
                    // Takes no bit of its own: the state reached so far just survives any
                    // character.
                    statesThatStay |= finalState;
                    break;
                case TextFilterType.SINGLE_CHARACTER_WILDCARD:
                    finalState <<= 1;
                    statesReachedByAny |= finalState;
                    break;
                default:
                    foreach (var character in filter.value ?? "")
                    {
                        finalState <<= 1;
                        // Adds to earlier bits, as a character may recur: "aa" gives 2 | 4.
                        statesReachedBy[character] = statesReachedBy.GetValueOrDefault(character) | finalState;
                    }
                    break;
            }
        }
    }

    public bool Matches(string text)
    {
        var states = 1UL;
        foreach (var character in text)
        {
            statesReachedBy.TryGetValue(character, out var reached);
            // For "a", many, "b" the text "axb" takes states from 1 to 2, 2 and 6; 6 contains the
            // final 4, so it matches.
            states = ((states << 1) & (reached | statesReachedByAny)) | (states & statesThatStay);
        }
        return (states & finalState) != 0;
    }

    static int LengthOf(TextFilter filter) => filter.type switch
    {
        TextFilterType.MULTIPLE_CHARACTERS_WILDCARD => 0,
        TextFilterType.SINGLE_CHARACTER_WILDCARD => 1,
        _ => filter.value?.Length ?? 0,
    };
}
