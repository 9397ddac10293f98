namespace Velmor.Engine;

/// <summary>
/// The keys and pad controls behind one name. For an axis the second row of keys and buttons pushes it to the negative side.
/// </summary>
public sealed record InputBinding(string Name)
{
    public Key[] Keys { get; init; } = [];

    public Key[] NegativeKeys { get; init; } = [];

    /// <summary>Take the place of <see cref="Keys"/> while text is typed. Without them, keys that type a character fall silent.</summary>
    public Key[]? KeysWhileTyping { get; init; }

    public PadButton[] Buttons { get; init; } = [];

    public PadButton[] NegativeButtons { get; init; } = [];

    public PadAxis? Axis { get; init; }

    internal InputBinding WhileTyping() =>
        this with { Keys = KeysWhileTyping ?? WithoutCharacters(Keys), NegativeKeys = WithoutCharacters(NegativeKeys) };

    static Key[] WithoutCharacters(Key[] keys) => [.. keys.Where(key => key is not (>= Key.A and <= Key.Digit0 or Key.Space))];
}
