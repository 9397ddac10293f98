namespace Velmor.Engine;

/// <summary>
/// The keys and pad controls behind one name. For an axis the second row of keys and buttons pushes it to the negative side.
/// </summary>
public sealed record InputBinding(string Name)
{
    public Key[] Keys { get; init; } = [];

    public Key[] NegativeKeys { get; init; } = [];

    public PadButton[] Buttons { get; init; } = [];

    public PadButton[] NegativeButtons { get; init; } = [];

    public PadAxis? Axis { get; init; }
}
